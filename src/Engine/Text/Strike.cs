/*
 * Builds the letters of one typeface size from a text drawing. The constructor has Read sort the
 * file into settings, letters and accent marks, and then fills in the letters that share a
 * drawing. Find answers from that dictionary and adds to it what it composes from accents or
 * borrows from capitals. The table of accents is read once and serves every strike.
 */
using System.Globalization;

namespace Engine;

/// <summary>
/// One size of a typeface, read from <c>assets/Fonts/NAME.txt</c>, where its pixels are drawn with characters. Letters with accents
/// are put together on first use.
/// </summary>
internal sealed class Strike
{
    private const string Folder = "Fonts/";

    private static readonly Lazy<Dictionary<char, (char Base, string[] Marks)>> Accents = new(ReadAccents);

    /// <summary>
    /// A null value records that a letter was looked for in vain, so the search is not repeated.
    /// </summary>
    private readonly Dictionary<char, Glyph?> _glyphs = [];
    private readonly Dictionary<string, Glyph> _marks = [];
    private readonly List<string> _same = [];

    public Strike(string name)
    {
        Name = name;
        try
        {
            if (Resources.Text($"{Folder}{name}.txt") is { } text) Read(text);
        }
        catch (Exception error) when (error is InvalidDataException or FormatException)
        {
            // The letters above the mistake are there; the others come from the other typefaces.
            Log.Once(error.Message, LogLevel.Error);
        }
        // Runs after the whole file is read, so a pair may name a letter drawn further down. The
        // pair "XY" gives X the drawing of Y.
        foreach (var pair in _same) _glyphs[pair[0]] = _glyphs.GetValueOrDefault(pair[1]);
        // Has to be settled before the first Find, which stores an entry for 'a' even where the
        // typeface has only capitals.
        HasSmallLetters = _glyphs.ContainsKey('a');
    }

    public string Name { get; }

    /// <summary>The size at which one of its pixels is one of the art.</summary>
    public float Size { get; private set; } = 20;

    /// <summary>The smallest size that asks for this strike.</summary>
    public float From { get; private set; }

    public int Capitals { get; private set; } = 7;
    public int Space { get; private set; } = 3;
    public int Gap { get; private set; } = 1;

    /// <summary>Rows kept free above the capitals and below the line.</summary>
    public int Above { get; private set; }

    public int Below { get; private set; }

    public bool HasSmallLetters { get; }

    public Glyph? Find(char letter)
    {
        if (_glyphs.TryGetValue(letter, out var glyph)) return glyph;
        // The base goes through Find as well: with only capitals, an ã listed as a with a tilde
        // takes its base from A and still gets its accent.
        if (Accents.Value.TryGetValue(letter, out var parts) && Find(parts.Base) is { } plain) glyph = Compose(plain, parts.Marks);
        else if (!HasSmallLetters && char.ToUpperInvariant(letter) is var capital && capital != letter) glyph = Find(capital);
        return _glyphs[letter] = glyph;
    }

