/*
 * Paints three landscape layers, each a bitmap whose first row is one of the constants, so stage
 * rows have that constant subtracted before drawing. Hills and Wood fill columns below wavy
 * outlines; Mount sets the castle first, then covers its foot with earth and adds terraces, road,
 * houses and pawns in that order. Road gives the course of the way to both Mount, which paints it,
 * and Wood, which leaves it open, so the two layers agree.
 */
using Atelier.Painting;
using Atelier.Pieces;
using Engine;

namespace Atelier.Scenes;

/// <summary>What the castle stands on and what stands before it: hills, its mount with a town, and the dark edge of a wood.</summary>
internal static class MenuLand
{
    /// <summary>First rows of the layers.</summary>
    public const int HillTop = 200, MountTop = 0, WoodTop = 250;

    /// <summary>
    /// The ground uses tones 1 to 5, from deep to crest; tone 0 also serves as the houses' outline.
    /// </summary>
    private static readonly Ramp Earth = new("1B1230 261938 352244 4B2F4E 6E4550 A06A58");
    private static readonly Ramp Gravel = new("352244 4D3052 84505A A06A58 C98A66");
    private static readonly Ramp Night = new("120C1E 1E1430 3A2242");

    public static Bitmap Hills()
    {
        var hills = Stage.Layer(HillTop);
        for (var x = Stage.Left; x < Stage.Right; x++)
        {
            var far = (int)(238 + 12 * MathF.Sin(x * 0.013f + 1) + 5 * MathF.Sin(x * 0.041f));
            var near = (int)(262 + 10 * MathF.Sin(x * 0.017f + 4) + 4 * MathF.Sin(x * 0.05f + 1));
            // The near hill can rise above the far one, as their rows overlap between 248 and 255,
            // so the column starts at the higher of the two and near is tested first.
            for (var y = Math.Min(far, near); y < Stage.Bottom; y++)
            {
                var tone = y >= near ? y == near ? "5A2C52" : "3A1F42" : y == far ? "8F4153" : "5A2C52";
                hills.Put(x - Stage.Left, y - HillTop, Stage.Tone(tone));
            }
        }
        return hills;
    }

    /// <summary>The castle on its mount, with road, town and the marching pawns.</summary>
    public static Bitmap Mount()
    {
        var layer = Stage.Layer(MountTop);
        layer.Draw(ChessCastle.Paint(), 215 - Stage.Left, 0);
        for (var x = 180; x < Stage.Right; x++)
        {
            var top = (int)(Ridge(x) + 1.4f * MathF.Sin(x * 0.31f) + 1.2f * MathF.Sin(x * 0.17f));
            for (var y = top; y < Stage.Bottom; y++) layer.Put(x - Stage.Left, y, Earth[(y - top) switch { 0 => 5, < 3 => 4, < 12 => 3, < 30 => 2, _ => 1 }]);
        }
        PaintTerraces(layer);
        PaintRoad(layer);

        foreach (var (x, y, width, height, kind) in new[]
        {
            (330, 318, 14, 9, 0), (352, 326, 16, 10, 1), (312, 334, 15, 10, 2), (380, 336, 15, 10, 0), (338, 346, 17, 11, 1),
            (500, 322, 15, 9, 2), (524, 328, 14, 10, 0), (548, 322, 15, 10, 1), (508, 342, 17, 11, 1), (566, 338, 16, 11, 2),
        }) House(layer, x - Stage.Left, y, width, height, kind);

        Bitmap small = Piece.Pawn.Bake(Side.White, 0.40f), large = Piece.Pawn.Bake(Side.White, 0.46f);
        var marched = 0;
        // These places were set by hand on the course that Road gives and must move with it. They
        // run from far to near, so later pawns overlap earlier ones, and the first three are
        // smaller.
        foreach (var (x, y) in new[] { (452, 303), (459, 309), (463, 317), (462, 326), (455, 335), (444, 344), (430, 353) })
        {
            var pawn = marched++ < 3 ? small : large;
            layer.Draw(pawn, x - Stage.Left - pawn.Width / 2, y - pawn.Height + 3);
            layer.Stamp(x - Stage.Left + 5, y - 14, ".r./oyo/oyo/.b./.b./.b.", ('r', Stage.Tone("E0584A")), ('o', Stage.Tone("F29A46")), ('y', Stage.Tone("FFF0A8")), ('b', Stage.Tone("2A1430")));
        }
        return layer;
    }

