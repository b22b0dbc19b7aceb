using Engine;

namespace Game;

/// <summary>The player's hand: drawing, gaining and losing cards.</summary>
public sealed partial class GameController
{
    private const int MostCardsHeld = 9;

    public Task DrawFullHand() => Interactions.LockingUxAsync("DrawFullHand", async () =>
    {
        var state = _gameState!;
        while (StillIn(state) && state.cardDrawEnabled && CanDrawMoreCards() && state.DrawRandomCard() != null)
        {
            RenderState(false);
            audioFx?.OnCardDraw(0);
            await Wait.Seconds(0.05, Lifetime);
        }
    });

    /// <summary>Gives one card beyond what is drawn; silently nothing when the hand cannot hold more.</summary>
    public Task AddCardToHand(Card card)
    {
        if (!CanHaveMoreCards()) return Task.CompletedTask;
        _gameState!.hand.Add(card);
        RenderState(false);
        audioFx?.OnCardDraw(0);
        return Task.CompletedTask;
    }

    public async Task DiscardCard(Card card)
    {
        // Gone at once for the rules; only its picture takes time.
        _gameState?.hand.Remove(card);
        await handRenderer.RemoveCard(card, null, false);
        RenderState(false);
    }

    public Task DiscardAllCardsInHand()
    {
        _gameState!.hand.Clear();
        handRenderer.Clear(keepStaging: _battle.activeCard != null);
        return Task.CompletedTask;
    }

    /// <summary>A discarded card is not replaced in these battles.</summary>
    public void DrawCard() { }

    public void OnCardDiscarded(Card card) { }

    /// <summary>A played card counts until it has left the table.</summary>
    private int CardsHeld => _gameState?.hand.Count ?? 0;

    public bool CanDrawMoreCards() => CardsHeld < GameState.MaxHandSize();

    public int MaxHandSize() => GameState.MaxHandSize();

    public bool CanHaveMoreCards() => CardsHeld < MostCardsHeld;

    public void EnableCardDrawing() => SetCardDrawing(true);

    public void DisableCardDrawing() => SetCardDrawing(false);

    private void SetCardDrawing(bool enabled)
    {
        _gameState!.cardDrawEnabled = enabled;
        RenderState(false);
    }

    public List<Card>? GetCurrentHand() => _gameState?.hand;
}
