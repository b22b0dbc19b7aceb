using Engine;

namespace Game.Cards;

/// <summary>The cards in the player's hand, and the one that is being played.</summary>
public sealed partial class HandRenderer : Component
{
    public Action<Card>? onCardClicked;
    public Action<Card>? onCardDismissed;

    private readonly List<Card> _views = [];
    private bool _staging;

    public int HandSize() => _views.Count;

    public bool IsStaging() => _staging;

    public void Render(GameState gameState, Card? activeCard)
    {
        foreach (var card in gameState.hand)
        {
            if (!_views.Contains(card)) _views.Add(card);
        }
    }

    public void Clear(bool keepStaging)
    {
        _views.Clear();
        if (!keepStaging) EndStaging();
    }

    public void StartStaging() => _staging = true;

    public void EndStaging() => _staging = false;

    public async Task StageCard(Card card) => await Wait.Seconds(0.2, Lifetime);

    public async Task UnstageCard(Card card) => await Wait.Seconds(0.2, Lifetime);

    public async Task CastCard(Card card, BoardPosition? target, Action onImpact)
    {
        if (CardTypes.Shoots(card.type) || !_views.Contains(card))
        {
            onImpact();
            return;
        }
        await Wait.Seconds(0.4, Lifetime);
        onImpact();
        await Wait.Seconds(0.3, Lifetime);
    }

    public async Task RemoveCard(Card card, BoardPosition? castTarget, bool cast)
    {
        if (!_views.Contains(card)) return;
        if (!cast) await Wait.Seconds(0.4, Lifetime);
        _views.Remove(card);
    }

    /// <summary>On a phone, waits for the staged card to take its aim.</summary>
    public Task AwaitMobileCardTarget(bool square) => Task.CompletedTask;
}
