/*
 * Paints loops that sit on a piece (headband, steam, fire, wisps), effects that play once
 * (parachute, ghosts, rage, impacts) and one still shadow. The loops build on frame.Turn,
 * multiplied by whole numbers, so that the last frame leads back into the first; the others use
 * Progress and Part and have a beginning and an end. Surround calls Ghost, Rage and Impact for a
 * back half and a front half of the same moment. Within a painter the order of drawing matters, as
 * later shapes cover earlier ones and InkAround comes after what it is to outline.
 */
using Atelier.Painting;
using Engine;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Ghosts and berserkers, and what drops from the sky. The middle of a frame is the middle of the piece.</summary>
internal static class SpiritSheets
{
    /// <summary>
    /// Red panels of the parachute use tones 1 to 3, pale ones 4 and 5, and tone 0 is the ink.
    /// </summary>
    private static readonly Ramp Canvas = new("26131F 7A1C38 B53A47 E2685A F5E2B4 FFF9E2");

    [Paints("effects-spirit")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/SpiritFx/RageKnot.png", Sheet.Paint(32, 96, 12, Knot));
        yield return ("UI/SpiritFx/RageTemper.png", Sheet.Paint(64, 96, 12, Temper));
        yield return ("UI/SpiritFx/RageFlames.png", Sheet.Paint(64, 48, 12, Blaze));
        yield return ("UI/SpiritFx/GhostIdle.png", Sheet.Paint(64, 96, 12, Wisps));
        yield return ("UI/SpiritFx/Parachute.png", Sheet.Paint(96, 99, 12, Parachute));
        yield return ("UI/SpiritFx/DropShadow.png", Shadow());
        yield return ("UI/SpiritFx/Ghost.png", Sheet.Surround(96, 12, (84, Ghost)));
        yield return ("UI/SpiritFx/Rage.png", Sheet.Surround(96, 12, (96, Rage)));
        // One painter serves both impacts. The ramp also decides whether there are sparks and
        // smoke, and the last number is the row of the ground.
        yield return ("UI/SpiritFx/Impact.png", Sheet.Surround(96, 12, (42, (frame, half) => Impact(frame, half, Palette.Fire, 60))));
        yield return ("UI/SpiritFx/DropImpact.png", Sheet.Surround(96, 12, (42, (frame, half) => Impact(frame, half, Palette.Dust, 48))));
    }

    /// <summary>The ends of a headband, flying to the right.</summary>
    private static void Knot(Frame frame)
    {
        for (var end = 0; end < 2; end++)
        {
            for (var way = 0; way < 13; way++)
            {
                // The swing grows with the distance from the knot, from 0 at the root to about 2.6
                // at the tip, so the ends seem tied on.
                var wave = MathF.Sin(frame.Turn * MathF.Tau * 3 - way * 0.55f + end * 1.3f) * way * 0.22f;
                var y = 16 + end * 2 + way * (end == 0 ? -0.1f : 0.35f) + wave;
                frame.Picture.Dot(15 + way, y, Palette.Danger[MathF.Cos(frame.Turn * MathF.Tau * 3 - way * 0.55f + end * 1.3f) > 0 ? 3 : 2]);
                frame.Picture.Dot(15 + way, y + 1, Palette.Danger[2]);
            }
        }
        // Stamped after the ends to cover their roots.
        frame.Picture.Stamp(13, 14, ".43./4332/3322/.22.", Palette.Danger);
        frame.Picture.InkAround(Palette.Danger[0]);
    }

    /// <summary>Steam from both sides of the head, and small flames.</summary>
    private static void Temper(Frame frame)
    {
        for (var i = 0; i < 6; i++)
        {
            // Three whole rounds per loop, so a puff has the same age after the last frame as in
            // the first; the share only shifts when it starts.
            var age = (frame.Turn * 3 + Hash.Share(i, 2)) % 1;
            var hand = i % 2 == 0 ? -1 : 1;
            var x = 32 + hand * (9 + 12 * EaseOut(age));
            // Whole division: the puffs go in pairs, left and right, each pair one pixel higher
            // than the last.
            var y = 29 - 5 * age - i / 2;
            frame.Picture.Cloud([(x, y, 2.6f * (1 - age) + 0.8f, age * 0.8f)], Palette.Smoke);
        }
        for (var i = 0; i < 5; i++)
        {
            var age = (frame.Turn * 2 + i * 0.2f) % 1;
            frame.Picture.Dot(32 + (i - 2) * 6 + 2 * MathF.Sin(age * 8), 34 - 24 * age, Palette.Fire[age < 0.4f ? 3 : age < 0.7f ? 2 : 1]);
        }
    }

