namespace Game.Settings;

/// <summary>Single settings, without a detour through the manager. Before there is one, the defaults answer and nothing is written.</summary>
public static class SettingsHelper
{
    private static readonly GameSettings Defaults = GameSettings.CreateDefault();

    private static GameSettings Settings => SettingsManager.Instance?.Settings ?? Defaults;

    public static float MasterVolume => Settings.MasterVolume;
    public static float MusicVolume => Settings.MusicVolume;
    public static float VoiceVolume => Settings.VoiceVolume;
    public static float SfxVolume => Settings.SfxVolume;
    public static string Language => Settings.Language;
    public static bool ShowTutorialHints => Settings.ShowTutorialHints;
    public static bool AutoEndTurn => Settings.AutoEndTurn;
    public static float AnimationSpeed => Settings.AnimationSpeed;
    public static int QualityLevel => Settings.QualityLevel;
    public static bool ColorblindMode => Settings.ColorblindMode;
    public static float UIScale => Settings.UIScale;
    public static bool ScreenShake => Settings.ScreenShake;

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
