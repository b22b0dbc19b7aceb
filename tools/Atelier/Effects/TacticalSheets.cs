/*
 * Paints four animated effect sheets, frame by frame, from code alone. Sheets names a path for
 * each and hands Sheet.Surround a painter, which takes a Frame and a Half. In Blizzard, Charge and
 * Forge the Back half holds what lies on the ground and the other half what flies above it; Intake
 * sorts its motes by where they are on their path. Scatter comes from Hash with fixed seeds, so a
 * flake or spark keeps its character from one frame to the next without stored state.
 */
using Atelier.Painting;
using Engine;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Blizzards and machines. The middle of a frame is the middle of the cell.</summary>
internal static class TacticalSheets
{
    /// <summary>
    /// Height of the ground's middle in the two 96-pixel cells, Charge and Forge, 17 pixels below
    /// the cell's own middle at 48.
    /// </summary>
    private const int Foot = 65;

    [Paints("effects-tactical")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/TacticalFx/Blizzard.png", Sheet.Surround(160, 12, (108, Blizzard)));
        // The 60 must agree with the 60 by which Charge wraps its bolts, or their rhythm breaks
        // where the loop closes.
        yield return ("UI/TacticalFx/Charge.png", Sheet.Surround(96, 12, (60, Charge)));
        yield return ("UI/TacticalFx/Intake.png", Sheet.Surround(64, 12, (36, Intake)));
        yield return ("UI/TacticalFx/Forge.png", Sheet.Surround(96, 12, (78, Forge)));
    }

    /// <summary>Frost spreads over the ground while snow whirls above it.</summary>
    private static void Blizzard(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var ramp = Palette.Ice;
        // Opens over the first 35% and closes over the last quarter; the frost's reach and the
        // number of flakes both follow it.
        var open = EaseOut(frame.Part(0, 0.35f)) * (1 - Smooth(frame.Part(0.75f, 1)));
        if (half == Half.Back)
        {
            for (var arm = 0; arm < 12; arm++)
            {
                var (sine, cosine) = MathF.SinCos(arm * MathF.Tau / 12 + 0.2f);
                // Seeded by the arm alone, so an arm keeps its length: fully open, between 49 and
                // 70 pixels.
                var reach = 70 * open * Hash.Between(0.7f, 1, arm, 1);
                // Steps shorter than a pixel leave no gaps. The factor 0.62 flattens the star into
                // the plane of the ground.
                for (var way = 6f; way < reach; way += 0.6f)
                {
                    float x = 80 + way * cosine, y = 92 + way * 0.62f * sine;
                    picture.Dot(x, y, ramp[5]);
                    picture.Dot(x, y + 1, ramp[3]);
                    // Twigs sprout where the whole part of way is 13, 26, 39 and so on, and
                    // shorten outwards: about 6 pixels long at 13, about 2 at 65.
                    if ((int)way % 13 != 0) continue;
                    // Side twigs, as on a snowflake.
                    for (var twig = 0f; twig < 7 * (1 - way / 90); twig += 0.6f)
                    {
                        var (left, along) = MathF.SinCos(arm * MathF.Tau / 12 + 1.25f);
                        var (right, across) = MathF.SinCos(arm * MathF.Tau / 12 - 0.85f);
                        picture.Dot(x + twig * along, y + twig * 0.62f * left, ramp[4]);
                        picture.Dot(x + twig * across, y + twig * 0.62f * right, ramp[4]);
                    }
                }
            }
            return;
        }
        for (var i = 0; i < 130; i++)
        {
            // A flake has its own fixed threshold, so flakes join one after another as the storm
            // opens and leave in the reverse order. From open = 0.84 on, all are there.
            if (Hash.Share(i, 9) > open * 1.2f) continue;
            var turn = Hash.Share(i, 1) + frame.Progress * Hash.Between(1.5f, 3, i, 2);
            var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
            var radius = Hash.Between(18, 74, i, 3);
            float x = 80 + radius * cosine, y = 80 + radius * 0.45f * sine - Hash.Between(-12, 40, i, 4);
            // Each flake draws a short streak against its flight.
            var streak = i % 4 == 0 ? 6 : i % 4 == 1 ? 3 : 1;
            // The flight runs along (-sine, 0.45 cosine), so stepping the opposite way lays the
            // tail behind the flake, darker towards its end.
            for (var way = 0; way < streak; way++) picture.Dot(x + way * sine, y - way * 0.45f * cosine, ramp[way == 0 ? 5 : way < 3 ? 4 : 3]);
            if (i % 13 == 0) picture.Stamp((int)x - 2, (int)y - 2, "5.4.5/.555./45554/.555./5.4.5", ramp);
        }
    }

