using System.Numerics;

namespace Engine;

/// <summary>
/// A node's rectangle in the interface, in canvas units, y up. Its corners hang on anchors: points of the parent's rectangle, as
/// shares of its size. Anchors that lie apart stretch it with the parent. The node itself stands on the pivot, so moving, turning or
/// scaling the node by its transform or a tween works as everywhere. A place given to the node before counts from the anchor.
/// </summary>
public sealed class Rect : Component
{
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchored;
    private Vector2 _sizeDelta = new(100);
    private Vector2 _size = new(100);
    private Vector2 _placed;
    private Vector2 _shapedPivot = new(0.5f);

    /// <summary>Where the lower left corner hangs, as a share of the parent's size.</summary>
    public Vector2 AnchorMin
    {
        get => _anchorMin;
        set => Set(ref _anchorMin, value);
    }

    /// <summary>Where the upper right corner hangs.</summary>
    public Vector2 AnchorMax
    {
        get => _anchorMax;
        set => Set(ref _anchorMax, value);
    }

    /// <summary>Both anchors at one point.</summary>
    public Vector2 Anchor
    {
        get => _anchorMin;
        set => (AnchorMin, AnchorMax) = (value, value);
    }

    /// <summary>The point of the rectangle that stands on the node's position and that it turns about.</summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>From the anchor to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            Follow();
            return _anchored;
        }
        set => Set(ref _anchored, value);
    }

    /// <summary>How much larger it is than the stretch between its anchors; its whole size where they lie together.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set => Set(ref _sizeDelta, value);
    }

    /// <summary>The size as it is now; setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get => _size;
        set => SizeDelta = value - Space * (_anchorMax - _anchorMin);
    }

    public float Width
    {
        get => _size.X;
        set => Size = new Vector2(value, _size.Y);
    }

    public float Height
    {
        get => _size.Y;
        set => Size = new Vector2(_size.X, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - _sizeDelta * _pivot;
        set
        {
            var upper = OffsetMax;
            SizeDelta = upper - value;
            AnchoredPosition = value + _sizeDelta * _pivot;
        }
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var lower = OffsetMin;
            SizeDelta = value - lower;
            AnchoredPosition = lower + _sizeDelta * _pivot;
        }
    }

    /// <summary>Its reach in the node's own coordinates, whose origin is the pivot.</summary>
    public Area Area => new(-_pivot.X * _size.X, -_pivot.Y * _size.Y, _size.X, _size.Y);

    /// <summary>Grows with every change of size or pivot, for whoever keeps what it computed from them.</summary>
    public int Version { get; private set; }

    // What else stands on the node, so that drawing and layout need not search for it.
    internal Graphic? Graphic { get; set; }
    internal Group? Group { get; set; }
    internal Mask? Mask { get; set; }
    internal Canvas? Canvas { get; set; }
    internal LayoutGroup? Layout { get; set; }
    internal LayoutElement? Element { get; set; }
    internal Fitter? Fitter { get; set; }
    internal AspectFitter? Aspect { get; set; }
    internal bool AwaitsLayout { get; set; }

    /// <summary>Covers the parent, less so much at each edge.</summary>
    public Rect Fill(Edges edges = default)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        OffsetMin = new Vector2(edges.Left, edges.Bottom);
        OffsetMax = new Vector2(-edges.Right, -edges.Top);
        return this;
    }

    /// <summary>Lies along the left, right, upper or lower side of the parent, so thick, and leaves so much free at each edge.</summary>
    public Rect Along(Alignment side, float thickness, Edges edges = default)
    {
        Fill(edges);
        var axis = side is Alignment.Left or Alignment.Right ? 0 : 1;
        var (anchorMin, anchorMax, from, to) = (_anchorMin, _anchorMax, OffsetMin, OffsetMax);
        anchorMin[axis] = anchorMax[axis] = side.Share[axis];
        if (side is Alignment.Left or Alignment.Bottom) to[axis] = from[axis] + thickness;
        else from[axis] = to[axis] - thickness;
        (AnchorMin, AnchorMax, OffsetMin, OffsetMax) = (anchorMin, anchorMax, from, to);
        return this;
    }

    /// <summary>Hangs the same point of itself on a point of the parent: <c>Pin(Alignment.TopRight, new(-16, -16), new(120, 44))</c>.</summary>
    public Rect Pin(Alignment place, Vector2 position = default, Vector2? size = null)
    {
        Anchor = Pivot = place.Share;
        if (size is { } given) SizeDelta = given;
        AnchoredPosition = position;
        return this;
    }

    /// <summary>Sets its upper left corner so far right of and below the parent's, as pages are written.</summary>
    public Rect Top(float x, float y, float width, float height) =>
        Pin(Alignment.TopLeft, new Vector2(x, -y), new Vector2(width, height));

    /// <summary>From window pixels (origin at the top left) to this rectangle's own coordinates.</summary>
    public Vector2 FromScreen(Vector2 pixel) => Canvas.Of(Node) is { } canvas ? Node.ToLocal(canvas.FromScreen(pixel)) : Vector2.Zero;

    public bool ContainsScreen(Vector2 pixel) => Area.Contains(FromScreen(pixel));

    /// <summary>From this rectangle's own coordinates to window pixels.</summary>
    public Vector2 ToScreen(Vector2 point) => Canvas.Of(Node) is { } canvas ? canvas.ToScreen(Node.ToWorld(point)) : Vector2.Zero;

    /// <summary>Arranges everything below it now instead of at the frame's end, for code that measures what it just built.</summary>
    public void LayOutNow() => Layouts.Now(this);

    /// <summary>
    /// Draws it with all below into a picture of its own, pixel for pixel as the window shows it, for what dissolves or flies off. Dispose
    /// of the sprite's texture after use.
    /// </summary>
    public Sprite Capture()
    {
        Layouts.Run();
        var canvas = Canvas.Of(Node);
        var (from, to) = (ToScreen(Area.Min), ToScreen(Area.Max));
        var size = Vector2.Clamp(Vector2.Abs(to - from), Vector2.One, new Vector2(4096));
        var picture = new RenderTexture((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), $"capture of {Name}");
        if (canvas == null || !Matrix3x2.Invert(Node.World, out var toOwn)) return new Sprite(picture);
        var view = toOwn * Matrix3x2.CreateTranslation(-Area.Min) * Matrix3x2.CreateScale(size / Vector2.Max(_size, Vector2.One));
        Graphics.Paint(picture, painter => new CanvasPainter(painter, view).Draw(Node, canvas));
        return new Sprite(picture);
    }

    private Vector2 Space => Node?.Parent?.Rect?._size ?? Vector2.Zero;

    private Vector2 AnchorPoint
    {
        get
        {
            if (Node.Parent?.Rect is not { } parent) return Vector2.Zero;
            var share = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
            return parent._size * (share - parent._pivot);
        }
    }

    internal override void Attached()
    {
        if (Node.Rect != null && Node.Rect != this && !Node.Rect.IsGone) throw new InvalidOperationException($"{Node.Path} has a rectangle already.");
        Node.Rect = this;
        Follow();
        Place();
        Layouts.Mark(Node);
    }

    internal void ParentChanged(bool keptWorld)
    {
        var local = Node.LocalPosition;
        if (keptWorld) _anchored = new Vector2(local.X, local.Y) - AnchorPoint;
        _placed = new Vector2(local.X, local.Y);
        Place();
        Layouts.Mark(Node);
    }

    /// <summary>The canvas gives its own rectangle place and size.</summary>
    internal void Drive(Vector2 size)
    {
        if (_size == size) return;
        _sizeDelta = _size = size;
        Reshaped();
    }

    /// <summary>A layout places it along one axis: so far from the parent's left or upper edge, and so large.</summary>
    internal void PlaceAlong(int axis, float start, float size)
    {
        Follow();
        var (delta, anchored, min, max) = (_sizeDelta, _anchored, _anchorMin, _anchorMax);
        min[axis] = max[axis] = axis;
        delta[axis] = size;
        anchored[axis] = axis == 0 ? start + size * _pivot.X : -start - size * (1 - _pivot.Y);
        if (delta == _sizeDelta && anchored == _anchored && min == _anchorMin && max == _anchorMax) return;
        (_sizeDelta, _anchored, _anchorMin, _anchorMax) = (delta, anchored, min, max);
        Place();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        Follow();
        field = value;
        Place();
    }

    /// <summary>Takes over what the node's transform was moved by since.</summary>
    private void Follow()
    {
        if (Node == null) return;
        var local = new Vector2(Node.LocalPosition.X, Node.LocalPosition.Y);
        if (local == _placed) return;
        _anchored += local - _placed;
        _placed = local;
    }

    private void Place()
    {
        if (Node == null)
        {
            if (_anchorMin == _anchorMax) _size = _sizeDelta;
            return;
        }
        if (Canvas is { IsTop: true }) return;
        _placed = AnchorPoint + _anchored;
        Node.LocalPosition = new Vector3(_placed, Node.LocalPosition.Z);
        var size = Space * (_anchorMax - _anchorMin) + _sizeDelta;
        if (size == _size && _pivot == _shapedPivot) return;
        (_size, _shapedPivot) = (size, _pivot);
        Reshaped();
    }

    private void Reshaped()
    {
        Version++;
        foreach (var child in Node.ChildList)
        {
            if (child.Rect is not { } rect) continue;
            rect.Follow();
            rect.Place();
        }
        Layouts.Mark(Node);
    }
}
