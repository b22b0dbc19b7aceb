using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>What stands under a tooltip's title: the price in crystals and the badges of a card.</summary>
internal static class TooltipParts
{
    private const int Size = 13;

    [Paints("interface")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Tooltip/Crystal.png", Crystal()),
        Badge("TurnEnd", "3A3444", "#######/.#...#./..#.#../...#.../..#.#../.#.#.#./#######", "F6D985"),
        Badge("Permanent", "4A5E96", ".##...##./#..#.#..#/#...#...#/#..#.#..#/.##...##."),
        Badge("Unique", "B07A2C", "...#.../...#.../#######/.#####./..###../.##.##./.#...#."),
        Badge("Vicious", "A82A38", "#.....#/##...##/#######/##.#.##/#######/.#.#.#./.#.#.#."),
        Badge("Heavy", "5A5668", "..###../..#.#../.#####./#######/#######/#######"),
        Badge("SingleUse", "B84A2C", "...#.../..##.../..###../.##.##./.#...#./.##.##./..###.."),
        Badge("Body", "4C7A3C", "#.###.#/#######/#######/.#####./.#####./..###.."),
        Badge("Aura", "7A4C9C", "..###../.#...#./#..#..#/#.###.#/#..#..#/.#...#./..###.."),
    ];

    /// <summary>Red like the cost on the card's seal, so that nobody takes it for mana.</summary>
    private static Bitmap Crystal()
    {
        var crystal = new Bitmap(9, 12);
        crystal.Stamp(0, 0, """
            ...000...
            ..04430..
            .0444330.
            044433320
            054433320
            043332110
            043322110
            .0332210.
            .0332110.
            ..03210..
            ...020...
            ....0....
            """, Palette.Danger);
        return crystal;
    }

    private static Picture Badge(string name, string colour, string symbol, string symbolColour = "FFF4DC")
    {
        var badge = new Bitmap(Size, Size);
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                int down = Math.Min(y, Size - 1 - y), across = Math.Min(x, Size - 1 - x);
                if (down + across < 3) continue;
                var outline = down == 0 || across == 0 || down + across == 3;
                badge[x, y] = outline ? Palette.Ink : Color32.Hex(colour);
                if (outline || down > 1 && across > 1 && down + across > 4) continue;
                if (x + y < Size - 1) badge.Blend(x, y, Color32.White, 0.35f);
                else badge.Blend(x, y, Color32.Black, 0.3f);
            }
        }
        badge.Stamp((Size - symbol.IndexOf('/')) / 2, (Size - symbol.Count(letter => letter == '/') - 1) / 2, symbol, ('#', Color32.Hex(symbolColour)));
        return ($"UI/Tooltip/{name}.png", badge);
    }
}
