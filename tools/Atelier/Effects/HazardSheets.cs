/*
 * Paints the frames of four board effects as pixel art: a blinking mine, an explosion, a wall
 * being built and a gust that carries off a soul. Sheets pairs each output path with a painter and
 * the numbers for its cell and frames. A painter gets a frame and a half, and draws only what
 * belongs behind or in front of the piece for that half. All motion follows from the frame's index
 * or progress and from hashes of fixed seeds, so no state passes between frames. The shapes come
 * from Motifs, and later calls paint over earlier ones.
 */
using Atelier.Painting;
using Engine;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Mines, walls and winds. The middle of a frame is the middle of the cell.</summary>
internal static class HazardSheets
{
    private static readonly Color32 StoneInk = Color32.Hex("1E1724");
    private static readonly Ramp Char = new("120C12 2A1C22 4A3438 7A5E58");

    [Paints("effects-hazard")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/HazardFx/Mine.png", Sheet.Surround(64, 12, (60, Mine)));
        yield return ("UI/HazardFx/Blast.png", Sheet.Surround(128, 12, (78, Blast)));
        yield return ("UI/HazardFx/Masonry.png", Sheet.Surround(96, 12, (84, Masonry)));
        yield return ("UI/HazardFx/Wisp.png", Sheet.Surround(96, 12, (84, Wisp)));
    }

    /// <summary>An iron lid in the floor with a lamp that blinks once a second.</summary>
    private static void Mine(Frame frame, Half half)
    {
        var picture = frame.Picture;
        // The lamp cools in steps: tone 5 for frames 0 to 3, 4 up to frame 8, 3 up to frame 14,
        // then 1 until the loop starts again.
        var lamp = frame.Index switch { < 4 => 5, < 9 => 4, < 15 => 3, _ => 1 };
        if (half == Half.Front)
        {
            // Starting at 0.2 skips the lone-point stage of the twinkle, so the flash is a plus at
            // once. Frame 11 gives 0.93, and frame 12 would reach 1, where Twinkle draws nothing.
            if (frame.Index < 12) picture.Twinkle(32, 31, 0.2f + frame.Index / 15f, Palette.Danger);
            return;
        }
        var steel = Palette.Steel;
        picture.Ellipse(32, 36, 14.5f, 9.5f, steel[0]);
        picture.Ellipse(32, 34.5f, 13.5f, 8.5f, steel[1]);
        picture.Ellipse(32, 33.5f, 13, 8, steel[2]);
        picture.Ellipse(31.5f, 33, 11.5f, 6.8f, steel[3]);
        // Lies a little lower and further right than the lighter ellipse before it, which leaves a
        // lit crescent at the upper left.
        picture.Ellipse(32.3f, 33.6f, 10.6f, 6, steel[2]);
        for (var bolt = 0; bolt < 8; bolt++)
        {
            // The half step keeps bolts off the axes. Bolt 0 sits at 22.5 degrees, so its stamp
            // starts at (40, 34); the subtracted 1 centres the two-pixel stamp.
            var (sine, cosine) = MathF.SinCos((bolt + 0.5f) * MathF.Tau / 8);
            picture.Stamp((int)(32 + 10.3f * cosine) - 1, (int)(33.4f + 6.2f * sine) - 1, "54/21", steel);
        }
        picture.Ellipse(32, 32.5f, 4.6f, 3.6f, steel[0]);
        picture.Ellipse(32, 31.8f, 3.4f, 2.7f, Palette.Danger[Math.Max(1, lamp - 1)]);
        picture.Dot(31, 31, Palette.Danger[lamp]);
        picture.Dot(30, 31, Palette.Danger[lamp]);
    }

