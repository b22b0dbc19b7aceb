/*
 * Measures the drawn pieces, both at rest and during a capture. SetUp puts a camera, the cells and
 * 32 figure renderers into the current scene, so a host from DrawingBench.Open has to exist first.
 * QuietBoard lets them settle and measures frames and plain redraws. FirstCapture starts an
 * asynchronous capture and steps the host until it ends, looking for the slowest frame.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Game;

namespace Workbench.Benches;

internal static class PieceBench
{
    private static List<FigureRenderer> SetUp()
    {
        new Node("camera").Add(new Camera());
        new Node("cells").Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/Cells"), SortingLayer = SortingLayer.Background });
        var board = new Node("figures");
        FigureType[] court = [FigureType.Rook, FigureType.Knight, FigureType.Bishop, FigureType.Queen, FigureType.King, FigureType.Bishop, FigureType.Knight, FigureType.Rook];
        var views = new List<FigureRenderer>();
        for (var i = 0; i < 32; i++)
        {
            // Rows 0 and 1 are White's, 2 and 3 Black's. Index 27 gives x = 3 and row = 3, which
            // is the Black queen at -0.5, 3.5.
            var (x, row) = (i % 8, i / 8);
            var view = FigureRenderer.Create(board, new Vector2(x - 3.5f, row switch { 0 => -3.5f, 1 => -2.5f, 2 => 2.5f, _ => 3.5f }));
            view.Render(new Figure(row is 0 or 3 ? court[x] : FigureType.Pawn, row < 2 ? PlayerSide.White : PlayerSide.Black, new BoardPosition(x, row)));
            views.Add(view);
        }
        return views;
    }

    [Bench("pieces")]
    public static void QuietBoard()
    {
        using var host = DrawingBench.Open(View.Memory);
        var views = SetUp();
        for (var i = 0; i < 200; i++) host.Step();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) host.Step();
        Bench.Report("32 pieces at rest, allocation", (GC.GetAllocatedBytesForCurrentThread() - before) / 100.0, "B/frame", 0);
        Bench.Report("32 pieces at rest, calls to the card", Graphics.Calls, "", 24);
        Bench.Report("32 pieces at rest, our code", DrawingBench.Frames(host, 200, () => { }), "ms", 0.3);
        void Redraw()
        {
            foreach (var view in views) view.Render(view.figure);
        }
        // No frame is stepped in this loop, so only the calls to Render are timed. Each view gets
        // the figure it already shows.
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < 1000; i++) Redraw();
        Bench.Report("redraw of 32 unchanged pieces", watch.Elapsed.TotalMilliseconds / 1000, "ms", 0.05);
    }

    /// <summary>The very first one of the program, since that is the one that could stall.</summary>
    [Bench("pieces")]
    public static void FirstCapture()
    {
        using var host = DrawingBench.Open(View.Memory);
        var views = SetUp();
        for (var i = 0; i < 60; i++) host.Step();
        // Indices 3 and 27 are the White and the Black queen, which face each other on the same
        // file.
        var (attacker, victim) = (views[3], views[27]);
        async Task Take()
        {
            victim.MoveToDestroyedLayer();
            await Task.WhenAll(attacker.PlayApproachAnimation(victim.Node), victim.PlayPreDestructionAnimation());
            await attacker.PlayAttackAnimation(victim.Node, () => victim.PlayMeleeDeath(-Vector2.UnitY, 1));
        }
        // The task is kept and not waited for here, because its animations need the frames that
        // the loop below steps. Waiting would stop those frames from coming.
        var capture = Take();
        var (longest, at, frame) = (0.0, 0, 0);
        for (; !capture.IsCompleted; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            host.Step();
            // The driver's share is taken off, so a slow graphics card does not pass for a stall
            // in the code.
            var own = Stopwatch.GetElapsedTime(start).TotalMilliseconds - Graphics.CardMilliseconds;
            // The index of the slowest frame is kept with its time. Frames count from 0, so "3 of
            // 60" in the report means the fourth.
            if (own > longest) (longest, at) = (own, frame);
        }
        Bench.Report($"longest frame of the first capture ({at} of {frame})", longest, "ms", 16);
    }
}
