using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A piece that takes the next blow meant for one of its side.</summary>
public sealed class GuardianAngel : CardHandler
{
    private static readonly FigureFilter filter = All(whiteOnly, notKing);

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        await context.BeginEffect();
        figure.qualifiers.Add(FigureQualifier.Bodyguard);
        context.game.AddGuardianHookForFigure(figure);
        await context.PlayArrival(figure, FigureQualifier.Bodyguard);
    }
}
