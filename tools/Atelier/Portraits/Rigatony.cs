/*
 * Paints a cook from discs and soft shapes and pairs him with a face and five moods. Bust draws
 * the jacket with its buttons and scarf first, then the head, cheeks, ear, nose and moustache, and
 * the hat at the end. Eyes and mouth are not part of the bust: the face supplies them at the
 * positions set in Sitter, which therefore have to follow the head when it moves.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>Cooks for both armies and gossips about both: two circles, a tall hat, and pasta for a moustache.</summary>
internal static class Rigatony
{
    private const string Pasta = """
        ..AAA.AAAAAAAAA...AAAAAAAAA.AAA..
        .AHHHABBDBBDBBDB.BDBBDBBDBBAHHHA.
        AHHHHHABDBBDBBDBBBDBBDBBDBAHHHHHA
        AHHHHHABDBBDBBDBBBDBBDBBDBAHHHHHA
        AHHHHHACDCCDCCDC.CDCCDCCDCAHHHHHA
        .AHHHACCDCCDCCDC.CDCCDCCDCCAHHHA.
        ..AAA.EEEEEEEEE...EEEEEEEEE.AAA..
        """;

    private static readonly Ramp
        Skin = new("5C2A30 9C4C48 D07C64 F0AC86 FED2AC FFECD6"),
        Linen = new("4A4058 8C86A0 C0BCCC E6E4EA FFFDF8"),
        Tomato = new("4A0C1C 8C1C24 CC3A2C F0684C FFA684");

    /// <summary>
    /// A to E run from light to dark dough, and H is the dark hollow at the tube ends.
    /// </summary>
    private static readonly Legend Dough = new(('A', Color32.Hex("FFF0B4")), ('B', Color32.Hex("F6D27C")), ('C', Color32.Hex("E0A84E")), ('D', Color32.Hex("C4843C")), ('E', Color32.Hex("9A5C34")), ('H', Color32.Hex("5A2E28")));

    /// <summary>
    /// The moods start from QuietWithMoustache, and their mouths are the ones without an upper lip.
    /// Mouth is set at y 77 because the moustache fills rows 69 to 75.
    /// </summary>
    public static readonly Sitter Sitter = new("rigatony", Bust,
        new Face(Face.Colours(Skin, Anatomy.Ink, "2A1420 7A4A2C C48A50", "D07C64 F0AC86", "7A2028 C4483C F08A70"), Color32.Hex("4A2420")) { Near = (39, 63), Far = (65, 62), Mouth = (60, 77) },
        new(Expression.QuietWithMoustache)
        {
            [Mood.Default] = new(Brows.Happy.Thick, Eyes.Plain, Mouths.Hidden),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.PlainGlare, Mouths.Shout),
            [Mood.Shocked] = new(Brows.Raised.Thick, Eyes.PlainWide, Mouths.Oh),
            [Mood.Terrified] = new(Brows.Worried, Eyes.PlainPinned, Mouths.Chatter),
            [Mood.Happy] = new(Brows.Happy.Thick, Eyes.PlainSmiling, Mouths.Laugh),
        })
    { Wall = "10201E 18322C 28504A" };

    private static Easel Bust()
    {
        var easel = new Easel();
        PaintJacket(easel);
        // The head is a disc instead of Easel.Head. It ends at 62 + 24.5 = 86.5 and the jacket
        // begins at 137 - 49 = 88, so no neck is drawn.
        var head = easel.Disc(58, 62, 27, 24.5f, Skin[4])
            .Shade("74,34 92,50 88,80 66,92 56,88 70,78 76,62", Skin[3])
            .Shade("82,44 92,56 84,80 68,92 64,87 77,76 81,60", Skin[2])
            .Shade("28,34 90,34 88,50 72,46 56,45 40,48 34,56", Skin[3]);
        // Head and ear are outlined in the darkest skin shade and the nose in the next one, which
        // keeps them softer than the ink around hat and clothes.
        head.Ink(Skin[0]);
        // The far cheek is narrower and one shade darker, as it lies on the shaded side.
        foreach (var (x, tone) in new[] { (40, 2), (78, 1) }) easel.Disc(x, 67, x < 60 ? 5 : 3.5f, 4, Skin[tone]);
        easel.Mass("33,58! 29,54 27,60 30,67 35,66", Skin[3]).Shade("31,58 34,60 33,65 30,63", Skin[1]).Ink(Skin[0]);
        easel.Mass("58,56 62,56 66,60 66,67 61,70 55,68 54,61", Skin[3]).Shade("63,57 68,62 66,70 57,70 62,66", Skin[2]).Line("58,59 57,62", Skin[5], 2).Ink(Skin[1]);
        // Pasta is 33 columns wide, so from x 44 its middle falls at about 60, the x of Mouth.
        easel.Jewel(44, 69, Pasta, Dough, Anatomy.Ink);
        PaintHat(easel);
        return easel;
    }

    private static void PaintHat(Easel easel)
    {
        easel.Mass("36,44! 36,24 30,22 25,14 30,5 40,4 47,0 58,1 68,0 77,4 87,6 91,15 86,23 80,25 80,44! 58,40", Linen[3])
            .Shade("74,2 92,4 94,22 82,28 82,46 68,46 70,26 78,18", Linen[2])
            .Shade("84,8 94,10 92,24 82,28 82,46 76,46 77,26 86,18", Linen[1])
            .Shade("30,18 28,11 33,7 42,6 50,3 54,5 44,11 40,18 40,40 37,44 37,24", Linen[4])
            .Line("44,24 43,42", Linen[2]).Line("52,22 51,40", Linen[2]).Line("60,24 60,40", Linen[2]).Line("68,22 69,40", Linen[1])
            .Line("40,20 48,23 54,17", Linen[2]).Line("60,19 67,23 75,18", Linen[1]).Ink(Anatomy.Ink);
        // The band comes after the crown of the hat and hides its lower edge as well as the top of
        // the forehead.
        easel.Mass("34,49! 34,41! 46,38 58,37 70,38 82,41! 82,49! 70,45 58,44 46,45", Linen[3])
            .Shade("66,34 86,38 86,52 68,48", Linen[2]).Line("35,42 46,39 58,38", Linen[4], 2).Ink(Anatomy.Ink);
    }

    private static void PaintJacket(Easel easel)
    {
        // Only the upper part of this large disc shows, which gives the round shoulders.
        var jacket = easel.Disc(56, 137, 54, 49, Linen[3])
            .Shade("70,84 112,100 112,118 78,118", Linen[2]).Shade("92,92 114,104 114,118 100,118", Linen[1])
            .Shade("6,116 14,104 30,94 40,92 26,102 16,118", Linen[4])
            .Line("36,96 44,108 46,118", Linen[1]).Line("20,106 24,118", Linen[2]).Line("92,106 90,118", Linen[1]);
        jacket.Ink(Anatomy.Ink);
        foreach (var (x, y) in new[] { (40, 108), (68, 108) }) easel.Jewel(x, y, ".AB./ABCC/BCCD/.CD.", new Legend(('A', Tomato[4]), ('B', Tomato[3]), ('C', Tomato[2]), ('D', Tomato[1])), Anatomy.Ink);
        // The scarf lies over the jacket but is drawn before the head, so the head would cover it
        // wherever the two meet.
        easel.Mass("34,84! 58,92 82,84! 85,92 74,98 62,100 66,112! 57,107! 50,113! 51,100 40,97 31,92", Tomato[2])
            .Shade("34,86 46,91 56,94 50,97 38,94", Tomato[3]).Shade("66,90 88,84 88,96 66,102 64,112 58,106", Tomato[1])
            .Line("52,99 57,107", Tomato[0]).Line("62,99 59,106", Tomato[0]).Ink(Anatomy.Ink);
    }
}
