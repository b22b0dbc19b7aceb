/*
 * Paints a bust and pairs it with a face palette and five expressions. Sitter.Paint calls Bust
 * once, then copies that easel for each mood and draws the features on the copy, so the bust
 * itself must stay without eyes or mouth. Bust works from back to front on one easel: moon, back
 * hair, gown, neck, collar, head, then front hair and crown. Changing that order changes what
 * covers what.
 */
using Atelier.Painting;

namespace Atelier.Portraits;

/// <summary>Gentle and exact: a crescent moon for a collar, ice and silver.</summary>
internal static class SilverQueen
{
    /// <summary>
    /// Tones run from dark to light. Hair has five where Skin and Night have six, so Hair[4] is its
    /// last. Skin and Hair must stay above Sitter, whose initializer reads them, because static
    /// fields are set in textual order.
    /// </summary>
    private static readonly Ramp
        Skin = new("4A3458 7E5478 B98298 E4B8BE F8DEDA FFF6F2"),
        Hair = new("2E3556 566691 8EA2C6 C4D4E8 F4FAFF"),
        Night = new("141A3C 20305E 34548C 5484B8 86C6E6 C8EEF4");

    private static readonly Legend Jewels = Legend.Jewellery(Palette.Steel, new Ramp("16204A 16204A 2A4E8A 4B8BC4 A8E4F4"));

    public static readonly Sitter Sitter = new("silverQueen", Bust,
        new Face(Face.Colours(Skin, Anatomy.Ink, "16204A 3A7AB8 9CDCF4", "5A6AA0 9CB4DC", "8A3A58 D0708A FFC0C4"), Hair[0]),
        new(Expression.Quiet)
        {
            [Mood.Default] = new(Brows.Calm, Eyes.Gentle, Mouths.Soft),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.Glare, Mouths.Frown),
            [Mood.Shocked] = new(Brows.Raised, Eyes.Wide, Mouths.Gasp),
            [Mood.Terrified] = new(Brows.Worried, Eyes.Pinned, Mouths.Wail),
            [Mood.Happy] = new(Brows.Happy, Eyes.Smiling, Mouths.Beam),
        })
    { Wall = "10142C 182040 26305A" };

    private static Easel Bust()
    {
        var easel = new Easel();
        PaintMoon(easel);
        easel.Mass("24,118! 27,82 24,50 33,27 58,20 82,28 90,50 86,82 92,118!", Hair[1])
            .Line("30,60 31,90 28,116", Hair[0]).Line("84,60 83,90 87,116", Hair[0]).Ink(Anatomy.Ink);
        PaintGown(easel);
        easel.Neck(Skin);
        easel.Stamp(54, 86, "A.......C/.BAAAACC./...AJC.../...JKL.../....L....", Jewels);
        easel.Head(Skin);
        PaintHair(easel);
        return easel;
    }

    private static void PaintMoon(Easel easel)
    {
        static float Away(float x, float y, float middleX, float middleY) => MathF.Sqrt((x - middleX) * (x - middleX) + (y - middleY) * (y - middleY));
        // Distance to the nearer edge of the crescent, which lies inside a disc of radius 55 and
        // outside one of radius 41; it is negative beyond either edge. At (6, 40) the two terms
        // are about 2.5 and 26.7, so the depth is 2.5 and the pixel falls in the steel rim.
        static float Depth(float x, float y) => Math.Min(55 - Away(x, y, 56, 56), Away(x, y, 73, 50) - 41);

        var moon = easel.Mass((x, y) => Depth(x, y) >= 0, Night[2]);
        moon.Fill((x, y) =>
        {
            var depth = Depth(x, y);
            var shade = (x - 56) * 0.8f + (y - 58) * 0.45f;
            if (depth < 2.6f) return Palette.Steel[shade < -18 ? 5 : shade < 14 ? 4 : 3];
            if (depth < 3.8f) return Night[0];
            // Cuts a full turn round the inner disc's centre into 64 rays and lifts the even ones
            // by a tone. An even count keeps the alternation unbroken where the angle jumps from
            // pi to minus pi. The index runs from 1 to 4.
            var ray = MathF.Atan2(y - 50, x - 73) / MathF.Tau * 64;
            var lifted = ((int)MathF.Floor(ray) & 1) == 0;
            return Night[(shade < -34 ? 3 : shade < 0 ? 2 : 1) + (lifted ? 1 : 0)];
        }).Ink(Anatomy.Ink);
        foreach (var (x, y) in new[] { (6, 40), (6, 62), (14, 20), (14, 82) }) easel.Stamp(x, y, "..A../.ABC./AB0CD/.CCD./..D..", Jewels);
    }

    private static void PaintGown(Easel easel)
    {
        var gown = easel.Mass("6,118! 12,105 28,97 41,94! 58,106 75,94! 90,97 102,105 108,118!", Night[3])
            .Shade("66,92 112,96 112,120 62,120 64,108", Night[2])
            .Shade("86,92 112,98 112,120 94,120", Night[1])
            .Shade("8,110 18,101 32,97 34,101 20,106 12,116", Night[4])
            .Line("38,96 42,106 46,118", Night[1]).Line("80,98 77,108 74,118", Night[0]);
        // Follows the neckline cut into the gown's outline at 41,94, 58,106 and 75,94, so a new
        // neckline needs both lines moved too.
        gown.Line("40,95 58,108 76,95", Palette.Steel[4], 2).Line("41,98 58,111 75,98", Palette.Steel[2]);
        gown.Ink(Anatomy.Ink);
        easel.Jewel(54, 106, "...A.../.A.B.C./..BJC../ABJKLCD/..CLC../.C.D.D./...D...", Jewels, Anatomy.Ink);
    }

    private static void PaintHair(Easel easel)
    {
        // Both locks start at 62,38 and end at 61,22, so they meet in one parting; move those
        // points together.
        var near = easel.Mass("62,38! 55,43 47,46 42,52 40,62 42,80 41,96 37,110 33,118! 23,118! 27,100 30,80 28,56 30,37 40,25 52,20 61,22!", Hair[2]).Ink(Anatomy.Ink);
        var far = easel.Mass("62,38! 69,42 74,47 77,56 77,68 79,84 82,100 86,118! 93,118! 89,96 86,78 88,54 84,34 74,23 61,22!", Hair[2]).Ink(Anatomy.Ink);
        near.Shade("27,60 28,38 39,25 56,20 60,28 45,33 36,45 35,70 37,92 30,118 20,118", Hair[3])
            .Shade("31,53 33,41 40,33 51,28 52,31 42,38 37,48 36,55", Hair[4])
            .Line("60,33 50,40 42,46 38,58 39,74 40,90 36,106", Hair[1]).Line("35,62 36,84 31,108", Hair[1]).Line("57,25 45,31 37,42", Hair[2]);
        far.Shade("92,40 92,60 88,80 96,118 86,118 80,90 80,60 82,46", Hair[1])
            .Shade("66,26 76,30 82,40 80,44 72,34 65,30", Hair[3])
            .Line("66,33 75,42 80,56 80,76 84,96", Hair[1]);
        easel.Jewel(51, 10, """
            .........0.........
            .........A.........
            ........AJB........
            ........AJC........
            ...A....JKC....C...
            ...B...AJKLC...C...
            A..AC..BJKLC..BC..C
            BA.AJC.BJKLC.BJC.CD
            .BBBKLBBBKLCCCKLCD.
            ..ABBBBBBCCCCCCDD..
            ...CCCCCDDDDDDDD...
            """, Jewels, Anatomy.Ink);
    }
}
