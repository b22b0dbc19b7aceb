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

    /// <summary>What is stored, and what leaving the settings without applying them returns to.</summary>
    private GameSettings _cachedSettings = GameSettings.CreateDefault();

    private WindowChoice? _window;

    private readonly record struct WindowChoice(bool Fullscreen, int Width, int Height)
    {
        public static WindowChoice Of(GameSettings settings) => new(settings.Fullscreen, settings.ResolutionWidth, settings.ResolutionHeight);
    }

    public static SettingsManager? Instance { get; private set; }

    /// <summary>Raised after settings have been applied as a whole.</summary>
    public static event Action<GameSettings>? OnSettingsChanged;

    /// <summary>Raised with the name and the new value when one setting was written.</summary>
    public static event Action<string, object>? OnSettingChanged;

    /// <summary>Changes the window; called only when the player has chosen another one.</summary>
    public static Action<GameSettings>? ApplyWindow { get; set; }

    public GameSettings Settings => _currentSettings;

    protected override void OnCreated()
    {
        Instance = this;
        LoadSettings();
        ApplySettings();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    public void LoadSettings()
    {
        _currentSettings = GameSettings.CreateDefault();
        if (Preferences.Int(SETTINGS_VERSION_KEY) == CURRENT_VERSION && Preferences.Has(SETTINGS_KEY))
        {
            try
            {
                _currentSettings = GameSettings.Read(Preferences.Text(SETTINGS_KEY));
                Log.Message("Settings loaded successfully");
            }
            catch (JsonException error)
            {
                Log.Error($"Failed to load settings: {error.Message}");
            }
        }
        else
        {
            Log.Message("Created default settings");
            SaveSettings();
        }
        if (LanguageChoice.AdoptDeviceLanguage(_currentSettings)) SaveSettings();
        _cachedSettings = _currentSettings.Clone();
    }

    public void SaveSettings()
    {
        _cachedSettings = _currentSettings.Clone();
        Store();
    }

    private void Store()
    {
        Preferences.Set(SETTINGS_KEY, JsonConvert.SerializeObject(_cachedSettings, Formatting.Indented));
        Preferences.Set(SETTINGS_VERSION_KEY, CURRENT_VERSION);
        Preferences.Save();
    }

    public void ApplySettings()
    {
        Apply();
        // A window that the player has drawn to another size keeps it while other settings change.
        if (WindowWaits)
        {
            _window = WindowChoice.Of(_currentSettings);
            ApplyWindow?.Invoke(_currentSettings);
        }
        OnSettingsChanged?.Invoke(_currentSettings);
    }

    /// <summary>Passes on what can be heard, seen or read at once.</summary>
    private void Apply()
    {
        ApplyAudioSettings();
        Graphics.Quality = _currentSettings.QualityLevel;
        CameraShake.Enabled = _currentSettings.ScreenShake;
        Display.VSync = _currentSettings.VSync;
        Clocks.Game.Scale = _currentSettings.AnimationSpeed;
        if (Localization.CurrentLanguage != _currentSettings.Language) Localization.LoadLanguage(_currentSettings.Language);
    }

    public void ApplyAudioSettings()
    {
        static float Decibels(float share) => 20 * MathF.Log10(Math.Clamp(share, 0.0001f, 1));
        // A phone's buttons say how loud it is; whatever a desktop has stored does not count there.
        var levels = Mobile.MobilePlatform.Active ? GameSettings.CreateDefault() : _currentSettings;
        Mixer.Main.SetDecibels(SoundGroup.Master, Decibels(levels.MasterVolume));
        Mixer.Main.SetDecibels(SoundGroup.Music, Decibels(levels.MusicVolume));
        Mixer.Main.SetDecibels(SoundGroup.Voice, Decibels(levels.VoiceVolume));
        Mixer.Main.SetDecibels(SoundGroup.Fx, Decibels(levels.SfxVolume));
    }

    public void CommitSettings()
    {
        SaveSettings();
        ApplySettings();
    }

    /// <summary>Back to what is stored.</summary>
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

    /// <summary>Whether something waits to be applied: a change that is not stored, or a choice that the window has not followed yet.</summary>
    public bool HasUnsavedChanges() => !_currentSettings.SameAs(_cachedSettings) || WindowWaits;

    public bool WindowWaits => _window != WindowChoice.Of(_currentSettings);

    /// <summary>Writes one setting by its name. It takes effect at once; only the window follows with the next apply.</summary>
    /// <param name="autoSave">Stores this setting, and leaves all others as they are stored.</param>
    public void UpdateSetting<T>(string propertyName, T value, bool autoSave) where T : notnull
    {
        if (typeof(GameSettings).GetProperty(propertyName) is not { CanWrite: true } property) return;
        property.SetValue(_currentSettings, value);
        if (autoSave)
        {
            property.SetValue(_cachedSettings, value);
            Store();
        }
        Apply();
        OnSettingChanged?.Invoke(propertyName, value);
    }

    /// <summary>Shows the settings now and after every change, for as long as the component stands.</summary>
    public static void Follow(Component follower, Action<GameSettings> show)
    {
        void All(GameSettings settings) => show(settings);
        void One(string name, object value) => show(Instance!.Settings);
        OnSettingsChanged += All;
        OnSettingChanged += One;
        follower.Scope.Token.Register(() =>
        {
            OnSettingsChanged -= All;
            OnSettingChanged -= One;
        });
        if (Instance != null) show(Instance.Settings);
    }
}
