using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A piece that takes the next blow meant for one of its side.</summary>
public sealed class GuardianAngel() : FigureCard(whiteOnly & notKing & noAuras)
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        figure.qualifiers.Add(FigureQualifier.Bodyguard);
        context.game.AddGuardianHookForFigure(figure);
        await context.PlayArrival(figure, FigureQualifier.Bodyguard);
    }
}
