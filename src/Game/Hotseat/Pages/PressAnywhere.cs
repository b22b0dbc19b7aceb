using Engine;

namespace Game.Hotseat;

/// <summary>Covers a page: a click anywhere leads on, and so does any key or button of a pad. A press that was meant for what was there before does not.</summary>
internal sealed class PressAnywhere : Component
{
    public required Action Pressed { get; init; }

    protected override void OnCreated()
    {
        var button = Node.Add(new Button { Colors = null, Navigable = false, IsFinal = true });
        button.Clicked += Pressed;
        // Before the match controller, which would open the pause menu with the same press.
        Input.Listen(this, pressed =>
        {
            // A menu that was open before it came needs its keys.
            if (Interactions.ScreenIsOpen || pressed.Kind is not (InputKind.KeyDown or InputKind.PadDown)) return false;
            // With these one leaves the window for a moment, or takes a picture of it.
            if (pressed.Key is not (Key.Shift or Key.Control or Key.Alt or Key.Command)) button.Press();
            return true;
        });
    }
}
