/*
 * Queues calls from any thread until Pump runs them in the order of posting. Install makes the
 * calling thread the main one and sets this context on it; Send runs a call at once there, and
 * elsewhere posts it and blocks until Pump has run it.
 */
namespace Engine;

/// <summary>Brings what other threads finish back to the main thread, where it runs in the frame's turn for tasks.</summary>
internal sealed class FrameContext : SynchronizationContext
{
    private readonly Queue<(SendOrPostCallback Call, object? State)> _posted = new();
    private static int _mainThread;

    /// <summary>
    /// Before Install the id is 0 and every thread counts as the main one.
    /// </summary>
    public static bool OnMainThread => _mainThread == 0 || Environment.CurrentManagedThreadId == _mainThread;

    public void Install()
    {
        _mainThread = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(this);
    }

    public override void Post(SendOrPostCallback call, object? state)
    {
        lock (_posted) _posted.Enqueue((call, state));
    }

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (OnMainThread)
        {
            call(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            // Releases the sender even when the call throws; Pump logs that error, and the sender
            // doesn't see it.
            try { call(state); }
            finally { done.Set(); }
        }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what was posted, and what that posts in turn.</summary>
    public void Pump()
    {
        while (true)
        {
            (SendOrPostCallback Call, object? State) next;
            // Held only to dequeue, so other threads can post while a call runs.
            lock (_posted)
            {
                if (!_posted.TryDequeue(out next)) return;
            }
            try { next.Call(next.State); }
            catch (Exception error) { Log.Error(error, "A posted call failed"); }
        }
    }

    public void Clear()
    {
        lock (_posted) _posted.Clear();
    }
}
