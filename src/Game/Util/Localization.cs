using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>Texts by key: in the chosen language, else in English, else the key itself.</summary>
public static class Localization
{
    private static Dictionary<string, string> _english = Load("en") ?? [];
    private static Dictionary<string, string> _strings = _english;
    private static readonly Dictionary<string, Dictionary<string, string>?> OtherTables = [];

    public static string CurrentLanguage { get; private set; } = "en";

    public static event Action? OnLanguageChanged;

    private static Dictionary<string, string>? Load(string code)
    {
        var path = $"i18n/values_{code}.json";
        return Resources.Exists(path) ? JsonConvert.DeserializeObject<Dictionary<string, string>>(Resources.Text(path)!) : null;
    }

    public static void LoadLanguage(string? code)
    {
        CurrentLanguage = string.IsNullOrEmpty(code) ? "en" : code;
        _english = Load("en") ?? _english;
        _strings = _english;
        if (CurrentLanguage != "en")
        {
            if (Load(CurrentLanguage) is { } table) _strings = table;
            else Log.Warning($"Language file not found for {CurrentLanguage}, falling back to English");
        }
        OnLanguageChanged?.Invoke();
    }

    public static string GetString(string key) => string.IsNullOrEmpty(key) ? key : Find(_strings, key);

    public static string GetStringIn(string code, string key)
    {
        if (code == CurrentLanguage) return GetString(key);
        if (!OtherTables.TryGetValue(code, out var table)) OtherTables[code] = table = Load(code);
        return Find(table ?? _english, key);
    }

    private static string Find(Dictionary<string, string> table, string key) =>
        table.TryGetValue(key, out var text) || _english.TryGetValue(key, out text) ? text : key;

    public static bool HasKey(string key) => _strings.ContainsKey(key);

    /// <summary>The key of exactly this English text.</summary>
    public static string? GetKeyFromEnglishText(string? text) =>
        string.IsNullOrEmpty(text) ? null : _english.FirstOrDefault(entry => entry.Value == text).Key;

    public static string ToUpper(string text) => Languages.ToUpper(text, CurrentLanguage);
}
