using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Five pale shapes wait along the way of a recalled piece. Each glows as the piece passes it, and fades behind it.</summary>
public sealed class RecallTrailVfx : Component
{
    private readonly SpriteDrawing[] _shapes = new SpriteDrawing[5];

    /// <summary>The way home bows to its left.</summary>
    public static Vector2 Path(Vector2 from, Vector2 to, float t, float cell)
    {
        var way = to - from;
        var direction = way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;
        return from + way * Math.Clamp(t, 0, 1) + MathF.Sin(MathF.PI * t) * 0.16f * cell * new Vector2(-direction.Y, direction.X);
    }

    public static RecallTrailVfx Create(GameController game, SpriteDrawing source, Vector2 from, Vector2 to, float cell, int order)
    {
        var node = new Node("Recall backwards afterimages", game.Node);
        var trail = new RecallTrailVfx();
        for (var i = 0; i < trail._shapes.Length; i++)
        {
            var shape = new Node("Recall silhouette", node);
            shape.Position2 = source.Node.Position2 + Path(from, to, Share(i), cell) - from;
            trail._shapes[i] = shape.Add(new SpriteDrawing { Sprite = source.Sprite, FlipX = source.FlipX, Material = PieceArt.Echo, Order = order });
        }
        game.RegisterCleanupOnGameEnd(node);
        trail.Draw(0, 0);
        return node.Add(trail);
    }

    private static float Share(int shape) => (shape + 1) / 6f;

    /// <param name="progress">The piece's share of the way.</param>
    /// <param name="strength">From 0 to 1 while the shapes appear, one after the other.</param>
    public void Draw(float progress, float strength)
    {
        for (var i = 0; i < _shapes.Length; i++)
        {
            var ahead = progress - Share(i);
            var glow = MathF.Exp(-(ahead / 0.13f) * (ahead / 0.13f));
            var seen = Ease.SmoothStep((strength - 0.08f * i) / 0.35f) * (1 - Ease.SmoothStep(ahead / 0.18f));
            // Drawn on every other pixel only, so they need more than half of their light.
            _shapes[i].Color = new Color(0.35f + 0.5f * glow, 0.8f, 1, (0.3f + 0.6f * glow) * seen);
        }
    }
}
