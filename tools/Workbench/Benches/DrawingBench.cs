/*
 * Measures how fast the game starts and what its scenes cost in time, allocation and memory.
 * Starts runs the built game as a separate process, while the other benches step a Host in this
 * one. Open has to be called before nodes are created, because it loads the empty scene they are
 * placed in, and its caller disposes the host. Open, Frames and Starts also serve other benches.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Workbench.Benches;

internal static class DrawingBench
{
    [Bench("drawing")]
    public static void FirstFrame()
    {
        // Without a built program, Starts has already printed a line, and the bench ends without a
        // report.
        if (Starts() is not { } runs) return;
        // The minimum is taken for each column on its own, so the time and the memory may come
        // from different runs.
        Bench.Report("start of the process to the first frame", runs.Min(run => run[0]), "ms", 400);
        Bench.Report("memory of the first scene", runs.Min(run => run[1]), "MB", 180);
    }

    /// <summary>Starts the game itself some times: milliseconds to its first frame, and megabytes.</summary>
    internal static List<double[]>? Starts(params string[] options)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "../../Velmora/release/Velmora.dll");
        if (!File.Exists(program))
        {
            Console.WriteLine("MISS first frame: the program is not built; run ./play once.");
            return null;
        }
        var runs = new List<double[]>();
        for (var i = 0; i < 9; i++)
        {
            using var run = Process.Start(new ProcessStartInfo("dotnet", [program, "--first-frame", "--data", BenchFolder.For("first-frame"), .. options]) { RedirectStandardOutput = true, UseShellExecute = false })!;
            // Only the last line that is not empty holds the numbers. The output is read to its
            // end before the wait, since a child blocked on a full pipe would not exit.
            var line = run.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Last();
            run.WaitForExit();
            // A line such as "312.5 140" becomes the array [312.5, 140], whatever the culture of
            // the machine.
            runs.Add([.. line.Split(' ').Select(part => double.Parse(part, CultureInfo.InvariantCulture))]);
        }
        return runs;
    }

    [Bench("drawing")]
    public static void MovingSprites()
    {
        using var host = Open(View.Memory);
        new Node("camera").Add(new Camera());
        var sprite = Resources.Sprite("UI/Presents/keyring");
        // The sprites fill 50 rows of 100. Number 250 stands in column 50 of row 2, at x = 50 *
        // 0.14 - 7 = 0 and y = 2 * 0.16 - 4 = -3.68.
        for (var i = 0; i < 5000; i++) new Node { LocalPosition = new Vector3(i % 100 * 0.14f - 7, i / 100 * 0.16f - 4, 0) }.Add(new SpriteDrawing { Sprite = sprite });
        var nodes = Scenes.Current.Children;
        var turn = 0f;
        var own = Frames(host, 200, () =>
        {
            turn += 0.05f;
            // The direction turns by 0.05 radians a frame and comes round after about 126 frames.
            // The shifts then cancel out, so a sprite stays within about 0.4 units of where it
            // began.
            var shift = new Vector3(MathF.Cos(turn), MathF.Sin(turn), 0) * 0.01f;
            // Index 0 is the camera, which was created first and must stand still.
            for (var i = 1; i < nodes.Count; i++) nodes[i].LocalPosition += shift;
        });
        Bench.Report("5,000 moving sprites, our code", own, "ms", 1.5);
    }

    [Bench("drawing")]
    public static void QuietScene()
    {
        using var host = Open(View.Memory);
        new Node("camera").Add(new Camera());
        var sprites = Sprite.Sheet(Resources.Texture("UI/Presents/keyring"), 12, 12);
        for (var i = 0; i < 100; i++) new Node { LocalPosition = new Vector3(i % 10, i / 10, 0) }.Add(new SpriteDrawing { Sprite = sprites[i % sprites.Length] });
        // These frames let one-time allocations happen before the counter is read.
        for (var i = 0; i < 200; i++) host.Step();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) host.Step();
        // Dividing by 100.0 keeps fractions, so even one small object in a hundred frames shows as
        // more than zero.
        Bench.Report("quiet scene of 100 sprites, allocation", (GC.GetAllocatedBytesForCurrentThread() - before) / 100.0, "B/frame", 0);
        Bench.Report("quiet scene of 100 sprites, our code", Frames(host, 200, () => { }), "ms", 0.3);
    }

    [Bench("drawing")]
    public static void RestingScene()
    {
        using var host = Open(View.None);
        for (var i = 0; i < 1000; i++) new Node { LocalPosition = new Vector3(i, 0, 0) }.Add(new Resting());
        // A long run before the timing, so that the rounds measure code that is already warm.
        for (var i = 0; i < 20_000; i++) host.Step();
        var best = 0.0;
        for (var round = 0; round < 10; round++)
        {
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < 5000; i++) host.Step();
            // The quickest of ten rounds counts, since other work on the machine can only lower
            // the rate.
            best = Math.Max(best, 5000 / watch.Elapsed.TotalSeconds);
        }
        Bench.Report("resting scene of 1,000 components, no window", best, "frames/s", 15_000, atLeast: true);
    }

    [Bench("drawing")]
    public static void FlatMemory()
    {
        using var host = Open(View.Memory);
        new Node("camera").Add(new Camera());
        var node = new Node { LocalScale = new Vector2(0.5f) };
        node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Cards/Back") });
        double After(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                // The turn changes the picture in each frame, so that the scene is not at rest.
                node.LocalRotation += 1;
                // Pictures made on the way must not pile up either.
                if (i % 50 == 0) Graphics.Capture(node);
                host.Step();
            }
            // Garbage is collected and finalizers are run before the working set is read, so that
            // objects merely waiting for collection do not pass for growth.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            host.Step();
            return Environment.WorkingSet / 1e6;
        }
        // Other benches may still give memory back or take it once; what piles up does so in both stretches.
        var (start, middle, end) = (After(1000), After(4000), After(4000));
        // The smaller gain of the two stretches is reported. Readings of 300, 320 and 321 MB give
        // gains of 20 and 1, so the result is 1.
        Bench.Report("memory gained over 4,000 frames", Math.Min(middle - start, end - middle), "MB", 8);
    }

    /// <summary>Looks every frame whether there is something to do, as most views of a resting scene do.</summary>
    private sealed class Resting : Component
    {
        private int _shown = -1;

        protected override void OnUpdate()
        {
            if (_shown != Node.Moves) _shown = Node.Moves;
        }
    }

    internal static Host Open(View view)
    {
        var host = new Host(new HostOptions { View = view, Data = BenchFolder.For("bench") });
        Scenes.Register("bench", () => { });
        Scenes.Load("bench");
        host.Step();
        return host;
    }

    /// <summary>Milliseconds outside the driver in the quickest tenth of the frames, so that a busy machine does not decide.</summary>
    internal static double Frames(Host host, int count, Action before)
    {
        var own = new double[count];
        // The 200 frames with a negative index run the preparation and the step as the others do,
        // but are not recorded.
        for (var i = -200; i < count; i++)
        {
            var start = Stopwatch.GetTimestamp();
            before();
            host.Step();
            if (i < 0) continue;
            // The time spent in the driver is taken off, while the work done in the before
            // callback is counted.
            own[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds - Graphics.CardMilliseconds;
        }
        Array.Sort(own);
        // For 200 frames this is index 20 of the sorted times. The count must be at least 1, or
        // there is no element to return.
        return own[count / 10];
    }
}
