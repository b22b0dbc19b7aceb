namespace Engine;

/// <summary>The pixels of one letter. <see cref="Top"/> counts down from the top of the capitals.</summary>
internal sealed class Glyph
{
    public Glyph(int width, int height, int top)
    {
        (Width, Height, Top, Advance) = (width, height, top, width);
        Rows = new ulong[height];
    }

    public int Width { get; }
    public int Height { get; }
    public int Top { get; }

    /// <summary>How far its pixels begin left of its place; accents may be wider than their letter.</summary>
    public int Overhang { get; private init; }

    /// <summary>The width that counts in a line.</summary>
    public int Advance { get; private init; }

    /// <summary>One bit a pixel, the lowest at the left.</summary>
    public ulong[] Rows { get; }

    public bool this[int x, int y] => (uint)y < (uint)Height && (uint)x < (uint)Width && (Rows[y] >> x & 1) != 0;

    /// <summary>The rows from the top of the capitals on, as they stand in a typeface's file.</summary>
    public static Glyph Read(IReadOnlyList<string> rows)
    {
        var height = rows.Count;
        while (height > 0 && !rows[height - 1].Contains('#')) height--;
        var top = 0;
        while (top < height && !rows[top].Contains('#')) top++;
        var glyph = new Glyph(rows.Count == 0 ? 0 : rows.Max(row => row.Length), height - top, top);
        for (var y = top; y < height; y++)
        {
            for (var x = 0; x < rows[y].Length; x++)
            {
                if (rows[y][x] == '#') glyph.Rows[y - top] |= 1ul << x;
            }
        }
        return glyph;
    }

    /// <summary>This letter with another one's pixels added, so far right of it and so far below the top of the capitals.</summary>
    public Glyph With(Glyph other, int x, int top)
    {
        var left = Math.Min(-Overhang, x);
        var right = Math.Max(Width - Overhang, x + other.Width);
        var highest = Math.Min(Top, top);
        var lowest = Math.Max(Top + Height, top + other.Height);
        var both = new Glyph(right - left, lowest - highest, highest) { Overhang = -left, Advance = Advance };
        for (var y = 0; y < Height; y++) both.Rows[Top + y - highest] |= Rows[y] << -Overhang - left;
        for (var y = 0; y < other.Height; y++) both.Rows[top + y - highest] |= other.Rows[y] << x - left;
        return both;
    }

    /// <summary>The first and the last filled column of the upper rows, which is what an accent stands over.</summary>
    public (int First, int Last) Reach
    {
        get
        {
            var all = 0ul;
            foreach (var row in Rows) all |= row;
            return all == 0 ? (0, 0) : (System.Numerics.BitOperations.TrailingZeroCount(all), 63 - System.Numerics.BitOperations.LeadingZeroCount(all));
        }
    }
}
