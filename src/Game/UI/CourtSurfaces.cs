using Engine;

namespace Game.UI;

/// <summary>
/// Paints the framed surfaces of buttons and panels: 32×32 pixels, to be drawn nine-sliced with <see cref="Border"/> pixels on each side.
/// They are painted at run time, so one rule serves every role and state.
/// </summary>
public static class CourtSurfaces
{
    public const int Size = 32;
    public const int Border = 6;

    public const int Normal = 0, Highlighted = 1, Pressed = 2, Disabled = 3, Panel = 4;

    private static readonly Color Paper = Color.Hex("EFE0BD");
    private static readonly Color Brass = Color.Hex("C2A06B");
    private static readonly Color Outline = Color.Hex("110F16");
    private static readonly Color InnerLine = Color.Hex("17121C");
    private static readonly Color Warmth = Color.Hex("825847");

    public static Bitmap Paint(CourtButtonRole role, int state)
    {
        var (fill, border) = Colours(role, state);
        var surface = new Bitmap(Size, Size);
        for (var row = 0; row < Size; row++)
        {
            for (var x = 0; x < Size; x++) surface[x, row] = (Color32)Pixel(x, Size - 1 - row, fill, border);
        }
        return surface;
    }

    private static (Color Fill, Color Border) Colours(CourtButtonRole role, int state)
    {
        var (fill, border) = role switch
        {
            CourtButtonRole.Secondary => (Color.Hex("2A222D"), Color.Hex("897044")),
            CourtButtonRole.Primary => (Color.Hex("51313B"), Brass),
            CourtButtonRole.Quiet => (Color.Hex("221D26"), Color.Hex("685641")),
            CourtButtonRole.Destructive => (Color.Hex("30212A"), Color.Hex("865458")),
            _ => throw new ArgumentOutOfRangeException(nameof(role)),
        };
        return state switch
        {
            Normal => (fill, border),
            Highlighted => (Color.Lerp(fill, Warmth, 0.24f), Paper),
            Pressed => (Color.Lerp(fill, Color.Black, 0.22f), Brass),
            Disabled => (Color.Hex("211D24"), Color.Hex("4B4143")),
            Panel => (Color.Hex("211A25"), Color.Hex("8B714D")),
            _ => throw new ArgumentOutOfRangeException(nameof(state)),
        };
    }

    /// <summary>The colour at a point counted from the lower left corner.</summary>
    private static Color Pixel(int x, int y, Color fill, Color border)
    {
        var vertical = Math.Min(y, Size - 1 - y);
        var horizontal = Math.Min(x, Size - 1 - x);
        var depth = Math.Min(vertical, horizontal);

        if (vertical + horizontal <= 2) return new Color(0, 0, 0, 0);
        if (depth == 0 || vertical + horizontal == 3) return Outline;
        if (depth == 1) return border;
        if (depth == 2) return Color.Lerp(border, fill, 0.62f);
        if (depth == 3) return InnerLine;
        if (vertical == 4 && horizontal == 4) return border;
        if (y == Size - 5) return Color.Lerp(fill, border, 0.18f);
        return y <= 5 ? Color.Lerp(fill, Color.Black, 0.20f) : fill;
    }
}
