/*
 * Lays a sprite over a rectangle as up to nine quads, cutting both along the border lines. Fill
 * works out four cut positions per axis, for the rectangle and as fractions of the texture, and
 * pairs them cell by cell. Each cell becomes one stretched quad or goes to Tile, which repeats it.
 */
using System.Numerics;

namespace Engine;

/// <summary>Cuts a sprite into nine parts whose borders keep their size.</summary>
internal static class Slices
{
    /// <param name="size">Units for one texel.</param>
    public static void Fill(Mesh mesh, Area area, Sprite sprite, float size, bool tiled)
    {
        var border = sprite.Border;
        // Borders that meet in a rectangle too small for both shrink together.
        var across = MathF.Min(size, border.X + border.Z > 0 ? area.Width / (border.X + border.Z) : size);
        // Borders of 10 and 10 at size 1 in a height of 10 give 0.5: each takes 5 and the middle
        // row vanishes.
        var up = MathF.Min(size, border.Y + border.W > 0 ? area.Height / (border.Y + border.W) : size);
        Span<float> x = [area.X, area.X + border.X * across, area.Max.X - border.Z * across, area.Max.X];
        Span<float> y = [area.Y, area.Y + border.Y * up, area.Max.Y - border.W * up, area.Max.Y];
        var (width, height) = ((float)sprite.Texture.Width, (float)sprite.Texture.Height);
        Span<float> u = [sprite.X / width, (sprite.X + border.X) / width, (sprite.X + sprite.Width - border.Z) / width, (sprite.X + sprite.Width) / width];
        // Falls from bottom to top, because texture rows count downward while y goes up.
        Span<float> v = [(sprite.Y + sprite.Height) / height, (sprite.Y + sprite.Height - border.Y) / height, (sprite.Y + border.W) / height, sprite.Y / height];
        var tile = new Vector2(sprite.Width - border.X - border.Z, sprite.Height - border.Y - border.W) * size;
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var part = new Area(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                if (part.Width <= 0 || part.Height <= 0) continue;
                var texture = new Vector4(u[column], v[row + 1], u[column + 1], v[row]);
                // Outside the middle column or row the step equals the part, so nothing repeats
                // along that axis.
                if (tiled) Tile(mesh, part, texture, new Vector2(column == 1 ? tile.X : part.Width, row == 1 ? tile.Y : part.Height));
                else mesh.Quad(part, texture, Color32.White);
            }
        }
    }

    private static void Tile(Mesh mesh, Area area, Vector4 texture, Vector2 tile)
    {
        // A step of zero would never bring the loops to their end.
        if (tile.X <= 0 || tile.Y <= 0) return;
        for (var y = 0f; y < area.Height - 0.01f; y += tile.Y)
        {
            for (var x = 0f; x < area.Width - 0.01f; x += tile.X)
            {
                var size = Vector2.Min(tile, area.Size - new Vector2(x, y));
                var share = size / tile;
                // Crops from the right and the top: with tiles of 10 on a width of 25, the third
                // is 5 wide and shows its left half.
                var part = texture with { Z = texture.X + (texture.Z - texture.X) * share.X, Y = texture.W + (texture.Y - texture.W) * share.Y };
                mesh.Quad(new Area(area.X + x, area.Y + y, size.X, size.Y), part, Color32.White);
            }
        }
    }
}