    /// <summary>A fire behind the piece, whose foot is eight pixels above the picture's end: red tongues over an orange and a yellow heart.</summary>
    private static void Blaze(Frame frame)
    {
        const int foot = 55, tongues = 7;
        for (var row = 0; row < 52; row++)
        {
            for (var column = 6; column < 58; column++)
            {
                // How deep the place lies in the fire, as the nearest tongue sees it.
                var depth = 0f;
                for (var i = 0; i < tongues; i++)
                {
                    var aside = i - (tongues - 1) / 2f;
                    // The middle tongue reaches 47 pixels and the outermost 24.5, each 6 more or
                    // less as it flickers.
                    var reach = 47 - 7.5f * MathF.Abs(aside) + 6 * MathF.Sin((frame.Turn * 3 + Hash.Share(i, 4)) * MathF.Tau);
                    if (row >= reach) continue;
                    var up = row / reach;
                    var sway = 2.6f * up * MathF.Sin((frame.Turn * 2 - up * 0.8f + Hash.Share(i, 5)) * MathF.Tau);
                    // A tongue is 6 pixels wide to either side at its foot and 0.4 at its tip. The
                    // axes stand 5.6 apart, so the feet overlap, and taking the greatest depth
                    // melts them into one fire. Sway is 0 at the foot and grows upwards.
                    depth = Math.Max(depth, 5.6f * (1 - up * up) + 0.4f - MathF.Abs(column + 0.5f - 32 - aside * 5.6f - sway));
                }
                // The fire stands on a round ground.
                var ground = foot - (int)(4 * MathF.Pow((column + 0.5f - 32) / 22, 4));
                if (depth <= 0 || foot - row > ground) continue;
                // Height cools the fire: 3.4 is added at the foot, nothing at row 30, and above
                // that heat is taken away. A depth of 2 is tone 2 at the foot (5.4) and tone 1 at
                // row 30 (2).
                var heat = depth + 3.4f * (1 - row / 30f);
                frame.Picture.Dot(column, foot - row, Palette.Fire[heat > 5.4f ? 3 : heat > 2.2f ? 2 : 1]);
            }
        }
    }

    /// <summary>
    /// Three wisps circle the piece a third of a round apart. Tails are drawn from the end
    /// forwards, so the bright head lies on top.
    /// </summary>
    private static void Wisps(Frame frame)
    {
        for (var i = 0; i < 3; i++)
        {
            for (var tail = 7; tail >= 0; tail--)
            {
                var (sine, cosine) = MathF.SinCos((frame.Turn + i / 3f - tail * 0.013f) * MathF.Tau);
                var y = 36 + 8 * sine + 8 * MathF.Sin((frame.Turn * 2 + i / 3f) * MathF.Tau) * 0.5f - tail * 0.5f;
                // Hides a wisp for the far third of its round, where it passes behind the piece;
                // this sheet has no back half to show it in.
                if (sine < -0.5f) continue;
                frame.Picture.Disc((int)(32 + 19 * cosine), (int)y, tail < 2 ? 1 : 0, Palette.Ghost[tail < 1 ? 4 : tail < 4 ? 3 : 2]);
            }
        }
    }

