using Engine;

namespace Atelier.Painting;

/// <summary>The tones of one material from dark to light. Painters pick tones by number and never mix colours.</summary>
public sealed class Ramp
{
    private readonly Color32[] _tones;

    public Ramp(params Color32[] tones) => _tones = tones;

    /// <param name="tones">Colours like "43273A 7A4B50", dark to light.</param>
    public Ramp(string tones) => _tones = [.. tones.Split(' ').Select(Color32.Hex)];

    public int Count => _tones.Length;

    /// <summary>A tone by number; numbers beyond the ends give the end tone.</summary>
    public Color32 this[int tone] => _tones[Math.Clamp(tone, 0, _tones.Length - 1)];

    public Ramp this[Range range] => new(_tones[range]);

    /// <summary>The tone for a brightness from 0 to 1, in equal steps.</summary>
    public Color32 At(float brightness) => this[(int)MathF.Floor(brightness * _tones.Length)];
}
