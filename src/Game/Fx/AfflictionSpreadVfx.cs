/*
 * Draws a short streak of dots along a low arc between the feet of two pieces. Create ties the
 * effect to both drawings and picks the tones; after that it has no clock of its own, and its user
 * must call Draw with the age in seconds. Draw marks the mesh dirty, and Fill builds it anew from
 * that age and from where the pieces stand now.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A piece of root or thread that darts from the piece that spreads an affliction to the one that catches it.</summary>
public sealed class AfflictionSpreadVfx : Component
{
    /// <summary>
    /// The head travels from 0.025 to 0.225 seconds and the tail from 0.095 to 0.295, so the streak
    /// has run in just before Gone.
    /// </summary>
    private const float Pixel = 1 / Sprite.ArtPixelsPerUnit, HeadLeaves = 0.025f, TailLeaves = 0.095f, Way = 0.2f, Gone = 0.3f;

    // The tones of the bursts that they run into.
    private static readonly Color32[] Root = [Color32.Hex("35122C"), Color32.Hex("8E2F5C"), Color32.Hex("FF9CB8")];
    private static readonly Color32[] Thread = [Color32.Hex("1F2036"), Color32.Hex("5A6C9C"), Color32.Hex("D6E4F0")];

    private MeshDrawing _drawing = null!;
    private SpriteDrawing _source = null!, _target = null!;
    private Color32[] _tones = Root;
    private float _age;

    public static AfflictionSpreadVfx Create(Node owner, SpriteDrawing source, SpriteDrawing target, bool corrupted)
    {
        var node = new Node(corrupted ? "Corruption spreading roots" : "Melancholy spreading thread", owner);
        node.Position2 = Vector2.Zero;
        var effect = new AfflictionSpreadVfx { _source = source, _target = target, _tones = corrupted ? Root : Thread, _drawing = node.Add(new MeshDrawing { Order = -1 }) };
        effect._drawing.Fill = effect.Fill;
        return node.Add(effect);
    }

    public void Draw(float age)
    {
        _age = age;
        // Hidden as soon as either piece stops running, since both ends are read from their
        // bounds.
        _drawing.Enabled = _source.IsRunning && _target.IsRunning;
        _drawing.MarkDirty();
    }

    private static Vector2 Foot(SpriteDrawing piece) => new(piece.Bounds.Center.X, piece.Bounds.Y + 3 * Pixel);

    private void Fill(Mesh mesh)
    {
        if (_age > Gone) return;
        var (from, to) = (Foot(_source), Foot(_target));
        var steps = (int)MathF.Ceiling(Vector2.Distance(from, to) / Pixel);
        // At age 0.125 the head is at 0.5 and the tail at 0.15, so only dots between those shares
        // are drawn.
        var (head, tail) = (Math.Clamp((_age - HeadLeaves) / Way, 0, 1), Math.Clamp((_age - TailLeaves) / Way, 0, 1));
        for (var i = 0; i <= steps; i++)
        {
            // Two feet in one place give no steps, and 0 / 0 must not reach the position.
            var share = steps == 0 ? 0 : i / (float)steps;
            if (share < tail || share > head) continue;
            // The arc rises by at most two art pixels, in whole pixels.
            var at = Vector2.Lerp(from, to, share) + new Vector2(0, MathF.Round(2 * MathF.Sin(MathF.PI * share)) * Pixel);
            var leads = share > head - 0.06f;
            // The dark dot is larger, lies one pixel lower and comes first, so the lighter one
            // leaves a rim of it.
            mesh.Dot(at - new Vector2(0, Pixel), Pixel, leads ? 5 : 3, _tones[0]);
            mesh.Dot(at, Pixel, leads ? 3 : 2, _tones[leads ? 2 : 1]);
        }
    }
}
