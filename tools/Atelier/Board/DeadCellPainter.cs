/*
 * Paints a single 40-pixel cell of dead ground: dark patches inside a darker edge, then four
 * cracks that wander downwards over them.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Board;

/// <summary>Ground that nothing grows on any more: black earth, torn by cracks in which something still glows.</summary>
internal static class DeadCellPainter
{
    private const int Size = 40;

    [Paints("board")]
    private static IEnumerable<Picture> Paint() => [("Board/DeadCell.png", Cell())];

    private static Bitmap Cell()
    {
        var cell = new Bitmap(Size, Size);
        // The fixed seed repeats the same cracks on every run. They draw from one sequence, so
        // changing an early crack also changes those after it.
        var random = new Random(11);
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                var edge = Math.Min(Math.Min(x, y), Math.Min(Size - 1 - x, Size - 1 - y));
                cell[x, y] = Palette.Verdigris[edge == 0 ? 0 : (x / 6 + y / 5) % 3 == 0 ? 1 : 0];
            }
        }
        foreach (var (startX, startY) in new[] { (4, 9), (20, 3), (34, 16), (12, 30) })
        {
            var (x, y) = (startX, startY);
            for (var step = 0; step < 17; step++)
            {
                // Steps 6 to 11 glow brighter. The crack from row 30 runs on to row 46, so Put
                // also receives points beyond the cell.
                cell.Put(x, y, Palette.Rot[step is > 5 and < 12 ? 3 : 2]);
                cell.Put(x + 1, y, Palette.Rot[0]);
                (x, y) = (x + random.Next(-1, 2), y + 1);
            }
        }
        return cell;
    }
}
