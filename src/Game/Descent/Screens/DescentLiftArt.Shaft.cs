/*
 * Builds the mesh of a shaft seen between two gate leaves, from three values set outside: Distance
 * moves what passes behind, Open parts the leaves and Shake throws the lattice. DrawShaft runs the
 * same steps for the left leaf and then for the mirrored right one, and sets _mirrored and _inner
 * first, because Part, Glow and DrawLattice place everything by them. The steps count x from a
 * leaf's outer edge and y upwards from the bottom. Setting a value doesn't redraw, so the caller
 * has to mark the graphic dirty afterwards.
 */
using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>The shaft: two leaves of a gate, each with its half of the wall that passes behind it.</summary>
public sealed partial class DescentLiftArt
{
    /// <summary>
    /// The bars painted for a lattice cell climb two texels for each one across, so CellHeight must
    /// stay twice CellWidth or they no longer meet from cell to cell.
    /// </summary>
    private const float Course = 72, Brick = 132, CellWidth = 64, CellHeight = 128;

    /// <summary>
    /// These three describe the leaf being drawn; _inner is the x of its inner edge, counted from
    /// the left of the area.
    /// </summary>
    private float _inner;
    private float _leafWidth;
    private bool _mirrored;

    /// <summary>How far the lift has gone down.</summary>
    public float Distance { get; set; }

    /// <summary>0 for closed gates, 1 for open ones.</summary>
    public float Open { get; set; }

    /// <summary>How far the gates are thrown up.</summary>
    public float Shake { get; set; }

    private void DrawShaft(float width, float height)
    {
        _leafWidth = OnGrid(width / 2);
        // The extra 48 push a leaf wholly out of the area at Open = 1. With a leaf of 480 and Open
        // = 0.5, aside is 264 and the inner edges stand at 216 and 744.
        var aside = (_leafWidth + 48) * Open;
        foreach (var mirrored in (ReadOnlySpan<bool>)[false, true])
        {
            _mirrored = mirrored;
            _inner = mirrored ? _leafWidth + aside : _leafWidth - aside;
            Part(0, 0, _leafWidth, height, Ink);
            DrawWall(height);
            DrawBeam(height);
            DrawLantern(height, width * 0.19f);
            // Twelve strips darken the outer half of the leaf, from 0.48 at its edge to about 0.1.
            // They come after wall, beam and lantern but before rail and lattice, which therefore
            // stay undimmed.
            for (var j = 0; j < 12; j++) Part(j * width / 48, 0, width / 48, height, new Color(0, 0, 0, 0.48f - 0.035f * j));
            DrawRail(height);
            DrawLattice(height);
            DrawFrame(height);
        }
    }

    private void DrawWall(float height)
    {
        var passed = (int)MathF.Floor(Distance / Course);
        for (var row = -1; row * Course < height; row++)
        {
            // A brick keeps its course number while it rises, and with it its shade and offset: at
            // Distance 150 course 0 is found in row 2, at y = 150. Row -1 fills the gap that opens
            // at the bottom.
            var (course, y) = (row - passed, row * Course + Distance % Course);
            for (var column = -1; column * Brick < _leafWidth; column++)
            {
                var x = column * Brick + (course & 1) * Brick / 2;
                // Course and column can be negative, and so can their remainder, hence the second
                // modulo: course -1, column 0 gives -3, then 4, and a shade of 0.108.
                var shade = 0.08f + 0.007f * (((course * 17 + column * 31) % 7 + 7) % 7);
                Part(x + 2, y + 2, Brick - 4, Course - 4, new Color(0.78f * shade, 0.93f * shade, 1.12f * shade));
                Part(x + 2, y + Course - 4, Brick - 4, 2, new Color(0.19f, 0.21f, 0.23f));
                // Mirroring would move the lit edge to the other side, so it's swapped here and
                // lies on the left of a brick in both leaves.
                Part(_mirrored ? x + Brick - 4 : x + 2, y + 2, 2, Course - 4, new Color(0.13f, 0.15f, 0.18f));
            }
        }
    }

    private void DrawBeam(float height)
    {
        // Wraps between 60 below the area and 60 above it, where the beam, 28 high with its lower
        // edge, jumps back unseen. It passes 1.4 times as fast as the wall.
        var y = (0.2f * height + 1.4f * Distance) % (height + 120) - 60;
        Part(0, y, _leafWidth, 24, Iron);
        Part(0, y + 24, _leafWidth, 4, Edge);
        for (var x = 26f; x < _leafWidth; x += 64) Bolt(x, y + 12);
    }

