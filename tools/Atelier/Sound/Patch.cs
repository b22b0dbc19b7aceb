namespace Atelier.Sound;

/// <summary>How an instrument makes its tone.</summary>
internal enum Kind
{
    /// <summary>A string that is left to ring: harpsichord, lute, harp.</summary>
    Pluck,

    /// <summary>A tone that is held: reeds, flutes, brass, bowed strings, and the soft waves of an old machine.</summary>
    Hold,

    /// <summary>Something that is hit: skins, wood, bells.</summary>
    Strike,
}

/// <summary>An instrument, read from <c>Patches.txt</c>, where every value is explained.</summary>
internal sealed class Patch(string name, Kind kind)
{
    private readonly Dictionary<string, float[]> _values = [];

    public string Name { get; } = name;
    public Kind Kind { get; } = kind;

    public float Get(string key, float fallback, int index = 0) =>
        _values.TryGetValue(key, out var values) && index < values.Length ? values[index] : fallback;

    public float[] All(string key) => _values.GetValueOrDefault(key) ?? [];

    public static Dictionary<string, Patch> Read(string text)
    {
        var known = new HashSet<string>();
        var patches = new Dictionary<string, Patch>();
        Patch? patch = null;
        foreach (var (number, indented, words) in TextLines.Of(text))
        {
            try
            {
                if (words[0] == "values") known.UnionWith(words.Skip(1));
                else if (!indented) patches.Add(words[0], patch = new Patch(words[0], Enum.Parse<Kind>(words[1], ignoreCase: true)));
                else if (!known.Contains(words[0])) throw new FormatException($"there is no value '{words[0]}'");
                else patch!._values[words[0]] = [.. words.Skip(1).Select(TextLines.Number)];
            }
            catch (Exception error) when (error is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                throw new FormatException($"Patches.txt, line {number}: {error.Message}");
            }
        }
        return patches;
    }
}
