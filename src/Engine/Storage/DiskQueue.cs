namespace Engine;

/// <summary>
/// Work on the player's files that no picture shall wait for: other threads do it, one thing after the other. Whoever reads or deletes
/// what may still be on its way calls <see cref="Settle"/> first; the end of the program does so, too. Runs by hand do the work at once.
/// </summary>
public static class DiskQueue
{
    private static readonly Dictionary<string, int> Newest = [];
    private static Task _last = Task.CompletedTask;

    /// <summary>The task fails as the work does. Everything that the work needs is to be read from the game before.</summary>
    public static Task Run(Action work)
    {
        if (!Host.WaitsForFiles) return _last = _last.ContinueWith(_ => work(), TaskScheduler.Default);
        try
        {
            work();
            return Task.CompletedTask;
        }
        catch (Exception error)
        {
            return Task.FromException(error);
        }
    }

    /// <summary>Work that writes a whole file anew. What a newer one of the same file has overtaken while it waited is left out.</summary>
    public static Task Run(string file, Action work)
    {
        if (Host.WaitsForFiles) return Run(work);
        int number;
        lock (Newest) number = Newest[file] = Newest.GetValueOrDefault(file) + 1;
        return Run(() =>
        {
            lock (Newest)
            {
                if (Newest[file] != number) return;
            }
            work();
        });
    }

    /// <summary>Waits until everything is on the disk, or has failed.</summary>
    public static void Settle() => ((IAsyncResult)_last).AsyncWaitHandle.WaitOne();
}