    private static void Blast(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            var ring = frame.Part(0, 0.4f);
            if (ring < 1) picture.Hoop(64, 80, 12 + 48 * EaseOut(ring), 5 + 18 * EaseOut(ring), 8 * (1 - ring) + 1, Palette.Fire[ring < 0.4f ? 4 : 3], Palette.Fire[2], gap: ring * 0.6f);
            // Opens within the first tenth and closes after 0.7. The 0.1 added to the radii below
            // keeps them above zero at both ends.
            var scorch = EaseOut(frame.Part(0, 0.1f)) * (1 - Smooth(frame.Part(0.7f, 1)));
            picture.Ellipse(64, 80, 24 * scorch + 0.1f, 9 * scorch + 0.1f, Char[0]);
            return;
        }
        // Fire first, the same billows cool to smoke, and the smoke is eaten away.
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[16];
        for (var i = 0; i < puffs.Length; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, scatter the 16 puffs round the middle
            // without lining them up in spokes.
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            var way = Hash.Between(6, 29, i, 1) * EaseOut(frame.Progress, 4);
            var rise = 26 * EaseOut(frame.Progress, 1.4f) * Hash.Between(0.5f, 1.2f, i, 2);
            puffs[i] = (
                64 + way * cosine,
                68 + way * 0.7f * sine - rise,
                Hash.Between(8, 15, i, 3) * EaseOut(frame.Progress * 6 + 0.15f),
                frame.Part(Hash.Between(0.3f, 0.5f, i, 4), Hash.Between(0.75f, 1, i, 5)));
        }
        // Heat follows the frame index, not progress: flames start at frame 8, and cold smoke at
        // frame 29, where 29 / 8 passes 3.6. Another frame count would need another divisor. The
        // star below fills frames 0 and 1, which have no cloud.
        if (frame.Index > 1) picture.Cloud(puffs, Burning(frame.Index / 8f));
        picture.Chips(64, 78, frame.Part(0.02f, 0.9f), Palette.DarkCell, 14, 56, 52, 2);
        picture.Chips(64, 78, frame.Part(0.02f, 0.9f), Palette.Steel, 8, 50, 44, 3);
        picture.Sparks(64, 68, frame.Part(0, 0.5f), Palette.Fire, 22, 58, 4, 20, 11);
        if (frame.Index < 4) picture.Star(64, 70, 26 + 9 * frame.Index, Palette.Fire);
    }

    /// <summary>
    /// The wall puts itself together out of its own pixels; this is the work around it. The two blows fall with the sounds, after 0.32 and 0.6 seconds.
    /// </summary>
    private static void Masonry(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var dust = new Ramp("6E6264 958A80 BDB29B E3D9B9");
        if (half == Half.Back)
        {
            var dug = EaseOut(frame.Part(0, 0.12f)) * (1 - Smooth(frame.Part(0.6f, 0.8f)));
            picture.Fill(48 - (int)(24 * dug), 63, (int)(48 * dug), 6, Palette.Stone[0]);
            picture.Fill(48 - (int)(24 * dug), 68, (int)(48 * dug), 1, Palette.Stone[2]);
        }
        else
        {
            // Stones rain towards the place where they will sit.
            for (var i = 0; i < 14; i++)
            {
                // Stones start 0.03 apart and fall for 0.16 each, so the last one, number 13,
                // lands at 0.55.
                var fall = frame.Part(i * 0.03f, i * 0.03f + 0.16f);
                if (fall is <= 0 or >= 1) continue;
                // Since 5 and 37 share no factor, the 14 stones get 14 different columns from 30
                // to 65. They drift in from alternating sides, and later stones land higher, which
                // builds the wall upwards.
                var x = 30 + i * 5 % 37 + (1 - fall) * (i % 2 == 0 ? -14 : 14);
                picture.Stamp((int)x, (int)(66 - i * 2.6f - 44 * (1 - fall * fall)), i % 3 == 0 ? "4443/4332/3221" : "443/321", Palette.Stone);
            }
            // Must come before the dust, which would otherwise get an ink line too.
            picture.InkAround(StoneInk);
        }
        var puffs = new (float, float, float, float)[10];
        // At 60 frames a second, 84 frames last 1.4 seconds, so 0.32 / 1.4 gives 0.23 and 0.6 /
        // 1.4 gives 0.43. Change these starts together with the frame count. The blows overlap,
        // but each refills the whole puff array before drawing it.
        foreach (var (start, strength) in new[] { (0.23f, 0.8f), (0.43f, 1f) })
        {
            var blow = frame.Part(start, start + 0.45f);
            if (blow is <= 0 or >= 1) continue;
            for (var i = 0; i < puffs.Length; i++)
            {
                var hand = i % 2 == 0 ? -1 : 1;
                var high = i / 2;
                puffs[i] = (48 + hand * (21 + 16 * strength * EaseOut(blow) * Hash.Between(0.4f, 1, i, 1)), 66 - high * 8 * strength - 4 * blow,
                    Hash.Between(3, 6, i, 2) * EaseOut(blow * 4), Math.Clamp(blow * 1.6f - Hash.Between(0.4f, 0.6f, i, 3), 0, 1));
            }
            // Puffs come in left and right pairs, stacked upwards. The three lowest pairs go in
            // front of the wall and the two highest behind it.
            picture.Cloud(half == Half.Back ? puffs.AsSpan(6) : puffs.AsSpan(0, 6), dust);
            if (half == Half.Front) picture.Chips(48, 64, blow, Palette.Stone, 10, 42 * strength, 18, 5);
        }
    }

    /// <summary>Wind tears across the cell and takes a small soul with it.</summary>
    private static void Wisp(Frame frame, Half half)
    {
        var picture = frame.Picture;
        for (var i = 0; i < 12; i++)
        {
            // Even streaks are drawn behind the piece and odd ones in front, so the wind seems to
            // pass on both sides.
            if (i % 2 == 0 != (half == Half.Back)) continue;
            var age = frame.Part(Hash.Between(0, 0.4f, i, 1), Hash.Between(0.5f, 0.9f, i, 2));
            if (age is <= 0 or >= 1) continue;
            var y = 66 - i * 4.6f;
            for (var way = 0; way < 34; way++)
            {
                var x = -20 + 136 * EaseOut(age, 1.3f) - way;
                // The wave depends on the column, not on time, so a streak slides along a fixed
                // curve instead of wobbling as a whole.
                picture.Dot(x, y + 3 * MathF.Sin(x * 0.09f + i), Palette.Ghost[way < 10 ? 4 : way < 22 ? 3 : 2]);
            }
        }
        if (half == Half.Back) return;
        var rise = frame.Part(0.2f, 0.95f);
        if (rise is <= 0 or >= 1) return;
        // Runs from the oldest trace to the head, so the head and its face end up on top. The lag
        // is held at 0, which bunches the trail at the start point at first.
        for (var tail = 14; tail >= 0; tail--)
        {
            var way = Math.Max(0, rise - tail * 0.014f);
            var x = 48 + 9 * MathF.Sin(way * 10) * (1 - way * 0.4f);
            var y = 52 - 46 * way;
            picture.Disc((int)x, (int)y, tail < 4 ? 4 : tail < 8 ? 3 : tail < 12 ? 1 : 0, Palette.Ghost[tail < 6 ? 4 : 3]);
            if (tail == 0) picture.Stamp((int)x - 2, (int)y - 1, "0..0/...../.00.", Palette.Ghost);
        }
        picture.InkAround(Palette.Ghost[0]);
    }
}
