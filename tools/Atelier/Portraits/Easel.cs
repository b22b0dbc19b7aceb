/*
 * Turns typed points and letter drawings into pixels on one Picture. Knots parses the points;
 * closed shapes then become a grid of inside flags wrapped in a Mass for shading and inking, while
 * Line sends them through Path and Trace to single pixels. Drawing takes effect at once and there
 * are no layers, so the caller's order decides what covers what. Most calls return the easel or a
 * Mass so that they can be chained.
 */
using System.Globalization;
using System.Numerics;
using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>
/// Flat drawing for busts: masses through a few points, filled without smoothing, shaded by shapes clipped to them, and inked.
/// Points are typed as "31,58 34,40! 58,34"; "!" makes a hard corner.
/// </summary>
internal sealed class Easel(int width, int height)
{
    /// <summary>
    /// The size of a bust. Methods below use the constructor's width and height instead, so easels
    /// of other sizes work too.
    /// </summary>
    public const int Width = 112, Height = 116;

    public Easel() : this(Width, Height)
    {
    }

    public Bitmap Picture { get; private init; } = new(width, height);

    /// <summary>
    /// The constructor makes a blank picture first; the initialiser then replaces it with the copy.
    /// </summary>
    public Easel Copy() => new(width, height) { Picture = Picture.Copy() };

    /// <summary>A closed soft curve, filled. It can be shaded and inked afterwards.</summary>
    public Mass Mass(string points, Color32 colour) => Mass(Shape.Smooth(Knots(points)), colour);

    /// <summary>A closed polygon with straight sides.</summary>
    public Mass Block(string points, Color32 colour) => Mass(points.Replace("!", "").Replace(" ", "! ") + "!", colour);

    /// <summary>
    /// An ellipse tested at pixel middles: centre 10.5, 10.5 with both radii 1 gives a plus of five
    /// pixels. A zero radius gives nothing, as the division yields infinity or NaN and the
    /// comparison fails.
    /// </summary>
    public Mass Disc(float x, float y, float radiusX, float radiusY, Color32 colour) =>
        Mass((column, row) => (column - x) * (column - x) / (radiusX * radiusX) + (row - y) * (row - y) / (radiusY * radiusY) <= 1, colour);

    /// <summary>Every pixel whose middle fulfils a condition.</summary>
    public Mass Mass(Func<float, float, bool> contains, Color32 colour)
    {
        var inside = new bool[width * height];
        // The grid runs row by row: at width 112, i = 115 is column 3, row 1, tested at (3.5,
        // 1.5).
        for (var i = 0; i < inside.Length; i++) inside[i] = contains(i % width + 0.5f, i / width + 0.5f);
        return new Mass(this, width, inside).Fill(colour);
    }

    private Mass Mass(Shape shape, Color32 colour) => Mass(Inside(shape), colour);

    /// <summary>A soft line that never doubles its corners.</summary>
    public Easel Line(string points, Color32 colour, int thickness = 1)
    {
        Trace(points, thickness, (x, y) => Picture.Put(x, y, colour));
        return this;
    }

    public Easel Stamp(int x, int y, string rows, Legend legend)
    {
        Picture.Stamp(x, y, rows, legend.Colours);
        return this;
    }

    /// <summary>A stamp with an outline of its own, for jewels and crowns.</summary>
    public Easel Jewel(int x, int y, string rows, Legend legend, Color32 ink)
    {
        // Accepts both the one-line form with slashes and multi-line text. The two extra columns
        // and rows leave a margin of one pixel for the outline, and drawing at x - 1, y - 1
        // cancels that margin, so the first letter still lands on (x, y).
        var lines = rows.Split('/', '\n');
        var jewel = new Bitmap(lines.Max(line => line.Length) + 2, lines.Length + 2);
        jewel.Stamp(1, 1, rows, legend.Colours);
        Picture.Draw(jewel.Outline(ink), x - 1, y - 1);
        return this;
    }

