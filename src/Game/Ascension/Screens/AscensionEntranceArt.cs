/*
 * Shows a painted hall for the chosen tier with slowly rising specks over it. Setting Tier paints
 * that tier's bitmap on first use and takes the kept texture afterwards; it needs the nodes from
 * OnCreated and a hall that already has its size. Paint works from back to front, room, banners,
 * then dais, and each shape goes through At, which turns fractions into pixels, and Blend, which
 * writes to the shared _page.
 */
using System.Numerics;
using Engine;

namespace Game.Ascension;

/// <summary>
/// The throne hall behind the ranks, drawn in the chosen rank's metal: on the art's pixels, once for each rank, with motes of dust that
/// drift above it.
/// </summary>
public sealed class AscensionEntranceArt : Component
{
    private const int Motes = 22;
    private const double MoteStep = 0.066;

    /// <summary>
    /// Indexed by Tier; an entry is null until its tier is first shown.
    /// </summary>
    private readonly Texture?[] _halls = new Texture?[6];
    private Image _hall = null!;
    private MeshGraphic _motes = null!;
    private Bitmap _page = null!;
    private double _nextFrame;

    public Tier Tier
    {
        get;
        set
        {
            field = value;
            _hall.Sprite = new Sprite(_halls[(int)value] ??= Paint(value));
            _motes.MarkDirty();
        }
    }

    protected override void OnCreated()
    {
        _hall = Node.AddImage("Hall");
        _hall.TakesHits = false;
        _motes = Node.AddRect("Motes").Add(new MeshGraphic { TakesHits = false, Filling = FillMotes });
    }

    protected override void OnUpdate()
    {
        if (Clocks.Unscaled.Seconds < _nextFrame) return;
        // Counted from now and not from the missed moment, so a slow frame is not followed by a
        // burst of redraws.
        _nextFrame = Clocks.Unscaled.Seconds + MoteStep;
        _motes.MarkDirty();
    }

    private void FillMotes(Mesh mesh, Area area)
    {
        var (now, metal) = ((float)Clocks.Unscaled.Seconds, AscensionTierPicker.Metal(Tier));
        for (var i = 0; i < Motes; i++)
        {
            // Each mote starts 0.137 above the one before and climbs 0.013 of the height a second,
            // so a full passage takes about 77 seconds before it wraps to the bottom.
            var height = (0.137f * i + 0.013f * now) % 1;
            // Steps of the golden ratio scatter the motes between 0.08 and 0.92 of the width.
            // Halved here and doubled after rounding, the offsets fall on whole steps of 2 units.
            var corner = new Vector2(0.08f + 0.618034f * i % 0.84f, height) * area.Size / 2;
            // The first factor flickers between 0 and 0.4; the second is 0 at the bottom and the
            // top, which hides the jump when a mote wraps.
            var alpha = (0.2f + 0.2f * MathF.Sin(now + i)) * MathF.Sin(MathF.PI * height);
            mesh.Quad(new Area(area.X + 2 * MathF.Round(corner.X), area.Y + 2 * MathF.Round(corner.Y), 2, 2), new Vector4(0, 0, 1, 1), (Color32)metal.WithAlpha(alpha));
        }
    }

    private Texture Paint(Tier tier)
    {
        var size = _hall.Rect.Size / Image.UnitsPerTexel;
        _page = new Bitmap((int)size.X, (int)size.Y);
        var metal = AscensionTierPicker.Metal(tier);
        PaintRoom(metal);
        // Baron's cloth is untinted, Sovereign's goes 0.175 of the way to the metal.
        var cloth = Color.Lerp(Color.Hex("672F43"), metal, 0.035f * (int)tier);
        foreach (var x in (float[])[0.16f, 0.75f]) PaintBanner(x, cloth, metal);
        PaintDais(cloth, metal);
        return new Texture(_page, $"throne hall {tier}");
    }

    private void PaintRoom(Color metal)
    {
        // Nested shapes from the largest inwards, each covering all but a rim of the last, make a
        // gradient that brightens towards the middle.
        for (var i = 0; i < 22; i++)
        {
            var u = 0.16f + 0.009f * i;
            var color = Color.Lerp(Color.Hex("141B24"), Color.Lerp(Color.Hex("34303D"), metal, 0.22f), i / 22f);
            Polygon(color, new(u, 0.12f), new(u, 0.7f - 0.01f * i), new(0.5f, 0.94f - 0.018f * i), new(1 - u, 0.7f - 0.01f * i), new(1 - u, 0.12f));
        }
        for (var i = 0; i < 3; i++)
        {
            var (x, top, color) = (0.125f + 0.032f * i, 0.97f - 0.035f * i, metal.WithAlpha(i == 0 ? 0.18f : 0.35f));
            Vector2[] arch = [new(x, 0.17f), new(x, 0.71f), new(0.32f, top - 0.1f), new(0.5f, top), new(0.68f, top - 0.1f), new(1 - x, 0.71f), new(1 - x, 0.17f)];
            for (var j = 1; j < arch.Length; j++) Line(color, arch[j - 1], arch[j]);
        }
        for (var i = 0; i < 25; i++)
        {
            // The 25 rays span 306 degrees from -63 on, which leaves a gap of 54 degrees centred
            // straight below.
            var (sin, cos) = MathF.SinCos(1.7f * MathF.PI * i / 24 - 0.35f * MathF.PI);
            Line(metal.WithAlpha(i % 3 == 0 ? 0.32f : 0.12f), new(0.5f + 0.21f * cos, 0.56f + 0.25f * sin), new(0.5f + 0.29f * cos, 0.56f + 0.34f * sin));
        }
    }

