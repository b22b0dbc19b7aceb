using System.Numerics;
using Engine;

namespace Atelier.Painting;

/// <summary>
/// A closed outline of lines and curves, for flat drawing (y down) and as the profile of models (y up).
/// Masses of a portrait are a few points through <see cref="Smooth"/>, filled without smoothing.
/// </summary>
public sealed class Shape
{
    private readonly List<Vector2> _points = [];

    public Shape(float x, float y) => _points.Add(new Vector2(x, y));

    private Shape()
    {
    }

    public IReadOnlyList<Vector2> Points => _points;

    public Shape Line(float x, float y)
    {
        _points.Add(new Vector2(x, y));
        return this;
    }

    /// <summary>A curve pulled towards one control point.</summary>
    public Shape Curve(float controlX, float controlY, float x, float y, int steps = 10)
    {
        Vector2 from = _points[^1], control = new(controlX, controlY), to = new(x, y);
        for (var step = 1; step <= steps; step++)
        {
            var t = step / (float)steps;
            _points.Add((1 - t) * (1 - t) * from + 2 * t * (1 - t) * control + t * t * to);
        }
        return this;
    }

    /// <summary>A soft closed curve through points; a point given with <c>true</c> is a hard corner.</summary>
    public static Shape Smooth(params ReadOnlySpan<(float X, float Y, bool Corner)> knots)
    {
        var shape = new Shape();
        for (var i = 0; i < knots.Length; i++)
        {
            var from = knots[i];
            var to = knots[(i + 1) % knots.Length];
            var before = from.Corner ? from : knots[(i + knots.Length - 1) % knots.Length];
            var after = to.Corner ? to : knots[(i + 2) % knots.Length];
            Vector2 p0 = new(before.X, before.Y), p1 = new(from.X, from.Y), p2 = new(to.X, to.Y), p3 = new(after.X, after.Y);
            for (var step = 0; step < 8; step++)
            {
                var t = step / 8f;
                shape._points.Add(0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t));
            }
        }
        return shape;
    }

    /// <summary>A soft closed curve through points, without corners.</summary>
    public static Shape Smooth(params ReadOnlySpan<(float X, float Y)> knots)
    {
        var all = new (float, float, bool)[knots.Length];
        for (var i = 0; i < knots.Length; i++) all[i] = (knots[i].X, knots[i].Y, false);
        return Smooth(all);
    }

    public bool Contains(float x, float y) => Distance(x, y) <= 0;

    /// <summary>How far a point is from the outline, negative inside.</summary>
    public float Distance(float x, float y)
    {
        var nearest = float.MaxValue;
        var inside = false;
        var point = new Vector2(x, y);
        for (int i = 0, j = _points.Count - 1; i < _points.Count; j = i++)
        {
            Vector2 from = _points[i], to = _points[j], edge = to - from, away = point - from;
            var length = edge.LengthSquared();
            var foot = away - edge * (length < 1e-9f ? 0 : Math.Clamp(Vector2.Dot(away, edge) / length, 0, 1));
            nearest = Math.Min(nearest, foot.LengthSquared());
            if (from.Y > y != to.Y > y && x < (to.X - from.X) * (y - from.Y) / (to.Y - from.Y) + from.X) inside = !inside;
        }
        return inside ? -MathF.Sqrt(nearest) : MathF.Sqrt(nearest);
    }
}

/// <summary>Filling and inking of shapes. A condition clips, e.g. <c>(x, y) => face.Contains(x + 0.5f, y + 0.5f)</c> for a shade on a face.</summary>
public static class ShapeDrawing
{
    extension(Bitmap picture)
    {
        public void Fill(Shape shape, Color32 colour, Func<int, int, bool>? where = null) => picture.Fill(shape, (_, _) => colour, where);

        public void Fill(Shape shape, Func<int, int, Color32> colour, Func<int, int, bool>? where = null)
        {
            var (left, top, right, bottom) = Bounds(shape, picture);
            for (var y = top; y <= bottom; y++)
            {
                for (var x = left; x <= right; x++)
                {
                    if (shape.Contains(x + 0.5f, y + 0.5f) && (where == null || where(x, y))) picture[x, y] = colour(x, y);
                }
            }
        }

        /// <summary>Inks the pixels of the shape that touch its outside, up to a width.</summary>
        public void Ink(Shape shape, Color32 colour, float width = 1, Func<int, int, bool>? where = null)
        {
            var (left, top, right, bottom) = Bounds(shape, picture);
            for (var y = top; y <= bottom; y++)
            {
                for (var x = left; x <= right; x++)
                {
                    var distance = shape.Distance(x + 0.5f, y + 0.5f);
                    if (distance <= 0 && distance > -width && (where == null || where(x, y))) picture[x, y] = colour;
                }
            }
        }
    }

    private static (int Left, int Top, int Right, int Bottom) Bounds(Shape shape, Bitmap picture) => (
        Math.Max(0, (int)shape.Points.Min(point => point.X) - 1), Math.Max(0, (int)shape.Points.Min(point => point.Y) - 1),
        Math.Min(picture.Width - 1, (int)shape.Points.Max(point => point.X) + 1), Math.Min(picture.Height - 1, (int)shape.Points.Max(point => point.Y) + 1));
}