    internal static Func<float, float, bool> Inside(Shape shape)
    {
        // Bounds are worked out once and kept by the returned function, so pixels far from the
        // shape skip the Distance call. The margin of 1 is wider than the 0.25 tolerance and cuts
        // nothing off. A shape without points throws here.
        float left = shape.Points.Min(point => point.X) - 1, top = shape.Points.Min(point => point.Y) - 1, right = shape.Points.Max(point => point.X) + 1, bottom = shape.Points.Max(point => point.Y) + 1;
        return (x, y) => x >= left && x <= right && y >= top && y <= bottom && shape.Distance(x, y) <= 0.25f;
    }

    /// <summary>
    /// "34,40!" becomes (34, 40, true). Repeated spaces are ignored, but a point without a comma
    /// throws.
    /// </summary>
    internal static (float, float, bool)[] Knots(string points) => [.. points.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(point =>
    {
        var comma = point.IndexOf(',');
        return (Number(point[..comma]), Number(point[(comma + 1)..].TrimEnd('!')), point.EndsWith('!'));
    })];

    internal static void Trace(string points, int thickness, Action<int, int> put)
    {
        var pixels = new List<(int X, int Y)>();
        var path = Path(Knots(points));
        for (var i = 1; i < path.Count; i++)
        {
            // Twice the longer axis plus one keeps each step under half a pixel, so the line has
            // no gaps, and the count is never zero: a distance of 3.2 gives 7 steps.
            var steps = (int)(Math.Max(MathF.Abs(path[i].X - path[i - 1].X), MathF.Abs(path[i].Y - path[i - 1].Y)) * 2) + 1;
            for (var step = 0; step <= steps; step++)
            {
                var point = Vector2.Lerp(path[i - 1], path[i], step / (float)steps);
                // The curve may miss a whole number by a hair.
                var pixel = ((int)MathF.Floor(point.X + 0.01f), (int)MathF.Floor(point.Y + 0.01f));
                if (pixels.Count == 0 || pixels[^1] != pixel) pixels.Add(pixel);
            }
        }
        // Thins stairs to diagonals: of (0,0), (1,0), (1,1) the middle one goes. After a removal i
        // stays put, because the next pixel now has a new neighbour. The two ends are kept.
        for (var i = 1; i < pixels.Count - 1;)
        {
            var (before, at, after) = (pixels[i - 1], pixels[i], pixels[i + 1]);
            var corner = (before.X == at.X || before.Y == at.Y) && (after.X == at.X || after.Y == at.Y) && before.X != after.X && before.Y != after.Y;
            if (corner) pixels.RemoveAt(i);
            else i++;
        }
        // Thickness 3 is centred on the path, while 2 grows to the right and down, since its reach
        // is 0.
        var reach = (thickness - 1) / 2;
        foreach (var (x, y) in pixels)
        {
            for (var i = 0; i < thickness * thickness; i++) put(x + i % thickness - reach, y + i / thickness - reach);
        }
    }

    /// <summary>
    /// A Catmull-Rom curve through the knots. At an end or a hard corner the missing neighbour is
    /// replaced by the knot itself, so the curve doesn't round through it; two corners in a row
    /// give a straight side. An empty list throws at the last knot.
    /// </summary>
    private static List<Vector2> Path((float X, float Y, bool Corner)[] knots)
    {
        var path = new List<Vector2>();
        for (var i = 0; i < knots.Length - 1; i++)
        {
            Vector2 At(int index) => new(knots[index].X, knots[index].Y);
            Vector2 from = At(i), to = At(i + 1);
            var before = i == 0 || knots[i].Corner ? from : At(i - 1);
            var after = i + 2 >= knots.Length || knots[i + 1].Corner ? to : At(i + 2);
            // Stops at 7/8, because the next stretch starts with the knot at t = 1. The final knot
            // is added after the loop, so three knots give 17 points.
            for (var step = 0; step < 8; step++)
            {
                var t = step / 8f;
                path.Add(0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t + (3 * from - before - 3 * to + after) * t * t * t));
            }
        }
        path.Add(new Vector2(knots[^1].X, knots[^1].Y));
        return path;
    }

    /// <summary>
    /// Invariant culture, so that a decimal point reads the same on every machine.
    /// </summary>
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
