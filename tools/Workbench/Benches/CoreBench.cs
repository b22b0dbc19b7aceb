/*
 * Times the legal moves and the cloning of a game state with all 32 figures in their starting
 * places. Both benches hand a lambda to Microseconds, which returns the cost of one call of it.
 */
using System.Diagnostics;
using Game;

namespace Workbench.Benches;

internal static class CoreBench
{
    private const string Start = "rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR";

    [Bench("core")]
    public static void LegalMoves()
    {
        var state = new GameState { figures = FenUtils.ParseFen(Start) };
        var evaluator = new LegalMoveEvaluator(state);
        // One call covers the figures of both sides, so the result is for the whole set and not
        // for one figure.
        Bench.Report("legal moves of both sides at the start", Microseconds(() =>
        {
            foreach (var figure in state.figures) evaluator.FindLegalMoves(figure, verifyNotInCheck: true);
        }), "µs", 60);
    }

    [Bench("core")]
    public static void Clone()
    {
        var state = new GameState { figures = FenUtils.ParseFen(Start) };
        Bench.Report("clone of a state", Microseconds(() => state.Clone()), "µs", 5);
    }

    /// <summary>The median of many rounds, so that a busy machine does not decide.</summary>
    private static double Microseconds(Action action)
    {
        const int Times = 500;
        for (var i = 0; i < 20 * Times; i++) action();
        // After 10,000 untimed calls, the pause gives the runtime's background compiler time to
        // put optimised code in place.
        Thread.Sleep(200);
        var rounds = new double[41];
        for (var i = 0; i < rounds.Length; i++)
        {
            var watch = Stopwatch.StartNew();
            for (var j = 0; j < Times; j++) action();
            rounds[i] = watch.Elapsed.TotalMicroseconds / Times;
        }
        Array.Sort(rounds);
        // Index 20 of 41 has twenty rounds on either side.
        return rounds[rounds.Length / 2];
    }
}
