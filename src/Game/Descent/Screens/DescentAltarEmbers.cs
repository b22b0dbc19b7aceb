using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Sparks that rise beside burning cards and fade as ash.</summary>
public sealed class DescentAltarEmbers : MeshGraphic
{
    private const float Height = 212;

    private static readonly Color Amber = Color.Hex("D79950"), Ash = Color.Hex("51332A");

    private float _elapsed;

    /// <param name="origins">The lower middle of each frame.</param>
    public DescentAltarEmbers(params Vector2[] origins)
    {
        TakesHits = false;
        Filling = (mesh, _) =>
        {
            for (var i = 0; i < Offerings; i++)
            {
                for (var j = 0; j < 14; j++) Spark(mesh, origins[i], j, _elapsed - i * DescentOfferingBurn.Stagger - 0.5f - 0.06f * j);
            }
        };
    }

    /// <summary>How many cards burn.</summary>
    public int Offerings { get; set; }

    public void Show(float elapsed)
    {
        _elapsed = elapsed;
        MarkDirty();
    }

    private static void Spark(Mesh mesh, Vector2 origin, int index, float age)
    {
        if (age is < 0 or > 0.65f) return;
        var (side, start) = (index % 2 == 0 ? -1 : 1, (0.12f + 0.13f * (index % 5)) * Height);
        var rise = Math.Clamp(age / 0.36f, 0, 1);
        var x = origin.X + side * ((0.2f + 0.06f * (index % 3)) * Height + 10 * rise);
        var y = origin.Y + start + rise * rise * (Height - start);
        var color = Color.Lerp(Amber, Ash, Math.Clamp(2 * age, 0, 1)).WithAlpha(1 - Math.Clamp((age - 0.38f) / 0.27f, 0, 1));
        var size = rise < 1 ? new Vector2(4, 4) : new Vector2(6, 2);
        mesh.Quad(new Area(MathF.Round(x / 2) * 2, MathF.Round(y / 2) * 2, size.X, size.Y), new Vector4(0, 0, 1, 1), (Color32)color);
    }
}

/// <summary>Shades the upper and lower end of a scrolling deck.</summary>
public sealed class DescentDeckEdges : MeshGraphic
{
    private const int Bands = 8;

    public DescentDeckEdges()
    {
        TakesHits = false;
        Filling = (mesh, area) =>
        {
            for (var i = 0; i < Bands; i++)
            {
                var shade = (Color32)Color.Hex("211A25").WithAlpha(MathF.Pow(1 - i / (float)Bands, 1.6f));
                mesh.Quad(new Area(area.X, area.Max.Y - 2 * (i + 1), area.Width, 2), new Vector4(0, 0, 1, 1), shade);
                mesh.Quad(new Area(area.X, area.Y + 2 * i, area.Width, 2), new Vector4(0, 0, 1, 1), shade);
            }
        };
    }
}
