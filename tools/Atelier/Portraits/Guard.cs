/*
 * Paints a helmeted bust and joins it to a face with five set moods as one sitter. The sitter
 * holds Bust as a method, so setting up the class draws nothing. Each call of Bust starts a fresh
 * easel and works from back to front: plume, armour, the dark inside of the helmet, head, then the
 * helmet with its raised visor. Later shapes cover earlier ones, so the order of the calls is the
 * depth of the picture.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>Brave, literal, apologises to doors: a square of steel with an open visor and a blue plume.</summary>
internal static class Guard
{
    /// <summary>
    /// Shades run from dark at index 0 to light at 5. Static fields are set up in the order they
    /// stand and Sitter reads Skin, so the ramps have to stay above it.
    /// </summary>
    private static readonly Ramp
        Skin = new("5A3238 96584C CC8A6C EBB48E FAD8B4 FFF0DC"),
        Steel = new("1E1C2E 3C4260 646E90 98A4BC CCD6DE F8FCF6"),
        Plume = new("14204A 23408A 3A6CB8 64A0DC A8DAF2 E8FAFF");

    private static readonly Legend Rivets = Legend.Jewellery(Palette.Brass, Palette.Sapphire);

    public static readonly Sitter Sitter = new("guard", Bust,
        new Face(Face.Colours(Skin, Anatomy.Ink, "2A2030 4E7A5A 8CC08A", "CC8A6C EBB48E", "7A3A34 B8685A E8A08A"), Color32.Hex("7A4426")),
        new(Expression.Quiet)
        {
            [Mood.Default] = new(Brows.Level, Eyes.Plain, Mouths.Line),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.PlainGlare, Mouths.Frown),
            [Mood.Shocked] = new(Brows.Raised.Thick, Eyes.PlainWide, Mouths.Gasp),
            [Mood.Terrified] = new(Brows.Worried, Eyes.PlainPinned, Mouths.Wail),
            [Mood.Happy] = new(Brows.Happy.Thick, Eyes.PlainSmiling, Mouths.Beam),
        })
    { Wall = "101A30 182848 243C64" };

    /// <summary>
    /// MimicQueen calls this too and draws a moustache on the easel it gets; nothing here keeps
    /// that easel, so the Guard's own portraits stay as they are.
    /// </summary>
    public static Easel Bust()
    {
        var easel = new Easel();
        PaintPlume(easel);
        PaintArmour(easel);
        // The dark block goes in before the head, so a gap between face and helmet reads as
        // shadow.
        easel.Block("32,26 84,26 88,80 78,92 40,92 31,82", Steel[0]);
        easel.Head(Skin, Anatomy.Strong).Shade("34,30 82,30 82,46 70,47 58,46 46,48 41,56 36,60", Skin[2]);
        PaintHelm(easel);
        return easel;
    }

    private static void PaintPlume(Easel easel)
    {
        easel.Mass("56,18! 50,8 40,2 26,2 12,9 4,22 2,40 5,56 10,66! 12,56 17,62! 18,50 24,55! 25,43 32,46! 34,34 44,30 54,28!", Plume[2])
            .Shade("6,36 10,22 20,10 34,5 46,8 42,12 26,14 14,26 10,44 7,50", Plume[3])
            .Shade("10,30 16,18 28,9 40,9 28,13 18,23 13,36", Plume[4])
            .Shade("12,60 18,42 32,28 52,22 54,30 36,36 26,48 18,62", Plume[1])
            .Line("52,18 38,14 24,20 14,34 9,54", Plume[1]).Line("50,22 36,20 24,30 17,46", Plume[0])
            .Ink(Anatomy.Ink);
    }

    private static void PaintArmour(Easel easel)
    {
        easel.Mass("20,118! 26,98! 40,90 58,94 78,90 92,98! 98,118!", Plume[1]).Shade("24,100 40,92 50,94 36,118 18,118", Plume[2]).Line("58,96 58,118", Plume[0]).Ink(Anatomy.Ink);
        easel.Jewel(52, 104, "....A..../....B..../..A.B.C../ABBBBCCCD/..C.C.D../....C..../....D....", Rivets, Anatomy.Ink);
        // The near shoulder is Steel 3 with lights of 5, the far one below Steel 2 with lights of
        // 4. Each upper seam is a dark line with a light one a row beneath, here at y 100 and 101,
        // so that it looks cut in.
        var near = easel.Block("2,118 2,92 8,86 34,86 39,92 39,104 32,118", Steel[3])
            .Shade("3,92! 9,87! 34,87! 30,92! 8,96! 7,118! 2,118!", Steel[5])
            .Shade("30,92! 40,90! 40,118! 26,118!", Steel[2])
            .Line("8,100! 38,100!", Steel[1]).Line("8,101! 30,101!", Steel[4]).Line("7,110! 36,110!", Steel[1]).Line("7,111! 28,111!", Steel[4]);
        near.Ink(Anatomy.Ink);
        var far = easel.Block("110,118 110,92 104,86 80,86 75,92 75,104 82,118", Steel[2])
            .Shade("76,90! 80,87! 104,87! 98,91! 80,95!", Steel[4])
            .Shade("98,88! 112,88! 112,118! 94,118!", Steel[1])
            .Line("76,100! 110,100!", Steel[0]).Line("78,101! 98,101!", Steel[3]).Line("79,110! 110,110!", Steel[0]);
        far.Ink(Anatomy.Ink);
        foreach (var (x, y) in new[] { (12, 95), (30, 95), (84, 95), (102, 95) }) easel.Stamp(x, y, "AB/CD", Rivets);
    }

    /// <summary>A box with an opening for the face; the visor stands open like the brim of a cap.</summary>
    private static void PaintHelm(Easel easel)
    {
        // The two halves of the box leave the face open and meet at x 58; the chin piece, drawn
        // after both, covers that seam.
        easel.Block("30,24 46,20 46,44 42,48 41,68 47,78 58,86 58,95 42,94 30,84", Steel[3])
            .Shade("30,24! 38,21! 37,60! 40,90! 30,86!", Steel[4]).Shade("31,28! 34,27! 34,80! 31,80!", Steel[5])
            .Shade("40,70! 48,78! 60,87! 60,96! 46,95!", Steel[2])
            .Ink(Anatomy.Ink);
        easel.Block("58,95 58,86 68,80 76,68 78,48 74,44 74,20 86,24 87,82 76,93", Steel[2])
            .Shade("80,20! 90,20! 90,96! 74,96! 82,80!", Steel[1]).Line("75,46! 79,49! 77,68!", Steel[4])
            .Ink(Anatomy.Ink);
        easel.Block("33,84 58,90 84,82 84,88 58,96 33,90", Steel[3]).Shade("60,88! 90,80! 90,90! 60,98!", Steel[2]).Line("34,85! 58,91! 83,83!", Steel[5]).Ink(Anatomy.Ink);

        var visor = easel.Block("27,18 34,11 82,11 90,18 90,40 78,46 60,49 42,46 27,40", Steel[3])
            .Shade("27,18! 34,11! 82,11! 78,17! 34,17! 33,42! 27,40!", Steel[5])
            .Shade("72,17! 92,17! 92,46! 70,50!", Steel[2])
            .Shade("27,37! 42,43! 60,46! 78,43! 92,37! 92,50! 27,50!", Steel[1]);
        visor.Ink(Anatomy.Ink);
        // Slits stand 7 pixels apart, from x 40 to 75, each with a lit edge to its right and one
        // row lower. The last two edges, at x 70 and 77, drop to Steel 3 where the visor turns
        // into shade. These fills go straight to the picture, unclipped, so changed numbers must
        // be kept inside the visor by hand.
        for (var slit = 0; slit < 6; slit++)
        {
            easel.Picture.Fill(40 + slit * 7, 22, 2, 12, Steel[0]);
            easel.Picture.Fill(42 + slit * 7, 23, 1, 12, Steel[slit < 4 ? 5 : 3]);
        }
        foreach (var x in new[] { 29, 85 }) easel.Jewel(x, 27, ".AB./ABCD/BCDD/.DD.", Rivets, Anatomy.Ink);
        easel.Jewel(53, 6, "..ABBCC../.ABCCCDD./ABBCCCDDE", Rivets, Anatomy.Ink);
    }
}
