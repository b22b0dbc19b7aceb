/*
 * Paints two sheets of effect frames: low dust that runs out to both sides, and a heavy blow with
 * smoke, fire and chips. Sheets pairs each output path with a painter, and a painter works out one
 * moment from the frame's progress and index, keeping no state of its own between frames. The
 * scattered numbers come from Hash calls that leave the frame out, so a puff or grain can be
 * followed from one frame to the next. Both painters share Grains for the specks.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>What pieces stir up when they land and strike. The middle of a frame is the point under the piece's foot.</summary>
internal static class MotionSheets
{
    [Paints("effects-motion")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/PieceMotionFx/DustAtlas.png", Sheet.Paint(64, 28, 7, Dust));
        yield return ("UI/PieceMotionFx/CrushAtlas.png", Sheet.Paint(64, 36, 9, Crush));
    }

    private static void Dust(Frame frame)
    {
        var ramp = Palette.Dust;
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[12];
        for (var i = 0; i < puffs.Length; i++)
        {
            // The outer puffs are small, run ahead and die first; the inner ones roll up a little.
            var hand = i % 2 == 0 ? -1 : 1;
            // The integer halving gives each left and right pair one step of six and the hash
            // moves a puff within it, so puffs 10 and 11 start from 5 / 6.
            var far = (i / 2 + Hash.Share(i, 4)) / 6;
            var x = 32 + hand * (8 + 21 * far * EaseOut(frame.Progress, 3));
            var y = 32 - (1 - far) * 5 * EaseOut(frame.Progress) - Hash.Share(i, 6) * 2;
            var radius = (4.8f - 2.8f * far) * EaseOut(frame.Progress * 4 + 0.3f);
            puffs[i] = (x, y, radius, frame.Part(0.35f - 0.2f * far, 1 - 0.35f * far));
        }
        frame.Picture.Cloud(puffs, ramp);
        Grains(frame, ramp, 10, 27, 11, 2);
    }

    private static void Crush(Frame frame)
    {
        var picture = frame.Picture;
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[14];
        for (var i = 0; i < puffs.Length; i++)
        {
            // All round the blow, seen from above at an angle.
            var (sine, cosine) = MathF.SinCos((i + Hash.Share(i, 9) * 0.6f) / puffs.Length * MathF.Tau);
            var way = Hash.Between(15, 24, i, 8) * EaseOut(frame.Progress, 3.6f);
            var rise = 7 * Hash.Share(i, 7) * EaseOut(frame.Progress, 1.4f);
            var radius = Hash.Between(2.8f, 6, i, 6) * EaseOut(frame.Progress * 5 + 0.1f);
            // The 0.38 flattens the circle into an ellipse on the ground, and rise then lifts the
            // puff off it.
            puffs[i] = (32 + way * cosine, 33 + way * 0.38f * sine - rise, radius, frame.Part(Hash.Between(0.1f, 0.4f, i, 5), Hash.Between(0.7f, 1, i, 4)));
        }
        if (frame.Index > 1) picture.Cloud(puffs, Palette.Dust);

        var wave = frame.Part(0, 0.4f);
        if (wave < 1) picture.Hoop(32, 33, 8 + 23 * EaseOut(wave, 2.6f), 3 + 8 * EaseOut(wave, 2.6f), 3.2f * (1 - wave) + 0.8f, Palette.Fire[wave < 0.3f ? 4 : 3], Palette.Fire[wave < 0.4f ? 3 : 2], gap: wave * 0.7f);
        picture.Chips(32, 32, frame.Part(0.03f, 1), Palette.DarkCell, 7, 25, 24, 1);
        picture.Chips(32, 32, frame.Part(0.03f, 1), Palette.LightCell, 6, 21, 18, 2);
        Grains(frame, Palette.Dust, 12, 29, 22, 3);
        if (frame.Index < 4) picture.Star(32, 30, frame.Index switch { 0 => 14, 1 => 18, 2 => 12, _ => 6 }, Palette.Fire);
    }

    private static void Grains(Frame frame, Ramp ramp, int count, float reach, float height, int seed)
    {
        for (var i = 0; i < count; i++)
        {
            // Each grain has its own life: one with 0.5 is gone at half progress, and none is left
            // after 0.95.
            var age = frame.Progress / Hash.Between(0.5f, 0.95f, i, seed, 1);
            if (age is <= 0.04f or >= 1) continue;
            var x = 32 + ((i + Hash.Share(i, seed, 2)) / count * 2 - 1) * reach * EaseOut(age, 1.6f);
            // 4 * age * (1 - age) is 0 at both ends and 1 at age 0.5, so with height 11 a grain
            // starts at 31, peaks no higher than 20 and falls back.
            var y = 31 - Hash.Between(0.4f, 1, i, seed, 3) * height * 4 * age * (1 - age);
            frame.Picture.Dot(x, y, ramp[age < 0.5f ? 3 : 2]);
        }
    }
}
