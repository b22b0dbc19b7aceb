using System.Numerics;

namespace Engine;

/// <summary>One pointer's doings, handed to the components it concerns. The same object comes again: don't keep it.</summary>
public sealed class PointerEvent
{
    /// <summary>The mouse is −1, fingers count from 0.</summary>
    public int Pointer { get; internal set; }

    public PointerButton Button { get; internal set; }

    /// <summary>In window pixels from the top left.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Where the button went down.</summary>
    public Vector2 PressedAt { get; internal set; }

    /// <summary>How far it moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Notches of the wheel, y up.</summary>
    public Vector2 Scroll { get; internal set; }

    public bool IsDragging { get; internal set; }

    /// <summary>What the pointer is over: the graphic's or the box's node, which may lie below the one that is told.</summary>
    public Node? Over { get; internal set; }

    /// <summary>Where in the world it is, as the main camera shows it.</summary>
    public Vector2 WorldPosition => Camera.Main?.ScreenToWorld(Position) ?? Vector2.Zero;

    /// <summary>Keeps the press that goes on from ending in a click.</summary>
    public void VoidClick() => ClickIsVoid = true;

    internal bool ClickIsVoid { get; set; }
}

// What a component implements to be told. The nearest one above what was hit is told; enter and exit go to all above it.

public interface IPointerEnter { void OnPointerEnter(PointerEvent pointer); }

/// <summary>Also told when the hovered thing is hidden or destroyed.</summary>
public interface IPointerExit { void OnPointerExit(PointerEvent pointer); }

/// <summary>Told in every frame in which the pointer stays.</summary>
public interface IPointerOver { void OnPointerOver(PointerEvent pointer); }

public interface IPointerDown { void OnPointerDown(PointerEvent pointer); }

/// <summary>Told to whoever was pressed, wherever the button is let go.</summary>
public interface IPointerUp { void OnPointerUp(PointerEvent pointer); }

/// <summary>Pressed and let go over the same thing, with any button: see <see cref="PointerEvent.Button"/>.</summary>
public interface IPointerClick { void OnPointerClick(PointerEvent pointer); }

public interface IDragBegin { void OnDragBegin(PointerEvent pointer); }

public interface IDrag { void OnDrag(PointerEvent pointer); }

public interface IDragEnd { void OnDragEnd(PointerEvent pointer); }

public interface IScroll { void OnScroll(PointerEvent pointer); }
