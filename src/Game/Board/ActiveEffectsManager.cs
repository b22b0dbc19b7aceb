using Engine;

namespace Game;

/// <summary>The pills of effects that last for some turns.</summary>
public sealed partial class ActiveEffectsManager : Component
{
    public void ClearAllEffects() { }
}
