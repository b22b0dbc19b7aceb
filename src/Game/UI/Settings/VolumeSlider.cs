using System.Globalization;
using Engine;

namespace Game.UI;

/// <summary>One of the volumes, heard while it is moved.</summary>
public sealed class VolumeSlider : Component
{
    public enum AudioCategory
    {
        Master = 0,
        Music = 1,
        Voice = 2,
        SFX = 3,
    }

    public AudioCategory audioCategory;

    private Engine.Slider _slider = null!;
    private Label _label = null!;

    private string SettingName => audioCategory switch
    {
        AudioCategory.Master => nameof(GameSettings.MasterVolume),
        AudioCategory.Music => nameof(GameSettings.MusicVolume),
        AudioCategory.Voice => nameof(GameSettings.VoiceVolume),
        _ => nameof(GameSettings.SfxVolume),
    };

    protected override void OnCreated()
    {
        var width = Node.Rect!.Width;
        _label = Node.AddLabel("Label", "", 20, alignment: Alignment.Left);
        _label.Rect.Top(0, 0, width, 26);
        (_label.Wraps, _label.MinimumSize) = (false, 14);
        _slider = SettingsControls.AddSlider(Node, 16, width);
        Read();
        _slider.Changed += Write;
    }

    protected override void OnEnabled()
    {
        SettingsManager.OnSettingChanged += Follow;
        Localization.OnLanguageChanged += ShowLabel;
    }

    protected override void OnDisabled()
    {
        SettingsManager.OnSettingChanged -= Follow;
        Localization.OnLanguageChanged -= ShowLabel;
    }

    /// <summary>Takes over what is set.</summary>
    public void Read()
    {
        _slider.Value = (float)typeof(GameSettings).GetProperty(SettingName)!.GetValue(SettingsManager.Instance!.Settings)!;
        ShowLabel();
    }

    private void Write(float value)
    {
        SettingsManager.Instance!.UpdateSetting(SettingName, value, autoSave: false);
        ShowLabel();
    }

    private void Follow(string name, object value)
    {
        if (name == SettingName && (float)value != _slider.Value) Read();
    }

    private void ShowLabel()
    {
        var name = Localization.GetString("settings_audio_" + audioCategory.ToString().ToLowerInvariant());
        _label.Text = string.Format(CultureInfo.InvariantCulture, "{0}: {1}%", name, MathF.Round(_slider.Value * 100));
    }
}
