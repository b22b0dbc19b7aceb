using Atelier.Painting;
using Engine;

namespace Atelier.Cards;

/// <summary>
/// What stands behind the object on a card: a few flat rings of one ramp, often with rays. The hue tells the family: gold for machines,
/// blue and cream for blessings, black and green for poison, plum and orange for weapons, violet for tricks.
/// </summary>
internal static class Backdrop
{
    /// <summary>The window of a card.</summary>
    public const int Width = 61, Height = 58;

    public static Bitmap Rings(string tones, float x, float y, float step) => Rays(tones, x, y, 0, step);

    /// <summary>Rings with rays half a tone lighter; the light stands at a point, the darkest tone in the corners.</summary>
    public static Bitmap Rays(string tones, float x, float y, int rays = 14, float step = 11, float turn = 0.1f)
    {
        var ramp = new Ramp(tones);
        var picture = new Bitmap(Width, Height);
        for (var row = 0; row < Height; row++)
        {
            for (var column = 0; column < Width; column++)
            {
                float across = column + 0.5f - x, down = row + 0.5f - y, distance = MathF.Sqrt(across * across + down * down);
                var sector = (MathF.Atan2(down, across) + turn) / MathF.Tau * rays;
                var tone = Math.Clamp(ramp.Count - 1 - (int)(distance / step + 0.2f), 0, ramp.Count - 1);
                picture[column, row] = ramp[tone];
                if (rays > 0 && distance > step * 0.8f && sector - MathF.Floor(sector) < 0.5f) picture.Blend(column, row, ramp[tone + 1], 0.45f);
            }
        }
        return picture;
    }

    extension(Bitmap picture)
    {
        /// <summary>A floor of flat stripes from a row down.</summary>
        public Bitmap Floor(int top, string tones)
        {
            var ramp = new Ramp(tones);
            var depth = picture.Height - top;
            for (var row = 0; row < depth; row++) picture.Fill(0, top + row, picture.Width, 1, ramp[row * ramp.Count / depth]);
            return picture;
        }
    }
}
