using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A piece takes what it could take, without leaving its cell.</summary>
public sealed class Sniper : CardHandler
{
    public FigureFilter FirstFigureTarget(CardHandler.Context context) => All(whiteOnly, notFrozen, CanAttack(context.Sees));

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(FirstFigureTarget(context), true) is not { } shooter) return;
        var cell = await context.SelectMove(shooter, (cell, state) => context.game.IsVisible(cell) && CellFilters.hasEnemy(cell, state), null);
        context.Require(() => context.game.FindMatchingMoveSet(shooter, cell) != null);
        await context.BeginEffect();
        await context.game.AttackFigureAtPosition(shooter, cell, GameController.AttackStyle.Sniper);
    }
}
