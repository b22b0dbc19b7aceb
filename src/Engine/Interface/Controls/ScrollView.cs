using System.Numerics;

namespace Engine;

/// <summary>
/// A window onto content that is larger. The wheel, dragging, its bar and the selection move it. What it shows goes below
/// <see cref="Content"/>, which grows by itself with a <see cref="Column"/> and a <see cref="Fitter"/> on it.
/// </summary>
public sealed class ScrollView : Component, IScroll, IDragBegin, IDrag
{
    private static readonly List<ScrollView> All = [];

    private Vector2 _grabbed;

    /// <summary>What is moved. It hangs at the top of <see cref="Viewport"/> and is as wide, and has no height yet.</summary>
    public Rect Content { get; private set; } = null!;

    /// <summary>What the content is seen through. It covers the view's own rectangle until it is placed.</summary>
    public Rect Viewport { get; private set; } = null!;

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollBar? Bar { get; set; }

    /// <summary>Units for a notch of the wheel.</summary>
    public float WheelStep { get; set; } = 48;

    public event Action<Vector2>? Moved;

    /// <summary>How much of the content does not fit.</summary>
    public Vector2 Hidden => Vector2.Max(Content.Size - Viewport.Size, Vector2.Zero);

    /// <summary>0 shows the left and lower end, 1 the right and upper one.</summary>
    public Vector2 Position
    {
        get
        {
            var (hidden, offset) = (Hidden, Viewport.Area.Min - Corner);
            return new Vector2(hidden.X > 0 ? offset.X / hidden.X : 0, hidden.Y > 0 ? offset.Y / hidden.Y : 1);
        }
        set => MoveTo(Viewport.Area.Min - Vector2.Clamp(value, Vector2.Zero, Vector2.One) * Hidden);
    }

    /// <summary>The content's lower left corner in the viewport.</summary>
    private Vector2 Corner => Content.Area.Min + new Vector2(Content.Node.LocalPosition.X, Content.Node.LocalPosition.Y);

    /// <summary>Moves just as far as needed to see this rectangle whole.</summary>
    public void Reveal(Rect rect)
    {
        if (rect == Content) return;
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
        MoveTo(Corner - notches * WheelStep);
    }

    void IDragBegin.OnDragBegin(PointerEvent pointer) => _grabbed = Corner - Viewport.FromScreen(pointer.PressedAt);

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) MoveTo(_grabbed + Viewport.FromScreen(pointer.Position));
    }

    /// <summary>Keeps the content from ending before its window, and tells the bar.</summary>
    internal static void SettleAll()
    {
        foreach (var view in All)
        {
            if (view.Content.IsGone) continue;
            view.MoveTo(view.Corner);
            view.Bar?.Show(view);
        }
    }

    internal static void ForgetAll() => All.Clear();

    internal override void Attached()
    {
        Node.GetOrAdd<Rect>();
        var viewport = new Node("Viewport", Node);
        // Clear, but it takes the wheel between the rows.
        viewport.Add(new Image { Color = Color.Clear });
        viewport.Add<Mask>();
        Viewport = viewport.Rect!.Fill();
        Content = new Node("Content", viewport).Add(new Rect { AnchorMin = Vector2.UnitY, AnchorMax = Vector2.One, Pivot = Vector2.UnitY, SizeDelta = Vector2.Zero });
    }

    internal override void Switched(bool running)
    {
        if (running) All.Add(this);
        else All.Remove(this);
    }
}

/// <summary>
/// Shows how much of a scroll view's content is seen, and moves it. It stands on the image of its track, beside the view's
/// <see cref="ScrollView.Viewport"/>. Keys and pads pass it by.
/// </summary>
public sealed class ScrollBar : Selectable, IDrag
{
    private ScrollView? _view;
    private float _grabbed;

    public ScrollBar() => Navigable = false;

    /// <summary>Stretched over the part of its parent that stands for what is seen.</summary>
    public Rect? Handle { get; set => field = value?.Fill(); }

    internal void Show(ScrollView view)
    {
        _view = view;
        if (Handle == null) return;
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

    private protected override void PressBegins(PointerEvent pointer)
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
