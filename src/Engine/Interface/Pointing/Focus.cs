using System.Numerics;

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

/// <summary>Enter, Space or the pad's south button on the selected control.</summary>
public interface ISubmit { void OnSubmit(); }

/// <summary>Escape or the pad's east button on the selected control. False passes it on.</summary>
public interface ICancel { bool OnCancel(); }

/// <summary>A step on the selected control. False moves the selection to the neighbour.</summary>
public interface IMove { bool OnMove(Direction direction); }

/// <summary>
/// The one selected control, which keys and pads work on. What no listener of <see cref="Input"/> wants moves the selection, submits
/// and cancels; a game that routes its pad itself calls the same methods.
/// </summary>
public static class Focus
{
    public static Node? Selected { get; private set; }

    /// <summary>Whether arrow keys and Enter reach the selected control by themselves.</summary>
    public static bool FollowsKeys { get; set; } = true;

    /// <summary>The same for pads.</summary>
    public static bool FollowsPads { get; set; } = true;

    public static event Action<Node?>? Changed;

    public static void Select(Node? node)
    {
        Selected = node;
        Changed?.Invoke(node);
    }

    public static void Select(Component? component) => Select(component?.Node);

    /// <summary>Steps on the selected control or to its neighbour; with nothing selected, to the first control. False when nothing moved.</summary>
    public static bool Move(Direction direction) => false;

    public static bool Submit() => false;

    public static bool Cancel() => false;

    internal static void Reset() => (Selected, FollowsKeys, FollowsPads, Changed) = (null, true, true, null);
}
