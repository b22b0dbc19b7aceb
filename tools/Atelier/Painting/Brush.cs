using Engine;

namespace Atelier.Painting;

/// <summary>Drawing on a <see cref="Bitmap"/>: whole pixels, hard edges, everything outside the picture is ignored.</summary>
public static class Brush
{
    extension(Bitmap picture)
    {
        /// <summary>The pixel, or nothing outside the picture.</summary>
        public Color32 Get(int x, int y) => picture.Contains(x, y) ? picture[x, y] : default;

        public bool IsEmpty(int x, int y) => picture.Get(x, y).A == 0;

        public void Put(int x, int y, Color32 colour)
        {
            if (picture.Contains(x, y)) picture[x, y] = colour;
        }

        /// <summary>Lays a colour over the pixel; <paramref name="share"/> 1 covers it.</summary>
        public void Blend(int x, int y, Color32 colour, float share)
        {
            if (!picture.Contains(x, y)) return;
            var below = picture[x, y];
            var top = Math.Clamp(share, 0, 1) * colour.A / 255f;
            var under = below.A / 255f * (1 - top);
            var alpha = top + under;
            if (alpha <= 0) return;
            byte Mix(byte a, byte b) => (byte)MathF.Round((a * top + b * under) / alpha);
            picture[x, y] = new Color32(Mix(colour.R, below.R), Mix(colour.G, below.G), Mix(colour.B, below.B), (byte)MathF.Round(alpha * 255));
        }

        public void Fill(Color32 colour) => Array.Fill(picture.Pixels, colour);

        public void Fill(int x, int y, int width, int height, Color32 colour)
        {
            for (var row = y; row < y + height; row++)
            {
                for (var column = x; column < x + width; column++) picture.Put(column, row, colour);
            }
        }

        /// <summary>A rectangle's border, one pixel wide.</summary>
        public void Frame(int x, int y, int width, int height, Color32 colour)
        {
            picture.Fill(x, y, width, 1, colour);
            picture.Fill(x, y + height - 1, width, 1, colour);
            picture.Fill(x, y, 1, height, colour);
            picture.Fill(x + width - 1, y, 1, height, colour);
        }

        public void Line(int x, int y, int toX, int toY, Color32 colour)
        {
            int across = Math.Abs(toX - x), down = -Math.Abs(toY - y), stepX = x < toX ? 1 : -1, stepY = y < toY ? 1 : -1, error = across + down;
            while (true)
            {
                picture.Put(x, y, colour);
                if (x == toX && y == toY) return;
                var twice = 2 * error;
                if (twice >= down)
                {
                    error += down;
                    x += stepX;
                }
                if (twice <= across)
                {
                    error += across;
                    y += stepY;
                }
            }
        }

        /// <summary>A filled circle around a pixel; radius 0 is that pixel alone.</summary>
        public void Disc(int x, int y, int radius, Color32 colour)
        {
            for (var row = -radius; row <= radius; row++)
            {
                for (var column = -radius; column <= radius; column++)
                {
                    if (column * column + row * row <= radius * radius + radius * 0.8f) picture.Put(x + column, y + row, colour);
                }
            }
        }

        /// <summary>A filled ellipse around a point between pixels; <paramref name="share"/> below 1 lets the ground through.</summary>
        public void Ellipse(float x, float y, float radiusX, float radiusY, Color32 colour, float share = 1)
        {
            for (var row = (int)(y - radiusY) - 1; row <= y + radiusY + 1; row++)
            {
                for (var column = (int)(x - radiusX) - 1; column <= x + radiusX + 1; column++)
                {
                    float across = (column + 0.5f - x) / radiusX, down = (row + 0.5f - y) / radiusY;
                    if (across * across + down * down <= 1) picture.Blend(column, row, colour, share);
                }
            }
        }

        /// <summary>Lays another picture on this one, its upper left corner at the given pixel.</summary>
        public void Draw(Bitmap other, int x, int y, bool mirrored = false)
        {
            for (var row = 0; row < other.Height; row++)
            {
                for (var column = 0; column < other.Width; column++)
                {
                    var colour = other[mirrored ? other.Width - 1 - column : column, row];
                    if (colour.A == 255) picture.Put(x + column, y + row, colour);
                    else if (colour.A > 0) picture.Blend(x + column, y + row, colour, 1);
                }
            }
        }

        /// <summary>Darkens what lies below another picture's shape.</summary>
        public void Shade(Bitmap other, int x, int y, Color32 colour, float share)
        {
            for (var row = 0; row < other.Height; row++)
            {
                for (var column = 0; column < other.Width; column++)
                {
                    if (other[column, row].A > 0) picture.Blend(x + column, y + row, colour, share);
                }
            }
        }

        public Bitmap Copy()
        {
            var copy = new Bitmap(picture.Width, picture.Height);
            picture.Pixels.CopyTo(copy.Pixels, 0);
            return copy;
        }

        public Bitmap Mirror()
        {
            var mirror = new Bitmap(picture.Width, picture.Height);
            mirror.Draw(picture, 0, 0, mirrored: true);
            return mirror;
        }

        /// <summary>A copy with one pixel of ink round every shape; edges that face the light (upper left) may take a softer ink.</summary>
        public Bitmap Outline(Color32 ink, Color32? lit = null)
        {
            var outlined = picture.Copy();
            for (var y = 0; y < picture.Height; y++)
            {
                for (var x = 0; x < picture.Width; x++)
                {
                    if (!picture.IsEmpty(x, y)) continue;
                    var shadowed = !picture.IsEmpty(x - 1, y) || !picture.IsEmpty(x, y - 1);
                    if (shadowed) outlined[x, y] = ink;
                    else if (!picture.IsEmpty(x + 1, y) || !picture.IsEmpty(x, y + 1)) outlined[x, y] = lit ?? ink;
                }
            }
            return outlined;
        }

        /// <summary>A copy in other colours, chosen by luminance: below the first threshold the first tone, and so on.</summary>
        public Bitmap Recolour(Ramp ramp, params ReadOnlySpan<float> thresholds)
        {
            var copy = new Bitmap(picture.Width, picture.Height);
            for (var i = 0; i < picture.Pixels.Length; i++)
            {
                var colour = picture.Pixels[i];
                if (colour.A == 0) continue;
                var tone = 0;
                foreach (var threshold in thresholds)
                {
                    if (colour.Luminance > threshold) tone++;
                }
                copy.Pixels[i] = ramp[tone].WithAlpha(colour.A);
            }
            return copy;
        }
    }

    extension(Color32 colour)
    {
        /// <summary>How bright the eye sees the colour, 0 to 1.</summary>
        public float Luminance => (0.299f * colour.R + 0.587f * colour.G + 0.114f * colour.B) / 255f;
    }
}
