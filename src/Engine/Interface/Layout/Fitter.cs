using System.Numerics;

namespace Engine;

public enum Fit
{
    /// <summary>Leaves the size alone.</summary>
    None,
    Minimum,
    Preferred,
}

/// <summary>Gives its own rectangle the size that its content asks for.</summary>
public sealed class Fitter : Component
{
    public Fit Width { get; set => Change(ref field, value); }
    public Fit Height { get; set => Change(ref field, value); }

    private void Change(ref Fit field, Fit value)
    {
        field = value;
        if (Node != null) Layouts.Mark(Node);
    }

    internal override void Attached()
    {
        Node.GetOrAdd<Rect>().Fitter = this;
        Layouts.Mark(Node);
    }

    internal override void Switched(bool running) => Layouts.Mark(Node);
}

public enum AspectMode
{
    None,
    WidthSetsHeight,
    HeightSetsWidth,

    /// <summary>As large as fits into the parent.</summary>
    FitsInside,

    /// <summary>As small as covers the parent.</summary>
    Covers,
}

/// <summary>Keeps its rectangle's width and height in proportion.</summary>
public sealed class AspectFitter : Component
{
    public AspectMode Mode { get; set => Change(ref field, value); }

    /// <summary>Width by height.</summary>
    public float Ratio { get; set => Change(ref field, value); } = 1;

    internal void Apply(Rect rect, int axis)
    {
        switch (Mode)
        {
            case AspectMode.WidthSetsHeight when axis == 1: rect.Height = rect.Width / Ratio; break;
            case AspectMode.HeightSetsWidth when axis == 0: rect.Width = rect.Height * Ratio; break;
            case AspectMode.FitsInside or AspectMode.Covers when rect.Node.Parent?.Rect is { } parent:
                // Stretched anchors make it hear of its parent's changes.
                (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (Vector2.Zero, Vector2.One, Vector2.Zero);
                var wide = parent.Width > parent.Height * Ratio == (Mode == AspectMode.Covers);
                rect.Size = wide ? new Vector2(parent.Width, parent.Width / Ratio) : new Vector2(parent.Height * Ratio, parent.Height);
                break;
        }
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        if (Node != null) Layouts.Mark(Node);
    }

    internal override void Attached()
    {
        Node.GetOrAdd<Rect>().Aspect = this;
        Layouts.Mark(Node);
    }

    internal override void Switched(bool running) => Layouts.Mark(Node);
}
