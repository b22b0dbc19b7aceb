using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A pawn shoots every enemy on the three cells before it.</summary>
public sealed class HighNoon : CardHandler
{
    private const double BetweenShots = 0.2;

    private static readonly FigureFilterWrapper enemyFilter = notWhite & edible;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) =>
        All(whiteOnly, pawnOnly, notFrozen, figure => SeenTargets(context.game, figure).Count > 0);

    public CardHandler.Impact? GetImpact(CardHandler.Context context, BoardPosition position)
    {
        if (context.game.GetVisibleFigure(position) is not { } shooter || !FirstFigureTarget(context)(shooter)) return null;
        var cells = SeenTargets(context.game, shooter);
        return new CardHandler.Impact { affectedPositions = cells, attackingPositions = [.. cells] };
    }

    private static List<BoardPosition> SeenTargets(GameController game, Figure shooter) =>
        GetTargets(shooter.position, game.GetGameState()!).FindAll(game.IsVisible);

    /// <summary>Straight ahead, then to its left, then to its right.</summary>
    public static List<BoardPosition> GetTargets(BoardPosition cell, GameState gameState)
    {
        if (cell.Forward(Caster) is not { } front) return [];
        BoardPosition?[] cells = [front, front.Left(Caster), front.Right(Caster)];
        return [.. cells.OfType<BoardPosition>().Where(target => gameState.ContainsFigure(target, MayShoot))];

        bool MayShoot(Figure figure) => enemyFilter.Invoke(figure) && !gameState.IsOutOfReach(figure);
    }

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(FirstFigureTarget(context), true) is not { } shooter) return;
        await context.BeginEffect();
        var targets = GetTargets(shooter.position, game.GetGameState()!);
        Logging.Info($"[High Noon] Shooting at {string.Join(",", targets)}");
        var shots = new List<Task>();
        foreach (var target in targets)
        {
            var shot = game.AttackFigureAtPosition(shooter, target, GameController.AttackStyle.Shoot);
            shots.Add(shot);
            if (game.BattleRules.OneShotAtATime) await shot;
            else await Wait.Seconds(BetweenShots, game.Lifetime);
        }
        await Task.WhenAll(shots);
    }
}
