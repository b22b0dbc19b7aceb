using Engine;
using Newtonsoft.Json;

namespace Game.Settings;

/// <summary>Owns the player's settings for the whole run: loads, applies and saves them, and tells whoever follows them.</summary>
public sealed class SettingsManager : Component
{
    private const string SETTINGS_KEY = "GameSettings";
    private const string SETTINGS_VERSION_KEY = "GameSettingsVersion";
    private const int CURRENT_VERSION = 1;

    private GameSettings _currentSettings = GameSettings.CreateDefault();
    private GameSettings _cachedSettings = GameSettings.CreateDefault();

    public static SettingsManager? Instance { get; private set; }

    /// <summary>Raised after settings have been applied as a whole.</summary>
    public static event Action<GameSettings>? OnSettingsChanged;

    /// <summary>Raised with the name and the new value when one setting was written.</summary>
    public static event Action<string, object>? OnSettingChanged;

    /// <summary>Changes the window; the program sets it.</summary>
    public static Action<GameSettings>? ApplyDisplay { get; set; }

    public GameSettings Settings => _currentSettings;

    protected override void OnCreated()
    {
        Instance = this;
        LoadSettings();
        ApplySettings();
        Input.Happened += SaveWhenLeaving;
    }

    protected override void OnDestroyed()
    {
        Input.Happened -= SaveWhenLeaving;
        if (HasUnsavedChanges()) SaveSettings();
        if (Instance == this) Instance = null;
    }

    private void SaveWhenLeaving(InputEvent happened)
    {
        if (happened.Kind == InputKind.FocusLost && HasUnsavedChanges()) SaveSettings();
    }

    public void LoadSettings()
    {
        try
        {
            if (Preferences.Int(SETTINGS_VERSION_KEY) == CURRENT_VERSION && Preferences.Has(SETTINGS_KEY))
            {
                _currentSettings = JsonConvert.DeserializeObject<GameSettings>(Preferences.Text(SETTINGS_KEY)) ?? GameSettings.CreateDefault();
                Log.Message("Settings loaded successfully");
            }
            else
            {
                _currentSettings = GameSettings.CreateDefault();
                Log.Message("Created default settings");
                SaveSettings();
            }
        }
        catch (JsonException error)
        {
            Log.Error($"Failed to load settings: {error.Message}");
            _currentSettings = GameSettings.CreateDefault();
        }
        if (LanguageChoice.AdoptDeviceLanguage(_currentSettings)) SaveSettings();
        _cachedSettings = _currentSettings.Clone();
    }

    public void SaveSettings()
    {
        try
        {
            Preferences.Set(SETTINGS_KEY, JsonConvert.SerializeObject(_currentSettings, Formatting.Indented));
            Preferences.Set(SETTINGS_VERSION_KEY, CURRENT_VERSION);
            Preferences.Save();
            _cachedSettings = _currentSettings.Clone();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to save settings: {error.Message}");
        }
    }

    public void ApplySettings()
    {
        ApplyAudioSettings();
        Graphics.Quality = _currentSettings.QualityLevel;
        ApplyDisplay?.Invoke(_currentSettings);
        Clocks.Game.Scale = _currentSettings.AnimationSpeed;
        if (Localization.CurrentLanguage != _currentSettings.Language) Localization.LoadLanguage(_currentSettings.Language);
        OnSettingsChanged?.Invoke(_currentSettings);
    }

    public void ApplyAudioSettings()
    {
        static float Decibels(float share) => 20 * MathF.Log10(Math.Clamp(share, 0.0001f, 1));
        Mixer.Main.SetDecibels(SoundGroup.Master, Decibels(_currentSettings.MasterVolume));
        Mixer.Main.SetDecibels(SoundGroup.Music, Decibels(_currentSettings.MusicVolume));
        Mixer.Main.SetDecibels(SoundGroup.Voice, Decibels(_currentSettings.VoiceVolume));
        Mixer.Main.SetDecibels(SoundGroup.Fx, Decibels(_currentSettings.SfxVolume));
    }

    /// <summary>Begins an editing session, which ends with a commit or a revert.</summary>
    public void BeginSettingsChange() => _cachedSettings = _currentSettings.Clone();

    public void CommitSettings()
    {
        SaveSettings();
        ApplySettings();
    }

    public void RevertSettings()
    {
        _currentSettings = _cachedSettings.Clone();
        ApplySettings();
    }

    public void ResetToDefaults()
    {
        _currentSettings = GameSettings.CreateDefault();
        CommitSettings();
    }

    public bool HasUnsavedChanges() => !_currentSettings.SameAs(_cachedSettings);

    /// <summary>Writes one setting by its name. What can be heard or seen at once is applied; the window follows with the next apply.</summary>
    public void UpdateSetting<T>(string propertyName, T value, bool autoSave) where T : notnull
    {
        if (typeof(GameSettings).GetProperty(propertyName) is not { CanWrite: true } property) return;
        property.SetValue(_currentSettings, value);
        OnSettingChanged?.Invoke(propertyName, value);
        if (autoSave) SaveSettings();
        switch (propertyName)
        {
            case nameof(GameSettings.VSync): ApplyDisplay?.Invoke(_currentSettings); break;
            case nameof(GameSettings.QualityLevel): Graphics.Quality = _currentSettings.QualityLevel; break;
            case nameof(GameSettings.AnimationSpeed): Clocks.Game.Scale = _currentSettings.AnimationSpeed; break;
            case nameof(GameSettings.MasterVolume) or nameof(GameSettings.MusicVolume) or nameof(GameSettings.VoiceVolume) or nameof(GameSettings.SfxVolume):
                ApplyAudioSettings();
                break;
        }
    }
}
