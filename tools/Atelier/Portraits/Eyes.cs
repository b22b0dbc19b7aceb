/*
 * Holds the typed eye drawings that an Expression picks and Face stamps onto the easel. Each
 * letter is a colour looked up in the legend from Face.Colours: 'I', 'r' and 'R' are pupil, iris
 * and its light, 'w' and 'v' the white and its shadow, 'm' and 'l' the lid, 's' and 'x' skin, 'o'
 * ink. The drawings carry no colours of their own, so one pair serves several sitters and a
 * changed row shows in every portrait that uses it. Face splits the text into rows and counts them
 * to place it.
 */
namespace Atelier.Portraits;

/// <summary>Typed eyes of a face turned a little to the right: the near one on the left, the far one narrower. Both stand on their lowest row.</summary>
internal sealed record Eyes(string Near, string Far)
{
    /// <summary>
    /// Near drawings are 13 columns wide and far ones 10, and their top row lands at the eye's Y
    /// less the row count: with Y 62 the nine rows of Lidded fill 53 to 61. Blank rows therefore
    /// count. Smiling ends in one and PlainSmiling in two, which hold the closed lid above the line
    /// where open eyes stand; trimming them would drop it. The closing quotes add no line break, so
    /// they add no row. The Plain pairs, Sleepy and Aside use no 'm' or 'l', so the sitter's lid
    /// colours don't show in them.
    /// </summary>
    public static readonly Eyes
        Lidded = new("""
            ....lllll....
            ..llmmmmmll..
            oommmmmmmmmo.
            .ooooooooooo.
            ..owrRrwwwoo.
            ..wwrIRrwwwo.
            ..vwrIIrwwv..
            ...vvrrwvv...
            ....xxxxx....
            """, """
            ..lllll...
            .lmmmmmll.
            ommmmmmmoo
            oooooooooo
            .owrRrwwo.
            .wwrIRrww.
            .vwrIIrwv.
            ..vvrrvv..
            ...xxxx...
            """),
        Glare = new("""
            oo...........
            .ooooo.......
            .omoooooo....
            .owwwwooooo..
            .owwwrRrwwoo.
            ..wwwrIRrwwwo
            ..vwwrIIrwwwo
            ..vvwwrrwwwv.
            ...vvvvvvvv..
            ....xxxxxx...
            """, """
            .......ooo
            ....ooooo.
            ..oooooom.
            .oowwwwwo.
            oowwrRrwo.
            .wwwrIRrw.
            .vwwrIIrw.
            .vvwwrrwv.
            ..vvvvvv..
            ...xxxx...
            """),
        Wide = new("""
            ....ooooo....
            ..oommmmmoo..
            .oowwwwwwwoo.
            oowwwwwwwwwo.
            .owwwrrrwwwwo
            .wwwrRRIrwwwo
            .wwwrRIIrwww.
            .vwwrIIIrwww.
            ..vwwrrrwww..
            ...vvwwwwv...
            ....xxxxx....
            """, """
            ...oooo...
            .oommmmoo.
            oowwwwwwoo
            .owwwwwwwo
            .wwwrrrwwo
            .wwrRRIrww
            .wwrRIIrww
            .vwrIIIrw.
            ..vwrrrww.
            ...vwwwv..
            ...xxxx...
            """),
        Pinned = new("""
            ...oooooo....
            .oowwwwwwoo..
            oowwwwwwwwoo.
            .owwwwwwwwwo.
            .wwwwwwwwwwwo
            .wwwwwrrwwwwo
            .wwwwwrIwwww.
            .vwwwwwwwwww.
            ..vwwwwwwwv..
            ...ovvvvvo...
            .....xxx.....
            """, """
            ..ooooo...
            oowwwwwoo.
            owwwwwwwoo
            .wwwwwwwwo
            .wwwwwwwwo
            .wwwrrwwww
            .wwwrIwwww
            .vwwwwwww.
            ..vwwwwwv.
            ..ovvvvo..
            ....xx....
            """),
        Smiling = new("""
            ....lllll....
            ...lmmmmml...
            ...ooooooo...
            .ooooooooooo.
            oooxxxxxxxooo
            oxx.......xxo
            .............
            """, """
            ...llll...
            ..lmmmml..
            ..oooooo..
            .oooooooo.
            ooxxxxxxoo
            ox......xo
            ..........
            """),
        Gentle = new("""
            ...lllllll...
            ..lmmmmmmml..
            .ooooooooooo.
            oowwrrrrwwwoo
            .owwrRRrwwwo.
            .wwwrRIrwwwo.
            .vwwrIIrwww..
            ..vwwrrwwv...
            ...xxxxxx....
            """, """
            ..llllll..
            .lmmmmmml.
            .ooooooooo
            oowrrrrwwo
            .owrRRrwo.
            .wwrRIrww.
            .vwrIIrww.
            ..vwrrwv..
            ...xxxx...
            """),
        Drooping = new("""
            .......lllll.
            .....llmmmmoo
            ...llmmmoooo.
            ..lmmoooowwo.
            .mooooRrwwwo.
            oooorrRIrww..
            .oowwrIIrww..
            ..ovvwrrwv...
            ...xvvvvx....
            ....xxxx.....
            """, """
            .lllll....
            oommmmll..
            .oooommml.
            .owwooommo
            .wwrRroooo
            .wwrRIrroo
            .vwrIIrwo.
            ..vwrrvo..
            ...vvvx...
            ...xxxx...
            """),
        Narrow = new("""
            oo...........
            .oooooooooo..
            .ommmmmmmmoo.
            ..oooooooooo.
            ..owwrRrwwwoo
            ..vwwrIrwww..
            ...vvrrrvv...
            ....xxxxxx...
            """, """
            ........oo
            ..ooooooo.
            .oommmmmo.
            .oooooooo.
            oowrRrwwo.
            .wwrIrwwv.
            ..vrrrvv..
            ...xxxx...
            """),
        Plain = new("""
            ....xxxxx....
            ...xsssssx...
            ...oooooooo..
            ..oowrrrwwoo.
            ..owwrRrwwwo.
            ..vwwrIrwww..
            ...vwrrrwv...
            ....xxxxx....
            """, """
            ...xxxx...
            ..xsssssx.
            ..ooooooo.
            .oowrrrwoo
            .owwrRrww.
            .vwwrIrwv.
            ..vwrrrv..
            ...xxxx...
            """),
        PlainGlare = new("""
            .............
            ..oo.........
            ..ooooo......
            ..owwooooo...
            ..owwrrrooo..
            ..vwwrIrwwoo.
            ...vwrrrwwv..
            ....xxxxxx...
            """, """
            ..........
            .......oo.
            ....ooooo.
            ..ooooowo.
            .ooorrrwo.
            .owwrIrww.
            ..vwrrrv..
            ...xxxx...
            """),
        PlainWide = new("""
            ....ooooo....
            ...owwwwwo...
            ..owwwwwwwo..
            .owwwwwwwwwo.
            .owwwrrrwwwo.
            .owwwrIrwwwo.
            .vwwwrrrwww..
            ..vwwwwwwv...
            ...vvwwvv....
            ....xxxxx....
            """, """
            ...oooo...
            ..owwwwo..
            .owwwwwwo.
            .owwwwwwwo
            .owwrrrwwo
            .owwrIrwwo
            .vwwrrrww.
            ..vwwwwv..
            ...vwvv...
            ...xxxx...
            """),
        PlainPinned = new("""
            ....ooooo....
            ..oowwwwwoo..
            ..owwwwwwwo..
            .owwwwwwwwwo.
            .owwwwrrwwwo.
            .owwwwrrwwwo.
            .vwwwwwwwww..
            ..vwwwwwwv...
            ...ovvvvo....
            ....xxxx.....
            """, """
            ...oooo...
            ..owwwwoo.
            .owwwwwwo.
            .owwwwwwwo
            .owwrrwwwo
            .owwrrwwwo
            .vwwwwwww.
            ..vwwwwv..
            ...ovvo...
            ....xx....
            """),
        PlainSmiling = new("""
            .............
            ....ooooo....
            ..ooooooooo..
            .ooxxxxxxxoo.
            .ox.......xo.
            .............
            .............
            """, """
            ..........
            ...oooo...
            .oooooooo.
            .oxxxxxxoo
            .x......xo
            ..........
            ..........
            """),
        Sleepy = new("""
            ....xxxxx....
            ..xxsssssxx..
            .sssssssssss.
            .ooooooooooo.
            ..ooooooooo..
            ..vwwrIrwwv..
            ...ssssssss..
            ....xxxxx....
            """, """
            ...xxxx...
            ..xssssxx.
            .ssssssss.
            .ooooooooo
            ..ooooooo.
            ..vwrIrwv.
            ...sssss..
            ...xxxx...
            """),
        Aside = new("""
            ....xxxxx....
            ..xxsssssxx..
            .ooooooooooo.
            .owwwwwrrrwo.
            ..wwwwwrIrwo.
            ..vwwwwrrrw..
            ...vvwwwwv...
            ....xxxxx....
            """, """
            ...xxxx...
            ..xssssxx.
            .ooooooooo
            .owwwrrrwo
            .wwwwrIrw.
            .vwwwrrrv.
            ..vvwwvv..
            ...xxxx...
            """);
}
