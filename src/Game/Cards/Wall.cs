using Engine;

namespace Game.Cards;

/// <summary>A wall on a free cell.</summary>
public sealed class Wall : CardHandler
{
    /// <summary>None on a way out: it would be barred for good, and there may be no other victory.</summary>
    public CellFilter FirstCellTarget(CardHandler.Context context) => (cell, state) =>
        CellFilters.unoccupied(cell, state) && !state.exitSquares.Contains(cell) && context.game.BattleRules.AllowsWall(cell);

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        var cell = await context.SelectCell(FirstCellTarget(context));
        await context.BeginEffect();
        var wall = Figure.Wall(cell);
        game.AddFigure(wall, animate: false);
        if (game.GetFigureRenderer(wall).OrNull() is { } view) await game.Watch(() => Interactions.LockingUxAsync(() => view.PlayWallConstruction(game)));
    }
}
