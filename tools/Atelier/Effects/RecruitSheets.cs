/*
 * Paints the effects around a piece that is promoted, disguised, won over, hired, called up or
 * brought in. Sheets pairs each output path with a painter and its cell size, and a painter is
 * asked for one Half at a time: the back for what stands behind the piece, the front for what
 * covers it. Most painters split the two with an early return, while Cloak and Muster run one loop
 * for both and let the sine of an angle decide which half an item belongs to. Timing is laid out
 * as parts of the frame's progress, with a few flashes tied to the frame index, so steps that
 * answer each other, such as a landing and its sparks, rely on matching numbers.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Pieces that change rank, side or employer. The middle of a frame is the middle of the cell.</summary>
internal static class RecruitSheets
{
    private static readonly Ramp Laurel = new("16301E 2A5A30 4E8A40 8AB858 C8E08A F4FFD0");
    private static readonly Ramp Scales = new("10282A 1E5250 2E8A70 74BE62 C6DC6A FFF6B0");

    [Paints("effects-recruit")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/RecruitFx/Promotion.png", Sheet.Surround(96, 12, (84, Promotion)));
        yield return ("UI/RecruitFx/Cloak.png", Sheet.Surround(96, 12, (84, Cloak)));
        yield return ("UI/RecruitFx/Shed.png", Sheet.Surround(96, 12, (36, Shed)));
        yield return ("UI/RecruitFx/Broadcast.png", Sheet.Surround(160, 12, (108, Broadcast)));
        yield return ("UI/RecruitFx/Convert.png", Sheet.Surround(96, 12, (78, Convert)));
        yield return ("UI/RecruitFx/Contract.png", Sheet.Surround(96, 12, (78, Contract)));
        yield return ("UI/RecruitFx/Return.png", Sheet.Surround(96, 12, (60, Return)));
        yield return ("UI/RecruitFx/Muster.png", Sheet.Surround(128, 12, (60, Muster)));
        yield return ("UI/RecruitFx/Arrival.png", Sheet.Surround(96, 12, (54, Arrival)));
    }

    /// <summary>A laurel grows behind the piece while a crown comes down on it.</summary>
    private static void Promotion(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var grow = frame.Part(0, 0.5f);
        var leave = frame.Part(0.78f, 1);
        if (half == Half.Back)
        {
            for (var hand = -1; hand <= 1; hand += 2)
            {
                // Leaves are added from the bottom up as grow rises, to eleven a side.
                for (var leaf = 0; leaf < 11 * grow; leaf++)
                {
                    // The seed is 1 for the left and 3 for the right, so the sides lose their
                    // leaves in different orders. The factor 1.2 clears the last of them before
                    // leave reaches 1.
                    if (Hash.Share(leaf, hand + 2) < leave * 1.2f) continue;
                    // Leaf 0 lies near the foot, about 4 pixels from the middle at y 73, and leaf
                    // 10 near y 21 and 19 pixels out, so the wreath stays open at the top for the
                    // crown.
                    var angle = 1.45f - leaf * 0.235f;
                    float x = 48 + hand * 31 * MathF.Cos(angle), y = 44 + 29 * MathF.Sin(angle);
                    var outward = MathF.Atan2(MathF.Sin(angle), hand * MathF.Cos(angle));
                    picture.Petal(x + hand * 2, y, outward - hand * 1.1f, 11, Laurel);
                    picture.Petal(x - hand * 3, y - 1, outward - hand * 2.1f, 9, Laurel);
                }
            }
            picture.InkAround(Laurel[0]);
            return;
        }
        var fall = frame.Part(0.12f, 0.55f);
        // The crown falls from -6 to 30 and lands at 0.55, then hops up by at most 3 whole pixels
        // until 0.7. The sparks below start at the same 0.55.
        if (fall > 0 && leave < 0.4f) picture.Icon(48, -6 + 36 * EaseOut(fall, 1.6f) + MathF.Round(MathF.Sin(frame.Part(0.55f, 0.7f) * MathF.PI) * -3), Icons.Crown, Palette.Brass);
        if (frame.Progress > 0.55f) picture.Sparks(48, 32, frame.Part(0.55f, 0.95f), Palette.Brass, 14, 34, 2, 8);
        // The last number is passed on as it is: below 0 before a twinkle's start and above 1 once
        // its 0.22 is over. The latest start, 0.75, still ends at 0.97.
        for (var i = 0; i < 9; i++) picture.Twinkle(48 + Hash.Between(-34, 34, i, 4), 44 + Hash.Between(-34, 24, i, 5), (frame.Progress - Hash.Between(0.3f, 0.75f, i, 6)) / 0.22f, Palette.Brass);
    }

    /// <summary>Scales whirl about the piece, settle on it and take its colour.</summary>
    private static void Cloak(Frame frame, Half half)
    {
        var close = Smooth(frame.Part(0.2f, 0.8f));
        for (var i = 0; i < 46; i++)
        {
            // Each scale has one threshold for coming and another for going. The factor 1.1 lets
            // every threshold be passed a little before its part ends, so all scales are in by 0.2
            // and none is left at the end.
            if (Hash.Share(i, 7) < frame.Part(0.78f, 1) * 1.1f || Hash.Share(i, 8) > frame.Part(0, 0.2f) * 1.1f) continue;
            var (sine, cosine) = MathF.SinCos(i * 2.4f + frame.Progress * (5 + i % 3));
            // Both halves work out the same angles, and this gives each scale to just one of them:
            // in front while its sine is above 0, otherwise behind. A scale changes halves as it
            // goes round.
            if (sine > 0 != (half == Half.Front)) continue;
            // The orbit tightens from 36 to 12 while the scales keep their heights, twelve levels
            // 3.4 apart counted up from 66.
            var radius = 36 - 24 * close;
            var y = 66 - i % 12 * 3.4f + radius * 0.22f * sine;
            frame.Picture.Stamp((int)(48 + radius * cosine), (int)y, i % 2 == 0 ? ".44./4433/.32." : ".55./5544/.43.", i % 3 == 0 ? Palette.Rose : Scales);
        }
        frame.Picture.InkAround(Scales[0]);
    }

    private static void Shed(Frame frame, Half half)
    {
        if (half == Half.Back)
        {
            frame.Picture.Hoop(48, 65, 14 + 18 * EaseOut(frame.Progress), 5 + 6 * EaseOut(frame.Progress), 2 * (1 - frame.Progress) + 0.4f, Scales[4], Scales[2], gap: frame.Progress * 0.7f);
            return;
        }
        // The same two colours that Cloak puts on, again about two green to one rose, now thrown
        // off.
        frame.Picture.Chips(48, 52, frame.Progress, Scales, 16, 34, 22, 4);
        frame.Picture.Chips(48, 58, frame.Progress, Palette.Rose, 8, 30, 18, 6);
    }

    /// <summary>Waves of sound from the middle, and leaflets that the wind carries over the board.</summary>
    private static void Broadcast(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            for (var i = 0; i < 4; i++)
            {
                // Waves start 0.16 apart and last 0.5, so they overlap and the fourth is over at
                // 0.98.
                var wave = frame.Part(i * 0.16f, i * 0.16f + 0.5f);
                if (wave is <= 0 or >= 1) continue;
                picture.Hoop(80, 84, 74 * EaseOut(wave, 1.5f), 62 * EaseOut(wave, 1.5f), 6 * (1 - wave) + 1, Palette.Danger[4], Palette.Danger[3], gap: Math.Max(0, wave - 0.3f));
            }
            return;
        }
        for (var i = 0; i < 18; i++)
        {
            var age = frame.Part(Hash.Between(0.05f, 0.4f, i, 1), Hash.Between(0.75f, 1, i, 2));
            if (age is <= 0 or >= 1) continue;
            // 2.4 radians is close to the golden angle, so successive leaflets spread all round
            // without lining up in rows.
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            var way = 70 * EaseOut(age, 1.7f) * Hash.Between(0.5f, 1, i, 3);
            // The 0.85 flattens the circle, and the half sine lifts each leaflet by 24 midway and
            // sets it down again at the end.
            picture.Icon(80 + way * cosine + 3 * MathF.Sin(age * 11 + i), 80 + way * 0.85f * sine - 24 * MathF.Sin(age * MathF.PI), Icons.Sheet, i % 3 == 0 ? Palette.Danger : Palette.Parchment, (int)(age * 7 + i) % 2 == 0);
        }
        if (frame.Index < 5) picture.Star(80, 78, 14 + 5 * frame.Index, Palette.Danger);
    }

    /// <summary>A banner is planted, unfurls, and its colour runs out over the ground.</summary>
    private static void Convert(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var leave = frame.Part(0.8f, 1);
        if (half == Half.Back)
        {
            var spread = EaseOut(frame.Part(0.2f, 0.55f)) * (1 - leave);
            // The ring starts as a broad band and thins to a line while it spreads, which reads as
            // colour running outwards. It comes before the return below, so it is still painted
            // when the banner is not.
            picture.Hoop(48, 65, 35 * spread, 12 * spread, 12 * (1 - frame.Part(0.2f, 0.7f)) + 1.4f, Palette.Danger[4], Palette.Danger[2]);
            var rise = EaseOut(frame.Part(0, 0.2f), 3);
            if (rise <= 0 || leave > 0.6f) return;
            // The same truncated height sets both the top and the length, so the foot of the pole
            // stays at 66 while it grows. The second, narrower fill lights its left edge.
            picture.Fill(67, 66 - (int)(56 * rise), 2, (int)(56 * rise), Palette.Brass[2]);
            picture.Fill(67, 66 - (int)(56 * rise), 1, (int)(56 * rise), Palette.Brass[4]);
            var length = 27 * EaseOut(frame.Part(0.14f, 0.4f));
            for (var x = 0; x < length; x++)
            {
                // The swing grows with the distance from the pole: none at x 0, where the cloth is
                // tied, and a little over 2 pixels at x 26.
                var wave = MathF.Sin(x * 0.35f - frame.Progress * 22) * x * 0.09f;
                for (var y = 0; y < 18 - (x > 20 ? MathF.Abs(9 - (x - 20)) : 0); y++)
                {
                    // The cosine has the same phase as the sine in wave, so the light follows the
                    // slope of each fold and travels with it.
                    picture.Dot(66 - x, 12 + y + wave, Palette.Danger[MathF.Cos(x * 0.35f - frame.Progress * 22) > 0.3f ? 3 : y > 15 ? 1 : 2]);
                }
            }
            picture.InkAround(Palette.Danger[0]);
            return;
        }
        picture.Chips(66, 65, frame.Part(0.12f, 0.6f), Palette.DarkCell, 6, 16, 12, 4);
        picture.Sparks(48, 46, frame.Part(0.5f, 0.95f), Palette.Danger, 14, 34, 3, 4);
        // The star swells and shrinks over five frames: 12, 18, 24, 18, 12. Its peak at 39 is half
        // of the 78 given to Convert in Sheets, and the sparks start at 0.5, so a new frame count
        // there needs new numbers here.
        if (frame.Index is > 36 and < 42) picture.Star(48, 46, 24 - 6 * Math.Abs(frame.Index - 39), Palette.Danger);
    }

    /// <summary>A contract unrolls, signs itself and takes a seal.</summary>
    private static void Contract(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            var ring = frame.Part(0.6f, 0.95f);
            if (ring is > 0 and < 1) picture.Hoop(48, 65, 36 * EaseOut(ring), 12 * EaseOut(ring), 3 * (1 - ring) + 0.5f, Palette.Brass[5], Palette.Brass[3], gap: ring * 0.6f);
            return;
        }
        var leave = frame.Part(0.8f, 1);
        // The sheet unrolls to 38 and rolls up again as leave grows; squaring makes the rolling up
        // start slowly.
        var length = (int)(38 * EaseOut(frame.Part(0, 0.3f)) * (1 - MathF.Pow(leave, 2)));
        if (length > 2 && leave < 0.95f)
        {
            const int left = 33, width = 30;
            var top = 26 - (int)(10 * leave);
            picture.Fill(left, top, width, length, Palette.Parchment[4]);
            picture.Fill(left, top, 2, length, Palette.Parchment[5]);
            picture.Fill(left + width - 2, top, 2, length, Palette.Parchment[3]);
            // One unit for each line: at 2.5 the first two lines are done and the third is half
            // written.
            var written = frame.Part(0.25f, 0.58f) * 6;
            // A line is painted only where the sheet is long enough for it, so the writing appears
            // behind the lower roll and disappears from the bottom when the sheet rolls up.
            for (var line = 0; line < 6 && line * 5 + 8 < length; line++)
            {
                var reach = (int)(Math.Clamp(written - line, 0, 1) * (line == 5 ? 12 : 22));
                for (var x = 0; x < reach; x++)
                {
                    if ((x + line * 3) % 7 != 6) picture.Put(left + 4 + x, top + 5 + line * 5 + (line == 5 ? x % 3 / 2 : 0), Palette.Parchment[line == 5 ? 0 : 1]);
                }
                // The pen stands at the end of the line being written. The signature stops at 12
                // and never gets to 22, so it is the second test that takes the pen away when it
                // is finished.
                if (reach is > 0 and < 22 && written - line < 1) picture.Stamp(left + 3 + reach, top - 4 + line * 5, "....55/...554/..554./.454../.33.../3.....", Palette.Steel);
            }
            // The rolls are painted after the sheet and the writing, to cover both ends.
            foreach (var roll in new[] { top - 2, top + length - 1 })
            {
                picture.Fill(left - 2, roll, width + 4, 4, Palette.Parchment[3]);
                picture.Fill(left - 2, roll, width + 4, 1, Palette.Parchment[5]);
                picture.Fill(left - 2, roll + 3, width + 4, 1, Palette.Parchment[1]);
            }
            // The seal comes at 0.6, just after the writing ends at 0.58. On the full sheet it
            // sits at 33 + 23 = 56 and 26 + 38 - 7 = 57, which is where the sparks burst and why
            // they use the same moment.
            if (frame.Progress > 0.6f) picture.Icon(left + 23, top + length - 7, Icons.Seal, Palette.Danger);
            picture.InkAround(Palette.Ink);
        }
        if (frame.Progress > 0.6f) picture.Sparks(56, 57, frame.Part(0.6f, 0.9f), Palette.Danger, 10, 20, 4, 4, 4);
    }

    /// <summary>The suitcase lands, opens, and a trip's worth of paper flies out.</summary>
    private static void Return(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            var ring = frame.Part(0, 0.5f);
            picture.Hoop(48, 65, 34 * EaseOut(ring), 11 * EaseOut(ring), 4 * (1 - ring) + 0.5f, Palette.Brass[5], Palette.Brass[3], gap: frame.Broken(ring * 0.7f, 0.5f));
            return;
        }
        for (var i = 0; i < 7; i++)
        {
            var age = frame.Part(0.03f * i, Hash.Between(0.75f, 1, i, 2));
            if (age is <= 0 or >= 1) continue;
            // The papers fan out by up to 39 to each side. Their height is a parabola: about 24
            // above the start at age 0.45, level again at 0.9, and then on below it.
            picture.Icon(48 + (i - 3) * 13 * EaseOut(age), 62 - 120 * age * (0.9f - age), Icons.Sheet, Palette.Parchment, (int)(age * 8 + i) % 2 == 0);
        }
        picture.Sparks(48, 58, frame.Part(0, 0.7f), Palette.Brass, 14, 36, 5, 6);
        if (frame.Index < 4) picture.Star(48, 56, 14 + 5 * frame.Index, Palette.Brass);
    }

    /// <summary>A call to arms: banners spring up in a ring, notes fly.</summary>
    private static void Muster(Frame frame, Half half)
    {
        var picture = frame.Picture;
        for (var i = 0; i < 8; i++)
        {
            // The half step keeps banners off the line between the halves, where sine is 0: 0 to 3
            // fall in front and 4 to 7 behind.
            var (sine, cosine) = MathF.SinCos((i + 0.5f) * MathF.Tau / 8);
            if (sine > 0 != (half == Half.Front)) continue;
            // Starts are 0.04 apart, so the banners spring up one after another round the ring,
            // the front ones first; from 0.75 they all sink together.
            var rise = EaseOut(frame.Part(0.04f * i, 0.04f * i + 0.3f), 3) * (1 - Smooth(frame.Part(0.75f, 1)));
            if (rise < 0.05f) continue;
            float x = 64 + 50 * cosine, foot = 76 + 26 * sine;
            picture.Fill((int)x - 6, (int)(foot - 25 * rise), 1, (int)(25 * rise), Palette.Brass[3]);
            picture.Icon(x, foot - 25 * rise + 5, Icons.Banner, i % 2 == 0 ? Palette.RoyalBlue : Palette.Danger);
        }
        if (half == Half.Back)
        {
            var ring = frame.Part(0, 0.6f);
            picture.Hoop(64, 80, 54 * EaseOut(ring), 28 * EaseOut(ring), 5 * (1 - ring) + 0.6f, Palette.Brass[5], Palette.Brass[3], gap: frame.Broken(ring * 0.6f, 0.6f));
            return;
        }
        for (var i = 0; i < 5; i++)
        {
            var age = frame.Part(i * 0.08f, 0.5f + i * 0.08f);
            if (age is > 0 and < 1) picture.Icon(64 + (i - 2) * 18 + 4 * MathF.Sin(age * 8), 62 - 46 * age, Icons.Note, Palette.Brass);
        }
    }

    private static void Arrival(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            var width = 17 * EaseOut(frame.Part(0, 0.2f)) * (1 - Smooth(frame.Part(0.45f, 0.95f)));
            picture.Shaft(48, 66, width, Palette.Brass[5], Palette.Brass[4], Palette.Brass[3]);
            return;
        }
        var ring = frame.Part(0.1f, 0.7f);
        // This ring belongs to the front layer, so Hoop is told Half.Front, while the shaft of
        // light stays behind the piece.
        if (ring is > 0 and < 1) picture.Hoop(48, 66, 34 * EaseOut(ring), 11 * EaseOut(ring), 4 * (1 - ring) + 0.5f, Palette.Brass[5], Palette.Brass[3], Half.Front, ring * 0.6f);
        for (var i = 0; i < 12; i++) picture.Twinkle(48 + Hash.Between(-26, 26, i, 4), 44 + Hash.Between(-34, 22, i, 5), (frame.Progress - Hash.Between(0.1f, 0.65f, i, 6)) / 0.3f, Palette.Brass);
    }
}
