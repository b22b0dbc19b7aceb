/*
 * Paints three looping idle signs, six bursts and a single bead. Each burst painter is given a
 * Half and splits its picture so that the piece can stand between the two: pools and most rings go
 * behind, flashes and sparks in front, and circling things change sides with the sine of their
 * angle. Time comes from frame.Turn in the loops and from frame.Progress, mostly cut into spans by
 * Part, in the bursts. The painters share only ramps and keep nothing between frames.
 */
using Atelier.Painting;
using Engine;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Amulet, venom and prism. The middle of a frame is the middle of the piece; its foot stands 22 pixels lower.</summary>
internal static class ArcaneSheets
{
    /// <summary>
    /// Glints gives each of its four crystals one of these by index, so the two counts must agree.
    /// </summary>
    private static readonly Ramp[] Prism = [Palette.Rose, Palette.Ice, Palette.Poison, Palette.Brass];

    [Paints("effects-arcane")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/ArcaneFx/IdleAtlas.png", Sheet.Paint(64, 16, (64, Pendant), (64, Bubbles), (64, Glints)));
        yield return ("UI/ArcaneFx/BurstAtlas.png", Sheet.Surround(80, 24,
            (60, AmuletApplied), (60, AmuletReleased), (60, PoisonApplied), (60, PoisonReleased), (60, ShifterApplied), (60, ShifterReleased)));
        yield return ("UI/ArcaneFx/Bead.png", Bead());
    }

    private static Bitmap Bead()
    {
        var bead = new Bitmap(9, 9);
        // The stamp is 7 by 7 inside 9 by 9, which leaves the one pixel border that the outline
        // needs.
        bead.Stamp(1, 1, "..444../.45543./4555433/4554333/4443332/.33322./..322..", Palette.Mana);
        return bead.Outline(Palette.Mana[0]);
    }

    private static void Pendant(Frame frame)
    {
        var swing = MathF.Sin(frame.Turn * MathF.Tau);
        // Rounding moves the icon by whole pixels, at most one to either side, while the glint
        // beside it follows the smooth swing.
        frame.Picture.Icon(32 + MathF.Round(swing * 1.4f), 41, Icons.Pendant, Talisman);
        // The value passes from 0 to 1 only in the middle third of the turn.
        frame.Picture.Twinkle(35 + swing, 39, frame.Turn * 3 - 1, Palette.Mana);
    }

    /// <summary>Brass with a teal stone: the first tones are the stone's.</summary>
    private static readonly Ramp Talisman = new("33202A 1F858F 8FF0E0 A9763C D9A954 FFF6CF");

    private static void Bubbles(Frame frame)
    {
        for (var i = 0; i < 6; i++)
        {
            var age = (frame.Turn + Hash.Share(i, 8)) % 1;
            var side = i % 2 == 0 ? -1 : 1;
            // Bubbles keep 9 to 16 pixels to either side, so even with the sway of 2 the middle of
            // the piece stays clear.
            var x = 32 + side * Hash.Between(9, 16, i, 1) + 2 * MathF.Sin(age * 9 + i);
            frame.Picture.Bubble(x, 50 - 40 * age, age < 0.3f ? 1 : i % 3 == 0 ? 2 : 1, Palette.Poison, burst: age > 0.93f);
        }
    }

    private static void Glints(Frame frame)
    {
        for (var i = 0; i < 4; i++)
        {
            var (sine, cosine) = MathF.SinCos((frame.Turn + i / 4f) * MathF.Tau);
            // The idle sheet has no back half, so crystals on the far side of the ring are left
            // out. Those low in the picture count as near and are drawn larger, up to 10.
            if (sine < -0.35f) continue;
            frame.Picture.Crystal(32 + 19 * cosine, 32 + 7 * sine, -MathF.PI / 2 + cosine * 0.5f, 8 + 2 * sine, 4.5f, Prism[i]);
        }
    }

