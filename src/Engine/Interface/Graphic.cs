using System.Numerics;

namespace Engine;

/// <summary>Anything drawn on a canvas. It covers its node's <see cref="Rect"/>; a node holds one of them.</summary>
public abstract class Graphic : Component
{
    private readonly Mesh _mesh = new();
    private Values? _values;
    private int _filledFor = -1;

    /// <summary>Tints what is drawn; more than 1 brightens.</summary>
    public Color Color { get; set; } = Color.White;

    public Material? Material
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    }

    /// <summary>Inputs of the material's shader for this graphic alone.</summary>
    public Values Values => _values ??= new Values();

    /// <summary>Whether the pointer can hit it. What is hit shields everything below, transparent or not.</summary>
    public bool TakesHits { get; set; } = true;

    public Rect Rect => Node.Rect!;

    /// <summary>The size it would like to have; layouts and fitters ask for it.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>Null where it has no wish of its own.</summary>
    internal virtual Room? Measure(int axis) => PreferredSize[axis] > 0 ? new Room(0, PreferredSize[axis], 0) : null;

    /// <summary>Has the mesh filled anew before the next drawing.</summary>
    public void MarkDirty() => _filledFor = -1;

    /// <summary>Draws its triangles, in the rectangle's own coordinates. The mesh comes empty.</summary>
    protected abstract void Fill(Mesh mesh, Area area);

    private protected abstract Texture DrawnTexture { get; }

    private protected virtual Color Tint => Color;

    /// <summary>What a control adds to show its state.</summary>
    internal Color StateTint { get; set; } = Color.White;

    private protected virtual bool IsStale => false;

    /// <summary>For shaders that work in a sprite's own pixels: its part of the texture and its size.</summary>
    private protected virtual (Vector4 Part, Vector2 Pixels) SpriteInputs => (new Vector4(0, 0, 1, 1), new Vector2(DrawnTexture.Width, DrawnTexture.Height));

    internal virtual bool Hits(Vector2 point) => Rect.Area.Contains(point);

    /// <summary>Where it may draw; more than its rectangle for text that flows over.</summary>
    internal virtual Area Reach(Area area) => area;

    /// <summary>Moves the edges of an upright rectangle onto whole pixels.</summary>
    internal virtual Matrix3x2 Snap(in Matrix3x2 transform, Area area)
    {
        if (area is not { Width: > 0, Height: > 0 }) return transform;
        var (min, max) = (CanvasPainter.Round(Vector2.Transform(area.Min, transform)), CanvasPainter.Round(Vector2.Transform(area.Max, transform)));
        var scale = (max - min) / area.Size;
        var offset = min - area.Min * scale;
        return new Matrix3x2(scale.X, 0, 0, scale.Y, offset.X, offset.Y);
    }

    internal void Draw(Painter painter, in Matrix3x2 transform, float opacity, Area? clip)
    {
        var rect = Rect;
        if (_filledFor != rect.Version || IsStale)
        {
            _filledFor = rect.Version;
            _mesh.Clear();
            Fill(_mesh, rect.Area);
        }
        if (_mesh.IndexCount == 0) return;
        var (part, pixels) = SpriteInputs;
        var tint = Tint * StateTint;
        painter.Draw(_mesh.Vertices, _mesh.Indices, transform, DrawnTexture, tint with { A = tint.A * opacity }, part, pixels, Material, _values, clip);
    }

    internal override void Attached()
    {
        var rect = Node.GetOrAdd<Rect>();
        if (rect.Graphic is { IsGone: false } other) throw new InvalidOperationException($"{other} is there already; put {GetType().Name} on a child.");
        rect.Graphic = this;
        Layouts.Mark(Node);
    }
}
