using System.Diagnostics;
using Engine.Platform;
using Xunit;

namespace Engine.Tests;

public sealed class AudioDeviceTests
{
    /// <summary>However late a busy machine wakes the threads, the device asks for no more than has been heard, and a little in hand.</summary>
    [Fact]
    public void The_device_moves_the_clock_at_the_pace_of_sound()
    {
        Environment.SetEnvironmentVariable("SDL_AUDIO_DRIVER", "dummy");
        using var host = new Host(new HostOptions());
        var (before, since) = (Mixer.Main.Clock, Stopwatch.GetTimestamp());
        using var device = new AudioDevice();
        Assert.True(Reaches(before + 0.5));
        // The silent driver rounds its pauses down, by 6 of 100.
        Assert.InRange(Mixer.Main.Clock - before, 0.5, 1.1 * Stopwatch.GetElapsedTime(since).TotalSeconds + 0.25);

        // A film's frames take over, and give back.
        device.Rests = true;
        before = Mixer.Main.Clock;
        Thread.Sleep(100);
        Assert.Equal(before, Mixer.Main.Clock);
        for (var i = 0; i < 30; i++) host.Step(1 / 30f);
        Assert.Equal(before + 1, Mixer.Main.Clock, 3);
        device.Rests = false;
        Assert.True(Reaches(before + 1.1));
    }

    private static bool Reaches(double clock) => SpinWait.SpinUntil(() => Mixer.Main.Clock >= clock, TimeSpan.FromSeconds(60));
}
