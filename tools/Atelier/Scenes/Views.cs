/*
 * Computes window views one pixel at a time: each public method takes a ramp of light and a place
 * and returns the colour there. The tests run from the nearest thing to the farthest and the first
 * hit returns, so their order decides what covers what, and the dithered sky comes last. No state
 * is kept between pixels; variety comes from hashes of the position. Away, Bumps, Streaks and
 * IsBat supply the shapes that would clutter the scenes.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>What the hosts of the castle see through their windows, from the lowest storey to the highest. Each is painted in five tones of its light.</summary>
internal static class Views
{
    /// <summary>Evening over an orderly camp: tents in rows, a flag on each.</summary>
    public static Color32 Camp(Ramp light, int x, int y)
    {
        // One tent every 30 pixels, its pole at column 0, the tops alternating between 150 and
        // 160. x = 215 gives column 0 and tent 150, so a pole from 132 to 149. The 400 keeps the
        // remainder from going negative, so x must not fall below -400.
        int column = (x + 400) % 30 - 15, tent = 150 + (x + 400) / 30 % 2 * 10;
        var dark = Color32.Hex("181626");
        if (y >= tent - 18 && y < tent && column == 0) return dark;
        // A pennant: 8 pixels long in its middle row, tent - 15, and 5 in its first and last.
        if (y >= tent - 18 && y < tent - 11 && column > 0 && column < 9 - Math.Abs(y - tent + 15)) return Color32.Hex("A83C40");
        if (y >= tent && Math.Abs(column) < 2 + (y - tent) * 0.5f) return column < 0 ? Color32.Hex("7C6C70") : Color32.Hex("4A4054");
        if (y > 172) return dark;
        if (y > 142 + 9 * MathF.Sin(x * 0.021f + 1) + 3 * MathF.Sin(x * 0.09f)) return Color32.Hex("2C2438");
        return light[Math.Clamp(Dither.Tone(y / 34f - 0.2f + Streaks(x, y) * 0.8f, x, y), 0, 4)];
    }

    /// <summary>A moon that has had dinner, above black firs.</summary>
    public static Color32 RedMoon(Ramp light, int x, int y)
    {
        var away = Away(x, y, 246, 82);
        if (IsBat(x - 282, y - 52) || IsBat(x - 300, y - 66) || IsBat(x - 396, y - 74) || IsBat(x - 420, y - 58)) return light[0];
        var fir = 132 + Math.Abs((x + 400) % 22 - 11) * 3 + (int)(Hash.Share((x + 400) / 22, 4) * 22);
        if (y > fir - (y - fir) % 5) return Color32.Hex("12060C");
        // A second circle, 8 pixels up and to the left, marks the lit part; the rest darkens
        // towards the rim.
        if (away < 32) return Color32.Hex(Away(x, y, 238, 74) < 24 ? "FF9C7C" : away < 28 ? "E86450" : "B83C3C");
        return light[Math.Clamp(Dither.Tone(0.5f + y / 110f + Math.Max(0, 1 - away / 90) * 2.4f, x, y), 0, 4)];
    }

    /// <summary>It rains. It always rains; only a lighthouse minds.</summary>
    public static Color32 Rain(Ramp light, int x, int y)
    {
        // First, so that rain falls before everything. 3x + y is constant along a streak, which
        // therefore moves one pixel left for every three down; the hash switches it on or off in
        // pieces of 9 rows.
        if (((x * 3 + y) % 37 + 37) % 37 == 0 && Hash.Share((x * 3 + y) / 37, y / 9) > 0.45f) return light[4];
        if (y > 160) return light[(y + x / 9) % 6 == 0 ? 2 : 1];
        int tower = x - 222;
        if (y > 92 && Math.Abs(tower) < 5 + (y - 92) / 22) return (y - 92) / 13 % 2 == 0 ? Color32.Hex("9AA8A8") : Color32.Hex("5C4656");
        if (y is > 80 and <= 92 && Math.Abs(tower) < 5) return y < 84 ? light[0] : Color32.Hex("FFE6A0");
        // The beam opens to the right only and loses a tone every 90 pixels. Tower and lamp were
        // tested before, so it starts behind them.
        if (tower > 0 && MathF.Abs(y - 87) < tower * 0.14f) return light[Math.Clamp(Dither.Tone(3.9f - tower / 90f, x, y), 2, 4)];
        // The sky ends at tone 3, which leaves tone 4 to the rain and the beam.
        return light[Math.Clamp(Dither.Tone(0.7f + y / 80f + Streaks(x, y), x, y), 0, 3)];
    }

    /// <summary>Chimneys, sparks, and something large that is being welded.</summary>
    public static Color32 Forge(Ramp light, int x, int y)
    {
        var dark = Color32.Hex("160C0C");
        foreach (var (middle, top, half) in new[] { (216, 84, 8), (238, 108, 7), (402, 96, 8), (424, 72, 9) })
        {
            // The list's order is depth too: the smoke of an earlier chimney covers the later
            // ones, and all of them stand before the houses.
            if (y > top && Math.Abs(x - middle) < half) return y < top + 4 ? Color32.Hex("5A2C1C") : dark;
            // Smoke leans with the wind and spreads.
            float rise = top - y, drift = middle + rise * 0.45f + 4 * MathF.Sin(rise * 0.16f);
            if (rise > 0 && MathF.Abs(x - drift) < 4 + rise * 0.22f) return x < drift ? Color32.Hex("6A4436") : Color32.Hex("3C2622");
        }
        int house = (x + 400) / 17, across = (x + 400) % 17;
        if (y > 142 + house % 3 * 6)
        {
            // People work late here.
            var window = across is 4 or 5 or 10 or 11 && y % 9 < 4 && y > 148 + house % 3 * 6;
            // All pixels of a window must share one hash to be lit together: y / 9 is equal over
            // its four rows, and across / 6 is 0 for columns 4 and 5, 1 for 10 and 11.
            return window && Hash.Share(house, y / 9, across / 6) > 0.5f ? light[y % 9 == 0 ? 4 : 3] : dark;
        }
        if (Hash.Share(x, y, 8) > 0.994f) return light[4];
        return light[Math.Clamp(Dither.Tone(y / 48f, x, y), 0, 4)];
    }

    /// <summary>So high that only the tips of other towers come through.</summary>
    public static Color32 AboveTheClouds(Ramp light, int x, int y)
    {
        float moon = Away(x, y, 396, 70), bite = Away(x, y, 406, 64);
        // A crescent: whatever lies within 22 of the second centre is bitten out and falls through
        // to the tests below.
        if (moon < 25 && bite > 22) return Color32.Hex(moon < 22 ? "F6E8FF" : "C8A8E8");
        // Min takes the higher of two banks with different widths, so the bumps don't repeat
        // evenly. The clouds come before the towers and hide their feet.
        var cloud = 124 + Math.Min(Bumps(x, 34), Bumps(x + 13, 21) + 4);
        if (y > cloud) return y < cloud + 3 ? light[4] : light[Math.Clamp(Dither.Tone(3.6f - (y - cloud) / 18f, x, y), 1, 3)];
        foreach (var (middle, top) in new[] { (222, 70), (252, 100), (376, 106) })
        {
            if (y > top && Math.Abs(x - middle) < Math.Min(7, (y - top) * 0.3f)) return x == middle && y > top + 26 && y % 9 < 3 ? Color32.Hex("FFDC74") : light[0];
        }
        if (Hash.Share(x, y, 5) > 0.988f) return light[4];
        return light[Math.Clamp(Dither.Tone(0.2f + y / 75f, x, y), 0, 3)];
    }

    /// <summary>Nearly the view from the anteroom.</summary>
    public static Color32 TheMoonLooksBack(Ramp light, int x, int y)
    {
        float away = Away(x, y, 394, 78), across = x + 0.5f - 394, down = y + 0.5f - 78;
        if (away < 27)
        {
            // The slit of the pupil is tested before the iris. It narrows from 4 pixels on each
            // side to nothing some 17 rows from the middle, at the iris's dark ring.
            if (MathF.Abs(across) < 4 - MathF.Abs(down) * 0.24f) return Color32.Hex("08100E");
            return Color32.Hex(away < 15 ? across < 0 ? "E8C850" : "B88C30" : away < 17 ? "4A3818" : away < 25 ? "F0F4D8" : "A8C098");
        }
        var hill = 150 - 8 * MathF.Sin(x * 0.05f) - 3 * MathF.Sin(x * 0.17f);
        if (y > hill) return light[0];
        // Stars in pairs, a lid's width apart.
        if (Hash.Share(x / 7, y / 5, 6) > 0.93f && x % 7 is 1 or 4 && y % 5 == 2 && Hash.Share(x / 7, y / 5, 6) > 0.93f) return Color32.Hex("D8F0A0");
        return light[Math.Clamp(Dither.Tone(0.6f + y / 70f + Math.Max(0, 1 - away / 80) * 1.3f, x, y), 0, 4)];
    }

    /// <summary>Somebody celebrates every night.</summary>
    public static Color32 Fireworks(Ramp light, int x, int y)
    {
        foreach (var (middle, height, reach, core, rim) in new[]
                 {
                     (232, 74, 32, "FFF6CF", "F6B04A"), (398, 88, 30, "FFE0F0", "F0568A"), (320, 48, 24, "E0FFF8", "4FC9BC"), (432, 44, 17, "FFF6CF", "D9A954"), (268, 40, 14, "FFE0F0", "B850A8"),
                 })
        {
            float across = x + 0.5f - middle, down = y + 0.5f - height, away = MathF.Sqrt(across * across + down * down);
            if (away > reach) continue;
            // Place within one of 16 sectors, 0 to 1, with the spark's line at 0.5. Atan2 can be
            // negative; the added 1 keeps the remainder positive.
            var ray = (MathF.Atan2(down, across) / MathF.Tau + 1) * 16 % 1;
            if (away < 2.5f) return Color32.Hex(core);
            // 0.39 is about a sixteenth of a full turn in radians, so the product is the distance
            // from the line in pixels and a spark stays equally thin at any radius. It has to
            // change with the 16. The % 7 breaks the line into dashes; what lies between falls
            // through to the next burst.
            if (away > reach * 0.3f && MathF.Abs(ray - 0.5f) * away * 0.39f < 0.75f && (int)away % 7 < 5) return Color32.Hex(away > reach * 0.72f ? core : rim);
        }
        var cloud = 150 + Bumps(x, 30);
        if (y > cloud) return y < cloud + 2 ? light[4] : light[Math.Clamp(Dither.Tone(3 - (y - cloud) / 15f, x, y), 1, 3)];
        if (Hash.Share(x, y, 9) > 0.992f) return light[4];
        return light[Math.Clamp(Dither.Tone(y / 70f, x, y), 0, 3)];
    }

    /// <summary>
    /// Measured from the middle of the pixel, hence the halves.
    /// </summary>
    private static float Away(int x, int y, float middleX, float middleY)
    {
        float across = x + 0.5f - middleX, down = y + 0.5f - middleY;
        return MathF.Sqrt(across * across + down * down);
    }

    /// <summary>The upper edge of a bank of clouds: how far it lies below its highest point.</summary>
    private static float Bumps(int x, int width)
    {
        int bump = (x + 800) / width;
        // Runs from -1 to 1 across a bump without touching either, which keeps the root real. For
        // width 30 the arc lies at 0 in the middle and about 11 lower at the joints, before the
        // hash shifts the whole bump. Needs x of at least -800.
        var across = ((x + 800) % width + 0.5f) / width * 2 - 1;
        return width * 0.5f * (1 - MathF.Sqrt(1 - across * across)) + Hash.Share(bump, width) * 9;
    }

    /// <summary>Long flat clouds, 0 to 1.</summary>
    private static float Streaks(int x, int y) => Math.Max(0, MathF.Sin(y * 0.24f + MathF.Sin(x * 0.018f) * 2.5f) * MathF.Sin(x * 0.013f + y * 0.07f));

    /// <summary>
    /// Coordinates count from the bat's middle column and top row. Abs mirrors one wing, so the bat
    /// is 17 wide and 4 high.
    /// </summary>
    private static bool IsBat(int x, int y)
    {
        x = Math.Abs(x);
        // The halves are integer divisions that step the wing's upper edge: it starts at row 1 for
        // x = 2 and 3, at 0 for 4 to 6, and at 1 again for 7 and 8. The lower edge is notched at 3
        // and 6 and hangs a row deeper at 5.
        return y >= 0 && x <= 8 && (x < 2 ? y is >= 0 and < 4 : y >= (x < 5 ? 2 - x / 2 : (x - 5) / 2) && y < 3 - (x is 3 or 6 ? 1 : 0) + (x == 5 ? 1 : 0));
    }
}
