/*
 * Paints a nodding hat and seven effects that surround a piece as it vanishes or turns up again.
 * Sheet.Surround runs the painter of such an effect twice over, first with Half.Back for what lies
 * behind the piece, then with Half.Front for what covers it. Scarf and Whirl split one winding
 * shape between the halves by the sign of its depth; the others draw different things in each half
 * and return early from the back. Both passes must take place and timing from the same frame
 * values, or the halves drift apart.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Pieces that vanish and turn up elsewhere. The middle of a frame is the middle of the cell.</summary>
internal static class SpatialSheets
{
    /// <summary>
    /// The row of the ground, 17 below the middle of a 96 pixel frame; rings, clock and whirl are
    /// placed from it.
    /// </summary>
    private const int Foot = 65;

    /// <summary>
    /// Tone 0 is the ink of the outline. Scarf takes one stripe from tones 1 and 2 and the other
    /// from 2 to 5.
    /// </summary>
    private static readonly Ramp Knit = new("1A2226 1F5A58 3A8E7C F0C860 FBE9B0 FFFBE8");

    [Paints("effects-spatial")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/SpatialFx/WaldoHat.png", Sheet.Paint(32, 48, 12, Hat));
        yield return ("UI/SpatialFx/WaldoCast.png", Sheet.Surround(96, 12, (72, Scarf)));
        yield return ("UI/SpatialFx/WaldoOut.png", Sheet.Surround(96, 12, (48, (frame, half) => Whirl(frame, half, frame.Progress))));
        // The same painter run backwards. This works because Whirl reads its progress argument and
        // not frame.Progress.
        yield return ("UI/SpatialFx/WaldoIn.png", Sheet.Surround(96, 12, (48, (frame, half) => Whirl(frame, half, 1 - frame.Progress))));
        yield return ("UI/SpatialFx/NopeOut.png", Sheet.Surround(96, 12, (54, Refusal)));
        yield return ("UI/SpatialFx/NopeIn.png", Sheet.Surround(96, 12, (42, ThrownOut)));
        yield return ("UI/SpatialFx/RecallCharge.png", Sheet.Surround(96, 12, (66, Clock)));
        yield return ("UI/SpatialFx/RecallLand.png", Sheet.Surround(96, 12, (42, Returned)));
    }

    /// <summary>A knitted hat whose bobble nods; its hem sits nine pixels below the middle.</summary>
    private static void Hat(Frame frame)
    {
        // Two nods per loop. The swing of 1.3 rounds to -1, 0 or 1, and since it passes 0.5 early,
        // the bobble rests longer at the sides than in the middle.
        var nod = (int)MathF.Round(1.3f * MathF.Sin(frame.Turn * MathF.Tau * 2));
        frame.Picture.Stamp(10, 19, "...333333.../..33444333../.2222222221./.2222222211./334444433333/344444333333/555444444444/.4444444443.", Knit);
        frame.Picture.Stamp(14 + nod, 16 + Math.Abs(nod), ".55./5554/5543/.43.", Knit);
        frame.Picture.InkAround(Knit[0]);
    }

    /// <summary>A striped scarf winds round the piece from foot to head.</summary>
    private static void Scarf(Frame frame, Half half)
    {
        // The head reaches the top at 0.5 and the tail leaves the foot at 0.6, so the scarf is
        // whole for a tenth of the time and then unwinds from below.
        float head = EaseOut(frame.Part(0, 0.5f), 1.5f), tail = Smooth(frame.Part(0.6f, 1));
        // At the widest radius of 24 a step moves about 0.9 pixels sideways (0.0025 * 2.4 turns *
        // 24 * Tau), which keeps the band free of holes.
        for (var way = tail; way < head; way += 0.0025f)
        {
            var (sine, cosine) = MathF.SinCos(way * 2.4f * MathF.Tau + 0.6f);
            // Cosine is the depth here, and it also lowers the near side in the Dot below. Front
            // takes the points above 0 and Back the rest, so no point is painted in both.
            if (cosine > 0 != (half == Half.Front)) continue;
            var stripe = (int)(way * 44) % 2 == 0;
            for (var i = 0; i < 6; i++)
            {
                var tone = i == 0 ? 1 : i > 3 ? -1 : 0;
                // Row 0 is the lowest and lightest, rows 4 and 5 are darker, and the far side
                // loses one more tone. Max keeps the dark stripe off the ink: at the back, row 4
                // gives 1 - 1 - 1 = -1 and is raised to 1.
                var colour = stripe ? Knit[Math.Max(1, 1 + tone + (cosine > 0 ? 0 : -1))] : Knit[4 + tone - (cosine > 0 ? 0 : 1)];
                frame.Picture.Dot(48 + (24 - 8 * way) * sine, Foot - 3 - way * 34 - i + 5 * cosine, colour);
            }
        }
        frame.Picture.InkAround(Knit[0]);
        if (half == Half.Front && frame.Progress > 0.6f)
        {
            // Starts lie between 0.6 and 0.78 and a twinkle lasts 0.22, so the latest ends with
            // the last frame. Place and start depend on i and not on the frame, which keeps a
            // twinkle where it is.
            for (var i = 0; i < 8; i++) frame.Picture.Twinkle(48 + Hash.Between(-26, 26, i, 4), 42 + Hash.Between(-24, 20, i, 5), (frame.Progress - Hash.Between(0.6f, 0.78f, i, 6)) / 0.22f, Palette.Brass);
        }
    }

    /// <summary>Stripes that whirl up and swallow the piece; backwards they set it down.</summary>
    private static void Whirl(Frame frame, Half half, float progress)
    {
        var grow = EaseOut(Math.Clamp(progress / 0.35f, 0, 1));
        var thin = Smooth(Math.Clamp((progress - 0.55f) / 0.45f, 0, 1));
        // Leaves the frame empty at both ends of the run, so the effect starts or ends with
        // nothing in either direction.
        if (thin >= 1 || grow <= 0.02f) return;
        for (var row = 0; row < 46 * grow; row++)
        {
            var up = row / 46f;
            var radius = (11 + 15 * up) * (1 - thin) + 2;
            var lean = 3 * MathF.Sin(up * 5 + progress * 14);
            for (var step = 0; step < 90; step++)
            {
                var (sine, cosine) = MathF.SinCos(step / 90f * MathF.Tau);
                // Depth is the sine here, not the cosine as in Scarf, because the sine moves the
                // point down the picture.
                if (sine > 0 != (half == Half.Front)) continue;
                // Gives the place within one of four stripes per round, from 0 to 1. The remainder
                // keeps its sign, hence the + 1: step 0 in row 0 at progress 0.5 gives -1.6, then
                // -0.6, 0.4, 1.6 and at last 0.6, which is a gap in front but still stripe at the
                // back.
                var band = ((step / 90f + up * 0.9f - progress * 3.2f) % 1 + 1) % 1 * 4 % 1;
                if (band > (half == Half.Front ? 0.5f : 0.72f)) continue;
                var colour = band < 0.12f ? Knit[5] : band < 0.3f ? Knit[half == Half.Front ? 4 : 3] : Knit[half == Half.Front ? 2 : 1];
                frame.Picture.Dot(48 + lean + radius * cosine, Foot + 2 - row + radius * 0.28f * sine, colour);
            }
        }
        if (half == Half.Front) frame.Picture.Sparks(48, 40, (progress - 0.6f) / 0.4f, Palette.Brass, 12, 30, 2, 4);
    }

    /// <summary>A red cross is stamped over the piece, then bursts.</summary>
    private static void Refusal(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            var ring = frame.Part(0.15f, 0.6f);
            if (ring is > 0 and < 1) picture.Hoop(48, Foot, 36 * EaseOut(ring), 12 * EaseOut(ring), 4 * (1 - ring) + 0.6f, Palette.Danger[4], Palette.Danger[3], gap: ring * 0.6f);
            return;
        }
        var stamp = frame.Part(0, 0.15f);
        var burst = frame.Part(0.55f, 1);
        if (burst <= 0)
        {
            // The cross starts at a reach of 33 and shrinks to 17 while stamp runs, as if it came
            // down on the piece.
            var reach = 17 + 16 * (1 - stamp);
            for (var y = 0; y < 96; y++)
            {
                for (var x = 0; x < 96; x++)
                {
                    float across = x + 0.5f - 48, down = y + 0.5f - 46, first = MathF.Abs(across - down), second = MathF.Abs(across + down);
                    // The two differences measure how far a pixel lies from each diagonal, so the
                    // smaller one picks the nearer arm; reach cuts the arms off square.
                    if (Math.Min(first, second) > 8 || Math.Max(MathF.Abs(across), MathF.Abs(down)) > reach) continue;
                    var edge = Math.Min(8 - Math.Min(first, second), reach - Math.Max(MathF.Abs(across), MathF.Abs(down)));
                    // Edge is the distance to the nearest border. The outer 1.5 is light at the
                    // upper left and dark at the lower right, and the light side goes on to 3.
                    // Pixel 31, 29 at reach 17 has an edge of 0.5 and gets tone 4.
                    picture[x, y] = Palette.Danger[edge < 1.5f ? across + down < 0 ? 4 : 1 : edge < 3 && across + down < 0 ? 4 : 3];
                }
            }
            picture.InkAround(Palette.Danger[0]);
        }
        // With 54 frames this holds for frames 8 to 11: the stamp has landed from frame 8 on.
        if (stamp >= 1 && frame.Index < 12) picture.Sparks(48, 46, frame.Part(0.13f, 0.5f), Palette.Fire, 10, 34, 2);
        picture.Shards(48, 46, burst, Palette.Danger, 12, 36, 4, 13, 20);
        if (burst is > 0 and < 0.15f) picture.Star(48, 46, 26 - 90 * burst, Palette.Danger);
    }

    /// <summary>
    /// A ring spreads on the ground behind the piece while chips and sparks fly in front. The star
    /// grows from 14 to 24 over the first three frames and is then gone.
    /// </summary>
    private static void ThrownOut(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            var ring = frame.Part(0, 0.7f);
            picture.Hoop(48, Foot, 8 + 30 * EaseOut(ring), 3 + 10 * EaseOut(ring), 4 * (1 - ring) + 0.6f, Palette.Danger[4], Palette.Danger[2], gap: frame.Broken(ring * 0.6f, 0.7f));
            return;
        }
        picture.Chips(48, Foot, frame.Progress, Palette.Danger, 9, 34, 22, 4);
        picture.Sparks(48, Foot - 8, frame.Part(0, 0.8f), Palette.Fire, 12, 34, 5, 8);
        if (frame.Index < 3) picture.Star(48, Foot - 6, 14 + 5 * frame.Index, Palette.Danger);
    }

    /// <summary>A clock on the ground whose hands run backwards, faster and faster.</summary>
    private static void Clock(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var ramp = Palette.RoyalBlue;
        // Opens over the first fifth and closes over the last tenth. Face, marks and hands are
        // scaled by it, so they stay together.
        var open = EaseOut(frame.Part(0, 0.2f)) * (1 - Smooth(frame.Part(0.9f, 1)));
        if (half == Half.Back)
        {
            picture.Ellipse(48, Foot, 33 * open + 0.1f, 12 * open + 0.1f, ramp[0]);
            picture.Hoop(48, Foot, 33 * open, 12 * open, 2, ramp[5], ramp[3]);
            for (var hour = 0; hour < 12; hour++)
            {
                var (sine, cosine) = MathF.SinCos(hour * MathF.Tau / 12);
                picture.Fill((int)(48 + 28 * open * cosine) - 1, (int)(Foot + 10 * open * sine), hour % 3 == 0 ? 3 : 2, hour % 3 == 0 ? 2 : 1, ramp[4]);
            }
            // The square makes the hands gain speed: 6.5 radians by half time, 26 at the end. The
            // minus sign turns them backwards, as rows count downwards.
            var turn = -frame.Progress * frame.Progress * 26;
            foreach (var (speed, length, tone) in new[] { (1f, 25f, 5), (0.17f, 16f, 4) })
            {
                // The quarter turn taken off starts both hands at twelve.
                var (sine, cosine) = MathF.SinCos(turn * speed - 1.57f);
                picture.Line(48, Foot, (int)(48 + length * open * cosine), (int)(Foot + length * 0.36f * open * sine), ramp[tone]);
            }
            return;
        }
        for (var i = 0; i < 14; i++)
        {
            var rise = (frame.Progress * (1 + frame.Progress) * 2 + Hash.Share(i, 1)) % 1;
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            // Streaks at the far side are left out, since this half lies in front of the piece.
            if (sine < -0.2f || frame.Progress < 0.15f) continue;
            picture.Fill((int)(48 + 30 * open * cosine), (int)(Foot + 10 * sine - 44 * rise), 1, 2 + (int)(9 * frame.Progress), ramp[rise < 0.5f ? 5 : 4]);
        }
        if (frame.Progress > 0.9f) picture.Star(48, 44, 34 * frame.Part(0.88f, 1), ramp);
    }

    /// <summary>
    /// Answers Clock in the same blue: two rings, the second 0.15 later, spread behind the piece,
    /// while a star shrinks from 30 to 10 over five frames in front. The last twinkle is over by
    /// 0.95.
    /// </summary>
    private static void Returned(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var ramp = Palette.RoyalBlue;
        if (half == Half.Back)
        {
            for (var i = 0; i < 2; i++)
            {
                var ring = frame.Part(i * 0.15f, 0.65f + i * 0.15f);
                if (ring is > 0 and < 1) picture.Hoop(48, Foot, 36 * EaseOut(ring), 12 * EaseOut(ring), 4 * (1 - ring) + 0.6f, ramp[5], ramp[3], gap: ring * 0.6f);
            }
            return;
        }
        if (frame.Index < 5) picture.Star(48, 44, 30 - 5 * frame.Index, ramp);
        picture.Sparks(48, 46, frame.Progress, ramp, 16, 36, 5, 6);
        for (var i = 0; i < 6; i++) picture.Twinkle(48 + Hash.Between(-28, 28, i, 4), 42 + Hash.Between(-26, 20, i, 5), (frame.Progress - Hash.Between(0.2f, 0.65f, i, 6)) / 0.3f, ramp);
    }
}
