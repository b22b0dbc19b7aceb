using System.Numerics;

namespace Engine;

/// <summary>Tells layouts what its node needs, over what the node's other components say.</summary>
public sealed class LayoutElement : Component
{
    /// <summary>Layouts place and count the others only.</summary>
    public bool Ignored { get; set => Change(ref field, value); }

    public float? MinimumWidth { get; set => Change(ref field, value); }
    public float? MinimumHeight { get; set => Change(ref field, value); }
    public float? PreferredWidth { get; set => Change(ref field, value); }
    public float? PreferredHeight { get; set => Change(ref field, value); }
    public float? FlexibleWidth { get; set => Change(ref field, value); }
    public float? FlexibleHeight { get; set => Change(ref field, value); }

    public Vector2 Preferred
    {
        set => (PreferredWidth, PreferredHeight) = (value.X, value.Y);
    }

    internal Room? Measure(int axis, Room? own)
    {
        var (minimum, preferred, flexible) = axis == 0 ? (MinimumWidth, PreferredWidth, FlexibleWidth) : (MinimumHeight, PreferredHeight, FlexibleHeight);
        if (minimum == null && preferred == null && flexible == null) return own;
        var room = own ?? default;
        var least = minimum ?? room.Minimum;
        return new Room(least, MathF.Max(least, preferred ?? room.Preferred), flexible ?? room.Flexible);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Node != null) Layouts.Mark(Node);
    }

    internal override void Attached()
    {
        Node.GetOrAdd<Rect>().Element = this;
        Layouts.Mark(Node);
    }

    internal override void Switched(bool running) => Layouts.Mark(Node);
}
