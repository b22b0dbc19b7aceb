/*
 * Two signs that warn of what will happen on a cell. Create hangs each under the given container,
 * and its owner must place and remove it, since neither ends by itself. Both take their rhythm
 * from the game clock and not from their own age, so signs of one kind beat together.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Brackets that close in on a cell on which a rocket will fall.</summary>
public sealed class RocketTargetMarker : Component
{
    private SpriteDrawing _sign = null!;

    public static RocketTargetMarker Create(Node container)
    {
        var node = new Node("Rocket target", container);
        var sign = node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/EnemyDangerSpot"), SortingLayer = SortingLayer.BoardOverlay, Order = 1190 });
        new Node("Ground", node).Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/EnemyDangerSpotGround"), Order = -11 });
        return node.Add(new RocketTargetMarker { _sign = sign });
    }

    protected override void OnUpdate()
    {
        // Two beats a second: the scale drops from 1.2 to 1 in the first quarter of each, then
        // rests.
        var beat = (float)Clocks.Game.Seconds * 2 % 1;
        // The sign sits on the root node, so the ground beneath it is scaled too.
        _sign.Node.LocalScale = new Vector2(1 + 0.2f * MathF.Max(0, 1 - beat * 4));
    }
}

/// <summary>Where a soldier will come up on the next turn.</summary>
public sealed class SpawnRing : Component
{
    private SpriteDrawing _ring = null!;

    public static SpawnRing Create(Node container)
    {
        var node = new Node("Spawn ring", container);
        return node.Add(new SpawnRing { _ring = node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/SpawnRing"), Order = -10 }) });
    }

    /// <summary>
    /// Of each cycle of 2/3 second, the ring is full for 0.7 and dimmed to 0.55 for the rest.
    /// </summary>
    protected override void OnUpdate() => _ring.Color = Color.White.WithAlpha(Clocks.Game.Seconds * 1.5 % 1 < 0.7 ? 1 : 0.55f);
}
