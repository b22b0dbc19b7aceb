using Engine;

namespace Game.Fx;

/// <summary>Where a soldier will come up on the next turn.</summary>
public sealed class SpawnRing : Component
{
    private SpriteDrawing _ring = null!;

    public static SpawnRing Create(Node container)
    {
        var node = new Node("Spawn ring", container);
        return node.Add(new SpawnRing { _ring = node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/SpawnRing"), Order = -10 }) });
    }

    protected override void OnUpdate() => _ring.Color = Color.White.WithAlpha(Clocks.Game.Seconds * 1.5 % 1 < 0.7 ? 1 : 0.55f);
}
