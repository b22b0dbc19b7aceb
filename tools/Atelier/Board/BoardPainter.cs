/*
 * Paints the chessboard as two layers: the 320-pixel field of cells, and a 356-pixel frame with a
 * clear hole of that size, once for each side of the table. Cells calls PaintCell, which lays
 * stone or wood grain and then the bevel. Frame stacks shadow, wood, corner shoes and labels, and
 * clears the hole last. Patterns come from Hash with the cell, the line and a running number as
 * seeds, so a changed seed changes the picture. Turning the board keeps the parity of row +
 * column, hence one field of cells serves both frames.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Board;

/// <summary>
/// The table's board: limestone and rosewood cells in a wooden frame with a brass inlay, labels and riveted corners.
/// Cells keep to the middle of the value scale: ivory lives above them, obsidian below.
/// </summary>
internal static class BoardPainter
{
    /// <summary>The letters A to H, wide enough to be told apart at true size.</summary>
    private static readonly string[] Files =
    [
        "..#../.#.#./#...#/#####/#...#", "####./#...#/####./#...#/####.", ".####/#..../#..../#..../.####", "####./#...#/#...#/#...#/####.",
        "#####/#..../####./#..../#####", "#####/#..../####./#..../#....", ".####/#..../#..##/#...#/.####", "#...#/#...#/#####/#...#/#...#",
    ];

    /// <summary>
    /// The frame's margins add up to Shadow + Rim = 18 on each side, so the whole is 320 + 36 = 356
    /// pixels wide.
    /// </summary>
    private const int Cell = 40, Side = 8 * Cell, Rim = 12, Shadow = 6;

    [Paints("board")]
    private static IEnumerable<Picture> Board()
    {
        yield return ("Board/Cells.png", Cells());
        yield return ("Board/Frame.png", Frame(turned: false));
        yield return ("Board/FrameTurned.png", Frame(turned: true));
    }

    public static Bitmap Cells()
    {
        var board = new Bitmap(Side, Side);
        for (var row = 0; row < 8; row++)
        {
            for (var column = 0; column < 8; column++) PaintCell(board, column * Cell, row * Cell, (row + column) % 2 == 0, row * 8 + column);
        }
        return board;
    }

    /// <summary>The frame with a hole for the cells and its shadow on the table; the board's centre is the picture's centre.</summary>
    private static Bitmap Frame(bool turned)
    {
        const int edge = Shadow + Rim, size = Side + 2 * edge;
        var frame = new Bitmap(size, size);
        // Starts further in than the wood and runs past it, so the shadow falls to the lower
        // right. The wood ends at 349: pixels 350 and 351 are dark, 352 and 353 faint.
        for (var y = Shadow + 4; y < size; y++)
        {
            for (var x = Shadow + 3; x < size; x++)
            {
                var far = Math.Max(x - (size - Shadow), y - (size - Shadow));
                if (far < 4) frame.Blend(x, y, Palette.Cloth[0], far < 2 ? 0.6f : 0.35f);
            }
        }
        // The order counts: the wood covers the shadow beneath it, and shoes and labels lie on the
        // wood.
        PaintWood(frame, Shadow, Side + 2 * Rim);
        for (var corner = 0; corner < 4; corner++) PaintShoe(frame, corner % 2 == 0, corner < 2);
        PaintLabels(frame, edge, turned);
        // The shadow was blended over the middle as well, so the hole has to be cleared after it.
        frame.Fill(edge, edge, Side, Side, Color32.Clear);
        return frame;
    }

    private static void PaintCell(Bitmap board, int left, int top, bool light, int seed)
    {
        // The bevel comes after the pattern. Light falls from the upper left: top and left edges
        // are one step lighter than the ground, bottom and right one darker, and the two corners
        // where light meets dark return to the ground's colour.
        var ramp = light ? Palette.LightCell : Palette.DarkCell;
        board.Fill(left, top, Cell, Cell, ramp[2]);
        if (light) PaintStrata(board, left, top, ramp, seed);
        else PaintGrain(board, left, top, ramp, seed);

        board.Fill(left, top, Cell, 1, ramp[3]);
        board.Fill(left, top, 1, Cell, ramp[3]);
        board.Fill(left, top + Cell - 1, Cell, 1, ramp[1]);
        board.Fill(left + Cell - 1, top, 1, Cell, ramp[1]);
        board[left, top] = ramp[4];
        board[left + Cell - 1, top + Cell - 1] = ramp[0];
        board[left + Cell - 1, top] = ramp[2];
        board[left, top + Cell - 1] = ramp[2];
    }

    /// <summary>Limestone: at most three short strokes, never noise.</summary>
    private static void PaintStrata(Bitmap board, int left, int top, Ramp ramp, int seed)
    {
        for (var stroke = 0; stroke < 3; stroke++)
        {
            // The last number given to Hash tells the picks apart: skip, x, y, length and light.
            // Reusing one would tie two of them together.
            if (Hash.Share(seed, stroke, 1) < 0.35f) continue;
            var x = left + 4 + (int)Hash.Between(0, 18, seed, stroke, 2);
            var y = top + 5 + stroke * 12 + (int)Hash.Between(0, 6, seed, stroke, 3);
            var length = 5 + (int)Hash.Between(0, 10, seed, stroke, 4);
            var litBelow = Hash.Share(seed, stroke, 5) < 0.5f;
            for (var i = 0; i < length; i++)
            {
                // The first and third stroke climb one pixel every five, so one of length 12 steps
                // up at i = 5 and i = 10; the second stays level.
                var drop = stroke % 2 == 0 ? i / 5 : 0;
                board[x + i, y - drop] = ramp[1];
                // The light row under a stroke starts one pixel later and stops two earlier, so it
                // never sticks out.
                if (litBelow && i > 0 && i < length - 2) board[x + i, y + 1 - drop] = ramp[3];
            }
        }
    }

    /// <summary>Rosewood: five long lines that follow one wave.</summary>
    private static void PaintGrain(Bitmap board, int left, int top, Ramp ramp, int seed)
    {
        for (var line = 0; line < 5; line++)
        {
            // Lines start 7 apart, shift by at most 4 and wave by one pixel, which keeps them
            // within rows 3 to 37 of the cell, clear of the bevel.
            var y = top + 4 + line * 7 + (int)Hash.Between(0, 4, seed, line, 1);
            var from = 2 + (int)Hash.Between(0, 10, seed, line, 2);
            var to = Math.Min(Cell - 2, from + 12 + (int)Hash.Between(0, 20, seed, line, 3));
            for (var x = from; x < to; x++) board[left + x, y + (int)MathF.Round(1.2f * MathF.Sin(x * 0.18f + line))] = ramp[line % 2 == 0 ? 1 : 3];
        }
    }

    private static void PaintWood(Bitmap frame, int start, int size)
    {
        Ramp wood = Palette.FrameWood, brass = Palette.Brass;
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                // Depth counts pixels from the nearest outer edge. The smaller of the two
                // distances also tells the rail: upright ones at the sides, level ones above and
                // below; the diagonal counts as upright.
                int vertical = Math.Min(y, size - 1 - y), horizontal = Math.Min(x, size - 1 - x), depth = Math.Min(vertical, horizontal);
                if (depth >= Rim) continue;
                var upright = horizontal <= vertical;
                var lit = upright ? x == horizontal : y == vertical;
                // The order of the arms matters: edges and brass run unbroken round the corner,
                // and only then does the diagonal arm draw the mitre, at depths 2 to 8. The brass
                // is darker on the lit rails, the reverse of the bevel, and so looks sunk in.
                frame[start + x, start + y] = depth switch
                {
                    0 or Rim - 1 => wood[0],
                    1 => wood[lit ? 4 : 1],
                    Rim - 2 => brass[lit ? 2 : 3],
                    Rim - 3 => brass[lit ? 1 : 2],
                    _ when horizontal == vertical => wood[1],
                    2 => wood[lit ? 3 : 2],
                    _ => wood[Grain(upright ? y : x, depth, upright ? (x == horizontal ? 1 : 2) : y == vertical ? 3 : 4)],
                };
            }
        }
    }

    /// <summary>Long quiet lines: dark ones and light ones never touch.</summary>
    private static int Grain(int along, int depth, int side)
    {
        // Only depths 4, 6 and 8 carry lines, with a plain row between them. Each row is split
        // into stretches of 46 pixels, shifted by depth and side, and drawn up to a length of 0.2
        // to 0.85 of the stretch. Along 100, depth 6, side 1 gives 185: stretch 4, share 1/46, so
        // a light line.
        if (depth is not (4 or 6 or 8)) return 2;
        var stretch = (along + depth * 13 + side * 7) / 46;
        var share = (along + depth * 13 + side * 7) % 46 / 46f;
        var length = Hash.Between(0.2f, 0.85f, stretch, depth, side);
        return share > length ? 2 : depth == 6 ? 3 : 1;
    }

    /// <summary>A brass corner with a garnet: it is lit from the upper left like everything else.</summary>
    private static void PaintShoe(Bitmap frame, bool left, bool top)
    {
        var brass = Palette.Brass;
        int cornerX = left ? Shadow : frame.Width - 1 - Shadow, cornerY = top ? Shadow : frame.Height - 1 - Shadow, stepX = left ? 1 : -1, stepY = top ? 1 : -1;

        // Counts inward from the corner: a square of 12 with arms reaching to 16 where the other
        // distance is 2 to 9. The last test clips the three outermost pixels. Since near stops at
        // 11, the shoe stays on the rim.
        static bool Covers(int along, int across)
        {
            int far = Math.Max(along, across), near = Math.Min(along, across);
            return near >= 0 && far <= (near is >= 2 and <= 9 ? 16 : 11) && near <= 11 && along + across > 1;
        }

        for (var j = 0; j < 21; j++)
        {
            for (var i = 0; i < 21; i++)
            {
                if (!Covers(i, j)) continue;
                // A pixel with an uncovered neighbour becomes the dark outline. The steps turn
                // corner counts into picture directions, so light comes from the upper left at all
                // four corners, and lit wins where both hold.
                var inside = Covers(i - 1, j) && Covers(i + 1, j) && Covers(i, j - 1) && Covers(i, j + 1);
                var lit = !Covers(i - 2 * stepX, j) || !Covers(i, j - 2 * stepY);
                var shaded = !Covers(i + 2 * stepX, j) || !Covers(i, j + 2 * stepY);
                frame[cornerX + stepX * i, cornerY + stepY * j] = inside ? brass[lit ? 4 : shaded ? 1 : 3] : Palette.FrameWood[0];
            }
        }
        // Centred six pixels in from the corner and not mirrored, so its highlight stays at the
        // upper left.
        frame.Stamp(cornerX + stepX * 6 - 3, cornerY + stepY * 6 - 3, "...k.../..kgk../.kgwrk./kgwrrdk/.krrdk./..kdk../...k...",
            ('k', brass[0]), ('g', Palette.Garnet[3]), ('w', Palette.Garnet[5]), ('r', Palette.Garnet[2]), ('d', Palette.Garnet[1]));
    }

    private static void PaintLabels(Bitmap frame, int edge, bool turned)
    {
        Color32 near = Palette.Brass[4], far = Palette.Brass[2], carved = Palette.FrameWood[0];
        // The dark copy one pixel lower goes first and shows as a carved edge under the letter.
        void File(int x, int y, int file, Color32 colour)
        {
            frame.Stamp(x - 2, y + 1, Files[file], ('#', carved));
            frame.Stamp(x - 2, y, Files[file], ('#', colour));
        }

        for (var i = 0; i < 8; i++)
        {
            // At i = 0 the labels are A and 8, or H and 1 when turned. Those below and on the left
            // are bright, the ones opposite dimmer.
            var file = turned ? 7 - i : i;
            var rank = (turned ? i + 1 : 8 - i).ToString();
            var middle = edge + i * Cell + Cell / 2;
            File(middle, edge + Side + 3, file, near);
            File(middle, edge - Rim + 3, file, far);
            frame.LettersCentred(edge - 7, middle - 3, rank, near, carved);
            frame.LettersCentred(edge + Side + 6, middle - 3, rank, far, carved);
        }
    }
}
