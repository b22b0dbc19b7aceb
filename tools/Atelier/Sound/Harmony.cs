namespace Atelier.Sound;

/// <summary>A key with its seven steps; pitches are counted in semitones, 69 being a4 of 440 hertz.</summary>
internal sealed class Key
{
    private static readonly Dictionary<string, int[]> Scales = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10],
        ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
        ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10],
    };

    private readonly int[] _scale;

    public Key(string root, string mode)
    {
        Root = Pitch.Class(root);
        IsMinor = mode is "minor" or "dorian";
        _scale = Scales[mode];
    }

    public int Root { get; }
    public bool IsMinor { get; }

    public bool Holds(int pitch) => Array.IndexOf(_scale, (pitch - Root + 120) % 12) >= 0;

    /// <summary>Moves a pitch by steps of the scale. One that lies outside of it is taken as the step below.</summary>
    public int Step(int pitch, int steps)
    {
        while (!Holds(pitch)) pitch--;
        for (; steps != 0; steps -= Math.Sign(steps))
        {
            do pitch += Math.Sign(steps);
            while (!Holds(pitch));
        }
        return pitch;
    }
}

internal static class Pitch
{
    private const string Letters = "c d ef g a b";

    public static int Class(string name)
    {
        var at = Letters.IndexOf(char.ToLowerInvariant(name[0]));
        if (at < 0) throw new FormatException($"'{name}' is no note");
        foreach (var sign in name.AsSpan(1)) at += sign switch { '#' => 1, 'b' => -1, _ => throw new FormatException($"'{name}' is no note") };
        return (at + 12) % 12;
    }

    /// <summary>As "f#4"; the octave begins at c.</summary>
    public static int Parse(string name)
    {
        var octave = name[^1] - '0';
        if (octave is < 0 or > 9) throw new FormatException($"'{name}' has no octave");
        return Class(name[..^1]) + 12 * (octave + 1) + (name[..^1] is "cb" ? -12 : name[..^1] is "b#" ? 12 : 0);
    }

    public static double Frequency(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    public static string Name(int pitch) => $"{"c c#d ebe f f#g g#a bbb ".Substring(pitch % 12 * 2, 2).Trim()}{pitch / 12 - 1}";
}

/// <summary>A chord by its usual symbol: "Am7", "D/F#".</summary>
internal sealed class Chord
{
    private static readonly (string Name, int[] Tones)[] Kinds =
    [
        ("maj7", [0, 4, 7, 11]), ("m7b5", [0, 3, 6, 10]), ("dim7", [0, 3, 6, 9]), ("dim", [0, 3, 6]), ("aug", [0, 4, 8]), ("sus4", [0, 5, 7]),
        ("sus2", [0, 2, 7]), ("m7", [0, 3, 7, 10]), ("m6", [0, 3, 7, 9]), ("m", [0, 3, 7]), ("7", [0, 4, 7, 10]), ("6", [0, 4, 7, 9]), ("5", [0, 7, 12]), ("", [0, 4, 7]),
    ];

    public Chord(string symbol)
    {
        Symbol = symbol;
        var parts = symbol.Split('/');
        var length = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        Root = Pitch.Class(parts[0][..length]);
        var kind = parts[0][length..];
        Tones = Kinds.FirstOrDefault(known => known.Name == kind).Tones ?? throw new FormatException($"'{symbol}' is no chord");
        Bass = parts.Length > 1 ? Pitch.Class(parts[1]) : Root;
    }

    public string Symbol { get; }
    public int Root { get; }
    public int Bass { get; }

    /// <summary>In semitones above the root.</summary>
    public int[] Tones { get; }

    public bool Holds(int pitch) => Tones.Any(tone => (pitch - Root - tone + 240) % 12 == 0) || (pitch - Bass + 120) % 12 == 0;

    /// <summary>The chord's tones from a pitch upwards, close together; of four tones the fifth stays out.</summary>
    public int Voice(int low, int index)
    {
        var tones = Tones.Length > 3 ? Tones.Where(tone => tone != 7) : Tones;
        for (var pitch = low; ; pitch++)
        {
            if (tones.Any(tone => (pitch - Root - tone + 240) % 12 == 0) && index-- == 0) return pitch;
        }
    }
}
