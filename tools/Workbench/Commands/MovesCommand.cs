/*
 * Prints a position as a board and as FEN, then the legal moves and the threatened cells of each
 * figure that has any. Run chooses the position, applies --with to its figures before anything is
 * printed and asks one LegalMoveEvaluator about them all. Read builds the state, while PrintBoard
 * and Describe turn results into text.
 */
using System.Text;
using Game;

namespace Workbench.Commands;

internal static class MovesCommand
{
    private const string Start = "rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq - 0 1";

    [Command("moves FEN --with e4=Ghost,a1=Armored+Frozen", "prints a board, what every figure may do on it and what it threatens")]
    private static int Run(Arguments arguments)
    {
        // The first word may name a constant of Cheats.FenStates, in small letters or capitals. If
        // there is no such field, the words are joined again with blanks, so a FEN needs no
        // quotes, and without any words the start position is used.
        var named = typeof(Cheats.FenStates).GetField(arguments.Word(0).ToUpperInvariant())?.GetRawConstantValue() as string;
        var state = Read(named ?? (arguments.Words.Count > 0 ? string.Join(' ', arguments.Words) : Start));
        state.figures.With(arguments.Option("with"));

        PrintBoard(state);
        var evaluator = new LegalMoveEvaluator(state);
        foreach (var figure in state.figures)
        {
            var moves = evaluator.FindLegalMoves(figure, verifyNotInCheck: true);
            var threats = evaluator.GetUnderAttackPositions(figure);
            // A figure that cannot move but still threatens something is listed; only one with
            // neither is left out.
            if (moves.Count + threats.Count == 0) continue;
            var kind = string.Join(' ', figure.qualifiers.Select(qualifier => qualifier.ToString()).Prepend(figure.type.ToString()));
            Console.WriteLine($"{figure.side,-9} {figure.position.ToFen()} {kind}");
            Console.WriteLine($"    moves     {string.Join(' ', moves.Select(Describe))}");
            Console.WriteLine($"    threatens {string.Join(' ', threats.Select(cell => cell.ToFen()))}");
        }
        return 0;
    }

    /// <summary>
    /// The second field gives Black the turn only if it is "b"; a missing one means White. The
    /// fourth is taken as the en passant cell only when it has two characters, so "e3" is set and
    /// "-" is not.
    /// </summary>
    private static GameState Read(string fen)
    {
        var state = new GameState { figures = FenUtils.ParseFen(fen) };
        var fields = fen.Split(' ');
        state.isWhiteTurn = fields.ElementAtOrDefault(1) != "b";
        if (fields.ElementAtOrDefault(3) is { Length: 2 } passed) state.enPassantTarget = BoardPosition.FromFen(passed);
        return state;
    }

    private static void PrintBoard(GameState state)
    {
        // y = 0 is rank 1, so counting down puts rank 8 on top.
        for (var y = 7; y >= 0; y--)
        {
            var row = new StringBuilder($"{y + 1} ");
            for (var x = 0; x < 8; x++) row.Append(' ').Append(state.GetFigureAtPosition(new BoardPosition(x, y))?.ToFEN() ?? '.');
            Console.WriteLine(row);
        }
        Console.WriteLine("   a b c d e f g h");
        Console.WriteLine(state.ToFEN());
    }

    /// <summary>"e4", "xd5", "a8=Queen"; a castling as "g1+f1", a capture in passing as "d6(xd5)".</summary>
    private static string Describe(MoveSet set) => string.Join('+', set.moves.Select(move =>
        move.toPosition.ToFen()
        + (move.promotion is { } type ? $"={type}" : "")
        + (move.eatAdditionalFigures is { } victims ? $"(x{string.Join('x', victims.Select(victim => victim.position.ToFen()))})" : "")));
}
