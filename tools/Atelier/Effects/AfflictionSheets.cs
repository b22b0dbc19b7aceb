/*
 * Paints two looping signs for each affliction and one arrival for each. The idle painters take
 * time from frame.Turn and repeat a whole number of times in it, so the loop closes without a
 * jump. The arrival painters run once along frame.Progress and are also given a Half, drawing only
 * what belongs behind or in front of the piece. No state is kept between frames: scatter comes
 * from Hash with the particle's own number, so a particle holds its path from one frame to the
 * next.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Grief and corruption. Signs are centred on the foot or on the face; arrivals on the middle of the piece.</summary>
internal static class AfflictionSheets
{
    private static readonly Ramp Grief = new("12182A 22304A 3A5272 6A88A8 A8C4D6 E8F4F8");

    [Paints("effects-affliction")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/AfflictionFx/IdleAtlas.png", Sheet.Paint(64, 16, (96, GriefFeet), (96, GriefFace), (96, RotFace), (96, RotFeet)));
        yield return ("UI/AfflictionFx/ArrivalAtlas.png", Sheet.Surround(96, 16, (72, GriefArrival), (66, RotArrival)));
    }

    private static void GriefFeet(Frame frame)
    {
        var picture = frame.Picture;
        picture.Ellipse(32, 33, 19, 6, Grief[1]);
        picture.Ellipse(32, 32.5f, 17.5f, 5, Grief[2]);
        for (var i = 0; i < 2; i++)
        {
            // The two ripples are half a cycle apart and run twice in a turn. They grow from
            // radius 6 to 17, just inside the pool's 17.5.
            var wave = (frame.Turn * 2 + i * 0.5f) % 1;
            picture.Hoop(32, 32.5f, 6 + 11 * wave, 1.5f + 3.2f * wave, 1, Grief[wave < 0.6f ? 4 : 3], Grief[3]);
        }
    }

    private static void GriefFace(Frame frame)
    {
        for (var i = 0; i < 2; i++)
        {
            // A tear gathers, runs down, lets go and splashes.
            var age = (frame.Turn + i * 0.5f) % 1;
            // The tear rests on row 33, creeps down about six rows, then falls with the square of
            // time. From row 52 it is replaced by a splash fixed at row 51, and from row 56
            // nothing is drawn until the age starts over.
            int x = i == 0 ? 29 : 35, y = 33 + (age < 0.35f ? 0 : age < 0.6f ? (int)((age - 0.35f) * 24) : 6 + (int)((age - 0.6f) * (age - 0.6f) * 230));
            if (age < 0.15f) frame.Picture.Put(x, y, Grief[4]);
            else if (y < 52) frame.Picture.Stamp(x - 1, y - 1, ".4./353/.3.", Grief);
            else if (y < 56) frame.Picture.Stamp(x - 2, 51, "4...4/.3.3.", Grief);
        }
    }

    private static void RotFace(Frame frame)
    {
        for (var i = 0; i < 6; i++)
        {
            var age = (frame.Turn * (i % 2 + 1) + Hash.Share(i, 1)) % 1;
            var x = 32 + Hash.Between(-10, 10, i, 2) + 2.5f * MathF.Sin(age * 7 + i);
            var y = 36 - 20 * age;
            // Numbers 0 and 3 stay dots throughout; the other four are spores that shrink to dots
            // late in their rise.
            var spore = age < 0.7f && i % 3 != 0;
            if (spore) frame.Picture.Stamp((int)x, (int)y, "43/32", Palette.Rose);
            else frame.Picture.Dot(x, y, Palette.Rose[age < 0.5f ? 3 : 2]);
        }
    }

    private static void RotFeet(Frame frame)
    {
        var picture = frame.Picture;
        for (var i = 0; i < 4; i++)
        {
            var hand = i % 2 == 0 ? -1 : 1;
            var sway = MathF.Sin(frame.Turn * MathF.Tau * (i % 3 == 0 ? 2 : 1) + i * 1.7f);
            // Rows count downwards, so both sides point outwards and a little up. The second pair,
            // with i / 2 = 1, is steeper and 11 long instead of 14.
            var angle = hand < 0 ? MathF.PI + 0.25f + 0.28f * (i / 2) : -0.25f - 0.28f * (i / 2);
            picture.Tendril(32 + hand * 9, 32, angle, 14 - i / 2 * 3, 4.5f, hand * (-1.1f + 0.8f * sway), Palette.Flesh);
        }
        // Done once after all tendrils, so they share one outline where they overlap.
        picture.InkAround(Palette.Flesh[0]);
    }

    private static void GriefArrival(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var leave = frame.Part(0.6f, 1);
        if (half == Half.Back)
        {
            var grow = EaseOut(frame.Part(0.25f, 0.6f));
            // The band starts as thick as the puddle's upright radius and thins as leave grows, so
            // the puddle dries from the middle outwards.
            if (leave < 1) picture.Hoop(48, 70, 26 * grow, 8 * grow, 8 * grow * (1 - leave), Grief[2], Grief[1]);
            return;
        }

        // A small cloud gathers overhead and rains.
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[7];
        var gather = EaseOut(frame.Part(0, 0.25f));
        for (var i = 0; i < puffs.Length; i++)
        {
            var side = i - 3;
            // The puffs move from 12 pixels apart to 6 while they swell. The middle one ends
            // highest and largest, at 8.5, and the outer ones at 4.
            puffs[i] = (48 + side * (6 + 6 * (1 - gather)), 15 - (3 - Math.Abs(side)) * 1.6f, (8.5f - MathF.Abs(side) * 1.5f) * gather, Smooth(leave));
        }
        for (var i = 0; i < 16; i++)
        {
            // A negative age means the drop has not started; the hash spreads the starts over
            // roughly the first 28 percent of the animation.
            var age = frame.Progress * 3.2f + Hash.Share(i, 1) - 0.9f;
            // The rain thins before it ends: even drops stop past half of leave, the rest past
            // 0.85.
            if (age < 0 || leave > 0.5f && i % 2 == 0 || leave > 0.85f) continue;
            var way = age % 1;
            var x = 48 + (i - 7.5f) * 2.7f;
            if (way < 0.85f) picture.Fill((int)x, 18 + (int)(way * 58), 1, 4, Grief[i % 3 == 0 ? 5 : 4]);
            else picture.Stamp((int)x - 1, 69, "4.4/.3.", Grief);
        }
        // Drawn after the rain so that the cloud covers the place where the drops begin.
        picture.Cloud(puffs, Grief[0..4]);
    }

    private static void RotArrival(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var grow = EaseOut(frame.Part(0, 0.4f), 3);
        var shrink = Smooth(frame.Part(0.6f, 1));
        for (var i = 0; i < 8; i++)
        {
            // Roots break the ground, close over the piece and sink into it.
            var behind = i % 2 == 0;
            // Even roots belong to the back half and odd ones to the front, so each root is drawn
            // in just one of them.
            if (behind != (half == Half.Back)) continue;
            var hand = i < 4 ? -1 : 1;
            var x = 48 + hand * (9 + i % 4 * 4.5f);
            var length = (56 - i % 4 * 9) * grow * (1 - shrink);
            // The root starts upwards, leaning away from the piece, and the opposite sign of the
            // bend brings it back over the middle.
            if (length > 3) picture.Tendril(x, 71 + (behind ? -2 : 2), -MathF.PI / 2 + hand * 0.45f, length, 5.6f * (1 - shrink * 0.6f), -hand * (1.35f + 0.3f * MathF.Sin(frame.Progress * 9 + i)), Palette.Flesh);
        }
        // Comes before the chips and sparks, which would otherwise get an outline as well.
        picture.InkAround(Palette.Flesh[0]);
        if (half == Half.Back) return;
        picture.Chips(48, 70, frame.Part(0, 0.6f), Palette.DarkCell, 9, 28, 18, 5);
        picture.Sparks(48, 46, frame.Part(0.45f, 1), Palette.Rose, 12, 30, 3, 4, 6);
        // Shown on frames 29 to 33 with sizes 14, 17, 20, 17 and 14. These are frame numbers, so
        // unlike the Part spans they do not follow a change in the animation's length.
        if (frame.Index is > 28 and < 34) picture.Star(48, 46, 20 - 3 * Math.Abs(frame.Index - 31), Palette.Rose);
    }
}
