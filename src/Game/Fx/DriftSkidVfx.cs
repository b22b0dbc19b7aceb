using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Two black streaks behind a piece that drifts, and single puffs of rubber smoke, now from one side, now from the other.</summary>
public sealed class DriftSkidVfx : GroundMarks
{
    private const int MostMarks = 600, MostPuffs = 12;
    private const float BetweenPuffs = 0.045f;

    private static readonly Color32 Rubber = Color32.Hex("1B0E1C").WithAlpha(170);
    private static readonly SheetRun Smoke = new("UI/DriftFx/SmokeAtlas", 64, 0, 42);

    private double _lastPuff = -1;
    private int _puffs;

    public static DriftSkidVfx Create(Node owner, Vector2 foot, float cell) => Begin(new DriftSkidVfx(), "Drift skid marks", owner, foot, cell, -6);

    /// <summary>Goes on to this point; a mark for each art pixel.</summary>
    /// <param name="progress">The share of the ride; it smokes at the start and in the curve.</param>
    public void Slide(Vector2 foot, float progress)
    {
        var way = foot - Last;
        var steps = (int)(way.Length() / Pixel);
        if (steps == 0) return;
        var left = new Vector2(-way.Y, way.X) / way.Length();
        for (var i = 1; i <= steps && Marks.Count < MostMarks; i++)
        {
            var at = Last + way * i / steps;
            Marks.Add(at + left * 6 * Pixel);
            Marks.Add(at - left * 6 * Pixel);
        }
        Last = foot;
        Redraw();
        Puff(foot, left, progress);
    }

    private void Puff(Vector2 foot, Vector2 left, float progress)
    {
        var smokes = progress is > 0.1f and < 0.24f && _puffs < 2 || progress is > 0.46f and < 0.95f && _puffs < MostPuffs;
        if (!smokes || Clocks.Game.Seconds - _lastPuff <= BetweenPuffs) return;
        _lastPuff = Clocks.Game.Seconds;
        var side = _puffs++ % 2 == 0 ? 1 : -1;
        var cell = Sprite.ArtPixelsPerUnit * Pixel;
        var back = new Vector2(-left.Y, left.X);
        SheetEffect.Create(Node, foot + left * (side * 0.19f * cell), Smoke, 990).Velocity = (back * 0.18f + left * (side * 0.12f)) * cell;
    }

    protected override void Fill(Mesh mesh)
    {
        // Both lines have gaps, as tyres on stone leave them.
        for (var i = 0; i < Marks.Count; i++)
        {
            if (i / 2 % 7 != 6) mesh.Dot(Marks[i], Pixel, 2, Rubber);
        }
    }
}
