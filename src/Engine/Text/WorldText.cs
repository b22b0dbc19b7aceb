using System.Numerics;

namespace Engine;

/// <summary>Text in the world, on the grid of the art's pixels. See <see cref="Texts"/> for its properties.</summary>
public sealed class WorldText : Drawing, IText, ITextHost
{
    /// <summary>World units that a unit of text takes; a canvas unit is half an art pixel.</summary>
    private const float Scale = 1 / (Image.UnitsPerTexel * Sprite.ArtPixelsPerUnit);

    private readonly Mesh _mesh = new();
    private Color _filledColor;
    private int _filledAtlas = -1;

    public WorldText() => Block = new TextBlock(this) { Alignment = Alignment.Center };

    public TextBlock Block { get; }

    /// <summary>The box around the node that the text stands in, in world units; lines break at its width.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    } = new(4, 1);

    public override Area Bounds => Area.Around(Vector2.Zero, Vector2.Max(Size, Block.Measure(Size.X / Scale) * Scale)).Transform(Node.World);

    /// <summary>Has the letters placed anew before the next drawing.</summary>
    public void MarkDirty() => _filledAtlas = -1;

    Area ITextHost.Box => Area.Around(Vector2.Zero, Size / Scale);

    float ITextHost.FinestPixel => Image.UnitsPerTexel;

    void ITextHost.TextChanged(bool sizeToo) => MarkDirty();

    internal override void Render(Batch batch, in ViewFrame view)
    {
        if (Color.A <= 0 || !Bounds.Overlaps(view.Reach)) return;
        var color = Color with { A = 1 };
        while (_filledAtlas != GlyphAtlas.Version || _filledColor != color)
        {
            (_filledAtlas, _filledColor) = (GlyphAtlas.Version, color);
            _mesh.Clear();
            Block.Fill(_mesh, color, Scale);
        }
        if (_mesh.IndexCount == 0) return;
        var transform = Node.World;
        if (transform is { M12: 0, M21: 0 })
        {
            var place = view.Snap(new Vector2(transform.M31, transform.M32));
            (transform.M31, transform.M32) = (place.X, place.Y);
        }
        batch.Use(GlyphAtlas.Texture, Material, OwnValues, new Vector4(0, 0, 1, 1), new Vector2(GlyphAtlas.Texture.Width, GlyphAtlas.Texture.Height), Clip);
        batch.Triangles(_mesh.Vertices, _mesh.Indices, transform, new Vector4(1, 1, 1, Color.A));
    }
}
