using Engine;

namespace Game;

/// <summary>The player has called an interaction off. Whoever began it rolls it back.</summary>
public sealed class UserInterruptedException : Exception;

/// <summary>
/// One slot between somebody who decides and somebody who waits for it. A value wins over a cancelled token, which wins over an
/// interrupt. Any thread may send; everything else belongs to the main thread.
/// </summary>
public sealed class AsyncSignal<T>(string? name = null)
{
    private readonly Lock _lock = new();
    private T? _currentValue;
    private bool _interrupted;

    public void SendSignal(T? signal)
    {
        lock (_lock) _currentValue = signal;
    }

    public bool HasSignal()
    {
        lock (_lock) return _currentValue != null;
    }

    public void Interrupt() => _interrupted = true;

    public void Clear()
    {
        SendSignal(default);
        _interrupted = false;
    }

    /// <summary>Looks at once, and then once a frame.</summary>
    public async Task<T?> WaitForSignal(CancellationToken token = default)
    {
        while (true)
        {
            if (TryTake(out var value)) return value;
            token.ThrowIfCancellationRequested();
            if (_interrupted)
            {
                _interrupted = false;
                throw new UserInterruptedException();
            }
            await Wait.NextFrame();
        }
    }

    private bool TryTake(out T? value)
    {
        lock (_lock)
        {
            value = _currentValue;
            _currentValue = default;
            return value != null;
        }
    }

    public void DebugSignal()
    {
        if (name != null) Logging.Info($"Waiting on signal {name}");
    }
}
