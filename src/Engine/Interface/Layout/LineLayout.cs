namespace Engine;

/// <summary>What rows and columns have in common.</summary>
public abstract class LineLayout : LayoutGroup
{
    private protected abstract int Main { get; }

    public float Spacing { get; set => Change(ref field, value); }

    /// <summary>On unless switched off: gives the children the width that they ask for, instead of leaving them what they have.</summary>
    public bool SetsWidth { get; set => Change(ref field, value); } = true;

    public bool SetsHeight { get; set => Change(ref field, value); } = true;

    /// <summary>Shares out room that is left over, even among children that ask for none; in a column, makes all of them as wide as it is.</summary>
    public bool ExpandsWidth { get; set => Change(ref field, value); }

    public bool ExpandsHeight { get; set => Change(ref field, value); }

    /// <summary>Puts the last child first.</summary>
    public bool Reversed { get; set => Change(ref field, value); }

    private Room Ask(Rect child, int axis)
    {
        var room = (axis == 0 ? SetsWidth : SetsHeight) ? Layouts.Measure(child, axis) : new Room(child.Size[axis], child.Size[axis], 0);
        return (axis == 0 ? ExpandsWidth : ExpandsHeight) && room.Flexible < 1 ? room with { Flexible = 1 } : room;
    }

    internal override Room Measure(int axis)
    {
        Room all = default;
        var children = CollectChildren();
        foreach (var child in children)
        {
            var room = Ask(child, axis);
            all = axis == Main
                ? new Room(all.Minimum + room.Minimum, all.Preferred + room.Preferred, all.Flexible + room.Flexible)
                : new Room(MathF.Max(all.Minimum, room.Minimum), MathF.Max(all.Preferred, room.Preferred), MathF.Max(all.Flexible, room.Flexible));
        }
        var extra = PaddingAlong(axis) + (axis == Main ? Spacing * Math.Max(children.Count - 1, 0) : 0);
        return all with { Minimum = all.Minimum + extra, Preferred = all.Preferred + extra };
    }

    internal override void Place(int axis)
    {
        if (axis == Main) PlaceInLine(axis);
        else PlaceBeside(axis);
    }

    private void PlaceInLine(int axis)
    {
        var all = Measure(axis);
        var children = CollectChildren();
        var size = Node.Rect!.Size[axis];
        var left = size - all.Preferred;
        var squeeze = left >= 0 || all.Preferred <= all.Minimum ? 0 : Math.Min(1, -left / (all.Preferred - all.Minimum));
        var share = left > 0 && all.Flexible > 0 ? left / all.Flexible : 0;
        var at = PaddingBefore(axis) + (left > 0 && share == 0 ? left * ShareBefore(axis) : 0);
        var sets = axis == 0 ? SetsWidth : SetsHeight;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[Reversed ? children.Count - 1 - i : i];
            var room = Ask(child, axis);
            var slot = room.Preferred - (room.Preferred - room.Minimum) * squeeze + room.Flexible * share;
            var own = sets ? slot : child.Size[axis];
            child.PlaceAlong(axis, at + (slot - own) * ShareBefore(axis), own);
            at += slot + Spacing;
        }
    }

    private void PlaceBeside(int axis)
    {
        var available = Node.Rect!.Size[axis] - PaddingAlong(axis);
        var sets = axis == 0 ? SetsWidth : SetsHeight;
        foreach (var child in CollectChildren())
        {
            var room = Ask(child, axis);
            var own = !sets ? child.Size[axis] : room.Flexible > 0 ? MathF.Max(room.Minimum, available) : Math.Clamp(available, room.Minimum, room.Preferred);
            child.PlaceAlong(axis, PaddingBefore(axis) + (available - own) * ShareBefore(axis), own);
        }
    }
}

/// <summary>Children side by side, from the left.</summary>
public sealed class Row : LineLayout
{
    /// <summary>Puts them below each other, as a column does: for places that are too narrow.</summary>
    public bool Stacked { get; set => Change(ref field, value); }

    private protected override int Main => Stacked ? 1 : 0;
}

/// <summary>Children below each other, from the top.</summary>
public sealed class Column : LineLayout
{
    private protected override int Main => 1;
}
