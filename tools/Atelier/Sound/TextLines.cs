using System.Globalization;

namespace Atelier.Sound;

/// <summary>The lines of a patch or score file without comments: a "#" at a line's start or after a blank begins one.</summary>
internal static class TextLines
{
    public static IEnumerable<(int Number, bool Indented, string[] Words)> Of(string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            var comment = line.StartsWith('#') ? 0 : line.IndexOf(" #", StringComparison.Ordinal);
            var kept = comment < 0 ? line : line[..comment];
            var words = kept.Split((char[])[' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0) yield return (number, char.IsWhiteSpace(kept[0]), words);
        }
    }

    public static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var value) ? value : throw new FormatException($"'{word}' is no number");
}
