/*
 * Measures the median time of a scene's frames, with the graphics calls and the allocated bytes,
 * by stepping the host and timing each step. With --made a second and much longer run lists up to
 * twelve types with their shares of the allocations.
 */
using System.Diagnostics;
using Engine;
using Workbench.Benches;

namespace Workbench.Commands;

/// <summary>Says what one frame of a scene costs, ours and the driver's part apart.</summary>
internal static class FrameCommand
{
    [Command("frame SCENE [--at 1 --count 200 --size 1280x720 --made]", "what a frame of a scene costs and allocates")]
    private static int Run(Arguments arguments)
    {
        using var stage = Stage.Open(arguments);
        if (!stage.Load(arguments.Word(0))) return 2;
        stage.Play(arguments.Real("at", 1));
        var count = arguments.Number("count", 200);
        var (own, card) = (new double[count], new double[count]);
        var allocated = 0L;
        // The fifty steps below zero are a warm-up whose times are dropped, so that first-time
        // compiling does not count. The allocation baseline is read just before step 0.
        for (var i = -50; i < count; i++)
        {
            if (i == 0) allocated = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            stage.Host.Step();
            if (i < 0) continue;
            card[i] = Graphics.CardMilliseconds;
            own[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds - card[i];
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Array.Sort(own);
        Array.Sort(card);
        // The arrays were sorted separately, so the two medians may come from different frames and
        // need not add up to a real one. For 200 frames index 100 is taken, the upper of the two
        // middle values.
        Console.WriteLine($"median of {count} frames: our code {own[count / 2]:0.00} ms, driver {card[count / 2]:0.00} ms, {Graphics.Calls} calls, {allocated / count} bytes allocated");
        if (arguments.Has("made")) TellWhatIsMade(stage.Host);
        return 0;
    }

    /// <summary>Goes on for as long as it takes to see even what makes a few bytes a frame.</summary>
    private static void TellWhatIsMade(Host host)
    {
        using var allocations = new Allocations();
        Graphics.Skipped = true;
        // 60,000 steps of 1/600 s make 100 s of scene time.
        for (var i = 0; i < 60_000; i++) host.Step(1 / 600f);
        foreach (var (type, share) in allocations.Types.Take(12)) Console.WriteLine($"  {share,4:0%} {type}");
    }
}
