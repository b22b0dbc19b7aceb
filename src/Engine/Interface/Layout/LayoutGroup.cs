using System.Numerics;

namespace Engine;

/// <summary>Places the rectangles directly below its node. Switched off, it leaves them where they are.</summary>
public abstract class LayoutGroup : Component, IMeasured
{
    public Edges Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children stand when they don't need all the room.</summary>
    public Alignment Alignment { get; set => Change(ref field, value); }

    public abstract Room MeasureWidth();

    public abstract Room MeasureHeight();

    internal abstract void PlaceAcross();

    internal abstract void PlaceUp();

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Node != null) Layouts.Mark(Node);
    }

    internal override void Attached()
    {
        Node.GetOrAdd<Rect>();
        Layouts.Mark(Node);
    }

    internal override void Switched(bool running) => Layouts.Mark(Node);
}

/// <summary>What rows and columns have in common.</summary>
public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set => Change(ref field, value); }

    /// <summary>Gives the children the width that they ask for; off keeps what they have.</summary>
    public bool SetsWidth { get; set => Change(ref field, value); } = true;

    public bool SetsHeight { get; set => Change(ref field, value); } = true;

    /// <summary>Shares out room that is left over, even among children that ask for none.</summary>
    public bool ExpandsWidth { get; set => Change(ref field, value); }

    public bool ExpandsHeight { get; set => Change(ref field, value); }

    /// <summary>Puts the last child first.</summary>
    public bool Reversed { get; set => Change(ref field, value); }

    public override Room MeasureWidth() => default;

    public override Room MeasureHeight() => default;

    internal override void PlaceAcross() { }

    internal override void PlaceUp() { }
}

/// <summary>Children side by side, from the left.</summary>
public sealed class Row : LineLayout;

/// <summary>Children below each other, from the top.</summary>
public sealed class Column : LineLayout;

/// <summary>Children in cells of one size, row by row from the top left.</summary>
public sealed class Grid : LayoutGroup
{
    public Vector2 Cell { get; set => Change(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>0 takes as many as fit.</summary>
    public int Columns { get; set => Change(ref field, value); }

    public override Room MeasureWidth() => default;

    public override Room MeasureHeight() => default;

    internal override void PlaceAcross() { }

    internal override void PlaceUp() { }
}
