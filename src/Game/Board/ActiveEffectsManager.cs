using Engine;

namespace Game;

/// <summary>The effects of cards that last for some turns, each with its pill at the table's edge.</summary>
public sealed class ActiveEffectsManager : Component
{
    public PillLayout pillLayout = null!;

    private readonly Dictionary<string, ActiveEffect> _activeEffects = [];
    private readonly Dictionary<string, CardPillRenderer> _effectPills = [];

    /// <param name="TurnsRemaining">Null for an effect that waits for something else.</param>
    public sealed record ActiveEffect(Card Card, int? TurnsRemaining);

    protected override void OnCreated() => pillLayout = Node.GetOrAdd<PillLayout>();

    /// <summary>The pills stay as they are, whatever becomes of the effects meanwhile.</summary>
    public bool Muted { get; set; }

    /// <summary>One that is registered under the same name makes room for it.</summary>
    public void RegisterEffect(string effectId, Card card, int? turnsRemaining)
    {
        if (Muted) return;
        RemoveEffect(effectId).Forget();
        _activeEffects[effectId] = new ActiveEffect(card, turnsRemaining);
        _effectPills[effectId] = CardPillRenderer.Create(Node, card, turnsRemaining);
        pillLayout.Refresh();
    }

    /// <summary>The effect is over at once; the task ends when its pill has gone.</summary>
    public Task RemoveEffect(string effectId)
    {
        if (Muted) return Task.CompletedTask;
        _activeEffects.Remove(effectId);
        return _effectPills.Remove(effectId, out var pill) && pill.Exists() ? pill.Disappear() : Task.CompletedTask;
    }

    public void UpdateEffectTurns(string effectId, int turnsRemaining)
    {
        if (Muted || !_activeEffects.TryGetValue(effectId, out var effect)) return;
        _activeEffects[effectId] = effect with { TurnsRemaining = turnsRemaining };
        if (_effectPills.TryGetValue(effectId, out var pill)) pill.Render(effect.Card, turnsRemaining);
    }

    public bool IsEffectActive(string effectId) => _activeEffects.ContainsKey(effectId);

    public void ClearAllEffects()
    {
        foreach (var effectId in _activeEffects.Keys.ToList()) RemoveEffect(effectId).Forget();
    }
}
