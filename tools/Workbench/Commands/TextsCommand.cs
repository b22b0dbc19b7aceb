using System.Text.RegularExpressions;
using Engine;
using Game;
using Newtonsoft.Json.Linq;

namespace Workbench.Commands;

/// <summary>Compares the texts of all languages with what the game asks for and with English.</summary>
internal static partial class TextsCommand
{
    [GeneratedRegex(@"\{\d+[^}]*\}|<[^>]+>")]
    private static partial Regex Placeholder();

    /// <summary>Keys in calls that look a text up, beside a name in lists and builders, and with beginnings that only keys have.</summary>
    [GeneratedRegex(@"(?:GetString\(|GetStringIn\([^,()]+, |SetKey\(|MobileUI\.Text\(|""[A-Z][^""]*"", )""(?<key>[A-Za-z]+(?:_[a-z0-9]+)+)""|""(?<key>(?:cta|hint|label|error|card_modifier)_[a-z0-9_]+)""")]
    private static partial Regex Asked();

    /// <summary>What the smallest letters may take on a card, in art pixels.</summary>
    private const float CardTitleWidth = 66;

    [Command("texts", "lists missing texts, placeholders that differ between languages, and letters that our typefaces lack")]
    private static int Run(Arguments arguments)
    {
        var troubles = new List<string>();
        var tables = Languages.Codes.ToDictionary(code => code, code => Read(code, troubles));
        var wanted = AskedFor().Union(tables.Values.SelectMany(table => table.Keys)).Order(StringComparer.Ordinal).ToList();
        foreach (var (code, table) in tables)
        {
            var missing = wanted.FindAll(key => !table.ContainsKey(key));
            if (missing.Count > 0) troubles.Add($"{code}: {missing.Count} texts are missing: {string.Join(' ', missing)}");
            foreach (var (key, text) in table)
            {
                if (tables["en"].TryGetValue(key, out var english) && Signs(text) != Signs(english)) troubles.Add($"{code}: {key} has '{Signs(text)}' where English has '{Signs(english)}'");
            }
            foreach (var type in Enum.GetValues<CardType>())
            {
                if (table.TryGetValue(CardTypes.NameKey(type), out var name) && Width(name) is > CardTitleWidth and var width) troubles.Add($"{code}: '{name}' takes {width} of a card's {CardTitleWidth} pixels");
            }
            troubles.AddRange(SpokenTexts.Troubles(code));
            if (code is "jp" or "zh") continue;
            var strange = table.Values.SelectMany(text => Placeholder().Replace(text, "")).Where(letter => letter != '\n' && !Font.Body.Has(letter)).Distinct().ToList();
            if (strange.Count > 0) troubles.Add($"{code}: the body typeface lacks {string.Join(' ', strange)}");
        }
        troubles.ForEach(Console.WriteLine);
        Console.WriteLine($"{wanted.Count} texts in {tables.Count} languages, {troubles.Count} troubles");
        return troubles.Count == 0 ? 0 : 1;
    }

    private static float Width(string name) => new WorldText { Text = name, FontSize = 14, Wraps = false }.Measure().X / Image.UnitsPerTexel;

    private static string Signs(string text) => string.Join(' ', Placeholder().Matches(text).Select(match => match.Value).Order(StringComparer.Ordinal));

    /// <summary>A language's texts from the files of all rooms.</summary>
    private static Dictionary<string, string> Read(string code, List<string> troubles)
    {
        var table = new Dictionary<string, string>();
        var folder = Resources.PathOf("i18n");
        if (!Directory.Exists(folder)) return table;
        foreach (var path in Directory.GetFiles(folder, $"*.{code}.json").Order(StringComparer.Ordinal))
        {
            foreach (var (key, text) in JObject.Parse(File.ReadAllText(path)))
            {
                if (!table.TryAdd(key, (string)text!)) troubles.Add($"{code}: {key} is written twice");
            }
        }
        return table;
    }

    /// <summary>The keys that follow from the rules' own lists, and those that the code spells out.</summary>
    private static IEnumerable<string> AskedFor()
    {
        var cards = Enum.GetValues<CardType>().SelectMany(type => new[] { CardTypes.NameKey(type), CardTypes.DescriptionKey(type) }).Where(key => key.Length > 0);
        var figures = Enum.GetNames<FigureType>().Select(name => $"figure_{name.ToLowerInvariant()}");
        var powerups = Enum.GetValues<PowerupType>().SelectMany(type => new[] { PowerupTypes.NameKey(type), PowerupTypes.DescriptionKey(type) });
        var presents = Enum.GetValues<PresentType>().SelectMany(type => new[] { PresentTypeExtensions.PresentTypeKey(type), PresentTypeExtensions.PresentDescriptionKey(type) });
        var spelt = Directory.GetFiles(Path.Combine(Resources.Root, "..", "src"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(path => Asked().Matches(File.ReadAllText(path))).Select(match => match.Groups["key"].Value);
        return [.. cards, .. figures, .. powerups, .. presents, "present_unknown", .. spelt];
    }
}
