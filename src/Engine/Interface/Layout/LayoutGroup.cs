namespace Engine;

/// <summary>How much room something asks a layout for, along one axis.</summary>
/// <param name="Flexible">Its share of room that is left over; 0 takes none.</param>
public readonly record struct Room(float Minimum, float Preferred, float Flexible);

/// <summary>Places the rectangles directly below its node. Switched off, it leaves them where they are.</summary>
public abstract class LayoutGroup : Component
{
    private readonly List<Rect> _children = [];

    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children stand when they don't need all the room.</summary>
    public Alignment Alignment { get; set => Change(ref field, value); }

    /// <summary>Axis 0 goes right, 1 up.</summary>
    internal abstract Room Measure(int axis);

    internal abstract void Place(int axis);

    private protected float PaddingAlong(int axis) => axis == 0 ? Padding.Width : Padding.Height;

    private protected float PaddingBefore(int axis) => axis == 0 ? Padding.Left : Padding.Top;

    /// <summary>How much of the room that is left over goes before the children: from the left, or from the top.</summary>
    private protected float ShareBefore(int axis) => axis == 0 ? Alignment.Across : 1 - Alignment.Up;

    private protected List<Rect> CollectChildren()
    {
        _children.Clear();
        foreach (var child in Node.ChildList)
        {
            if (child is { Active: true, IsGone: false, Rect: { } rect } && rect.Element is not { Enabled: true, IsGone: false, Ignored: true }) _children.Add(rect);
        }
        return _children;
    }

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Node != null) Layouts.Mark(Node);
    }

    internal override void Attached()
    {
        Node.GetOrAdd<Rect>().Layout = this;
        Layouts.Mark(Node);
    }

    internal override void Switched(bool running) => Layouts.Mark(Node);
}
