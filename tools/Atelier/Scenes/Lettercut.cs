/*
 * Builds lettering out of simple shapes and renders it as a bitmap with bevelled edges. The shape
 * methods queue inside-or-outside tests through Add, tied to the pen position of that moment, so a
 * letter's parts must be queued before the Next that leaves it. Chisel samples the tests on a fine
 * grid, Depth measures how far inside each sample lies, Tone turns each block of samples into one
 * tone, and Clean removes strays.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>
/// Cuts letters out of metal: bars, strokes, serifs and rings in art pixels, masked at four times the size. <see cref="Chisel"/> gives
/// them a ridge: the distance to the edge is a roof, and the way it slopes picks the tone.
/// </summary>
internal sealed class Lettercut
{
    /// <summary>
    /// Fine counts samples per art pixel along each axis. A letter's height 0 lies on bitmap row 4,
    /// so only heights from -4 to 52 can show.
    /// </summary>
    private const int Fine = 4, Height = 56, Above = 4;

    private readonly List<Func<float, float, bool>> _parts = [];
    private float _left = 4;

    /// <summary>Moves on to the next letter.</summary>
    public void Next(float width) => _left += width;

    public Lettercut Bar(float left, float top, float right, float bottom) => Add((x, y) => x >= left && x <= right && y >= top && y <= bottom);

    /// <summary>A slanting stroke between two heights that may change its width.</summary>
    public Lettercut Stroke(float x, float y, float toX, float toY, float width, float toWidth) => Add((column, row) =>
    {
        // Equal heights divide by zero and fail the range test below, so a level stroke draws
        // nothing. The width is measured along the row, not square to the stroke.
        var share = (row - y) / (toY - y);
        return share is >= 0 and <= 1 && MathF.Abs(column - x - (toX - x) * share) <= (width + (toWidth - width) * share) / 2;
    });

    /// <summary>A foot whose ends taper away from the line that it stands on; direction 1 hangs it below the line.</summary>
    public Lettercut Serif(float left, float right, float line, int direction) => Add((x, y) =>
    {
        var away = (y - line) * direction;
        // The first 2.6 rows keep their full length; at 5 rows away each end has drawn in by 4.8.
        var taper = Math.Max(0, away - 2.6f) * 2;
        return away is >= 0 and <= 5 && x >= left + taper && x <= right - taper;
    });

    /// <summary>
    /// An ellipse with a smaller one cut out of it. Keep sides and ends below the radii, because
    /// squaring would turn a negative inner radius into a hole. A from of 0 leaves the right half.
    /// </summary>
    public Lettercut Ring(float x, float y, float radiusX, float radiusY, float sides, float ends, float from = -999) => Add((column, row) =>
    {
        float across = column - x, down = row - y;
        bool Within(float wide, float high) => across * across / (wide * wide) + down * down / (high * high) <= 1;
        return across >= from && Within(radiusX, radiusY) && !Within(radiusX - sides, radiusY - ends);
    });

    private Lettercut Add(Func<float, float, bool> part)
    {
        // This copy fixes the pen for the part; reading the field inside the lambda would put all
        // letters at the last position.
        var left = _left;
        _parts.Add((x, y) => part(x - left, y));
        return this;
    }

    public Bitmap Chisel(Ramp metal)
    {
        int width = (int)_left + 4, fineWidth = width * Fine, fineHeight = Height * Fine;
        var solid = new bool[fineWidth * fineHeight];
        Parallel.For(0, fineHeight, row =>
        {
            for (var column = 0; column < fineWidth; column++)
            {
                float x = (column + 0.5f) / Fine, y = (row + 0.5f) / Fine - Above;
                solid[row * fineWidth + column] = _parts.Exists(part => part(x, y));
            }
        });

        var depth = Depth(solid, fineWidth, fineHeight);
        var letters = new Bitmap(width, Height);
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                if (Tone(solid, depth, fineWidth, fineHeight, x * Fine, y * Fine) is { } tone) letters[x, y] = metal[tone];
            }
        }
        return Clean(Clean(letters, metal[5]), metal[5]);
    }

    /// <summary>How far each fine pixel is from the letter's edge.</summary>
    private static float[] Depth(bool[] solid, int width, int height)
    {
        const int reach = 7 * Fine;
        var depth = new float[solid.Length];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                if (!solid[y * width + x]) continue;
                // Starting at the limit caps the depth at 7 art pixels and lets the inner loop
                // skip rows that cannot come nearer.
                var nearest = reach * reach;
                for (var row = Math.Max(0, y - reach); row <= Math.Min(height - 1, y + reach); row++)
                {
                    var down = (row - y) * (row - y);
                    for (var column = Math.Max(0, x - reach); down < nearest && column <= Math.Min(width - 1, x + reach); column++)
                    {
                        if (!solid[row * width + column]) nearest = Math.Min(nearest, down + (column - x) * (column - x));
                    }
                }
                depth[y * width + x] = MathF.Sqrt(nearest) / Fine;
            }
        });
        return depth;
    }

    private static int? Tone(bool[] solid, float[] depth, int width, int height, int left, int top)
    {
        var covered = 0;
        float across = 0, down = 0;
        float At(int x, int y) => (uint)x < (uint)width && (uint)y < (uint)height ? depth[y * width + x] : 0;
        for (var y = top; y < top + Fine; y++)
        {
            for (var x = left; x < left + Fine; x++)
            {
                if (!solid[y * width + x]) continue;
                covered++;
                across += At(x + 3, y) - At(x - 3, y);
                down += At(x, y + 3) - At(x, y - 3);
            }
        }
        // A block needs at least 8 of its 16 samples inside the letter to become a pixel.
        if (covered * 2 < Fine * Fine) return null;
        var slope = MathF.Sqrt(across * across + down * down);
        // On a ridge the rises from both sides cancel out. This also catches a slope of zero
        // before the division.
        if (slope < covered * 0.35f) return 5;
        // The slope points inwards, and light comes from the upper left: a left edge gives 0.62
        // and tone 4, a right edge -0.62 and tone 1.
        return ((across * 0.62f + down * 0.78f) / slope) switch { > 0.55f => 4, > 0.05f => 3, > -0.5f => 2, _ => 1 };
    }

    /// <summary>Lonely pixels take the commonest tone around them; the ridge stays as it is.</summary>
    private static Bitmap Clean(Bitmap letters, Color32 ridge)
    {
        var clean = letters.Copy();
        for (var y = 0; y < letters.Height; y++)
        {
            for (var x = 0; x < letters.Width; x++)
            {
                if (letters[x, y].A == 0 || letters[x, y] == ridge) continue;
                var counts = new Dictionary<Color32, int>();
                for (var i = 0; i < 9; i++)
                {
                    var near = letters.Get(x + i % 3 - 1, y + i / 3 - 1);
                    if (near.A > 0) counts[near] = counts.GetValueOrDefault(near) + (i % 2 == 1 || i == 4 ? 2 : 1);
                }
                // The pixel itself and its side neighbours weigh 2, corners 1. It stays if like
                // neighbours add at least 3, or if no other tone is near.
                if (counts[letters[x, y]] > 4 || counts.Count < 2) continue;
                clean[x, y] = counts.Where(entry => entry.Key != letters[x, y]).MaxBy(entry => entry.Value).Key;
            }
        }
        return clean;
    }
}
