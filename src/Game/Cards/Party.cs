using Engine;

namespace Game.Cards;

/// <summary>A figure and all around it dance, and nobody ends up where anybody expected.</summary>
public sealed class Party : CardHandler
{
    private static readonly FigureFilter filter = FigureFilters.movable;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public CardHandler.Impact? GetImpact(CardHandler.Context context, BoardPosition position) =>
        context.game.GetVisibleFigure(position) is { } figure && filter(figure)
            ? new CardHandler.Impact { affectedPositions = GetAffectedPositions(position, context.game.GetGameState()!).FindAll(context.game.IsVisible) }
            : null;

    public static List<BoardPosition> GetAffectedPositions(BoardPosition position, GameState gameState) =>
        [position, .. position.GetNeighbours().Where(cell => gameState.ContainsFigure(cell, filter))];

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } target) return;
        await context.BeginEffect();
        var center = target.position;
        var affected = GetAffectedPositions(center, game.GetGameState()!);
        var free = affected.Concat(center.GetNeighbours().Where(game.IsEmpty)).ToList();
        var dancers = affected.ConvertAll(cell => (Figure: game.GetFigure(cell)!, Delay: RhythmVfx.Delay(Distance(cell, center))));
        foreach (var (dancer, _) in dancers)
        {
            var choice = Chance.Rules.Int(0, free.Count);
            dancer.position = free[choice];
            free.RemoveAt(choice);
        }

        var music = RhythmVfx.Party(game, center);
        try
        {
            await Task.WhenAll(dancers.Select((dancer, i) =>
            {
                Task Move() => game.MoveFigure(dancer.Figure, dancer.Figure.position);
                return game.GetFigureRenderer(dancer.Figure).OrNull()?.WithPartyMotion(i, dancer.Delay, Move) ?? Move();
            }).ToList());
        }
        catch
        {
            music.Node.Destroy();
            throw;
        }
    }

    private static float Distance(BoardPosition a, BoardPosition b) => MathF.Sqrt((a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y));
}
