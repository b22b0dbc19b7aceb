/*
 * Draws small tooltip pictures pixel by pixel and pairs each bitmap with its path. Paint lists
 * them: Candle stamps two character grids on top of each other, while Badge builds a bevelled tile
 * and centres a one-colour symbol on it. The methods share no changing state, so one badge can
 * change without touching the others.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>What stands under a tooltip's title: the price in candles and the badges of a card.</summary>
internal static class TooltipParts
{
    private const int Size = 13;

    [Paints("interface")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Tooltip/ActionPoint.png", Candle()),
        Badge("TurnEnd", "3A3444", "#######/.#...#./..#.#../...#.../..#.#../.#.#.#./#######", "F6D985"),
        Badge("Permanent", "4A5E96", ".##...##./#..#.#..#/#...#...#/#..#.#..#/.##...##."),
        Badge("Unique", "B07A2C", "...#.../...#.../#######/.#####./..###../.##.##./.#...#."),
        Badge("Vicious", "A82A38", "#.....#/##...##/#######/##.#.##/#######/.#.#.#./.#.#.#."),
        Badge("Heavy", "5A5668", "..###../..#.#../.#####./#######/#######/#######"),
        Badge("SingleUse", "B84A2C", "...#.../..##.../..###../.##.##./.#...#./.##.##./..###.."),
        Badge("Body", "4C7A3C", "#.###.#/#######/#######/.#####./.#####./..###.."),
        Badge("Aura", "7A4C9C", "..###../.#...#./#..#..#/#.###.#/#..#..#/.#...#./..###.."),
    ];

    /// <summary>The sign of an action point, as on the table.</summary>
    private static Bitmap Candle()
    {
        var candle = new Bitmap(9, 14);
        candle.Stamp(0, 0, """
            ....r....
            ...ro....
            ...roor..
            ..royor..
            ..roywor.
            ...oywo..
            """, ('r', Color32.Hex("C2442E")), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Palette.Fire[4]));
        // The body starts at row 6, right under the flame's six rows, and its seven rows end at
        // 12, so the last of the 14 stays empty.
        candle.Stamp(0, 6, """
            ..00000..
            ..05430..
            ..05430..
            ..05430..
            .0054300.
            0bbbaaab0
            .0000000.
            """, ('0', Palette.Ink), ('5', Palette.Ivory[5]), ('4', Palette.Ivory[4]), ('3', Palette.Ivory[3]), ('a', Palette.Brass[3]), ('b', Palette.Brass[4]));
        return candle;
    }

    private static Picture Badge(string name, string colour, string symbol, string symbolColour = "FFF4DC")
    {
        var badge = new Bitmap(Size, Size);
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                int down = Math.Min(y, Size - 1 - y), across = Math.Min(x, Size - 1 - x);
                // Distances run to the nearest edge, so one test cuts all four corners: (0, 2)
                // sums to 2 and stays transparent, (1, 2) sums to 3 and joins the outline.
                if (down + across < 3) continue;
                var outline = down == 0 || across == 0 || down + across == 3;
                badge[x, y] = outline ? Palette.Ink : Color32.Hex(colour);
                // What gets past this is the one-pixel ring inside the outline, such as (1, 5) or
                // the corner pixel (2, 2).
                if (outline || down > 1 && across > 1 && down + across > 4) continue;
                if (x + y < Size - 1) badge.Blend(x, y, Color32.White, 0.35f);
                else badge.Blend(x, y, Color32.Black, 0.3f);
            }
        }
        // The first row gives the width, the slashes plus one the height; a symbol needs a slash,
        // or IndexOf returns -1. Nine by five lands at (2, 4).
        badge.Stamp((Size - symbol.IndexOf('/')) / 2, (Size - symbol.Count(letter => letter == '/') - 1) / 2, symbol, ('#', Color32.Hex(symbolColour)));
        return ($"UI/Tooltip/{name}.png", badge);
    }
}
