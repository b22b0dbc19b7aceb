using System.Numerics;

namespace Engine;

/// <summary>Text on a canvas. See <see cref="Texts"/> for its properties. It lets the pointer through unless told otherwise.</summary>
public sealed class Label : Graphic, IText, ITextHost
{
    private Color _filledColor;
    private int _filledAtlas;
    private float _scale;

    /// <summary>How many of the smallest pixels' places share one pixel, in a label that is drawn smaller.</summary>
    private float _shrunk = 1, _filledShrunk = 1;

    public Label()
    {
        Block = new TextBlock(this);
        TakesHits = false;
    }

    public TextBlock Block { get; }

    public override Vector2 PreferredSize => Block.Measure(float.PositiveInfinity) + Margins;

    private Vector2 Margins => new(Block.Margins.Width, Block.Margins.Height);

    Area ITextHost.Box => Node == null ? default : Rect.Area;

    float ITextHost.FinestPixel => Node != null && Canvas.Of(Node) is { } canvas ? 1 / canvas.PixelsPerUnit : 1;

    float ITextHost.Step => ((ITextHost)this).FinestPixel * _shrunk;

    void ITextHost.TextChanged(bool sizeToo)
    {
        MarkDirty();
        if (sizeToo && Node != null) Layouts.Mark(Node);
    }

    internal override Room? Measure(int axis) =>
        new Room(0, axis == 0 ? PreferredSize.X : Block.Measure(Rect.Width - Margins.X).Y + Margins.Y, 0);

    private protected override Texture DrawnTexture => GlyphAtlas.Texture;

    // The letters carry the colour themselves, so that tags can give some of them another one.
    private protected override Color Tint => Color.White with { A = Color.A };

    private protected override bool IsStale => GlyphAtlas.Version != _filledAtlas || Color with { A = 1 } != _filledColor || _shrunk != _filledShrunk;

    protected override void Fill(Mesh mesh, Area area)
    {
        (_filledColor, _filledShrunk) = (Color with { A = 1 }, _shrunk);
        do
        {
            _filledAtlas = GlyphAtlas.Version;
            mesh.Clear();
            Block.Fill(mesh, Color, 1);
        }
        while (_filledAtlas != GlyphAtlas.Version);
    }

    internal override Area Reach(Area area) => new(area.X - 2000, area.Y - 2000, area.Width + 4000, area.Height + 4000);

    /// <summary>Letters are never stretched, only moved onto whole pixels.</summary>
    internal override Matrix3x2 Snap(in Matrix3x2 transform, Area area)
    {
        if (transform.M11 != _scale)
        {
            _scale = transform.M11;
            _shrunk = Math.Clamp(MathF.Round(1 / (_scale * ((ITextHost)this).FinestPixel)), 1, 4);
        }
        return transform with { M31 = MathF.Floor(transform.M31 + 0.5f), M32 = MathF.Floor(transform.M32 + 0.5f) };
    }
}
