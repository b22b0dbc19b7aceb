using System.Numerics;

namespace Game.Fx;

/// <summary>The grid on which everything stands that effects place by their own arithmetic.</summary>
public static class PixelGrid
{
    /// <summary>The nearest place on whole art pixels; halves go to the even neighbour.</summary>
    public static Vector2 Snap(Vector2 point, float pixel) => new(MathF.Round(point.X / pixel) * pixel, MathF.Round(point.Y / pixel) * pixel);

    /// <summary>A fixed value from 0 to 1 for each number, so that chip 7 flies the same way in every run.</summary>
    public static float Hash(int number)
    {
        var x = MathF.Sin(number * 127.1f) * 43758.547f;
        return Math.Clamp(x - MathF.Floor(x), 0, 1);
    }

    /// <summary>A delay in seconds from the node's number, so that equal things don't move in step.</summary>
    public static float Phase(Engine.Node node, int spread = 64) => node.Id % spread / 20f;
}
