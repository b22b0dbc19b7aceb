/*
 * Paints the bust for "divire" and binds it, as a Sitter, to face colours, moods and wall colours.
 * Bust layers one Easel from back to front: cape, coat, neck, cravat, ear, head and hair, so a
 * later shape hides the edges of an earlier one. The cape's lining gets its colour from a formula
 * per pixel; the other shapes are typed outlines with clipped shading. Ramps, Jewels and Fangs are
 * static fields that initialise in text order and must stay above the Sitter that reads them.
 */
using Atelier.Painting;

namespace Atelier.Portraits;

/// <summary>A vampire and a perfectionist, offended by noise: a cape like a spire, black and violet.</summary>
internal static class Divire
{
    /// <summary>
    /// Skin and Silk have six steps, Black and Linen five, so 4 is the last index for those two.
    /// </summary>
    private static readonly Ramp
        Skin = new("2E2444 5A4878 9484AC C6B8D2 E8E0EC FCFAFC"),
        Silk = new("160C28 2A1748 472A74 6C42A4 9C6CD4 D0A8F4"),
        Black = new("08060E 12101C 201C2E 342E46 544C6C"),
        Linen = new("4C4668 8E88A8 C8C4D6 F0EEF4 FFFFFF");

    /// <summary>
    /// The stone shares two violets with Silk, steps 1 and 2, which ties it to the lining. Its
    /// first two steps are equal, so the darkest shades merge.
    /// </summary>
    private static readonly Legend Jewels = Legend.Jewellery(Palette.Steel, new Ramp("2A1748 2A1748 472A74 8A4CD0 D8A8FF"));

    /// <summary>
    /// Uses the letters of Face.Colours: 'q' and 'h' for lips, 'd' for the open mouth, 't' for the
    /// two fangs, 's' for the shadow below. Face centres a mouth by the length of its first row: 13
    /// columns at x 61 start at 61 - 6 = 55.
    /// </summary>
    private static readonly string Fangs = """
        qqqqqqqqqqqqq
        .qdtdddddtdq.
        .qdtdddddtdq.
        ..qddddddddq.
        ..qdhhhhhdq..
        ...qqqqqqq...
        ....sssss....
        """;