    private void PaintBanner(float x, Color cloth, Color metal)
    {
        Polygon(cloth, new(x, 0.69f), new(x + 0.09f, 0.69f), new(x + 0.09f, 0.34f), new(x + 0.045f, 0.29f), new(x, 0.34f));
        Box(metal.WithAlpha(0.45f), x + 0.018f, 0.36f, 0.003f, 0.32f);
        Box(metal.WithAlpha(0.45f), x + 0.07f, 0.36f, 0.003f, 0.32f);
        // The rod sticks out by 0.012 on either side of the cloth, which is 0.09 wide.
        Box(metal, x - 0.012f, 0.7f, 0.114f, 0.009f);
    }

    private void PaintDais(Color cloth, Color metal)
    {
        // From the top step down; each is as high as the distance to the next, 0.041, so they meet
        // without gaps.
        for (var i = 0; i < 5; i++)
        {
            var (width, y) = (0.3f + 0.11f * i, 0.22f - 0.041f * i);
            Box(Color.Lerp(Color.Hex("302C36"), Color.Hex("141820"), i / 5f), 0.5f - width / 2, y, width, 0.041f);
            Box(metal.WithAlpha(0.55f - 0.065f * i), 0.5f - width / 2, y + 0.034f, width, 0.005f);
            Box(Color.Lerp(cloth, Color.Black, 0.3f), 0.46f, y, 0.08f, 0.034f);
        }
    }

    // All places are fractions of the picture, counted from its lower left corner.

    private Vector2 At(Vector2 place) => new(place.X * _page.Width, (1 - place.Y) * _page.Height);

    private void Blend(int x, int y, Color color)
    {
        if (!_page.Contains(x, y)) return;
        var below = (Color)_page[x, y];
        // Also right over transparent pixels: half opaque paint on an empty pixel keeps its full
        // colour at alpha 0.5, on an opaque one it mixes evenly. The test for 0 avoids dividing by
        // it when both are transparent.
        var alpha = color.A + below.A * (1 - color.A);
        _page[x, y] = (Color32)Color.Lerp(below, color, alpha > 0 ? color.A / alpha : 0).WithAlpha(alpha);
    }

    private void Box(Color color, float x, float y, float width, float height)
    {
        var (from, to) = (At(new(x, y + height)), At(new(x + width, y)));
        // At least one pixel each way, or thin trims of 0.003 would vanish on a small page.
        var (right, bottom) = (MathF.Max(MathF.Round(to.X), MathF.Round(from.X) + 1), MathF.Max(MathF.Round(to.Y), MathF.Round(from.Y) + 1));
        for (var row = (int)MathF.Round(from.Y); row < bottom; row++)
        {
            for (var column = (int)MathF.Round(from.X); column < right; column++) Blend(column, row, color);
        }
    }

    private void Line(Color color, Vector2 from, Vector2 to)
    {
        var (start, end) = (At(from), At(to));
        // One step for each pixel of the longer direction leaves no holes in the line.
        var steps = (int)MathF.Max(MathF.Abs(end.X - start.X), MathF.Abs(end.Y - start.Y));
        for (var i = 0; i <= steps; i++)
        {
            var point = Vector2.Lerp(start, end, (float)i / Math.Max(1, steps));
            Blend((int)point.X, (int)point.Y, color);
        }
    }

    /// <summary>A convex one.</summary>
    private void Polygon(Color color, params Vector2[] corners)
    {
        var points = Array.ConvertAll(corners, At);
        for (var row = 0; row < _page.Height; row++)
        {
            var (left, right, y) = (float.MaxValue, float.MinValue, row + 0.5f);
            for (var i = 0; i < points.Length; i++)
            {
                var (a, b) = (points[i], points[(i + 1) % points.Length]);
                // Skips edges that do not cross the middle of this row. Level edges are among
                // them, so the division below never meets 0.
                if (a.Y <= y == b.Y <= y) continue;
                var x = a.X + (b.X - a.X) * (y - a.Y) / (b.Y - a.Y);
                (left, right) = (MathF.Min(left, x), MathF.Max(right, x));
            }
            // A row without crossings keeps right at its lowest value, and the loop does not run.
            for (var x = (int)MathF.Round(left); x < right; x++) Blend(x, row, color);
        }
    }
}
