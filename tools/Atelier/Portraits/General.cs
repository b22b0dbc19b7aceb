/*
 * Paints the bust for "commander" and binds it, as a Sitter, to face colours, moods and wall
 * colours. Bust layers one Easel from back to front: coat with epaulettes, neck, collar, ear,
 * head, side hair, hat, nose and moustache. The moustache belongs to the bust and not to the
 * expressions, so the moods use mouths that fit below it or are hidden. Ramps and legends are
 * static fields read by the Sitter and must stay above it.
 */
using Atelier.Painting;

namespace Atelier.Portraits;

/// <summary>Plans for everything but people: a hat like a mountain, navy and brass, and the moustache.</summary>
internal static class General
{
    /// <summary>
    /// 31 columns by 7 rows. Bust places it at (47, 67), so its middle column is 62, the same as
    /// Mouth.X; move one and the other must follow.
    /// </summary>
    public const string Moustache = """
        M.............................M
        MM......OMMMM...MMMMO........MN
        MNM...OMLLLMMMMMMMMMNMO.....MNN
        .MNMMMMLLLLMMMNMMMMMMNNMO.MMNN.
        ..NMLLLLLMMMMN.NMMMMMMMNNMMNN..
        ...NMMMMMMNNN...NNMMMMNNNNNN...
        .....NNNNNN........NNNNNN......
        """;

    private static readonly Ramp
        Skin = new("5C2C38 984A4C CC7C68 ECA888 FCD0AC FFEAD4"),
        Navy = new("0E1226 182040 25325E 3A4E88 5E7CB4 9CB8DC"),
        Grey = new("3E3A50 706C84 A8A4B4 D8D6DA F8F6F2");

    /// <summary>
    /// A legend for letter drawings, not the ramp of the same name: strokes and fills below take
    /// their shades from Palette.Brass by index.
    /// </summary>
    private static readonly Legend Brass = Legend.Jewellery(Palette.Brass, Palette.Garnet);

    /// <summary>
    /// The letters don't run in order of brightness: L is lightest, then M, O and N.
    /// </summary>
    public static readonly Legend Whiskers = new(('L', Grey[4]), ('M', Grey[3]), ('N', Grey[1]), ('O', Grey[2]));

