using System.Numerics;

namespace Engine;

/// <summary>
/// An upright box around a node of the world that takes the pointer: cells, pieces, cards. Where boxes overlap, the one whose
/// drawing lies on top is hit. Components on the node or above it implement <see cref="IPointerClick"/> and the like; a
/// <see cref="Button"/> beside it also serves keys and pads. What rises under the pointer stands on a child, or its box slips away.
/// </summary>
public sealed class BoxArea : Component
{
    private static readonly List<BoxArea> All = [];

    private Drawing? _found;

    /// <summary>In the node's own units.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>From the node to the box's middle.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Whose place among the drawings counts; the first one on the node or below it unless set.</summary>
    public Drawing? Drawing
    {
        get
        {
            if (_found is null or { IsGone: true }) _found = Node.GetInChildren<Drawing>();
            return _found;
        }
        set => _found = value;
    }

    /// <summary>The box in the node's own coordinates.</summary>
    public Area Area => Area.Around(Offset, Size);

    public bool Contains(Vector2 world) => Area.Contains(Node.ToLocal(world));

    /// <summary>The topmost box at a place of the window that <see cref="Pointer.WorldMask"/> lets through.</summary>
    public static BoxArea? At(Vector2 pixel)
    {
        if (Camera.Main is not { } camera) return null;
        var point = camera.ScreenToWorld(pixel);
        var mask = Pointer.WorldMask & camera.Sees;
        BoxArea? top = null;
        foreach (var box in All)
        {
            if (box.IsGone || (mask & 1u << box.Node.Layer) == 0 || !box.Contains(point)) continue;
            if (top == null || box.LiesAbove(top)) top = box;
        }
        return top;
    }

    private bool LiesAbove(BoxArea other)
    {
        if (Drawing is { } own && other.Drawing is { } its) return DrawingOrder.IsAbove(own, its);
        return Drawing != null || other.Drawing == null && Node.Position.Z <= other.Node.Position.Z;
    }

    internal static void ForgetAll() => All.Clear();

    internal override void Switched(bool running)
    {
        if (running) All.Add(this);
        else All.Remove(this);
    }
}
