using Engine;

namespace Game.UI;

/// <summary>The languages by their own names; choosing one changes every text at once.</summary>
internal sealed class LanguageDropDown
{
    private readonly DropDown _dropDown;

    public LanguageDropDown(DropDown dropDown)
    {
        _dropDown = dropDown;
        dropDown.SetOptions(Languages.NativeNames, Math.Max(0, Array.IndexOf(Languages.Codes, SettingsManager.Instance!.Settings.Language)));
        dropDown.Changed += Choose;
        SettingsManager.OnSettingsChanged += Follow;
        dropDown.Scope.Token.Register(() => SettingsManager.OnSettingsChanged -= Follow);
    }

    /// <summary>The language of an option, or none outside the list.</summary>
    public static string? CodeAt(int index) => index >= 0 && index < Languages.Codes.Length ? Languages.Codes[index] : null;

    private static void Choose(int index)
    {
        if (CodeAt(index) is not { } code) return;
        SettingsHelper.SetLanguage(code);
        SettingsManager.Instance!.CommitSettings();
    }

    /// <summary>The defaults bring a language of their own.</summary>
    private void Follow(GameSettings settings)
    {
        if (Array.IndexOf(Languages.Codes, settings.Language) is var index and >= 0) _dropDown.SetSilently(index);
    }
}
