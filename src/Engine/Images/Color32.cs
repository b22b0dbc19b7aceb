using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One pixel: straight (not premultiplied) red, green, blue and alpha in a byte each.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 Clear = new(0, 0, 0, 0);
    public static readonly Color32 White = new(255, 255, 255);
    public static readonly Color32 Black = new(0, 0, 0);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a leading "#".</summary>
    public static Color32 Hex(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        if (digits.Length is not (6 or 8)) throw new FormatException($"'{text}' is not a colour.");
        byte At(ReadOnlySpan<char> span, int index) => byte.Parse(span.Slice(index, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new Color32(At(digits, 0), At(digits, 2), At(digits, 4), digits.Length == 8 ? At(digits, 6) : (byte)255);
    }

    public Color32 WithAlpha(byte alpha) => new(R, G, B, alpha);
}
