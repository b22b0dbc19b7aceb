using Xunit;

namespace Engine.Tests;

/// <summary>Clips whose samples count upwards show a missing or doubled sample at once.</summary>
public sealed class MixerTests
{
    private const float Unit = 1 / 32767f;

    private readonly Mixer _mixer = new();

    private static Clip Ramp(int from, int count) =>
        Clip.From([.. Enumerable.Range(from, count).Select(value => value * Unit)], 1);

    private int[] Pull(int count)
    {
        var samples = new float[count * 2];
        _mixer.Mix(samples);
        return [.. Enumerable.Range(0, count).Select(i => (int)MathF.Round(samples[i * 2] / Unit * 32768 / 32767))];
    }

    private Voice Voice(Clip clip) => new(clip, SoundGroup.Music, 1, _mixer);

    [Theory]
    [InlineData(1000)]
    [InlineData(256)]
    [InlineData(7)]
    public void Sections_join_on_the_exact_sample_however_the_mix_is_pulled(int pull)
    {
        Voice(Ramp(1, 1500)).PlayAt(100.0 / Mixer.Rate);
        Voice(Ramp(1501, 1500)).PlayAt(1600.0 / Mixer.Rate);

        var heard = new List<int>();
        while (heard.Count < 3200) heard.AddRange(Pull(pull));

        Assert.All(heard.Take(100), value => Assert.Equal(0, value));
        Assert.Equal(Enumerable.Range(1, 3000), heard.Skip(100).Take(3000));
        Assert.Equal(0, heard[3100]);
    }

    [Fact]
    public void Left_and_right_stay_apart()
    {
        Voice(Clip.From([.. Enumerable.Range(0, 2000).Select(i => i % 2 == 0 ? 0.5f : 0.25f)], 2)).Play();
        var samples = new float[1000];
        _mixer.Mix(samples);
        Assert.Equal((0.5, 0.25), (Math.Round(samples[^2], 3), Math.Round(samples[^1], 3)));
    }

    [Fact]
    public void A_loop_joins_itself_until_it_is_switched_off()
    {
        var voice = Voice(Ramp(1, 700));
        voice.Loop = true;
        voice.Play();
        var heard = Pull(1600);
        voice.Loop = false;
        heard = [.. heard, .. Pull(1000)];

        Assert.Equal(Enumerable.Range(0, 2100).Select(i => 1 + i % 700), heard.Take(2100));
        Assert.All(heard.Skip(2100), value => Assert.Equal(0, value));
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void Starts_ends_and_positions_hold_to_the_sample()
    {
        var voice = Voice(Ramp(0, 5000));
        voice.PlayAt(300.0 / Mixer.Rate, from: 1000.0 / Mixer.Rate);
        voice.EndAt(900.0 / Mixer.Rate);
        Assert.True(voice.IsPlaying);
        var heard = Pull(1100);
        Assert.Equal((0, 1000, 1599, 0), (heard[299], heard[300], heard[899], heard[900]));
        Assert.False(voice.IsPlaying);

        voice.PlayAfter(50);
        heard = Pull(600);
        var first = Array.FindIndex(heard, value => value > 0);
        Assert.Equal(Enumerable.Range(1, 100), heard.Skip(first).Take(100));
    }

    [Fact]
    public void Stopping_restarting_and_leaping_make_no_step_in_the_wave()
    {
        var voice = Voice(Clip.From([.. Enumerable.Repeat(0.5f, 48000)], 1));
        voice.Play();
        Pull(1000);
        var heard = new List<int>();
        voice.Volume = 0.2f;
        heard.AddRange(Pull(900));
        voice.Position = 0.5;
        heard.AddRange(Pull(900));
        voice.Stop();
        heard.AddRange(Pull(900));

        Assert.False(voice.IsPlaying);
        Assert.Equal(0, heard[^1]);
        Assert.True(heard.Zip(heard.Skip(1), (a, b) => Math.Abs(a - b)).Max() < 100);
    }

    [Fact]
    public void A_started_voice_that_was_stopped_in_the_same_frame_stays_silent()
    {
        var voice = Voice(Ramp(100, 5000));
        voice.Play();
        voice.Stop();
        Assert.False(voice.IsPlaying);
        Assert.All(Pull(1000), value => Assert.Equal(0, value));

        voice.Play();
        voice.Play();
        Pull(300);
        Assert.True(voice.IsPlaying);
        Pull(6000);
        Assert.False(voice.IsPlaying);
    }

    /// <summary>What a frame asks for reaches the mixer between two blocks, all at once.</summary>
    [Theory]
    [InlineData("stop play")]
    [InlineData("play stop play")]
    [InlineData("stop play stop play")]
    [InlineData("leap stop play")]
    [InlineData("stop play leap")]
    [InlineData("play leap leap")]
    public void However_a_voice_is_driven_within_a_block_it_sounds_once(string orders)
    {
        var voice = Voice(Ramp(1, 5000));
        voice.Play();
        Pull(512);
        foreach (var order in orders.Split(' '))
        {
            if (order == "play") voice.Play();
            else if (order == "stop") voice.Stop();
            else voice.Position = 1000.0 / Mixer.Rate;
        }
        Pull(256);
        var leapt = orders.EndsWith("leap") ? 1000 : 0;
        Assert.Equal(Enumerable.Range(leapt + 257, 600), Pull(600));
    }

    [Fact]
    public void The_time_taken_from_a_voice_neither_lags_behind_a_start_nor_counts_a_loops_end()
    {
        var voice = Voice(Ramp(1, 512));
        voice.Loop = true;
        voice.Play();
        Pull(256);
        Assert.Equal(256.0 / Mixer.Rate, voice.Position);
        Pull(256);
        Assert.Equal(0, voice.Position);
        Pull(256);
        voice.PlayAt(0, from: 100.0 / Mixer.Rate);
        Assert.Equal(100.0 / Mixer.Rate, voice.Position);
        Pull(256);
        Assert.Equal(356.0 / Mixer.Rate, voice.Position);
    }

    [Fact]
    public void Groups_have_volumes_and_a_crowd_does_not_clip()
    {
        var half = Clip.From([.. Enumerable.Repeat(0.5f, 48000)], 1);
        Voice(half).Play();
        _mixer.SetDecibels(SoundGroup.Music, -6.0206f);
        Pull(600);
        Assert.Equal(0.25, Pull(10)[9] * Unit, 3);
        _mixer.SetDecibels(SoundGroup.Music, -80);
        Pull(600);
        Assert.Equal(0, Pull(10)[9]);

        for (var i = 0; i < 20; i++) _mixer.Play(half);
        Assert.InRange(Pull(600).Max() * Unit, 0.9, 1);
    }

    [Fact]
    public void Mixing_allocates_nothing()
    {
        var clip = Ramp(0, 48000);
        var voices = Enumerable.Range(0, 32).Select(i => new Voice(clip, SoundGroup.Fx, 0.1f, _mixer) { Loop = true, Pitch = i % 2 == 0 ? 1 : 1.1f }).ToList();
        var samples = new float[1024];
        long AllocatedByStartsAndMixes()
        {
            foreach (var voice in voices) voice.Play();
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 200; i++) _mixer.Mix(samples);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // Wherever the runtime compiles something, it may keep some kilobytes on this thread; the mixer would take them every time.
        Assert.Contains(0, Enumerable.Range(0, 10).Select(_ => AllocatedByStartsAndMixes()));
    }
}
