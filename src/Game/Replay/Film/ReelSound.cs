using Engine;

namespace Game.Replay;

/// <summary>Keeps what the game sounds like until the frame fetches it. The mixing thread neither waits nor allocates here.</summary>
internal sealed class ReelSound : IDisposable
{
    /// <summary>Six seconds, more than any pause that a film bridges.</summary>
    private readonly float[] _ring = new float[Mixer.Rate * 2 * 6];
    private readonly Mixer _mixer = Mixer.Main;
    private long _heard;
    private long _taken;

    public ReelSound() => _mixer.Tap += Hear;

    public void Dispose() => _mixer.Tap -= Hear;

    /// <summary>Moves what has come since the last call into the list, left and right in turn.</summary>
    public void Take(List<float> into)
    {
        var heard = Volatile.Read(ref _heard);
        // What was overwritten is lost; the newest still fits.
        for (_taken = Math.Max(_taken, heard - _ring.Length); _taken < heard; _taken++) into.Add(_ring[_taken % _ring.Length]);
    }

    public void Forget() => _taken = Volatile.Read(ref _heard);

    private void Hear(ReadOnlySpan<float> samples)
    {
        var heard = _heard;
        foreach (var sample in samples) _ring[heard++ % _ring.Length] = sample;
        Volatile.Write(ref _heard, heard);
    }
}
