using Engine;

namespace Game.UI;

/// <summary>The languages by their own names; choosing one changes every text at once.</summary>
internal static class LanguageDropDown
{
    public static void Fill(DropDown dropDown)
    {
        dropDown.SetOptions(Languages.NativeNames);
        dropDown.Changed += index =>
        {
            if (CodeAt(index) is { } code) SettingsManager.Instance!.UpdateSetting(nameof(GameSettings.Language), code, autoSave: false);
        };
        SettingsManager.Follow(dropDown, settings =>
        {
            if (Array.IndexOf(Languages.Codes, settings.Language) is var index and >= 0) dropDown.SetSilently(index);
        });
    }

    /// <summary>The language of an option, or none outside the list.</summary>
    public static string? CodeAt(int index) => index >= 0 && index < Languages.Codes.Length ? Languages.Codes[index] : null;
}
