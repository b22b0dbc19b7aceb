using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A piece that takes one mana from each enemy beside it at every new turn.</summary>
public sealed class TaxCollector() : FigureCard(whiteOnly & noAuras), ILastingEffect
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        figure.qualifiers.Add(FigureQualifier.TaxCollector);
        await context.PlayArrival(figure, FigureQualifier.TaxCollector);
    }

    public void TurnBegins(GameController game, Figure figure) => game.CollectTax(figure);

    public void FigureLeft(GameController game, Figure figure)
    {
        if (figure.successor == null && figure.qualifiers.Contains(FigureQualifier.TaxCollector)) Logging.Info($"[TaxCollector] Figure {figure} eaten - removing handler");
    }
}
