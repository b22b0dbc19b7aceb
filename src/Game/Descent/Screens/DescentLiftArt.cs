using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Draws what the lift is made of from flat boxes: the iron floor plate, or the shaft behind two gates.</summary>
public sealed partial class DescentLiftArt : MeshGraphic
{
    public static readonly Color Ink = Color.Hex("0D1118");
    public static readonly Color Iron = Color.Hex("242D36");
    public static readonly Color Edge = Color.Hex("55606A");

    private Mesh _mesh = null!;
    private Vector2 _corner;

    public DescentLiftArt()
    {
        TakesHits = false;
        Texture = _lattice ??= new Texture(PaintLattice(), "lift lattice");
        Filling = (mesh, area) =>
        {
            (_mesh, _corner) = (mesh, area.Min);
            if (Shaft) DrawShaft(area.Width, area.Height);
            else DrawPlate(area.Width, area.Height);
        };
    }

    /// <summary>The shaft instead of the plate.</summary>
    public bool Shaft { get; init; }

    public int Round { get; set; } = 1;

    public int TotalRounds { get; set; } = DescentRules.RoundCount;

    /// <summary>How far few turns are left, from 0 to 1, and the colour that says so.</summary>
    public float Warning { get; set; }

    public Color WarningColor { get; set; } = CourtTheme.Brass;

    private void DrawPlate(float width, float height)
    {
        Box(0, 0, width, height, Ink);
        Box(2, 2, width - 4, height - 4, Color.Lerp(Color.Hex("756044"), WarningColor, Math.Clamp(Warning, 0, 1)));
        Box(4, 4, width - 8, height - 8, Color.Hex("20242B"));
        Box(4, height - 6, width - 8, 2, Edge);
        foreach (var x in (ReadOnlySpan<float>)[8, width - 8])
        {
            Rivet(x, 10);
            Rivet(x, height - 10);
        }

        var rounds = Math.Max(1, TotalRounds);
        // Narrow marks would all look alike if each were rounded by itself.
        var step = MathF.Max(4, MathF.Floor((width - 36) / rounds / 2) * 2);
        var left = MathF.Round((width - step * rounds + 2) / 4) * 2;
        for (var i = 0; i < rounds; i++) Box(left + step * i, 8, step - 2, 4, i < Round ? CourtTheme.Brass : Color.Hex("3C4650"));
    }

    private void Rivet(float x, float y)
    {
        Box(x - 2, y - 2, 4, 4, Ink);
        Box(x - 2, y - 2, 2, 2, CourtTheme.Brass);
    }

    /// <summary>On the art's pixels, whatever moves it.</summary>
    private void Box(float x, float y, float width, float height, Color color)
    {
        var (left, right) = (OnGrid(x), OnGrid(x + width));
        var (bottom, top) = (OnGrid(y), OnGrid(y + height));
        if (right > left && top > bottom) _mesh.Quad(new Area(_corner.X + left, _corner.Y + bottom, right - left, top - bottom), Blank, (Color32)color);
    }

    private static float OnGrid(float units) => MathF.Round(units / Image.UnitsPerTexel) * Image.UnitsPerTexel;
}
