/*
 * Draws the rig's thin borders and computes its glow and speed-line pictures pixel by pixel, so
 * they need no image files. Smooth gives the glow its soft course from the middle to the edge.
 */
using Engine;

namespace Game.Replay;

public sealed partial class ReelRig
{
    /// <summary>Along the inside of the parent's edges.</summary>
    private static void AddBorder(Node parent, float width, Color color)
    {
        foreach (var side in (Alignment[])[Alignment.Top, Alignment.Bottom, Alignment.Left, Alignment.Right])
        {
            parent.AddImage("Edge", color: color).Rect.Along(side, width);
        }
    }

    /// <summary>White, with one opacity in the middle and another at the edge. One that fades outwards is empty beyond its circle.</summary>
    public static Texture RadialTexture(int size, float center, float edge)
    {
        var pixels = new Bitmap(size, size);
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                // 0 in the middle, 1 where the circle touches the sides and about 1.4 in the
                // corners.
                var distance = MathF.Sqrt(MathF.Pow(x + 0.5f - size / 2f, 2) + MathF.Pow(y + 0.5f - size / 2f, 2)) / (size / 2f);
                var opacity = center + (edge - center) * Smooth(distance);
                // Takes the last tenth down to nothing: half remains at 0.95 and none at 1. Beyond
                // that the value is negative and is clamped to 0 below.
                if (center > edge && distance >= 0.9f) opacity *= 1 - 10 * MathF.Min(distance - 0.9f, 1);
                pixels[x, y] = Color32.White.WithAlpha((byte)(Math.Clamp(opacity, 0, 1) * 255));
            }
        }
        return new Texture(pixels, "Reel glow");
    }

    /// <summary>Rays from the middle outwards, the same on every run.</summary>
    public static Texture SpeedLineTexture(int size)
    {
        const int rays = 46;
        var pixels = new Bitmap(size, size);
        // The fixed seed repeats the picture. One more draw from it in the loop would change the
        // rays that follow.
        var random = new Random(3);
        for (var ray = 0; ray < rays; ray++)
        {
            var angle = random.NextSingle() * MathF.Tau;
            var inner = (0.32f + 0.25f * random.NextSingle()) * size / 2;
            var outer = (0.8f + 0.2f * random.NextSingle()) * size / 2;
            // Steps of half a pixel leave no holes in a slanting ray.
            for (var along = inner; along < outer; along += 0.5f)
            {
                var (x, y) = ((int)(size / 2f + MathF.Cos(angle) * along), (int)(size / 2f - MathF.Sin(angle) * along));
                if (!pixels.Contains(x, y)) continue;
                // Rises from 25 at the inner end to at most 254, so it fits a byte.
                var opacity = (byte)(Math.Clamp((along - inner) / (outer - inner), 0, 1) * 255 * 0.9f + 25);
                pixels[x, y] = (ray % 4 == 0 ? Color32.Hex("FF7878") : Color32.White).WithAlpha(opacity);
            }
        }
        return new Texture(pixels, "Reel speed lines");
    }

    /// <summary>
    /// Starts and ends gently: 0.25 gives about 0.16, 0.5 gives 0.5, and values outside 0 to 1 are
    /// clamped.
    /// </summary>
    internal static float Smooth(float share)
    {
        var q = Math.Clamp(share, 0, 1);
        return q * q * (3 - 2 * q);
    }
}
