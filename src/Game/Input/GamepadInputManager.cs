using System.Numerics;
using Engine;

namespace Game;

public enum ControllerType
{
    PS = 0,
    Xbox = 1,
    Generic = 2,
}

/// <summary>
/// Knows whether the player holds the mouse or a pad, and of which family; reads the game's actions from all of them; and turns a
/// held stick into steps.
/// </summary>
public sealed class GamepadInputManager : Component
{
    public enum InputMode
    {
        Mouse = 0,
        Gamepad = 1,
    }

    /// <summary>Signs shown for buttons.</summary>
    public enum ButtonType
    {
        Confirm = 0,
        Cancel = 1,
        Switch = 2,
        Consume = 3,
        LeftBumper = 4,
        RightBumper = 5,
    }

    private const float GAMEPAD_DEAD_ZONE = 0.2f;
    private const double GAMEPAD_TO_MOUSE_COOLDOWN = 0.3;
    private const double RepeatDelay = 0.4;
    private const double RepeatRate = 0.1;

    private static long _claimedFrame = -1;

    private InputMode _mode;
    private double _lastPadInput = double.NegativeInfinity;
    private (int X, int Y) _lastStep;
    private double _nextRepeat;

    static GamepadInputManager() => Host.Ended += static () => _claimedFrame = -1;

    public static GamepadInputManager? Instance { get; private set; }

    public InputMode CurrentMode => Cheats.forceGamepadMode ? InputMode.Gamepad : _mode;

    public ControllerType CurrentControllerType { get; private set; } = ControllerType.Generic;

    public event Action<InputMode>? OnInputModeChanged;
    public event Action<ControllerType>? OnControllerTypeChanged;

    protected override void OnCreated()
    {
        Instance = this;
        Input.Happened += Watch;
    }

    protected override void OnStarted()
    {
        RefreshControllerType();
        // Any other pad may only lie there.
        if (IsSteamDeck) SwitchTo(InputMode.Gamepad);
    }

    protected override void OnDestroyed()
    {
        Input.Happened -= Watch;
        Pointer.Visible = true;
        if (Instance == this) Instance = null;
    }

    private static bool IsSteamDeck => Environment.GetEnvironmentVariable("SteamDeck") == "1";

