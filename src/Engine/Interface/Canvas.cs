using System.Numerics;

namespace Engine;

public enum CanvasKind
{
    /// <summary>Covers the window.</summary>
    Overlay,

    /// <summary>Covers a camera's picture and is part of it.</summary>
    Camera,

    /// <summary>Stands in the world like any node; a scale of 1/80 makes its pixels those of the world.</summary>
    World,
}

public enum CanvasScaling
{
    /// <summary>One unit is <see cref="Canvas.Factor"/> pixels.</summary>
    Fixed,

    /// <summary>One art pixel, as large as those of the world, is two units. A window of 16:9 shows 1280×720 units, any other one more in one direction.</summary>
    Page,
}

/// <summary>
/// The sheet that interface is drawn on. A canvas below another one covers its parent until it is placed, and is drawn by its own
/// <see cref="Order"/>, free of the masks above it: lists, hints and questions that must lie over everything.
/// </summary>
public sealed class Canvas : Component
{
    public CanvasKind Kind { get; set; }

    /// <summary>Canvases of higher order lie above and are hit first.</summary>
    public int Order { get; set; }

    public CanvasScaling Scaling { get; set; } = CanvasScaling.Page;

    /// <summary>Pixels for one unit, with <see cref="CanvasScaling.Fixed"/>.</summary>
    public float Factor { get; set; } = 1;

    /// <summary>Window pixels for one unit of every canvas over the window that is scaled by the page; 0 leaves that to the picture.</summary>
    public static float WindowFactor { get; set; }

    /// <summary>The camera whose picture shows it; null for the main one. An overlay has none.</summary>
    public Camera? Camera { get; set; }

    /// <summary>Its size in units.</summary>
    public Vector2 Size
    {
        get
        {
            Fit();
            return Node.Rect!.Size;
        }
    }

    /// <summary>Window pixels for one unit.</summary>
    public float PixelsPerUnit
    {
        get
        {
            var scale = Canvas.Top(this).Node.Scale.Y;
            return Kind == CanvasKind.World ? scale * Graphics.PixelScale * Sprite.ArtPixelsPerUnit : scale;
        }
    }

    /// <summary>No other canvas lies above it in the tree: it rules its own rectangle.</summary>
    internal bool IsTop => Node.Parent == null || Of(Node.Parent) == null;

    internal int Age { get; set; }

    /// <summary>The nearest one on this node or above it.</summary>
    public static Canvas? Of(Node? node)
    {
        for (; node != null; node = node.Parent)
        {
            if (node.Rect?.Canvas is { } canvas) return canvas;
        }
        return null;
    }

    /// <summary>Whether it hides that one and is hit before it; null is what lies in the world.</summary>
    public bool LiesOver(Canvas? other) => other == null || Canvases.IsBehind(other, this);

    internal static Canvas Top(Canvas canvas)
    {
        while (Of(canvas.Node.Parent) is { } above) canvas = above;
        return canvas;
    }

    /// <summary>From window pixels (origin at the top left) to the coordinates in which the canvas's nodes stand, and back.</summary>
    public Vector2 FromScreen(Vector2 pixel)
    {
        var top = Top(this);
        return top.Kind == CanvasKind.World
            ? (top.Camera ?? Camera.Main)?.ScreenToWorld(pixel) ?? Vector2.Zero
            : new Vector2(pixel.X, Graphics.WindowSize.Y - pixel.Y);
    }

    public Vector2 ToScreen(Vector2 point)
    {
        var top = Top(this);
        return top.Kind == CanvasKind.World
            ? (top.Camera ?? Camera.Main)?.WorldToScreen(point) ?? Vector2.Zero
            : new Vector2(point.X, Graphics.WindowSize.Y - point.Y);
    }

    /// <summary>Takes the size of what it covers. A canvas in the world and one below another keep their own.</summary>
    internal void Fit()
    {
        if (Kind == CanvasKind.World || !IsTop) return;
        var picture = Kind == CanvasKind.Camera && Camera?.Target is { } target ? new Vector2(target.Width, target.Height) : Graphics.WindowSize;
        var scale = Scaling == CanvasScaling.Fixed ? Factor : WindowFactor > 0 && Kind == CanvasKind.Overlay ? WindowFactor : Graphics.WholeScaleOf(picture) / Image.UnitsPerTexel;
        var rescaled = Node.LocalScale.X != scale;
        Node.LocalScale = new Vector2(scale);
        Node.Rect!.Drive(picture / scale);
        Node.Position2 = picture * Node.Rect.Pivot;
        if (rescaled) MeasureTexts(Node);
    }

    /// <summary>Letters come in whole pixels, so at another scale they take more or less room.</summary>
    private static void MeasureTexts(Node node)
    {
        if (node.Rect?.Graphic is Label) Layouts.Mark(node);
        foreach (var child in node.ChildList) MeasureTexts(child);
    }

    internal override void Attached()
    {
        var isBare = Node.Rect == null;
        Node.GetOrAdd<Rect>().Canvas = this;
        if (isBare && !IsTop) Node.Rect!.Fill();
        Fit();
    }

    internal override void Switched(bool running)
    {
        if (running) Canvases.Add(this);
        else Canvases.Remove(this);
    }
}
