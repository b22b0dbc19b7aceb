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
        SettingsManager.OnSettingChanged += Follow;
        dropDown.Scope.Token.Register(() => SettingsManager.OnSettingChanged -= Follow);
    }

    private static void Choose(int index)
    {
        SettingsManager.Instance!.UpdateSetting(nameof(GameSettings.Language), Languages.Codes[index], autoSave: true);
        SettingsManager.Instance.CommitSettings();
    }

    private void Follow(string name, object value)
    {
        if (name == nameof(GameSettings.Language) && Array.IndexOf(Languages.Codes, (string)value) is var index and >= 0) _dropDown.SetSilently(index);
    }
}
