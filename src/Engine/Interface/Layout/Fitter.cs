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
    public Fit Width { get; set; }
    public Fit Height { get; set; }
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
    public AspectMode Mode { get; set; }

    /// <summary>Width by height.</summary>
    public float Ratio { get; set; } = 1;
}