    private void Watch(InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.PadAdded or InputKind.PadRemoved:
                RefreshControllerType();
                break;
            // A pad that is bumped takes nothing out of the hand at the mouse, or from under a finger.
            case InputKind.PadDown or InputKind.PadAxis when Pointer.IsDown && _mode == InputMode.Mouse:
                break;
            case InputKind.PadDown:
            case InputKind.PadAxis when MathF.Abs(happened.Value) > GAMEPAD_DEAD_ZONE:
                _lastPadInput = Clocks.Unscaled.Seconds;
                RefreshControllerType();
                SwitchTo(InputMode.Gamepad);
                Pointer.Rest();
                break;
            // Nobody bumps a finger.
            case InputKind.TouchDown:
            case InputKind.PointerDown when PadRests:
                SwitchTo(InputMode.Mouse);
                break;
        }
    }

    private bool PadRests => Clocks.Unscaled.Seconds - _lastPadInput >= GAMEPAD_TO_MOUSE_COOLDOWN;

    /// <summary>The mouse is hidden while a pad is in use, and a hidden one points at nothing.</summary>
    protected override void OnUpdate()
    {
        if (_mode == InputMode.Mouse || Pointer.Rests) return;
        if (PadRests && !ConfirmHeld) SwitchTo(InputMode.Mouse);
        else Pointer.Rest();
    }

    private void SwitchTo(InputMode mode)
    {
        if (_mode == mode) return;
        _mode = mode;
        Pointer.Visible = mode == InputMode.Mouse;
        if (mode == InputMode.Mouse) Focus.Select(null);
        OnInputModeChanged?.Invoke(mode);
    }

    private void RefreshControllerType()
    {
        if (!IsSteamDeck && Input.Pads.Count == 0) return;
        var type = IsSteamDeck ? ControllerType.Xbox : Input.Pads[0].Family switch
        {
            PadFamily.PlayStation => ControllerType.PS,
            PadFamily.Xbox => ControllerType.Xbox,
            _ => ControllerType.Generic,
        };
        if (type == CurrentControllerType) return;
        CurrentControllerType = type;
        OnControllerTypeChanged?.Invoke(type);
    }

    /// <summary>Pads are silent for the rest of this frame: somebody has used their press already.</summary>
    public static void ClaimButtonsThisFrame() => _claimedFrame = Clocks.Frame;

    private static bool Take(PadButton button) => _claimedFrame != Clocks.Frame && Input.Take(button);

    // Pressed in this frame. Whoever asks first has the press.

    public bool Confirm() => Take(PadButton.South) || CurrentControllerType == ControllerType.Xbox && Take(PadButton.RightTrigger)
        || Input.Take(PointerButton.Left) || Input.Take(Key.Control);

    public bool Cancel() => CancelByPad() || Input.Take(Key.Escape);

    public static bool CancelByPad() => Take(PadButton.East);

    public bool Secondary() => Take(PadButton.West) || Input.Take(PointerButton.Right) || Input.Take(Key.Shift);

    public bool Tertiary() => Take(PadButton.North) || Input.Take(Key.Space);

    public bool TabLeft() => Take(PadButton.LeftShoulder) || Input.Take(Key.Q);

    public bool TabRight() => Take(PadButton.RightShoulder) || Input.Take(Key.E);

    public bool Menu() => Take(PadButton.Start) || Input.Take(Key.Escape);

    public bool ConfirmHeld => Input.IsHeld(PadButton.South) || CurrentControllerType == ControllerType.Xbox && Input.IsHeld(PadButton.RightTrigger)
        || Input.IsHeld(PointerButton.Left) || Input.IsHeld(Key.Control);

    /// <summary>Stick or d-pad, whichever is pushed further.</summary>
    public Vector2 GetNavigationInput()
    {
        static float Pad(PadButton less, PadButton more) => (Input.IsHeld(more) ? 1 : 0) - (Input.IsHeld(less) ? 1 : 0);
        static float Further(float a, float b) => MathF.Abs(a) > MathF.Abs(b) ? a : b;
        var stick = Input.LeftStick;
        return new Vector2(Further(Pad(PadButton.Left, PadButton.Right), stick.X), Further(Pad(PadButton.Down, PadButton.Up), stick.Y));
    }

    public static (int X, int Y) StepOf(Vector2 input)
    {
        static int Step(float value) => MathF.Abs(value) > GAMEPAD_DEAD_ZONE ? MathF.Sign(value) : 0;
        return (Step(input.X), Step(input.Y));
    }

    /// <summary>The d-pad's presses, also those that have ended within this frame.</summary>
    private static (int X, int Y) TakeDirection()
    {
        static int Press(PadButton button) => Take(button) ? 1 : 0;
        return (Press(PadButton.Right) - Press(PadButton.Left), Press(PadButton.Up) - Press(PadButton.Down));
    }

    public bool IsNavigating => StepOf(GetNavigationInput()) != (0, 0);

    /// <summary>A step at once when a direction is pushed, again after a while, then quickly while it is held. Each step is given once.</summary>
    public (int X, int Y) GetNavigationDirection()
    {
        var step = StepOf(GetNavigationInput());
        var pressed = TakeDirection();
        var now = Clocks.Unscaled.Seconds;
        if (step != _lastStep || pressed != (0, 0))
        {
            _lastStep = step;
            _nextRepeat = now + RepeatDelay;
            return step != (0, 0) ? step : pressed;
        }
        if (step == (0, 0) || now < _nextRepeat) return (0, 0);
        _nextRepeat = now + RepeatRate;
        return step;
    }

    public Sprite GetButtonSprite(ButtonType button) => GetButtonSpriteStatic(button, CurrentControllerType);

    public static Sprite GetButtonSpriteStatic(ButtonType button, ControllerType controller) => Resources.Sprite($"UI/ControllerGlyphSprites/{(controller, button) switch
    {
        (ControllerType.PS, ButtonType.Confirm) => "psCross",
        (ControllerType.PS, ButtonType.Cancel) => "psCircle",
        (ControllerType.PS, ButtonType.Switch) => "psTriangle",
        (ControllerType.PS, ButtonType.Consume) => "psSquare",
        (ControllerType.PS, ButtonType.LeftBumper) => "psL1",
        (ControllerType.PS, _) => "psR1",
        (ControllerType.Xbox, ButtonType.Confirm) => "xboxA",
        (ControllerType.Xbox, ButtonType.Cancel) => "xboxB",
        (ControllerType.Xbox, ButtonType.Switch) => "xboxY",
        (ControllerType.Xbox, ButtonType.Consume) => "xboxX",
        (ControllerType.Xbox, ButtonType.LeftBumper) => "xboxLB",
        (ControllerType.Xbox, _) => "xboxRB",
        _ => $"generic{button}",
    }}");
}
