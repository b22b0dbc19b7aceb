namespace Game.Tests;

/// <summary>Boards as short text for the tests of the rules.</summary>
internal static class BoardText
{
    public const string Start = "rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR";

    /// <summary>A FEN board; <paramref name="changes"/> such as "e2=Ghost a4=Corrupted b5=Wall" add qualifiers, sides and objects.</summary>
    public static GameState Parse(string fen, string changes = "")
    {
        var state = new GameState { figures = FenUtils.ParseFen(fen) };
        foreach (var change in changes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var (cell, what) = (BoardPosition.FromFen(change), change[3..]);
            if (what == "Wall") state.figures.Add(Figure.Wall(cell));
            else if (what == "Hole") state.figures.Add(Figure.Hole(cell));
            else if (Enum.TryParse<PlayerSide>(what, out var side)) state.At(change).side = side;
            else state.At(change).qualifiers.Add(Enum.Parse<FigureQualifier>(what));
        }
        return state;
    }

    public static Figure At(this GameState state, string cell) => state.GetFigureAtPosition(BoardPosition.FromFen(cell))!;

    /// <summary>A figure's legal sets in their order: "e4", "a8=Queen", "g1+f1" for a castling, "d6(xd5)" for a capture in passing.</summary>
    public static string Moves(this GameState state, string cell, bool verifyNotInCheck = true) =>
        string.Join(' ', new LegalMoveEvaluator(state).FindLegalMoves(state.At(cell), verifyNotInCheck).Select(set => string.Join('+', set.moves.Select(Describe))));

    private static string Describe(Move move) =>
        move.toPosition.ToFen()
        + (move.promotion is { } type ? $"={type}" : "")
        + (move.eatAdditionalFigures is { } victims ? $"(x{string.Join('x', victims.Select(victim => victim.position.ToFen()))})" : "");

    public static string Threats(this GameState state, string cell) =>
        string.Join(' ', new LegalMoveEvaluator(state).GetUnderAttackPositions(state.At(cell)).Select(position => position.ToFen()));
}
