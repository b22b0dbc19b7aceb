using Engine;
using Xunit;

namespace Game.Tests;

public sealed class TaskExtensionsTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Forgetting_logs_failures_but_no_cancels()
    {
        var errors = new List<string>();
        Log.Written += (text, _, level) => { if (level == LogLevel.Error) errors.Add(text); };
        Task.FromCanceled(new CancellationToken(true)).Forget();
        Task.FromException(new InvalidDataException("spilt ink")).Forget();
        var error = Assert.Single(errors);
        Assert.StartsWith("An exception occurred in a forgotten task: ", error);
        Assert.Contains("spilt ink", error);
    }

    [Fact]
    public void A_timeout_leaves_the_task_running()
    {
        var task = new TaskCompletionSource<int>();
        var bounded = task.Task.WithTimeout(2000);
        _host.Step(3600); // The computer has slept.
        _host.Step();
        Assert.False(bounded.IsCompleted);
        Assert.True(_host.StepUntil(() => bounded.IsCompleted, limit: 3));
        Assert.Equal("The operation has timed out after 2000 ms.", Assert.IsType<TimeoutException>(bounded.Exception!.InnerException).Message);
        Assert.False(task.Task.IsCompleted);
        task.SetResult(7);
        Assert.Equal(7, task.Task.WithTimeout(0).Result);
    }
}
