namespace Game.Cards;

/// <summary>Turns a figure into one of another type; side and cell stay.</summary>
public sealed class ConvertFigure(FigureType type, FigureFilter filter) : CardHandler
{
    private readonly FigureType _type = type;
    private readonly FigureFilter _filter = filter;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => _filter;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(_filter, true) is not { } figure) return;
        await context.BeginEffect();
        figure.type = _type;
    }
}
