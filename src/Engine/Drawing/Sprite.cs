using System.Numerics;

namespace Engine;

/// <summary>A part of a texture with its own anchor and size in the world. Regions count from the top left, pivots from the bottom left.</summary>
public sealed class Sprite
{
    public const float ArtPixelsPerUnit = 40;

    public Sprite(Texture texture, int x, int y, int width, int height, string name = "")
    {
        Texture = texture;
        (X, Y, Width, Height) = (x, y, width, height);
        Name = name.Length > 0 ? name : texture.Name;
    }

    public Sprite(Texture texture) : this(texture, 0, 0, texture.Width, texture.Height) { }

    public string Name { get; }
    public Texture Texture { get; }
    public int X { get; }
    public int Y { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>The point that stands on the node's position, as shares of width and height from the bottom left.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    public float PixelsPerUnit { get; init; } = ArtPixelsPerUnit;

    /// <summary>Widths of the left, bottom, right and top edge that keep their size when the sprite is drawn sliced.</summary>
    public Vector4 Border { get; init; }

    public Vector2 Size => new Vector2(Width, Height) / PixelsPerUnit;

    /// <summary>Its reach around the node's position.</summary>
    public Area Bounds => Area.Around((new Vector2(0.5f) - Pivot) * Size, Size);

    /// <summary>Left, top, right and bottom as shares of the texture.</summary>
    public Vector4 TextureCoordinates => new(
        (float)X / Texture.Width, (float)Y / Texture.Height, (float)(X + Width) / Texture.Width, (float)(Y + Height) / Texture.Height);

    /// <summary>Cuts a sheet of equal frames, row by row from the top left.</summary>
    public static Sprite[] Sheet(Texture texture, int frameWidth, int frameHeight, int count = 0, Vector2? pivot = null)
    {
        var columns = texture.Width / frameWidth;
        if (count == 0) count = columns * (texture.Height / frameHeight);
        var frames = new Sprite[count];
        for (var i = 0; i < count; i++)
        {
            frames[i] = new Sprite(texture, i % columns * frameWidth, i / columns * frameHeight, frameWidth, frameHeight, $"{texture.Name}#{i}")
            {
                Pivot = pivot ?? new Vector2(0.5f, 0.5f),
            };
        }
        return frames;
    }

    public override string ToString() => Name;
}
