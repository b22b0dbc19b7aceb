using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>How the game runs: in a window, drawn into memory, or not drawn at all.</summary>
public enum View
{
    /// <summary>Nothing is drawn; frames are stepped by hand as fast as the processor allows.</summary>
    None,

    /// <summary>Drawn offscreen; frames are stepped by hand.</summary>
    Memory,

    Window,
}

public sealed record HostOptions
{
    public View View { get; init; } = View.None;
    public string Title { get; init; } = "Velmora";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>The player cannot make the window smaller than that, in the window system's points.</summary>
    public (int Width, int Height) Smallest { get; init; } = (640, 360);

    /// <summary>Where the player's files live; null takes the usual one, which tests have moved aside.</summary>
    public string? Data { get; init; }

    public int Seed { get; init; } = 1;
}

/// <summary>
/// The running game. There is one at a time; a new one starts from nothing. Each frame goes: input, scene change, started, update,
/// tweens, tasks that waited, started (for what they made), late update, layout, cameras and canvases, destruction.
/// </summary>
public sealed class Host : IDisposable
{
    private static readonly FrameContext Context = new();

    public Host(HostOptions options)
    {
        Options = options;
        SteppedByHand = WaitsForFiles = options.View != View.Window;
        Context.Install();
        ResetAll();
        Chance.Rules.Seed(options.Seed);
        Chance.Decoration.Seed(options.Seed + 1);
        DataFolder.Path = options.Data ?? DataFolder.Usual;
        Graphics.Open(options);
        Current = this;
    }

    public static Host? Current { get; private set; }

    /// <summary>Whether the clocks move by hand, so that a run repeats exactly.</summary>
    public static bool SteppedByHand { get; private set; } = true;

    /// <summary>
    /// Whether a frame waits for pictures and sounds that other threads are reading. Runs by hand do, so that they repeat exactly; in a
    /// window sounds begin late and large pictures are left out until they are there.
    /// </summary>
    public static bool WaitsForFiles { get; set; } = true;

    /// <summary>Views may only be touched here; other threads hand their results over and let the frame take them.</summary>
    public static bool OnMainThread => FrameContext.OnMainThread;

    public HostOptions Options { get; }

    public static bool IsQuitting { get; private set; }

    /// <summary>Raised once before the program ends, while everything still stands.</summary>
    public static event Action? Quitting;

    /// <summary>
    /// Raised when a game is over and everything of it is gone. Whoever keeps something in a static says here how the next game finds it,
    /// in its static constructor; these listeners stay.
    /// </summary>
    public static event Action? Ended;

    /// <summary>Raised in every frame after all updates and the layout, just before canvases are drawn.</summary>
    public static event Action? BeforeCanvases;

    /// <summary>Frames a second of a film that is being taken: each frame then moves the clocks by that much, however long it took. 0 follows the real time.</summary>
    public static int CaptureRate { get; set; }

    /// <summary>Asks for the end of the program after this frame.</summary>
    public static void Quit() => IsQuitting = true;

    /// <summary>Runs in the window until the player or the game ends it.</summary>
    public void Run()
    {
        var window = Graphics.Window is { IsVisible: true } open ? open : throw new InvalidOperationException("Only a game with a window runs by itself; step the others.");
        // Ctrl+C, a closed terminal and the system's own end are ways to close the window.
        static void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            Quit();
        }
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var abandoned = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        Platform.AudioDevice? sound = null;
        var last = Stopwatch.GetTimestamp();
        while (!IsQuitting)
        {
            window.Pump();
            Graphics.Show(window.Size);
            sound?.Rests = CaptureRate > 0;
            var now = Stopwatch.GetTimestamp();
            Step(CaptureRate > 0 ? 1f / CaptureRate : (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
            // The sound device takes longer to wake than the first picture should.
            sound ??= new Platform.AudioDevice();
            Rest(now, window);
        }
        sound?.Dispose();
    }

    /// <summary>Keeps to the target rate. Not every screen sets the pace when it is asked to, so its own rate is a limit as well.</summary>
    private static void Rest(long since, Platform.Window window)
    {
        var rate = window.IsMinimized ? 20 : Display.TargetRate > 0 ? Display.TargetRate : window.RefreshRate * 1.05;
        var left = 1 / rate - Stopwatch.GetElapsedTime(since).TotalSeconds;
        if (left > 0.001) Thread.Sleep((int)(left * 1000));
    }

    public void Step(float seconds = 1 / 60f)
    {
        Clocks.Frame++;
        Clocks.Real.Advance(seconds);
        Clocks.Unscaled.Advance(Math.Min(seconds, 0.1f));
        Clocks.Game.Advance(Math.Min(seconds, 0.1f));
        if (!Mixer.HasDevice) Mixer.Main.Step(seconds);
        Log.Flush();

        Inputs.Dispatch();
        Scenes.Change();
        Objects.Start();
        Objects.Update();
        Tween.RunAll();
        Clocks.Real.Ring();
        Clocks.Unscaled.Ring();
        Clocks.Game.Ring();
        Context.Pump();
        Wait.Run();
        Context.Pump();
        Objects.Start();
        Objects.LateUpdate();
        Canvases.LayOut();
        TellBeforeCanvases();
        Graphics.DrawFrame();
        CameraShake.Forget();
        Objects.BuryDoomed();
    }

    private static void TellBeforeCanvases()
    {
        if (BeforeCanvases == null) return;
        try { BeforeCanvases(); }
        catch (Exception error) { Log.Error(error, "Before the canvases"); }
        // What the listeners moved finds its place in this very picture.
        Canvases.LayOut();
    }

    /// <summary>Steps until the condition holds; false when <paramref name="limit"/> seconds of game time were not enough.</summary>
    public bool StepUntil(Func<bool> condition, double limit = 60, float seconds = 1 / 60f)
    {
        for (var end = Clocks.Real.Seconds + limit; !condition(); Step(seconds))
        {
            if (Clocks.Real.Seconds > end) return false;
        }
        return true;
    }

    public void Dispose()
    {
        if (Current != this) return;
        try { Quitting?.Invoke(); }
        catch (Exception error) { Log.Error(error, "Quitting"); }
        DiskQueue.Settle();
        ResetAll();
        Graphics.Close();
        Current = null;
        SteppedByHand = WaitsForFiles = true;
        Ended?.Invoke();
    }

    private static void ResetAll()
    {
        Scenes.Reset();
        Objects.Reset();
        Tween.Reset();
        Wait.Reset();
        Context.Clear();
        Clocks.Game.Reset();
        Clocks.Unscaled.Reset();
        Clocks.Real.Reset();
        Clocks.Frame = 0;
        Inputs.Reset();
        Canvases.Reset();
        Graphics.Reset();
        Mixer.Reset();
        CameraShake.Reset();
        ScreenPass.All.Clear();
        Log.Reset();
        Quitting = null;
        BeforeCanvases = null;
        CaptureRate = 0;
        IsQuitting = false;
    }
}