    /// <summary>
    /// Of the five eye pairs set here, Narrow is the one that shows the lid colours; the others
    /// have no 'm' or 'l'. Brows take Black[0] instead of the ink used for the face.
    /// </summary>
    public static readonly Sitter Sitter = new("divire", Bust,
        new Face(Face.Colours(Skin, Anatomy.Ink, "2A1048 7A3CC0 D48CFF", "6C5C8C 9484AC", "4A2C58 845C90 B498BC"), Black[0]),
        new(Expression.Quiet)
        {
            [Mood.Default] = new(Brows.Askew, Eyes.Narrow, Mouths.Line),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.PlainGlare, Fangs),
            [Mood.Shocked] = new(Brows.Raised, Eyes.PlainWide, Mouths.Gasp),
            [Mood.Terrified] = new(Brows.Worried, Eyes.PlainPinned, Mouths.Wail),
            [Mood.Happy] = new(Brows.Happy, Eyes.PlainSmiling, Fangs),
        })
    { Wall = "1C1428 2C2040 4A3A64" };

    private static Easel Bust()
    {
        var easel = new Easel();
        PaintCape(easel);
        PaintCoat(easel);
        easel.Neck(Skin);
        PaintCravat(easel);
        // A pointed ear, then the head over its root.
        easel.Mass("42,60! 36,54 31,40! 38,46 44,50!", Skin[3]).Shade("40,58 36,52 34,45 40,50", Skin[2]).Ink(Skin[0]);
        // Passes its own outline in place of the default head. The shade is clipped to that
        // outline, so its points may lie roughly.
        easel.Head(Skin, "39,42 47,33 62,31 73,37 76,47 75,58 72,67 66,76 61,81 56,79 47,71 41,62 38,52")
            .Shade("42,64 48,68 52,75 46,72", Skin[3]);
        PaintHair(easel);
        return easel;
    }

    /// <summary>A lancet arch: black outside, ribbed silk inside.</summary>
    private static void PaintCape(Easel easel)
    {
        // The lower points lie at 118, beyond the last row 115, so the cape runs off the picture
        // instead of ending in an edge.
        easel.Mass("57,0! 44,16 32,36 21,62 12,84 3,97! 30,118! 84,118! 110,97! 101,84 92,62 81,36 70,16", Black[2])
            .Shade("57,0 70,16 81,36 92,62 112,98 100,118 86,90 78,50", Black[1])
            .Line("55,2 43,17 31,37 20,63 11,85 3,97", Silk[3]).Line("53,8 40,30 28,58 17,84 8,97", Black[4]).Ink(Anatomy.Ink);
        // Follows the cape's outline a few pixels further in, which leaves a black rim. The flat
        // colour given here is replaced by the Fill below.
        var lining = easel.Mass("57,6! 46,21 35,40 25,64 16,84 9,96! 34,118! 80,118! 104,96! 97,84 88,64 78,40 68,21", Silk[2]);
        lining.Fill((x, y) =>
        {
            // Ribs fan out from (57, 104) in 56 sectors, alternately dark and light. Floor is
            // needed because angles above that centre are negative: a plain cast would round both
            // -0.5 and 0.5 to 0 and make one rib twice as wide.
            var rib = ((int)MathF.Floor(MathF.Atan2(y - 104, x - 57) / MathF.Tau * 56) & 1) == 0;
            // An ellipse about 26 pixels by 44 from its centre, the dark hollow behind the head.
            var deep = (x - 57) * (x - 57) / 680 + (y - 62) * (y - 62) / 1900 < 1;
            var shade = (x - 57) * 0.8f + (y - 60) * 0.3f;
            // The hollow takes step 1, the rest 4 to 2 from upper left to lower right, and a rib
            // takes one off. At (30, 40), outside the hollow, shade is -27.6, which gives 4, or 3
            // on a rib.
            return Silk[Math.Max(0, (deep ? 1 : shade < -16 ? 4 : shade < 10 ? 3 : 2) - (rib ? 1 : 0))];
        }).Ink(Anatomy.Ink);
    }

    private static void PaintCoat(Easel easel)
    {
        // Seams are a black stroke two wide with a violet line two pixels further out; the far one
        // uses a darker violet.
        easel.Mass("2,118! 6,104 20,97 42,95! 58,108 74,95! 94,97 106,104 110,118!", Black[2])
            .Shade("4,116 9,105 22,99 38,97 38,101 22,104 12,112", Black[4])
            .Shade("70,94 112,98 112,118 66,118", Black[1])
            .Line("30,97 44,118", Black[0], 2).Line("86,97 72,118", Black[0], 2)
            .Line("28,98 42,118", Silk[3]).Line("88,98 74,118", Silk[2]).Ink(Anatomy.Ink);
    }

    /// <summary>Starched, folded and perfectly even.</summary>
    private static void PaintCravat(Easel easel)
    {
        // The three folds are the same V moved down by seven rows, with their low points at 99,
        // 106 and 113. Move them together or the spacing breaks.
        easel.Mass("44,86! 58,91 72,86! 75,96 70,110 58,118! 46,110 41,96", Linen[3])
            .Shade("60,88 76,84 76,112 58,120", Linen[2])
            .Line("45,94 58,99 72,94", Linen[1]).Line("45,101 58,106 71,101", Linen[1]).Line("48,108 58,113 68,108", Linen[1])
            .Line("58,99 58,118", Linen[1]).Ink(Anatomy.Ink);
        easel.Jewel(55, 92, ".ABBC./AJJKKD/BJKKLD/BKKLLD/.CDDD.", Jewels, Anatomy.Ink);
    }

    private static void PaintHair(Easel easel)
    {
        // One closed outline: from the peak on the forehead at (60, 47) round the near temple,
        // over the crown, down the far side and back. It comes after the head so that it covers
        // the skull's edge.
        easel.Mass("60,47! 55,40 48,40 44,46 43,58 40,60! 37,50 36,38 42,27 55,21 68,23 77,31 80,42 79,56 76,58! 75,46 70,40 65,40", Black[2])
            .Shade("66,22 82,32 82,58 76,52 74,40 68,34", Black[1])
            .Shade("39,42 43,30 54,24 64,25 62,28 52,30 45,37 43,46", Black[3])
            .Line("42,36 47,29 56,26", Black[4], 2).Line("70,29 75,35", Black[3])
            .Line("59,42 58,32 62,24", Black[0]).Line("53,38 51,31 56,24", Black[0]).Line("66,38 68,30", Black[0])
            .Ink(Anatomy.Ink);
    }
}
