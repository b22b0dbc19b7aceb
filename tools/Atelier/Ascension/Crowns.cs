/*
 * Draws the six small crown icons and holds the metal ramps that Regalia takes by index for its
 * large crowns. Paint hands a tier name, a ramp and a digit pattern to Crown, which stamps the
 * pattern on a 16 by 16 bitmap and outlines it in ink.
 */
using Atelier.Cards;
using Atelier.Painting;
using Engine;

namespace Atelier.Ascension;

/// <summary>The six crowns of rank, each in its own metal and with more on it than the last.</summary>
internal static class Crowns
{
    /// <summary>
    /// Ordered by rank, lowest first; Paint here and Ranks in Regalia both pick by position, so
    /// reordering recolours both sets.
    /// </summary>
    public static readonly Ramp[] Metals =
    [
        new("3A2A1E 6E5634 A08450 C7AB76 E6D2A4 FFF6DC"),
        new("242E38 4A5C68 8098A0 B6C9CC DCE8E8 FFFFFF"),
        new("40241A 7A4A2C B07C44 DAAC68 F4D498 FFF4D4"),
        new("38182A 703A50 A86478 CD91A0 EEC0C8 FFEEF0"),
        new("221E48 4C4A86 7C7CBC AAACE1 D4D6F6 FFFFFF"),
        new("4A2218 8E5A2C CC9648 FFE2A0 FFF0C8 FFFFFF"),
    ];

    [Paints("ascension")]
    private static IEnumerable<Picture> Paint() =>
    [
        Crown("Baron", Metals[0], "5..5....5..5/45.45..54.54/343443344343/444444444443/300300300300/444444444332/.3333333322."),
        Crown("Viscount", Metals[1], "5.5..55..5.5/4.4..44..4.4/344344443443/444444444443/350350350350/444444444332/.3333333322."),
        Crown("Count", Metals[2], ".....55...../5...5445...5/45..5445..54/444.4444.444/444444444443/350350350350/444444444332/.3333333322."),
        Crown("Marquess", Metals[3], ".....44...../5...4554...5/44.44554.444/454445544454/444444444443/444444444443/350350350350/444444444332/.3333333322."),
        Crown("Duke", Metals[4], ".....44...../.4..4554..4./454.4554.454/454445544454/454445544454/444444444443/353350053353/444444444332/.3333333322."),
        Crown("Sovereign", Metals[5], ".....55...../....5555..../.....55...../..44433444../.4..5445..4./45.4.44.4.54/454344443454/444444444443/350350350350/444444444332/.3333333322."),
    ];

    private static Picture Crown(string tier, Ramp metal, string rows)
    {
        var crown = new Bitmap(16, 16);
        // Slashes part the rows, so rows are slashes plus one. Seven rows start at y = 7 and
        // eleven at y = 3; the last lands on y = 13 either way, which keeps the crowns on one base
        // line.
        var height = rows.Count(letter => letter == '/') + 1;
        crown.Stamp(2, 14 - height, rows, metal);
        return ($"Ascension/Crowns/{tier}.png", crown.Outline(Materials.Ink));
    }
}