    private static void Parachute(Frame frame)
    {
        var picture = frame.Picture;
        // Opens with a snap, carries, and folds over to the side after landing.
        var open = EaseOut(frame.Part(0, 0.12f), 3) * (1 + 0.12f * MathF.Sin(frame.Part(0.1f, 0.3f) * MathF.PI));
        var fold = Smooth(frame.Part(0.72f, 1));
        var width = 32 * open * (1 - 0.45f * fold);
        var height = 19 * open * (1 - 0.8f * fold);
        var x = 48 + 1.5f * MathF.Sin(frame.Progress * 14) + 22 * fold;
        var rim = 33 + 36 * fold;
        // The cords go once the canopy has begun to fold.
        if (fold < 0.25f)
        {
            for (var i = -2; i <= 2; i++) picture.Line((int)(x + i * width * 0.42f), (int)rim, 48 + i, 58, Canvas[i < 0 ? 4 : 3]);
        }
        // Leaves the last three of the 99 frames without a canopy.
        if (frame.Progress > 0.97f) return;
        for (var row = (int)-height; row <= 3; row++)
        {
            for (var column = (int)-width; column <= width; column++)
            {
                // The lower limit of 1 keeps the division sound while the canopy is still closed
                // and width and height are 0.
                float across = (column + 0.5f) / Math.Max(1, width), up = -row / Math.Max(1, height);
                // Numbers the panels across the canopy, from -3.5 to 3.5 at the rim. The root
                // shrinks towards the crown, which draws the seams together there.
                var gore = across * 3.5f / MathF.Sqrt(Math.Max(0.1f, 1 - up * up * 0.9f));
                // Below the rim the cloth hangs in points at the seams. A gore of 1.4 lies 0.4
                // from its panel's middle and gives 2.4, so rows 1 and 2 are painted and row 3 is
                // not.
                var hem = row > 0 ? MathF.Abs(gore - MathF.Round(gore)) * 6 : 0;
                if (across * across + Math.Max(0, up) * Math.Max(0, up) > 1 || row > hem) continue;
                var red = ((int)MathF.Round(gore) & 1) == 0;
                var tone = across < -0.45f || up > 0.75f ? 1 : across > 0.5f ? -1 : 0;
                // The shaded pale panel needs a colour of its own, because one tone below 4 is
                // already a red.
                picture.Dot(x + column, rim + row, red ? Canvas[2 + tone] : tone < 0 ? Color32.Hex("D9B083") : Canvas[4 + tone]);
            }
        }
        picture.InkAround(Canvas[0]);
    }

    /// <summary>
    /// A single still picture, so it is painted directly and not through Sheet. Its ellipse lies in
    /// the middle and is half transparent.
    /// </summary>
    private static Bitmap Shadow()
    {
        var shadow = new Bitmap(64, 64);
        shadow.Ellipse(32, 32, 17, 5.5f, Palette.Shadow.WithAlpha(115));
        return shadow;
    }

    /// <summary>
    /// A pool of light opens on the ground behind the piece and closes from 0.7 on, while the
    /// spirits climb in front and end in sparks.
    /// </summary>
    private static void Ghost(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var rise = frame.Part(0.05f, 0.75f);
        if (half == Half.Back)
        {
            var ground = EaseOut(frame.Part(0, 0.25f)) * (1 - Smooth(frame.Part(0.7f, 1)));
            picture.Ellipse(48, 70, 27 * ground + 0.1f, 8 * ground + 0.1f, Palette.Ghost[0]);
            picture.Hoop(48, 70, 27 * ground, 8 * ground, 1.6f, Palette.Ghost[3], Palette.Ghost[2]);
            return;
        }
        // Three small spirits wind upwards round the piece, mouths open.
        for (var i = 0; i < 3; i++)
        {
            // Each spirit starts 0.12 after the one before. The factor 1.3 lets the third finish
            // too: 1.3 - 0.24 is 1.06, held at 1.
            var age = Math.Clamp(rise * 1.3f - i * 0.12f, 0, 1);
            if (age is <= 0 or >= 1) continue;
            for (var tail = 16; tail >= 0; tail--)
            {
                // Tail pieces follow the head along the same path; the limit keeps them at the
                // start until the head has moved on.
                var way = Math.Max(0, age - tail * 0.013f);
                var (sine, cosine) = MathF.SinCos((way * 1.6f + i / 3f) * MathF.Tau);
                var x = 48 + (27 - 9 * way) * cosine;
                var y = 70 - 60 * way + 5 * sine;
                picture.Disc((int)x, (int)y, tail < 3 ? 4 : tail < 8 ? 3 : tail < 12 ? 2 : 1, Palette.Ghost[tail < 6 ? 4 : tail < 11 ? 3 : 2]);
                if (tail == 0) picture.Stamp((int)x - 2, (int)y - 1, "0..0/...../.00.", Palette.Ghost);
            }
        }
        picture.InkAround(Palette.Ghost[0]);
        var end = frame.Part(0.7f, 1);
        picture.Sparks(48, 42, end, Palette.Ghost, 14, 34, 5, -10);
    }

