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

    private static void Choose(int index)
    {
        SettingsManager.Instance!.UpdateSetting(nameof(GameSettings.Language), Languages.Codes[index], autoSave: true);
        SettingsManager.Instance.CommitSettings();
    }

    /// <summary>The defaults bring a language of their own.</summary>
    private void Follow(GameSettings settings)
    {
        if (Array.IndexOf(Languages.Codes, settings.Language) is var index and >= 0) _dropDown.SetSilently(index);
    }
}
