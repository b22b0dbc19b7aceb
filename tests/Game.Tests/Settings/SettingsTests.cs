using Engine;
using Game.Mobile;
using Game.Settings;
using Xunit;

namespace Game.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private T With<T>(Func<SettingsManager, T> use)
    {
        using var host = new Host(new HostOptions { Data = _folder });
        return use(new Node("Services").Add<SettingsManager>());
    }

    [Fact]
    public void Automated_play_leaves_the_players_settings_alone()
    {
        With(manager =>
        {
            manager.UpdateSetting(nameof(GameSettings.MusicVolume), 0.3f, autoSave: true);
            return 0;
        });
        Cheats.underTest = true;
        Assert.Equal(0.3f, With(manager => manager.Settings.MusicVolume));
        Assert.Equal(0.3f, With(manager => manager.Settings.MusicVolume));
    }

    /// <summary>Nobody is asked for one there.</summary>
    [Fact]
    public void A_language_that_was_applied_on_a_phone_is_spoken_at_the_next_start()
    {
        MobilePlatform.Preview = true;
        With(manager =>
        {
            manager.UpdateSetting(nameof(GameSettings.Language), "vi", autoSave: false);
            manager.CommitSettings();
            return 0;
        });
        MobilePlatform.Preview = true;
        Assert.Equal("vi", With(manager => manager.Settings.Language));
    }

    [Theory]
    [InlineData(nameof(GameSettings.MusicVolume), SoundGroup.Music)]
    [InlineData(nameof(GameSettings.VoiceVolume), SoundGroup.Voice)]
    [InlineData(nameof(GameSettings.SfxVolume), SoundGroup.Fx)]
    public void Each_volume_silences_its_own_sounds(string setting, SoundGroup group) => Assert.Equal(0, With(manager =>
    {
        manager.UpdateSetting(setting, 0f, autoSave: false);
        new Voice(Clip.From([.. Enumerable.Repeat(0.5f, Mixer.Rate)], 1), group).Play();
        var samples = new float[Mixer.Rate / 5];
        Mixer.Main.Mix(samples);
        return MathF.Round(samples[^1], 3);
    }));
}
