using Engine;

namespace Game;

/// <summary>
/// A menu of ordinary controls. The interface's own selection is its focus; while the menu is on top, controls outside it cannot be
/// used, by mouse either.
/// </summary>
public sealed class UIFocusContext : FocusContext
{
    private readonly Node _container;
    private readonly List<Selectable> _disabledSelectables = [];
    private Selectable? _defaultSelectable;
    private Selectable? _covered;

    public UIFocusContext(string id, Node container, Selectable? defaultSelectable) : base(id, NavigationType.Spatial)
    {
        (_container, _defaultSelectable) = (container, defaultSelectable);
        AllowWhenUxLocked = true;
        Order = Canvas.Of(container)?.Order ?? 0;
    }

    /// <summary>The one memory of what is chosen here, also while the menu is away.</summary>
    public Selectable? LastSelection { get; private set; }

    /// <summary>Asked when no control used the press; true when it is settled.</summary>
    public Func<bool>? OnCancelCallback { get; set; }

    private bool IsOurs(Node? node)
    {
        for (var above = node; above != null; above = above.Parent)
        {
            if (above == _container) return true;
        }
        return false;
    }

    private bool IsAvailable(Selectable? control) => control.Exists() && control.IsRunning && control.Interactable && IsOurs(control.Node);

    public override void OnActivate()
    {
        if (!_container.Exists()) return;
        _disabledSelectables.Clear();
        foreach (var control in Scenes.FindAll<Selectable>())
        {
            if (!control.Interactable || IsOurs(control.Node)) continue;
            control.Interactable = false;
            _disabledSelectables.Add(control);
        }
        // What its page has chosen for it cannot be used yet while the page is just being shown.
        if (Inputs.IsGamepadMode() && !IsOurs(Focus.Selected)) EnsureSelection();
        else if (Focus.Selected == null && IsAvailable(_covered)) _covered!.Select();
        _covered = null;
    }

    public override void OnDeactivate()
    {
        if (IsOurs(Focus.Selected))
        {
            LastSelection = Focus.Selected!.Get<Selectable>() ?? LastSelection;
            _covered = LastSelection;
            Focus.Select(null);
        }
        foreach (var control in _disabledSelectables)
        {
            if (control.Exists()) control.Interactable = true;
        }
        _disabledSelectables.Clear();
    }

    public void RefreshSelectables(Selectable? defaultSelectable)
    {
        _defaultSelectable = defaultSelectable;
        if (FocusManager.Instance?.IsContextActive(Id) == true && Inputs.IsGamepadMode()) EnsureSelection();
    }

    public bool EnsureSelection()
    {
        var selected = Focus.Selected?.Get<Selectable>();
        if (!IsAvailable(selected))
        {
            selected = IsAvailable(LastSelection) ? LastSelection
                : Beside(LastSelection) is { } near ? near
                : IsAvailable(_defaultSelectable) ? _defaultSelectable
                : _container.GetAllInChildren<Selectable>().Find(IsAvailable);
            Focus.Select(selected);
        }
        LastSelection = selected ?? LastSelection;
        return selected != null;
    }

    /// <summary>Next to a control that has just become useless.</summary>
    private Selectable? Beside(Selectable? control)
    {
        if (!control.Exists() || !control.IsRunning) return null;
        foreach (var way in (ReadOnlySpan<Direction>)[Direction.Left, Direction.Up, Direction.Right, Direction.Down])
        {
            if (control.Neighbour(way) is { } near && IsAvailable(near)) return near;
        }
        return null;
    }

    public override bool Navigate((int X, int Y) direction)
    {
        if (!IsAvailable(Focus.Selected?.Get<Selectable>())) return EnsureSelection();
        var way = direction.Y > 0 ? Direction.Up : direction.Y < 0 ? Direction.Down : direction.X < 0 ? Direction.Left : Direction.Right;
        Focus.Move(way);
        return EnsureSelection();
    }

    /// <summary>Where nothing was chosen, the first press shows what the next one uses.</summary>
    public override void Confirm()
    {
        var wasShown = IsAvailable(Focus.Selected?.Get<Selectable>());
        if (EnsureSelection() && wasShown) Focus.Submit();
    }

    public override bool HandleCancel() => EnsureSelection() && Focus.Cancel() || OnCancelCallback?.Invoke() == true;
}
