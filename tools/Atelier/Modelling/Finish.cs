using Atelier.Painting;
using Engine;

namespace Atelier.Modelling;

/// <summary>How a surface takes light: which tone of its ramp answers to which brightness, its gloss, its edges and its ink.</summary>
public sealed record Finish(Ramp Ramp)
{
    /// <summary>Brightness from which the second, third … tone begins.</summary>
    public float[] Steps { get; init; } = [0.10f, 0.28f, 0.46f, 0.68f, 0.95f];

    public Color32 Ink { get; init; } = Ramp[0];

    /// <summary>The softer ink on edges that face the light.</summary>
    public Color32? LitInk { get; init; }

    public float Gloss { get; init; }
    public float GlossPower { get; init; } = 20;

    /// <summary>Extra light on convex edges.</summary>
    public float Edge { get; init; }

    public float Bias { get; init; }

    /// <summary>Extra light on flat tops, so that battlements and steps of dark pieces show.</summary>
    public float Sky { get; init; }

    /// <summary>Tones lost where the surface disappears behind another.</summary>
    public int Crease { get; init; } = 1;

    /// <summary>The highest tone that upper and left edges are raised to, and by how much; 0 leaves them alone.</summary>
    public int Bevel { get; init; }

    public int BevelBy { get; init; } = 1;

    /// <summary>The tone along the right contour, which lifts dark pieces off dark cells; 0 for none.</summary>
    public int Rim { get; init; }

    internal int Tone(float brightness)
    {
        var tone = 0;
        foreach (var step in Steps)
        {
            if (brightness >= step) tone++;
        }
        return Math.Min(tone, Ramp.Count - 1);
    }
}