    private Glyph Compose(Glyph plain, string[] marks)
    {
        // Marks are centred over the filled columns, not over the glyph's full width. With returns
        // a new glyph, so the plain letter in the dictionary stays as it is.
        var (first, last) = plain.Reach;
        var result = plain;
        // The second accent of a Vietnamese letter stands beside the first one, or else lines would have to lie apart.
        Glyph? earlier = null;
        var earlierRight = 0;
        foreach (var name in marks)
        {
            // A mark that this strike does not draw is left out, and the letter appears with the
            // rest.
            if (!_marks.TryGetValue(name, out var mark)) continue;
            // Over columns 1 to 5, a mark 3 wide starts at 1 + floor(2 / 2 + 0.5) = 2; an odd
            // pixel goes to the left side. A mark wider than the letter may give a negative x,
            // which With turns into overhang.
            var x = first + (int)MathF.Floor((last - first + 1 - mark.Width) / 2f + 0.5f);
            switch (name)
            {
                case "cedilla" or "ogonek":
                    // Touches the letter: it starts in the row right after the letter's last one.
                    result = result.With(mark, x, plain.Top + plain.Height);
                    break;
                case "below":
                    // Leaves one row free under the line, or under the letter where that reaches
                    // lower. With capitals of 7 rows, a letter ending on the line gets its mark at
                    // row 8.
                    result = result.With(mark, x, Math.Max(Capitals, plain.Top + plain.Height) + 1);
                    break;
                // Marks under the letter never set earlier, so they do not push an accent aside. A
                // tilde falls through to the default and is stacked on top instead.
                case var _ when earlier != null && name != "tilde":
                    result = result.With(mark, earlierRight, plain.Top - 2 - earlier.Height);
                    break;
                default:
                    // For a letter with Top 2 and a first mark 2 rows high, that mark takes rows
                    // -1 and 0, and row 1 stays free. A tilde of 2 rows after it starts at -3.
                    var top = plain.Top - 1 - mark.Height - (earlier == null ? 0 : earlier.Height);
                    result = result.With(mark, x, top);
                    (earlier, earlierRight) = (mark, x + mark.Width);
                    break;
            }
        }
        return result;
    }

    private void Read(string text)
    {
        var lines = text.Split('\n').Select(line => line.TrimEnd()).ToArray();
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i];
            if (line.Length == 0 || line.StartsWith("//", StringComparison.Ordinal)) continue;
            // The equals sign can itself be a letter in a line of names, so the line below
            // decides: if it is a drawing, this line names letters.
            if (line.Contains(" = ", StringComparison.Ordinal) && i + 1 < lines.Length && !IsDrawing(lines[i + 1]))
            {
                var parts = line.Split(" = ", 2);
                Set(parts[0].Trim(), parts[1].Trim());
                continue;
            }
            var names = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var rows = names.Select(_ => new List<string>()).ToArray();
            // An empty line ends the block. Letters are stored only after that, so a block with a
            // faulty row adds none.
            for (i++; i < lines.Length && lines[i].Length > 0; i++)
            {
                var cells = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (cells.Length != names.Length) throw new InvalidDataException($"{Folder}{Name}.txt, line {i + 1}: {names.Length} letters are named above, but there are {cells.Length} columns.");
                for (var column = 0; column < cells.Length; column++) rows[column].Add(cells[column]);
            }
            for (var column = 0; column < names.Length; column++)
            {
                var glyph = Glyph.Read(rows[column]);
                // A name of one character is a letter, a longer one a mark for Compose.
                if (names[column].Length == 1) _glyphs[names[column][0]] = glyph;
                else _marks[names[column]] = glyph;
            }
        }
    }

    private static bool IsDrawing(string line) => line.Length > 0 && line.All(c => c is '.' or '#' or ' ');

    private void Set(string name, string value)
    {
        int Number() => int.Parse(value, CultureInfo.InvariantCulture);
        switch (name)
        {
            case "size": Size = Number(); break;
            case "from": From = Number(); break;
            case "capitals": Capitals = Number(); break;
            case "space": Space = Number(); break;
            case "gap": Gap = Number(); break;
            case "above": Above = Number(); break;
            case "below": Below = Number(); break;
            case "same": _same.AddRange(value.Split(' ', StringSplitOptions.RemoveEmptyEntries)); break;
            default: throw new InvalidDataException($"{Folder}{Name}.txt: '{name}' is unknown.");
        }
    }

    private static Dictionary<char, (char Base, string[] Marks)> ReadAccents()
    {
        var accents = new Dictionary<char, (char, string[])>();
        foreach (var line in (Resources.Text($"{Folder}Accents.txt") ?? "").Split('\n'))
        {
            var parts = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // The line "ã = a tilde" has four parts and gives base a with one mark; lines with
            // fewer are passed over.
            if (parts.Length > 3 && parts[1] == "=") accents[parts[0][0]] = (parts[2][0], parts[3..]);
        }
        return accents;
    }
}
