using System.Numerics;

namespace Engine;

/// <summary>A window onto content that is larger. The wheel, dragging, its bar and the selection move it.</summary>
public sealed class ScrollView : Component, IScroll, IDragBegin, IDrag
{
    private static readonly List<ScrollView> All = [];

    private Vector2 _grabbed;

    /// <summary>What is moved; it lies below <see cref="Viewport"/>.</summary>
    public Rect? Content { get; set; }

    /// <summary>What shows it, with a <see cref="Mask"/>; its own rectangle unless set.</summary>
    public Rect Viewport
    {
        get => field ?? Node.Rect!;
        set;
    }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollBar? Bar { get; set; }

    /// <summary>Units for a notch of the wheel.</summary>
    public float WheelStep { get; set; } = 48;

    public event Action<Vector2>? Moved;

    /// <summary>How much of the content does not fit.</summary>
    public Vector2 Hidden => Content == null ? Vector2.Zero : Vector2.Max(Content.Size - Viewport.Size, Vector2.Zero);

    /// <summary>0 shows the left and lower end, 1 the right and upper one.</summary>
    public Vector2 Position
    {
        get
        {
            if (Content == null) return Vector2.UnitY;
            var (hidden, offset) = (Hidden, Viewport.Area.Min - Corner);
            return new Vector2(hidden.X > 0 ? offset.X / hidden.X : 0, hidden.Y > 0 ? offset.Y / hidden.Y : 1);
        }
        set => MoveTo(Viewport.Area.Min - Vector2.Clamp(value, Vector2.Zero, Vector2.One) * Hidden);
    }

    /// <summary>The content's lower left corner in the viewport.</summary>
    private Vector2 Corner => Content!.Area.Min + new Vector2(Content.Node.LocalPosition.X, Content.Node.LocalPosition.Y);

    /// <summary>Makes one on this node: a masked viewport, and below it content that hangs at the top and is as wide.</summary>
    public static ScrollView Create(Node node)
    {
        var view = node.Add<ScrollView>();
        var viewport = new Node("Viewport", node);
        viewport.Add(new Image { Color = Color.Clear });
        viewport.Add<Mask>();
        view.Viewport = viewport.Rect!.Fill();
        view.Content = new Node("Content", viewport).Add(new Rect { AnchorMin = Vector2.UnitY, AnchorMax = Vector2.One, Pivot = Vector2.UnitY, SizeDelta = Vector2.Zero });
        return view;
    }

    /// <summary>Moves just as far as needed to see this rectangle whole.</summary>
    public void Reveal(Rect rect)
    {
        if (Content == null || rect == Content) return;
        Viewport.LayOutNow();
        var (seen, wanted) = (Viewport.Area.Transform(Viewport.Node.World), rect.Area.Transform(rect.Node.World));
        var scale = Viewport.Node.Scale;
        var move = Vector2.Zero;
        if (Vertical) move.Y = wanted.Max.Y > seen.Max.Y ? seen.Max.Y - wanted.Max.Y : wanted.Y < seen.Y ? seen.Y - wanted.Y : 0;
        if (Horizontal) move.X = wanted.X < seen.X ? seen.X - wanted.X : wanted.Max.X > seen.Max.X ? seen.Max.X - wanted.Max.X : 0;
        if (move != Vector2.Zero) MoveTo(Corner + move / scale);
    }

    private void MoveTo(Vector2 start)
    {
        if (Content == null) return;
        var (view, hidden, before) = (Viewport.Area, Hidden, Corner);
        var moved = new Vector2(
            Math.Clamp(start.X, view.X - hidden.X, view.X),
            hidden.Y > 0 ? Math.Clamp(start.Y, view.Y - hidden.Y, view.Y) : view.Max.Y - Content.Height) - before;
        if (!Horizontal) moved.X = 0;
        if (!Vertical) moved.Y = 0;
        if (moved.LengthSquared() < 1e-6f) return;
        Content.AnchoredPosition += moved;
        Moved?.Invoke(Position);
    }

    void IScroll.OnScroll(PointerEvent pointer)
    {
        var notches = Vertical ? new Vector2(pointer.Scroll.X, pointer.Scroll.Y) : new Vector2(pointer.Scroll.X - pointer.Scroll.Y, 0);
        if (Content != null) MoveTo(Corner - notches * WheelStep);
    }

    void IDragBegin.OnDragBegin(PointerEvent pointer)
    {
        if (Content != null) _grabbed = Corner - Viewport.FromScreen(pointer.PressedAt);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) MoveTo(_grabbed + Viewport.FromScreen(pointer.Position));
    }

    /// <summary>Keeps the content from ending before its window, and tells the bar.</summary>
    internal static void SettleAll()
    {
        foreach (var view in All)
        {
            if (view.Content is not { IsGone: false }) continue;
            view.MoveTo(view.Corner);
            view.Bar?.Show(view);
        }
    }

    internal static void ForgetAll() => All.Clear();

    internal override void Attached() => Node.GetOrAdd<Rect>();

    internal override void Switched(bool running)
    {
        if (running) All.Add(this);
        else All.Remove(this);
    }
}

/// <summary>Shows at the side how much of a scroll view's content is seen, and moves it.</summary>
public sealed class ScrollBar : Selectable, IDrag
{
    private ScrollView? _view;
    private float _grabbed;

    /// <summary>Stretched over the part of its parent that stands for what is seen.</summary>
    public Rect? Handle { get; set; }

    internal void Show(ScrollView view)
    {
        _view = view;
        if (Handle == null || view.Content == null) return;
        var isNeeded = view.Hidden.Y > 0.5f;
        if (Handle.Node.Active != isNeeded) Handle.Node.Active = isNeeded;
        if (!isNeeded) return;
        var seen = view.Viewport.Height / view.Content.Height;
        var low = view.Position.Y * (1 - seen);
        (Handle.AnchorMin, Handle.AnchorMax) = (Handle.AnchorMin with { Y = low }, Handle.AnchorMax with { Y = low + seen });
    }

    private float ShareAt(PointerEvent pointer)
    {
        var track = Handle?.Node.Parent?.Rect ?? Node.Rect!;
        return (track.FromScreen(pointer.Position).Y - track.Area.Y) / MathF.Max(track.Height, 1);
    }

    private protected override void Press(PointerEvent pointer)
    {
        if (Handle == null) return;
        var (at, middle) = (ShareAt(pointer), (Handle.AnchorMin.Y + Handle.AnchorMax.Y) / 2);
        _grabbed = at >= Handle.AnchorMin.Y && at <= Handle.AnchorMax.Y ? middle - at : 0;
        Follow(pointer);
    }

    void IDrag.OnDrag(PointerEvent pointer) => Follow(pointer);

    private void Follow(PointerEvent pointer)
    {
        if (_view == null || Handle == null) return;
        var seen = Handle.AnchorMax.Y - Handle.AnchorMin.Y;
        if (seen < 1) _view.Position = _view.Position with { Y = (ShareAt(pointer) + _grabbed - seen / 2) / (1 - seen) };
    }
}
