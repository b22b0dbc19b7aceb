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
        if (game.HasPersistentBattle) game.AscensionPolitician(pawn);
        else game.onTurnEnd += ChargeForMoves(game, pawn);
        await context.PlayArrival(pawn, FigureQualifier.Politician, before);
    }

    private static GameController.OnGameStateChange ChargeForMoves(GameController game, Figure pawn)
    {
        var lastSeen = pawn.position;
        return state =>
        {
            if (pawn.eaten || pawn.position == lastSeen || !pawn.qualifiers.Contains(FigureQualifier.Politician)) return;
            lastSeen = pawn.position;
            if (state.hand.Count > 0) game.DiscardCard(state.hand[0]).Forget();
        };
    }
}
