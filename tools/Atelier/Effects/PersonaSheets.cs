/*
 * Paints the effects that surround a piece when it takes a profession, is cured or is slashed.
 * Each painter is handed a Half and draws either what lies behind the piece or what passes in
 * front of it, usually finishing the back with an early return. The two halves share nothing but
 * the frame's progress, so anything that must agree between them, such as the sun's split and the
 * blade in Samurai, is kept in step by matching numbers. Cut is the blade stroke used by both
 * Samurai and Slash.
 */
using Atelier.Painting;
using Engine;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Professions and cures. The middle of a frame is the middle of the cell.</summary>
internal static class PersonaSheets
{
    private static readonly Ramp Blossom = new("5A1A3A A83A62 E87A98 FFB4C0 FFE0DC FFFFFF");

    [Paints("effects-persona")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/PersonaFx/Samurai.png", Sheet.Surround(96, 12, (90, Samurai)));
        yield return ("UI/PersonaFx/Politician.png", Sheet.Surround(96, 12, (84, Politician)));
        yield return ("UI/PersonaFx/Cure.png", Sheet.Surround(128, 12, (102, Cure)));
        yield return ("UI/PersonaFx/Slash.png", Sheet.Surround(96, 12, (42, Slash)));
    }

    /// <summary>A red sun rises behind the piece, blossom drifts past, and one cut ends it.</summary>
    private static void Samurai(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            // The sun's middle climbs by the same 27 * rise that its radius grows by, so its lower
            // edge stays at 66 all the while; fully risen, the middle is at 39.
            var rise = EaseOut(frame.Part(0, 0.35f));
            var set = frame.Part(0.72f, 1);
            var radius = 27 * rise;
            for (var y = 0; y < 68; y++)
            {
                for (var x = 0; x < 96; x++)
                {
                    float across = x + 0.5f - 48, down = y + 0.5f - (66 - 27 * rise), distance = MathF.Sqrt(across * across + down * down);
                    // The cut runs through the sun, and its halves slide apart.
                    var side = across * 0.5f + down > 0 ? 1 : -1;
                    // This moves the point that is looked up, not the pixel, so the lower half
                    // appears to slide right and the upper half left, by up to 10 each.
                    across -= side * 10 * set;
                    distance = set > 0 ? MathF.Sqrt(across * across + down * down) : distance;
                    // The gap is measured after the shift, which already took 5 * set off, so it
                    // clears 17 * set to each side of the split: 8.5 when set is 0.5.
                    if (distance > radius * (1 - set * 0.3f) || set > 0 && MathF.Abs(across * 0.5f + down) < 12 * set || set > 0.85f) continue;
                    picture[x, y] = Palette.Danger[distance > radius - 1.5f ? 1 : down < -radius * 0.35f ? 3 : 2];
                }
            }
            return;
        }
        for (var i = 0; i < 16; i++)
        {
            // The remainder sends a petal that has crossed back to the right, one and a half times
            // in a run; the hash starts them at different points of the way.
            var age = (frame.Progress * 1.5f + Hash.Share(i, 1)) % 1;
            if (frame.Progress < 0.08f || frame.Progress > 0.85f && i % 2 == 0) continue;
            var x = 96 - 110 * age + Hash.Between(-10, 10, i, 2);
            var y = Hash.Between(4, 62, i, 3) + 16 * age + 4 * MathF.Sin(age * 9 + i);
            picture.Petal(x, y, age * 9 + i, i % 3 == 0 ? 7 : 5, Blossom);
        }
        // The blade starts at 0.66 and the sun parts from 0.72, so the stroke is seen before its
        // result.
        Cut(picture, 48, 44, frame.Part(0.66f, 0.86f), 44, 0.5f);
    }

    /// <summary>A long bright crescent that is drawn from one end and fades from the same end.</summary>
    private static void Cut(Bitmap picture, float x, float y, float progress, float length, float slope)
    {
        if (progress is <= 0 or >= 1) return;
        // The head arrives at progress 0.3125 and the tail sets off only at 0.375, so the whole
        // crescent stands for a moment before it is eaten up from its starting end.
        float head = Math.Min(1, progress * 3.2f), tail = Math.Max(0, progress * 1.6f - 0.6f);
        // The fine step keeps the stroke closed: with length 44 it covers 88 pixels in 250 steps,
        // about a third of a pixel each.
        for (var way = tail; way < head; way += 0.004f)
        {
            var along = (way * 2 - 1) * length;
            // The sine brings the width to 0 at both tips and lets the middle be thickest; bow
            // uses the same curve to lift the middle by 7.
            var width = 3.6f * MathF.Sin(way * MathF.PI) * (1 - progress * 0.7f);
            var bow = -7 * MathF.Sin(way * MathF.PI);
            for (var i = -width; i <= width; i += 0.7f)
            {
                picture.Dot(x + along, y - along * slope + bow + i, MathF.Abs(i) < width * 0.45f ? Color32.White : Palette.Ice[i < 0 ? 4 : 3]);
            }
        }
    }

    /// <summary>Rays and a rosette behind, ballots and applause in front.</summary>
    private static void Politician(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var leave = Smooth(frame.Part(0.75f, 1));
        if (half == Half.Back)
        {
            var reach = 44 * EaseOut(frame.Part(0, 0.25f)) * (1 - leave);
            for (var y = 0; y < 96; y++)
            {
                for (var x = 0; x < 96; x++)
                {
                    float across = x + 0.5f - 48, down = y + 0.5f - 46, distance = MathF.Sqrt(across * across + down * down);
                    if (distance > reach) continue;
                    // Sixteen sectors, turning by 0.12 of a circle over the run. The count has to
                    // stay even, or two sectors of the same colour would meet where Atan2 jumps
                    // from half a turn to minus half a turn.
                    var ray = (int)MathF.Floor((MathF.Atan2(down, across) / MathF.Tau + frame.Progress * 0.12f + 2) * 16);
                    if (distance < 23) picture[x, y] = ray % 2 == 0 ? Palette.RoyalBlue[3] : Palette.RoyalBlue[2];
                    else if (distance < 26) picture[x, y] = Palette.Brass[4];
                    else if (ray % 2 == 0) picture[x, y] = Palette.Danger[distance > reach - 2 ? 2 : 3];
                    else if (distance < 36) picture[x, y] = Palette.Parchment[5];
                }
            }
            return;
        }
        for (var i = 0; i < 8; i++)
        {
            var age = frame.Part(Hash.Between(0.05f, 0.35f, i, 1), Hash.Between(0.8f, 1, i, 2));
            if (age is <= 0 or >= 1) continue;
            // Adding i to the flip puts neighbouring ballots in opposite states, so they do not
            // all turn over together.
            picture.Icon(48 + Hash.Between(-38, 38, i, 3) + 4 * MathF.Sin(age * 8 + i), 7 + 65 * age, Icons.Sheet, Palette.Parchment, (int)(age * 6 + i) % 2 == 0);
        }
        picture.Chips(48, 60, frame.Part(0.1f, 0.9f), Palette.Danger, 9, 42, 48, 4);
        picture.Chips(48, 60, frame.Part(0.15f, 0.95f), Palette.RoyalBlue, 9, 42, 44, 5);
    }

    /// <summary>A spring opens under the piece: green light, leaves, and rising crosses.</summary>
    private static void Cure(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var ramp = new Ramp("123A2E 1E6E4E 3EB07A 96E8A8 DCFFD0 FFFFFF");
        // Goes from 0 to 1, holds, and returns to 0; pool, rings, column and leaves are all scaled
        // by it and so open and close together.
        var open = EaseOut(frame.Part(0, 0.2f)) * (1 - Smooth(frame.Part(0.78f, 1)));
        if (half == Half.Back)
        {
            picture.Ellipse(64, 81, 44 * open + 0.1f, 14 * open + 0.1f, ramp[1]);
            for (var i = 0; i < 3; i++)
            {
                // Three rings a third of a cycle apart. Progress is multiplied by a whole number,
                // so each ring ends the run at the phase it began with.
                var wave = (frame.Progress * 3 + i / 3f) % 1;
                picture.Hoop(64, 81, 44 * open * wave, 14 * open * wave, 1.8f, ramp[4], ramp[3]);
            }
            for (var x = -17; x <= 17; x++)
            {
                var height = (62 + 6 * MathF.Sin(x * 1.7f)) * open;
                // The 40 keeps the sum positive for x down to -17, since a negative remainder
                // would fall into the "< 3" case. With x -17 at the start, 23 % 7 is 2, which
                // gives 4. As progress grows, the streaks wander to the left.
                var shine = ((x + 40 + (int)(frame.Progress * 30)) % 7) switch { 0 => 5, < 3 => 4, _ => 3 };
                for (var y = 0; y < height; y++)
                {
                    // Bright streaks are solid; the rest paints every other pixel like a
                    // chessboard, which leaves the column half open to what is behind it.
                    if (shine > 3 || (x + y) % 2 == 0) picture.Dot(64 + x * (1 - open * 0.1f), 81 - y, ramp[shine]);
                }
            }
            return;
        }
        for (var i = 0; i < 9; i++)
        {
            var age = frame.Part(Hash.Between(0.1f, 0.55f, i, 1), Hash.Between(0.7f, 1, i, 2));
            if (age is <= 0 or >= 1) continue;
            var size = i % 3 == 0 ? "..44../..44../445544/445533/..33../..33.." : ".4./454/.3.";
            picture.Icon(64 + Hash.Between(-36, 36, i, 3), 78 - 56 * EaseOut(age, 1.5f), size, ramp);
        }
        for (var i = 0; i < 12; i++)
        {
            var turn = i / 12f + frame.Progress * 1.3f;
            var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
            // Leaves show only on the near side of their orbit, where sine is not negative; the
            // back half does not paint the far side.
            if (sine < 0 || open < 0.1f) continue;
            picture.Petal(64 + 42 * open * cosine, 78 + 13 * open * sine - 24 * frame.Progress, turn * 7, 8, ramp);
        }
    }

    private static void Slash(Frame frame, Half half)
    {
        if (half == Half.Back)
        {
            var ring = frame.Part(0.1f, 0.7f);
            if (ring is > 0 and < 1) frame.Picture.Hoop(48, 65, 34 * EaseOut(ring), 11 * EaseOut(ring), 2.5f * (1 - ring) + 0.5f, Palette.Ice[5], Palette.Ice[3], gap: ring * 0.7f);
            return;
        }
        // Cut draws nothing at progress 0, so the first frame is pushed on by 0.08 to show about a
        // quarter of the stroke at once.
        Cut(frame.Picture, 48, 46, frame.Part(0, 0.55f) + (frame.Index == 0 ? 0.08f : 0), 45, 0.55f);
        frame.Picture.Sparks(48, 46, frame.Part(0.1f, 0.8f), Palette.Ice, 12, 36, 3, 8);
        frame.Picture.Chips(48, 50, frame.Part(0.1f, 1), Palette.Steel, 7, 34, 20, 3);
    }
}
