/*
 * Finds a letter's line in the unifont file and turns its hexadecimal digits into a Glyph. Find
 * remembers each result, boxes included; on a miss, Read searches the bytes that File loads on
 * first need, and Decode unpacks the line. A change of Japanese drops the bytes and the remembered
 * glyphs and resets the atlas, as all three hold the other drawings.
 */
using System.Buffers.Text;

namespace Engine;

/// <summary>
/// Letters of all scripts from the pixel typeface that Linux systems offer as a package (<c>unifont</c>): 16 rows, one bit a pixel.
/// Without it there are boxes.
/// </summary>
internal static class SystemGlyphs
{
    public const int Rows = 16;

    /// <summary>Rows above the line that letters stand on.</summary>
    public const int Ascent = 14;

    private static readonly string[] Folders = ["/usr/share/unifont", "/usr/local/share/unifont"];
    private static readonly Dictionary<char, Glyph> Known = [];
    private static byte[]? _file;

    /// <summary>Japan and China write some signs differently; set when the language changes.</summary>
    public static bool Japanese
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _file = null;
            Known.Clear();
            GlyphAtlas.Reset();
        }
    }

    public static Glyph Find(char letter)
    {
        if (Known.TryGetValue(letter, out var glyph)) return glyph;
        return Known[letter] = Read(letter) ?? Box();
    }

    private static byte[] File()
    {
        if (_file != null) return _file;
        string[] names = Japanese ? ["unifont_jp.hex", "unifont.hex"] : ["unifont.hex", "unifont_jp.hex"];
        // The preferred name is tried in all places before the other one, each time in the game's
        // own assets first.
        foreach (var path in names.SelectMany(name => Folders.Select(folder => Path.Combine(folder, name)).Prepend(Resources.PathOf($"Fonts/{name}"))))
        {
            if (System.IO.File.Exists(path)) return _file = System.IO.File.ReadAllBytes(path);
        }
        Log.Once("Japanese and Chinese letters need the typeface of the package 'unifont', which is not installed; boxes stand for them.");
        // The empty array counts as loaded, so the disk is not searched again for each letter.
        return _file = [];
    }

    /// <summary>Lines like <c>0041:0000…</c> in rising order, two digits for eight pixels.</summary>
    private static Glyph? Read(char letter)
    {
        // A binary search over byte offsets: the middle may fall inside a line, so each step goes
        // back to that line's start. Both bounds move by whole lines.
        ReadOnlySpan<byte> file = File();
        var (low, high) = (0, file.Length);
        while (low < high)
        {
            var middle = (low + high) / 2;
            var start = file[..middle].LastIndexOf((byte)'\n') + 1;
            var length = file[start..].IndexOf((byte)'\n');
            if (length < 0) length = file.Length - start;
            var line = file.Slice(start, length);
            var colon = line.IndexOf((byte)':');
            if (colon < 0 || !Utf8Parser.TryParse(line[..colon], out int code, out _, 'X')) return null;
            if (code == letter) return Decode(line[(colon + 1)..].TrimEnd((byte)'\r'));
            if (code < letter) low = start + length + 1;
            else high = start;
        }
        return null;
    }

    private static Glyph Decode(ReadOnlySpan<byte> digits)
    {
        // 32 digits make 8 pixels a row, 64 make 16.
        var width = digits.Length / Rows * 4;
        var glyph = new Glyph(width, Rows, 0);
        for (var y = 0; y < Rows; y++)
        {
            if (!Utf8Parser.TryParse(digits.Slice(y * width / 4, width / 4), out uint bits, out _, 'X')) break;
            // The file has the leftmost pixel in the highest bit, Glyph in the lowest, so each row
            // is mirrored: 0x80 at width 8 becomes 1.
            for (var x = 0; x < width; x++) glyph.Rows[y] |= (ulong)(bits >> width - 1 - x & 1) << x;
        }
        return glyph;
    }

    private static Glyph Box()
    {
        var box = new Glyph(10, Rows, 0);
        // A hollow frame in columns 1 to 8 and rows 2 to 13; the empty outer columns keep
        // neighbouring boxes apart.
        for (var y = 2; y < Ascent; y++) box.Rows[y] = y is 2 or Ascent - 1 ? 0x1FEul : 0x102ul;
        return box;
    }
}
