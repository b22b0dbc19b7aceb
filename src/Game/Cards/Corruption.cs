using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Hands an enemy piece to the Corrupted side.</summary>
public sealed class Corruption : CardHandler
{
    private static readonly FigureFilter filter = All(notWhite, notKing, notQueen, humans, basic, notImmune);

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        await context.BeginEffect();
        figure.qualifiers.Add(FigureQualifier.Overtaking);
        if (context.game.GetFigureRenderer(figure).OrNull() is { } view) await context.game.Watch(() => view.PlayTransitionAnimation(PlayerSide.Corrupted, null));
        else figure.side = PlayerSide.Corrupted;
    }
}
