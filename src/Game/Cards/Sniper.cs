using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A piece takes what it could take, without leaving its cell.</summary>
public sealed class Sniper : CardHandler
{
    private static readonly FigureFilterWrapper filter = whiteOnly & notFrozen & canAttackSomeone;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(filter, true) is not { } shooter) return;
        var cell = await context.SelectMove(shooter, CellFilters.hasEnemy, null);
        context.Require(() => context.game.FindMatchingMoveSet(shooter, cell) != null);
        await context.BeginEffect();
        await context.game.AttackFigureAtPosition(shooter, cell, GameController.AttackStyle.Sniper);
    }
}
