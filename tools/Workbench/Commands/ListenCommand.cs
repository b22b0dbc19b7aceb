/*
 * Plays a theme through Mixer.Main while stepping a host, collects the samples that the mixer's
 * tap hands out, writes them as a stereo WAV and prints measurements of them. With --swap it also
 * changes the section on the way and compares the sample steps around the change, where a click
 * would show as a large number. The mixer's clock decides when to swap and when to stop.
 */
using Atelier.Sound;
using Engine;
using Game.Audio;

namespace Workbench.Commands;

internal static class ListenCommand
{
    /// <summary>Plays the music through the game's own mixer and keeps what comes out.</summary>
    [Command("listen THEME out.wav --swap 30 --to \"Part B\"", "plays music as the game does, changes its part, and measures it")]
    private static int Run(Arguments arguments)
    {
        var theme = arguments.Word(0, "Generic");
        var file = arguments.Word(1, "listen.wav");
        var swap = arguments.Real("swap", 30);
        var length = arguments.Real("length", arguments.Has("swap") ? swap + 15 : 30);

        using var host = new Host(new HostOptions { Data = BenchFolder.For("listen") });
        var heard = new List<float>();
        // Attached before Play, so that the first samples are heard too.
        Mixer.Main.Tap += samples => heard.AddRange(samples);
        var music = new Soundtrack(theme).Make().Get<AudioSequence>()!;
        if (music.sections.Count == 0)
        {
            Console.Error.WriteLine($"There is no music '{theme}' in assets/Audio/Music.");
            return 2;
        }
        _ = music.Play();
        while (Mixer.Main.Clock < length)
        {
            // The condition stays true after the swap time, so the request is repeated on each
            // step until the end.
            if (arguments.Has("swap") && Mixer.Main.Clock >= swap) music.SwapToSection(arguments.Option("to", "Part B"));
            host.Step();
        }

        var mix = heard.ToArray();
        SoundFile.WriteWav(file, mix, 2);
        Console.WriteLine($"{file}: {mix.Length / 2.0 / Mixer.Rate:0.0} s, {Loudness.Measure(mix):0.0} LUFS, peak {Loudness.Peak(mix):0.0} dB, "
            + $"above 8 kHz {Loudness.Share(mix, 8000, above: true):0} dB, below 120 Hz {Loudness.Share(mix, 120, above: false):0} dB");
        // With a swap at 30 s the ranges are 1 to 29 s, 30 to 31.2 s and 31.2 s to the end.
        if (arguments.Has("swap")) Console.WriteLine($"Largest step between two samples: {Step(mix, 1, swap - 1):0.000} before the change, {Step(mix, swap, swap + 1.2):0.000} during it, {Step(mix, swap + 1.2, length):0.000} after it");
        return 0;
    }

    /// <summary>
    /// The two channels alternate in the array, so i - 2 is the previous sample of the same
    /// channel. Starting one pair late keeps that index at zero or above, and an empty range gives
    /// 0.
    /// </summary>
    private static float Step(float[] samples, double from, double to)
    {
        var largest = 0f;
        for (var i = (int)(Math.Max(from, 0) * Mixer.Rate) * 2 + 2; i < Math.Min((int)(to * Mixer.Rate) * 2, samples.Length); i++)
        {
            largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - 2]));
        }
        return largest;
    }
}
