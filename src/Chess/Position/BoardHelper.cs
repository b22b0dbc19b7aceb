/*
 * Converts between square numbers, coordinates and names, and draws a board as text. A square
 * number holds the rank in its upper three bits and the file in the lower three, so shifts and
 * masks take the place of division. CreateDiagram only reads the board and builds on the same
 * conversions.
 */
using System.Text;

namespace Chess.Core;

/// <summary>Squares run from a1 = 0 along the ranks to h8 = 63.</summary>
public static class BoardHelper
{
    private const string FileNames = "abcdefgh";

    public static int RankIndex(int square) => square >> 3;

    public static int FileIndex(int square) => square & 7;

    public static int IndexFromCoord(int file, int rank) => rank * 8 + file;

    /// <summary>
    /// As unsigned numbers negatives become huge, so one comparison checks both ends of the range.
    /// </summary>
    public static bool IsValidCoordinate(int file, int rank) => (uint)file < 8 && (uint)rank < 8;

    /// <summary>a1 is dark.</summary>
    public static bool LightSquare(int square) => (FileIndex(square) + RankIndex(square) & 1) != 0;

    public static string SquareNameFromIndex(int square) => $"{FileNames[FileIndex(square)]}{RankIndex(square) + 1}";

    /// <summary>The square named by the first two characters, −1 when they name none.</summary>
    public static int SquareIndexFromName(ReadOnlySpan<char> name)
    {
        // "e4" gives file 4 and rank 3, hence 28. A capital letter lies below 'a' and is refused.
        if (name.Length < 2 || !IsValidCoordinate(name[0] - 'a', name[1] - '1')) return -1;
        return IndexFromCoord(name[0] - 'a', name[1] - '1');
    }

    /// <summary>The position as text for people, the last move's target in brackets.</summary>
    public static string CreateDiagram(Board board, bool blackAtTop = true, bool includeFen = true, bool includeZobristKey = true)
    {
        const string line = "+---+---+---+---+---+---+---+---+";
        var text = new StringBuilder();
        // −1 equals no square, so nothing is bracketed before the first move.
        var last = board.AllGameMoves.Count > 0 ? board.AllGameMoves[^1].TargetSquare : -1;
        for (var row = 0; row < 8; row++)
        {
            text.AppendLine(line);
            var rank = blackAtTop ? 7 - row : row;
            for (var column = 0; column < 8; column++)
            {
                // Seen from Black's side both ranks and files run backwards: the top left corner
                // is 7 (h1) instead of 56 (a8).
                var square = IndexFromCoord(blackAtTop ? column : 7 - column, rank);
                var symbol = FenUtility.Letter(board, square);
                text.Append(square == last ? $"|({symbol})" : $"| {symbol} ");
            }
            text.AppendLine($"| {rank + 1}");
        }
        text.AppendLine(line);
        text.AppendLine(blackAtTop ? "  a   b   c   d   e   f   g   h  " : "  h   g   f   e   d   c   b   a  ");
        text.AppendLine();
        if (includeFen) text.AppendLine($"Fen         : {board.CurrentFEN}");
        if (includeZobristKey) text.AppendLine($"Zobrist Key : {board.ZobristKey}");
        return text.ToString();
    }
}
