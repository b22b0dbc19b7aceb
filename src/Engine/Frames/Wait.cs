using System.Threading.Tasks.Sources;

namespace Engine;

/// <summary>Something whose end can be awaited with <see cref="Wait.For"/>.</summary>
public interface IEnding
{
    bool Ended { get; }
}

/// <summary>
/// The ways a routine waits for frames to pass. Whoever waits is looked at once a frame, in the order of waiting, after the
/// tweens. A wait that is over already costs no frame; a cancelled one ends at its next look, never inside the cancelling call.
/// Await each result once, and turn it into a task (<c>AsTask</c>) to combine it with others.
/// </summary>
public static class Wait
{
    private static readonly List<Waiter> Waiting = [];
    private static readonly Stack<Waiter> Spare = new();

    /// <summary>Resumes in the next frame.</summary>
    public static ValueTask NextFrame(CancellationToken token = default) => Begin(Waiter.Kind.Frame, token);

    /// <summary>Waits until a clock (the game's, unless told otherwise) has moved on by so much.</summary>
    public static ValueTask Seconds(double seconds, CancellationToken token = default, Clock? clock = null)
    {
        if (token.IsCancellationRequested) return ValueTask.FromCanceled(token);
        if (seconds <= 0) return ValueTask.CompletedTask;
        var waiter = Take(Waiter.Kind.Time, token);
        waiter.Clock = clock ?? Clocks.Game;
        waiter.DueAt = waiter.Clock.Seconds + seconds;
        return waiter.Begin();
    }

    public static ValueTask Milliseconds(double milliseconds, CancellationToken token = default, Clock? clock = null) =>
        Seconds(milliseconds / 1000, token, clock);

    /// <summary>Asks now, and then once a frame, until the answer is yes.</summary>
    public static ValueTask Until(Func<bool> condition, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return ValueTask.FromCanceled(token);
        if (condition()) return ValueTask.CompletedTask;
        var waiter = Take(Waiter.Kind.Condition, token);
        waiter.Condition = condition;
        return waiter.Begin();
    }

    /// <summary>Waits for the end of a tween, a clip, a sound or a voice; a cancelled or destroyed one has ended as well.</summary>
    public static ValueTask For(IEnding ending, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return ValueTask.FromCanceled(token);
        if (HasEnded(ending)) return ValueTask.CompletedTask;
        var waiter = Take(Waiter.Kind.Ending, token);
        waiter.Ending = ending;
        return waiter.Begin();
    }

    /// <summary>
    /// Waits for work on another thread. Where frames are stepped by hand the clocks stand still for as long as it takes, so
    /// that such runs repeat exactly however fast the machine is.
    /// </summary>
    public static async Task<T> Worker<T>(Task<T> work, CancellationToken token = default)
    {
        if (Host.SteppedByHand)
        {
            ((IAsyncResult)work).AsyncWaitHandle.WaitOne();
            return work.GetAwaiter().GetResult();
        }
        while (!work.IsCompleted) await NextFrame(token);
        return work.GetAwaiter().GetResult();
    }

    private static bool HasEnded(IEnding ending) => ending.Ended || ending is Component { IsGone: true };

    private static ValueTask Begin(Waiter.Kind kind, CancellationToken token) =>
        token.IsCancellationRequested ? ValueTask.FromCanceled(token) : Take(kind, token).Begin();

    private static Waiter Take(Waiter.Kind kind, CancellationToken token)
    {
        if (!Spare.TryPop(out var waiter)) waiter = new Waiter();
        waiter.Prepare(kind, token);
        return waiter;
    }

    internal static void Run()
    {
        var count = Waiting.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var waiter = Waiting[i];
            if (waiter.Look()) waiter.Resume();
            else Waiting[kept++] = waiter;
        }
        Waiting.RemoveRange(kept, count - kept);
    }

    internal static void Reset() => Waiting.Clear();

    internal sealed class Waiter : IValueTaskSource
    {
        internal enum Kind { Frame, Time, Condition, Ending }

        private static readonly Action<object?> Nobody = _ => { };

        private Kind _kind;
        private CancellationToken _token;
        private long _since;
        private short _version;
        private bool _over;
        private Exception? _error;
        private Action<object?>? _continuation;
        private object? _state;

        public Clock Clock = null!;
        public double DueAt;
        public Func<bool>? Condition;
        public IEnding? Ending;

        public void Prepare(Kind kind, CancellationToken token) => (_kind, _token, _since, _over) = (kind, token, Clocks.Frame, false);

        public ValueTask Begin()
        {
            Waiting.Add(this);
            return new ValueTask(this, _version);
        }

        public bool Look()
        {
            if (_since == Clocks.Frame) return false;
            if (_token.IsCancellationRequested)
            {
                _error = new OperationCanceledException(_token);
                return true;
            }
            try
            {
                return _kind switch
                {
                    Kind.Frame => true,
                    Kind.Time => Clock.Seconds >= DueAt - 1e-6,
                    Kind.Condition => Condition!(),
                    _ => HasEnded(Ending!),
                };
            }
            catch (Exception error)
            {
                _error = error;
                return true;
            }
        }

        public void Resume()
        {
            _over = true;
            var continuation = Interlocked.Exchange(ref _continuation, Nobody);
            if (continuation == null) return;
            try { continuation(_state); }
            catch (Exception error) { Log.Error(error, "A resumed task failed"); }
        }

        public ValueTaskSourceStatus GetStatus(short token) =>
            !_over ? ValueTaskSourceStatus.Pending
            : _error == null ? ValueTaskSourceStatus.Succeeded
            : _error is OperationCanceledException ? ValueTaskSourceStatus.Canceled
            : ValueTaskSourceStatus.Faulted;

        public void OnCompleted(Action<object?> continuation, object? state, short token, ValueTaskSourceOnCompletedFlags flags)
        {
            _state = state;
            if (Interlocked.CompareExchange(ref _continuation, continuation, null) != null) continuation(state);
        }

        public void GetResult(short token)
        {
            if (token != _version) throw new InvalidOperationException("This wait was awaited twice.");
            var error = _error;
            _version++;
            (_error, _continuation, _state, Condition, Ending, _token) = (null, null, null, null, null, default);
            Spare.Push(this);
            if (error != null) throw error;
        }
    }
}
