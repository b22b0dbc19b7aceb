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
        _label = Node.AddLabel("Label", "", 20, alignment: Alignment.Left);
        _label.Rect.Along(Alignment.Top, 26);
        (_label.Wraps, _label.MinimumSize) = (false, 14);
        _slider = SettingsControls.AddSlider(Node, 16);
        _slider.Changed += value => SettingsManager.Instance!.UpdateSetting(SettingName, value, autoSave: false);
        var setting = typeof(GameSettings).GetProperty(SettingName)!;
        SettingsManager.Follow(this, settings =>
        {
            _slider.SetSilently((float)setting.GetValue(settings)!);
            ShowLabel();
        });
    }

    private void ShowLabel()
    {
        var name = Localization.GetString("settings_audio_" + audioCategory.ToString().ToLowerInvariant());
        _label.Text = string.Format(CultureInfo.InvariantCulture, "{0}: {1}%", name, MathF.Round(_slider.Value * 100));
    }
}
