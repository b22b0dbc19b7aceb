using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>Texts by key: in the chosen language, else in English, else the key itself.</summary>
public static class Localization
{
    private static Dictionary<string, string> strings;
    private static Dictionary<string, string> englishStrings = [];
    private static Dictionary<string, string> reverseEnglishLookup = [];
    private static readonly Dictionary<string, Dictionary<string, string>?> otherTables = [];

    static Localization()
    {
        LoadEnglish();
        strings = englishStrings;
        Host.Ended += () =>
        {
            if (CurrentLanguage != "en") LoadLanguage("en");
        };
    }

    public static string CurrentLanguage { get; private set; } = "en";

    /// <summary>Raised after every load. Views that show texts draw them anew.</summary>
    public static event Action? OnLanguageChanged;

    public static void LoadLanguage(string? code)
    {
        CurrentLanguage = string.IsNullOrEmpty(code) ? "en" : code;
        otherTables.Clear();
        LoadEnglish();
        strings = englishStrings;
        if (CurrentLanguage != "en")
        {
            if (Load(CurrentLanguage) is { } table) strings = table;
            else Log.Warning($"Language file not found for {CurrentLanguage}, falling back to English");
        }
        Font.DotsCapitalI = CurrentLanguage == "tr";
        Font.PrefersJapanese = CurrentLanguage == "jp";
        OnLanguageChanged?.Invoke();
        ScreensFollow?.Invoke();
    }

    private static void LoadEnglish()
    {
        if (Load("en") is not { } table) return;
        englishStrings = table;
        reverseEnglishLookup = new Dictionary<string, string>(table.Count);
        foreach (var (key, text) in table) reverseEnglishLookup.TryAdd(text, key);
    }

    private static Dictionary<string, string>? Load(string code)
    {
        var path = $"i18n/values_{code}.json";
        return Resources.Exists(path) ? JsonConvert.DeserializeObject<Dictionary<string, string>>(Resources.Text(path)!) : null;
    }

    private static event Action? ScreensFollow;

    /// <summary>
    /// Shows texts now and after every change of language, for as long as the component stands. Single labels have changed before, so
    /// that a screen can measure them.
    /// </summary>
    public static void Follow(Component follower, Action show)
    {
        ScreensFollow += show;
        follower.Scope.Token.Register(() => ScreensFollow -= show);
        show();
    }

    public static string GetString(string key) => string.IsNullOrEmpty(key) ? key : Find(strings, key);

    /// <summary>For screens that show several languages at once.</summary>
    public static string GetStringIn(string code, string key)
    {
        if (code == CurrentLanguage || string.IsNullOrEmpty(key)) return GetString(key);
        if (!otherTables.TryGetValue(code, out var table)) otherTables[code] = table = Load(code);
        return Find(table ?? englishStrings, key);
    }

    private static string Find(Dictionary<string, string> table, string key) =>
        table.TryGetValue(key, out var text) || englishStrings.TryGetValue(key, out text) ? text : key;

    public static bool HasKey(string key) => strings.ContainsKey(key);

    /// <summary>The key of exactly this English text, for labels that were given their text instead.</summary>
    public static string? GetKeyFromEnglishText(string? text) => string.IsNullOrEmpty(text) ? null : reverseEnglishLookup.GetValueOrDefault(text);

    public static string ToUpper(string text) => Languages.ToUpper(text, CurrentLanguage);

    public static string InSentence(string noun) => Languages.InSentence(noun, CurrentLanguage);
}
