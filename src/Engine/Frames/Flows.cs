namespace Engine;

/// <summary>Starts flows that nobody waits for.</summary>
public static class Flows
{
    /// <summary>Lets a task go on by itself. Cancellation is a normal end; other errors are logged.</summary>
    public static void Forget(this Task task)
    {
        if (!task.IsCompletedSuccessfully) _ = Observe(task);

        static async Task Observe(Task task)
        {
            try { await task; }
            catch (OperationCanceledException) { }
            catch (Exception error) { Log.Error($"An exception occurred in a forgotten task: {error}"); }
        }
    }
}
