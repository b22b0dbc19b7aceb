/*
 * Turns each gesture into a row of input events in _planned and returns a few words on it, which
 * Press keeps for LastPresses. Nothing is injected here: OnUpdate takes the events out in order
 * and mostly stops after one, so a gesture spreads over several frames. Whatever Disturb adds
 * between the beginning and the end of a click or drag therefore happens while the button or
 * finger is down.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>How it does what it does: with a mouse, fingers, keys, pads, and a window that changes in the middle.</summary>
public sealed partial class Monkey
{
    private const long Pad = 7;

    /// <summary>
    /// Escape stands here twice, so it comes up in 2 of 15 picks.
    /// </summary>
    private static readonly Key[] Keys = [Key.Escape, Key.Escape, Key.Enter, Key.Space, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down, Key.Q, Key.E, Key.Shift, Key.Control, Key.Backspace, Key.A];

    private static readonly Vector2[] Screens = [new(1280, 720), new(1920, 1080), new(640, 360), new(1366, 768), new(2560, 1080), new(900, 1200)];
    private static readonly Vector2[] Phones = [new(390, 844), new(360, 640), new(1024, 768), new(844, 390), new(780, 1688)];

    /// <summary>A phone may have a mouse, too.</summary>
    private bool UsesFingers => MobilePlatform.Active && Dice.Float() < 0.95f;

    private string Click(string what, Vector2 pixel, PointerButton button)
    {
        // Begin is asked only once for each gesture. UsesFingers rolls the dice at every reading,
        // and a second answer could end a touch with a mouse button.
        var (begins, moves, ends) = Begin(pixel, button);
        Plan(begins, pixel, button);
        // Now and then it is held for a while.
        for (var i = Dice.Float() < 0.1f ? Dice.Int(60) : 0; i > 0; i--) Plan(moves, pixel, button);
        Disturb();
        Plan(ends, pixel, button);
        return $"{(begins == InputKind.TouchDown ? "tap" : button == PointerButton.Left ? "click" : "right click")} on {what} at {pixel.X:0},{pixel.Y:0}";
    }

    private string Drag(string what, Vector2 from, Vector2 to)
    {
        var (begins, moves, ends) = Begin(from, PointerButton.Left);
        Plan(begins, from, PointerButton.Left);
        // Three even steps: from x = 100 to x = 400 the moves go to 200, 300 and 400. The last one
        // already lies on the goal, so the release happens where the pointer is.
        for (var i = 1; i <= 3; i++) Plan(moves, Vector2.Lerp(from, to, i / 3f), PointerButton.Left);
        Disturb();
        Plan(ends, to, PointerButton.Left);
        return $"drag of {what} from {from.X:0},{from.Y:0} to {to.X:0},{to.Y:0}";
    }

    /// <summary>
    /// Must be called before the first press is planned, for with a mouse it also plans the move
    /// that brings the pointer there. A finger simply appears at its pixel.
    /// </summary>
    private (InputKind Begins, InputKind Moves, InputKind Ends) Begin(Vector2 pixel, PointerButton button)
    {
        if (UsesFingers) return (InputKind.TouchDown, InputKind.TouchMove, InputKind.TouchUp);
        Plan(InputKind.PointerMove, pixel, button);
        return (InputKind.PointerDown, InputKind.PointerMove, InputKind.PointerUp);
    }

    /// <summary>Something else may happen while a hand is at work.</summary>
    private void Disturb()
    {
        // The Click below may come back here, but the chain soon breaks: one step further has a
        // chance of 0.1 times 0.2, or 2 in 100.
        if (IsSober || Dice.Float() < 0.9f) return;
        switch (Dice.Int(5))
        {
            case 0:
                PressKey(Dice.Pick(Keys));
                break;
            case 1:
                Resize();
                break;
            case 2:
                LeaveWindow();
                break;
            case 3:
                Click("something else", AnyPixel(), PointerButton.Right);
                break;
            default:
                // A second finger, kept apart by its own device number. It goes down, wanders and
                // is lifted where it went down, all before the first gesture ends.
                var second = AnyPixel();
                _planned.Enqueue(new InputEvent(InputKind.TouchDown) { Point = second, Device = 1 });
                _planned.Enqueue(new InputEvent(InputKind.TouchMove) { Point = AnyPixel(), Device = 1 });
                _planned.Enqueue(new InputEvent(InputKind.TouchUp) { Point = second, Device = 1 });
                break;
        }
    }

    private void Plan(InputKind kind, Vector2 pixel, PointerButton button) => _planned.Enqueue(new InputEvent(kind) { Point = pixel, Button = button });

    private string PressKey(Key key)
    {
        _planned.Enqueue(new InputEvent(InputKind.KeyDown) { Key = key });
        if (Dice.Float() < 0.05f) _planned.Enqueue(new InputEvent(InputKind.KeyDown) { Key = key, Repeat = true });
        _planned.Enqueue(new InputEvent(InputKind.KeyUp) { Key = key });
        return $"key {key}";
    }

    private string PressPad(PadButton button)
    {
        _planned.Enqueue(new InputEvent(InputKind.PadDown) { PadButton = button, Device = Pad });
        _planned.Enqueue(new InputEvent(InputKind.PadUp) { PadButton = button, Device = Pad });
        return $"pad {button}";
    }

    private string PushStick()
    {
        var (axis, value) = ((PadAxis)Dice.Int(4), Dice.Float(-1, 1));
        for (var i = Dice.Int(1, 20); i > 0; i--) _planned.Enqueue(new InputEvent(InputKind.PadAxis) { PadAxis = axis, Value = value, Device = Pad });
        // This closing event names no value, so the stick is let go instead of staying pushed.
        _planned.Enqueue(new InputEvent(InputKind.PadAxis) { PadAxis = axis, Device = Pad });
        return $"stick {axis} {value:0.0}";
    }

    private string PlugPad()
    {
        // Asked when the gesture is planned, not when the event is injected.
        var plugged = Input.Pads.Count > 0;
        _planned.Enqueue(new InputEvent(plugged ? InputKind.PadRemoved : InputKind.PadAdded) { Device = Pad, Text = "Pad", PadFamily = Dice.Pick(Enum.GetValues<PadFamily>()) });
        return plugged ? "pad pulled out" : "pad plugged in";
    }

    private string Turn()
    {
        // Point carries the turn of the wheel in Y here, not a place on the screen.
        _planned.Enqueue(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, Dice.Int(-3, 4)) });
        return "wheel";
    }

    private string Resize()
    {
        var size = Dice.Pick(MobilePlatform.Active ? Phones : Screens);
        // Point carries the new size. OnUpdate gives it to Display.Resize just before it injects
        // the event, so the listeners find the window already changed.
        _planned.Enqueue(new InputEvent(InputKind.Resized) { Point = size });
        return $"window of {size.X:0}x{size.Y:0}";
    }

    private string LeaveWindow()
    {
        // Planned as a pair, so the focus comes back by itself.
        _planned.Enqueue(new InputEvent(InputKind.FocusLost));
        _planned.Enqueue(new InputEvent(InputKind.FocusGained));
        return "away and back";
    }
}
