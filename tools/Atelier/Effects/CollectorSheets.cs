/*
 * Paints a magic seal, the collecting of gems and a turning gem, all in mana colours. Sheets hands
 * Seal and Collection to Sheet.Surround, whose painters also receive a Half: the back half draws
 * what lies on the ground and returns, the front half draws what rises above it. Both place their
 * parts round x 48 and the Ground line and time them with frame.Part. Gem stands alone and depends
 * on frame.Turn, so its last frame leads back to the first.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>The tax collector's seal and his gems. The ground line lies 28 pixels above the frame's lower edge.</summary>
internal static class CollectorSheets
{
    private const int Ground = 68;

    [Paints("effects-collector")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/TaxCollectorFx/Atlas.png", Sheet.Surround(96, 16, (60, Seal), (60, Collection)));
        yield return ("UI/TaxCollectorFx/Gems.png", Sheet.Paint(16, 12, 12, Gem));
    }

    /// <summary>A gem seen all round: it narrows to its edge and widens again.</summary>
    private static void Gem(Frame frame)
    {
        var ramp = Palette.Mana;
        var turn = MathF.Cos(frame.Turn * MathF.Tau);
        // The width runs from 1.6 on edge to 5 face on. The absolute value makes front and back
        // equally wide; the sign of turn still moves the facets below.
        var width = 1.6f + 3.4f * MathF.Abs(turn);
        for (var y = 3; y < 13; y++)
        {
            var half = width * (y < 6 ? (y - 1) / 5f : (13 - y) / 7f);
            for (var x = -6; x <= 5; x++)
            {
                // The floor of 0.5 keeps the two middle pixels, at 0.5 / 0.5 = 1, in rows where
                // the gem is thinner than that.
                var at = (x + 0.5f) / Math.Max(half, 0.5f);
                if (MathF.Abs(at) > 1.05f) continue;
                var facet = at < -0.25f * turn ? 1 : at < 0.45f ? 2 : 3;
                // Facets 1 to 3 give colours 5 to 3, and one less below row 7, so the index stays
                // between 2 and 5.
                frame.Picture.Put(8 + x, y, ramp[6 - facet - (y > 7 ? 1 : 0)]);
            }
        }
        // The outline gets no shape, just a colour, so it has to come after the gem's pixels.
        frame.Picture.InkAround(ramp[0]);
    }

    private static void Seal(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var ramp = Palette.Mana;
        var write = frame.Part(0, 0.45f);
        var leave = frame.Part(0.72f, 1);
        if (half == Half.Back)
        {
            // The seal writes itself on the ground: two rings and a star between them.
            for (var step = 0; step < 220 * write; step++)
            {
                // Six neighbouring steps share one hash, so the seal breaks up in short runs. The
                // hash knows no frame, so a gap stays open once it appears; the factor 1.2 clears
                // the last run before the clip ends.
                if (Hash.Share(step / 6, 3) < leave * 1.2f) continue;
                var (sine, cosine) = MathF.SinCos(step / 220f * MathF.Tau - 1.6f);
                picture.Dot(48 + 32 * cosine, Ground + 11 * sine, ramp[4]);
                picture.Dot(48 + 26 * cosine, Ground + 8.8f * sine, ramp[3]);
                var corner = step / 220f * 5;
                // Each stroke takes 44 of the 220 steps and joins corners two fifths of a round
                // apart, which draws a five-pointed star in one line.
                var (fromSine, fromCosine) = MathF.SinCos((int)corner * 2 * MathF.Tau / 5 - 1.57f);
                var (toSine, toCosine) = MathF.SinCos(((int)corner + 1) * 2 * MathF.Tau / 5 - 1.57f);
                var share = corner - (int)corner;
                picture.Dot(48 + 25 * (fromCosine + (toCosine - fromCosine) * share), Ground + 8.6f * (fromSine + (toSine - fromSine) * share), ramp[step > 220 * write - 14 ? 5 : 3]);
            }
            return;
        }
        for (var i = 0; i < 12; i++)
        {
            var rise = frame.Part(0.3f + 0.3f * Hash.Share(i, 1), 0.75f + 0.25f * Hash.Share(i, 2));
            if (rise is <= 0 or >= 1) continue;
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 12);
            // The streak shortens as it climbs: seven pixels at the start, four at half way, one
            // at the end.
            picture.Fill((int)(48 + 30 * cosine), (int)(Ground + 10 * sine - 34 * EaseOut(rise)), 1, 1 + (int)(7 * (1 - rise)), ramp[rise < 0.5f ? 5 : 3]);
        }
        // The star is 12 wide in size at frame 25, peaks at 18 in frame 27, about when the seal is
        // fully written, and is down to 9 at frame 30.
        if (frame.Index is > 24 and < 31) picture.Star(48, Ground - 18, 18 - 3 * Math.Abs(frame.Index - 27), ramp);
    }

    private static void Collection(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var ramp = Palette.Mana;
        // The gems land at 0.28 of a second: until then the ground only glows.
        var hit = frame.Part(0.28f, 1);
        if (half == Half.Back)
        {
            var glow = frame.Part(0, 0.28f);
            // The glow closes in to 14 by 5, exactly where the wave in the other branch starts, so
            // the two join without a jump. Change these numbers together.
            if (hit <= 0) picture.Hoop(48, Ground, 30 - 16 * glow, 10 - 5 * glow, 1.5f, ramp[3], ramp[2]);
            else picture.Hoop(48, Ground, 14 + 22 * EaseOut(hit), 5 + 7 * EaseOut(hit), 4 * (1 - hit) + 0.5f, ramp[5], ramp[4], gap: hit * 0.7f);
            return;
        }
        if (hit is > 0 and < 0.12f) picture.Star(48, Ground - 12, 22 - 80 * hit, ramp);
        picture.Shards(48, Ground - 12, hit, ramp, 12, 30, 6, 9, 16);
        picture.Sparks(48, Ground - 12, hit, Palette.Brass, 10, 32, 8, 12);
    }
}
