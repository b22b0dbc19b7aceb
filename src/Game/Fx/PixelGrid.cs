using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The grid on which everything stands that effects place by their own arithmetic.</summary>
public static class PixelGrid
{
    /// <summary>The nearest place on whole art pixels; halves go to the even neighbour.</summary>
    public static Vector2 Snap(Vector2 point, float pixel) => new Vector2(MathF.Round(Steps(point.X, pixel)), MathF.Round(Steps(point.Y, pixel))) * pixel;

    /// <summary>
    /// A length in art pixels. The quotient of two floats lies a hair beside the whole or half number that is meant, and rounding would
    /// turn that hair into a pixel.
    /// </summary>
    private static float Steps(float length, float pixel) => MathF.Round(length / pixel * 64) / 64;

    /// <summary>A square of so many art pixels around a point, on the grid.</summary>
    public static void Dot(this Mesh mesh, Vector2 at, float pixel, int size, Color32 color)
    {
        var corner = new Vector2(MathF.Floor(Steps(at.X, pixel)) - size / 2, MathF.Floor(Steps(at.Y, pixel)) - size / 2) * pixel;
        mesh.Quad(new Area(corner.X, corner.Y, size * pixel, size * pixel), new Vector4(0, 0, 1, 1), color);
    }

    /// <summary>An upright block of whole art pixels around a point, on the grid.</summary>
    /// <param name="shift">Added afterwards, for a mesh whose node stands elsewhere than the grid.</param>
    public static void Block(this Mesh mesh, Vector2 at, float pixel, float width, float height, Color32 color, Vector2 shift = default)
    {
        var size = new Vector2(MathF.Ceiling(width), MathF.Ceiling(height));
        // Halves go outwards, so that blocks to the left and right of a middle mirror each other.
        float Edge(float middle, float length) => MathF.Round(Steps(middle, pixel) - length / 2, MidpointRounding.AwayFromZero) * pixel;
        mesh.Quad(new Area(Edge(at.X, size.X) + shift.X, Edge(at.Y, size.Y) + shift.Y, size.X * pixel, size.Y * pixel), new Vector4(0, 0, 1, 1), color);
    }

    /// <summary>A fixed value from 0 to 1 for each number, so that chip 7 flies the same way in every run.</summary>
    public static float Hash(int number)
    {
        var x = MathF.Sin(number * 127.1f) * 43758.547f;
        return Math.Clamp(x - MathF.Floor(x), 0, 1);
    }

    /// <summary>A delay in seconds from the node's number, so that equal things don't move in step.</summary>
    public static float Phase(Node node, int spread = 64) => node.Id % spread / 20f;
}
