/*
 * Paints a veiled, crowned bust with a tear and pairs it with a face and five moods. Bust layers
 * the picture from back to front: the veil behind, loose hair, gown, neck and pendant, head, front
 * hair, then the veil's two front halves with the crown. Light falls from the left, so near halves
 * take lighter shades than far ones. MimicQueen reuses both the sitter and the bust.
 */
using Atelier.Painting;

namespace Atelier.Portraits;

/// <summary>Sighs in weather reports: a veil like a wet tent, slate, and one tear.</summary>
internal static class MelancholicQueen
{
    private static readonly Ramp
        Skin = new("352F4A 625474 9A8298 CBB2BC E8D8D8 FAF2EE"),
        Veil = new("12151F 1D2433 2E394E 465672 687D98 9FB2C2"),
        Hair = new("12101C 221E30 383149 564D68 847A94");

    /// <summary>
    /// Jewellery reads the gem ramp at 4, 3 and 2 only, so J is A8D4E8, K is 5C8CB4 and L is
    /// 34567C; the first two entries just fill the places below them.
    /// </summary>
    private static readonly Legend Jewels = Legend.Jewellery(new Ramp("211E2E 3A3648 5E5868 8A828A B8AEA8 E6DCCC"), new Ramp("1C2C48 1C2C48 34567C 5C8CB4 A8D4E8"));

    public static readonly Sitter Sitter = new("melancholicQueen", Bust,
        new Face(Face.Colours(Skin, Anatomy.Ink, "1A2238 46688C 8CB4CC", "545070 8A84A4", "5A3450 946078 C8A0AC"), Hair[0]),
        new(Expression.Quiet)
        {
            [Mood.Default] = new(Brows.Sad, Eyes.Drooping, Mouths.Down),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.Glare, Mouths.Frown),
            [Mood.Shocked] = new(Brows.Raised, Eyes.Wide, Mouths.Gasp),
            [Mood.Terrified] = new(Brows.Worried, Eyes.Pinned, Mouths.Wail),
            [Mood.Happy] = new(Brows.Sad, Eyes.Smiling, Mouths.Soft),
        })
    { Wall = "12141E 1C2030 2C3446" };

    public static Easel Bust()
    {
        var easel = new Easel();
        // The front halves in PaintVeil repeat this outline, such as 19,58 20,36 32,16 on the left
        // and 96,60 94,36 82,15 on the right. Move the points in both places, or the back veil
        // will show beyond the front.
        easel.Mass("0,118! 4,98 16,80 19,58 20,36 32,16 56,7 82,15 94,36 96,60 100,82 109,100 112,118!", Veil[2])
            .Shade("70,10 98,30 100,80 114,118 80,118 84,70 80,34", Veil[1])
            .Ink(Anatomy.Ink);
        // This hair gets no ink, and the gown drawn next covers its lower end.
        easel.Mass("30,118! 33,90 30,56 36,36 58,28 78,34 86,56 82,90 88,118!", Hair[1]);
        easel.Mass("28,118! 33,102 42,95! 58,107 74,95! 82,102 88,118!", Hair[2]).Shade("60,94 92,98 92,118 62,118", Hair[1]).Line("41,97 58,111 75,97", Veil[3], 2).Line("42,96 58,109 74,96", Veil[5]).Line("58,112 58,118", Veil[2]).Line("48,104 44,118", Hair[1]).Ink(Anatomy.Ink);
        easel.Neck(Skin);
        easel.Stamp(56, 88, ".A.../.B.C./..JK./.JKL./.KLL./..L..", Jewels);
        easel.Head(Skin).Shade("36,30 80,30 80,44 70,47 58,45 48,49 42,58 38,66", Skin[2]);
        PaintHair(easel);
        PaintVeil(easel);
        // The tear comes last so that neither hair nor veil can cover it. MimicQueen stamps a star
        // at the same height, 63, on the other side of the face.
        easel.Stamp(46, 63, "..w../..w../.ww../.wib./wiibb/wibbb/.bbb.", new Legend(('w', Palette.Ice[5]), ('i', Palette.Ice[4]), ('b', Palette.Ice[2])));
        return easel;
    }

    private static void PaintHair(Easel easel)
    {
        // The hair parts at x 60: this half takes lights of Hair 3, the other only shadows of Hair
        // 1.
        easel.Mass("60,34! 52,38 45,46 41,58 40,74 42,92 36,100 32,84 32,58 38,38 52,28 60,29!", Hair[2])
            .Shade("33,70 34,48 42,34 54,29 46,37 38,50 38,78", Hair[3]).Line("55,34 44,44 38,60 38,86", Hair[1]).Ink(Anatomy.Ink);
        easel.Mass("60,34! 68,37 75,46 78,58 78,76 80,94 86,98 86,60 80,38 70,29 60,29!", Hair[2])
            .Shade("80,40 88,60 88,100 80,90 80,60", Hair[1]).Ink(Anatomy.Ink);
    }

    /// <summary>The front edges fall from a bent crown and hang like wet cloth.</summary>
    private static void PaintVeil(Easel easel)
    {
        var near = easel.Mass("60,27! 48,30 38,40 34,56 35,78 30,98 27,118! 0,118! 4,98 16,80 19,58 20,36 32,16 56,7 60,10!", Veil[3])
            .Shade("2,118! 7,98 19,80 22,58 24,38 35,20 52,12 54,18 40,27 31,44 30,66 26,90 16,118!", Veil[4])
            .Shade("20,70 24,40 34,24 48,15 48,18 37,28 29,44 26,70 20,92 10,108 14,90", Veil[5])
            .Line("50,22 38,34 32,54 32,78 25,104 23,118", Veil[2]).Line("30,84 20,106 17,118", Veil[2]).Line("12,92 7,118", Veil[2]);
        near.Ink(Anatomy.Ink);
        var far = easel.Mass("60,27! 71,30 79,39 84,56 84,78 90,98 94,118! 112,118! 109,100 100,82 96,60 94,36 82,15 56,7 60,10!", Veil[2])
            .Shade("74,14 88,22 97,42 98,62 102,84 114,118 98,118 92,86 91,54 84,32", Veil[1])
            .Shade("62,12 74,15 84,28 80,32 72,22 62,19", Veil[3])
            .Line("68,24 80,34 88,54 88,78 96,104 99,118", Veil[1]).Line("94,72 102,98 105,118", Veil[0]);
        far.Ink(Anatomy.Ink);
        // The crown is 26 columns wide, x 45 to 70, and lies over the place where the two veil
        // halves meet at the top.
        easel.Jewel(45, 6, """
            ..........A...............
            .........ABC..............
            ..A.......BC......A.......
            .ABC.....ABBC....ABC....C.
            ..BC.....AJKC.....BC...BCD
            ..ABC...ABKLCC...BBC....C.
            ..AJKC.AB...CCC.BJKC...CC.
            ..ABKLBBBBBBBCCCCKLCC.CCD.
            ...ABBBBBBBBCCCCCCCCCCCD..
            ...AJKBBBJKBBCJKCCCJKCDD..
            ....CKLCCCKLCCDKLDDDKLDE..
            .....CCCCCCCCDDDDDDDDDE...
            """, Jewels, Anatomy.Ink);
    }
}
