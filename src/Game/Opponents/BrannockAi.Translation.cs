namespace Game;

/// <summary>Between the game's state and the engine's board. Nobody checks the computer's moves afterwards, so this has to be right.</summary>
public sealed partial class BrannockAi
{
    /// <summary>The position as the engine reads it, with Black to move and the storm as walls.</summary>
    public string PositionForEngine(GameState state)
    {
        var fields = CreateStormAwareFEN(state).Split(' ');
        fields[1] = "b";

        // Told only where the answer will be read as one: in a dance the last pawn to pass may be Black's own, or have fallen since.
        if (!state.figures.Exists(figure => figure.side == PlayerSide.Black && state.enPassantTarget is { } cell && IsValidEnPassantMove(figure, cell, state)))
        {
            fields[3] = "-";
        }

        // No battle ends by fifty quiet moves; an engine that counted them would give everything away for a draw.
        fields[4] = "0";
        return string.Join(' ', fields);
    }

    public string CreateStormAwareFEN(GameState state)
    {
        // In a clone a shape-shifter is what it is now. It moves as that, whatever it has announced.
        var clone = state.Clone();
        foreach (var cell in state.Cells())
        {
            if (IsPositionInStormCallback?.Invoke(cell) == true && clone.GetFigureAtPosition(cell) == null) clone.figures.Add(Figure.Wall(cell));
        }

        // In a clone nothing has ever moved, so only the live state knows who may castle.
        return FenUtils.Write(clone, state.GetCastlingRights());
    }

    /// <summary>Turns the engine's answer ("e7e5", "b2b1q") into moves of the game; null when nothing can be made of it.</summary>
    public static MoveSet? ReadAnswer(string answer, GameState state)
    {
        if (answer.Length < 4) return null;
        if (IsCastling(answer, "e8c8", 'q', new BoardPosition(0, 7), state)) return Castling(state, 0, kingTo: 2, rookTo: 3);
        if (IsCastling(answer, "e8g8", 'k', new BoardPosition(7, 7), state)) return Castling(state, 7, kingTo: 6, rookTo: 5);

        var from = BoardPosition.FromFen(answer);
        var to = BoardPosition.FromFen(answer[2..]);
        if (state.GetFigureAtPosition(from) is not { } figure)
        {
            Logging.Error($"No figure at position {from} (move: {answer})");
            return null;
        }

        var passing = IsValidEnPassantMove(figure, to, state);
        return MoveSet.FromMove(new Move(
            figure, to, answer.Length == 5 ? FigureType.Queen : null,
            passing ? [MoveTag.Slice] : null, passing ? [state.enPassantTargetFigure!] : null));
    }

    public static bool IsValidEnPassantMove(Figure figure, BoardPosition to, GameState state)
    {
        if (figure.type != FigureType.Pawn || state.enPassantTargetFigure is not { type: FigureType.Pawn, qualifiers.Count: 0 } target) return false;
        var (row, forward) = figure.side == PlayerSide.White ? (4, 1) : (3, -1);
        return state.figures.Contains(target) && target.side != figure.side && figure.position.y == row && target.position.y == row
            && Math.Abs(target.position.x - figure.position.x) == 1 && to == new BoardPosition(target.position.x, row + forward);
    }

    private static bool IsCastling(string answer, string name, char right, BoardPosition rookCell, GameState state)
    {
        // A yassified king slides just as far without its rook.
        if (answer != name || !state.GetCastlingRights().Contains(right)) return false;
        var (king, rook) = (state.GetFigureAtPosition(new BoardPosition(4, 7)), state.GetFigureAtPosition(rookCell));
        if (king is { type: FigureType.King, side: PlayerSide.Black } && rook is { type: FigureType.Rook, side: PlayerSide.Black }) return true;
        Logging.Lifecycle($"Bot returned castling move {answer} but king/rook not in position. King at (4,7): {king?.type}, Rook at ({rookCell.x},7): {rook?.type}");
        return false;
    }

    private static MoveSet Castling(GameState state, int rookFrom, int kingTo, int rookTo) => new(
    [
        new Move(state.GetFigureAtPosition(new BoardPosition(4, 7))!, new BoardPosition(kingTo, 7)),
        new Move(state.GetFigureAtPosition(new BoardPosition(rookFrom, 7))!, new BoardPosition(rookTo, 7)),
    ]);
}
