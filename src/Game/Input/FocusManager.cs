using Engine;

namespace Game;

/// <summary>The contexts that are open, one above the other, and the way of the pad to the topmost.</summary>
public sealed class FocusManager : Component
{
    private readonly Dictionary<string, FocusContext> _registry = [];
    private readonly List<FocusContext> _stack = [];

    public static FocusManager? Instance { get; private set; }

    public event Action<FocusContext>? OnContextPushed;
    public event Action<FocusContext>? OnContextPopped;
    public event Action<IFocusable>? OnFocusChanged;

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void OnUpdate()
    {
        // The interface's own selection hears the pad only while no context is open.
        Focus.FollowsPads = _stack.Count == 0;
        if (!Inputs.IsGamepadMode() || GetActiveContext() is not { } context || Interactions.uxLocked && !context.AllowWhenUxLocked) return;
        var devices = GamepadInputManager.Instance!;
        var step = devices.GetNavigationDirection();
        if (step != (0, 0)) context.Navigate(step);
        // The cursor presses what it points at by itself.
        if (VirtualCursorManager.Instance is not { IsActive: true } && devices.Confirm()) context.Confirm();
        // Escape often opens the pause menu where a pad's cancel leaves for good, and a pad may lie beside the keyboard.
        if (context is not BoardFocusContext && GamepadInputManager.CancelByPad() && !context.HandleCancel()) PopContext();
        if (context.GetFocusedElement() is not { } focused) return;
        if (devices.Secondary()) focused.OnFocusSecondary();
        if (devices.Tertiary()) focused.OnFocusTertiary();
    }

    public void RegisterContext(FocusContext context)
    {
        UnregisterContext(context.Id);
        _registry[context.Id] = context;
        context.OnFocusChanged += Forward;
    }

    private void Forward(IFocusable element) => OnFocusChanged?.Invoke(element);

    public void UnregisterContext(string id)
    {
        if (!_registry.Remove(id, out var context)) return;
        LeaveContext(context);
        context.OnFocusChanged -= Forward;
    }

    /// <summary>Takes it out wherever it lies. One that others cover has given back what it had switched off when they came.</summary>
    public void LeaveContext(FocusContext context)
    {
        if (GetActiveContext() == context) PopContext();
        else if (_stack.Remove(context)) OnContextPopped?.Invoke(context);
    }

    public void PushContext(FocusContext context)
    {
        var top = GetActiveContext();
        if (top?.Id == context.Id)
        {
            Logging.Info($"[FocusManager] Context {context.Id} is already active, not pushing again");
            return;
        }
        var place = _stack.Count;
        while (place > 0 && LiesOver(_stack[place - 1], context)) place--;
        top?.OnDeactivate();
        _stack.Insert(place, context);
        _stack[^1].OnActivate();
        OnContextPushed?.Invoke(context);
    }

    /// <summary>A screen may open below the pause menu; the player then still has the menu before them.</summary>
    private static bool LiesOver(FocusContext open, FocusContext next) => open.Order > next.Order;

    public void PushContext(string id)
    {
        if (GetContext(id) is { } context) PushContext(context);
        else Log.Warning($"[FocusManager] Context '{id}' not registered");
    }

    public void PopContext()
    {
        if (_stack.Count == 0)
        {
            Logging.Info("[FocusManager] Trying to pop context - no contexts to pop");
            return;
        }
        RemoveTop();
        if (GetActiveContext() is not { } below)
        {
            Logging.Info("[FocusManager] No previous context to activate");
            return;
        }
        Logging.Info($"[FocusManager] Activated previous context: {below.Id}");
        below.OnActivate();
    }

    private void RemoveTop()
    {
        var context = _stack[^1];
        _stack.RemoveAt(_stack.Count - 1);
        context.OnDeactivate();
        OnContextPopped?.Invoke(context);
        Logging.Info($"[FocusManager] Popped context {context.Id}");
    }

    public bool PopContext(string id)
    {
        if (GetActiveContext() is not { } top)
        {
            Logging.Info($"[FocusManager] Trying to pop context {id} - no contexts to pop");
            return false;
        }
        if (top.Id != id)
        {
            Logging.Info($"[FocusManager] Trying to pop context {id} - it is not the active context ({top.Id})");
            return false;
        }
        PopContext();
        return true;
    }

    public void SetActiveContext(FocusContext context)
    {
        ClearStack();
        PushContext(context);
    }

    public void SetActiveContext(string id)
    {
        if (GetContext(id) is { } context) SetActiveContext(context);
    }

    public void ClearStack()
    {
        while (_stack.Count > 0) RemoveTop();
    }

    public FocusContext? GetActiveContext() => _stack.Count > 0 ? _stack[^1] : null;

    public FocusContext? GetContext(string id) => _registry.GetValueOrDefault(id);

    public bool IsContextActive(string id) => GetActiveContext()?.Id == id;

    public bool IsContextInStack(string id) => _stack.Exists(context => context.Id == id);

    public int GetStackDepth() => _stack.Count;
}
