using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A piece that takes the next blow meant for one of its side.</summary>
public sealed class GuardianAngel : CardHandler
{
    /// <summary>One whose duty is done wears the sign still, and may be called up anew.</summary>
    public FigureFilter FirstFigureTarget(CardHandler.Context context) =>
        All(whiteOnly, notKing, figure => !figure.HasAuras() || figure.qualifiers.Contains(FigureQualifier.Bodyguard) && !context.game.IsOnGuard(figure));

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(FirstFigureTarget(context), true) is not { } figure) return;
        await context.BeginEffect();
        if (!figure.qualifiers.Contains(FigureQualifier.Bodyguard)) figure.qualifiers.Add(FigureQualifier.Bodyguard);
        context.game.AddGuardianHookForFigure(figure);
        await context.PlayArrival(figure, FigureQualifier.Bodyguard);
    }
}
