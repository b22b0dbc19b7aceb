using System.Numerics;

namespace Engine;

public enum ImageKind
{
    /// <summary>The whole sprite, stretched.</summary>
    Plain,

    /// <summary>The sprite's borders keep their size, the rest is stretched.</summary>
    Sliced,

    /// <summary>As sliced, but the rest is repeated.</summary>
    Tiled,
}

/// <summary>Draws a sprite, a part of a texture or a plain colour over its rectangle.</summary>
public sealed class Image : Graphic
{
    /// <summary>Units that one texel takes, so that interface and world share one pixel size.</summary>
    public const float UnitsPerTexel = 2;

    private Sprite? _drawn;
    private int _filledAtlas = -1;

    /// <summary>Null fills the rectangle with <see cref="Graphic.Color"/>.</summary>
    public Sprite? Sprite { get; set => Change(ref field, value); }

    /// <summary>Shown instead of <see cref="Sprite"/> while a control is in a state that has one of its own.</summary>
    internal Sprite? StateSprite { get; set => Change(ref field, value); }

    private Sprite? Shown => StateSprite ?? Sprite;

    public ImageKind Kind { get; set => Change(ref field, value); }

    /// <summary>Makes a plain sprite as large as fits without stretching it, in the middle.</summary>
    public bool KeepsAspect { get; set => Change(ref field, value); }

    /// <summary>Draws the borders and tiles of a sprite smaller by this factor.</summary>
    public float Density { get; set => Change(ref field, value); } = 1;

    /// <summary>Instead of a sprite: a texture, of which <see cref="TextureArea"/> is shown.</summary>
    public Texture? Texture { get; set => Change(ref field, value); }

    /// <summary>Left, top, right and bottom as shares of <see cref="Texture"/>.</summary>
    public Vector4 TextureArea { get; set => Change(ref field, value); } = new(0, 0, 1, 1);

    /// <summary>Only pixels at least this opaque are hit; 0 takes the whole rectangle.</summary>
    public float HitAlpha { get; set; }

    /// <summary>The sprite at the interface's own pixel size; nothing for those that stretch.</summary>
    public override Vector2 PreferredSize => Sprite == null || Kind != ImageKind.Plain ? Vector2.Zero : NativeSize;

    /// <summary>The size at which the sprite's pixels are those of the interface.</summary>
    public Vector2 NativeSize => Sprite == null ? Vector2.Zero : new Vector2(Sprite.Width, Sprite.Height) * UnitsPerTexel / Density;

    public Image SetNativeSize()
    {
        Rect.Size = NativeSize;
        return this;
    }

    private protected override Texture DrawnTexture => Texture ?? _drawn?.Texture ?? (Material == null ? GlyphAtlas.Texture : Engine.Texture.White);

    private protected override (Vector4 Part, Vector2 Pixels) SpriteInputs =>
        _drawn == null || Texture != null ? base.SpriteInputs : (_drawn.TextureCoordinates, new Vector2(_drawn.Width, _drawn.Height));

    private protected override bool IsStale => _filledAtlas != GlyphAtlas.Version || _drawn != Shown && Shown is { Texture.Version: > 1 };

    protected override void Fill(Mesh mesh, Area area)
    {
        // Small pictures and plain colours are drawn from the letters' texture, together with the texts around them.
        _drawn = Shown == null || Material != null || Shown.Texture.Version > 1 ? Shown : GlyphAtlas.Adopt(Shown);
        if (Texture != null) mesh.Quad(area, TextureArea, Color32.White);
        else if (_drawn == null) mesh.Quad(area, Material == null ? GlyphAtlas.White : new Vector4(0, 0, 1, 1), Color32.White);
        else if (Kind == ImageKind.Plain) mesh.Quad(Placed(area), _drawn.TextureCoordinates, Color32.White);
        else Slices.Fill(mesh, area, _drawn, UnitsPerTexel / Density, Kind == ImageKind.Tiled);
        _filledAtlas = GlyphAtlas.Version;
    }

    private Area Placed(Area area)
    {
        if (!KeepsAspect || Shown == null) return area;
        var scale = MathF.Min(area.Width / Shown.Width, area.Height / Shown.Height);
        return Area.Around(area.Center, new Vector2(Shown.Width, Shown.Height) * scale);
    }

    internal override bool Hits(Vector2 point)
    {
        if (!base.Hits(point)) return false;
        if (HitAlpha <= 0 || Shown?.Texture.Source is not { } pixels) return true;
        var share = (point - Placed(Rect.Area).Min) / Placed(Rect.Area).Size;
        if (share.X is < 0 or >= 1 || share.Y is < 0 or >= 1) return false;
        return pixels[Shown.X + (int)(share.X * Shown.Width), Shown.Y + (int)((1 - share.Y) * Shown.Height)].A >= HitAlpha * 255;
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkDirty();
        if (Node != null) Layouts.Mark(Node);
    }
}
