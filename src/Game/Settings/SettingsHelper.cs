namespace Game.Settings;

/// <summary>Single settings, without a detour through the manager. Before there is one, the defaults answer and nothing is written.</summary>
public static class SettingsHelper
{
    private static readonly GameSettings Defaults = GameSettings.CreateDefault();

    public static GameSettings Current => SettingsManager.Instance?.Settings ?? Defaults;

    public static float MasterVolume => Current.MasterVolume;
    public static float MusicVolume => Current.MusicVolume;
    public static float VoiceVolume => Current.VoiceVolume;
    public static float SfxVolume => Current.SfxVolume;
    public static string Language => Current.Language;
    public static bool ShowTutorialHints => Current.ShowTutorialHints;
    public static bool AutoEndTurn => Current.AutoEndTurn;
    public static float AnimationSpeed => Current.AnimationSpeed;
    public static int QualityLevel => Current.QualityLevel;
    public static bool ColorblindMode => Current.ColorblindMode;
    public static float UIScale => Current.UIScale;
    public static bool ScreenShake => Current.ScreenShake;

    public static bool IsLowQuality => QualityLevel == 0;
    public static bool IsMediumQuality => QualityLevel == 1;
    public static bool IsHighQuality => QualityLevel == 2;

    public static void SetMasterVolume(float volume) => Write(nameof(GameSettings.MasterVolume), volume);
    public static void SetMusicVolume(float volume) => Write(nameof(GameSettings.MusicVolume), volume);
    public static void SetVoiceVolume(float volume) => Write(nameof(GameSettings.VoiceVolume), volume);
    public static void SetSfxVolume(float volume) => Write(nameof(GameSettings.SfxVolume), volume);
    public static void SetLanguage(string code) => Write(nameof(GameSettings.Language), code);
    public static void SetQualityLevel(int level) => Write(nameof(GameSettings.QualityLevel), level);
    public static void ToggleColorblindMode() => Write(nameof(GameSettings.ColorblindMode), !ColorblindMode);
    public static void ToggleScreenShake() => Write(nameof(GameSettings.ScreenShake), !ScreenShake);

    private static void Write<T>(string name, T value) where T : notnull => SettingsManager.Instance?.UpdateSetting(name, value, autoSave: true);
}
