using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using Engine;

namespace Atelier.Cards;

/// <summary>Sets objects into pictures of cards and icons: from one height, in one light.</summary>
internal static class Still
{
    private const int IconSize = 48;

    /// <summary>An object in the middle of clear ground, for presents and relics.</summary>
    public static Bitmap Icon(Model model, float scale = 1, float pitch = 18)
    {
        var large = new Bitmap(IconSize * 2, IconSize * 2).Set(model, IconSize, IconSize * 1.5f, scale, pitch);
        int left = large.Width, top = large.Height, right = 0, bottom = 0;
        for (var i = 0; i < large.Pixels.Length; i++)
        {
            if (large.Pixels[i].A == 0) continue;
            int x = i % large.Width, y = i / large.Width;
            (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        }
        int width = right - left, height = bottom - top;
        if (width > IconSize || height > IconSize) throw new InvalidOperationException($"An object of {width}×{height} is too large for an icon.");
        var icon = new Bitmap(IconSize, IconSize);
        icon.Draw(large.Cut(left, top, width, height), (IconSize - width) / 2, (IconSize - height) / 2);
        return icon;
    }

    extension(Bitmap picture)
    {
        /// <summary>Draws a model with its foot at a pixel.</summary>
        public Bitmap Set(Model model, float x, float foot, float scale = 1, float pitch = 15)
        {
            var view = new Viewpoint
            {
                Width = picture.Width,
                Height = picture.Height,
                Foot = picture.Height - foot,
                Shift = new Vector2(x - picture.Width / 2f, 0),
                Scale = scale,
                Pitch = pitch,
                Rays = 4,
                CreaseDepth = 2.4f,
            };
            picture.Draw(model.Bake(view), 0, 0);
            return picture;
        }

        /// <summary>A small cross of light.</summary>
        public Bitmap Glint(int x, int y, int reach, Color32 light, Color32 tip)
        {
            picture.Put(x, y, light);
            for (var step = 1; step <= reach; step++)
            {
                var colour = step == reach ? tip : light;
                picture.Put(x + step, y, colour);
                picture.Put(x - step, y, colour);
                picture.Put(x, y + step, colour);
                picture.Put(x, y - step, colour);
            }
            return picture;
        }

        /// <summary>A bowed arrow along an ellipse, between two angles in turns: 0 is right, a quarter is down.</summary>
        public void Arrow(float x, float y, float radiusX, float radiusY, float from, float to, Color32 light, Color32 ink)
        {
            var arrow = new Bitmap(picture.Width, picture.Height);
            Vector2 At(float turn) => new(x + radiusX * MathF.Cos(turn * MathF.Tau), y + radiusY * MathF.Sin(turn * MathF.Tau));
            for (var share = 0f; share <= 1; share += 0.01f)
            {
                var point = At(from + (to - from) * share);
                arrow.Ellipse(point.X, point.Y, 1.5f, 1.5f, light);
            }
            var end = At(to);
            var way = Vector2.Normalize(end - At(to - (to - from) * 0.12f));
            var aside = new Vector2(-way.Y, way.X);
            Vector2 tip = end + way * 6, left = end + aside * 4.6f, right = end - aside * 4.6f;
            arrow.Fill(new Shape(tip.X, tip.Y).Line(left.X, left.Y).Line(right.X, right.Y), light);
            picture.Draw(arrow.Outline(ink), 0, 0);
        }

        /// <summary>Smoke of overlapping puffs: one dark edge round all, light towards the upper left.</summary>
        public void Puffs(Ramp ramp, params ReadOnlySpan<(float X, float Y, float Radius)> puffs)
        {
            for (var tone = 0; tone < ramp.Count; tone++)
            {
                // Each lighter disc touches the upper left of the one below, so that only the lower right keeps a shade.
                var inset = (tone - 1) * 1.15f;
                var shift = Math.Max(0, inset * 1.05f);
                foreach (var (x, y, radius) in puffs)
                {
                    if (radius > inset) picture.Ellipse(x - shift, y - shift, radius - inset, radius - inset, ramp[tone]);
                }
            }
        }
    }
}
