/*
 * Paints the bust of one sitter and pairs it with face colours and an expression for each mood.
 * Bust starts a new easel at each call and works from back to front: collar, back hair, gown,
 * neck, then head with front hair and crown. That order is what hides the edges of the earlier
 * masses, so a step moved up or down would show through or be covered. Crown and the smaller
 * stamps draw their letters from the same legend, Jewels.
 */
using Atelier.Painting;

namespace Atelier.Portraits;

/// <summary>Courteous appetite: a collar like a shell, crimson and violet.</summary>
internal static class BloodQueen
{
    /// <summary>
    /// Rows are 30 characters wide, and a row of another length would shift its right half. The
    /// indentation of the closing quotes is stripped from every row.
    /// </summary>
    public const string Crown = """
        ..............0A..............
        .............0ABC.............
        .............ABBC.............
        ......A.......BC.......C......
        .....ABC.....ABBC.....BCD.....
        ..A..ABC.....AJKC.....BCD..C..
        .ABC..B......BKLC......C..BCD.
        ..B..ABB....ABBCCC....BCC..C..
        ..BB.AJKC...AB..CC...BJKC.BC..
        ..ABBBKLCB.ABB..BCC.BBKLCBCD..
        ..0ABBBBBBABBBBBBCCCBBCCCCCD..
        ..ABJKBBBJKBBBJKBBCJKCCCJKCD..
        ..ABKLBBBKLBBBKLBCCKLCCCKLDD..
        ..CCCCCCCCCCCCCDDDDDDDDDDDEE..
        ...EEEEEEEEEEEEEEEEEEEEEEEE...
        """;

    /// <summary>
    /// Tones run from dark to light. The collar's Tone returns 0 to 5, so Silk must keep six
    /// colours.
    /// </summary>
    private static readonly Ramp
        Silk = new("2C0C20 4D122F 7B1B3A AE2941 E0443F FF8A62"),
        Hair = new("170F24 281939 3D2857 624786 A88AC4"),
        Gold = new("56342C 8E5A34 C98D3C F0C258 FFF0B0 FFFFFF");

    public static readonly Legend Jewels = Legend.Jewellery(new Ramp("56342C 56342C 8E5A34 C98D3C F0C258 FFF0B0"), new Ramp("6E1030 6E1030 6E1030 C42040 FF6A5A"));

