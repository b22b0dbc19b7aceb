using System.Runtime.CompilerServices;

namespace Chess.Core;

/// <summary>Counts the positions that legal moves lead to: the yardstick for move generation, in truth and in speed.</summary>
public static class Perft
{
    public static long Count(Board board, int depth) => depth == 0 ? 1 : Count(board, depth, new MoveGenerator());

    /// <summary>The count behind each move of the position.</summary>
    public static IEnumerable<(Move Move, long Count)> Divide(Board board, int depth)
    {
        foreach (var move in new MoveGenerator().GenerateMoves(board))
        {
            board.MakeMove(move, inSearch: true);
            var count = Count(board, depth - 1);
            board.UnmakeMove(move);
            yield return (move, count);
        }
    }

    [SkipLocalsInit]
    private static long Count(Board board, int depth, MoveGenerator generator)
    {
        Span<Move> moves = stackalloc Move[MoveGenerator.MaxMoves];
        var count = generator.GenerateMoves(board, moves);
        if (depth == 1) return count;
        var total = 0L;
        foreach (var move in moves[..count])
        {
            board.MakeMove(move, inSearch: true);
            total += Count(board, depth - 1, generator);
            board.UnmakeMove(move);
        }
        return total;
    }
}
