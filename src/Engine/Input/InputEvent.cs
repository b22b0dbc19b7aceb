using System.Numerics;

namespace Engine;

public enum InputKind
{
    KeyDown,
    KeyUp,

    /// <summary>Typed text, as the player's keyboard writes it.</summary>
    Text,
    PointerMove,
    PointerDown,
    PointerUp,

    /// <summary>The mouse went out of the window, or the window moved under it.</summary>
    PointerLeave,
    Wheel,
    TouchDown,
    TouchMove,
    TouchUp,
    PadAdded,
    PadRemoved,
    PadDown,
    PadUp,
    PadAxis,
    FocusLost,
    FocusGained,

    /// <summary>The window's size in pixels changed.</summary>
    Resized,

    /// <summary>The player closes the window.</summary>
    Quit,
}

public enum PointerButton
{
    Left,
    Middle,
    Right,
}

/// <summary>The buttons of a pad by their place, whatever is printed on them.</summary>
public enum PadButton
{
    South,
    East,
    West,
    North,
    LeftShoulder,
    RightShoulder,
    LeftTrigger,
    RightTrigger,
    LeftStick,
    RightStick,
    Up,
    Down,
    Left,
    Right,
    Start,
    Select,
}

public enum PadAxis
{
    LeftX,
    LeftY,
    RightX,
    RightY,
    LeftTrigger,
    RightTrigger,
}

public enum PadFamily
{
    Generic,
    Xbox,
    PlayStation,
    Nintendo,
}

/// <summary>One thing that the player did, from the window or injected. Only the fields that its kind speaks of are filled.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    public Key Key { get; init; }

    /// <summary>The key was held and repeats itself.</summary>
    public bool Repeat { get; init; }

    /// <summary>What was typed; the name of a pad that was plugged in.</summary>
    public string? Text { get; init; }

    /// <summary>In window pixels from the top left; for <see cref="InputKind.Wheel"/> the notches, y up; the size for <see cref="InputKind.Resized"/>.</summary>
    public Vector2 Point { get; init; }

    public PointerButton Button { get; init; }

    /// <summary>Which finger or which pad.</summary>
    public long Device { get; init; }

    public PadButton PadButton { get; init; }
    public PadAxis PadAxis { get; init; }
    public PadFamily PadFamily { get; init; }

    /// <summary>Of an axis: −1 to 1, up and right positive; triggers 0 to 1.</summary>
    public float Value { get; init; }
}
