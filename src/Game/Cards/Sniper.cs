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
        await context.BeginEffect();
        if (context.game.GetFigure(cell) == null) throw new UserInterruptedException();
        await context.game.AttackFigureAtPosition(shooter, cell, GameController.AttackStyle.Sniper);
    }
}
