using System.Numerics;

namespace Engine;

/// <summary>Children in cells of one size, row by row from the top left.</summary>
public sealed class Grid : LayoutGroup
{
    public Vector2 Cell { get; set => Change(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>0 takes as many as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    private int ColumnsFor(int count)
    {
        if (Columns > 0) return Columns;
        var room = Node.Rect!.Width - Padding.Width + Spacing.X;
        return Math.Clamp((int)(room / (Cell.X + Spacing.X) + 0.001f), 1, Math.Max(count, 1));
    }

    internal override Room Measure(int axis)
    {
        var count = CollectChildren().Count;
        var columns = ColumnsFor(count);
        var cells = axis == 0 ? Math.Min(columns, count) : (count + columns - 1) / columns;
        var size = cells * (Cell[axis] + Spacing[axis]) - (cells > 0 ? Spacing[axis] : 0) + PaddingAlong(axis);
        // As many as fit means that it gets along with a single column.
        return new Room(axis == 0 && Columns == 0 ? Cell.X + Padding.Width : size, size, 0);
    }

    internal override void Place(int axis)
    {
        var children = CollectChildren();
        var columns = ColumnsFor(children.Count);
        var cells = axis == 0 ? Math.Min(columns, children.Count) : (children.Count + columns - 1) / columns;
        var used = cells * (Cell[axis] + Spacing[axis]) - Spacing[axis];
        var start = PaddingBefore(axis) + (Node.Rect!.Size[axis] - PaddingAlong(axis) - used) * ShareBefore(axis);
        for (var i = 0; i < children.Count; i++)
        {
            var cell = axis == 0 ? i % columns : i / columns;
            children[i].PlaceAlong(axis, start + cell * (Cell[axis] + Spacing[axis]), Cell[axis]);
        }
    }
}
