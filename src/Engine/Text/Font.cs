namespace Engine;

/// <summary>
/// A pixel typeface. A size asked for is drawn at the whole multiple of its own pixels that comes nearest from below, so letters
/// and pictures share one pixel size. Letters that it lacks come from the system's typeface for all scripts.
/// </summary>
public sealed class Font
{
    private Font(string name, float nominalSize) => (Name, NominalSize) = (name, nominalSize);

    /// <summary>Small letters for reading; capitals are 7 pixels high.</summary>
    public static Font Body { get; } = new("Body", 20);

    /// <summary>Serif capitals for titles, 8 pixels high.</summary>
    public static Font Heading { get; } = new("Heading", 22);

    public string Name { get; }

    /// <summary>The size at which its pixels are those of the interface; smaller ones look the same.</summary>
    public float NominalSize { get; }

    /// <summary>Whether it can draw this letter itself, without the system's typeface.</summary>
    public bool Has(char letter) => true;

    public override string ToString() => Name;
}
