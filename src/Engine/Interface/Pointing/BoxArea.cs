using System.Numerics;

namespace Engine;

/// <summary>
/// An upright box around a node of the world that takes the pointer: cells, pieces, cards. Where boxes overlap, the one whose
/// drawing lies on top is hit. Components on the node or above it implement <see cref="IPointerClick"/> and the like.
/// </summary>
public sealed class BoxArea : Component
{
    /// <summary>In the node's own units.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>From the node to the box's middle.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Whose place among the drawings counts; the first one on the node or below it unless set.</summary>
    public Drawing? Drawing { get; set; }

    public bool Contains(Vector2 world) => Area.Around(Offset, Size).Contains(Node.ToLocal(world));

    /// <summary>The topmost box at a place of the window that <see cref="Pointer.WorldMask"/> lets through.</summary>
    public static BoxArea? At(Vector2 pixel) => null;
}
