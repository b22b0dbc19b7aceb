/*
 * Paints muzzle flashes, bullet hits, a rocket's detonation and exhaust, and tyre smoke.
 * Directions turns one painter into eight runs by binding a unit vector to each, so Muzzle and Hit
 * are written once and steer by alongX and alongY. Smoke is described as puffs of x, y, radius and
 * dissolved share, filled into a span on the stack and passed to Cloud. Exhaust alone contains a
 * loop, after a short lighting phase; the others run once.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Shots, rockets and burning tyres.</summary>
internal static class GunSheets
{
    private static readonly Ramp Soot = new("2A2230 4A3F49 6E6264 958A80");

    [Paints("effects-guns")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/SniperFx/MuzzleAtlas.png", Sheet.Paint(64, 24, Directions(24, Muzzle)));
        yield return ("UI/SniperFx/ImpactAtlas.png", Sheet.Paint(64, 24, Directions(48, Hit)));
        yield return ("UI/IcbmFx/ImpactAtlas.png", Sheet.Paint(192, 112, 10, Detonation));
        yield return ("UI/IcbmFx/ExhaustAtlas.png", Sheet.Paint(48, 128, 48, 12, Exhaust));
        yield return ("UI/DriftFx/SmokeAtlas.png", Sheet.Paint(64, 42, 7, TyreSmoke));
    }

    /// <summary>Eight runs, from right counter-clockwise; the painter gets the direction of the shot with y down.</summary>
    private static (int, Action<Frame>)[] Directions(int count, Action<Frame, float, float> paint) =>
        [.. Enumerable.Range(0, 8).Select(direction => (count, (Action<Frame>)(frame =>
        {
            // The sine is negated because y grows downwards: direction 2 gives (0, -1), a shot
            // straight up.
            var (sine, cosine) = MathF.SinCos(direction * MathF.PI / 4);
            paint(frame, cosine, -sine);
        })))];

    private static void Muzzle(Frame frame, float alongX, float alongY)
    {
        var picture = frame.Picture;
        if (frame.Index < 5)
        {
            // A tongue of fire forwards and two short ones aside.
            var length = frame.Index switch { 0 => 17, 1 => 28, 2 => 25, 3 => 17, _ => 9 };
            // Steps of 0.4 along and 0.6 across are shorter than a pixel, so the slanted
            // directions get no holes.
            for (var way = 0f; way < length; way += 0.4f)
            {
                var share = way / length;
                // The width is zero at both ends, and the power 0.6 moves the bulge towards the
                // muzzle, to about a third of the length.
                var width = 5.5f * MathF.Sin(MathF.PI * MathF.Pow(share, 0.6f)) * (1 - share * 0.4f);
                for (var aside = -width; aside <= width; aside += 0.6f)
                {
                    // The 0.1 keeps the division valid at the muzzle, where the width is zero.
                    var hot = 1 - MathF.Abs(aside) / (width + 0.1f) + (1 - share) * 0.5f;
                    // (-alongY, alongX) is the shot's direction turned by a quarter, so aside
                    // measures straight across the flame.
                    picture.Dot(32 + way * alongX - aside * alongY, 32 + way * alongY + aside * alongX, Palette.Fire[hot > 0.9f ? 4 : hot > 0.45f ? 3 : 2]);
                }
                if (way > length * 0.45f) continue;
                // Both side tongues lean half a step forwards for each step aside. The test above
                // ends them at 45 percent of the main flame.
                foreach (var hand in new[] { -1, 1 }) picture.Dot(32 + way * (alongX * 0.5f - hand * alongY), 32 + way * (alongY * 0.5f + hand * alongX), Palette.Fire[way < length * 0.25f ? 3 : 2]);
            }
        }
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[5];
        for (var i = 0; i < puffs.Length; i++)
        {
            var way = (7 + i * 4) * EaseOut(frame.Progress);
            // Radius 0 holds the smoke back for three frames while the fire is brightest. Farther
            // puffs are smaller and start to dissolve later.
            puffs[i] = (
                32 + way * alongX,
                32 + way * alongY - 6 * frame.Progress,
                frame.Index < 3 ? 0 : (4.6f - i * 0.5f) * EaseOut(frame.Progress * 3),
                frame.Part(0.35f + 0.05f * i, 1));
        }
        picture.Cloud(puffs, Palette.Smoke);
    }

    private static void Hit(Frame frame, float alongX, float alongY)
    {
        var picture = frame.Picture;
        if (frame.Index < 5) picture.Star(32, 32, frame.Index switch { 0 => 14, 1 => 21, 2 => 17, 3 => 11, _ => 6 }, Palette.Fire);
        // Splinters fly on in the line of fire.
        for (var i = 0; i < 16; i++)
        {
            // Dividing by a lifetime of 0.45 to 0.95 lets each splinter burn out at its own time,
            // before the clip ends.
            var age = frame.Progress / Hash.Between(0.45f, 0.95f, i, 1);
            if (age is <= 0 or >= 1) continue;
            var spread = Hash.Between(-0.75f, 0.75f, i, 2);
            // The spread adds up to 0.75 of the sideways vector, so splinters stay within about 37
            // degrees of the line of fire.
            float x = alongX - spread * alongY, y = alongY + spread * alongX, way = Hash.Between(14, 30, i, 3) * EaseOut(age, 2.4f);
            // The tail shortens and cools with age: at 0.5 it has three dots, in colours 2, 2 and
            // 1.
            for (var trail = 0; trail < 5 * (1 - age); trail++)
            {
                picture.Dot(32 + (way - trail) * x, 32 + (way - trail) * y + 14 * age * age, Palette.Fire[Math.Max(0, 4 - (int)(age * 4) - trail / 2)]);
            }
        }
        // The middle puff drifts with the shot and the other two part to the left and right. They
        // appear one frame after it.
        picture.Cloud([(32 + 5 * alongX * frame.Progress, 32 - 7 * frame.Progress, frame.Index < 3 ? 0 : 6 * EaseOut(frame.Progress * 2.5f), frame.Part(0.4f, 0.9f)),
            (28 - 4 * frame.Progress, 34 - 4 * frame.Progress, frame.Index < 4 ? 0 : 4 * EaseOut(frame.Progress * 2.5f), frame.Part(0.35f, 0.8f)),
            (37 + 5 * frame.Progress, 34 - 5 * frame.Progress, frame.Index < 4 ? 0 : 4 * EaseOut(frame.Progress * 2.5f), frame.Part(0.3f, 0.85f))], Palette.Smoke);
    }

    /// <summary>The ground lies 50 pixels above the frame's lower edge. A ball of fire, then a cap of smoke on a stem.</summary>
    private static void Detonation(Frame frame)
    {
        const int ground = 142;
        var picture = frame.Picture;
        var ring = frame.Part(0, 0.4f);
        // The shock wave is painted first, so fire and smoke cover its middle.
        if (ring < 1) picture.Hoop(96, ground, 20 + 74 * EaseOut(ring), 8 + 28 * EaseOut(ring), 10 * (1 - ring) + 1, Palette.Fire[ring < 0.4f ? 4 : 3], Palette.Fire[2], gap: ring * 0.6f);
        // For five frames there is just the star, growing from 42 to 94, nearly to the sides of
        // the frame; the smoke starts behind that flash.
        if (frame.Index < 5)
        {
            picture.Star(96, ground - 12, 42 + 13 * frame.Index, Palette.Fire);
            return;
        }

        var rise = EaseOut(frame.Progress, 2);
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[34];
        for (var i = 0; i < puffs.Length; i++)
        {
            // The cap and stem use this span. The low puffs, from 22 on, set their own.
            var bite = frame.Part(Hash.Between(0.5f, 0.68f, i, 4), Hash.Between(0.85f, 1, i, 5));
            if (i < 16)
            {
                // The cap rolls outwards as it climbs.
                var (sine, cosine) = MathF.SinCos(i * 2.4f);
                var way = Hash.Between(8, 38, i, 1) * EaseOut(frame.Progress * 1.6f, 2);
                // The 16 puffs of the cap share one climb of 72 pixels and differ in direction,
                // distance and size. The factor 0.45 flattens the cap.
                puffs[i] = (96 + way * cosine, ground - 18 - 72 * rise + way * 0.45f * sine, Hash.Between(13, 21, i, 2) * EaseOut(frame.Progress * 5 + 0.2f), bite);
            }
            else if (i < 22)
            {
                var share = (i - 16) / 6f;
                // Six puffs are strung along the stem from the ground upwards, and the string
                // stretches with rise. The sine gives it a waist: radius 10 at the foot, 7 in the
                // middle.
                puffs[i] = (
                    96 + 4 * MathF.Sin(i * 3.1f),
                    ground - 4 - 66 * rise * share,
                    (10 - 3 * MathF.Sin(share * MathF.PI)) * EaseOut(frame.Progress * 5),
                    bite);
            }
            else
            {
                var hand = i % 2 == 0 ? -1 : 1;
                // The twelve low puffs form six pairs, one to each side. i / 2 - 11 runs from 0 to
                // 5, so far stays between 0 and 1.
                var far = (i / 2 - 11 + Hash.Share(i, 7)) / 6;
                // The outer puffs are smaller, lie lower and dissolve sooner, so the dust thins
                // from its edge inwards.
                puffs[i] = (
                    96 + hand * (14 + 62 * far * EaseOut(frame.Progress * 1.4f, 3)),
                    ground - 2 - 7 * (1 - far) * rise,
                    (11 - 6 * far) * EaseOut(frame.Progress * 6),
                    frame.Part(0.35f - 0.15f * far, 0.9f - 0.25f * far));
            }
        }
        // The colour reaches 1 at frame 14 and keeps counting, so Burning has to accept larger
        // values.
        picture.Cloud(puffs, Burning(frame.Index / 14f));
        picture.Chips(96, ground, frame.Part(0.03f, 0.75f), Palette.DarkCell, 20, 90, 84, 2);
        picture.Chips(96, ground, frame.Part(0.03f, 0.7f), Palette.LightCell, 14, 80, 66, 3);
        picture.Sparks(96, ground - 16, frame.Part(0.03f, 0.4f), Palette.Fire, 26, 88, 4, 26, 14);
    }

    /// <summary>The nozzle is five pixels below the frame's upper edge. Twelve frames light the flame, thirty-six keep it burning.</summary>
    private static void Exhaust(Frame frame)
    {
        var picture = frame.Picture;
        var burning = frame.Index >= 12;
        // While the flame is lit, turn is negative, so sway and ripple run on into frame 12
        // without a jump.
        var turn = (frame.Index - 12) / 36f;
        // The flame shoots up to 92 at frame 11 and then settles round 84. The sine makes three
        // whole waves in the 36 frames, so the last leads back to frame 12.
        var length = burning ? 84 + 6 * MathF.Sin(turn * MathF.Tau * 3) : 92 * MathF.Pow((frame.Index + 1) / 12f, 1.5f);
        for (var y = 0; y < length; y++)
        {
            var down = y / length;
            var sway = MathF.Sin(down * 9 - turn * MathF.Tau * 3) * 2.2f * down;
            // The ripple makes six whole waves for the same reason. The final 0.4 keeps the
            // divisor below above zero at the tip.
            var half = 8.5f * MathF.Pow(1 - down, 0.75f) * (1 + 0.18f * MathF.Sin(down * 26 - turn * MathF.Tau * 6)) + 0.4f;
            for (var x = -13; x <= 13; x++)
            {
                var aside = MathF.Abs(x + 0.5f - sway) / half;
                if (aside > 1) continue;
                var heat = (1 - aside) * 1.1f + (1 - down) * 0.9f;
                picture.Dot(24 + x, 5 + y, Palette.Fire[heat > 1.3f ? 4 : heat > 0.92f ? 3 : heat > 0.45f ? 2 : 1]);
            }
        }
        for (var i = 0; i < 5; i++)
        {
            // The remainder sends each puff down three times a loop, a fifth apart: at turn 0.5
            // puff 1 has age 1.7 % 1 = 0.7. Keep the 3 whole, or the loop will jump.
            var age = burning ? (turn * 3 + i * 0.2f) % 1 : frame.Index / 12f;
            var x = 24 + Hash.Between(-12, 12, i, 2) * age;
            // The smoke stays hidden for the first seven frames. A puff begins to dissolve at age
            // 0.375 and is gone at 1, just when it jumps back to the top.
            picture.Cloud([(x, 72 + 46 * age, burning || frame.Index > 6 ? 2 + 5 * age : 0, Math.Clamp(age * 1.6f - 0.6f, 0, 1))], Soot);
        }
    }

    private static void TyreSmoke(Frame frame)
    {
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[5];
        for (var i = 0; i < puffs.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            var way = 9 * EaseOut(frame.Progress);
            // The 0.2 gives the puffs a size from the first frame. They dissolve one after
            // another, the last by 0.97, so the clip ends empty.
            puffs[i] = (
                32 + way * cosine,
                34 + way * 0.6f * sine - 8 * frame.Progress,
                (4 + 5 * Hash.Share(i, 2)) * EaseOut(frame.Progress * 3 + 0.2f),
                frame.Part(0.3f + 0.08f * i, 0.85f + 0.03f * i));
        }
        frame.Picture.Cloud(puffs, new Ramp("66566A 9A8890 CDBDB4 F0E8E0"));
    }
}
