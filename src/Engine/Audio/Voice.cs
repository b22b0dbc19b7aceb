namespace Engine;

/// <summary>
/// One place a sound comes from: it plays one clip at a time and starts over when it is started again. Used from the main thread;
/// the mixer follows within a few milliseconds, and starts and ends given by the clock fall on the exact sample.
/// </summary>
public sealed class Voice : IEnding, IDisposable
{
    private readonly Mixer _mixer;
    private int _started;
    private int _stopped;
    private long _from;
    private volatile int _ended;

    public Voice(Clip? clip = null, SoundGroup group = SoundGroup.Fx, float volume = 1, Mixer? mixer = null)
    {
        _mixer = mixer ?? Mixer.Main;
        Clip = clip;
        Group = group;
        Volume = volume;
    }

    /// <summary>Taken up by the next start.</summary>
    public Clip? Clip { get; set; }

    /// <summary>Taken up by the next start.</summary>
    public SoundGroup Group { get; set; }

    /// <summary>From 0 to 1; a change glides over a few milliseconds.</summary>
    public float Volume { get => Volatile.Read(ref field); set => Volatile.Write(ref field, value); }

    public float Pitch { get => Volatile.Read(ref field); set => Volatile.Write(ref field, value); } = 1;

    /// <summary>May be switched while the clip plays; it counts when the clip's end is reached.</summary>
    public bool Loop { get => Volatile.Read(ref field); set => Volatile.Write(ref field, value); }

    /// <summary>From the call that starts it, even when the start lies ahead, until its last sample is mixed.</summary>
    public bool IsPlaying => _started != _ended && _started != _stopped;

    bool IEnding.Ended => !IsPlaying;

    /// <summary>Where in the clip the voice is, in seconds. A start counts at once, before the mixer has heard of it.</summary>
    public double Position
    {
        get => (Head.Start == _started ? Volatile.Read(ref Head.Position) : _from) / Mixer.Rate;
        set => _mixer.Send(new Command(this, Order.Seek, Time: (long)Math.Round(value * Mixer.Rate)));
    }

    internal Playhead Head { get; } = new();

    /// <summary>Starts the clip from its beginning, at once.</summary>
    public void Play() => PlayAfter(0);

    public void PlayAfter(ulong samples) => Start(Mixer.Soon + (long)samples, 0);

    /// <summary>Starts when the mixer's clock reads that time; a time that has passed means at once.</summary>
    public void PlayAt(double clock, double from = 0) => Start(Mixer.ToSamples(clock), (long)Math.Round(from * Mixer.Rate));

    /// <summary>Cuts the sound when the mixer's clock reads that time. A new start forgets it.</summary>
    public void EndAt(double clock) => _mixer.Send(new Command(this, Order.End, Time: Mixer.ToSamples(clock)));

    public void Stop()
    {
        if (!IsPlaying) return;
        _stopped = _started;
        _mixer.Send(new Command(this, Order.Stop));
    }

    /// <summary>Plays a clip over whatever else sounds, with this voice's volume, pitch and group.</summary>
    public void PlayOneShot(Clip clip) => _mixer.Play(clip, Group, Volume, Pitch);

    public void Dispose() => Stop();

    private void Start(long at, long from)
    {
        if (Clip == null) return;
        Clip.Prepare();
        _from = from;
        _mixer.Send(new Command(this, Order.Start, at, from, Clip, Group, ++_started));
    }

    /// <summary>Told by the mixer, from its own thread.</summary>
    internal void HasEnded(int start) => _ended = start;
}
