using System.Numerics;
using Engine;

namespace Game.Fx;

public enum HazardKind
{
    Mine = 0,
    Blast = 1,
    Masonry = 2,
    Wisp = 3,
}

/// <summary>A mine's marker, its blast, and what else hazards leave on a cell.</summary>
public sealed partial class HazardVfx : Component
{
    public static HazardVfx Create(GameController game, Vector2 at, HazardKind kind)
    {
        var node = new Node($"Hazard {kind}", game.Node) { Position2 = at };
        if (kind != HazardKind.Mine) Tween.Run(1, _ => { }, owner: node).Then(node.Destroy);
        return node.Add<HazardVfx>();
    }

    /// <summary>The plate gives way before the mine blows.</summary>
    public async Task Press(GameController game) => await Wait.Seconds(0.18, Lifetime);
}
