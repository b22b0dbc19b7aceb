/*
 * Paints three sheets of animation frames: dance steps in two colours, a boombox and a floor tile.
 * Sheets hands the painters to Sheet.Paint, which calls them once per frame on a fresh bitmap and
 * copies the result into a grid twelve cells wide. Those calls run in parallel and in no fixed
 * order, so a painter works out its whole picture from the frame's index and progress and keeps
 * nothing from one frame to the next.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Dance steps, the party's boombox and its floor.</summary>
internal static class RhythmSheets
{
    private static readonly Ramp Magenta = new("2A0A30 6A1A6E B838A8 F070C8 FFB0DC FFF0F8");
    private static readonly Ramp Cyan = new("0A1E3A 14507A 2A98B8 6AD8D8 B8F8E8 F8FFFA");

    [Paints("effects-rhythm")]
    private static IEnumerable<Picture> Sheets()
    {
        // Two runs of 44 share one sheet: cyan goes on at cell 44, the ninth of the fourth row, so
        // a changed first count moves the second run.
        yield return ("UI/RhythmFx/DanceAtlas.png", Sheet.Paint(64, 12, (44, frame => Step(frame, Magenta)), (44, frame => Step(frame, Cyan))));
        yield return ("UI/RhythmFx/BoomboxAtlas.png", Sheet.Paint(96, 90, 12, Boombox));
        yield return ("UI/RhythmFx/FloorAtlas.png", Sheet.Paint(40, 60, 12, Floor));
    }

    private static void Step(Frame frame, Ramp ramp)
    {
        var ring = frame.Part(0, 0.7f);
        // At 0.7 the hoop has its full size and a gap of 0.6; from there Broken adds up to 1 more,
        // so it breaks up without growing.
        frame.Picture.Hoop(32, 34, 27 * EaseOut(ring), 9 * EaseOut(ring), 4 * (1 - ring) + 0.5f, ramp[5], ramp[3], gap: frame.Broken(ring * 0.6f, 0.7f));
        for (var i = 0; i < 4; i++)
        {
            var rise = frame.Part(i * 0.08f, 0.7f + i * 0.08f);
            if (rise is > 0 and < 1) frame.Picture.Icon(32 + (i - 1.5f) * 13 + 3 * MathF.Sin(rise * 7 + i), 30 - 24 * EaseOut(rise), Icons.Note, ramp, i % 2 == 0);
        }
    }

    /// <summary>Drops in, pumps on every beat of a third of a second, and leaves upwards.</summary>
    private static void Boombox(Frame frame)
    {
        var picture = frame.Picture;
        var beat = frame.Index % 20 / 20f;
        var pump = beat < 0.25f ? 1 : 0;
        var drop = EaseOut(frame.Part(0, 0.1f), 3);
        var leave = frame.Part(0.88f, 1);
        // Squaring leave makes the exit start slowly: halfway through it, the box has risen 13 of
        // its 52 pixels.
        var top = 36 - (int)(44 * (1 - drop)) - (int)(52 * leave * leave) - pump;
        var steel = Palette.Steel;

        picture.Fill(30, top - 6, 36, 3, steel[2]);
        picture.Fill(30, top - 6, 36, 1, steel[4]);
        picture.Fill(30, top - 6, 3, 7, steel[3]);
        picture.Fill(63, top - 6, 3, 7, steel[1]);
        // A pump lifts the top by one and adds one to the height, so the foot stays put: 36 + 28
        // and 35 + 29 both end at 64.
        picture.Fill(20, top, 56, 28 + pump, Magenta[2]);
        picture.Fill(20, top, 56, 2, Magenta[4]);
        picture.Fill(20, top, 2, 28 + pump, Magenta[3]);
        picture.Fill(20, top + 26 + pump, 56, 2, Magenta[1]);
        foreach (var x in new[] { 33, 62 })
        {
            picture.Disc(x, top + 16, 10, steel[0]);
            picture.Disc(x, top + 16, 9, steel[2]);
            picture.Disc(x, top + 16, 7, steel[0]);
            picture.Disc(x, top + 16, 5 + pump, Cyan[2 + pump]);
            picture.Disc(x - 1, top + 15, 2 + pump, Cyan[4]);
        }
        picture.Fill(44, top + 5, 8, 6, steel[0]);
        for (var bar = 0; bar < 4; bar++)
        {
            var height = 1 + (int)(4 * MathF.Abs(MathF.Sin(frame.Index * 0.31f + bar * 1.9f)));
            picture.Fill(44 + bar * 2, top + 11 - height, 1, height, Palette.Poison[4]);
        }
        picture.Stamp(44, top + 17, "55.44.33/55.44.33", Palette.Brass);
        // Inked before the notes are drawn, so they get no outline.
        picture.InkAround(Magenta[0]);

        for (var i = 0; i < 6; i++)
        {
            var age = frame.Progress * 3 - i * 0.4f;
            if (age is <= 0.2f or >= 1.2f || leave > 0) continue;
            var hand = i % 2 == 0 ? -1 : 1;
            picture.Icon(48 + hand * (26 + 14 * (age - 0.2f)) + 2 * MathF.Sin(age * 9), top + 6 - 26 * (age - 0.2f), Icons.Note, i % 3 == 0 ? Cyan : Palette.Brass, hand > 0);
        }
    }

    /// <summary>A tile lights up, runs through its colours and goes out from the rim inwards.</summary>
    private static void Floor(Frame frame)
    {
        Ramp[] colours = [Cyan, Magenta, Palette.Brass];
        // Each colour holds for 20 of the 60 frames; a longer run would index past the three
        // ramps.
        var ramp = colours[frame.Index / 20];
        var fade = frame.Part(0.55f, 1);
        for (var y = 1; y < 39; y++)
        {
            for (var x = 1; x < 39; x++)
            {
                var ring = (int)Math.Max(MathF.Abs(x - 19.5f), MathF.Abs(y - 19.5f)) / 4;
                // Rings count from 0 in the middle to 4 at the rim. Frame 0 shows ring 0, frame 1
                // rings 0 to 2, frame 2 all five; ring 4 goes out first, once fade passes a sixth.
                if (ring > 4.8f * (1 - fade) || frame.Index < 3 && ring > frame.Index * 2) continue;
                var lit = (ring + frame.Index / 5) % 3;
                frame.Picture[x, y] = ramp[lit == 0 ? 4 : lit == 1 ? 3 : 2].WithAlpha(225);
                if (x % 4 == 0 || y % 4 == 0) frame.Picture[x, y] = ramp[1].WithAlpha(170);
            }
        }
    }
}
