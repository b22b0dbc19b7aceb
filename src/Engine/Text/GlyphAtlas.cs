using System.Numerics;

namespace Engine;

/// <summary>
/// All letters in use in one texture, with the small pictures that stand between and under them, so that a page of the interface goes
/// out in few calls.
/// </summary>
internal static class GlyphAtlas
{
    private const int Side = 1024;
    private const int LargestPicture = 64;

    private static readonly Dictionary<(Glyph, bool), Vector4> Places = [];
    private static readonly Dictionary<Sprite, Sprite> Adopted = [];
    private static int _x, _y, _rowHeight;

    public static Texture Texture { get; } = new(new Bitmap(Side, Side), "letters");

    /// <summary>Grows when everything moves, and every text has to be filled anew.</summary>
    public static int Version { get; private set; }

    /// <summary>A white texel, for what lies behind letters.</summary>
    public static Vector4 White
    {
        get
        {
            if (_rowHeight == 0) Reset();
            return new Vector4(0.5f, 0.5f, 0.5f, 0.5f) / Side;
        }
    }

    /// <summary>Left, top, right and bottom as shares of the texture. The rim of a letter is a pixel wider on each side.</summary>
    public static Vector4 Find(Glyph glyph, bool rim)
    {
        if (Places.TryGetValue((glyph, rim), out var place)) return place;
        var grow = rim ? 1 : 0;
        var (left, top) = Reserve(glyph.Width + 2 * grow, glyph.Height + 2 * grow);
        for (var y = -grow; y < glyph.Height + grow; y++)
        {
            for (var x = -grow; x < glyph.Width + grow; x++)
            {
                if (rim ? Touches(glyph, x, y) : glyph[x, y]) Texture.Source![left + x + grow, top + y + grow] = Color32.White;
            }
        }
        return Places[(glyph, rim)] = Keep(left, top, glyph.Width + 2 * grow, glyph.Height + 2 * grow);
    }

    /// <summary>The same picture in this texture; itself where it is large, or painted anew at times.</summary>
    public static Sprite Adopt(Sprite sprite)
    {
        if (Adopted.TryGetValue(sprite, out var own)) return own;
        if (sprite.Texture is not { Source: { } source, Smooth: false, Version: 1 } || sprite.Width > LargestPicture || sprite.Height > LargestPicture) return sprite;
        var (left, top) = Reserve(sprite.Width, sprite.Height);
        for (var y = 0; y < sprite.Height; y++)
        {
            for (var x = 0; x < sprite.Width; x++) Texture.Source![left + x, top + y] = source[sprite.X + x, sprite.Y + y];
        }
        Texture.Changed();
        return Adopted[sprite] = new Sprite(Texture, left, top, sprite.Width, sprite.Height, sprite.Name) { Border = sprite.Border };
    }

    private static bool Touches(Glyph glyph, int x, int y)
    {
        for (var dy = -1; dy <= 1; dy++)
        {
            for (var dx = -1; dx <= 1; dx++)
            {
                if (glyph[x + dx, y + dy]) return true;
            }
        }
        return false;
    }

    private static (int X, int Y) Reserve(int width, int height)
    {
        if (_rowHeight == 0) Reset();
        if (_x + width + 1 > Side) (_x, _y, _rowHeight) = (0, _y + _rowHeight, 1);
        if (_y + height + 1 > Side)
        {
            Reset();
            return Reserve(width, height);
        }
        var place = (_x, _y);
        _x += width + 1;
        _rowHeight = Math.Max(_rowHeight, height + 1);
        return place;
    }

    private static Vector4 Keep(int x, int y, int width, int height)
    {
        Texture.Changed();
        return new Vector4(x, y, x + width, y + height) / Side;
    }

    public static void Reset()
    {
        Places.Clear();
        Adopted.Clear();
        Array.Clear(Texture.Source!.Pixels);
        Texture.Source[0, 0] = Color32.White;
        (_x, _y, _rowHeight) = (2, 0, 2);
        Version++;
        Texture.Changed();
    }
}
