/*
 * Draws gamepad button signs from short text patterns and pairs them with their paths. Paint lists
 * the signs; Sign and Bumper choose colours and corner size, and both hand the work to Button,
 * which lays down the body, its shading and then the symbol. A new sign needs only another line in
 * Paint, with a pattern of five rows to sit in the middle.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>
/// The signs of gamepad buttons, nine pixels high: at the size the interface asks for, a larger picture would lose its grid.
/// </summary>
internal static class PadSigns
{
    private const int Size = 9;

    private static readonly Color32 Ink = Color32.Hex("0E0A14"), Pale = Color32.Hex("FFF4DC"), Dark = Color32.Hex("2A2434"), Shoulder = Color32.Hex("453C50");

    [Paints("interface")]
    private static IEnumerable<Picture> Paint() =>
    [
        Sign("psCross", Dark, "7CB0F0", "#...#/.#.#./..#../.#.#./#...#"),
        Sign("psCircle", Dark, "FF7C6C", ".###./#...#/#...#/#...#/.###."),
        Sign("psSquare", Dark, "F09CC8", "#####/#...#/#...#/#...#/#####"),
        Sign("psTriangle", Dark, "6CD8A8", "..#../.#.#./.#.#./#...#/#####"),
        Bumper("psL1", "#...#/#..##/#...#/#...#/##..#"),
        Bumper("psR1", "##...#/#.#.##/##...#/#.#..#/#.#..#"),

        Sign("xboxA", Color32.Hex("4C8C3C"), "FFF4DC", ".##./#..#/####/#..#/#..#"),
        Sign("xboxB", Color32.Hex("B83C34"), "FFF4DC", "###./#..#/###./#..#/###."),
        Sign("xboxX", Color32.Hex("3A62A8"), "FFF4DC", "#...#/.#.#./..#../.#.#./#...#"),
        Sign("xboxY", Color32.Hex("C8902C"), "FFF4DC", "#...#/.#.#./..#../..#../..#.."),
        Bumper("xboxLB", "#..##./#..#.#/#..##./#..#.#/##.##."),
        Bumper("xboxRB", "##..##./#.#.#.#/##..##./#.#.#.#/#.#.##."),

        Sign("genericConfirm", Dark, "6CD8A8", "....#/...##/#.##./###../.#..."),
        Sign("genericCancel", Dark, "FF7C6C", "#...#/##.##/.###./##.##/#...#"),
        Sign("genericSwitch", Dark, "F6D985", ".#.../#####/...../#####/...#."),
        Sign("genericConsume", Dark, "7CB0F0", "..#../..#../#####/.###./..#.."),
        Bumper("genericLeftBumper", "...#/..##/.###/..##/...#"),
        Bumper("genericRightBumper", "#.../##../###./##../#..."),
    ];

    /// <summary>
    /// The body colour and the symbol colour vary from sign to sign, and a corner of 2 makes the
    /// button rounder than a bumper.
    /// </summary>
    private static Picture Sign(string name, Color32 body, string colour, string symbol) => (Path(name), Button(body, Color32.Hex(colour), symbol, corner: 2));

    private static Picture Bumper(string name, string symbol) => (Path(name), Button(Shoulder, Pale, symbol, corner: 1));

    private static string Path(string name) => $"UI/ControllerGlyphSprites/{name}.png";

    private static Bitmap Button(Color32 body, Color32 colour, string symbol, int corner)
    {
        var button = new Bitmap(Size, Size);
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                // Corners are cut slantwise: a corner of 2 leaves out two pixels in the outermost
                // row, one in the next and none after that.
                int down = Math.Min(y, Size - 1 - y), across = Math.Min(x, Size - 1 - x), cut = Math.Max(0, corner - down);
                if (across >= cut) button[x, y] = down == 0 || across == cut ? Ink : body;
            }
        }
        for (var x = corner; x < Size - corner; x++)
        {
            // A light row under the top edge and a dark one above the bottom make the button look
            // raised. They are blended before the symbol is stamped, so its colour stays even.
            button.Blend(x, 1, Color32.White, 0.22f);
            button.Blend(x, Size - 2, Color32.Black, 0.3f);
        }
        // The first slash gives the symbol's width, so a pattern needs at least one. Width 5
        // starts at column 2, width 4 at column 3 and width 7 at column 1; five rows from row 2
        // leave two free above and below.
        button.Stamp((Size - symbol.IndexOf('/') + 1) / 2, 2, symbol, ('#', colour));
        return button;
    }
}
