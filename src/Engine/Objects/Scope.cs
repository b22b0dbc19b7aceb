namespace Engine;

/// <summary>What belongs to a component and ends with it: its routines' token, its tweens, whatever was bound.</summary>
public sealed class Scope
{
    private CancellationTokenSource? _source;
    private List<IDisposable>? _bound;

    public bool Ended { get; private set; }

    public CancellationToken Token
    {
        get
        {
            if (_source == null)
            {
                _source = new CancellationTokenSource();
                if (Ended) _source.Cancel();
            }
            return _source.Token;
        }
    }

    /// <summary>Disposes of <paramref name="thing"/> when the scope ends; at once when it already has.</summary>
    public T Bind<T>(T thing) where T : IDisposable
    {
        if (Ended) thing.Dispose();
        else (_bound ??= []).Add(thing);
        return thing;
    }

    public void Release(IDisposable thing) => _bound?.Remove(thing);

    /// <summary>Cancels and disposes of everything. One that fails does not spare the others.</summary>
    public void End()
    {
        if (Ended) return;
        Ended = true;
        try { _source?.Cancel(); }
        catch (Exception error) { Log.Error(error, "Cancelling a scope failed"); }
        if (_bound == null) return;
        foreach (var thing in _bound.ToArray())
        {
            try { thing.Dispose(); }
            catch (Exception error) { Log.Error(error, "Ending a scope failed"); }
        }
        _bound.Clear();
    }
}
