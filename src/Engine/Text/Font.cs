namespace Engine;

/// <summary>
/// A pixel typeface. Letters are drawn at whole multiples of their own pixels: a size asked for picks the drawing and the multiple
/// that come nearest from below, so that letters and pictures share one pixel size. What it lacks comes from the body typeface, and
/// then from the system's one for all scripts.
/// </summary>
public sealed class Font
{
    private readonly Lazy<Strike[]> _strikes;

    private Font(string name, params string[] files)
    {
        Name = name;
        _strikes = new Lazy<Strike[]>(() => [.. files.Select(file => new Strike(file)).OrderBy(strike => strike.From)]);
    }

    /// <summary>For reading. Capitals are 7 pixels high, and 5 at sizes below 15.</summary>
    public static Font Body { get; } = new("Body", "Body", "Small");

    /// <summary>Serif capitals for titles and names, 8 pixels high, and 12 at sizes from 28 on.</summary>
    public static Font Heading { get; } = new("Heading", "Heading", "Title");

    /// <summary>Turkish writes İ for i where a typeface has only capitals.</summary>
    public static bool DotsCapitalI { get; set; }

    /// <summary>Japan and China write some signs differently.</summary>
    public static bool PrefersJapanese
    {
        get => SystemGlyphs.Japanese;
        set => SystemGlyphs.Japanese = value;
    }

    public string Name { get; }

    /// <summary>Whether it can draw this letter itself.</summary>
    public bool Has(char letter) => letter is ' ' or '\u00A0' || _strikes.Value[^1].Find(letter) != null;

    /// <summary>Which drawing serves a size, and how many art pixels one of its own takes.</summary>
    internal (Strike Strike, int Multiple) Pick(float size)
    {
        var strikes = _strikes.Value;
        var strike = strikes[0];
        foreach (var next in strikes)
        {
            if (next.From <= size) strike = next;
        }
        return (strike, Math.Max(1, (int)(size / strike.Size + 0.01f)));
    }

    internal static Glyph? Find(Strike strike, char letter)
    {
        if (DotsCapitalI && letter == 'i' && !strike.HasSmallLetters) letter = 'İ';
        return strike.Find(letter);
    }

    public override string ToString() => Name;
}