    private void DrawLantern(float height, float x)
    {
        var y = (0.27f * height + Distance) % (height + 240) - 120;
        Glow(x, y + 28, 130, new Color(0.92f, 0.43f, 0.10f, 0.23f));
        Part(x - 16, y - 8, 32, 8, Ink);
        Part(x - 14, y - 6, 28, 4, CourtTheme.Brass);
        Part(x - 12, y, 24, 48, Ink);
        Part(x - 10, y + 2, 20, 42, Iron);
        Part(x - 14, y + 48, 28, 6, Ink);
        Part(x - 12, y + 48, 24, 4, CourtTheme.Brass);
        Part(x - 2, y + 54, 4, 12, Ink);
        // Hangs on Distance and not on time, so the flame rests when the lift does. One part grows
        // by up to 3 as the other shrinks, and both stay within the pane.
        var flicker = 3 * MathF.Sin(0.17f * Distance);
        Part(x - 8, y + 6, 16, 17 + flicker, Color.Hex("C67939"));
        Part(x - 4, y + 8, 8, 24 - flicker, Color.Hex("E9B45C"));
        Part(x - 2, y + 8, 4, 10, CourtTheme.Paper);
    }

    private void DrawRail(float height)
    {
        Part(12, 0, 20, height, Ink);
        Part(18, 0, 6, height, Edge);
        Part(20, 0, 2, height, Iron);
        var offset = 0.7f * Distance % 24;
        // Starts one link below the bottom, so the chain has no gap there: at Distance 100 the
        // offset is 22 and the first link begins at -2.
        for (var y = offset - 24; y < height; y += 24)
        {
            Part(46, y, 8, 18, Color.Hex("776B55"));
            Part(48, y + 2, 4, 14, Ink);
            Part(48, y + 16, 4, 12, Iron);
        }
    }

    /// <summary>One quad for each cell of the lattice: in large windows its single steps would be too many for a mesh.</summary>
    private void DrawLattice(float height)
    {
        // Whole cells only, counted from the inner edge, which leaves at least 72 free on the
        // outer side for rail and chain. A leaf of 480 gets 6 cells; one under 148 gets none.
        var cells = (int)((_leafWidth - 84) / CellWidth);
        for (var column = 0; column < cells; column++)
        {
            var x = _leafWidth - 12 - (column + 1) * CellWidth;
            var left = _corner.X + OnGrid(_mirrored ? _inner + _leafWidth - x - CellWidth : _inner - _leafWidth + x);
            // The spare row below the bottom keeps the lattice closed when Shake lifts it.
            for (var y = Shake - CellHeight; y < height; y += CellHeight)
            {
                _mesh.Quad(new Area(left, _corner.Y + OnGrid(y), CellWidth, CellHeight), _mirrored ? MirroredCell : Cell, Color32.White);
            }
        }
    }

    private void DrawFrame(float height)
    {
        // Drawn last, so that the bars at top and bottom cover the cut ends of wall, rail and
        // lattice.
        Part(_leafWidth - 10, 0, 10, height, Iron);
        Part(_leafWidth - 10, 0, 2, height, Edge);
        Part(0, 0, _leafWidth, 22, Ink);
        Part(0, height - 26, _leafWidth, 26, Ink);
        Part(0, 20, _leafWidth, 2, CourtTheme.Brass);
        Part(0, height - 26, _leafWidth, 2, CourtTheme.Brass);
    }

    private void Bolt(float x, float y)
    {
        Part(x - 4, y - 4, 8, 8, Ink);
        Part(x - 2, y - 2, 4, 4, CourtTheme.Brass);
    }

    /// <summary>A box of the present leaf, counted from its outer edge and cut off at both.</summary>
    private void Part(float x, float y, float width, float height, Color color)
    {
        // Mirrored, the far end becomes the left one, hence _inner + _leafWidth - to. In closed
        // leaves of 480, a box from -64 to 64 is cut to 0..64 and lands at 0..64 on the left and
        // 896..960 on the right. Only x is cut, never y.
        var (from, to) = (MathF.Max(0, x), MathF.Min(_leafWidth, x + width));
        if (to > from) Box(_mirrored ? _inner + _leafWidth - to : _inner - _leafWidth + from, y, to - from, height, color);
    }

    /// <summary>A disc that fades towards its rim.</summary>
    private void Glow(float x, float y, float radius, Color color)
    {
        const int corners = 24;
        var center = _corner + new Vector2(_mirrored ? _inner + _leafWidth - x : _inner - _leafWidth + x, y);
        var middle = _mesh.Add(center, new Vector2(Blank.X, Blank.Y), (Color32)color);
        // The rim gets one point more than it has corners, the last upon the first, to close the
        // disc. The triangles count on Add numbering the points in sequence.
        for (var i = 0; i <= corners; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners);
            var rim = _mesh.Add(center + radius * new Vector2(cos, sin), new Vector2(Blank.X, Blank.Y), (Color32)color.WithAlpha(0));
            if (i > 0) _mesh.Triangle(middle, rim - 1, rim);
        }
    }
}
