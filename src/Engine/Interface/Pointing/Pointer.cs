using System.Numerics;

namespace Engine;

/// <summary>
/// The mouse and the fingers: where they are, what they are over, and what they tell the components there. The interface is hit
/// before the world; there, the topmost drawing is.
/// </summary>
public static class Pointer
{
    /// <summary>In window pixels from the top left.</summary>
    public static Vector2 Position { get; private set; }

    /// <summary>What the mouse is over, in the interface or the world.</summary>
    public static Node? Over { get; private set; }

    /// <summary>Whether the interface lies under the mouse.</summary>
    public static bool IsOverInterface { get; private set; }

    /// <summary>The object layers of the world that can be hit; the interface is hit in any case.</summary>
    public static uint WorldMask { get; set; } = Layers.All;

    /// <summary>Whether the system's arrow, or the <see cref="Cursor"/>, is shown.</summary>
    public static bool Visible { get; set; } = true;

    /// <summary>The picture of the mouse; null is the system's arrow.</summary>
    public static Sprite? Cursor { get; set; }

    /// <summary>The cursor's pixel that points, from its top left.</summary>
    public static Vector2 CursorHotSpot { get; set; }

    /// <summary>What lies at a place of the window: the topmost graphic that takes hits, else the topmost box in the world.</summary>
    public static Node? At(Vector2 pixel) => InterfaceAt(pixel)?.Node ?? BoxArea.At(pixel)?.Node;

    /// <summary>The topmost graphic there that takes hits.</summary>
    public static Graphic? InterfaceAt(Vector2 pixel) => null;

    internal static void Reset()
    {
        (Position, Over, IsOverInterface, WorldMask, Visible, Cursor, CursorHotSpot) = (default, null, false, Layers.All, true, null, default);
    }
}
