using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A figure that is somewhere else at each new turn.</summary>
public sealed class Waldo() : FigureCard(basic)
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        var game = context.game;
        Logging.Info($"[Waldo Card] Applying Waldo effect to {figure.type} at {figure.position}");
        figure.hasWaldoEffect = true;
        figure.qualifiers.Add(FigureQualifier.Waldo);
        game.GetGameState()!.movedFigures.Add(figure);
        game.OnFigureQualified(figure);
        await context.PlayArrival(figure, FigureQualifier.Waldo);
        Logging.Info("[Waldo Card] Waldo effect applied - figure will teleport at start of each turn");
    }
}
