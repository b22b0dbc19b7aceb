namespace Engine;

/// <summary>Arranges what changed, once a frame, from the outermost layout that it can matter to.</summary>
internal static class Layouts
{
    private const int MaximumRounds = 20;

    private static readonly List<Rect> Marked = [];
    private static Rect? _running;

    /// <summary>Something about this node changed that layouts above it, or its own, go by.</summary>
    public static void Mark(Node node)
    {
        if (Outermost(node) is not { } rect || rect.AwaitsLayout || rect == _running) return;
        rect.AwaitsLayout = true;
        Marked.Add(rect);
    }

    private static Rect? Outermost(Node node)
    {
        var found = Arranges(node) ? node : null;
        for (var above = node.Parent; above != null && Arranges(above); above = above.Parent) found = above;
        return found?.Rect;
    }

    private static bool Arranges(Node node) => node.Rect is { } rect
        && (rect.Layout is { Enabled: true, IsGone: false } || rect.Fitter is { Enabled: true, IsGone: false } || rect.Aspect is { Enabled: true, IsGone: false });

    public static void Run()
    {
        for (var round = 0; Marked.Count > 0; round++)
        {
            if (round == MaximumRounds)
            {
                Log.Once($"The layout of {Marked[0].Node.Path} never comes to rest.");
                foreach (var rect in Marked) rect.AwaitsLayout = false;
                Marked.Clear();
                return;
            }
            var count = Marked.Count;
            for (var i = 0; i < count; i++)
            {
                Marked[i].AwaitsLayout = false;
                if (!Marked[i].IsGone && Marked[i].Node.ActiveInTree) Arrange(Marked[i]);
            }
            Marked.RemoveRange(0, count);
        }
    }

    /// <summary>At once, on inactive nodes, too.</summary>
    public static void Now(Rect rect)
    {
        Arrange(Outermost(rect.Node) ?? rect);
        ArrangeBelow(rect.Node);
        Run();
    }

    private static void ArrangeBelow(Node node)
    {
        foreach (var child in node.ChildList)
        {
            if (child.IsGone || !child.Active) continue;
            if (Arranges(child) && !Arranges(node)) Arrange(child.Rect!);
            ArrangeBelow(child);
        }
    }

    private static void Arrange(Rect rect)
    {
        var outer = _running;
        _running = rect;
        try
        {
            Along(rect, 0);
            Along(rect, 1);
        }
        finally
        {
            _running = outer;
        }
    }

    /// <summary>Widths first, all the way down, since heights of texts depend on them.</summary>
    private static void Along(Rect rect, int axis)
    {
        if (rect.Fitter is { Enabled: true, IsGone: false } fitter && (axis == 0 ? fitter.Width : fitter.Height) is var fit and not Fit.None)
        {
            var room = Measure(rect, axis);
            var size = rect.Size;
            size[axis] = fit == Fit.Minimum ? room.Minimum : room.Preferred;
            rect.Size = size;
        }
        if (rect.Aspect is { Enabled: true, IsGone: false } aspect) aspect.Apply(rect, axis);
        if (rect.Layout is { Enabled: true, IsGone: false } layout) layout.Place(axis);
        foreach (var child in rect.Node.ChildList)
        {
            if (child is { Active: true, IsGone: false, Rect: { } below } && Arranges(child)) Along(below, axis);
        }
    }

    /// <summary>What a rectangle asks for: by its layout element, else by its layout, else by what it shows. Whatever asks for nothing keeps its size.</summary>
    public static Room Measure(Rect rect, int axis)
    {
        Room? wish = null;
        if (rect.Layout is { Enabled: true, IsGone: false } layout) wish = layout.Measure(axis);
        else if (rect.Graphic is { Enabled: true, IsGone: false } graphic) wish = graphic.Measure(axis);
        if (rect.Element is { Enabled: true, IsGone: false } element) wish = element.Measure(axis, wish);
        return wish ?? new Room(rect.Size[axis], rect.Size[axis], 0);
    }

    public static void Reset()
    {
        Marked.Clear();
        _running = null;
    }
}
