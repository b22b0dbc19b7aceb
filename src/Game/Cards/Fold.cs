namespace Game.Cards;

/// <summary>A new hand for the old one.</summary>
public sealed class Fold : CardHandler
{
    public bool Applicable(CardHandler.Context context) => context.game.GetGameState()!.currentDeck.Count > 0;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        await context.BeginEffect();
        await context.game.DiscardAllCardsInHand();
        await context.game.DrawFullHand();
    }
}
