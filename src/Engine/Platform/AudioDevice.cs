using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>
/// Hands the mixer's samples to the sound device from a thread of its own, 40 ms ahead of what is heard, and further where the
/// machine is too busy for that. Without a device the same thread pulls them by the clock, so that music and everything that waits
/// for it go on in silence.
/// </summary>
public sealed unsafe class AudioDevice : IDisposable
{
    private const int Usual = Mixer.Rate / 25, Most = Mixer.Rate / 8;
    private const int FrameBytes = 2 * sizeof(float);

    private readonly Thread _thread;
    private readonly float[] _samples = new float[256 * 2];
    private SDL_AudioStream* _stream;
    private volatile bool _closing;
    private volatile bool _rests;
    private int _ahead = Usual;

    public AudioDevice()
    {
        // Set inside the process, the variable would not reach the library by itself.
        if (Environment.GetEnvironmentVariable("SDL_AUDIO_DRIVER") is { } driver) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver);
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "256"u8);
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, null, 0);
        if (_stream == null) Log.Warning($"No sound device: {SDL_GetError()}. The game goes on in silence.");
        else SDL_ResumeAudioStreamDevice(_stream);
        Mixer.HasDevice = true;
        _thread = new Thread(Fill) { Name = "Sound", IsBackground = true, Priority = ThreadPriority.Highest };
        _thread.Start();
    }

    /// <summary>While a film is taken, its frames pull the mixer at their own pace and the device plays silence.</summary>
    public bool Rests
    {
        get => _rests;
        set
        {
            if (_rests == value) return;
            _rests = value;
            SpinWait.SpinUntil(() => Mixer.HasDevice != value);
        }
    }

    /// <summary>How long a mixed sample waits until it is heard: what is in hand, and what the device took already.</summary>
    public double LatencyMilliseconds
    {
        get
        {
            SDL_AudioSpec spec;
            var taken = 0;
            if (_stream == null || !SDL_GetAudioDeviceFormat(SDL_GetAudioStreamDevice(_stream), &spec, &taken)) return 0;
            return 1000.0 * _ahead / Mixer.Rate + 1000.0 * taken / spec.freq;
        }
    }

    /// <summary>How often the device had nothing left to play.</summary>
    public int Gaps { get; private set; }

    private void Fill()
    {
        var started = Stopwatch.GetTimestamp();
        var handed = 0L;
        while (!_closing)
        {
            var rests = _rests;
            Mixer.HasDevice = !rests;
            if (rests) Array.Clear(_samples);
            var inHand = _stream == null
                ? handed - (long)(Stopwatch.GetElapsedTime(started).TotalSeconds * Mixer.Rate)
                : SDL_GetAudioStreamQueued(_stream) / FrameBytes;
            if (inHand < -Mixer.Rate)
            {
                // The machine has slept; nobody misses the silence of that time.
                handed -= inHand;
                inHand = 0;
            }
            if (inHand <= 0 && handed > 0)
            {
                Gaps++;
                _ahead = Math.Min(_ahead + Mixer.Rate / 50, Most);
            }
            for (; inHand < _ahead; inHand += _samples.Length / 2)
            {
                if (!rests) Mixer.Main.Mix(_samples);
                handed += _samples.Length / 2;
                if (_stream == null) continue;
                fixed (float* samples = _samples) SDL_PutAudioStreamData(_stream, (nint)samples, _samples.Length * sizeof(float));
            }
            Thread.Sleep(3);
        }
    }

    public void Dispose()
    {
        if (_closing) return;
        _closing = true;
        _thread.Join();
        Mixer.HasDevice = false;
        if (_stream != null) SDL_DestroyAudioStream(_stream);
        _stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
