using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>
/// A page of controls that keys, pad and mouse use alike. Its first control is chosen when it opens; while it is the topmost one, there
/// is always one chosen, and Escape or the pad's cancel leaves it.
/// </summary>
[UpdateOrder(-1)] // The match controller would open or close the pause menu below with the same press.
public sealed class MenuPage : Component
{
    private UIMenuFocusController _focus = null!;

    public Selectable? First { get; init; }

    /// <summary>What leaving means; null keeps the player here.</summary>
    public Action? Left { get; set; }

    /// <summary>Nobody comes back here, so only a pad's cancel leaves: Escape opens the pause menu, as in the shops.</summary>
    public bool EscapePauses { get; init; }

    /// <summary>None of its answers can be taken back: see <see cref="Button.IsFinal"/>. Its <see cref="Left"/> is then a button's <see cref="Button.Press"/>.</summary>
    public bool IsFinal { get; init; }

    /// <summary>Whether nothing lies over it.</summary>
    public bool IsOnTop => FocusManager.Instance?.GetActiveContext() is not { } top || top.Id == _focus.contextId;

    /// <summary>Keys or a pad are on one. Whoever wants to go elsewhere on the table has to leave it first.</summary>
    public static bool IsInUse => Focus.Selected?.GetInParents<MenuPage>() != null;

    protected override void OnCreated()
    {
        _focus = Node.Add(new UIMenuFocusController { defaultSelection = First, cancelClosesMenu = false });
        _focus.SetCancelCallback(() =>
        {
            Left?.Invoke();
            return true;
        });
    }

    protected override void OnEnabled()
    {
        if (IsFinal) Node.GetAllInChildren<Button>(inactive: true).ForEach(static button => button.IsFinal = true);
        var choice = _focus.Choice;
        // First, so that the page below still knows what was chosen there.
        _focus.Activate();
        choice?.Select();
        Pointer.Rest();
        // Whoever is asked must see the question.
        MobileCourtTransition.Open().Forget();
    }

    public void KeepChoice() => _focus.KeepChoice();

    protected override void OnUpdate()
    {
        if (!IsOnTop) return;
        if (!Pointer.Rests && !Inputs.IsGamepadMode()) FollowPointer();
        _focus.KeepSelection();
        if (!EscapePauses && Left != null && Inputs.LeavePage()) Left();
    }

    /// <summary>A mouse in somebody's hand chooses what it is over, so that never two controls are lit.</summary>
    private void FollowPointer()
    {
        if (MobilePlatform.Active || Focus.Selected?.Get<Selectable>() is { State: ControlState.Pressed }) return;
        // The mouse is still over what opened a list, and the choice is in the list.
        var control = Pointer.Over?.GetInParents<Selectable>();
        if (control is { CanBeUsed: true, Navigable: true } and not DropDown { IsExpanded: true } && control.Node.GetInParents<MenuPage>() == this) control.Select();
    }

    /// <summary>After its controls have changed.</summary>
    public void Choose(Selectable control)
    {
        _focus.defaultSelection = control;
        if (Node.ActiveInTree) control.Select();
    }
}
