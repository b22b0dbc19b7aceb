namespace Game;

/// <summary>One action that several may want: the highest priority is asked first, and whoever answers true has it alone.</summary>
public sealed class InputAction
{
    private readonly record struct Listener(int Priority, Func<bool> Handler);

    private List<Listener> _listeners = [];

    /// <summary>Until the returned object is disposed. Among equals, who came first is asked first.</summary>
    public IDisposable Register(int priority, Func<bool> handler)
    {
        // A new list each time, so that a handler may come or go while the others are asked.
        _listeners = [.. _listeners.Append(new Listener(priority, handler)).OrderByDescending(listener => listener.Priority)];
        return new Registration(this, handler);
    }

    /// <summary>Whether somebody took it.</summary>
    public bool Dispatch()
    {
        foreach (var listener in _listeners)
        {
            if (listener.Handler()) return true;
        }
        return false;
    }

    private sealed class Registration(InputAction action, Func<bool> handler) : IDisposable
    {
        public void Dispose() => action._listeners = action._listeners.FindAll(listener => listener.Handler != handler);
    }
}
