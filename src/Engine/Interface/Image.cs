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

    /// <summary>Null fills the rectangle with <see cref="Graphic.Color"/>.</summary>
    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkDirty();
        }
    }

    public ImageKind Kind
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    }

    /// <summary>Makes a plain sprite as large as fits without stretching it, in the middle.</summary>
    public bool KeepsAspect
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    }

    /// <summary>Draws the borders and tiles of a sprite smaller by this factor.</summary>
    public float Density
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    } = 1;

    /// <summary>Instead of a sprite: a texture, of which <see cref="TextureArea"/> is shown.</summary>
    public Texture? Texture
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkDirty();
        }
    }

    /// <summary>Left, top, right and bottom as shares of <see cref="Texture"/>.</summary>
    public Vector4 TextureArea
    {
        get;
        set
        {
            field = value;
            MarkDirty();
        }
    } = new(0, 0, 1, 1);

    /// <summary>Only pixels at least this opaque are hit; 0 takes the whole rectangle.</summary>
    public float HitAlpha { get; set; }

    /// <summary>The sprite at the interface's own pixel size.</summary>
    public override Vector2 PreferredSize => Sprite == null ? Vector2.Zero : new Vector2(Sprite.Width, Sprite.Height) * UnitsPerTexel / Density;

    /// <summary>Gives the rectangle the size at which the sprite's pixels are those of the interface.</summary>
    public Image SetNativeSize()
    {
        Rect.Size = PreferredSize;
        return this;
    }
}

/// <summary>A graphic whose triangles code fills, in the coordinates of its rectangle.</summary>
public class MeshGraphic : Graphic
{
    public Texture Texture { get; set; } = Texture.White;

    /// <summary>Called before the next drawing after <see cref="Graphic.MarkDirty"/> or a change of size. The mesh comes empty.</summary>
    public Action<Mesh, Area>? Filling { get; set; }

    /// <summary>For graphics with a type of their own.</summary>
    protected virtual void Fill(Mesh mesh, Area area) => Filling?.Invoke(mesh, area);
}
