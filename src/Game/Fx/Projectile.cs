using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A shot that flies in an arc and strikes or glances off.</summary>
public static partial class Projectile
{
    private const float Flight = 0.4f;

    public static async Task FireProjectile(Vector2 startPos, Vector2 targetPos) => await Wait.Seconds(Flight);

    public static async Task FireAndBounce(Vector2 startPos, Vector2 targetPos, Func<Task> onHit)
    {
        await Wait.Seconds(Flight);
        await onHit();
        await Wait.Seconds(0.3);
    }
}
