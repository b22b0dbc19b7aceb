/*
 * Paints the sky behind the menu: a dithered wash with stars, a moon with its own bitmap, and two
 * cloud layers. Nothing is random between runs, since stars and clouds take their scatter from
 * Hash with fixed numbers. Both cloud layers are built by Cloud, which shapes a mask from
 * ellipses, shades it in three tones and wraps it at the layer's sides. Calculations use scene
 * coordinates, and Stage.Left, Stage.Top or CloudTop is taken off when a pixel is put.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>Dusk over Velmora: banded sky, stars, the moon behind the king, and clouds that may drift.</summary>
internal static class MenuSky
{
    /// <summary>Rows of the scene that the cloud layers cover.</summary>
    public const int CloudTop = 70, CloudBottom = 250;

    private static readonly Ramp Dusk = new("130E26 1C1433 2B1B42 43244E 652F55 8F4153 BE5F4E E48B55 F8BE78");

    public static Bitmap Sky()
    {
        const float sunX = 432, sunY = 190;
        var sky = Stage.Layer().Wash((x, y) =>
        {
            float across = (x - sunX) / 250, down = (y - sunY) / 170;
            var glow = Math.Max(0, 1 - MathF.Sqrt(across * across + down * down)) * 2.6f;
            // The tone climbs with y, gains up to 2.6 around the sun and drops towards both sides.
            // At the sun itself it is 190 / 250 * 6.4 + 2.6 = 7.46, while straight above it at y =
            // 20 it is only 0.51.
            var value = y / 250f * 6.4f + glow - Math.Max(0, (230 - x) / 230f) * 1.1f - Math.Max(0, (x - 600) / 200f) * 0.8f;
            return Dusk[Dither.Tone(value, x, y)];
        });
        for (var i = 0; i < 210; i++)
        {
            int x = (int)Hash.Between(Stage.Left, Stage.Right, i, 1), y = (int)Hash.Between(Stage.Top, 125, i, 2);
            // The outermost pixels go on beyond the picture: a star there would become a streak.
            if (x <= Stage.Left || x >= Stage.Right - 1 || y <= Stage.Top) continue;
            // Keeps stars off the moon and out of the block where the logo is placed. && binds
            // before ||, so these are two separate regions.
            if (Math.Abs(x - 432) < 90 && y > 30 || x is > 0 and < 310 && y is > 45 and < 120) continue;
            sky.Put(x - Stage.Left, y - Stage.Top, Stage.Tone(i % 4 == 0 ? "F6CF92" : i % 4 == 1 ? "B98A9A" : "6E4F7C"));
        }
        return sky;
    }

    /// <summary>126 pixels wide; its middle belongs at (432, 112).</summary>
    public static Bitmap Moon()
    {
        var moon = new Bitmap(126, 126);
        const int middle = 63;
        // Each disc covers the one before. The last is shifted 3 pixels up and left, which leaves
        // a broader darker rim at the lower right.
        foreach (var (shift, radius, tone) in new[] { (0, 62, "E9A56C"), (0, 60, "F8CF94"), (-3, 54, "FDE6B8") }) moon.Disc(middle + shift, middle + shift, radius, Stage.Tone(tone));
        foreach (var (x, y, radius) in new[] { (-28, -20, 7), (-34, 12, 9), (30, -20, 4), (-16, -38, 3), (20, 34, 6) })
        {
            moon.Disc(middle + x, middle + y, radius, Stage.Tone("F9D8A2"));
            // Smaller by 2 and shifted by 1, so that a crescent of the first disc stays visible at
            // the upper left.
            moon.Disc(middle + x + 1, middle + y + 1, radius - 2, Stage.Tone("FDE0AC"));
        }
        foreach (var (x, y) in new[] { (-44, -16), (-34, -22), (-56, -24) }) moon.Stamp(middle + x - 3, middle + y, ".kk.kk./k..k..k", ('k', Stage.Tone("2B1B42")));
        return moon;
    }

    /// <summary>Clouds that repeat sideways, so that they can drift for ever.</summary>
    public static Bitmap FarClouds()
    {
        var layer = Stage.Layer(CloudTop, CloudBottom);
        // The numbers are the middle column, the foot's row, the half width and the seed; the
        // tones run from base to lip.
        Cloud(layer, 20, 150, 60, 9, "2B1B42 43244E 652F55");
        Cloud(layer, 560, 124, 74, 2, "652F55 8F4153 E48B55");
        Cloud(layer, 742, 158, 56, 7, "43244E 652F55 8F4153");
        Cloud(layer, -96, 196, 48, 12, "2B1B42 43244E 652F55");
        return layer;
    }

    public static Bitmap NearClouds()
    {
        var layer = Stage.Layer(CloudTop, CloudBottom);
        Cloud(layer, 342, 168, 62, 1, "8F4153 BE5F4E F8BE78");
        Cloud(layer, 606, 184, 50, 5, "8F4153 BE5F4E F8BE78");
        Cloud(layer, 236, 212, 66, 3, "52285A 7A3852 BE5F4E");
        Cloud(layer, -60, 232, 58, 4, "43244E 652F55 8F4153");
        return layer;
    }

    /// <summary>Flat lozenges in a row: a lit upper lip, a dark flat base.</summary>
    private static void Cloud(Bitmap layer, int x, int foot, int reach, int seed, string tones)
    {
        var ramp = new Ramp(tones);
        var puffs = 6 + reach / 9;
        int width = reach * 2 + 40, height = 40;
        // One mask for the whole cloud: shading needs the joint outline, which single puffs drawn
        // in turn would not give.
        var covered = new bool[width * height];
        for (var i = 0; i < puffs; i++)
        {
            // Runs from -1 at the left end to 1 at the right, so that the radius below is 3.5 at
            // both ends and largest towards the middle.
            var place = i / (puffs - 1f) * 2 - 1;
            var radius = 3.5f + (1 - place * place) * reach * 0.17f * Hash.Between(0.55f, 1.3f, i, seed, 1);
            // The centre lies a quarter radius above row 38, so each ellipse reaches past the
            // mask's last row, 39, and is cut off there. That makes the flat base.
            float middle = width / 2f + place * (reach - 6) + Hash.Between(-2, 2, i, seed, 2), level = 38 - radius * 0.25f;
            for (var pixel = 0; pixel < covered.Length; pixel++)
            {
                float across = (pixel % width - middle) / (radius * 1.5f), down = (pixel / width - level) / radius;
                covered[pixel] |= across * across + down * down <= 1;
            }
        }

        // A negative number becomes a huge uint, so one comparison checks both bounds; whatever
        // lies outside counts as open sky.
        bool Covers(int column, int row) => (uint)column < (uint)width && (uint)row < (uint)height && covered[row * width + column];
        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < width; column++)
            {
                if (!Covers(column, row)) continue;
                // Counts covered pixels from this one downwards, itself included, and stops at 9
                // because no threshold below is higher.
                var below = 0;
                while (below < 9 && Covers(column, row + below)) below++;
                // The edge facing up and left is lit; the third test makes the lip thicker on
                // slopes that rise to the right.
                var lip = !Covers(column, row - 1) || !Covers(column - 1, row - 1) || !Covers(column - 1, row - 2);
                var tone = lip ? 2 : below < 4 + (int)(2 * MathF.Sin(column * 0.35f + seed)) ? 0 : 1;
                // Wraps a cloud that crosses a side round to the other. The added width keeps the
                // left operand of % positive for clouds that begin less than one width left of the
                // layer.
                var at = (x - Stage.Left - width / 2 + column + Stage.Width) % Stage.Width;
                // Mask row 38 lands on the foot: a foot of 124 gives layer row 124 - 70 = 54. A
                // foot below 108 would put the mask's first rows above the layer.
                layer.Put(at, foot - 38 - CloudTop + row, ramp[tone]);
            }
        }
    }
}
