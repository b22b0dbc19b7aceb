/*
 * Splits a command line into plain words and options, which the other methods look up. The
 * constructor does the sorting in one pass; Number and Real parse on request, with a point as
 * decimal sign on every machine. Again builds a command from the stored options, leaving out the
 * old seed, "on" and the count and putting a count of 1 and the given seed in their place.
 */
using System.Globalization;

namespace Workbench;

/// <summary>Plain words and <c>--name value</c> options of one command line; an option without a value counts as "true".</summary>
internal sealed class Arguments
{
    private readonly List<string> _words = [];
    private readonly Dictionary<string, string> _options = [];

    public Arguments(IEnumerable<string> args)
    {
        string? name = null;
        foreach (var arg in args)
        {
            if (arg.StartsWith("--", StringComparison.Ordinal))
            {
                name = arg[2..];
                // Holds until a value follows. The next word is taken as the value if it does not
                // start with "--", so "--fast town" stores "town" and leaves no plain word. A
                // repeated option keeps its last value.
                _options[name] = "true";
            }
            else if (name != null)
            {
                _options[name] = arg;
                name = null;
            }
            else
            {
                _words.Add(arg);
            }
        }
    }

    public IReadOnlyList<string> Words => _words;

    public string Word(int index, string fallback = "") => index < _words.Count ? _words[index] : fallback;

    public string Option(string name, string fallback = "") => _options.GetValueOrDefault(name, fallback);

    public bool Has(string name) => _options.ContainsKey(name);

    /// <summary>
    /// The fallback serves for a missing option; one that is present without a value holds "true"
    /// and makes Parse throw.
    /// </summary>
    public int Number(string name, int fallback) =>
        _options.TryGetValue(name, out var text) ? int.Parse(text, CultureInfo.InvariantCulture) : fallback;

    public double Real(string name, double fallback) =>
        _options.TryGetValue(name, out var text) ? double.Parse(text, CultureInfo.InvariantCulture) : fallback;

    /// <summary>The same command for a single seed: what to type to see something once more.</summary>
    public string Again(string command, string count, int seed) =>
        $"./dev {command}{string.Concat(_options.Where(option => option.Key is not ("seed" or "on") && option.Key != count).Select(option => $" --{option.Key} {(option.Value == "true" ? "" : $"\"{option.Value}\"")}".TrimEnd()))} --{count} 1 --seed {seed}";
}
