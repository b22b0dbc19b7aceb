/*
 * Paints an armoured dog and describes its faces as text maps. Bust builds the featureless figure
 * from back to front: hull, collar of cannons, head. Sitter.Paint calls it once, copies the easel
 * for each mood, and has Face draw brows, eyes and mouth on the copy. The letters in the eye and
 * mouth maps get their colours from the legend given to Face, so a letter new to a map needs an
 * entry there. The light comes from the upper left throughout, which is why right-hand parts take
 * lower tones.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>A good dog in a war machine: an enormous block with lamps for eyes and cannons for a collar.</summary>
internal static class Zezu
{
    /// <summary>
    /// Six tones each, dark to light. The painting code adds offsets to a base index, and the
    /// highest it reaches is 5, so neither ramp can lose a tone without changes below.
    /// </summary>
    private static readonly Ramp
        Tan = new("3A1E20 6E3C2E A5683E D39A58 F0C684 FFEDC0"),
        Iron = new("12101A 282636 48485C 74788C A8AEBC DCE2E6");

    private static readonly Legend Brass = Legend.Jewellery(Palette.Brass, Palette.Garnet);

    /// <summary>
    /// In each pair the first map is 13 columns by 12 rows and the second 10 by 12. Equal sizes let
    /// a whole pair, or one half as in Confused, be exchanged without moving the face's anchors.
    /// The letters w, R and r are lamplight from pale to deep, o is the outline and the pupil, and
    /// k is dark iron: a lid in Shuttered and Dimmed, an unlit lamp in Flicker and Beaming.
    /// </summary>
    private static readonly Eyes
        Lamps = new("""
            ....ooooo....
            ..oorrrrroo..
            .orrRRRRRrro.
            .orRRwwwRRro.
            orRwwoooowRro
            orRwoowwooRro
            orRwoowwooRro
            orRwooooooRro
            .orRwoooowro.
            .orrRwwwRrro.
            ..oorrrrroo..
            ....ooooo....
            """, """
            ...oooo...
            .oorrrroo.
            .orRRRRro.
            orRRwwRRro
            orRwooowro
            orRoowwoRo
            orRoowwoRo
            orRooooowo
            orRwooowro
            .orRwwRro.
            .oorrrroo.
            ...oooo...
            """),
        Shuttered = new("""
            ooo..........
            okkooo.......
            okkkkkooo....
            okkkkkkkkooo.
            ookkkkkkkkkoo
            .oookkkkkkkko
            orRwooookkkko
            orRwooooooook
            .orRwoooowro.
            .orrRwwwRrro.
            ..oorrrrroo..
            ....ooooo....
            """, """
            .......ooo
            .....ookko
            ...ookkkko
            .ookkkkkko
            okkkkkkkoo
            okkkkkooo.
            okkoooowro
            ooooooowro
            .orwooowro
            .orRwwRro.
            .oorrrroo.
            ...oooo...
            """),
        Startled = new("""
            ....ooooo....
            ..oorrrrroo..
            .orRRRRRRRro.
            .oRRwwwwwRRo.
            orRwwwwwwwRro
            orRwwwoowwRro
            orRwwwoowwRro
            orRwwwwwwwRro
            .oRRwwwwwRRo.
            .orRRRRRRRro.
            ..oorrrrroo..
            ....ooooo....
            """, """
            ...oooo...
            .oorrrroo.
            .orRRRRro.
            orRwwwwRro
            oRwwwwwwRo
            oRwwoowwRo
            oRwwoowwRo
            oRwwwwwwRo
            orRwwwwRro
            .orRRRRro.
            .oorrrroo.
            ...oooo...
            """),
        Dimmed = new("""
            ....ooooo....
            ..ookkkkkoo..
            .okkkkkkkkko.
            .okkkkkkkkko.
            okkkkkkkkkkko
            ooooooooooooo
            orRwoowwooRro
            orRwooooooRro
            .orRwoooowro.
            .orrRwwwRrro.
            ..oorrrrroo..
            ....ooooo....
            """, """
            ...oooo...
            .ookkkkoo.
            .okkkkkko.
            okkkkkkkko
            okkkkkkkko
            oooooooooo
            orRoowwoRo
            orRooooowo
            orRwooowro
            .orRwwRro.
            .oorrrroo.
            ...oooo...
            """),
        Flicker = new("""
            ....ooooo....
            ..ookkkkkoo..
            .okkkkkkkkko.
            .okrrkkkrrko.
            okkkRrkrRkkko
            okkkkRwRkkkko
            okkkkRwRkkkko
            okkkRrkrRkkko
            .okrrkkkrrko.
            .okkkkkkkkko.
            ..ookkkkkoo..
            ....ooooo....
            """, """
            ...oooo...
            .ookkkkoo.
            .okkkkkko.
            okrkkkkrko
            okkRkkRkko
            okkkwwkkko
            okkkwwkkko
            okkRkkRkko
            okrkkkkrko
            .okkkkkko.
            .ookkkkoo.
            ...oooo...
            """),
        Beaming = new("""
            ....ooooo....
            ..ookkkkkoo..
            .okkkkkkkkko.
            .okkRRRRRkko.
            okkRwwwwwRkko
            okRwwkkkwwRko
            okRwkkkkkwRko
            okRkkkkkkkRko
            .okkkkkkkkko.
            .okkkkkkkkko.
            ..ookkkkkoo..
            ....ooooo....
            """, """
            ...oooo...
            .ookkkkoo.
            .okkkkkko.
            okkRRRRkko
            okRwwwwRko
            okRwkkwRko
            okRkkkkRko
            okkkkkkkko
            okkkkkkkko
            .okkkkkko.
            .ookkkkoo.
            ...oooo...
            """);

    /// <summary>
    /// Jaw and Teeth are 24 columns wide, Agape and Pant 22. The maps carry more than lips: d is
    /// the dark of the mouth, p and h the tongue and its highlight, and the M and N rows repaint
    /// the fur below in Tan[3] and Tan[2], so the chin moves with the mouth. Those rows have to be
    /// kept when a mouth gets taller or shorter.
    /// </summary>
    private const string
        Jaw = """
            oo....................oo
            ooo........oo........ooo
            .ooo......oooo......ooo.
            ..ooooooooo..ooooooooo..
            ....MoooMMMMMMMMoooM....
            ......NNNNNNNNNNNN......
            """,
        Teeth = """
            oooooooooooooooooooooooo
            owwowwowwowwowwowwowwowo
            odwodwodwodwodwodwodwodo
            oddwddwddwddwddwddwddddo
            owwowwowwowwowwowwowwowo
            oooooooooooooooooooooooo
            .oMMMMMMMMMMMMMMMMMMMMo.
            ..oNNNNNNNNNNNNNNNNNNo..
            """,
        Agape = """
            oooooooooooooooooooooo
            odwoddddddddddddddowdo
            oddddddddddddddddddddo
            oddddddddddddddddddddo
            .oddddddpppppppppdddo.
            .odddppppppphpppppddo.
            ..oMMMMMMMMMMMMMMMMo..
            ...oNNNNNNNNNNNNNNo...
            """,
        Pant = """
            oooooooooooooooooooooo
            odwoddddddddddddddowdo
            odddddpppppppppddddddo
            .oddpppphhpppppppdddo.
            .oMMpppphhpppppppMMMo.
            ..oNpppphhpppppppNNo..
            ....opppphhppppppo....
            .....opppppppppoo.....
            ......oooooooo........
            """;

    /// <summary>
    /// This must stay below the ramps and the eye maps, since its initializer reads them and static
    /// fields are set in textual order; the mouths are constants and may stand anywhere. Near, Far
    /// and Mouth fit the features to this head. Brow points are offsets, and their negative rows
    /// put them above the point they are measured from. Confused takes the brows of Thoughtful but
    /// a startled far eye. FingerGuns is the Happy face with a prop added.
    /// </summary>
    public static readonly Sitter Sitter = new("zezu", Bust,
        new Face(new Legend(
            ('o', Iron[0]), ('w', Color32.Hex("FFF8D0")), ('R', Color32.Hex("FFD45C")), ('r', Color32.Hex("E08A30")), ('k', Iron[1]),
            ('d', Color32.Hex("3A0E1C")), ('p', Color32.Hex("D8505C")), ('h', Color32.Hex("FF9C94")), ('M', Tan[3]), ('N', Tan[2]), ('s', Tan[1]), ('x', Tan[2]), ('y', Tan[4])), Iron[1])
        { Near = (36, 51), Far = (62, 50), Mouth = (77, 63) },
        new()
        {
            [Mood.Default] = new(new("-1,-13 5,-15 12,-14", "1,-14 6,-15 10,-13", 2), Lamps, Jaw),
            [Mood.Annoyed] = new(new("-1,-13 6,-11 13,-7", "-1,-7 5,-11 10,-14", 3), Shuttered, Teeth),
            [Mood.Shocked] = new(new("-1,-15 5,-17 12,-16", "1,-16 6,-17 10,-15", 2), Startled, Agape),
            [Mood.Terrified] = new(new("-2,-11 5,-14 13,-17", "-1,-17 5,-14 11,-11", 2), Flicker, Teeth),
            [Mood.Tired] = new(new("-1,-11 5,-13 12,-15", "0,-15 5,-13 10,-11", 2), Dimmed, Jaw),
            [Mood.Thoughtful] = new(new("-1,-12 6,-13 13,-11", "0,-16 5,-18 10,-16", 2), Lamps, Jaw),
            [Mood.Confused] = new(new("-1,-12 6,-13 13,-11", "0,-16 5,-18 10,-16", 2), Lamps with { Far = Startled.Far }, Jaw),
            [Mood.Disappointed] = new(new("-2,-11 5,-14 13,-17", "-1,-17 5,-14 11,-11", 2), Dimmed, Jaw),
            [Mood.Grandiose] = new(new("-1,-14 5,-17 12,-15", "0,-15 5,-17 10,-14", 2), Beaming, Jaw),
            [Mood.Shy] = new(new("-2,-11 5,-14 13,-17", "-1,-17 5,-14 11,-11", 2), Lamps, Jaw),
            [Mood.Firm] = new(new("-1,-13 6,-12 13,-10", "-1,-10 5,-12 10,-13", 3), Lamps, Jaw),
            [Mood.FingerGuns] = new(new("-1,-14 5,-17 12,-15", "0,-15 5,-17 10,-14", 2), Beaming, Pant) { Prop = Props.FingerGuns },
            [Mood.FanOpen] = new(new("-1,-12 6,-13 13,-11", "0,-16 5,-18 10,-16", 2), Lamps, Jaw) { Prop = Props.OpenFan },
            [Mood.FanClosed] = new(new("-1,-12 6,-13 13,-11", "0,-16 5,-18 10,-16", 2), Lamps, Jaw) { Prop = Props.ClosedFan },
            [Mood.Happy] = new(new("-1,-14 5,-17 12,-15", "0,-15 5,-17 10,-14", 2), Beaming, Pant),
        })
    { Wall = "1E1216 30201E 4C342C" };

    /// <summary>
    /// The collar covers part of the hull and the head comes last, over both.
    /// </summary>
    public static Easel Bust()
    {
        var easel = new Easel();
        PaintHull(easel);
        PaintCannons(easel);
        PaintHead(easel);
        return easel;
    }

    private static void PaintHull(Easel easel)
    {
        // Two towers, 14 wide, with caps that stand out 2 on either side. Their feet end at row
        // 62, and the hull painted next begins at row 55, so it hides them; its top edge runs from
        // 6 to 106, the towers' outer sides.
        foreach (var (x, far) in new[] { (6, false), (92, true) })
        {
            // The far tower is a tone darker in every part: its body is Iron[1] with an Iron[3]
            // stripe, against Iron[2] and Iron[4] on the near one.
            var tone = far ? 1 : 2;
            easel.Block($"{x},62 {x},26 {x + 14},26 {x + 14},62", Iron[tone]).Shade($"{x + 2},26! {x + 5},26! {x + 5},62! {x + 2},62!", Iron[tone + 2]).Ink(Anatomy.Ink);
            easel.Block($"{x - 2},29 {x - 2},22 {x + 16},22 {x + 16},29", Iron[tone + 1]).Shade($"{x - 2},22! {x + 16},22! {x + 16},24! {x - 2},24!", Iron[tone + 2]).Ink(Anatomy.Ink);
        }
        // The order of the shades matters: the darkest field, from column 92, lies inside the one
        // from column 62 and would vanish beneath it if painted first. The seam at row 76 gets a
        // light line under it only as far as column 60, where the lit half ends.
        easel.Block("0,118 0,62 6,55 106,55 112,62 112,118", Tan[3])
            .Shade("0,62! 6,55! 106,55! 102,60! 8,60! 5,118! 0,118!", Tan[5])
            .Shade("62,60! 112,60! 112,118! 50,118!", Tan[2]).Shade("92,60! 112,60! 112,118! 88,118!", Tan[1])
            .Line("0,76! 112,76!", Tan[1]).Line("0,77! 60,77!", Tan[4]).Line("26,77! 26,118!", Tan[1]).Line("86,77! 86,118!", Tan[0]).Ink(Anatomy.Ink);
        foreach (var (x, y) in new[] { (4, 66), (18, 66), (92, 66), (104, 66), (5, 82), (19, 82), (5, 108), (19, 108), (91, 82), (105, 82), (91, 108), (105, 108) })
        {
            // Rivets left of column 60 use Tan 5 and 3, those right of it 3 and 2, to match the
            // hull's lit and shaded halves.
            easel.Stamp(x, y, "AB/BC", new Legend(('A', Tan[x < 60 ? 5 : 3]), ('B', Tan[x < 60 ? 3 : 2]), ('C', Tan[0])));
        }
    }

    /// <summary>Strung round the neck like pearls.</summary>
    private static void PaintCannons(Easel easel)
    {
        // The dark band goes down first, so that the muzzles sit on it.
        easel.Mass("14,74! 34,88 56,93 80,88 99,74! 99,84 80,99 56,104 33,99 14,84", Iron[1]).Ink(Anatomy.Ink);
        // The last value shifts the iron tones; the two muzzles on the right are one darker. With
        // 0 and -1 the indices below stay between 1 and 5, so a shift of 1 would run past the
        // ramp.
        foreach (var (x, y, radius, tone) in new[] { (17, 79, 8.5f, 0), (97, 78, 8f, -1), (34, 92, 10f, 0), (80, 91, 9.5f, -1), (57, 97, 11f, 0) })
        {
            // Column and row offsets are added to measure along the light. For the muzzle at (34,
            // 92) with radius 10, the pixel (30, 89) gives -7, below -5, and is lit; (38, 95)
            // gives 7, above 6, and is shaded. Between the limits the base tone stays.
            easel.Disc(x, y, radius, radius, Iron[3 + tone])
                .Fill(Iron[5 + tone], (column, row) => column - x + row - y < -radius * 0.5f)
                .Fill(Iron[2 + tone], (column, row) => column - x + row - y > radius * 0.6f).Ink(Anatomy.Ink);
            // The bore leaves a ring 3 wide. Its lighter part is at the lower right, opposite to
            // the ring's, because light from the upper left falls on the far inner wall; that
            // makes it look hollow.
            easel.Disc(x, y, radius - 3, radius - 3, Iron[0]).Fill(Iron[2], (column, row) => column - x + row - y > radius * 0.5f);
        }
        // Comes after the muzzles because the middle one reaches down to row 108 and would cover
        // its top. The letter o is added to the brass legend for the dark engraving.
        easel.Jewel(52, 104, "..AABBB../.ABBBBCC./ABoooooCD/ABBBBoCCD/BBBBoCCCD/BBBoCCCDD/BCoooooDD/.CCCCCDD./..CDDDD..", Brass.With(('o', Palette.Brass[0])), Anatomy.Ink);
    }

    private static void PaintHead(Easel easel)
    {
        // The far ear comes before the skull, which hides its root.
        easel.Mass("68,20! 74,8 84,1! 90,10 90,28!", Tan[2]).Shade("74,18! 83,6! 85,24!", Tan[0]).Line("72,14 83,3", Tan[4]).Ink(Anatomy.Ink);
        easel.Block("30,22 36,14 78,13 88,21 90,48 84,74 40,78 30,66", Tan[3])
            .Shade("30,22! 36,14! 78,13! 74,18! 38,20! 36,66! 30,66!", Tan[5])
            .Shade("74,16! 92,20! 92,60! 78,60!", Tan[2])
            .Shade("30,64! 52,62! 56,80! 40,80!", Tan[2])
            .Line("56,14! 57,34!", Tan[1]).Line("57,15! 58,34!", Tan[4]).Ink(Anatomy.Ink);
        // The near ear comes after the skull, since it hangs across its left edge at column 30.
        easel.Mass("36,15! 26,12 13,18 6,32 7,48 14,56 22,53 27,42 33,32!", Tan[2])
            .Shade("30,14 18,17 10,30 10,44 14,46 18,32 28,22", Tan[4]).Line("33,20 24,32 20,48", Tan[1]).Ink(Anatomy.Ink);
        // The muzzle reaches column 102, well past the skull's 90, and the mouth is anchored on it
        // at (77, 63). Moving it means moving that anchor and the nose as well.
        easel.Block("56,52 64,48 94,46 101,52 102,64 96,70 60,72 54,66", Tan[4])
            .Shade("56,52! 64,48! 94,46! 92,50! 64,52! 58,66! 54,66!", Tan[5]).Shade("86,52! 104,50! 104,72! 84,72!", Tan[3])
            .Line("60,60 62,60", Tan[1], 2).Line("66,57 68,57", Tan[1], 2).Line("67,63 69,63", Tan[1], 2).Ink(Anatomy.Ink);
        easel.Mass("84,45! 92,41 102,42 106,48 102,55 94,56 87,52", Iron[1]).Shade("88,45 94,43 99,44 96,47 90,48", Iron[4]).Ink(Anatomy.Ink);
        // These rivets keep one set of tones on both sides of the head, unlike those on the hull.
        foreach (var (x, y) in new[] { (34, 24), (34, 60), (50, 18), (62, 18), (82, 24) }) easel.Stamp(x, y, "AB/BC", new Legend(('A', Tan[5]), ('B', Tan[2]), ('C', Tan[0])));
    }
}
