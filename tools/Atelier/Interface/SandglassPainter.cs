/*
 * Draws nine pictures of a sandglass, from full above to run through, by working out for each row
 * how wide the glass is and whether sand fills it.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>The sand-glass of matches with a clock: one picture for each share of the time that has run through.</summary>
internal static class SandglassPainter
{
    private const int Width = 17, Height = 22, Steps = 8, Neck = Height / 2, Chamber = 7;

    [Paints("interface")]
    private static IEnumerable<Picture> Paint()
    {
        for (var step = 0; step <= Steps; step++) yield return ($"UI/Hotseat/Sandglass{step}.png", Glass(Chamber * (Steps - step) / (float)Steps));
    }

    /// <param name="above">Rows of sand that are still to fall.</param>
    private static Bitmap Glass(float above)
    {
        var glass = new Bitmap(Width, Height);
        const int middle = Width / 2;
        for (var y = 3; y < Height - 3; y++)
        {
            // Counted from the neck.
            var away = y < Neck ? Neck - 1 - y : y - Neck;
            var half = away switch { 0 => 1, 1 => 2, 2 => 4, _ => 5 };
            // Sand above lies on the neck, sand below on the floor, and a row that is begun counts
            // as full. Step 3 leaves 7 * 5 / 8 = 4.375 rows above, so rows 6 to 10 and 16 to 18
            // hold sand.
            var sand = y < Neck ? away < above : Height - 4 - y < Chamber - above;
            for (var x = middle - half; x <= middle + half; x++)
            {
                var edge = Math.Abs(x - middle) == half;
                glass[x, y] = edge ? Palette.Steel[3] : sand ? Palette.Brass[x < middle ? 4 : 3] : Color32.Hex("1E1A28");
            }
            if (!sand && half > 2) glass[middle - half + 2, y] = Palette.Steel[2];
        }
        // Drawn after the rows, so that the falling thread shows against the empty glass; it ends
        // with the last sand above.
        if (above > 0) glass.Fill(middle, Neck, 1, Chamber - 1, Palette.Brass[4]);
        // The end plates take rows 0 to 2 and 19 to 21, which the loop over the glass leaves free.
        foreach (var y in (int[])[0, Height - 3])
        {
            glass.Fill(1, y, Width - 2, 3, Palette.Brass[2]);
            glass.Fill(1, y, Width - 2, 1, Palette.Brass[4]);
            glass.Frame(1, y, Width - 2, 3, Palette.Brass[0]);
            glass.Fill(2, y + 1, Width - 4, 1, Palette.Brass[3]);
        }
        return glass;
    }
}
