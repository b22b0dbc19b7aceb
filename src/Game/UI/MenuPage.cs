using System.Numerics;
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
    private Vector2 _pointer;

    public Selectable? First { get; init; }

    /// <summary>What leaving means; null keeps the player here.</summary>
    public Action? Left { get; set; }

    /// <summary>Whether nothing lies over it.</summary>
    public bool IsOnTop => FocusManager.Instance?.GetActiveContext() is not { } top || top.Id == _focus.contextId;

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
        _focus.Choice?.Select();
        _pointer = Pointer.Position;
        Pointer.Rest();
        // Whoever is asked must see the question.
        MobileCourtTransition.Open().Forget();
    }

    public void KeepChoice() => _focus.KeepChoice();

    protected override void OnUpdate()
    {
        var moved = Pointer.Position != _pointer;
        _pointer = Pointer.Position;
        if (moved && Inputs.IsGamepadMode()) Pointer.Rest();
        if (IsOnTop)
        {
            if (moved && !Inputs.IsGamepadMode()) FollowPointer();
            _focus.KeepSelection();
        }
        if (!Inputs.IsGamepadMode() && IsOnTop && Left != null && Inputs.Cancel()) Left();
    }

    /// <summary>A mouse that moves chooses what it is over, so that never two controls are lit; one that rests leaves the choice to the keys.</summary>
    private void FollowPointer()
    {
        if (MobilePlatform.Active || Focus.Selected?.Get<Selectable>() is { State: ControlState.Pressed }) return;
        if (Pointer.Over?.GetInParents<Selectable>() is { CanBeUsed: true, Navigable: true } control && control.Node.GetInParents<MenuPage>() == this) control.Select();
    }

    /// <summary>After its controls have changed.</summary>
    public void Choose(Selectable control)
    {
        _focus.defaultSelection = control;
        if (Node.ActiveInTree) control.Select();
    }
}
