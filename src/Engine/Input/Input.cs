using System.Numerics;

namespace Engine;

/// <summary>
/// What the player does. It comes as events, so that no quick press is lost, and every press has one consumer: the interface under
/// the pointer, or else the topmost listener that wants it, or else the selected control, or else the first to <see cref="Take(Key)"/>.
/// </summary>
public static class Input
{
    /// <summary>Sees everything before it is handed out, and can keep nothing: for telling the mouse's player from the pad's.</summary>
    public static event Action<InputEvent>? Happened;

    /// <summary>
    /// Hears the presses of keys and pads, and of the pointer where no interface is, while its owner runs. Higher orders are asked
    /// first, then those that came last. Whoever answers true has the press for itself.
    /// </summary>
    public static void Listen(Component owner, Func<InputEvent, bool> wants, int order = 0) { }

    /// <summary>Whether this went down in this frame and nobody has had it yet. Whoever asks first has it.</summary>
    public static bool Take(Key key) => false;

    public static bool Take(PadButton button) => false;

    /// <summary>As above; presses over the interface are never left over.</summary>
    public static bool Take(PointerButton button) => false;

    /// <summary>Whether anything at all went down in this frame that nobody has had; takes it.</summary>
    public static bool TakeAny() => false;

    public static bool IsHeld(Key key) => false;

    public static bool IsHeld(PointerButton button) => false;

    /// <summary>On any pad.</summary>
    public static bool IsHeld(PadButton button) => false;

    /// <summary>The axis of whichever pad moved it furthest; −1 to 1, up and right positive.</summary>
    public static float Axis(PadAxis axis) => 0;

    public static Vector2 LeftStick => new(Axis(PadAxis.LeftX), Axis(PadAxis.LeftY));

    public static Vector2 RightStick => new(Axis(PadAxis.RightX), Axis(PadAxis.RightY));

    /// <summary>The pads that are plugged in, the one used last first.</summary>
    public static IReadOnlyList<Pad> Pads { get; } = [];

    /// <summary>The fingers on the screen.</summary>
    public static IReadOnlyList<Touch> Touches { get; } = [];

    // As if the player did it, in the next frame.

    public static void Inject(in InputEvent happened) => Inputs.Post(happened);

    public static void InjectKey(Key key)
    {
        Inputs.Post(new InputEvent(InputKind.KeyDown) { Key = key });
        Inputs.Post(new InputEvent(InputKind.KeyUp) { Key = key });
    }

    public static void InjectPad(PadButton button)
    {
        Inputs.Post(new InputEvent(InputKind.PadDown) { PadButton = button });
        Inputs.Post(new InputEvent(InputKind.PadUp) { PadButton = button });
    }

    /// <summary>In window pixels from the top left.</summary>
    public static void InjectMove(Vector2 pixel) => Inputs.Post(new InputEvent(InputKind.PointerMove) { Point = pixel });

    public static void InjectClick(Vector2 pixel, PointerButton button = PointerButton.Left)
    {
        InjectMove(pixel);
        Inputs.Post(new InputEvent(InputKind.PointerDown) { Point = pixel, Button = button });
        Inputs.Post(new InputEvent(InputKind.PointerUp) { Point = pixel, Button = button });
    }

    public static void InjectWheel(float notches) => Inputs.Post(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, notches) });

    internal static void Tell(in InputEvent happened) => Happened?.Invoke(happened);

    internal static void Reset() => Happened = null;
}

/// <summary>A pad that is plugged in.</summary>
public sealed record Pad(long Id, string Name, PadFamily Family);

public enum TouchPhase
{
    Began,
    Moved,
    Stayed,
    Ended,
}

/// <summary>One finger in this frame, in window pixels from the top left.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position);
