using Engine;

namespace Game.Fx;

/// <summary>Covers the whole board until a battle begins.</summary>
public sealed partial class BoardFog : Component
{
    public void CoverImmediate() { }

    public async Task Reveal() => await Wait.Seconds(1.2, Lifetime);
}
