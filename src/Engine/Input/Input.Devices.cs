using System.Numerics;

namespace Engine;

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
public readonly record struct Touch(long Finger, TouchPhase Phase, Vector2 Position)
{
    /// <summary>It came and went within one frame; so that nobody misses it, it ends in the next.</summary>
    internal bool IsGone { get; init; }
}

public static partial class Input
{
    private static readonly HashSet<(long, PadButton)> PadButtons = [];
    private static readonly Dictionary<(long, PadAxis), float> Axes = [];
    private static readonly List<Pad> Plugged = [];
    private static readonly List<Touch> Fingers = [];
    private static long? _mouseFinger;

    /// <summary>The pads that are plugged in, the one used last first.</summary>
    public static IReadOnlyList<Pad> Pads => Plugged;

    /// <summary>The fingers on the screen, and those that left it in this frame. Each begins in one frame and ends in a later one.</summary>
    public static IReadOnlyList<Touch> Touches => Fingers;

    /// <summary>Turns the mouse into finger 0: only its left button counts, and it is nowhere while that is up. The wheel scrolls as ever.</summary>
    public static bool MouseIsFinger { get; set; }

    /// <summary>For play that knows no fingers: the first one on the screen is the mouse with its left button down; others do nothing.</summary>
    public static bool FingerIsMouse { get; set; }

    internal static Vector2 MousePlace { get; private set; }

    public static Vector2 LeftStick => new(Axis(PadAxis.LeftX), Axis(PadAxis.LeftY));

    public static Vector2 RightStick => new(Axis(PadAxis.RightX), Axis(PadAxis.RightY));

    /// <summary>On any pad.</summary>
    public static bool IsHeld(PadButton button)
    {
        foreach (var (_, held) in PadButtons)
        {
            if (held == button) return true;
        }
        return false;
    }

    /// <summary>The axis of whichever pad moved it furthest; −1 to 1, up and right positive.</summary>
    public static float Axis(PadAxis axis)
    {
        var furthest = 0f;
        foreach (var ((_, moved), value) in Axes)
        {
            if (moved == axis && MathF.Abs(value) > MathF.Abs(furthest)) furthest = value;
        }
        return furthest;
    }

    private static void RememberPad(in InputEvent happened)
    {
        var device = happened.Device;
        switch (happened.Kind)
        {
            case InputKind.PadAdded:
                Plugged.RemoveAll(pad => pad.Id == device);
                Plugged.Add(new Pad(device, happened.Text ?? "", happened.PadFamily));
                break;
            case InputKind.PadRemoved:
                Plugged.RemoveAll(pad => pad.Id == device);
                PadButtons.RemoveWhere(held => held.Item1 == device);
                for (var axis = PadAxis.LeftX; axis <= PadAxis.RightTrigger; axis++) Axes.Remove((device, axis));
                break;
            case InputKind.PadDown:
                PadButtons.Add((device, happened.PadButton));
                for (var i = 1; i < Plugged.Count; i++)
                {
                    if (Plugged[i].Id == device) (Plugged[0], Plugged[i]) = (Plugged[i], Plugged[0]);
                }
                break;
            case InputKind.PadUp: PadButtons.Remove((device, happened.PadButton)); break;
            case InputKind.PadAxis: Axes[(device, happened.PadAxis)] = happened.Value; break;
            case InputKind.TouchDown: Fingers.Add(new Touch(device, TouchPhase.Began, happened.Point)); break;
            case InputKind.TouchMove: Move(device, TouchPhase.Moved, happened.Point); break;
            case InputKind.TouchUp: Move(device, TouchPhase.Ended, happened.Point); break;
        }
    }

    private static void Move(long finger, TouchPhase phase, Vector2 position)
    {
        for (var i = 0; i < Fingers.Count; i++)
        {
            if (Fingers[i].Finger != finger || Fingers[i].IsGone || Fingers[i].Phase == TouchPhase.Ended) continue;
            // What happens within the frame in which it came belongs to its beginning.
            var begins = Fingers[i].Phase == TouchPhase.Began;
            Fingers[i] = new Touch(finger, begins ? TouchPhase.Began : phase, position) { IsGone = begins && phase == TouchPhase.Ended };
        }
    }

    private static void AgeTouches()
    {
        for (var i = Fingers.Count - 1; i >= 0; i--)
        {
            if (Fingers[i].Phase == TouchPhase.Ended) Fingers.RemoveAt(i);
            else Fingers[i] = new Touch(Fingers[i].Finger, Fingers[i].IsGone ? TouchPhase.Ended : TouchPhase.Stayed, Fingers[i].Position);
        }
    }

    /// <summary>Whatever leaves the screen from now on is never heard of.</summary>
    private static void LiftFingers()
    {
        _mouseFinger = null;
        for (var i = 0; i < Fingers.Count; i++) Move(Fingers[i].Finger, TouchPhase.Ended, Fingers[i].Position);
    }

    /// <summary>False where a finger would have done nothing.</summary>
    internal static bool AsFinger(ref InputEvent happened)
    {
        if (happened.Kind is not (InputKind.PointerMove or InputKind.PointerDown or InputKind.PointerUp)) return true;
        MousePlace = happened.Point;
        var presses = happened.Kind == InputKind.PointerDown;
        var isDown = Fingers.Exists(static finger => finger is { Finger: 0, IsGone: false, Phase: not TouchPhase.Ended });
        if (presses == isDown || happened.Kind != InputKind.PointerMove && happened.Button != PointerButton.Left) return false;
        var kind = presses ? InputKind.TouchDown : happened.Kind == InputKind.PointerUp ? InputKind.TouchUp : InputKind.TouchMove;
        happened = new InputEvent(kind) { Point = happened.Point };
        return true;
    }

    /// <summary>False for a finger beside the one that is the mouse.</summary>
    internal static bool AsMouse(ref InputEvent happened)
    {
        if (happened.Kind is not (InputKind.TouchDown or InputKind.TouchMove or InputKind.TouchUp)) return true;
        var begins = happened.Kind == InputKind.TouchDown;
        if (begins ? _mouseFinger != null : _mouseFinger != happened.Device) return false;
        _mouseFinger = happened.Kind == InputKind.TouchUp ? null : happened.Device;
        var kind = begins ? InputKind.PointerDown : _mouseFinger == null ? InputKind.PointerUp : InputKind.PointerMove;
        happened = new InputEvent(kind) { Point = happened.Point };
        // What it lifted off is no longer pointed at.
        if (_mouseFinger == null) Inputs.Post(new InputEvent(InputKind.PointerLeave));
        return true;
    }
}