    public static Bitmap Wood()
    {
        var layer = Stage.Layer(WoodTop);
        for (var x = Stage.Left; x < Stage.Right; x++)
        {
            // The wood's edge sinks towards the middle from both sides: by 26 rows between 250 and
            // 410, and back up by 24 between 500 and 640.
            var rise = x < 420 ? 322 + 26 * Slope(250, 410, x) - 8 * MathF.Sin(x * 0.011f + 1) : 356 - 24 * Slope(500, 640, x);
            var top = (int)(rise + 1.5f * MathF.Sin(x * 0.21f));
            // Keeps the edge at about row 358 or lower here, so that the road stays in view.
            if (x is > 388 and < 500) top = Math.Max(top, 358 + (int)(2 * MathF.Sin(x * 0.2f)));
            for (var y = top; y < Stage.Bottom; y++)
            {
                // Only windows higher than 16:9 see how the road comes out of the wood.
                var (middle, half) = Road(y);
                var aside = MathF.Abs(x - middle) - half;
                // Distance in rows to the nearer of two outlines, the wood's top and a second one
                // around row 398, so both get a light rim.
                var fromEdge = Math.Min(y - top, Math.Abs(y - (int)(398 + 6 * MathF.Sin(x * 0.02f + 2) + 2 * MathF.Sin(x * 0.09f))));
                if (aside > 0) layer.Put(x - Stage.Left, y - WoodTop, Night[fromEdge == 0 || aside < 1 ? 2 : fromEdge < 3 && y < 404 || aside < 4 ? 1 : 0]);
            }
        }

        foreach (var (x, y, height) in new[]
        {
            (-148, 322, 44), (-126, 326, 56), (-104, 322, 38), (-70, 326, 30), (-52, 330, 48), (-20, 328, 28),
            (12, 330, 46), (30, 328, 34), (214, 322, 30), (228, 326, 42), (246, 328, 34), (262, 334, 26), (278, 344, 20),
            (586, 352, 24), (604, 348, 34), (622, 344, 46), (636, 342, 34), (660, 340, 52), (684, 342, 38), (702, 340, 28), (734, 342, 50), (758, 340, 36), (782, 342, 58),
            (-130, 405, 34), (-40, 400, 26), (-24, 400, 34), (96, 407, 30), (112, 408, 38), (290, 396, 26), (560, 400, 28), (640, 408, 34), (742, 400, 30),
        }) Fir(layer, x - Stage.Left, y - WoodTop, height);
        return layer;
    }

