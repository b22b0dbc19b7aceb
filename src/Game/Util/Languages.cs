using Engine.Platform;

namespace Game;

/// <summary>The ten languages of the game.</summary>
public static class Languages
{
    public static readonly string[] Codes = ["en", "id", "de", "es", "pt", "vi", "tr", "ru", "jp", "zh"];

    public static readonly string[] NativeNames =
        ["English", "Bahasa Indonesia", "Deutsch", "Español", "Português", "Tiếng Việt", "Türkçe", "Русский", "日本語", "中文"];

    public static bool IsSupported(string? code) => Codes.Contains(code);

    public static string NativeName(string code) => IsSupported(code) ? NativeNames[Array.IndexOf(Codes, code)] : code;

    public static bool IsLatin(string code) => code is not ("zh" or "jp" or "ja" or "ru");

    /// <summary>The system's language where the game speaks it, otherwise English.</summary>
    public static string Device
    {
        get
        {
            try { return FromIsoCode(SystemLanguage.Code); }
            catch (Exception error)
            {
                Engine.Log.Warning($"Could not read the device locale: {error.Message}");
                return "en";
            }
        }
    }

    /// <summary>The game's own codes differ in one place: Japanese is "jp".</summary>
    public static string FromIsoCode(string? code) => code?.ToLowerInvariant() switch
    {
        "id" or "in" => "id",
        "ja" => "jp",
        "vi" or "zh" or "es" or "tr" or "ru" or "de" or "pt" => code.ToLowerInvariant(),
        _ => "en",
    };

    /// <summary>Capitals by the language's rules; Turkish has two letters i.</summary>
    public static string ToUpper(string text, string code)
    {
        if (string.IsNullOrEmpty(text)) return text;
        if (code == "tr") text = text.Replace('i', 'İ').Replace('ı', 'I');
        return text.ToUpperInvariant();
    }

    /// <summary>A name from a list, in the middle of a sentence. German nouns keep their capital.</summary>
    public static string InSentence(string noun, string code)
    {
        if (string.IsNullOrEmpty(noun) || code == "de") return noun;
        var first = code == "tr" && noun[0] == 'I' ? 'ı' : noun[0] == 'İ' ? 'i' : char.ToLowerInvariant(noun[0]);
        return first + noun[1..];
    }
}
