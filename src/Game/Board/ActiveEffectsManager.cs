using Engine;

namespace Game;

/// <summary>The effects of cards that last for some turns, and their pills.</summary>
public sealed partial class ActiveEffectsManager : Component
{
    private readonly List<ActiveEffect> _effects = [];

    /// <param name="Turns">Left to run; null for an effect that waits for something else.</param>
    public sealed record ActiveEffect(string Id, Card Card, int? Turns);

    /// <summary>In the order in which they began.</summary>
    public IReadOnlyList<ActiveEffect> Effects => _effects;

    public void RegisterEffect(string effectId, Card card, int? turnsRemaining)
    {
        _effects.RemoveAll(effect => effect.Id == effectId);
        _effects.Add(new ActiveEffect(effectId, card, turnsRemaining));
    }

    /// <summary>The effect is over at once; the task ends when its pill has gone.</summary>
    public Task RemoveEffect(string effectId)
    {
        _effects.RemoveAll(effect => effect.Id == effectId);
        return Task.CompletedTask;
    }

    public void UpdateEffectTurns(string effectId, int turnsRemaining)
    {
        var index = _effects.FindIndex(effect => effect.Id == effectId);
        if (index >= 0) _effects[index] = _effects[index] with { Turns = turnsRemaining };
    }

    public bool IsEffectActive(string effectId) => _effects.Exists(effect => effect.Id == effectId);

    public void ClearAllEffects() => _effects.Clear();
}
