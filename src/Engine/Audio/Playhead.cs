namespace Engine;

/// <summary>A voice as the mixing thread sees it: what it plays, where it is, and how loud it was at the last sample.</summary>
internal sealed class Playhead
{
    public double Position;

    private Recording? _recording;
    private Clip? _clip;
    private long _startAt;
    private long _endAt;
    private float _gain;
    private int _start;

    public SoundGroup Group { get; private set; }

    /// <summary>Which start of the voice this is. Whoever reads it from another thread finds the position no older.</summary>
    public int Start { get => Volatile.Read(ref _start); private set => Volatile.Write(ref _start, value); }

    public bool Active => _clip != null;

    /// <summary>Whether this start has been mixed, so that breaking it off needs a short fade.</summary>
    public bool WasHeard { get; private set; }

    public void Begin(in Command command, float volume, long clock)
    {
        (_clip, _recording, Group) = (command.Clip, null, command.Group);
        _startAt = command.Time < 0 ? clock + (command.Time - Mixer.Soon) : command.Time;
        _endAt = long.MaxValue;
        WasHeard = false;
        _gain = volume;
        Volatile.Write(ref Position, command.From);
        Start = command.Start;
    }

    public void End() => (_clip, _recording) = (null, null);

    public void EndAt(long clock) => _endAt = clock;

    /// <summary>Goes on from elsewhere; the gain rises from nothing, so that the leap makes no click.</summary>
    public void Seek(long position)
    {
        Volatile.Write(ref Position, position);
        _gain = 0;
    }

    /// <summary>Adds one block that begins at <paramref name="clock"/>, or only moves past it; false when the sound is over.</summary>
    public bool Mix(Span<float> into, long clock, float volume, float pitch, bool loop, bool unheard)
    {
        if (_recording == null)
        {
            if (!_clip!.IsReady) return true;
            _recording = _clip.Recording;
        }
        var block = into.Length / 2;
        var first = (int)Math.Clamp(_startAt - clock, 0, block);
        var last = (int)Math.Clamp(_endAt - clock, first, block);
        if (first == block)
        {
            _gain = volume;
            return _endAt > clock;
        }

        var length = _recording.Length;
        var position = Position;
        var slope = (volume - _gain) / block;
        var at = first;
        while (at < last)
        {
            if (position >= length)
            {
                if (!loop || length == 0) break;
                position -= length;
                continue;
            }
            var count = (int)Math.Min(last - at, Math.Ceiling((length - position) / pitch));
            if (!unheard) Add(into.Slice(at * 2, count * 2), position, pitch, _gain + slope * at, slope, loop);
            position += count * (double)pitch;
            at += count;
        }
        // The end of a loop is its beginning; whoever takes the time from it would count that moment twice.
        if (loop && position >= length && length > 0) position -= length;
        _gain = volume;
        WasHeard = true;
        Volatile.Write(ref Position, position);
        return at == last && last == block;
    }

    private void Add(Span<float> into, double position, float pitch, float gain, float slope, bool loop)
    {
        var samples = _recording!.Samples;
        var stereo = _recording.Channels == 2;
        gain /= 32768;
        slope /= 32768;
        if (pitch == 1 && position == Math.Floor(position))
        {
            var from = (int)position;
            if (stereo)
            {
                var run = samples.AsSpan(from * 2, into.Length);
                for (var i = 0; i + 1 < into.Length && i + 1 < run.Length; i += 2, gain += slope)
                {
                    into[i] += run[i] * gain;
                    into[i + 1] += run[i + 1] * gain;
                }
            }
            else
            {
                foreach (var sample in samples.AsSpan(from, into.Length / 2))
                {
                    into[0] += sample * gain;
                    into[1] += sample * gain;
                    into = into[2..];
                    gain += slope;
                }
            }
            return;
        }

        var length = _recording.Length;
        for (var i = 0; i < into.Length; i += 2, position += pitch, gain += slope)
        {
            var here = Math.Min((int)position, length - 1);
            var next = here + 1 < length ? here + 1 : loop ? 0 : here;
            var share = (float)(position - here);
            if (stereo)
            {
                into[i] += (samples[here * 2] + (samples[next * 2] - samples[here * 2]) * share) * gain;
                into[i + 1] += (samples[here * 2 + 1] + (samples[next * 2 + 1] - samples[here * 2 + 1]) * share) * gain;
            }
            else
            {
                var sample = (samples[here] + (samples[next] - samples[here]) * share) * gain;
                into[i] += sample;
                into[i + 1] += sample;
            }
        }
    }
}
