/*
 * Turns the measured arrays of a filled Relief into a Bitmap. Ink gives each pixel a tone from its
 * brightness, or -1 where there is no finish, and cleans the tones twice before any edge effect is
 * added, so the cleaning cannot wipe out rims, creases or bevels. Covered pixels then pass through
 * Tone and index their finish's ramp, while uncovered ones ask Contour for ink. The measured
 * arrays are only read here.
 */
using Engine;

namespace Atelier.Modelling;

/// <summary>The second half of baking: from measured light to clean pixels.</summary>
internal sealed partial class Relief
{
    private static readonly (int X, int Y)[] Neighbours = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    /// <summary>Whole tones, no stray pixels, creases where one part stands behind another, bevels towards the light, and an outline.</summary>
    public Bitmap Ink()
    {
        var tones = new int[_finishes.Length];
        for (var i = 0; i < tones.Length; i++) tones[i] = _finishes[i]?.Tone(_brightness[i]) ?? -1;
        for (var pass = 0; pass < 2; pass++) tones = WithoutStrays(tones);

        var picture = new Bitmap(_width, _height);
        for (var y = 0; y < _height; y++)
        {
            for (var x = 0; x < _width; x++)
            {
                var at = y * _width + x;
                if (_finishes[at] is { } finish) picture[x, y] = finish.Ramp[Tone(x, y, tones[at], finish)];
                else if (Contour(x, y) is { } ink) picture[x, y] = ink;
            }
        }
        return picture;
    }

    /// <summary>
    /// The first rule that applies wins: rim, crease, bevel, plain tone. Depth grows away from the
    /// viewer, so a crease darkens the pixel behind, not the one in front. With tone 2, Bevel 4 and
    /// BevelBy 1, a bevel gives 3.
    /// </summary>
    private int Tone(int x, int y, int tone, Finish finish)
    {
        var at = y * _width + x;
        var creased = Neighbours.Any(step => IsCovered(x + step.X, y + step.Y) && _depth[at] - _depth[at + step.Y * _width + step.X] > _creaseDepth);
        if (finish.Rim > 0 && x + 1 < _width && !IsCovered(x + 1, y) && _slope[at].X > 0.35f && tone < finish.Rim) return finish.Rim;
        if (creased) return Math.Max(0, tone - finish.Crease);
        if (finish.Bevel > tone && _slope[at].Z >= 0.62f && (IsOpen(at, x, y - 1) || IsOpen(at, x - 1, y))) return Math.Min(finish.Bevel, tone + finish.BevelBy);
        return tone;
    }

    /// <summary>
    /// The cast to uint turns negative coordinates into huge numbers, so one comparison rejects
    /// both sides before the array is indexed.
    /// </summary>
    private bool IsCovered(int x, int y) => (uint)x < (uint)_width && (uint)y < (uint)_height && _finishes[y * _width + x] != null;

    /// <summary>
    /// Open means empty or clearly farther away than the starting pixel; a CreaseDepth of 2.2 asks
    /// for more than 1.76 pixels.
    /// </summary>
    private bool IsOpen(int from, int x, int y) => !IsCovered(x, y) || _depth[y * _width + x] - _depth[from] > _creaseDepth * 0.8f;

    /// <summary>A pixel that shares its tone with at most one diagonal neighbour takes the commonest tone around it.</summary>
    private int[] WithoutStrays(int[] tones)
    {
        // Reads the old tones and writes to a copy, so the order of the scan does not affect the
        // result.
        var clean = (int[])tones.Clone();
        // Indexed by tone, so tones must stay within 0 to 15.
        Span<int> weights = stackalloc int[16];
        for (var y = 1; y < _height - 1; y++)
        {
            for (var x = 1; x < _width - 1; x++)
            {
                var at = y * _width + x;
                if (tones[at] < 0) continue;
                weights.Clear();
                var kin = 0;
                for (var step = 0; step < 9; step++)
                {
                    int dx = step % 3 - 1, dy = step / 3 - 1, other = at + dy * _width + dx;
                    if (step == 4 || !ReferenceEquals(_finishes[other], _finishes[at])) continue;
                    weights[tones[other]] += dx == 0 || dy == 0 ? 2 : 1;
                    kin++;
                }
                if (kin < 3 || weights[tones[at]] > 1) continue;
                var common = 0;
                // The strict comparison gives a tie to the lower tone.
                for (var tone = 1; tone < weights.Length; tone++)
                {
                    if (weights[tone] > weights[common]) common = tone;
                }
                clean[at] = common;
            }
        }
        return clean;
    }

    /// <summary>
    /// Right and lower neighbours are tried first, and the first covered one lends its ink. Any
    /// covered pixel to the left or above rules out the softer ink.
    /// </summary>
    private Color32? Contour(int x, int y)
    {
        Finish? touched = null;
        var lit = true;
        foreach (var (dx, dy) in Neighbours)
        {
            if (!IsCovered(x + dx, y + dy)) continue;
            touched ??= _finishes[(y + dy) * _width + x + dx];
            if (dx < 0 || dy < 0) lit = false;
        }
        return touched == null ? null : lit ? touched.LitInk ?? touched.Ink : touched.Ink;
    }
}
