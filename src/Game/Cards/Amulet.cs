using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A charm that thaws and heals the figures around its bearer at each new turn.</summary>
public sealed class Amulet : CardHandler
{
    private static readonly FigureFilterWrapper filter = whiteOnly & noAuras & notKing & notQueen;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public bool Applicable(CardHandler.Context context) => context.HasTarget(filter);

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        await context.BeginEffect();
        figure.qualifiers.Add(FigureQualifier.Amulet);
        if (!game.HasPersistentBattle) game.onNewTurn += () => game.CleanseWithAmulet(figure);
        await context.PlayArrival(figure, FigureQualifier.Amulet);
    }
}
