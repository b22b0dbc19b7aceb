using System.Globalization;
using System.Text;

namespace Chess.Core;

/// <summary>
/// The engine's dialect of FEN: that of chess, with "O" for pods, "Y" for ponies, "Ω" for road rollers, "Ψ" for politicians, "Ķ" for
/// a yassified king and "*" for whatever stands in the way for good.
/// </summary>
public static class FenUtility
{
    public const string StartPositionFEN = "rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq - 0 1";

    /// <summary>A position as its text describes it, before a board has made sense of it.</summary>
    public sealed record PositionInfo(
        int[] Squares, bool WhiteToMove, int CastlingRights, int EpFile, int FiftyMovePlyCount, int MoveCount,
        bool WhiteKingYassified, bool BlackKingYassified);

    public static PositionInfo PositionFromFen(string fen)
    {
        var fields = fen.Split(' ');
        if (fields.Length < 3) throw new FormatException($"A position needs at least three fields: '{fen}'");

        var rights = (fields[2].Contains('K') ? GameState.WhiteKingside : 0)
            | (fields[2].Contains('Q') ? GameState.WhiteQueenside : 0)
            | (fields[2].Contains('k') ? GameState.BlackKingside : 0)
            | (fields[2].Contains('q') ? GameState.BlackQueenside : 0);
        var epFile = fields.Length > 3 && fields[3].Length > 0 && fields[3][0] is >= 'a' and <= 'h' ? fields[3][0] - 'a' + 1 : 0;

        return new PositionInfo(
            ReadPlacement(fields[0], fen), fields[1] == "w", rights, epFile, Number(4), Number(5),
            fields[0].Contains('Ķ'), fields[0].Contains('ķ'));

        int Number(int field) =>
            fields.Length > field && int.TryParse(fields[field], NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : 0;
    }

    public static string CurrentFen(Board board, bool alwaysIncludeEPSquare = false)
    {
        var text = new StringBuilder();
        for (var rank = 7; rank >= 0; rank--)
        {
            var empty = 0;
            for (var file = 0; file < 8; file++)
            {
                var square = BoardHelper.IndexFromCoord(file, rank);
                if (board.Square[square] == Piece.None)
                {
                    empty++;
                    continue;
                }
                if (empty > 0) text.Append(empty);
                empty = 0;
                text.Append(Letter(board, square));
            }
            if (empty > 0) text.Append(empty);
            if (rank > 0) text.Append('/');
        }

        var state = board.CurrentGameState;
        text.Append(board.IsWhiteToMove ? " w " : " b ");
        if (state.CastlingRights == 0) text.Append('-');
        if (state.HasKingsideCastleRight(true)) text.Append('K');
        if (state.HasQueensideCastleRight(true)) text.Append('Q');
        if (state.HasKingsideCastleRight(false)) text.Append('k');
        if (state.HasQueensideCastleRight(false)) text.Append('q');

        var showsEnPassant = state.EnPassantFile != 0 && (alwaysIncludeEPSquare || EnPassantCanBeCaptured(board));
        text.Append(' ').Append(showsEnPassant
            ? BoardHelper.SquareNameFromIndex(BoardHelper.IndexFromCoord(state.EnPassantFile - 1, board.IsWhiteToMove ? 5 : 2))
            : "-");
        return text.Append(CultureInfo.InvariantCulture, $" {state.FiftyMoveCounter} {board.PlyCount / 2 + 1}").ToString();
    }

    public static bool EnPassantCanBeCaptured(Board board) =>
        new MoveGenerator().GenerateMoves(board).Any(move => move.MoveFlag == Move.EnPassantCaptureFlag);

    internal static char Letter(Board board, int square)
    {
        var piece = board.Square[square];
        var letter = Piece.PieceType(piece) switch
        {
            Piece.None => ' ',
            Piece.WallType => '*',
            Piece.RoadRoller => 'Ω',
            Piece.Politician => 'Ψ',
            Piece.King when board.IsKingYassified[piece >> 4] => 'Ķ',
            _ => char.ToUpperInvariant(Piece.GetSymbol(piece)),
        };
        return Piece.IsWhite(piece) ? letter : char.ToLowerInvariant(letter);
    }

    private static int[] ReadPlacement(string placement, string fen)
    {
        var squares = new int[64];
        var (file, rank) = (0, 7);
        foreach (var letter in placement)
        {
            if (letter == '/')
            {
                (file, rank) = (0, rank - 1);
            }
            else if (char.IsAsciiDigit(letter))
            {
                file += letter - '0';
            }
            else
            {
                var type = char.ToUpperInvariant(letter) switch
                {
                    'Ψ' => Piece.Politician,
                    'Ω' => Piece.RoadRoller,
                    'Ķ' => Piece.King,
                    _ => Piece.GetPieceTypeFromSymbol(letter),
                };
                if (type == Piece.None) throw new FormatException($"'{letter}' is no piece: '{fen}'");
                if (!BoardHelper.IsValidCoordinate(file, rank)) throw new FormatException($"The placement leaves the board: '{fen}'");
                squares[BoardHelper.IndexFromCoord(file, rank)] = type | (char.IsUpper(letter) ? Piece.White : Piece.Black);
                file++;
            }
        }
        return squares;
    }
}
