using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Two black streaks behind a piece that drifts, and single puffs of rubber smoke, now from one side, now from the other.</summary>
public sealed class DriftSkidVfx : GroundMarks
{
    private const int MostMarks = 2048, MostPuffs = 12;
    private const float BetweenPuffs = 0.045f;

    private static readonly Color32 Smear = (Color32)new Color(0.018f, 0.015f, 0.024f, 0.32f), Rubber = (Color32)new Color(0.006f, 0.005f, 0.01f, 0.76f);
    private static readonly SheetRun Smoke = new("UI/DriftFx/SmokeAtlas", 64, 0, 42);

    private double _lastPuff = -1;
    private int _puffs;

    public static DriftSkidVfx Create(Node owner, Vector2 foot, float cell) => Begin(new DriftSkidVfx(), "Drift skid marks", owner, foot, cell, -4);

    /// <summary>Goes on to this point; two marks for each art pixel.</summary>
    /// <param name="progress">The share of the ride; it smokes at the start and in the curve.</param>
    public void Drive(Vector2 foot, float progress)
    {
        var way = foot - Last;
        var steps = (int)(way.Length() / Pixel);
        if (Released || steps == 0) return;
        way = Vector2.Normalize(way);
        var left = new Vector2(-way.Y, way.X);
        for (; steps > 0 && Marks.Count < MostMarks; steps--)
        {
            Last += way * Pixel;
            Marks.Add(Last - left * (6.2f * Pixel));
            Marks.Add(Last + left * (6.2f * Pixel));
        }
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
        var puff = SheetEffect.Create(Node, foot + left * (side * 0.19f * cell), Smoke, order: 2, layer: SortingLayer.Default);
        puff.Velocity = (back * 0.18f + left * (side * 0.12f)) * cell;
        puff.Node.Get<SpriteDrawing>()!.FlipX = side < 0;
    }

    protected override void Fill(Mesh mesh)
    {
        foreach (var mark in Marks)
        {
            mesh.Dot(mark, Pixel, 3, Smear);
            mesh.Dot(mark, Pixel, 2, Rubber);
        }
    }
}
