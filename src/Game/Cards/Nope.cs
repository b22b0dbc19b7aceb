using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Puts an own or a corrupted figure somewhere else.</summary>
public sealed class Nope : CardHandler
{
    private static readonly FigureFilterWrapper filter = (whiteOnly | corrupted) & notFrozen;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public bool Applicable(CardHandler.Context context) => context.HasTarget(filter) && context.game.EmptySpots(0, 7, 0, 7).Count > 0;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        await context.BeginEffect();
        if (game.FindRandomEmptySpot(0, 7, 0, 7) is { } destination) await game.TeleportFigure(figure, destination, TeleportStyle.Nope);
    }
}
