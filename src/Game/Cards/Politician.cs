using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A pawn with a politician's moves and expenses: each step costs the first card of the hand.</summary>
public sealed class Politician : CardHandler
{
    private static readonly FigureFilter filter = All(whiteOnly, basic, pawnOnly);

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } pawn) return;
        await context.BeginEffect();
        var before = game.GetFigureRenderer(pawn).OrNull()?.figureSprite.Sprite;
        pawn.qualifiers.Add(FigureQualifier.Politician);
        game.AscensionPolitician(pawn);
        await context.PlayArrival(pawn, FigureQualifier.Politician, before);
    }
}
