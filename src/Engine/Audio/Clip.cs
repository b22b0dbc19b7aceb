using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Recorded sound, kept whole at the mixer's rate. It is read on another thread when it is first needed; a voice started too early
/// begins as soon as the clip is there. Clips asked for by path are shared for as long as somebody holds them.
/// </summary>
public sealed class Clip
{
    private static readonly ConcurrentDictionary<string, WeakReference<Clip>> Known = new();

    /// <summary>Runs by hand go through many battles in one process, so they read each piece of music only once.</summary>
    private static readonly ConcurrentBag<Clip> Kept = [];

    private readonly Lazy<Task<Recording>> _reading;

    private Clip(string name, Func<Task<Recording>> read) => (Name, _reading) = (name, new Lazy<Task<Recording>>(read));

    public string Name { get; }

    /// <summary>Whether it can be heard at once. Where frames wait for files it always can.</summary>
    public bool IsReady
    {
        get
        {
            if (Host.WaitsForFiles) Ready.Wait();
            return Ready.IsCompleted;
        }
    }

    private Task<Recording> Ready => _reading.Value;

    /// <summary>In samples of one channel. Waits for the clip to be read.</summary>
    public int Samples => Recording.Length;

    /// <summary>In seconds. Waits for the clip to be read.</summary>
    public double Length => (double)Samples / Mixer.Rate;

    internal Recording Recording => Ready.GetAwaiter().GetResult();

    /// <summary>Begins to read it now, so that its first sound is not late.</summary>
    public Clip Prepare()
    {
        _ = Ready;
        return this;
    }

    /// <summary>By path below the assets, without ending: <c>"Audio/Fx/Move"</c> finds an OGG or a WAV file.</summary>
    public static Clip Load(string path)
    {
        if (Known.TryGetValue(path, out var known) && known.TryGetTarget(out var clip)) return clip;
        clip = new Clip(path, () => Task.Run(() => Read(path)));
        Known[path] = new WeakReference<Clip>(clip);
        if (Host.SteppedByHand) Kept.Add(clip);
        return clip;
    }

    /// <summary>A clip made by code; stereo samples lie side by side.</summary>
    public static Clip From(ReadOnlySpan<float> samples, int channels, string name = "made")
    {
        var made = Task.FromResult(Recording.From(samples, channels, Mixer.Rate));
        return new Clip(name, () => made);
    }

    private static Recording Read(string path)
    {
        foreach (var ending in (ReadOnlySpan<string>)[".ogg", ".wav"])
        {
            if (!Resources.Exists(path + ending)) continue;
            try
            {
                return SoundFile.Read(Resources.PathOf(path + ending));
            }
            catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException)
            {
                Log.Once($"The sound '{path}' is damaged: {error.Message}");
                return Recording.Silence;
            }
        }
        Log.Once($"The sound '{path}' is missing.");
        return Recording.Silence;
    }
}

/// <summary>Samples at the mixer's rate, in 16 bits to halve the memory of music.</summary>
internal sealed record Recording(short[] Samples, int Channels)
{
    public static readonly Recording Silence = new(new short[Mixer.Rate / 2], 1);

    public int Length => Samples.Length / Channels;

    /// <summary>Coded music comes back a little off at its ends. Its last 5 ms are bent so that it can follow itself without a tick.</summary>
    public void MeetItself()
    {
        const int bend = Mixer.Rate / 200;
        if (Length < Mixer.Rate) return;
        for (var channel = 0; channel < Channels; channel++)
        {
            var wanted = 2 * Samples[channel] - Samples[channel + Channels];
            var off = wanted - Samples[^(Channels - channel)];
            for (var i = 0; i < bend; i++)
            {
                ref var sample = ref Samples[^(Channels - channel + i * Channels)];
                sample = (short)Math.Clamp(sample + off * (bend - i) / bend, short.MinValue, short.MaxValue);
            }
        }
    }

    public static Recording From(ReadOnlySpan<float> samples, int channels, int rate)
    {
        var length = samples.Length / channels;
        var step = (double)rate / Mixer.Rate;
        var made = new short[(int)Math.Round(length / step) * channels];
        for (var i = 0; i < made.Length; i++)
        {
            var value = samples[Math.Min(i, samples.Length - 1)];
            if (rate != Mixer.Rate)
            {
                var at = i / channels * step;
                var frame = Math.Min((int)at, length - 1);
                var here = samples[frame * channels + i % channels];
                var next = samples[Math.Min(frame + 1, length - 1) * channels + i % channels];
                value = here + (next - here) * (float)(at - (int)at);
            }
            made[i] = (short)Math.Clamp(MathF.Round(value * 32767), -32767, 32767);
        }
        return new Recording(made, channels);
    }
}
