using System.Numerics;

namespace Engine;

public enum CanvasKind
{
    /// <summary>Covers the window.</summary>
    Overlay,

    /// <summary>Covers what a camera shows, and appears in that camera's picture.</summary>
    Camera,

    /// <summary>Stands in the world like any node; 80 units of its own make one of the world's at scale 1/80.</summary>
    World,
}

public enum CanvasScaling
{
    /// <summary>One unit is <see cref="Canvas.Factor"/> pixels.</summary>
    Fixed,

    /// <summary>The window shows <see cref="Canvas.Reference"/> units, as far as its shape allows.</summary>
    Reference,
}

/// <summary>
/// The sheet that interface is drawn on. A canvas below another one is drawn in its place by its own <see cref="Order"/>, free of
/// the masks above it: lists and hints that must lie over everything.
/// </summary>
public sealed class Canvas : Component
{
    public CanvasKind Kind { get; set; }

    /// <summary>Canvases of higher order lie above and are hit first.</summary>
    public int Order { get; set; }

    public CanvasScaling Scaling { get; set; } = CanvasScaling.Reference;

    /// <summary>Window pixels for one unit, with <see cref="CanvasScaling.Fixed"/>.</summary>
    public float Factor { get; set; } = 1;

    /// <summary>At 1280×720 one art pixel is two units.</summary>
    public Vector2 Reference { get; set; } = new(1280, 720);

    /// <summary>0 keeps the reference's width, 1 its height, and between them something between.</summary>
    public float Match { get; set; } = 1;

    /// <summary>The camera that a canvas of the camera's or the world's kind is seen by; null for the main one.</summary>
    public Camera? Camera { get; set; }

    /// <summary>Its size in units.</summary>
    public Vector2 Size => Node.Rect!.Size;

    /// <summary>Window pixels for one unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    internal bool IsTop { get; private set; } = true;

    /// <summary>The nearest one on this node or above it.</summary>
    public static Canvas? Of(Node node)
    {
        for (var above = node; above != null; above = above.Parent)
        {
            if (above.Rect?.Canvas is { } canvas) return canvas;
        }
        return null;
    }

    /// <summary>From window pixels (origin at the top left) to the coordinates in which the canvas's nodes stand, and back.</summary>
    public Vector2 FromScreen(Vector2 pixel) => pixel;

    public Vector2 ToScreen(Vector2 point) => point;

    internal override void Attached()
    {
        var rect = Node.GetOrAdd<Rect>();
        rect.Canvas = this;
    }
}
