namespace Game.Cards;

/// <summary>A card that is played on one figure.</summary>
public abstract class FigureCard(FigureFilter filter) : CardHandler
{
    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        await context.BeginEffect();
        await Affect(context, card, figure);
    }

    protected abstract Task Affect(CardHandler.Context context, Card card, Figure figure);
}
