using System.Reflection;

namespace Engine;

/// <summary>Components of lower order are started and updated first; 0 where nothing is said.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UpdateOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>
/// What a <see cref="Node"/> can do. Hooks come in this order: created (inside the call that adds it, once its node is active),
/// enabled, started (before its first update), update, late update, disabled, destroyed. A hook that fails is logged with the
/// node's path and stops nobody else.
/// </summary>
public abstract class Component
{
    private Scope? _scope;
    private bool _created;
    private bool _running;
    private bool _buried;

    /// <summary>Raised whenever any component begins to run: a new one, or one that was switched on again.</summary>
    public static event Action<Component>? Awoke;

    public Node Node { get; internal set; } = null!;

    public string Name => Node.Name;

    /// <summary>True from the moment of destruction on, although the hooks follow at the frame's end.</summary>
    public bool IsGone { get; internal set; }

    /// <summary>Its own switch; the node's counts, too. See <see cref="IsRunning"/>.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Node != null) Refresh();
        }
    } = true;

    /// <summary>Enabled, on an active node, and not destroyed.</summary>
    public bool IsRunning => _running;

    /// <summary>Ends when the component is destroyed: bind tweens to it and pass its token to waits.</summary>
    public Scope Scope => _scope ??= NewScope();

    public CancellationToken Lifetime => Scope.Token;

    internal bool Started { get; private set; }

    /// <summary>Whether the frame's lists hold it already.</summary>
    internal bool Listed { get; set; }

    internal Hooks Hooks => field ??= Hooks.Of(GetType());

    /// <summary>For the ground floor's own lists, so that nobody has to call a base hook.</summary>
    internal virtual void Switched(bool running) { }

    /// <summary>Called inside the adding, on inactive nodes, too: interface can be measured before it is shown.</summary>
    internal virtual void Attached() { }

    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnStarted() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    public T? Get<T>() where T : class => Node.Get<T>();

    public T Add<T>(T component) where T : Component => Node.Add(component);

    /// <summary>Destroys this component only; see <see cref="Node.Destroy"/> for the whole node.</summary>
    public void Destroy()
    {
        if (IsGone) return;
        IsGone = true;
        Objects.Doom(this);
    }

    /// <summary>Ends everything begun so far. The component lives on, with a fresh scope for what it begins from now on.</summary>
    protected void EndScope()
    {
        var scope = _scope;
        _scope = null;
        scope?.End();
    }

    private Scope NewScope()
    {
        var scope = new Scope();
        if (_buried) scope.End();
        return scope;
    }

    /// <summary>Brings the hooks in line with the switches of the component and its node.</summary>
    internal void Refresh()
    {
        var active = Node.ActiveInTree && !IsGone;
        if (active && !_created)
        {
            _created = true;
            Call(OnCreated);
            active = Node.ActiveInTree && !IsGone;
        }
        var running = active && Enabled;
        if (running == _running) return;
        _running = running;
        Switched(running);
        if (running)
        {
            Objects.Register(this);
            Call(OnEnabled);
            Awoke?.Invoke(this);
        }
        else
        {
            Call(OnDisabled);
        }
    }

    internal static void ForgetListeners() => Awoke = null;

    internal void Start()
    {
        if (Started || !_running || IsGone) return;
        Started = true;
        Call(OnStarted);
    }

    internal void Update()
    {
        if (!_running || IsGone) return;
        try { OnUpdate(); }
        catch (Exception error) { Failed(error); }
    }

    internal void LateUpdate()
    {
        if (!_running || IsGone) return;
        try { OnLateUpdate(); }
        catch (Exception error) { Failed(error); }
    }

    internal void Bury()
    {
        if (_buried) return;
        (IsGone, _buried) = (true, true);
        if (_running)
        {
            _running = false;
            Switched(false);
            Call(OnDisabled);
        }
        if (_created)
        {
            _created = false;
            Call(OnDestroyed);
        }
        _scope?.End();
        Objects.Forget(this);
    }

    private void Call(Action hook)
    {
        try { hook(); }
        catch (Exception error) { Failed(error); }
    }

    private void Failed(Exception error) => Log.Error(error, $"{GetType().Name} of {Node.Path}");

    public override string ToString() => $"{GetType().Name} of {Node?.Path}";
}

/// <summary>Which frame hooks a type of component fills, so that the others cost nothing.</summary>
internal sealed record Hooks(bool Updates, bool LateUpdates, int Order)
{
    private static readonly Dictionary<Type, Hooks> Known = [];

    public static Hooks Of(Type type)
    {
        lock (Known)
        {
            if (Known.TryGetValue(type, out var hooks)) return hooks;
            bool Fills(string name) => type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component);
            return Known[type] = new Hooks(Fills("OnUpdate"), Fills("OnLateUpdate"), type.GetCustomAttribute<UpdateOrderAttribute>()?.Order ?? 0);
        }
    }
}
