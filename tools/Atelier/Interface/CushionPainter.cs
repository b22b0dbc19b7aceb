/*
 * Paints one cushion by treating it as a height field: Rim decides which pixels belong to it,
 * Plump gives the height, and the slope of that height picks the tone. Corner ornaments, button
 * and outline follow on top.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>The cushion that waits for a present, seen from above: plump, pinched at its corners, with a button in the middle.</summary>
internal static class CushionPainter
{
    private const int Width = 50, Height = 40;
    /// <summary>
    /// Leaves 5 pixels free on every side of the nominal shape for the corners and the outline.
    /// </summary>
    private const float HalfWidth = 20, HalfHeight = 15;

    [Paints("interface")]
    private static IEnumerable<Picture> Cushion()
    {
        var cushion = new Bitmap(Width, Height);
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                float across = (x + 0.5f - Width / 2f) / HalfWidth, down = (y + 0.5f - Height / 2f) / HalfHeight;
                // With down at 0 the side seam lies at across = 0.88, and level with a corner
                // (down = 1) at 1.02, which gives the pinched look.
                var rim = Rim(across, down);
                if (rim > 1) continue;
                if (rim > 0.92f)
                {
                    cushion[x, y] = Palette.Brass[across + down < 0 ? 4 : 2];
                    continue;
                }
                const float step = 0.05f;
                float slopeAcross = (Plump(across + step, down) - Plump(across - step, down)) / step, slopeDown = (Plump(across, down + step) - Plump(across, down - step)) / step;
                // Ground that rises to the right or downwards faces the upper left and gets
                // lighter, as the brass seam does. Level ground gives 2.35, tone 2.
                var light = 2.35f + slopeAcross * 0.5f + slopeDown * 0.75f;
                cushion[x, y] = Palette.Wine[Math.Clamp((int)light, 1, 4)];
            }
        }
        // The 3-pixel stamps start at 2 or end 2 short of the far edge, so all four corners match.
        foreach (var (x, y) in new[] { (2, 2), (Width - 5, 2), (2, Height - 5), (Width - 5, Height - 5) })
        {
            cushion.Stamp(x, y, ".g./ghd/.d.", ('g', Palette.Brass[3]), ('h', Palette.Brass[5]), ('d', Palette.Brass[2]));
        }
        cushion.Stamp(Width / 2 - 2, Height / 2 - 2, ".kk./khgk/kgdk/.kk.", ('k', Palette.Wine[0]), ('h', Palette.Brass[5]), ('g', Palette.Brass[3]), ('d', Palette.Brass[2]));
        yield return ("UI/Items/Cushion.png", cushion.Outline(Palette.Ink));
    }

    /// <summary>1 on the seam, which bends inwards between the corners.</summary>
    private static float Rim(float across, float down) =>
        MathF.Max(MathF.Abs(across) / (0.88f + 0.14f * down * down), MathF.Abs(down) / (0.84f + 0.18f * across * across));

    /// <summary>Height of the filling, drawn in by the button.</summary>
    private static float Plump(float across, float down)
    {
        // Held at 1 because the corners and the slope samples reach past it; one factor below zero
        // would make the root NaN.
        float wide = Math.Min(1, MathF.Abs(across)), high = Math.Min(1, MathF.Abs(down));
        return MathF.Sqrt((1 - wide * wide) * (1 - high * high)) - 0.55f * MathF.Exp(-(across * across * 1.6f + down * down) * 7);
    }
}