    /// <summary>
    /// Mouth sits lower than the default 68: at 73 its first row meets the last row of the
    /// moustache, which has a gap in the middle. QuietWithMoustache brings hidden mouths and thick
    /// brows for the ten moods not set here.
    /// </summary>
    public static readonly Sitter Sitter = new("commander", Bust,
        new Face(Face.Colours(Skin, Anatomy.Ink, "1E1A30 3A5A8C 8CB0D8", "CC7C68 ECA888", "6A2A34 A8504C E08A78"), Grey[1]) { Mouth = (62, 73) },
        new(Expression.QuietWithMoustache)
        {
            [Mood.Default] = new(Brows.Level, Eyes.Plain, Mouths.Hidden),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.PlainGlare, Mouths.Shout),
            [Mood.Shocked] = new(Brows.Raised.Thick, Eyes.PlainWide, Mouths.Oh),
            [Mood.Terrified] = new(Brows.Worried, Eyes.PlainPinned, Mouths.Chatter),
            [Mood.Happy] = new(Brows.Happy.Thick, Eyes.PlainSmiling, Mouths.Laugh),
        })
    { Wall = "1E0C16 30121E 54222E" };

    private static Easel Bust()
    {
        var easel = new Easel();
        PaintCoat(easel);
        easel.Neck(Skin);
        easel.Mass("42,84! 58,92 74,84! 78,95 70,101 58,104 45,101 39,95", Grey[4]).Shade("62,90 80,84 80,104 60,106", Grey[2]).Line("58,93 58,104", Grey[1]).Ink(Anatomy.Ink);
        easel.Mass("41,62! 36,56 35,50 38,47 43,52", Skin[3]).Shade("39,50 42,54 41,60 38,56", Skin[1]).Ink(Skin[0]);
        easel.Head(Skin, "38,42 46,33 62,31 74,37 78,47 77,58 77,69 71,78 62,83 53,82 44,75 40,64 38,52")
            .Shade("42,62 48,61 51,65 47,70 42,68", Skin[2]).Shade("69,61 75,60 75,66 70,68", Skin[2]);
        // Hair goes over the head's edge, and the hat painted next covers its upper end.
        easel.Mass("37,40! 44,40 43,50 41,60 44,68! 38,64 35,54", Grey[3]).Shade("41,42 45,42 43,66 40,62", Grey[2]).Ink(Anatomy.Ink);
        PaintHat(easel);
        // A nose with a history.
        easel.Mass("60,56 64,57 68,63 67,67 61,68 57,66 58,61", Skin[3]).Shade("64,60 69,62 68,68 61,69 63,65", Skin[2]).Line("60,60 59,63", Skin[5], 2).Line("57,66 61,69 67,67", Skin[1]);
        // Drawn as a jewel for the sake of the ink outline, and last, so that it overlaps the tip
        // of the nose.
        easel.Jewel(47, 67, Moustache, Whiskers, Anatomy.Ink);
        return easel;
    }

    private static void PaintCoat(Easel easel)
    {
        easel.Mass("4,118! 8,104 22,96 40,93! 58,110 76,93! 94,96 106,104 110,118!", Navy[2])
            .Shade("70,94 112,98 112,118 62,118 62,110", Navy[1])
            .Line("42,96! 54,118!", Palette.Brass[3], 2).Line("74,96! 64,118!", Palette.Brass[2], 2)
            .Line("45,96! 57,118!", Navy[0]).Ink(Anatomy.Ink);
        foreach (var (x, y) in new[] { (45, 111), (70, 111) }) easel.Jewel(x, y, ".AB./ABCD/BCDD/.DD.", Brass, Anatomy.Ink);
        // The left edges of the two epaulettes. The far one takes each brass shade one step
        // darker.
        foreach (var (left, far) in new[] { (1, false), (80, true) })
        {
            var tone = far ? 1 : 0;
            // An ellipse centred 15 right of the left edge, about 15.5 by 8.4 pixels from its
            // middle. The highlight and shadow are typed relative to the same edge, so they move
            // with it.
            easel.Mass((x, y) => (x - left - 15) * (x - left - 15) / 240 + (y - 101) * (y - 101) / 70 <= 1, Palette.Brass[3 - tone])
                .Shade($"{left},100 {left + 8},93 {left + 22},93 {left + 14},98 {left + 4},104", Palette.Brass[5 - tone])
                .Shade($"{left + 18},98 {left + 32},98 {left + 28},110 {left + 10},110", Palette.Brass[2 - tone]).Ink(Anatomy.Ink);
            // Nine strands, three columns apart, hang from the epaulette. They are filled straight
            // into the picture, so the ellipse doesn't clip them.
            for (var fringe = 0; fringe < 9; fringe++)
            {
                var x = left + 1 + fringe * 3;
                // The outer two start two rows higher, where the ellipse curves up.
                var y = 106 + (fringe is 0 or 8 ? -2 : 0);
                easel.Picture.Fill(x, y, 3, 12, Anatomy.Ink);
                // Brass covers two of the three ink columns, leaving a dark gap between strands.
                // Lengths alternate between 9 and 10 and shades between two steps, so neighbours
                // stay distinct.
                easel.Picture.Fill(x, y, 2, 9 + fringe % 2, Palette.Brass[(fringe % 2 == 0 ? 4 : 3) - tone]);
            }
        }
    }

    private static void PaintHat(Easel easel)
    {
        // Hard corners at (3, 51) and (110, 50) make the brim's tips; the points between them are
        // soft, for a peak without edges.
        var hat = easel.Mass("3,51! 8,40 24,28 38,12 50,3 62,2 74,8 86,22 98,34 108,41 110,50! 96,50 80,44 60,41 40,43 20,50", Navy[2])
            .Shade("62,2 76,8 88,24 112,44 110,54 84,48 72,44 74,26", Navy[1])
            .Shade("10,42 26,29 40,13 52,5 58,6 46,16 34,32 18,44", Navy[3]).Line("16,40 30,27 42,13 51,7", Navy[4]);
        // The light band is three pixels thick, and the dark line typed two or three rows lower
        // shades its underside. The last stroke dulls the band's far end.
        hat.Line("4,50 20,47 40,40 60,38 80,41 96,47 109,49", Palette.Brass[4], 3).Line("4,52 20,50 40,43 60,41 80,44 96,50 109,51", Palette.Brass[2])
            .Line("84,44 98,49 109,50", Palette.Brass[2], 2);
        // Ink follows the band, so that the outline is not painted over where the band reaches the
        // brim.
        hat.Ink(Anatomy.Ink);
        easel.Jewel(50, 15, """
            .....ABBBC.....
            ...ABJJJJJCD...
            ..ABJJAABJJCD..
            .ABJJABBCCKKCD.
            .BJJABJJKCCKKD.
            .BJJBJJKKLCKKD.
            .BJKBJKKLLCKLD.
            .BKKBCKLLCDKLD.
            .CKKKCCCCDKLLD.
            ..CDKKKKKLLDE..
            ...CDDLLLDDE...
            .....DDDDE.....
            """, Brass, Anatomy.Ink);
    }
}
