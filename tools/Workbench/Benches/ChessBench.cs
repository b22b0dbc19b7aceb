/*
 * Measures the chess engine: move generation, search speed, punctual answers on a busy machine and
 * the cost of creating a bot. Search drives a Searcher directly on the calling thread, so its
 * allocations can be read from that thread's counter. AnswersInTime goes through Bot instead and
 * waits for the task it returns. Both take their boards from Positions.
 */
using System.Diagnostics;
using Chess.Core;
using Quorvel;

namespace Workbench.Benches;

internal static class ChessBench
{
    // The opening, a middle game, an endgame, and a campaign board without a Black king.
    private static readonly string[] Positions =
    [
        FenUtility.StartPositionFEN,
        "r4rk1/1pp1qppp/p1np1n2/2b1p1B1/2B1P1b1/P1NP1N2/1PP1QPPP/R4RK1 b - - 0 10",
        "8/2p5/3p4/KP5r/1R3p1k/8/4P1P1/8 w - - 0 1",
        "o1b2n1o/pppppppp/2*2*2/8/8/8/PPPPPPPP/RNBQKBNR b KQ - 0 1",
    ];

    [Bench("chess")]
    public static void MoveGeneration()
    {
        var board = Board.CreateBoard();
        // A shallower count runs first, untimed, so that the compilation of the code does not
        // weigh on the timed one.
        Perft.Count(board, 5);
        var watch = Stopwatch.StartNew();
        Perft.Count(board, 6);
        Bench.Report("perft 6 of the start position", watch.Elapsed.TotalSeconds, "s", 2.5);
    }

    [Bench("chess")]
    public static void Search()
    {
        Bot.WarmUp();
        var (positions, seconds, allocated) = (0L, 0.0, 0L);
        foreach (var fen in Positions)
        {
            using var searcher = new Searcher(Board.CreateBoard(fen), 1);
            // A short search comes first, so that one-time costs fall outside the measurement. Its
            // results are then cleared, or the timed search could profit from them.
            searcher.StartSearch(SearchLimit.Milliseconds(100));
            searcher.ClearForNewPosition();
            var limit = SearchLimit.Milliseconds(1000);
            var watch = Stopwatch.StartNew();
            var before = GC.GetAllocatedBytesForCurrentThread();
            searcher.StartSearch(limit);
            allocated += GC.GetAllocatedBytesForCurrentThread() - before;
            seconds += watch.Elapsed.TotalSeconds;
            positions += searcher.Positions;
            Console.WriteLine($"     depth {searcher.CurrentDepth}, {searcher.Positions / watch.Elapsed.TotalSeconds / 1e6:0.00} million/s: {fen}");
        }
        // Totals are divided, not the four speeds averaged: 8 million positions in 4 seconds give
        // 2 million/s.
        Bench.Report("searched positions", positions / seconds / 1e6, "million/s", 1.5, atLeast: true);
        Bench.Report("memory allocated in four searches", allocated, "bytes", 0);
    }

    [Bench("chess")]
    public static void AnswersInTime()
    {
        using var stop = new CancellationTokenSource();
        // One spinning thread for each processor competes with the bot. They are background
        // threads, so they cannot keep the process alive if the bench throws before the cancel.
        var load = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(() =>
        {
            while (!stop.IsCancellationRequested) Thread.SpinWait(1000);
        })
        { IsBackground = true }).ToList();
        load.ForEach(thread => thread.Start());

        using var bot = new Bot(1);
        var times = new List<double>();
        for (var i = 0; i < 100; i++)
        {
            bot.NotifyNewGame();
            // A hundred rounds over four positions give each of them 25 turns.
            bot.SetPosition(Positions[i % Positions.Length]);
            var watch = Stopwatch.StartNew();
            bot.StartThinking(SearchLimit.Milliseconds(200)).Wait();
            times.Add(watch.Elapsed.TotalMilliseconds);
        }
        stop.Cancel();
        times.Sort();
        Console.WriteLine($"     median {times[49]:0.0} ms, worst {times[99]:0.0} ms");
        // Index 98 of 100 sorted times leaves out only the slowest, so a single stray round does
        // not decide the result.
        Bench.Report("answer to a 200 ms think, 99 in 100, busy cores", times[98], "ms", 215);
    }

    [Bench("chess")]
    public static void Creation()
    {
        var watch = Stopwatch.StartNew();
        // Disposing is part of the measured time, which is averaged over the 20 bots.
        for (var i = 0; i < 20; i++) new Bot(1).Dispose();
        Bench.Report("creating an engine for a battle", watch.Elapsed.TotalMilliseconds / 20, "ms", 5);
    }
}
