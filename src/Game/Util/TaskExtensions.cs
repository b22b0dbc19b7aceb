using Engine;

namespace Game;

/// <summary>What the game does with tasks that already run.</summary>
public static class TaskExtensions
{
    public static Task WithUxLock(this Task task, string lockName) => Interactions.LockingUxAsync(lockName, () => task);

    /// <summary>Gives up after so much time, or when cancelled; the task itself goes on.</summary>
    public static async Task WithTimeout(this Task task, int millisecondsTimeout, CancellationToken token = default)
    {
        var until = Clocks.Unscaled.Seconds + millisecondsTimeout / 1000.0;
        await Wait.Until(() => task.IsCompleted || Clocks.Unscaled.Seconds >= until || token.IsCancellationRequested);
        if (!task.IsCompleted) throw new TimeoutException($"The operation has timed out after {millisecondsTimeout} ms.");
        await task;
    }

    public static async Task<T> WithTimeout<T>(this Task<T> task, int millisecondsTimeout, CancellationToken token = default)
    {
        await ((Task)task).WithTimeout(millisecondsTimeout, token);
        return await task;
    }
}