    /// <summary>
    /// Five tall flames burn behind the piece, the middle one highest at 62, and four low ones in
    /// front. Both sets share grow and flicker, so they rise and die together.
    /// </summary>
    private static void Rage(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var grow = EaseOut(frame.Part(0.05f, 0.3f), 3) * (1 - Smooth(frame.Part(0.75f, 1)));
        var flicker = frame.Progress * 5;
        if (half == Half.Back)
        {
            for (var i = 0; i < 5; i++)
            {
                var height = (62 - 11 * Math.Abs(i - 2)) * grow;
                if (height > 3) picture.Flame(48 + (i - 2) * 9.5f, 71, 17, height, flicker + i * 0.37f, Palette.Fire, i);
            }
            return;
        }
        for (var i = 0; i < 4; i++)
        {
            var height = (17 + 4 * (i % 2)) * grow;
            // Flames of 3 pixels or less are left out. The last argument goes on at 5, so no front
            // flame shares its number with one at the back.
            if (height > 3) picture.Flame(48 + (i - 1.5f) * 13, 74, 9, height, flicker + i * 0.29f, Palette.Fire, i + 5);
        }
        picture.Sparks(48, 60, frame.Part(0.1f, 0.6f), Palette.Fire, 14, 40, 6, -16, 5);
        picture.Sparks(48, 50, frame.Part(0.5f, 1), Palette.Fire, 12, 36, 9, -14, 5);
        // The flash swells and fades over five frames, 9 to 13, with sizes 14, 19, 24, 19 and 14.
        if (frame.Index is > 8 and < 14) picture.Star(48, 48, 24 - 5 * Math.Abs(frame.Index - 11), Palette.Fire);
    }

    /// <param name="ground">The row on which the piece stands.</param>
    private static void Impact(Frame frame, Half half, Ramp ramp, int ground)
    {
        var picture = frame.Picture;
        // Compares the object itself, not its colours: a ramp with the same tones as Palette.Fire
        // would count as cold.
        var hot = ReferenceEquals(ramp, Palette.Fire);
        if (half == Half.Back)
        {
            var ring = frame.Part(0, 0.6f);
            picture.Hoop(48, ground, 10 + 33 * EaseOut(ring), 4 + 11 * EaseOut(ring), 5 * (1 - ring) + 0.6f, ramp[4], ramp[2], gap: frame.Broken(ring * 0.6f, 0.6f));
            return;
        }
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[10];
        for (var i = 0; i < puffs.Length; i++)
        {
            var hand = i % 2 == 0 ? -1 : 1;
            // Two puffs, one on each side, share a fifth of the way out, and the share spreads
            // them within it. Puff 7 with a share of 0.5 lands at (3 + 0.5) / 5 = 0.7. Far puffs
            // are smaller, rise less and break up sooner.
            var far = (i / 2 + Hash.Share(i, 4)) / 5;
            puffs[i] = (
                48 + hand * (8 + 32 * far * EaseOut(frame.Progress, 3)),
                ground + 1 - 8 * (1 - far) * EaseOut(frame.Progress),
                (6.5f - 3.5f * far) * EaseOut(frame.Progress * 5 + 0.1f),
                frame.Part(0.3f - 0.15f * far, 1 - 0.3f * far));
        }
        picture.Cloud(puffs, hot ? Palette.Smoke : Palette.Dust);
        picture.Chips(48, ground, frame.Progress, Palette.DarkCell, 9, 36, 26, 2);
        if (hot) picture.Sparks(48, ground - 10, frame.Part(0, 0.8f), ramp, 18, 40, 4, 14);
        if (frame.Index < 4) picture.Star(48, ground - (hot ? 14 : 4), 16 + 5 * frame.Index, Palette.Fire);
    }
}
