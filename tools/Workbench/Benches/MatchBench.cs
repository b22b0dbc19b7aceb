/*
 * Measures battles at full speed, the redraw of a full table, and the allocation of battles, menus
 * and screens at rest. Redraw and QuietBattle work on a FullTable, QuietMenu opens a host of its
 * own, and QuietScreens loads one scene after another on a single stage. The allocation benches
 * share Allocated, which lets a scene settle before it counts.
 */
using System.Diagnostics;
using Engine;
using Game;

namespace Workbench.Benches;

internal static class MatchBench
{
    [Bench("match")]
    public static void Battles()
    {
        // The fastest of three goes counts, since other programs can only slow a battle down.
        var best = Enumerable.Range(0, 3).Max(_ => Commands.Battles.Play("Floor 003", 50, new Arguments([])).Speed);
        Bench.Report("battles without a window against the screen", best, "times", 200, atLeast: true);
    }

    [Bench("match")]
    public static void Redraw()
    {
        using var table = new FullTable(View.None);
        var figures = table.Game.GetGameState()!.figures;
        // A table with missing figures or cards would redraw faster and give a result that means
        // nothing.
        if (figures.Count != 32 || table.Game.FigureRendererCount != 32 || table.Game.handRenderer.HandSize() != 5) throw new InvalidOperationException("The table is not full.");
        var rounds = new double[41];
        for (var i = -20; i < rounds.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            // Each of the hundred passes changes the type of all 32 figures. A rook becomes a pawn
            // in the first, a knight in the second and a pawn again in the third.
            for (var j = 0; j < 100; j++)
            {
                // Nothing may be spared because it looks as before.
                foreach (var figure in figures) figure.type = figure.type == FigureType.Pawn ? FigureType.Knight : FigureType.Pawn;
                table.Game.RenderState(false);
            }
            if (i >= 0) rounds[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds / 100;
            // The pause lies outside the measured time and spreads the rounds out.
            Thread.Sleep(2);
        }
        // Index 10 of 41 is the lower quartile, so rounds disturbed by other programs do not
        // decide.
        Bench.Report("redraw of 32 figures and five cards", rounds.Order().ElementAt(10), "ms", 0.3);
    }

    [Bench("match")]
    public static void QuietBattle()
    {
        foreach (var view in (View[])[View.None, View.Memory])
        {
            using var table = new FullTable(view);
            Bench.Report($"quiet battle ({view}), allocation", Allocated(table.Host), "B/frame", 0);
            // The menu opens on the table just measured. The settling frames in Allocated keep its
            // opening out of the count.
            table.Game.OpenMenu();
            Bench.Report($"pause menu ({view}), allocation", Allocated(table.Host), "B/frame", 0);
        }
    }

    [Bench("match")]
    public static void QuietMenu()
    {
        using var host = new Host(new HostOptions { View = View.Memory, Data = BenchFolder.For("bench") });
        GameStart.Begin(keepsWindow: true);
        Scenes.Load(MainMenuScene.Name);
        Bench.Report("main menu, allocation", Allocated(host), "B/frame", 0);
    }

    /// <summary>A lambda that captures a variable costs an object in each frame, however seldom its line is reached.</summary>
    [Bench("match")]
    public static void QuietScreens()
    {
        using var stage = Stage.Open(new Arguments([]));
        foreach (var scene in (string[])["deck", "presents", "card-shop", "figure-shop", "shrine", "settings-screen", "ascension-battle", "descent", "versus-untimed", "escape-result", "road-rollers"])
        {
            // A scene that Load turns down gets no report, and the loop goes on with the next.
            if (stage.Load(scene)) Bench.Report($"{scene}, allocation", Allocated(stage.Host), "B/frame", 0);
        }
    }

    /// <summary>Bytes a frame over 300 frames, after everything that arrives has come to rest.</summary>
    private static double Allocated(Host host)
    {
        for (var i = 0; i < 500; i++) host.Step();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 300; i++) host.Step();
        // A single object of 24 bytes in 300 frames gives 0.08, which still misses a target of 0.
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 300.0;
    }
}