    /// <summary>Gears turn on the ground and sparks leap between them, for as long as it takes.</summary>
    private static void Charge(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            // One tooth for each round of the loop, so that the last frame meets the first.
            Gear(picture, 48, Foot, 33, 12, frame.Turn / 12, Palette.Brass);
            // The light changes every 5 frames, 12 times in 60, so it is back at its first tone
            // when the loop closes.
            picture.Hoop(48, Foot, 17, 6, 1.4f, Palette.Mana[frame.Index / 5 % 2 == 0 ? 5 : 4], Palette.Mana[3]);
            return;
        }
        for (var bolt = 0; bolt < 3; bolt++)
        {
            // A beat lasts 4 frames and seeds the bolt's shape, which therefore holds still that
            // long. Beats 0 to 8 show and 9 to 14 rest. At index 30, bolt 0 is on beat 7, bolt 1
            // rests on 12 and bolt 2 is on beat 2.
            var beat = (frame.Index + bolt * 20) % 60 / 4;
            if (beat > 8) continue;
            // Half a turn keeps sine at 0 or above, so bolts start on the near side of the gear.
            var (sine, cosine) = MathF.SinCos(Hash.Share(beat, bolt) * MathF.PI);
            float x = 48 + 29 * cosine, y = Foot + 10 * sine;
            for (var way = 0f; way < 1; way += 0.03f)
            {
                // The kink fades to nothing as way nears 1, so all bolts meet at (48, 48).
                var jag = Hash.Between(-4, 4, (int)(way * 6), beat, bolt) * (1 - way);
                picture.Dot(x + (48 - x) * way + jag, y + (48 - y) * way, Palette.Mana[way > 0.6f ? 5 : 4]);
            }
        }
        for (var i = 0; i < 6; i++)
        {
            // Two whole rises per turn, so the sparks join up at the loop's end despite their
            // different starts.
            var age = (frame.Turn * 2 + Hash.Share(i, 6)) % 1;
            picture.Fill((int)(48 + (i - 2.5f) * 11), (int)(Foot + 6 - 40 * age), 1, 3, Palette.Mana[age < 0.5f ? 4 : 3]);
        }
    }

    private static void Gear(Bitmap picture, float x, float y, float radiusX, float radiusY, float turn, Ramp ramp)
    {
        for (var row = (int)(y - radiusY) - 2; row <= y + radiusY + 3; row++)
        {
            for (var column = (int)(x - radiusX) - 1; column <= x + radiusX + 1; column++)
            {
                float across = (column + 0.5f - x) / radiusX, down = (row + 0.5f - y) / radiusY, radius = MathF.Sqrt(across * across + down * down);
                // Atan2 gives -0.5 to 0.5 turns, and % keeps a minus sign, so 2 is added first.
                // Half of each twelfth is tooth, half gap; a turn of 1/12 moves the gear onto
                // itself.
                var tooth = ((MathF.Atan2(down, across) / MathF.Tau + turn + 2) * 12 % 1) < 0.5f;
                if (radius > (tooth ? 1 : 0.86f) || radius < 0.55f) continue;
                var tone = radius > 0.8f ? 2 : radius > 0.74f ? 4 : radius < 0.6f ? 1 : 3;
                picture.Put(column, row, ramp[tone]);
            }
        }
        picture.InkAround(ramp[0]);
    }

    /// <summary>Everything is drawn towards the middle.</summary>
    private static void Intake(Frame frame, Half half)
    {
        for (var i = 0; i < 18; i++)
        {
            // Staggers the starts: a share of 0 runs from progress 0 to 0.71, a share of 1 from
            // 0.29 to 1.
            var age = frame.Progress * 1.4f - Hash.Share(i, 1) * 0.4f;
            if (age is <= 0 or >= 1) continue;
            var (sine, cosine) = MathF.SinCos(i * 2.4f + age * 1.6f);
            // Motes below the middle belong to the front half and the others to the back, so none
            // is drawn twice.
            if (sine > 0 != (half == Half.Front)) continue;
            for (var trail = 0; trail < 6; trail++)
            {
                // The square makes the fall quicken: 22.5 pixels out at age 0.5, 5.7 at 0.9. Trail
                // dots use earlier ages and so lie farther out.
                var way = 30 * (1 - (age - trail * 0.02f) * (age - trail * 0.02f));
                frame.Picture.Dot(32 + way * cosine, 32 + way * 0.8f * sine, Palette.Mana[trail == 0 ? 5 : trail < 3 ? 4 : 3]);
            }
        }
        if (half == Half.Front && frame.Progress > 0.7f) frame.Picture.Star(32, 32, 16 * MathF.Sin(frame.Part(0.7f, 1) * MathF.PI) + 1, Palette.Mana);
    }

    /// <summary>Three hammer blows, each with its flash, then steam.</summary>
    private static void Forge(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            var heat = EaseOut(frame.Part(0, 0.15f)) * (1 - Smooth(frame.Part(0.6f, 0.95f)));
            // The added 0.1 keeps the radii above zero while heat is 0. The larger, darker
            // ellipses go first so that the smaller ones stay visible.
            picture.Ellipse(48, Foot, 30 * heat + 0.1f, 10 * heat + 0.1f, Palette.Fire[1]);
            picture.Ellipse(48, Foot, 25 * heat + 0.1f, 8 * heat + 0.1f, Palette.Fire[2]);
            picture.Ellipse(48, Foot, 17 * heat + 0.1f, 5.4f * heat + 0.1f, Palette.Fire[3]);
            return;
        }
        for (var blow = 0; blow < 3; blow++)
        {
            // The blows overlap: 0.08 to 0.42, 0.26 to 0.60 and 0.44 to 0.78.
            var strike = frame.Part(0.08f + blow * 0.18f, 0.42f + blow * 0.18f);
            if (strike is <= 0 or >= 1) continue;
            picture.Sparks(48, 52, strike, Palette.Fire, 12 + 3 * blow, 30 + 5 * blow, blow, 16);
            if (strike < 0.16f) picture.Star(48, 50, 22 + 4 * blow - 60 * strike, Palette.Fire);
        }
        var steam = frame.Part(0.55f, 1);
        if (steam <= 0) return;
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[8];
        for (var i = 0; i < puffs.Length; i++)
        {
            // Across, height, size and a last share that starts between 0.68 and 0.78, so the
            // puffs do not all change at once.
            puffs[i] = (
                48 + (i - 3.5f) * 8 * EaseOut(steam),
                Foot - 6 - Hash.Between(10, 40, i, 2) * EaseOut(steam, 1.5f),
                Hash.Between(4, 7.5f, i, 3) * EaseOut(steam * 3),
                frame.Part(0.68f + 0.1f * Hash.Share(i, 4), 1));
        }
        picture.Cloud(puffs, new Ramp("7E7A8E A8A6B4 D0D0D4 F4F4F0"));
    }
}
