using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Muzzle flash, tracer and impact between two pieces.</summary>
public sealed partial class SniperShotVfx : Component
{
    private float _flight;

    public static SniperShotVfx Create(Node owner, SpriteDrawing shooter, SpriteDrawing target, float cell)
    {
        var distance = Vector2.Distance(shooter.Bounds.Center, target.Bounds.Center) / cell;
        return new Node("Sniper Shot", owner).Add(new SniperShotVfx { _flight = Math.Clamp(distance * 0.022f, 0.09f, 0.19f) });
    }

    public async Task Play(Action onHit, bool ricochet)
    {
        await Wait.Seconds(_flight, Lifetime);
        onHit();
        await Wait.Seconds(0.8, Lifetime);
        Node.Destroy();
    }
}
