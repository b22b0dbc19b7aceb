using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A piece that takes one mana from each enemy beside it at every new turn.</summary>
public sealed class TaxCollector : CardHandler
{
    private static readonly FigureFilterWrapper filter = whiteOnly & noAuras;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public bool Applicable(CardHandler.Context context) => context.HasTarget(filter);

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        await context.BeginEffect();
        figure.qualifiers.Add(FigureQualifier.TaxCollector);
        if (!game.HasPersistentBattle) game.onNewTurn += Collect;
        await context.PlayArrival(figure, FigureQualifier.TaxCollector);

        void Collect()
        {
            if (!figure.eaten && figure.qualifiers.Contains(FigureQualifier.TaxCollector))
            {
                game.CollectTax(figure);
                return;
            }
            Logging.Info($"[TaxCollector] Figure {figure} eaten - removing handler");
            game.onNewTurn -= Collect;
        }
    }
}
