using Engine;

namespace Game.Settings;

/// <summary>Whether the player has chosen a language yet. Until then the system's is taken at each start.</summary>
public static class LanguageChoice
{
    private const string Key = "FirstTimeLanguageSetup";

    public static bool IsMade => Preferences.Int(Key) == 1;

    public static void Make()
    {
        Preferences.Set(Key, 1);
        Preferences.Save();
    }

    /// <summary>True when there is something to save.</summary>
    public static bool AdoptDeviceLanguage(GameSettings settings)
    {
        // A phone never asks: what its system speaks at the first start counts as chosen, until the settings say otherwise.
        var isChoice = Mobile.MobilePlatform.Active;
        if (IsMade || settings.Language == Languages.Device && !isChoice) return false;
        settings.Language = Languages.Device;
        if (isChoice) Preferences.Set(Key, 1);
        return true;
    }
}
