using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A root or a thread that creeps from the piece that spreads an affliction to the one that catches it.</summary>
public sealed class AfflictionSpreadVfx : Component
{
    private static readonly Color32[] Root = [Color32.Hex("35122C"), Color32.Hex("8E2F5C"), Color32.Hex("D85B80")];
    private static readonly Color32[] Thread = [Color32.Hex("1F2036"), Color32.Hex("5A6C9C"), Color32.Hex("BCCBEA")];

    private MeshDrawing _drawing = null!;
    private Vector2 _from, _to;
    private Color32[] _tones = Root;
    private float _age;

    public static AfflictionSpreadVfx Create(Node owner, SpriteDrawing source, SpriteDrawing target, bool corrupted)
    {
        var node = new Node(corrupted ? "Corruption spreading roots" : "Melancholy spreading thread", owner);
        node.Position2 = Vector2.Zero;
        var effect = new AfflictionSpreadVfx
        {
            _from = Feet(source), _to = Feet(target), _tones = corrupted ? Root : Thread,
            _drawing = node.Add(new MeshDrawing { Order = -2 }),
        };
        effect._drawing.Fill = effect.Fill;
        return node.Add(effect);
    }

    private static Vector2 Feet(SpriteDrawing piece) => new(piece.Bounds.Center.X, piece.Bounds.Y + 0.1f);

    public void Draw(float age)
    {
        _age = age;
        _drawing.MarkDirty();
    }

    private void Fill(Mesh mesh)
    {
        const float pixel = 1 / Sprite.ArtPixelsPerUnit;
        var way = _to - _from;
        var steps = (int)(way.Length() / pixel);
        var aside = steps == 0 ? Vector2.Zero : new Vector2(-way.Y, way.X) / way.Length();
        var reached = Ease.SmoothStep(_age / 0.24f);
        var withered = Ease.SmoothStep((_age - 0.45f) / 0.4f);
        for (var i = 0; i < steps; i++)
        {
            var share = i / (float)steps;
            if (share > reached || share < withered) continue;
            var bend = MathF.Sin(share * 9 + _age * 3) * 3 * MathF.Sin(MathF.PI * share) * pixel;
            var at = PixelGrid.Snap(_from + way * share + aside * bend, pixel);
            var size = reached < 1 && share > reached - 0.12f ? 3 : 2;
            mesh.Quad(new Area(at.X, at.Y - pixel, size * pixel, size * pixel), new Vector4(0, 0, 1, 1), _tones[0]);
            mesh.Quad(new Area(at.X, at.Y, pixel, pixel), new Vector4(0, 0, 1, 1), _tones[i % 5 == 0 ? 2 : 1]);
        }
    }
}
