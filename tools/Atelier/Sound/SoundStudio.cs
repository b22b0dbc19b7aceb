/*
 * Turns the text files for patches, scores and effects into OGG files. Render picks the path by
 * the name: a slash means an effect, anything else a score, which gives a sound per part. Both
 * paths go through Finish for loudness and Write for the file, and Write hands a temporary WAV to
 * the external program oggenc. Assemble and ReadScore also serve ScoreCheck; they read their files
 * anew at every call, so edits to the text count at once.
 */
using System.ComponentModel;
using System.Diagnostics;
using Engine;

namespace Atelier.Sound;

/// <summary>
/// Renders the scores and effects written in this folder into <c>assets/Audio</c>. Everything comes out the same each time, so a
/// changed file means a changed score or instrument.
/// </summary>
public static class SoundStudio
{
    private const double MusicLoudness = -20;

    public static string Folder { get; } = Path.Combine(Path.GetDirectoryName(Resources.Root)!, "tools", "Atelier", "Sound");

    /// <summary>The names of all scores, and of all effects as "Fx/Name".</summary>
    public static IEnumerable<string> Names =>
        Directory.GetFiles(Path.Combine(Folder, "Scores"), "*.txt").Select(file => Path.GetFileNameWithoutExtension(file))
            .Concat(EffectFile().Select(effect => $"{effect.Folder}/{effect.Name}")).Order(StringComparer.Ordinal);

    /// <summary>Renders what has the name and returns the files written.</summary>
    public static List<string> Render(string name)
    {
        var band = Assemble();
        // First throws if no effect has the name. The score branch spreads a lazy iterator into a
        // list, so its files are written before Render returns.
        return name.Contains('/')
            ? [RenderEffect(band, EffectFile().First(effect => $"{effect.Folder}/{effect.Name}" == name))]
            : [.. RenderScore(band, name)];
    }

    internal static Band Assemble() => new(Patch.Read(File.ReadAllText(Path.Combine(Folder, "Patches.txt"))));

    internal static Score ReadScore(string name) => Score.Read(File.ReadAllText(Path.Combine(Folder, "Scores", name + ".txt")), name);

    private static List<Effect> EffectFile() => Effect.ReadAll(File.ReadAllText(Path.Combine(Folder, "Effects.txt")));

    private static IEnumerable<string> RenderScore(Band band, string name)
    {
        var score = ReadScore(name);
        foreach (var part in score.Parts)
        {
            var samples = Finish(band.Play(score, part, loops: true), MusicLoudness, 0);
            var file = name.Contains(' ') ? $"Floors/{name}" : $"{name}/Part {part}";
            yield return Write(file, samples, music: true);
        }
    }

    private static string RenderEffect(Band band, Effect effect)
    {
        var samples = Finish(effect.Play(band), effect.Loudness, 0.1);
        return Write($"{effect.Folder}/{effect.Name}", samples, music: false);
    }

    /// <summary>Brings the loudness to where it is wanted and bends peaks instead of cutting them.</summary>
    private static float[] Finish(float[] samples, double loudness, double window)
    {
        const float bend = 0.6f, top = 0.89f;
        // Bending peaks lowers the loudness that was just set, so it is measured and corrected
        // three times. A sound at -26 that should be at -20 gets a gain of 10^(6/20), about 2. The
        // array is changed in place.
        for (var pass = 0; pass < 3; pass++)
        {
            var gain = (float)Math.Pow(10, (loudness - Loudness.Measure(samples, window)) / 20);
            for (var i = 0; i < samples.Length; i++)
            {
                var value = samples[i] * gain;
                var over = Math.Abs(value) - bend;
                // Up to 0.6 the value stays as it is; above, it nears 0.89 without passing it. A
                // value of 0.89 is 0.29 over and becomes 0.6 + 0.29 * 0.29 / 0.58 = 0.745. The
                // curve leaves the straight line with the same slope, so there is no kink.
                samples[i] = over <= 0 ? value : MathF.CopySign(bend + (top - bend) * over / (over + top - bend), value);
            }
        }
        return samples;
    }

    private static string Write(string name, float[] samples, bool music)
    {
        var path = Path.Combine(Resources.Root, "Audio", music ? "Music" : "", name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        SoundFile.WriteWav(path + ".wav", samples, 2);
        Encode(path, music ? "1.5" : "4");
        return path + ".ogg";
    }

    private static void Encode(string path, string quality)
    {
        try
        {
            // The fixed serial number keeps the bytes the same from run to run; oggenc would
            // otherwise pick a random one. A program that cannot be started raises Win32Exception,
            // handled below.
            using var encoder = Process.Start(new ProcessStartInfo("oggenc", ["-Q", "-q", quality, "--serial", "1", "-o", path + ".ogg", path + ".wav"]))!;
            encoder.WaitForExit();
            if (encoder.ExitCode != 0) throw new IOException($"oggenc could not write {path}.ogg");
        }
        catch (Win32Exception)
        {
            throw new IOException("Sounds are written as OGG files by 'oggenc'. Install the package vorbis-tools.");
        }
        finally
        {
            // The WAV is removed even when encoding fails, so no half-finished work stays among
            // the assets.
            File.Delete(path + ".wav");
        }
    }
}