    /// <summary>
    /// Eases from 0 to 1 with level ends, so outlines join without a kink: a quarter of the way
    /// gives 0.16, half gives 0.5. Outside the range it stays at 0 or 1.
    /// </summary>
    private static float Slope(float from, float to, float x)
    {
        var share = Math.Clamp((x - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>
    /// A broad top at row 290 around x 440 that falls away beyond 150 pixels on either side, to row
    /// 370 at x 770. Without the Max the power of a negative number would be NaN.
    /// </summary>
    private static float Ridge(float x) =>
        300 - 10 * MathF.Exp(-MathF.Pow((x - 440) / 190, 4)) + 70 * MathF.Pow(Math.Max(0, MathF.Abs(x - 440) - 150) / 180, 1.3f);

    private static void PaintTerraces(Bitmap layer)
    {
        for (var stroke = 0; stroke < 150; stroke++)
        {
            // Starting 5 rows under the ridge keeps strokes off the crest, whose outline wavers by
            // up to 2.6 rows.
            int x = (int)Hash.Between(250, 700, stroke, 1), y = (int)Ridge(x) + 5 + (int)Hash.Between(0, 50, stroke, 2), length = (int)Hash.Between(4, 14, stroke, 3);
            for (var i = 0; i < length; i++)
            {
                int column = x + i - Stage.Left, row = y + (int)(Ridge(x + i) - Ridge(x));
                for (var tone = 0; tone < Earth.Count; tone++)
                {
                    if (layer.Get(column, row) != Earth[tone]) continue;
                    layer.Put(column, row, Earth[tone + (stroke % 3 == 0 ? 1 : -1)]);
                    // Without this break a brightened pixel would match the next tone as well and
                    // climb on past the end of the ramp.
                    break;
                }
            }
        }
    }

    private static void PaintRoad(Bitmap layer)
    {
        for (var y = 296; y < Stage.Bottom; y++)
        {
            var (middle, half) = Road(y);
            for (var x = (int)(middle - half); x <= middle + half; x++)
            {
                var across = (x - middle + half) / (2 * half);
                var light = across switch { < 0.08f => 4, < 0.45f => 3, < 0.9f => 2, _ => 1 };
                // Past row 356 the road loses one tone for every 20 rows; the column's last two
                // bits shift that border by up to 3 rows and so fray it.
                layer.Put(x - Stage.Left, y, Gravel[light - Math.Max(0, y - 356 + (x & 3)) / 20]);
            }
        }
    }

    /// <summary>
    /// The way's middle and half its width at a stage row: 452 and 6 at row 296, about 402 and 22
    /// at row 360. The bend stops changing at 1.4, near row 386, and from there the road runs
    /// straight.
    /// </summary>
    private static (float Middle, float Half) Road(int y)
    {
        var near = (y - 296) / 64f;
        return (452 + 46 * MathF.Sin(Math.Min(near, 1.4f) * 3.6f) * Math.Min(near, 1.4f) - 30 * near, 6 + near * 16);
    }

    /// <summary>
    /// Here y is the row just below the wall. The outline is a larger box laid first, so the wall
    /// must be filled after it.
    /// </summary>
    private static void House(Bitmap layer, int x, int y, int width, int height, int kind)
    {
        Color32 ink = Earth[0], wall = Stage.Tone(kind switch { 0 => "84505A", 1 => "A06A58", _ => "6E4550" });
        var roof = new Ramp(kind switch { 0 => "2C2A52 3D3A72 7A6A9C", 1 => "541C3C 7A2A48 C4584E", _ => "342848 4A3A66 A07A86" });
        layer.Fill(x - 1, y - height - 1, width + 2, height + 2, ink);
        layer.Fill(x, y - height, width, height, wall);
        layer.Fill(x + width * 2 / 3, y - height, width - width * 2 / 3, height, Stage.Tone("4D3052"));

        int gable = width / 2 + 1, middle = x + width / 2;
        for (var row = 0; row <= gable; row++)
        {
            // Grows from 0 at the top to two pixels more than half the wall, which gives the roof
            // its eaves.
            var half = (width / 2 + 2) * row / gable;
            for (var i = -half - 1; i <= half + 1; i++)
            {
                layer.Put(middle + i, y - height - gable + row, Math.Abs(i) > half ? ink : roof[i < -half + 2 ? 2 : i > half * 0.4f ? 0 : 1]);
            }
        }
        layer.Fill(x - 1, y - height + 1, width + 2, 1, ink);
        layer.Fill(x + 2, y - height + 3, 2, 3, Stage.Tone("FFE48A"));
        layer.Fill(x + 6, y - height + 3, 2, 3, Stage.Tone("F29A46"));
        if (kind != 1) return;
        layer.Fill(x + width - 4, y - height - gable + 1, 3, 5, ink);
        layer.Stamp(x + width - 4, y - height - gable - 9, "...a/..aa/.aa./.a../.aa./..a./.aa./.a..", ('a', Stage.Tone("7A5068")));
    }

    private static void Fir(Bitmap layer, int x, int foot, int height)
    {
        for (var row = 0; row < height; row++)
        {
            var down = row / (float)height;
            // Branches come in tiers of seven rows, each starting narrow and widening: in a fir 44
            // high, row 41 reaches 11 to each side and row 42 only 9. The step grows towards the
            // foot.
            var half = Math.Max(row < 3 ? 0 : 1, (int)(1 + down * height * 0.26f - (6 - row % 7) * 0.384f * down));
            for (var i = -half; i <= half; i++) layer.Put(x + i, foot - height + row, Night[i <= -half + 1 && half > 1 ? 2 : i < 0 ? 1 : 0]);
        }
        layer.Fill(x - 1, foot, 2, 3, Night[0]);
    }
}
