using Engine;

namespace Game;

/// <summary>
/// Opens a focus context for as long as its menu is shown. What cancel does: the callback, else it closes the menu, else it clicks
/// the cancel button.
/// </summary>
public abstract class MenuFocusController : Component
{
    private FocusContext? _context;

    public string contextId = "";
    public bool autoActivate = true;
    public bool cancelClosesMenu = true;

    protected abstract string Prefix { get; }

    protected abstract FocusContext Create(string id);

    protected Func<bool>? CancelCallback { get; private set; }

    public FocusContext? Context => _context;

    public void SetCancelCallback(Func<bool> callback) => CancelCallback = callback;

    protected override void OnCreated()
    {
        if (contextId.Length == 0) contextId = $"{Prefix}_{Node.Name}_{Node.Id}";
    }

    protected override void OnEnabled()
    {
        if (autoActivate) Activate();
    }

    protected override void OnDisabled() => Deactivate();

    public void Activate()
    {
        if (_context != null || FocusManager.Instance is not { } manager) return;
        _context = Create(contextId);
        manager.RegisterContext(_context);
        manager.PushContext(_context);
    }

    public void Deactivate()
    {
        if (_context == null) return;
        FocusManager.Instance?.PopContext(contextId);
        FocusManager.Instance?.UnregisterContext(contextId);
        _context = null;
    }

    internal bool HandleCancel()
    {
        if (CancelCallback != null) return CancelCallback();
        if (cancelClosesMenu)
        {
            Node.Active = false;
            return true;
        }
        return ClickCancelButton();
    }

    protected abstract bool ClickCancelButton();
}

/// <summary>For menus of ordinary controls.</summary>
public sealed class UIMenuFocusController : MenuFocusController
{
    private UIFocusContext? _last;
    private bool _returns;

    public Selectable? defaultSelection;
    public Button? cancelButton;

    protected override string Prefix => "UIMenu";

    /// <summary>What a menu that comes back had chosen, else what it begins with.</summary>
    public Selectable? Choice => _returns && _last?.LastSelection is { } kept && kept.Exists() ? kept : defaultSelection;

    /// <summary>For a menu that makes way for one behind it: whoever comes back finds chosen what is chosen now.</summary>
    public void KeepChoice() => _returns = true;

    protected override FocusContext Create(string id)
    {
        if (!_returns || _last == null) _last = new UIFocusContext(id, Node, defaultSelection) { OnCancelCallback = HandleCancel };
        _returns = false;
        return _last;
    }

    /// <summary>Chooses something where nothing is, or nothing that can be used.</summary>
    public void KeepSelection() => (Context as UIFocusContext)?.EnsureSelection();

    public void RefreshSelectables() => (Context as UIFocusContext)?.RefreshSelectables(defaultSelection);

    protected override bool ClickCancelButton()
    {
        cancelButton?.Click();
        return cancelButton != null;
    }
}

/// <summary>For menus whose buttons stand in the world.</summary>
public sealed class Menu3DFocusController : MenuFocusController
{
    public IFocusable? defaultSelection;
    public bool wrapNavigation;
    public NavigationType navigationType;
    public Action? cancelButton;

    protected override string Prefix => "Menu3D";

    protected override FocusContext Create(string id) => new Menu3DFocusContext(id, this);

    public void RefreshFocusables()
    {
        Deactivate();
        Activate();
    }

    protected override bool ClickCancelButton()
    {
        cancelButton?.Invoke();
        return cancelButton != null;
    }

    private sealed class Menu3DFocusContext : MenuFocusContext
    {
        private readonly Menu3DFocusController _owner;

        public Menu3DFocusContext(string id, Menu3DFocusController owner) : base(id, owner.Node, owner.navigationType)
        {
            _owner = owner;
            WrapNavigation = owner.wrapNavigation;
            First = owner.defaultSelection;
            // It may open below the pause menu.
            Order = 0;
        }

        public override bool HandleCancel() => base.HandleCancel() || _owner.HandleCancel();
    }
}
