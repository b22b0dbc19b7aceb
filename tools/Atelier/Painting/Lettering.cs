/*
 * Parses a small text font into a table once and stamps its glyphs onto a Bitmap letter by letter.
 * Width, Letters and LettersCentred all take their spacing from WidthOf, so measured and drawn
 * text agree. The lookup is case-sensitive, and a character without a glyph leaves a gap instead
 * of failing.
 */
using Engine;

namespace Atelier.Painting;

/// <summary>Capitals and digits five pixels high, for labels that are part of a picture. All other text is set by the game.</summary>
public static class Lettering
{
    private const string Glyphs = """
        A .#./#.#/###/#.#/#.#
        B ##./#.#/##./#.#/##.
        C .##/#../#../#../.##
        D ##./#.#/#.#/#.#/##.
        E ###/#../##./#../###
        F ###/#../##./#../#..
        G .##/#../#.#/#.#/.##
        H #.#/#.#/###/#.#/#.#
        I #/#/#/#/#
        J ..#/..#/..#/#.#/.#.
        K #.#/#.#/##./#.#/#.#
        L #../#../#../#../###
        M #...#/##.##/#.#.#/#...#/#...#
        N #..#/##.#/#.##/#..#/#..#
        O .#./#.#/#.#/#.#/.#.
        P ##./#.#/##./#../#..
        Q .#./#.#/#.#/##./.##
        R ##./#.#/##./#.#/#.#
        S .##/#../.#./..#/##.
        T ###/.#./.#./.#./.#.
        U #.#/#.#/#.#/#.#/###
        V #.#/#.#/#.#/#.#/.#.
        W #...#/#...#/#.#.#/##.##/#...#
        X #.#/#.#/.#./#.#/#.#
        Y #.#/#.#/.#./.#./.#.
        Z ###/..#/.#./#../###
        0 ###/#.#/#.#/#.#/###
        1 .#/##/.#/.#/.#
        2 ##./..#/.#./#../###
        3 ##./..#/.#./..#/##.
        4 #.#/#.#/###/..#/..#
        5 ###/#../##./..#/##.
        6 .##/#../###/#.#/###
        7 ###/..#/..#/.#./.#.
        8 ###/#.#/###/#.#/###
        9 ###/#.#/###/..#/##.
        + .../.#./###/.#./...
        - .../.../###/.../...
        """;

    /// <summary>
    /// Each line is a character, a space and its rows from top to bottom, parted by slashes.
    /// TrimEnd removes a carriage return that would otherwise stick to the last row. A character
    /// listed twice would throw here.
    /// </summary>
    private static readonly Dictionary<char, string> Rows = Glyphs.Split('\n').ToDictionary(line => line[0], line => line[2..].TrimEnd());

    /// <summary>
    /// One empty column follows each letter except the last: "AI" takes 3 + 1 + 1 = 5. An empty
    /// text gives -1.
    /// </summary>
    public static int Width(string text) => text.Sum(letter => WidthOf(letter) + 1) - 1;

    extension(Bitmap picture)
    {
        public void Letters(int x, int y, string text, Color32 colour, Color32? shadow = null)
        {
            foreach (var letter in text)
            {
                if (Rows.TryGetValue(letter, out var rows))
                {
                    // The shadow goes down first, one pixel lower, so that the letter covers it
                    // where they overlap.
                    if (shadow is { } dark) picture.Stamp(x, y + 1, rows, ('#', dark));
                    picture.Stamp(x, y, rows, ('#', colour));
                }
                x += WidthOf(letter) + 1;
            }
        }

        // Halves are rounded down: a width of 5 starts at x - 2 and ends at x + 2, a width of 4
        // ends at x + 1.
        public void LettersCentred(int x, int y, string text, Color32 colour, Color32? shadow = null) =>
            picture.Letters(x - Width(text) / 2, y, text, colour, shadow);
    }

    /// <summary>
    /// Measures the first row, so all rows of a glyph must be equally wide. Unknown characters, the
    /// space among them, count as 2.
    /// </summary>
    private static int WidthOf(char letter) => Rows.TryGetValue(letter, out var rows) ? (rows + '/').IndexOf('/') : 2;
}
