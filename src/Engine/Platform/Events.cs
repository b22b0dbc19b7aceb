/*
 * Drains SDL's event queue and hands what the game understands to Inputs as InputEvent values.
 * Pump takes the events one by one and Translate picks the case, helped by Touch and Axis for
 * fingers and pad axes and by the lookups ButtonOf and FamilyOf. Mouse places are scaled by the
 * density and finger places by the window's size, and both pass through Graphics.Unturn before
 * they are posted. Two fields outlive an event: Echo remembers the last release of each mouse
 * button, PressedTriggers the triggers that count as held.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>Turns the window system's events into the game's own.</summary>
internal static unsafe class Events
{
    /// <summary>
    /// The largest value of a signed 16-bit axis. The negative end reaches -32768, one step
    /// further, which is why Axis clamps after it divides.
    /// </summary>
    private const float AxisRange = 32767;
    /// <summary>
    /// The share of a trigger's way from which it counts as pressed: a raw 16384 gives 0.50002 and
    /// is a press, 16383 gives 0.49998 and is none.
    /// </summary>
    private const float TriggerPress = 0.5f;

    /// <summary>
    /// Judges a press by the release before it, so it has to see releases as well as presses, in
    /// the order in which they came.
    /// </summary>
    private static readonly ClickEcho Echo = new();
    /// <summary>
    /// Holds pad and axis together, so that the same trigger on two pads is told apart.
    /// </summary>
    private static readonly HashSet<(SDL_JoystickID, SDL_GamepadAxis)> PressedTriggers = [];

    /// <param name="window">Its size in pixels, for touches, and how many pixels one of its points takes.</param>
    public static void Pump(Vector2 window, float density)
    {
        // One buffer serves all events of the loop; Translate has to take out what it needs before
        // the next poll writes over it. The loop ends when the queue is empty.
        SDL_Event raw;
        while (SDL_PollEvent(&raw)) Translate(raw, window, density);
    }

    private static void Translate(in SDL_Event raw, Vector2 window, float density)
    {
        switch (raw.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Inputs.Post(new InputEvent(InputKind.Quit));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                // These numbers are pixels already, so the density stays out of it.
                Inputs.Post(new InputEvent(InputKind.Resized) { Point = new Vector2(raw.window.data1, raw.window.data2) });
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
                // A window that moves under a resting mouse makes the last known place wrong, so a
                // move counts like leaving.
                Inputs.Post(new InputEvent(InputKind.PointerLeave));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Inputs.Post(new InputEvent(InputKind.FocusLost));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Inputs.Post(new InputEvent(InputKind.FocusGained));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                // A key that maps to Key.None posts nothing. Repeats of a held key do go through,
                // marked by Repeat, and the receiver decides about them.
                if (Keys.Of(raw.key.key) is var key and not Key.None)
                {
                    Inputs.Post(new InputEvent(raw.key.down ? InputKind.KeyDown : InputKind.KeyUp) { Key = key, Repeat = raw.key.repeat });
                }
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Inputs.Post(new InputEvent(InputKind.Text) { Text = raw.text.GetText() });
                break;
            // SDL also makes mouse events out of touches, under SDL_TOUCH_MOUSEID. They are passed
            // over here and at the buttons, since the finger events report the same touch and a
            // tap would otherwise arrive twice.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when raw.motion.which != SDL_TOUCH_MOUSEID:
                Inputs.Post(new InputEvent(InputKind.PointerMove) { Point = Graphics.Unturn(new Vector2(raw.motion.x, raw.motion.y) * density) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when raw.button.which != SDL_TOUCH_MOUSEID:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when raw.button.which != SDL_TOUCH_MOUSEID:
                // SDL counts buttons from 1. Buttons 1 to 3 become 0 to 2, which is also the range
                // of the three slots in ClickEcho; a fourth button would reach past them.
                if (raw.button.button is < 1 or > 3) break;
                var (pressed, place) = ((PointerButton)(raw.button.button - 1), new Vector2(raw.button.x, raw.button.y) * density);
                // With a release at 10,000,000 ns, a press at 11,500,000 ns on the same spot lies
                // within the 2,000,000 allowed and is dropped, and so is its release. At
                // 13,000,000 ns it would be a click of its own. Times are the event's, not those
                // of the polling, so a slow frame does not blur them.
                if (Echo.Is(pressed, raw.button.down, place, raw.button.timestamp)) break;
                Inputs.Post(new InputEvent(raw.button.down ? InputKind.PointerDown : InputKind.PointerUp) { Button = pressed, Point = Graphics.Unturn(place) });
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // After the window moved, the first to tell where the mouse is.
                Inputs.Post(new InputEvent(InputKind.PointerMove) { Point = Graphics.Unturn(new Vector2(raw.wheel.mouse_x, raw.wheel.mouse_y) * density) });
                // With a flipped wheel SDL gives both directions reversed; the factor turns them
                // back, so that the game meets one convention.
                var turn = raw.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -1 : 1;
                Inputs.Post(new InputEvent(InputKind.Wheel) { Point = new Vector2(raw.wheel.x, raw.wheel.y) * turn });
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Touch(InputKind.TouchDown, raw.tfinger, window);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Touch(InputKind.TouchMove, raw.tfinger, window);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                Touch(InputKind.TouchUp, raw.tfinger, window);
                break;
            // The system takes the fingers for a gesture of its own: nothing that they had begun is to happen.
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Inputs.Post(new InputEvent(InputKind.FocusLost));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                // SDL tells of a pad's buttons and axes once it has been opened, so without this
                // call the pad would be known but silent.
                SDL_OpenGamepad(raw.gdevice.which);
                Inputs.Post(new InputEvent(InputKind.PadAdded)
                {
                    Device = (long)raw.gdevice.which,
                    PadFamily = FamilyOf(raw.gdevice.which),
                    Text = SDL_GetGamepadNameForID(raw.gdevice.which),
                });
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                // Closes the handle that the opening made; it is looked up by id because none is
                // kept here.
                SDL_CloseGamepad(SDL_GetGamepadFromID(raw.gdevice.which));
                Inputs.Post(new InputEvent(InputKind.PadRemoved) { Device = (long)raw.gdevice.which });
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                if (ButtonOf((SDL_GamepadButton)raw.gbutton.button) is { } button)
                {
                    Inputs.Post(new InputEvent(raw.gbutton.down ? InputKind.PadDown : InputKind.PadUp) { Device = (long)raw.gbutton.which, PadButton = button });
                }
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                Axis(raw.gaxis);
                break;
        }
    }

    /// <summary>
    /// SDL gives a finger's place as a share of the window, so it is multiplied by the size in
    /// pixels: (0.5, 0.25) in 1920 by 1080 becomes (960, 270). The finger's id goes along as
    /// Device, which keeps several fingers apart.
    /// </summary>
    private static void Touch(InputKind kind, SDL_TouchFingerEvent finger, Vector2 window)
    {
        // A pen is told as a mouse, too.
        if (finger.touchID == SDL_PEN_TOUCHID) return;
        Inputs.Post(new InputEvent(kind) { Device = (long)finger.fingerID, Point = Graphics.Unturn(new Vector2(finger.x, finger.y) * window) });
    }

    private static void Axis(SDL_GamepadAxisEvent raw)
    {
        var which = (SDL_GamepadAxis)raw.axis;
        var value = Math.Clamp(raw.value / AxisRange, -1, 1);
        PadAxis? axis = which switch
        {
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX => PadAxis.LeftX,
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY => PadAxis.LeftY,
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX => PadAxis.RightX,
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY => PadAxis.RightY,
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER => PadAxis.LeftTrigger,
            SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER => PadAxis.RightTrigger,
            _ => null,
        };
        if (axis == null) return;
        // SDL counts downwards as positive on sticks. After the change of sign up is positive: a
        // raw -32767 becomes 1.
        if (axis is PadAxis.LeftY or PadAxis.RightY) value = -value;
        // Goes out for each motion, and ahead of the press below, so that a trigger's value is
        // posted before its button.
        Inputs.Post(new InputEvent(InputKind.PadAxis) { Device = (long)raw.which, PadAxis = axis.Value, Value = value });

        // A trigger is an axis that players take for a button.
        if (axis is not (PadAxis.LeftTrigger or PadAxis.RightTrigger)) return;
        var pressed = value >= TriggerPress;
        // Add and Remove answer false when nothing changed, which leaves just the crossings of the
        // threshold. The values 0.4, 0.6, 0.8, 0.3 give one press at 0.6 and one release at 0.3.
        if (pressed ? !PressedTriggers.Add((raw.which, which)) : !PressedTriggers.Remove((raw.which, which))) return;
        Inputs.Post(new InputEvent(pressed ? InputKind.PadDown : InputKind.PadUp)
        {
            Device = (long)raw.which,
            PadButton = axis == PadAxis.LeftTrigger ? PadButton.LeftTrigger : PadButton.RightTrigger,
        });
    }

    /// <summary>
    /// Goes by where a button sits, not by the letter printed on it. A button without a counterpart
    /// gives null, and Translate then posts nothing.
    /// </summary>
    private static PadButton? ButtonOf(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => PadButton.South,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => PadButton.East,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => PadButton.West,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => PadButton.North,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => PadButton.LeftShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => PadButton.RightShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_STICK => PadButton.LeftStick,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_STICK => PadButton.RightStick,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => PadButton.Up,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => PadButton.Down,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => PadButton.Left,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => PadButton.Right,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => PadButton.Start,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => PadButton.Select,
        _ => null,
    };

    /// <summary>
    /// Asks by id, which works without the opened handle. A type not listed counts as Generic.
    /// </summary>
    private static PadFamily FamilyOf(SDL_JoystickID pad) => SDL_GetGamepadTypeForID(pad) switch
    {
        SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOX360 or SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOXONE => PadFamily.Xbox,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_PS3 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS4 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS5 => PadFamily.PlayStation,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_PRO
            or SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_LEFT
            or SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_RIGHT
            or SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_PAIR => PadFamily.Nintendo,
        _ => PadFamily.Generic,
    };
}
