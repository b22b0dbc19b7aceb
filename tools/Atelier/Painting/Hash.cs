namespace Atelier.Painting;

/// <summary>Chance that never changes: the same numbers give the same share, so a picture painted twice has the same bytes.</summary>
public static class Hash
{
    /// <summary>A share from 0 up to, but never, 1.</summary>
    public static float Share(int a, int b = 0, int c = 0)
    {
        var value = unchecked((uint)(a * 374761393 + b * 668265263 + c * 1442695041 + 977));
        value = (value ^ value >> 13) * 1274126177;
        value = (value ^ value >> 15) * 2246822519;
        return (value ^ value >> 16) % 65536 / 65536f;
    }

    public static float Between(float low, float high, int a, int b = 0, int c = 0) => low + (high - low) * Share(a, b, c);
}
