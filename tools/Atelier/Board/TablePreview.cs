/*
 * Composes one battle scene from the pictures of the "board" group and the piece sprites, so that
 * they can be judged together. Table lays frame, cells, ground markers and vortex first, then has
 * Stand place the pieces that Position spells out, and last adds the markers that lie over them.
 * Mark and Stand share one grid: cells of 40 pixels, the upper left one at (26, 30).
 */
using Atelier.Painting;
using Atelier.Pieces;
using Engine;

namespace Atelier.Board;

/// <summary>A battle as it looks in play: whether pieces, cells and markers belong together shows only here.</summary>
internal static class TablePreview
{
    private const string Position = """
        r.bqkb.r
        ppp..ppp
        ..npo..W
        x..mp.y.
        u.B.P.vw
        GEN..N..
        PP.P.MPO
        RZBQK.DR
        """;

    private static readonly Dictionary<char, Piece> White = new()
    {
        ['P'] = Piece.Pawn, ['N'] = Piece.Knight, ['B'] = Piece.Bishop, ['R'] = Piece.Rook, ['Q'] = Piece.Queen, ['K'] = Piece.King,
        ['Z'] = Piece.Pony, ['M'] = Piece.Samurai, ['O'] = Piece.RoadRoller,
    };

    /// <summary>
    /// Signs are case-sensitive across the tables: 'w' is a corrupted knight, 'W' in Things a wall.
    /// </summary>
    private static readonly Dictionary<char, Piece> Corrupted = new() { ['x'] = Piece.Pawn, ['y'] = Piece.Bishop, ['u'] = Piece.Rook, ['v'] = Piece.Queen, ['w'] = Piece.Knight };

    private static readonly Dictionary<char, Piece> Things = new() { ['W'] = Piece.Wall, ['G'] = Piece.Present, ['E'] = Piece.Pod, ['D'] = Piece.Bone };

    [Paints("table", Preview = true)]
    private static IEnumerable<Picture> Table()
    {
        // Pictures are found by bare file name, "Board/Storm.png" as "Storm", so two equal names
        // in the group would throw here.
        var art = Studio.Paint("board").ToDictionary(picture => Path.GetFileNameWithoutExtension(picture.Path), picture => picture.Bitmap);
        var table = new Bitmap(372, 380);
        table.Fill(Palette.Cloth[2]);
        table.Draw(art["Frame"], 8, 12);
        table.Draw(art["Cells"], 26, 30);

        // Files count from 0, ranks from 1 at the bottom: (5, 3) lands at x 26 + 200 = 226, y 30 +
        // 200 = 230.
        void Mark(string name, int file, int rank) => table.Draw(art[name], 26 + file * 40, 30 + (8 - rank) * 40);
        foreach (var (file, rank) in new[] { (3, 4), (7, 4), (5, 4) }) Mark("Spot", file, rank);
        Mark("CellHighlight", 5, 3);
        Mark("Exit", 5, 1);
        Mark("SpotWithFigureGround", 4, 5);
        Mark("EnemyDangerSpotGround", 1, 2);
        Mark("EnemyDangerSpotGround", 1, 4);
        Mark("SkullSpotGround", 2, 3);
        table.Draw(art["Vortex"], 26 + 6 * 40 - 2, 30 + 6 * 40 + 24);

        var rows = Position.Split('\n');
        // The far row comes first, so that a tall sprite covers the piece behind it.
        for (var row = 0; row < 8; row++)
        {
            for (var file = 0; file < 8; file++) Stand(table, rows[row][file], 26 + file * 40, 30 + row * 40);
        }
        Mark("SpotWithFigure", 4, 5);
        Mark("EnemyDangerSpot", 1, 2);
        Mark("EnemyDangerSpot", 1, 4);
        Mark("SkullSpot", 2, 3);
        yield return ("Table.png", table);
    }

    private static void Stand(Bitmap table, char sign, int left, int top)
    {
        if (sign == '.') return;
        var side = Corrupted.ContainsKey(sign) ? Side.Corrupted : char.IsLower(sign) ? Side.Black : Side.White;
        // A sign that none of the three tables knows throws here.
        var piece = Corrupted.GetValueOrDefault(sign) ?? Things.GetValueOrDefault(sign) ?? White[char.ToUpperInvariant(sign)];
        var sprite = piece.Sprite(side);
        var wide = piece == Piece.RoadRoller;
        table.Ellipse(left + (wide ? 24 : 25), top + 33, wide ? 20 : 15, wide ? 7 : 4.6f, Palette.Shadow, Palette.ShadowShare);
        // Centred on the cell with its foot on the lower edge; a sprite higher than 40 pixels
        // reaches into the row above.
        table.Draw(sprite, left + 20 - sprite.Width / 2, top + 40 - sprite.Height);
    }
}
