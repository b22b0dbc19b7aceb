using Newtonsoft.Json;

namespace Game.Settings;

/// <summary>What the player has set. Field names are the keys of the stored record; properties keep values within their limits.</summary>
[JsonObject(MemberSerialization.Fields)]
public sealed class GameSettings
{
    private float _masterVolume = 1;
    private float _musicVolume = 0.8f;
    private float _voiceVolume = 1;
    private float _sfxVolume = 1;
    private string _language = "en";
    private bool _showTutorialHints = true;
    private bool _autoEndTurn;
    private float _animationSpeed = 1;
    private int _qualityLevel = 2;
    private bool _fullscreen = true;
    private int _resolutionWidth = 1920;
    private int _resolutionHeight = 1080;
    private bool _vsync = true;
    private bool _colorblindMode;
    private float _uiScale = 1;
    private bool _screenShake = true;

    private static float Share(float value) => Math.Clamp(value, 0, 1);

    public float MasterVolume { get => _masterVolume; set => _masterVolume = Share(value); }
    public float MusicVolume { get => _musicVolume; set => _musicVolume = Share(value); }
    public float VoiceVolume { get => _voiceVolume; set => _voiceVolume = Share(value); }
    public float SfxVolume { get => _sfxVolume; set => _sfxVolume = Share(value); }
    public string Language { get => _language; set => _language = value ?? "en"; }
    public bool ShowTutorialHints { get => _showTutorialHints; set => _showTutorialHints = value; }
    public bool AutoEndTurn { get => _autoEndTurn; set => _autoEndTurn = value; }

    /// <summary>A stored speed that is not above 0 would stop every wait, so it counts as 1.</summary>
    public float AnimationSpeed { get => _animationSpeed > 0 ? _animationSpeed : 1; set => _animationSpeed = Math.Clamp(value, 0.5f, 2); }

    public int QualityLevel { get => _qualityLevel; set => _qualityLevel = Math.Clamp(value, 0, 2); }
    public bool Fullscreen { get => _fullscreen; set => _fullscreen = value; }
    public int ResolutionWidth { get => _resolutionWidth; set => _resolutionWidth = Math.Max(640, value); }

    /// <summary>The smallest size on offer is 800 x 450.</summary>
    public int ResolutionHeight { get => _resolutionHeight; set => _resolutionHeight = Math.Max(450, value); }

    public bool VSync { get => _vsync; set => _vsync = value; }
    public bool ColorblindMode { get => _colorblindMode; set => _colorblindMode = value; }
    public float UIScale { get => _uiScale; set => _uiScale = Math.Clamp(value, 0.75f, 1.5f); }
    public bool ScreenShake { get => _screenShake; set => _screenShake = value; }

    public static GameSettings CreateDefault() => new();

    /// <summary>What the text says; a setting that it lacks keeps its default.</summary>
    public static GameSettings Read(string text)
    {
        var settings = CreateDefault();
        JsonConvert.PopulateObject(text, settings);
        settings._language ??= "en";
        return settings;
    }

    public GameSettings Clone() => Read(Text());

    private string Text() => JsonConvert.SerializeObject(this);

    /// <summary>Whether both say the same.</summary>
    public bool SameAs(GameSettings? other) => other != null && Text() == other.Text();
}
