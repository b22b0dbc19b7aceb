/*
 * Turns a sprite and its node's world matrix into textured quads for a batch. Own gives the
 * rectangle in the node's units, from which both Bounds and Render start. Render carries it into
 * the world as a corner and two edge vectors, drops what lies out of view, calls batch.Use and
 * then sends one quad, or up to nine through Slices. Flips leave the edge vectors alone and mirror
 * the pivot and the texture coordinates instead.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws a sprite at its node.</summary>
public class SpriteDrawing : Drawing
{
    public Sprite? Sprite { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>In world units: draws the sprite's borders at their size and stretches the rest. Null draws it as it is.</summary>
    public Vector2? SlicedSize { get; set; }

    public override Area Bounds
    {
        get
        {
            if (Sprite == null) return new Area(Node.Position2.X, Node.Position2.Y, 0, 0);
            return Own(Sprite).Transform(Node.World);
        }
    }

    private Area Own(Sprite sprite)
    {
        var size = SlicedSize ?? sprite.Size;
        // A flip mirrors about the node: a pivot of 0.25 becomes 0.75, so the rectangle runs from
        // -0.75 to 0.25 of its width.
        var pivot = new Vector2(FlipX ? 1 - sprite.Pivot.X : sprite.Pivot.X, FlipY ? 1 - sprite.Pivot.Y : sprite.Pivot.Y);
        return new Area(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
    }

    internal override void Render(Batch batch, in ViewFrame view)
    {
        if (Sprite is not { } sprite) return;
        var world = Node.World;
        var own = Own(sprite);
        var right = new Vector2(world.M11, world.M12) * own.Width;
        var up = new Vector2(world.M21, world.M22) * own.Height;
        var corner = Vector2.Transform(own.Min, world);

        var seen = view.Reach;
        var end = corner + right + up;
        var (min, max) = (Vector2.Min(corner, end), Vector2.Max(corner, end));
        var upright = world.M12 == 0 && world.M21 == 0;
        // Two opposite corners bound an upright quad, even with a negative scale; a turned one
        // needs all four.
        if (!upright) (min, max) = (Vector2.Min(min, Vector2.Min(corner + right, corner + up)), Vector2.Max(max, Vector2.Max(corner + right, corner + up)));
        var margin = Material.Margin;
        // The margin counts art pixels, 40 to a world unit, so a margin of 4 keeps sprites up to
        // 0.1 units out of view.
        var slack = margin / Sprite.ArtPixelsPerUnit;
        if (max.X < seen.X - slack || max.Y < seen.Y - slack || min.X > seen.X + seen.Width + slack || min.Y > seen.Y + seen.Height + slack) return;

        // Texels that are whole pixels of the picture lie exactly on them, so that no row is dropped or doubled on the way.
        if (upright)
        {
            // Picture pixels per texel: 80 per unit in the view and 40 in the sprite give 2 at
            // scale 1, which snaps; scale 0.75 gives 1.5, which doesn't.
            var texel = new Vector2(world.M11, world.M22) * (view.PixelsPerUnit / sprite.PixelsPerUnit);
            if (texel.X == MathF.Round(texel.X) && texel.Y == MathF.Round(texel.Y)) corner = view.Snap(corner);
        }

        var texture = sprite.TextureCoordinates;
        var rect = new Vector4(texture.X, texture.Y, texture.Z - texture.X, texture.W - texture.Y);
        // The drawn size in art pixels, at least 1 each way because the margin is divided by it
        // below.
        var native = Vector2.Max(Vector2.One, new Vector2(right.Length(), up.Length()) * Sprite.ArtPixelsPerUnit);
        batch.Use(sprite.Texture, Material, OwnValues, rect, native, Clip);
        var color = Color.ToVector();
        if (SlicedSize is { } size && sprite.Border != default)
        {
            Slices(batch, sprite, corner, right / own.Width, up / own.Height, size, color);
            return;
        }
        if (margin > 0)
        {
            // Quad and texture grow by the same share, so the picture stays in place: margin 4 on
            // 40 pixels is 0.1, making the quad 1.2 times as wide. The corner moves first, while
            // the edges still have their old length.
            var share = new Vector2(margin) / native;
            corner -= right * share.X + up * share.Y;
            right *= 1 + 2 * share.X;
            up *= 1 + 2 * share.Y;
            texture += new Vector4(-share.X * rect.Z, -share.Y * rect.W, share.X * rect.Z, share.Y * rect.W);
        }
        if (FlipX) texture = new Vector4(texture.Z, texture.Y, texture.X, texture.W);
        if (FlipY) texture = new Vector4(texture.X, texture.W, texture.Z, texture.Y);
        batch.Quad(corner, right, up, texture, color);
    }

    /// <param name="right">One world unit of the node to the right; <paramref name="up"/> likewise.</param>
    private void Slices(Batch batch, Sprite sprite, Vector2 corner, Vector2 right, Vector2 up, Vector2 size, Vector4 color)
    {
        var border = sprite.Border / sprite.PixelsPerUnit;
        // Borders that don't fit share the room.
        var squeeze = new Vector2(Math.Min(1, size.X / Math.Max(border.X + border.Z, 1e-6f)), Math.Min(1, size.Y / Math.Max(border.Y + border.W, 1e-6f)));
        // Borders of 1 and 1 in a width of 1 are squeezed by 0.5, which leaves a middle of 0 that
        // the loop skips.
        Span<float> x = [0, border.X * squeeze.X, size.X - border.Z * squeeze.X, size.X];
        Span<float> y = [0, border.Y * squeeze.Y, size.Y - border.W * squeeze.Y, size.Y];
        var (width, height) = ((float)sprite.Texture.Width, (float)sprite.Texture.Height);
        Span<float> u = [sprite.X / width, (sprite.X + sprite.Border.X) / width, (sprite.X + sprite.Width - sprite.Border.Z) / width, (sprite.X + sprite.Width) / width];
        // Rows are built from the bottom up but texture rows count from the top, so these shares
        // fall.
        Span<float> v = [(sprite.Y + sprite.Height) / height, (sprite.Y + sprite.Height - sprite.Border.Y) / height, (sprite.Y + sprite.Border.W) / height, sprite.Y / height];
        if (FlipX) Mirror(x, u, size.X);
        if (FlipY) Mirror(y, v, size.Y);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var (wide, high) = (x[column + 1] - x[column], y[row + 1] - y[row]);
                if (wide <= 0 || high <= 0) continue;
                batch.Quad(corner + right * x[column] + up * y[row], right * wide, up * high, new Vector4(u[column], v[row + 1], u[column + 1], v[row]), color);
            }
        }
    }

    private static void Mirror(Span<float> places, Span<float> shares, float size)
    {
        // Reversing and subtracting keeps the places rising, so widths stay positive: 0, 1, 8, 10
        // becomes 0, 2, 9, 10.
        places.Reverse();
        shares.Reverse();
        for (var i = 0; i < places.Length; i++) places[i] = size - places[i];
    }
}
