using System.Numerics;
using Engine;

namespace Game.Cards;

/// <summary>Keeps the letters of a text that is slightly turned on their pixels: the line climbs in steps, and each letter stays whole.</summary>
public sealed class UprightLetters : Component
{
    private WorldText _text = null!;
    private float _angle;

    protected override void OnCreated() => _text = Get<WorldText>()!;

    protected override void OnEnabled() => _text.Block.Shaping = Shape;

    protected override void OnDisabled() => _text.Block.Shaping = null;

    protected override void OnLateUpdate()
    {
        if (_angle == Node.Rotation) return;
        _angle = Node.Rotation;
        _text.MarkDirty();
    }

    private void Shape(Mesh mesh, IReadOnlyList<Letter> letters)
    {
        if (_angle == 0) return;
        var (sine, cosine) = MathF.SinCos(_angle * MathF.PI / 180);
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i];
            var corners = mesh.Vertices.Slice(letter.FirstVertex, letter.VertexCount);
            if (corners.Length == 0) continue;
            var middle = (corners[0].Position.X + corners[^2].Position.X) / 2;
            var step = new Vector2(Whole(middle * (cosine - 1)), Whole(middle * sine));
            foreach (ref var corner in corners)
            {
                var at = corner.Position + step;
                // The node turns them back.
                corner.Position = new Vector2(at.X * cosine + at.Y * sine, at.Y * cosine - at.X * sine);
            }
        }
    }

    private static float Whole(float units) => MathF.Round(units * Sprite.ArtPixelsPerUnit) / Sprite.ArtPixelsPerUnit;
}
