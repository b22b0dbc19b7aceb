namespace Atelier.Painting;

/// <summary>Ordered dithering for skies and cloth. Pieces, faces, cards and the interface are never dithered.</summary>
public static class Dither
{
    private static readonly int[] Matrix = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5];

    /// <summary>The 4×4 threshold of a pixel, between 0 and 1.</summary>
    public static float Threshold(int x, int y) => (Matrix[(y & 3) * 4 + (x & 3)] + 0.5f) / 16;

    /// <summary>The tone for a value counted in tones (2.4 lies between 2 and 3); only the middle third of a step is dithered, so flats stay flat.</summary>
    public static int Tone(float value, int x, int y)
    {
        var tone = (int)MathF.Floor(value);
        return tone + ((value - tone) * 3 - 1 > Threshold(x, y) ? 1 : 0);
    }
}
