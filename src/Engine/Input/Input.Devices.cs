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
public readonly record struct Touch(long Finger, TouchPhase Phase, Vector2 Position);

public static partial class Input
{
    private static readonly HashSet<(long, PadButton)> PadButtons = [];
    private static readonly Dictionary<(long, PadAxis), float> Axes = [];
    private static readonly List<Pad> Plugged = [];
    private static readonly List<Touch> Fingers = [];

    /// <summary>The pads that are plugged in, the one used last first.</summary>
    public static IReadOnlyList<Pad> Pads => Plugged;

    /// <summary>The fingers on the screen, and those that left it in this frame.</summary>
    public static IReadOnlyList<Touch> Touches => Fingers;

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
            // A finger that came and moved within one frame has begun; one that left within it has ended.
            if (Fingers[i].Finger != finger) continue;
            Fingers[i] = new Touch(finger, Fingers[i].Phase == TouchPhase.Began && phase == TouchPhase.Moved ? TouchPhase.Began : phase, position);
        }
    }

    private static void AgeTouches()
    {
        for (var i = Fingers.Count - 1; i >= 0; i--)
        {
            if (Fingers[i].Phase == TouchPhase.Ended) Fingers.RemoveAt(i);
            else Fingers[i] = Fingers[i] with { Phase = TouchPhase.Stayed };
        }
    }
}