    private static void AmuletApplied(Frame frame, Half half)
    {
        var picture = frame.Picture;
        // Signs circle the piece, close in and are drawn into the stone, which is seen on the piece from then on.
        var closing = Smooth(frame.Part(0.1f, 0.3f));
        // Runs for both halves, before the early return, and Runes is told which half it draws.
        // The circle shrinks from radius 30 to 4.5 while its centre rises from row 58 to 46, near
        // the stone.
        if (closing < 1) picture.Runes(40, 58 - 12 * closing, 30 * EaseOut(frame.Part(0, 0.1f)) * (1 - closing * 0.85f), frame.Progress * 1.6f, Palette.Mana, half);
        if (half == Half.Back)
        {
            picture.Hoop(40, 61, 27 * (1 - closing), 9 * (1 - closing), 1.6f, Palette.Mana[4], Palette.Mana[3]);
            return;
        }
        var after = frame.Part(0.3f, 0.85f);
        // The star shrinks from 19 to 5 and is cut off there, before the formula would turn
        // negative at 0.475.
        if (after is > 0 and < 0.35f) picture.Star(40, 49, 19 - 40 * after, Palette.Mana);
        picture.Sparks(40, 49, after, Palette.Mana, 10, 24, 2, 3);
    }

    private static void AmuletReleased(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var ring = frame.Part(0, 0.7f);
        if (half == Half.Back)
        {
            picture.Hoop(40, 44, 34 * EaseOut(ring), 30 * EaseOut(ring), 4 * (1 - ring) + 0.6f, Palette.Mana[5], Palette.Mana[4], gap: frame.Broken(ring * 0.6f, 0.7f));
            return;
        }
        if (frame.Index < 6) picture.Star(40, 44, 10 + 3 * frame.Index, Palette.Mana);
        for (var i = 0; i < 10; i++)
        {
            // Each petal ends at its own moment between 0.7 and 1, so the ring of ten thins out
            // instead of vanishing at once.
            var age = frame.Part(0.05f, Hash.Between(0.7f, 1, i, 1));
            if (age is <= 0 or >= 1) continue;
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 10 + age * 0.8f);
            picture.Petal(40 + 30 * EaseOut(age) * cosine, 44 + 26 * EaseOut(age) * sine, i * MathF.Tau / 10 + age * 3, 9 * (1 - age * 0.5f), Palette.Mana);
        }
    }

    private static void PoisonApplied(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            // The puddle spreads while the first factor grows and dries up while the second falls.
            // The 0.1 added below keeps the radii above zero when spill is 0.
            var spill = EaseOut(frame.Part(0.35f, 0.6f)) * (1 - Smooth(frame.Part(0.75f, 1)));
            picture.Ellipse(40, 62, 24 * spill + 0.1f, 7 * spill + 0.1f, Palette.Poison[1]);
            picture.Ellipse(40, 61.5f, 22 * spill + 0.1f, 5.6f * spill + 0.1f, Palette.Poison[3]);
            return;
        }
        // A flask tips above the piece and pours.
        if (frame.Progress < 0.55f)
        {
            var pour = frame.Part(0.15f, 0.5f);
            picture.Icon(40 + 6 * (1 - EaseOut(frame.Part(0, 0.15f))), 9, Icons.Flask, Palette.Poison);
            if (pour > 0)
            {
                var end = 14 + (int)(40 * Math.Min(1, pour * 2.2f));
                // The lower end of the stream runs ahead and stops at row 54. The upper end leaves
                // the flask only in the second half of the pour: at pour 0.5 the stream covers
                // rows 15 to 53, at 1 only 45 to 53.
                for (var y = 15 + (int)(30 * Math.Max(0, pour * 2 - 1)); y < end; y++)
                {
                    // The offset is rounded to whole pixels, and the frame number makes the waves
                    // travel along the stream.
                    var x = 40 + (int)MathF.Round(0.8f * MathF.Sin(y * 0.5f - frame.Index * 0.7f));
                    picture.Fill(x - 1, y, 3, 1, Palette.Poison[3]);
                    picture.Put(x - 1, y, Palette.Poison[5]);
                }
            }
        }
        picture.Chips(40, 40, frame.Part(0.3f, 0.8f), Palette.Poison, 10, 24, 18, 4);
        for (var i = 0; i < 8; i++)
        {
            var age = frame.Part(Hash.Between(0.35f, 0.6f, i, 1), Hash.Between(0.85f, 1, i, 2));
            if (age is > 0 and < 1) picture.Bubble(40 + Hash.Between(-20, 20, i, 3), 58 - 34 * age, i % 3 == 0 ? 3 : 2, Palette.Poison, burst: age > 0.9f);
        }
    }

    private static void PoisonReleased(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var cloud = new Ramp("28461A 4C7A22 86B52E CBE55A");
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[9];
        for (var i = 0; i < puffs.Length; i++)
        {
            // The 0.3 gives puffs 0 to 4 a positive sine, which puts them lower in the picture and
            // so nearer, and puffs 5 to 8 a negative one. The slices below that share them between
            // the halves depend on it.
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 9 + 0.3f);
            var way = 20 * EaseOut(frame.Progress, 3);
            puffs[i] = (
                40 + way * cosine * Hash.Between(0.6f, 1.1f, i, 1),
                44 + way * 0.8f * sine - 12 * frame.Progress,
                Hash.Between(6, 10, i, 2) * EaseOut(frame.Progress * 4 + 0.2f),
                frame.Part(Hash.Between(0.25f, 0.5f, i, 3), Hash.Between(0.75f, 1, i, 4)));
        }
        // The first five puffs are the near ones, the last four the far ones.
        var part = half == Half.Back ? puffs[5..] : puffs[..5];
        picture.Cloud(part, cloud);
        if (half == Half.Back) return;
        var rise = frame.Part(0.18f, 0.85f);
        if (rise is > 0 and < 1) picture.Icon(40, 44 - 26 * EaseOut(rise), Icons.Skull, Palette.Poison);
        if (frame.Index < 4) picture.Star(40, 44, 12 + 4 * frame.Index, Palette.Poison);
    }

    private static void ShifterApplied(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var closing = frame.Part(0, 0.3f);
        var radius = 34 - 22 * Smooth(closing);
        var size = 15 * EaseOut(closing * 3) * (1 - Smooth(frame.Part(0.3f, 0.42f)));
        // The crystals are skipped altogether once they are too small, so the circle is gone
        // before the sparks have spread far.
        for (var i = 0; i < 6 && size > 2; i++)
        {
            // Squaring closing makes the circle turn slowly at first and then faster, up to 5
            // radians, while the radius falls from 34 to 12.
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 6 + closing * closing * 5);
            // The comparison with zero binds first: a crystal is skipped when its side does not
            // match the half being drawn, so it moves between the halves as it circles.
            if (sine > 0 != (half == Half.Front)) continue;
            picture.Crystal(40 + radius * cosine, 44 + radius * 0.4f * sine, -MathF.PI / 2 + cosine * 0.4f, size, size * 0.45f, Prism[i % 4]);
        }
        if (half == Half.Back) return;
        var flash = frame.Part(0.3f, 0.83f);
        if (flash is > 0 and < 0.3f) picture.Star(40, 44, 26 - 50 * flash, Palette.Ice);
        for (var i = 0; i < 4; i++) picture.Sparks(40, 44, flash, Prism[i], 4, 30, i, 6);
    }

    private static void ShifterReleased(Frame frame, Half half)
    {
        if (half == Half.Back)
        {
            var ring = frame.Part(0, 0.5f);
            // Three rings of radius 34, 30 and 26 grow together, in the first three prism ramps.
            for (var i = 0; i < 3; i++) frame.Picture.Hoop(40, 44, (34 - i * 4) * EaseOut(ring), (34 - i * 4) * EaseOut(ring), 3 * (1 - ring) + 0.5f, Prism[i][4], Prism[i][3], gap: frame.Broken(ring * 0.7f, 0.5f));
            return;
        }
        if (frame.Index < 4) frame.Picture.Star(40, 44, 12 + 5 * frame.Index, Palette.Ice);
        for (var i = 0; i < 4; i++) frame.Picture.Shards(40, 44, frame.Progress, Prism[i], 5, 34, 20 + i, 11, 16);
    }
}
