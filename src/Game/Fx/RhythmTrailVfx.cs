using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A wake of coloured dots under a piece that dances or flies. Each shrinks and fades within a quarter of a second.</summary>
public sealed class RhythmTrailVfx : Component
{
    public const int Gathering = 2;

    private const float Spacing = 0.014f, DotSeconds = 0.24f;

    private static readonly Color[] Tints = [new(0.58f, 0.85f, 0.8f), new(0.92f, 0.48f, 0.6f), new(0.96f, 0.73f, 0.39f)];

    private readonly (Vector2 At, double Born)[] _dots = new (Vector2, double)[20];
    private MeshDrawing _drawing = null!;
    private Color _tint;
    private float _pixel;
    private double _last;
    private int _next;
    private bool _released;

    /// <param name="kind">0 and 1 for the two sides of a dance, or <see cref="Gathering"/>.</param>
    public static RhythmTrailVfx Create(Node owner, float cell, int kind)
    {
        var node = new Node("Dancer pixel wake", owner);
        node.Position2 = Vector2.Zero;
        var trail = new RhythmTrailVfx
        {
            _tint = Tints[kind], _pixel = cell / Sprite.ArtPixelsPerUnit, _last = -1,
            _drawing = node.Add(new MeshDrawing { SortingLayer = SortingLayer.Destroyed, Order = -3 }),
        };
        Array.Fill(trail._dots, (default, -10));
        trail._drawing.Fill = trail.Fill;
        return node.Add(trail);
    }

    public void Trace(Vector2 foot)
    {
        var now = Clocks.Game.Seconds;
        if (_released || now - _last < Spacing) return;
        _dots[_next++ % _dots.Length] = (PixelGrid.Snap(foot, _pixel), now);
        _last = now;
    }

    /// <summary>The piece has arrived; the wake goes when its last dot has faded.</summary>
    public void Release() => _released = true;

    protected override void OnUpdate()
    {
        if (_released && Clocks.Game.Seconds - _last > DotSeconds) Node.Destroy();
        else _drawing.MarkDirty();
    }

    private void Fill(Mesh mesh)
    {
        foreach (var (at, born) in _dots)
        {
            var age = (float)(Clocks.Game.Seconds - born);
            if (age >= DotSeconds) continue;
            mesh.Dot(at, _pixel, age < 0.08f ? 3 : age < 0.16f ? 2 : 1, (Color32)_tint.WithAlpha(1 - 2.7f * age));
        }
    }
}
