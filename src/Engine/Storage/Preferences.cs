/*
 * Keeps string values in a dictionary that is read from preferences.json on first access, and
 * again once the data folder's path has changed; what was not saved by then is dropped. Reading
 * and changing both go through Values, and Save writes the whole dictionary back. Numbers are
 * stored as culture-independent text.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Engine;

/// <summary>Small values by key that outlive the program. Changes are kept in memory until <see cref="Save"/>.</summary>
public static class Preferences
{
    private static Dictionary<string, string>? _values;
    private static string? _folder;

    private static string FilePath => DataFolder.Combine("preferences.json");

    private static Dictionary<string, string> Values
    {
        get
        {
            if (_values == null || _folder != DataFolder.Path) Load();
            return _values!;
        }
    }

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string Text(string key, string fallback = "") => Values.GetValueOrDefault(key, fallback);

    /// <summary>
    /// Text that is no whole number, or one too large for an int, gives the fallback just as a
    /// missing key does.
    /// </summary>
    public static int Int(string key, int fallback = 0) =>
        Values.TryGetValue(key, out var text) && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void Set(string key, string value) => Values[key] = value;

    public static void Set(string key, int value) => Values[key] = value.ToString(CultureInfo.InvariantCulture);

    public static void Remove(string key) => Values.Remove(key);

    /// <summary>When the disk refuses them, they hold until the program ends.</summary>
    public static void Save() => DataFolder.Try(() => SafeFile.Write(FilePath, JsonConvert.SerializeObject(Values, Formatting.Indented)));

    private static void Load()
    {
        // Folder and empty dictionary are set before anything can fail, so a missing or unreadable
        // file leaves the fallbacks in force and is not read again at each access.
        _folder = DataFolder.Path;
        _values = [];
        if (!File.Exists(FilePath)) return;
        var text = "";
        if (!DataFolder.Try(() => text = File.ReadAllText(FilePath))) return;
        try
        {
            _values = JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? [];
        }
        catch (JsonException)
        {
            SafeFile.SetAside(FilePath);
        }
    }
}
