using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A rocket from the king's cell that clears the target's cell and all around it, whoever stands there.</summary>
public sealed class ICBM : CardHandler
{
    private static readonly FigureFilter filter = All(opponents, edible);

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public CardHandler.Impact? GetImpact(CardHandler.Context context, BoardPosition position)
    {
        if (context.game.GetVisibleFigure(position) is not { } target || !filter(target)) return null;
        List<BoardPosition> cells = [.. position.GetNeighbours(), position];
        return new CardHandler.Impact { affectedPositions = cells, attackingPositions = [.. cells] };
    }

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(filter, false) is not { } target) return;
        await context.BeginEffect();
        await Interactions.LockingUxAsync(() => Strike(context, target.position));
    }

    private static async Task Strike(CardHandler.Context context, BoardPosition cell)
    {
        var game = context.game;
        var board = game.GetBoardRenderer();
        var (king, center) = (context.FiguresMatchingFilter(whiteOnly & kingOnly), board.GetCellCenter(cell));
        var rocket = IcbmFigure.Create(game.Node, board.GetCellCenter(king.Count > 0 ? king[0] : new BoardPosition(0, 0)));
        var struck = Caught();

        game.audioFx?.OnIcbmLaunch();
        await rocket.Launch(board, center, () =>
        {
            game.audioFx?.OnIcbmExplosion();
            // On the dance floor some have left while it flew, and others have come.
            struck = Caught();
            struck.RemoveAll(figure => game.BattleRules.Spares(figure, redraw: false));
            if (struck.Count(figure => figure.side == PlayerSide.Black) >= (Cheats.trailerMode ? 2 : 3)) game.characterInterjections?.OnMultikill();
            foreach (var figure in struck) game.GetFigureRenderer(figure).OrNull()?.PlayIcbmDeath(center, board.cellSize);
        });
        // The board is judged after each of them: a king who falls has not won, and whoever takes the last enemies along has.
        var falling = struck.Where(game.StandsOnBoard).OrderBy(figure => figure.side != Caster ? 1 : figure.type == FigureType.King ? 0 : 2).ToList();
        await Task.WhenAll(falling.ConvertAll(figure => game.RemoveFigureCancellable(figure, animated: false, shatter: false, replaced: false)));

        List<Figure> Caught() => [.. cell.GetNeighbours().Prepend(cell).Select(game.GetFigure).OfType<Figure>().Where(figure => figure.visible)];
    }
}
