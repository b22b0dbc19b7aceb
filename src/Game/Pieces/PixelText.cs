using Engine;

namespace Game;

/// <summary>Small pictures that are written as text, a character for each pixel.</summary>
internal static class PixelText
{
    public static Sprite Paint(string name, string[] rows, Func<char, Color32> color)
    {
        var picture = new Bitmap(rows[0].Length, rows.Length);
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++) picture[x, y] = color(rows[y][x]);
        }
        return new Sprite(new Texture(picture, name));
    }
}
