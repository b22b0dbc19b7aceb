using Engine;

namespace Game;

/// <summary>Shows the player's mana.</summary>
public sealed partial class ManaCounter : Component
{
    public Task SetMana(int mana) => Task.CompletedTask;
}

/// <summary>Shows the action points left this turn.</summary>
public sealed partial class ActionPointCounter : Component
{
    public Task SetActionPoints(int actionPoints) => Task.CompletedTask;
}

/// <summary>The pills of effects that last for some turns.</summary>
public sealed partial class ActiveEffectsManager : Component
{
    public void ClearAllEffects() { }
}
