using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Two black streaks and rubber smoke behind a piece that drifts. They stay for a moment after the ride.</summary>
public sealed class DriftSkidVfx : Component
{
    private const float FadeSeconds = 1.4f;
    private const int MostMarks = 600, SmokeEvery = 14;

    private static readonly Color32 Rubber = Color32.Hex("1B0E1C").WithAlpha(170);
    private static readonly SheetRun Smoke = new("UI/DriftFx/SmokeAtlas", 64, 0, 42);

    private readonly List<Vector2> _marks = [];
    private MeshDrawing _drawing = null!;
    private Vector2 _last;
    private float _pixel;
    private int _smokeIn;
    private double? _released;

    public static DriftSkidVfx Create(Node owner, Vector2 foot, float cell)
    {
        var node = new Node("Drift skid marks", owner) { Position2 = Vector2.Zero };
        var effect = new DriftSkidVfx
        {
            _last = foot, _pixel = cell / Sprite.ArtPixelsPerUnit,
            _drawing = node.Add(new MeshDrawing { SortingLayer = SortingLayer.Destroyed, Order = -6 }),
        };
        effect._drawing.Fill = effect.Fill;
        return node.Add(effect);
    }

    /// <summary>Goes on to this point; a mark for each art pixel.</summary>
    public void Slide(Vector2 foot)
    {
        var way = foot - _last;
        var steps = (int)(way.Length() / _pixel);
        if (steps == 0) return;
        var aside = new Vector2(-way.Y, way.X) / way.Length() * 6 * _pixel;
        for (var i = 1; i <= steps && _marks.Count < MostMarks; i++)
        {
            var at = _last + way * i / steps;
            _marks.Add(at + aside);
            _marks.Add(at - aside);
            if (_smokeIn-- > 0) continue;
            _smokeIn = SmokeEvery;
            SheetEffect.Create(Node, at, Smoke, 990);
        }
        _last = foot;
        _drawing.MarkDirty();
    }

    public void Release() => _released ??= Clocks.Game.Seconds;

    protected override void OnUpdate()
    {
        if (_released is not { } since) return;
        var age = (float)(Clocks.Game.Seconds - since);
        if (age >= FadeSeconds) Node.Destroy();
        else _drawing.Color = Color.White.WithAlpha(1 - MathF.Floor(age / FadeSeconds * 4) / 4);
    }

    private void Fill(Mesh mesh)
    {
        // Both lines have gaps, as tyres on stone leave them.
        for (var i = 0; i < _marks.Count; i++)
        {
            if (i / 2 % 7 != 6) mesh.Dot(_marks[i], _pixel, 2, Rubber);
        }
    }
}
