/*
 * Counts the positions that legal moves reach at a given depth, listed by first move, and prints
 * the total and the speed.
 */
using System.Diagnostics;
using Chess.Core;

namespace Workbench.Commands;

internal static class PerftCommand
{
    [Command("perft \"FEN\" DEPTH", "counts the positions that legal moves lead to, move by move")]
    public static int Run(Arguments arguments)
    {
        var fen = arguments.Word(0, "startpos");
        var board = Board.CreateBoard(fen == "startpos" ? FenUtility.StartPositionFEN : fen);
        // A missing, unreadable or non-positive depth becomes 5.
        var depth = int.TryParse(arguments.Word(1), out var number) && number > 0 ? number : 5;

        Console.Write(board);
        var watch = Stopwatch.StartNew();
        var total = 0L;
        // The counts add up to the total: from the start position at depth 2, twenty moves with 20
        // each make 400.
        foreach (var (move, count) in Perft.Divide(board, depth))
        {
            Console.WriteLine($"{move}: {count:N0}");
            total += count;
        }
        var seconds = watch.Elapsed.TotalSeconds;
        Console.WriteLine($"\n{total:N0} positions in {seconds:F2} s, {total / seconds / 1e6:F0} million a second");
        return 0;
    }
}
