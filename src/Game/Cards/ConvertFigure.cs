namespace Game.Cards;

/// <summary>Turns a figure into one of another type; side and cell stay.</summary>
public sealed class ConvertFigure(FigureType type, FigureFilter filter) : FigureCard(filter)
{
    protected override Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        figure.type = type;
        return Task.CompletedTask;
    }
}
