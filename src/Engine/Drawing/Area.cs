/*
 * Immutable rectangle arithmetic on a lower left corner and a size; results that come from two
 * corners are built through Between, which expects them in order and doesn't swap them.
 */
using System.Numerics;

namespace Engine;

/// <summary>An upright rectangle, y up: the reach of a drawing in the world, a control on its canvas.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Area Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public static Area Around(Vector2 center, Vector2 size) => new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    /// <summary>
    /// The left and lower edges belong to it, the right and upper ones don't, so a point on the
    /// border of two adjoining areas lies in only one.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;

    /// <summary>
    /// Areas that merely touch don't overlap.
    /// </summary>
    public bool Overlaps(Area other) => other.X < X + Width && X < other.X + other.Width && other.Y < Y + Height && Y < other.Y + other.Height;

    public Area Union(Area other) => Between(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public Area Intersect(Area other)
    {
        var (min, max) = (Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));
        // Areas that lie apart would give a negative size; raising max to min makes it zero
        // instead.
        return Between(min, Vector2.Max(min, max));
    }

    /// <summary>The upright reach of a rectangle that a matrix turns and stretches.</summary>
    public Area Transform(in Matrix3x2 matrix)
    {
        // A turn can make any corner the outermost, so all four are needed.
        var a = Vector2.Transform(Min, matrix);
        var b = Vector2.Transform(Max, matrix);
        var c = Vector2.Transform(new Vector2(X, Y + Height), matrix);
        var d = Vector2.Transform(new Vector2(X + Width, Y), matrix);
        return Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
