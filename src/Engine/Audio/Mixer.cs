using System.Collections.Concurrent;

namespace Engine;

/// <summary>Voices are heard through one of the last three; <see cref="Master"/> is the sum of them.</summary>
public enum SoundGroup
{
    Master,
    Music,
    Voice,
    Fx,
}

/// <summary>Sees every stretch of the final mix (stereo, at <see cref="Mixer.Rate"/>) on the thread that mixes.</summary>
public delegate void SoundTap(ReadOnlySpan<float> samples);

/// <summary>
/// Adds up all voices. Whoever pulls samples out of it drives it: the thread of the sound device, or the frame where there is
/// none. The number of samples pulled is its clock. Mixing allocates nothing and takes no lock.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 48000;

    /// <summary>Orders take effect between blocks, and volumes glide over one: 5 ms.</summary>
    private const int Block = 256;

    /// <summary>Times below zero count from the moment the mixer reads them.</summary>
    internal const long Soon = long.MinValue / 2;

    private const int OneShots = 32;

    private static bool _hasDevice;

    private readonly ConcurrentQueue<Command> _commands = new();
    private readonly List<Voice> _sounding = new(256);
    private readonly float[][] _groups = [new float[Block * 2], new float[Block * 2], new float[Block * 2], new float[Block * 2]];
    private readonly bool[] _filled = new bool[4];
    private readonly float[] _volumes = [1, 1, 1, 1];
    private readonly float[] _heard = [1, 1, 1, 1];
    private readonly Voice?[] _oneShots = new Voice?[OneShots];
    private int _lastOneShot;
    private int _taken = Block;
    private long _mixed;
    private long _pulled;
    private double _owed;
    private bool _unheard;

    /// <summary>The one the game is heard through.</summary>
    public static Mixer Main { get; private set; } = new();

    /// <summary>Set while a device (or its stand-in) pulls the samples; the frame pulls them otherwise.</summary>
    public static bool HasDevice { get => Volatile.Read(ref _hasDevice); set => Volatile.Write(ref _hasDevice, value); }

    /// <summary>Sees the final mix and leaves it as it is.</summary>
    public event SoundTap? Tap;

    /// <summary>In seconds, counted by the samples pulled.</summary>
    public double Clock => (double)Volatile.Read(ref _pulled) / Rate;

    /// <summary>0 leaves a group as it is; −80 and less is silence.</summary>
    public void SetDecibels(SoundGroup group, float decibels) =>
        Volatile.Write(ref _volumes[(int)group], decibels <= -80 ? 0 : MathF.Pow(10, decibels / 20));

    /// <summary>Plays a clip once over everything else; the oldest of 32 such sounds makes room for the next.</summary>
    public Voice Play(Clip clip, SoundGroup group = SoundGroup.Fx, float volume = 1, float pitch = 1)
    {
        for (var tries = 0; tries < OneShots; tries++)
        {
            _lastOneShot = (_lastOneShot + 1) % OneShots;
            if (_oneShots[_lastOneShot] is not { IsPlaying: true }) break;
        }
        _oneShots[_lastOneShot]?.Stop();
        var voice = _oneShots[_lastOneShot] = new Voice(clip, group, volume, this) { Pitch = pitch };
        voice.Play();
        return voice;
    }

    /// <summary>Fills the span with the next samples, left and right in turn.</summary>
    public void Mix(Span<float> into)
    {
        var whole = into;
        while (into.Length > 0)
        {
            if (_taken == Block)
            {
                MixBlock();
                _taken = 0;
            }
            var count = Math.Min(into.Length / 2, Block - _taken);
            _groups[0].AsSpan(_taken * 2, count * 2).CopyTo(into);
            into = into[(count * 2)..];
            _taken += count;
            Volatile.Write(ref _pulled, _pulled + count);
        }
        Tap?.Invoke(whole);
    }

    /// <summary>Mixes as much as a frame lasts, for runs without a device. Where nobody listens the voices only move on.</summary>
    internal void Step(float seconds)
    {
        _unheard = Tap == null;
        Span<float> samples = stackalloc float[Block * 2];
        for (_owed += seconds * (double)Rate; _owed >= 1;)
        {
            var count = (int)Math.Min(_owed, Block);
            Mix(samples[..(count * 2)]);
            _owed -= count;
        }
        _unheard = false;
    }

    internal static void Reset() => Main = new Mixer();

    internal static long ToSamples(double clock) => Math.Max((long)Math.Round(clock * Rate), 0);

    internal void Send(in Command command) => _commands.Enqueue(command);

    private void MixBlock()
    {
        for (var group = 0; group < _groups.Length; group++)
        {
            if (_filled[group]) Array.Clear(_groups[group]);
            _filled[group] = false;
        }
        while (_commands.TryDequeue(out var command)) Carry(command);
        var kept = 0;
        for (var i = 0; i < _sounding.Count; i++)
        {
            var voice = _sounding[i];
            if (!voice.Head.Active) continue;
            if (Mix(voice, voice.Volume))
            {
                _sounding[kept++] = voice;
                continue;
            }
            voice.Head.End();
            voice.HasEnded(voice.Head.Start);
        }
        _sounding.RemoveRange(kept, _sounding.Count - kept);
        _mixed += Block;

        var sum = _groups[0];
        for (var group = 1; group < _groups.Length; group++)
        {
            if (_filled[group]) AddTo(sum, _groups[group], group);
            else _heard[group] = Volatile.Read(ref _volumes[group]);
        }
        if (_filled[0]) Finish(sum);
    }

    private bool Mix(Voice voice, float volume)
    {
        var group = (int)voice.Head.Group;
        if (!_unheard) _filled[0] = _filled[group] = true;
        return voice.Head.Mix(_groups[group], _mixed, volume, Math.Clamp(voice.Pitch, 0.01f, 100), voice.Loop, _unheard);
    }

    /// <summary>Lets what still sounds fall silent within this block instead of cutting it with a click.</summary>
    private void BreakOff(Voice voice)
    {
        if (voice.Head is { Active: true, WasHeard: true }) Mix(voice, 0);
    }

    private void Carry(in Command command)
    {
        var head = command.Voice.Head;
        switch (command.Order)
        {
            case Order.Start:
                BreakOff(command.Voice);
                head.Begin(command, command.Voice.Volume, _mixed);
                // One that was stopped since the last block is still among them.
                if (!_sounding.Contains(command.Voice)) _sounding.Add(command.Voice);
                break;
            case Order.Stop when head.Active:
                BreakOff(command.Voice);
                head.End();
                break;
            case Order.End:
                head.EndAt(command.Time);
                break;
            case Order.Seek when head.Active:
                BreakOff(command.Voice);
                head.Seek(command.Time);
                break;
        }
    }

    private void AddTo(float[] sum, float[] part, int group)
    {
        var gain = _heard[group];
        var wanted = Volatile.Read(ref _volumes[group]);
        var slope = (wanted - gain) / Block;
        for (var i = 0; i < sum.Length; i += 2, gain += slope)
        {
            sum[i] += part[i] * gain;
            sum[i + 1] += part[i + 1] * gain;
        }
        _heard[group] = wanted;
    }

    /// <summary>The master volume, and a soft bend above 0.8 so that many sounds at once never clip.</summary>
    private void Finish(float[] sum)
    {
        const float bend = 0.8f;
        var gain = _heard[0];
        var wanted = Volatile.Read(ref _volumes[0]);
        var slope = (wanted - gain) / Block;
        for (var i = 0; i < sum.Length; i++)
        {
            var value = sum[i] * (gain + slope * (i / 2));
            var over = MathF.Abs(value) - bend;
            sum[i] = over <= 0 ? value : MathF.CopySign(bend + (1 - bend) * over / (over + 1 - bend), value);
        }
        _heard[0] = wanted;
    }
}

internal enum Order
{
    Start,
    Stop,
    End,
    Seek,
}

/// <summary>What the main thread tells the mixing one.</summary>
internal readonly record struct Command(Voice Voice, Order Order, long Time = 0, long From = 0, Clip? Clip = null, SoundGroup Group = SoundGroup.Fx, int Start = 0);
