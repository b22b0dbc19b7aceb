using System.Numerics;

namespace Engine;

/// <summary>Finds what lies on top at a place of the window.</summary>
internal static class Hits
{
    public static Graphic? At(Vector2 pixel)
    {
        var canvases = Canvases.InOrder;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            var top = Canvas.Top(canvas);
            if (top.Kind != CanvasKind.Overlay && top.Camera?.Target != null || canvas.Node.IsGone || !LetsThrough(canvas.Node.Parent)) continue;
            if (Find(canvas.Node, canvas, canvas.FromScreen(pixel)) is { } graphic) return graphic;
        }
        return null;
    }

    private static bool LetsThrough(Node? above)
    {
        for (; above != null; above = above.Parent)
        {
            if (above.Rect?.Group is { IsRunning: true, TakesHits: false }) return false;
        }
        return true;
    }

    private static Graphic? Find(Node node, Canvas canvas, Vector2 point)
    {
        var rect = node.Rect;
        if (rect != null)
        {
            if (rect.Canvas is { IsRunning: true } other && other != canvas) return null;
            if (rect.Group is { IsRunning: true, TakesHits: false }) return null;
        }
        if (rect?.Mask is not { IsRunning: true } mask || mask.Edges.Inside(rect.Area).Contains(ToLocal(node, point)))
        {
            var children = node.ChildList;
            for (var i = children.Count - 1; i >= 0; i--)
            {
                if (children[i] is { Active: true, IsGone: false } child && Find(child, canvas, point) is { } found) return found;
            }
        }
        return rect?.Graphic is { IsRunning: true, IsGone: false, TakesHits: true } graphic && graphic.Hits(ToLocal(node, point)) ? graphic : null;
    }

    private static Vector2 ToLocal(Node node, Vector2 point)
    {
        var world = node.World;
        return world is { M12: 0, M21: 0 } && world.M11 != 0 && world.M22 != 0
            ? new Vector2((point.X - world.M31) / world.M11, (point.Y - world.M32) / world.M22)
            : node.ToLocal(point);
    }
}
