using System.Runtime.CompilerServices;

namespace Engine;

public enum Direction
{
    Left,
    Right,
    Up,
    Down,
}

public interface ISelect { void OnSelect(); }

public interface IDeselect { void OnDeselect(); }

/// <summary>Enter, Space or the pad's south button on what is selected.</summary>
public interface ISubmit { void OnSubmit(); }

/// <summary>Escape or the pad's east button, for whatever is selected here or below. False passes it on to the next one above.</summary>
public interface ICancel { bool OnCancel(); }

/// <summary>A step on what is selected. False moves the selection to the neighbour.</summary>
public interface IMove { bool OnMove(Direction direction); }

/// <summary>
/// The one selected node, mostly a control's, which keys and pads work on. What no listener of <see cref="Input"/> wants moves the
/// selection, submits and cancels; a game that routes its pad itself switches that off and calls the same methods.
/// </summary>
public static class Focus
{
    private const float FirstRepeat = 0.4f;
    private const float NextRepeat = 0.12f;
    private const float StickPress = 0.5f;

    private static Direction? _held;
    private static double _repeatAt;

    public static Node? Selected { get; private set; }

    /// <summary>Whether arrow keys, Enter and Escape reach the selected control by themselves.</summary>
    public static bool FollowsKeys { get; set; } = true;

    /// <summary>The same for pads.</summary>
    public static bool FollowsPads { get; set; } = true;

    public static event Action<Node?>? Changed;

    /// <summary>Null selects nothing.</summary>
    [OverloadResolutionPriority(1)]
    public static void Select(Node? node)
    {
        if (node is { IsGone: true }) node = null;
        if (node == Selected) return;
        var old = Selected;
        Selected = node;
        if (old != null)
        {
            foreach (var component in old.ComponentList.ToArray()) (component as IDeselect)?.OnDeselect();
        }
        // Whoever was told may have selected something else.
        if (node != null && Selected == node)
        {
            foreach (var component in node.ComponentList.ToArray()) (component as ISelect)?.OnSelect();
        }
        Changed?.Invoke(Selected);
    }

    public static void Select(Component? component) => Select(component?.Node);

    /// <summary>Steps on the selected control or to its neighbour; with nothing selected, to the first control. False when nothing moved.</summary>
    public static bool Move(Direction direction)
    {
        if (Selected is not { } node) return Reveal(Selectable.First());
        var control = node.Get<Selectable>();
        // One that can no longer be used, like a card that was played, is still the place to go on from.
        if (control is { CanBeUsed: false }) return Reveal(control.Neighbour(direction) ?? Selectable.First());
        foreach (var component in node.ComponentList.ToArray())
        {
            if (component is IMove step && component.IsRunning && step.OnMove(direction)) return true;
        }
        return Reveal(control == null ? Selectable.First() : control.Neighbour(direction));
    }

    public static bool Submit()
    {
        var told = false;
        if (Selected is not { } node || node.Get<Selectable>() is { CanBeUsed: false }) return false;
        foreach (var component in node.ComponentList.ToArray())
        {
            if (component is not ISubmit submitted || !component.IsRunning) continue;
            submitted.OnSubmit();
            told = true;
        }
        return told;
    }

    /// <summary>
    /// Asks the selected control, then everything above it; with nothing selected, the first control, so that a question can be left
    /// after a click beside it. False when nobody had a use for it.
    /// </summary>
    public static bool Cancel()
    {
        for (var node = Selected ?? Selectable.First()?.Node; node != null; node = node.Parent)
        {
            foreach (var component in node.ComponentList.ToArray())
            {
                if (component is ICancel cancelled && component.IsRunning && cancelled.OnCancel()) return true;
            }
        }
        return false;
    }

    private static bool Reveal(Selectable? control)
    {
        if (control == null) return false;
        Pointer.Rest();
        Select(control.Node);
        for (var node = control.Node.Parent; node != null; node = node.Parent) node.Get<ScrollView>()?.Reveal(control.Node.Rect!);
        return true;
    }

    /// <summary>Whether the key had a meaning for the interface.</summary>
    internal static bool Key(Key key, bool repeated)
    {
        if (!FollowsKeys) return false;
        return key switch
        {
            Engine.Key.Left => Move(Direction.Left),
            Engine.Key.Right => Move(Direction.Right),
            Engine.Key.Up => Move(Direction.Up),
            Engine.Key.Down => Move(Direction.Down),
            Engine.Key.Enter or Engine.Key.Space when !repeated => Submit(),
            Engine.Key.Escape when !repeated => Cancel(),
            _ => false,
        };
    }

    internal static bool Pad(PadButton button)
    {
        if (!FollowsPads) return false;
        return button switch
        {
            PadButton.Left => Begin(Direction.Left),
            PadButton.Right => Begin(Direction.Right),
            PadButton.Up => Begin(Direction.Up),
            PadButton.Down => Begin(Direction.Down),
            PadButton.South => Submit(),
            PadButton.East => Cancel(),
            _ => false,
        };
    }

    private static bool Begin(Direction direction)
    {
        (_held, _repeatAt) = (direction, Clocks.Unscaled.Seconds + FirstRepeat);
        return Move(direction);
    }

    /// <summary>A direction that is held steps on, first after a pause. The left stick counts as the four buttons.</summary>
    internal static void RepeatPad()
    {
        if (!FollowsPads) return;
        var stick = StickDirection();
        if (_held is { } direction && (stick == direction || Input.IsHeld(ButtonOf(direction))))
        {
            if (Clocks.Unscaled.Seconds < _repeatAt) return;
            _repeatAt = Clocks.Unscaled.Seconds + NextRepeat;
            Move(direction);
            return;
        }
        _held = null;
        if (stick is { } begun) Begin(begun);
    }

    private static PadButton ButtonOf(Direction direction) => direction switch
    {
        Direction.Left => PadButton.Left,
        Direction.Right => PadButton.Right,
        Direction.Up => PadButton.Up,
        _ => PadButton.Down,
    };

    private static Direction? StickDirection()
    {
        var stick = Input.LeftStick;
        if (stick.Length() < StickPress) return null;
        return MathF.Abs(stick.X) > MathF.Abs(stick.Y)
            ? stick.X < 0 ? Direction.Left : Direction.Right
            : stick.Y < 0 ? Direction.Down : Direction.Up;
    }

    internal static void Reset() => (Selected, FollowsKeys, FollowsPads, Changed, _held) = (null, true, true, null, null);
}
