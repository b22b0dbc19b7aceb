using Engine;
using Game.Audio;
using Xunit;

namespace Game.Tests;

/// <summary>Sections of steady levels, so that the mix shows which of them sound and how loudly.</summary>
public sealed class AudioSequenceTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());
    private float _level;

    public AudioSequenceTests() => Mixer.Main.Tap += samples => _level = samples[^1];

    public void Dispose() => _host.Dispose();

    private static AudioSection Section(string name, float level, double seconds, bool loop = true) =>
        new(name, Clip.From([.. Enumerable.Repeat(level, (int)(seconds * Mixer.Rate))], 1), loop);

    private static AudioSequence Make(params AudioSection[] sections) =>
        new Node("Music").Add(new AudioSequence { sections = [.. sections] });

    private void StepTo(double clock)
    {
        while (Mixer.Main.Clock < clock - 1e-6) _host.Step();
    }

    private void Hears(double level, double tolerance = 0.01) => Assert.InRange(_level, level - tolerance, level + tolerance);

    [Fact]
    public void An_intro_hands_over_to_a_loop_by_a_crossfade()
    {
        var music = Make(Section("Intro", 0.1f, 4, loop: false), Section("Main", 0.5f, 2));
        _ = music.Play();
        _host.Step();
        var start = Mixer.Main.Clock + 0.1;

        StepTo(start + 2);
        Hears(0.1);
        StepTo(start + 3.5);
        Hears(0.3, 0.02);
        Assert.Equal("Intro", music.CurrentSection);
        StepTo(start + 4.2);
        Hears(0.5);
        Assert.Equal("Main", music.CurrentSection);
        StepTo(start + 30);
        Hears(0.5);
    }

    [Fact]
    public void A_change_keeps_its_place_in_the_piece()
    {
        float[] Ramp(int offset) => [.. Enumerable.Range(0, 20 * 48).Select(i => (i + offset) / 2000f).SelectMany(value => Enumerable.Repeat(value, 1000))];
        var music = Make(new AudioSection("A", Clip.From(Ramp(0), 1)), new AudioSection("Part B", Clip.From(Ramp(1000), 1)));
        _ = music.Play();
        _host.Step();
        var start = Mixer.Main.Clock + 0.1;
        StepTo(start + 25);
        music.SwapToSection("Part B");
        StepTo(start + 27);
        Hears((7 * 48 + 1000) / 2000f, 0.003);
        music.SwapToSection("Part B");
        music.SwapToSection("Nowhere");
        Assert.Equal("Part B", music.CurrentSection);
    }

    [Fact]
    public void A_change_during_a_join_leaves_only_its_own_section()
    {
        var music = Make(Section("Intro", 0.1f, 3, loop: false), Section("Main", 0.2f, 2), Section("Part B", 0.4f, 2), Section("Part C", 0.5f, 2, loop: false), Section("End", 0.3f, 2));
        _ = music.Play();
        StepTo(2.7);
        music.SwapToSection("Part B");
        StepTo(5);
        Hears(0.4);
        music.SwapToSection("Main");
        StepTo(5.3);
        music.SwapToSection("Part B");
        StepTo(7);
        Hears(0.4);

        music.SwapToSection("Part C");
        StepTo(12);
        Hears(0.3);
        Assert.Equal("End", music.CurrentSection);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_survives_a_stop_or_a_fade(bool fade)
    {
        var music = Make(Section("A", 0.2f, 3, loop: false), Section("Part B", 0.4f, 2, loop: false), Section("C", 0.4f, 2));
        _ = music.Play();
        StepTo(1);
        music.SwapToSection("Part B");
        StepTo(1.3);
        Clocks.Game.Scale = 0.5f;
        if (fade) music.FadeOut(1);
        else music.StopSequence();
        StepTo(2.5);
        Assert.False(music.IsPlaying);
        StepTo(8);
        Hears(0, 1e-6);

        _ = music.Play();
        StepTo(9.5);
        Hears(0.2);
    }

    [Fact]
    public void A_stop_also_ends_a_start_that_still_waits()
    {
        var music = Make(Section("A", 0.2f, 3));
        _ = music.Play();
        music.StopSequence();
        StepTo(1);
        Assert.False(music.IsPlaying);
    }
}
