using System.Numerics;

namespace Engine;

/// <summary>Lays out and draws every canvas, once a frame.</summary>
internal static class Canvases
{
    private static readonly List<Canvas> All = [];
    private static int _lastAge;

    /// <summary>From back to front: those of the world, of cameras, over the window; by order; by age.</summary>
    public static List<Canvas> InOrder
    {
        get
        {
            for (var i = 1; i < All.Count; i++)
            {
                var canvas = All[i];
                var at = i;
                for (; at > 0 && IsBehind(canvas, All[at - 1]); at--) All[at] = All[at - 1];
                All[at] = canvas;
            }
            return All;
        }
    }

    public static bool IsBehind(Canvas a, Canvas b)
    {
        var (left, right) = (Rank(a), Rank(b));
        if (left != right) return left < right;
        return a.Order != b.Order ? a.Order < b.Order : a.Age < b.Age;
    }

    private static int Rank(Canvas canvas) => Canvas.Top(canvas).Kind switch { CanvasKind.World => 0, CanvasKind.Camera => 1, _ => 2 };

    public static void Add(Canvas canvas)
    {
        canvas.Age = ++_lastAge;
        All.Add(canvas);
    }

    public static void Remove(Canvas canvas) => All.Remove(canvas);

    public static void LayOut()
    {
        foreach (var canvas in All) canvas.Fit();
        Layouts.Run();
        ScrollView.SettleAll();
        Pointer.Follow();
    }

    /// <summary>Those that lie above the world in the window.</summary>
    public static void Draw(Painter painter)
    {
        foreach (var canvas in InOrder)
        {
            var top = Canvas.Top(canvas);
            if (top.Camera?.Target != null && top.Kind != CanvasKind.Overlay) continue;
            var view = Matrix3x2.Identity;
            if (top.Kind == CanvasKind.World)
            {
                if ((top.Camera ?? Camera.Main) is not { } camera || (camera.Sees & 1u << top.Node.Layer) == 0) continue;
                view = ViewOf(camera);
            }
            new CanvasPainter(painter, view).Draw(canvas);
        }
    }

    public static bool Any(Camera camera)
    {
        foreach (var canvas in All)
        {
            if (canvas.Camera == camera) return true;
        }
        return false;
    }

    /// <summary>Those that are part of a camera's own picture.</summary>
    public static void Draw(Painter painter, Camera camera, in Matrix3x2 worldToPixels)
    {
        foreach (var canvas in InOrder)
        {
            var top = Canvas.Top(canvas);
            if (top.Camera != camera || top.Kind == CanvasKind.Overlay) continue;
            new CanvasPainter(painter, top.Kind == CanvasKind.World ? worldToPixels : Matrix3x2.Identity).Draw(canvas);
        }
    }

    /// <summary>From the world to window pixels, origin at the bottom left.</summary>
    private static Matrix3x2 ViewOf(Camera camera)
    {
        Vector2 At(Vector2 point)
        {
            var pixel = camera.WorldToScreen(point);
            return new Vector2(pixel.X, Graphics.WindowSize.Y - pixel.Y);
        }
        var origin = At(Vector2.Zero);
        var (right, up) = (At(Vector2.UnitX) - origin, At(Vector2.UnitY) - origin);
        return new Matrix3x2(right.X, right.Y, up.X, up.Y, origin.X, origin.Y);
    }

    public static void Reset()
    {
        All.Clear();
        Canvas.WindowFactor = 0;
        Layouts.Reset();
        Pointer.Reset();
        BoxArea.ForgetAll();
        Selectable.ForgetAll();
        ScrollView.ForgetAll();
        Focus.Reset();
    }
}
