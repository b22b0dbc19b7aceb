/*
 * Writes optional header tags and then the numbered moves of a game. A scratch board is set up
 * from the start position, and each move is named against it before being made there, because a
 * name depends on the position the move is played from.
 */
using System.Globalization;
using System.Text;

namespace Chess.Core;

/// <summary>Writes a game as PGN, with this engine's names of moves.</summary>
public static class PGNCreator
{
    public static string CreatePGN(Board board, GameResult result, string whiteName = "", string blackName = "") =>
        CreatePGN(board.AllGameMoves, result, board.GameStartFEN, whiteName, blackName);

    public static string CreatePGN(
        IReadOnlyList<Move> moves, GameResult result = GameResult.InProgress, string startFen = FenUtility.StartPositionFEN,
        string whiteName = "", string blackName = "")
    {
        // Line breaks would split the FEN tag and make the comparison with the standard start
        // position fail.
        startFen = startFen.ReplaceLineEndings("");
        var board = Board.CreateBoard(startFen);
        var text = new StringBuilder();
        if (whiteName.Length > 0) AddTag("White", whiteName);
        if (blackName.Length > 0) AddTag("Black", blackName);
        if (startFen != FenUtility.StartPositionFEN) AddTag("FEN", startFen);
        if (result != GameResult.NotStarted) AddTag("Result", result.ToString());

        for (var i = 0; i < moves.Count; i++)
        {
            // Two plies share a number: indices 4 and 5 both belong to 4 / 2 + 1 = 3, printed
            // before the first of them.
            if (i % 2 == 0) text.Append(CultureInfo.InvariantCulture, $"{i / 2 + 1}. ");
            text.Append(MoveUtility.GetMoveNameSAN(moves[i], board)).Append(' ');
            board.MakeMove(moves[i]);
        }
        return text.ToString();

        void AddTag(string name, string value) => text.Append($"[{name} \"{value}\"]\n");
    }
}
