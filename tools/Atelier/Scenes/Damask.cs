using Atelier.Painting;

namespace Atelier.Scenes;

/// <summary>Woven hangings and tablecloth: an ogee lattice with a fleur in each field, one tone above the ground.</summary>
internal static class Damask
{
    private const int Width = 48, Height = 64;

    /// <summary>Whether the pattern's thread lies on top here. It repeats every 48×64 pixels, every second column half a repeat lower.</summary>
    public static bool IsRaised(int x, int y) => Covers(x, y) || Covers(x + Width / 2, y + Height / 2);

    /// <summary>The cloth's tone in a light from 0 to 1.</summary>
    public static int Tone(int x, int y, float light, float contrast = 0.9f) => Dither.Tone(light * 4.2f + (IsRaised(x, y) ? contrast : 0), x, y);

    private static bool Covers(int column, int row)
    {
        float x = Math.Abs(Wrap(column, Width) - Width / 2), y = Wrap(row, Height) - Height / 2;
        var lattice = 12 + 12 * MathF.Cos(y * MathF.PI / 32);
        if (MathF.Abs(x - lattice) < 1.1f) return true;
        if (MathF.Abs(x - lattice) is > 2.2f and < 3.2f) return false;

        var petal = Ellipse(x, y + 5, 3.2f, 9);
        var leaf = Ellipse(x - 7.5f, y + 1, 3.46f, 5.83f) && !Ellipse(x - 9.3f, y - 2.5f, 3, 3);
        var clasp = MathF.Abs(y - 6) < 1.2f && x < 7;
        var stem = y is > 7 and < 14 && x < 1.6f + (y - 7) * 0.35f;
        return petal || leaf || clasp || stem;
    }

    private static bool Ellipse(float x, float y, float radiusX, float radiusY) => x * x / (radiusX * radiusX) + y * y / (radiusY * radiusY) < 1;

    private static int Wrap(int value, int size) => (value % size + size) % size;
}
