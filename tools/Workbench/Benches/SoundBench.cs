/*
 * Measures the cost of mixing, the gaps in playback while the collector is busy, and the delay
 * from a call to audible sound. Mixing fills a mixer of its own with voices, while Frame and
 * Device play through the shared Mixer.Main. Device opens an audio device and listens to the mixed
 * samples through a tap.
 */
using System.Diagnostics;
using Engine;
using Engine.Platform;

namespace Workbench.Benches;

internal static class SoundBench
{
    [Bench("sound")]
    public static void Mixing()
    {
        var mixer = new Mixer();
        var noise = new float[Mixer.Rate * 2];
        // The noise is quiet on purpose: 32 voices of at most 0.02 add up to no more than 0.64,
        // below full scale.
        for (var i = 0; i < noise.Length; i++) noise[i] = Random.Shared.NextSingle() * 0.02f;
        var clip = Clip.From(noise, 2);
        // Every fourth voice, eight in all, has a changed pitch, so that both kinds of playback
        // are in the mix.
        for (var i = 0; i < 32; i++) new Voice(clip, SoundGroup.Fx, 1, mixer) { Loop = true, Pitch = i % 4 == 0 ? 1.06f : 1 }.Play();

        var samples = new float[512];
        var best = double.MaxValue;
        for (var round = 0; round < 20; round++)
        {
            var watch = Stopwatch.StartNew();
            // The 512 samples are 256 for each of two channels, so these calls together mix about
            // one second of sound.
            for (var i = 0; i < Mixer.Rate / 256; i++) mixer.Mix(samples);
            best = Math.Min(best, watch.Elapsed.TotalSeconds);
        }
        // The seconds spent on one second of sound are the share of a core: 0.012 s becomes 1.2 %.
        Bench.Report("mixing 32 voices", best * 100, "% of core", 2);
    }

    /// <summary>What sound costs a run without a window, where thousands of frames pass in a second.</summary>
    [Bench("sound")]
    public static void Frame()
    {
        using var host = new Host(new HostOptions { Data = BenchFolder.For("bench") });
        new Voice(Clip.From(new float[Mixer.Rate * 2], 2), SoundGroup.Music) { Loop = true }.Play();
        // Room for 800 samples in each of the two channels.
        var samples = new float[800 * 2];
        var best = double.MaxValue;
        for (var round = 0; round < 50; round++)
        {
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < 500; i++) Mixer.Main.Mix(samples);
            best = Math.Min(best, watch.Elapsed.TotalMicroseconds / 500);
        }
        Bench.Report("music in one frame of a run by hand", best, "µs", 10);
    }

    /// <summary>The device must never run dry, however busy the game keeps the collector.</summary>
    [Bench("sound")]
    public static void Device()
    {
        // SDL reads this variable when it starts its audio, so it must be set before the device is
        // opened. The dummy driver needs no sound hardware.
        Environment.SetEnvironmentVariable("SDL_AUDIO_DRIVER", "dummy");
        using var host = new Host(new HostOptions { Data = BenchFolder.For("bench") });
        using var device = new AudioDevice();
        var clip = Clip.From([.. Enumerable.Repeat(0.5f, Mixer.Rate)], 1);
        var kept = new List<byte[]>();
        Thread.Sleep(300);
        // Gaps from the start of the device are taken off later, so that only those under load
        // count.
        var before = device.Gaps;
        for (var frame = 0; frame < 240; frame++)
        {
            // 4 MB a frame, a tenth of it kept for a while, is far more than any scene of the game.
            for (var i = 0; i < 4000; i++)
            {
                var bytes = new byte[1000];
                if (i % 10 == 0) kept.Add(bytes);
            }
            // The list grows by 400 arrays a frame. After 101 frames it holds 40,400, and the
            // oldest 20,000 are let go, which leaves the collector with objects that have lived
            // for a while.
            if (kept.Count > 40_000) kept.RemoveRange(0, 20_000);
            Thread.Sleep(16);
        }
        Bench.Report("gaps in the sound while the game allocates", device.Gaps - before, "in 4 s", 0);

        var worst = 0.0;
        for (var i = 0; i < 20; i++)
        {
            var heard = new TaskCompletionSource<long>();
            SoundTap tap = samples =>
            {
                // The time is taken inside the tap, so the waking of the waiting thread does not
                // count. TrySetResult ignores the later buffers, which also hold sound.
                if (samples.ContainsAnyExcept(0)) heard.TrySetResult(Stopwatch.GetTimestamp());
            };
            // The tap is in place before the call to Play, or the first buffer with sound could
            // pass unheard.
            Mixer.Main.Tap += tap;
            var called = Stopwatch.GetTimestamp();
            var voice = Mixer.Main.Play(clip);
            worst = Math.Max(worst, Stopwatch.GetElapsedTime(called, heard.Task.Result).TotalMilliseconds);
            Mixer.Main.Tap -= tap;
            voice.Stop();
            // The pause lets the stopped voice run out. A remainder of it would otherwise set off
            // the tap of the next round too early.
            Thread.Sleep(40);
        }
        // The tap hears samples as they are mixed, so the device's own latency is added to reach
        // the loudspeaker.
        Bench.Report("from the call to the loudspeaker", worst + device.LatencyMilliseconds, "ms", 60);
    }
}
