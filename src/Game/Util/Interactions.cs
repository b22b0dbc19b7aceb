using Engine;

namespace Game;

/// <summary>
/// The one lock on the player's input. Whoever runs something that must not be interrupted holds a name in it; input handlers ask
/// <see cref="uxLocked"/> before they act. While anything is held, the pointer reaches only the menu's layer in the world.
/// </summary>
public static class Interactions
{
    private const string GlobalLock = "GLOBAL_uxLocked";

    private static readonly HashSet<string> locks = [];
    private static readonly HashSet<string> screens = [];
    private static bool currentlyLocked;
    private static readonly AsyncLocal<bool> _lockless = new();
    private static long _lastAnonymous;

    static Interactions() => Host.Ended += ReleaseAll;

    public static bool uxLocked
    {
        get => locks.Count > 0;
        set
        {
            if (value) locks.Add(GlobalLock);
            else locks.Remove(GlobalLock);
            EvaluateLocks();
        }
    }

    /// <summary>Whether the player reads a screen that lies over the table, such as the pause menu or their deck.</summary>
    public static bool ScreenIsOpen => screens.Count > 0;

    /// <summary>Who holds it now, for the log.</summary>
    public static string Holders => string.Join(", ", locks);

    private static string Anonymous() => $"#{++_lastAnonymous}";

    public static void LockingUx(Action block) => LockingUx(Anonymous(), block);

    public static void LockingUx(string lockID, Action block)
    {
        locks.Add(lockID);
        try { block(); }
        finally { Release(lockID); }
    }

    public static Task LockingUxAsync(Func<Task> block) => LockingUxAsync(Anonymous(), block);

    public static async Task LockingUxAsync(string lockID, Func<Task> block)
    {
        if (_lockless.Value)
        {
            await block();
            return;
        }
        locks.Add(lockID);
        try { await block(); }
        finally { Release(lockID); }
    }

    /// <summary>For what happens while the player goes on playing: the locks that the block would take for its own time are not taken.</summary>
    public static async Task WithoutLocks(Func<Task> block)
    {
        _lockless.Value = true;
        await block();
    }

    /// <summary>As above, for what is only begun.</summary>
    public static void WithoutLocks(Action block)
    {
        var before = _lockless.Value;
        _lockless.Value = true;
        try { block(); }
        finally { _lockless.Value = before; }
    }

    /// <summary>For screens that are open between two calls; each has a name of its own, so that none frees what another one holds.</summary>
    public static void Hold(string lockID)
    {
        screens.Add(lockID);
        locks.Add(lockID);
        EvaluateLocks();
    }

    public static void Release(string lockID)
    {
        screens.Remove(lockID);
        locks.Remove(lockID);
        EvaluateLocks();
    }

    /// <summary>Drops every lock, for a scene that starts from nothing.</summary>
    public static void ReleaseAll()
    {
        screens.Clear();
        locks.Clear();
        EvaluateLocks();
    }

    public static void EvaluateLocks()
    {
        var locked = uxLocked;
        Pointer.WorldMask = locked ? Layers.Mask(Layers.Menu) : Layers.All;
        if (locked == currentlyLocked) return;
        currentlyLocked = locked;
        RefreshGameController().Forget();
    }

    public static async Task RefreshGameController()
    {
        await Wait.NextFrame();
        try { GameController.instance?.RenderState(false); }
        catch (Exception error) { Logging.Error($"Failed to refresh game controller: {error.Message}"); }
    }
}
