using System.Diagnostics;
using Engine;
using Engine.Platform;
using Xunit;

public sealed class AudioDeviceTests
{
    [Fact]
    public void The_device_moves_the_clock_at_the_pace_of_sound()
    {
        Environment.SetEnvironmentVariable("SDL_AUDIO_DRIVER", "dummy");
        using var host = new Host(new HostOptions { Data = Path.GetTempPath() });
        using var device = new AudioDevice();
        var (before, since) = (Mixer.Main.Clock, Stopwatch.GetTimestamp());
        Thread.Sleep(500);
        // A busy machine wakes both threads late.
        Assert.InRange((Mixer.Main.Clock - before) / Stopwatch.GetElapsedTime(since).TotalSeconds, 0.5, 1.5);

        // A film's frames take over, and give back.
        device.Rests = true;
        before = Mixer.Main.Clock;
        Thread.Sleep(100);
        Assert.Equal(before, Mixer.Main.Clock);
        for (var i = 0; i < 30; i++) host.Step(1 / 30f);
        Assert.Equal(before + 1, Mixer.Main.Clock, 3);
        device.Rests = false;
        Thread.Sleep(200);
        Assert.True(Mixer.Main.Clock > before + 1.1);
    }
}
