using System.Numerics;

namespace Engine;

/// <summary>Draws one canvas: parents before children, in their order.</summary>
internal readonly struct CanvasPainter(Painter painter, Matrix3x2 view)
{
    private readonly bool _isPlain = view.IsIdentity;

    public void Draw(Canvas canvas)
    {
        var opacity = 1f;
        for (var above = canvas.Node.Parent; above != null; above = above.Parent)
        {
            if (above.Rect?.Group is { IsRunning: true } group) opacity *= group.Opacity;
        }
        Draw(canvas.Node, canvas, opacity, null);
    }

    public void Draw(Node node, Canvas canvas) => Draw(node, canvas, 1, null);

    private void Draw(Node node, Canvas canvas, float opacity, Area? clip)
    {
        if (node.Rect is { } rect)
        {
            if (rect.Canvas is { IsRunning: true } other && other != canvas) return;
            if (rect.Group is { IsRunning: true } group) opacity *= group.Opacity;
            if (opacity <= 0) return;
            if (rect.Graphic is { IsRunning: true } graphic && graphic.Color.A > 0) Draw(graphic, rect, opacity, clip);
            if (rect.Mask is { IsRunning: true } mask)
            {
                var window = mask.Edges.Inside(rect.Area).Transform(PixelsOf(node));
                var (min, max) = (Round(window.Min), Round(window.Max));
                var inside = Area.Between(min, Vector2.Max(min, max));
                clip = clip is { } outer ? outer.Intersect(inside) : inside;
                if (clip is { Width: <= 0 } or { Height: <= 0 }) return;
            }
        }
        var children = node.ChildList;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i] is { Active: true, IsGone: false } child) Draw(child, canvas, opacity, clip);
        }
    }

    private Matrix3x2 PixelsOf(Node node) => _isPlain ? node.World : node.World * view;

    private void Draw(Graphic graphic, Rect rect, float opacity, Area? clip)
    {
        var transform = PixelsOf(graphic.Node);
        if (clip is { } area && !graphic.Reach(rect.Area).Transform(transform).Overlaps(area)) return;
        if (transform is { M12: 0, M21: 0 }) transform = graphic.Snap(transform, rect.Area);
        try
        {
            graphic.Draw(painter, transform, opacity, clip);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{graphic} could not be drawn");
            graphic.Enabled = false;
        }
    }

    internal static Vector2 Round(Vector2 place) => new(MathF.Floor(place.X + 0.5f), MathF.Floor(place.Y + 0.5f));
}