    public static readonly Sitter Sitter = new("bloodQueen", Bust,
        new Face(Face.Colours(Palette.Skin, Anatomy.Ink, "2A0A18 A81838 FF5A4A", "7A3358 A8506E", "741838 C2334A FF8E86"), Anatomy.Ink),
        new(Expression.Quiet)
        {
            [Mood.Default] = new(Brows.Calm, Eyes.Lidded, Mouths.Smirk),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.Glare, Mouths.Snarl),
            [Mood.Shocked] = new(Brows.Raised, Eyes.Wide, Mouths.Gasp),
            [Mood.Terrified] = new(Brows.Worried, Eyes.Pinned, Mouths.Wail),
            [Mood.Happy] = new(Brows.Happy, Eyes.Smiling, Mouths.Beam),
        })
    { Wall = "1C0E22 2A1530 3E2240" };

    private static Easel Bust()
    {
        var easel = new Easel();
        PaintCollar(easel);
        easel.Mass("31,58 34,40 58,34 82,40 84,58 72,74 44,76", Hair[1]);
        PaintGown(easel);
        PaintNeck(easel);
        PaintHead(easel);
        return easel;
    }

    /// <summary>Pleats round one point behind the neck, a scalloped edge, dark in its depth.</summary>
    private static void PaintCollar(Easel easel)
    {
        const float x = 55, y = 88, pleats = 46;
        (bool Inside, bool Raised, float Rim) At(float column, float row)
        {
            // Turns the angle round (55, 88) into a pleat number, each pleat about 7.8 degrees
            // wide. The count must be even, or two like pleats would meet left of the centre,
            // where Atan2 jumps.
            var turn = MathF.Atan2(row - y, column - x) / MathF.Tau * pleats;
            // An ellipse 53 wide and 82 high from its centre, with 1 at the outline; the scallops
            // below pull the edge in to 0.955 at most, one scallop to two pleats.
            var away = MathF.Sqrt((column - x) * (column - x) / (53 * 53) + (row - y) * (row - y) / (82 * 82));
            var edge = 0.955f + 0.045f * MathF.Abs(MathF.Sin(turn * MathF.PI / 2 + 0.8f));
            // The bit test also works for negative pleats. At column 15, row 60 the angle is -145
            // degrees and turn is -18.5, so the pleat is -19, odd and therefore sunk.
            return (away <= edge && row < 100, ((int)MathF.Floor(turn) & 1) == 0, edge - away);
        }

        var collar = easel.Mass((column, row) => At(column, row).Inside, Silk[3]);
        collar.Fill((column, row) =>
        {
            var pleat = At(column, row);
            return Silk[Tone(column, row, pleat.Raised, pleat.Rim < 0.07f)];
        }).Ink(Anatomy.Ink);

        static int Tone(float column, float row, bool raised, bool rim)
        {
            // Grows to the right and downwards, so low values are the lit upper left. Column 15,
            // row 60 gives -32 - 12.6 = -44.6: tone 2 in a sunk pleat, 4 on a raised one away from
            // the rim.
            var shade = (column - x) * 0.8f + (row - y) * 0.45f;
            // An ellipse round (55, 60), with radii 40 and 47, darkens the collar behind the head.
            var deep = (column - 55) * (column - 55) / 1600 + (row - 60) * (row - 60) / 2209 < 1;
            if (!raised) return deep ? 0 : shade > 4 ? 1 : 2;
            if (deep) return 1;
            if (rim) return shade < -30 ? 5 : shade > 20 ? 3 : 4;
            return shade > 4 ? 2 : shade < -42 ? 4 : 3;
        }
    }

    private static void PaintGown(Easel easel)
    {
        var bodice = easel.Mass("30,118! 33,100 42,96! 55,106 72,96! 80,100 83,118!", Hair[1]).Ink(Anatomy.Ink);
        var left = easel.Mass("2,118! 4,106 14,97 28,95 38,100 40,118!", Silk[3]);
        var right = easel.Mass("72,118! 74,100 84,95 98,97 108,106 110,118!", Silk[2]);
        // The dark line goes down first, 2 to the right, so the gold over it leaves a shadow on
        // one side. The right sleeve does the same, one tone darker.
        foreach (var slash in new[] { "7,104 6,118", "15,99 14,118", "24,97 24,118", "32,98 33,118" }) left.Line(Shift(slash, 2), Silk[1], 2).Line(slash, Gold[2], 2);
        foreach (var slash in new[] { "80,98 79,118", "89,97 89,118", "98,99 99,118", "105,104 107,118" }) right.Line(Shift(slash, 2), Silk[0], 2).Line(slash, Gold[1], 2);
        left.Line("8,100 18,96 30,96", Silk[4], 2).Ink(Anatomy.Ink);
        right.Ink(Anatomy.Ink);
        // The first digit of the starting x picks the tone, so only the lace that starts at 60 is
        // darker; moving a lace can change its colour.
        foreach (var lace in new[] { "53,109 60,113", "60,109 53,113", "54,114 59,117", "59,114 54,117" }) bodice.Line(lace, Gold[lace[0] == '5' ? 2 : 1]);
    }

    /// <summary>
    /// Moves every point sideways: "7,104 6,118" by 2 becomes "9,104 8,118". Only coordinates are
    /// written back, so a "!" mark would be lost.
    /// </summary>
    private static string Shift(string points, int by) => string.Join(' ', Easel.Knots(points).Select(point => $"{point.Item1 + by},{point.Item2}"));

    private static void PaintNeck(Easel easel)
    {
        var neck = easel.Neck(Palette.Skin);
        neck.Shade("46,86 56,90 68,87 68,90 57,94 46,90", Anatomy.Ink).Line("46,88 57,92 68,88", Gold[2]);
        easel.Stamp(55, 91, ".ABC./AJJKC/BJKLC/BKLLC/.CKD./..D..", Jewels);
    }

    private static void PaintHead(Easel easel)
    {
        easel.Head(Palette.Skin);

        // Both halves of the hair start at 60,45 and end at 60,33, so they meet in a parting
        // without a gap. They come after the head, to cover its top, and before the crown, which
        // sits on them.
        var near = easel.Mass("60,45! 54,42 46,46 42,53 41,62 37,67 30,61 26,49 27,37 33,27 43,22 54,24 60,33!", Hair[2]).Ink(Anatomy.Ink);
        var far = easel.Mass("60,45! 66,41 73,44 76,54 81,61 87,51 88,38 83,28 74,22 65,25 60,33!", Hair[2]).Ink(Anatomy.Ink);
        near.Shade("29,52 29,38 37,28 50,25 56,28 44,31 36,39 34,54", Hair[3])
            .Line("32,44 35,35 43,29", Hair[4], 2)
            .Line("37,64 38,50 45,41 56,36", Hair[1]).Line("33,60 34,47 41,36 53,31", Hair[1]);
        far.Shade("90,36 88,54 81,62 78,52 80,40 74,30 80,26", Hair[1])
            .Line("66,30 73,32 78,39", Hair[3], 2).Line("64,38 71,39 76,46", Hair[1]);

        easel.Jewel(44, 14, Crown, Jewels, Anatomy.Ink);
        easel.Stamp(38, 67, ".B./ABC/JKL/.K.", Jewels);
    }
}
