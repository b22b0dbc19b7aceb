using Engine;

namespace Game;

/// <summary>The effects of cards that last for some turns, each with its pill at the table's edge while whoever it belongs to sits there.</summary>
public sealed class ActiveEffectsManager : Component
{
    public PillLayout pillLayout = null!;

    private readonly Dictionary<string, ActiveEffect> _activeEffects = [];
    private readonly Dictionary<string, CardPillRenderer> _effectPills = [];

    /// <param name="TurnsRemaining">Null for an effect that waits for something else.</param>
    public sealed record ActiveEffect(Card Card, int? TurnsRemaining, PlayerSide Owner);

    protected override void OnCreated() => pillLayout = Node.GetOrAdd<PillLayout>();

    /// <summary>The pills stay as they are, whatever becomes of the effects meanwhile.</summary>
    public bool Muted { get; set; }

    /// <summary>Whose effects are shown. The others' go on meanwhile.</summary>
    public PlayerSide Side
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var pill in _effectPills.Values)
            {
                pill.Node.SetParent(null);
                pill.Node.Destroy();
            }
            _effectPills.Clear();
            foreach (var (id, effect) in _activeEffects) ShowPill(id, effect);
        }
    } = PlayerSide.White;

    /// <summary>One that is registered under the same name makes room for it.</summary>
    public void RegisterEffect(string effectId, Card card, int? turnsRemaining, PlayerSide owner = PlayerSide.White)
    {
        if (Muted) return;
        RemoveEffect(effectId).Forget();
        ShowPill(effectId, _activeEffects[effectId] = new ActiveEffect(card, turnsRemaining, owner));
    }

    private void ShowPill(string effectId, ActiveEffect effect)
    {
        if (effect.Owner != Side) return;
        _effectPills[effectId] = CardPillRenderer.Create(Node, effect.Card, effect.TurnsRemaining);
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
