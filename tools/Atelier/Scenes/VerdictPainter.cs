/*
 * Paints the end of a battle as two pairs of pictures: a translucent full-screen veil and a small
 * emblem to lie on it, one pair for victory and one for defeat. Veil computes each pixel from its
 * place in the composition, while the emblems are stacked from back to front on a bitmap of their
 * own: disc, laurel or nothing, pieces, and finally the step. That order matters, because the step
 * hides the feet of the pieces and the lowest leaves.
 */
using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Scenes;

/// <summary>What lies over the board when a battle has ended: a veil that lets it shimmer through, and an emblem above the word.</summary>
internal static class VerdictPainter
{
    /// <summary>
    /// Step is the row where the step begins; its 11 rows end at 120, within Height.
    /// </summary>
    private const int Width = 220, Height = 124, Middle = Width / 2, Step = 110;

    [Paints("scenes")]
    private static IEnumerable<Picture> Verdicts()
    {
        yield return ("Scenes/Verdict/VictoryVeil.png", VictoryVeil());
        yield return ("Scenes/Verdict/Victory.png", Victory());
        yield return ("Scenes/Verdict/DefeatVeil.png", DefeatVeil());
        yield return ("Scenes/Verdict/Defeat.png", Defeat());
    }

    [Paints("verdict-preview", Preview = true)]
    private static IEnumerable<Picture> Together()
    {
        foreach (var (name, veil, emblem) in new[] { ("Victory", VictoryVeil(), Victory()), ("Defeat", DefeatVeil(), Defeat()) })
        {
            // A plain chequerboard of 40-pixel cells lies under the veil, to show how much
            // shimmers through.
            var scene = Stage.Layer().Wash((x, y) => x is > 190 and < 510 && y is > 21 and < 341 ? ((x - 190) / 40 + (y - 21) / 40) % 2 == 0 ? Palette.LightCell[2] : Palette.DarkCell[2] : Palette.Cloth[2]);
            scene.Draw(veil, 0, 0);
            scene.Draw(emblem, (Stage.Width - Width) / 2, 40 - Stage.Top);
            yield return ($"{name}.png", scene.Window());
        }
    }

    private static Bitmap VictoryVeil() => Veil(new Ramp("120B1A 1E1226 321E30 4A2E34 5E3C36"), rays: 18);

    private static Bitmap DefeatVeil() => Veil(new Ramp("0A060C 150910 220C16 320F1C"), rays: 0);

    /// <summary>Flat rings round the word, the outer ones nearly closed; victory sends rays through them.</summary>
    private static Bitmap Veil(Ramp ramp, int rays) => Stage.Layer().Wash((x, y) =>
    {
        float across = x - 320, down = y - 150, away = MathF.Sqrt(across * across + down * down * 1.3f);
        // Victory skips tone 2 here, because its rays supply it: outside the middle they lift tone
        // 1 to 2 and tone 0 to 1. Defeat has no rays and gets 2 as a ring of its own, between 120
        // and 210.
        var ring = away < 120 ? 3 : away < 210 && rays == 0 ? 2 : away < 300 ? 1 : 0;
        // With 18 rays a sector spans 20 degrees and its lit half 10; the added 0.25 centres a ray
        // on the horizontal.
        var sector = MathF.Atan2(down, across) / MathF.Tau * rays + 0.25f;
        if (rays > 0 && away > 120 && sector - MathF.Floor(sector) < 0.5f) ring++;
        // Brighter rings are also thinner: alpha falls from 242 outside to 224 in the middle,
        // round the word.
        return ramp[ring].WithAlpha((byte)(242 - ring * 6));
    });

    private static Bitmap Victory()
    {
        var emblem = new Bitmap(Width, Height);
        PaintDisc(emblem, 62, new Ramp("5A2E3C A85A40 E89A4C FAD884"), 24);
        PaintLaurel(emblem);
        Stand(emblem, Piece.Queen.Bake(Side.White, 1.35f), Middle - 35, 111);
        Stand(emblem, Piece.Bishop.Bake(Side.White, 1.35f), Middle + 35, 111);
        // The king follows his neighbours so that he stands in front of them. His foot is at 113,
        // two rows lower than theirs.
        Stand(emblem, Piece.King.Bake(Side.White, 1.6f), Middle, 113);
        PaintStep(emblem, 66, Palette.Wine);
        return emblem;
    }

    private static Bitmap Defeat()
    {
        var emblem = new Bitmap(Width, Height);
        PaintDisc(emblem, 58, new Ramp("1D0717 3A0C22 5E1430 842238"), 0);
        Stand(emblem, Piece.Queen.Bake(Side.Black, 1.5f), Middle + 30, 111);
        Stand(emblem, Piece.Pawn.Bake(Side.Black, 1.3f), Middle + 64, 111);

        var fallen = Piece.King.Model(Side.White).Reshape(solid => Move(Turn(solid, Axis.Z, 82), 0, 13.5f, 16));
        // Baked at the emblem's full size, so the king is drawn at 0, 0 and his place depends on
        // Move and Shift alone.
        var king = fallen.Bake(new Viewpoint { Width = Width, Height = Height, Foot = 14, Scale = 1.5f, Rays = 4, Shift = new Vector2(20, 0) });
        emblem.Shade(king, 3, 3, Palette.Shadow, 0.5f);
        emblem.Draw(king, 0, 0);
        PaintStep(emblem, 74, Palette.Stone[..4]);
        // Cracks in the step, drawn after it or it would cover them. The offsets jump to and fro:
        // 0, 0, 0, 1, 3, 3, 2, 2 for length 8. From row 112, length 9 just reaches the step's last
        // row, 120.
        foreach (var (x, y, length) in new[] { (70, 112, 8), (128, 112, 9), (156, 112, 6) })
        {
            for (var i = 0; i < length; i++) emblem.Put(x + (i / 2 * (i % 4 < 2 ? 1 : 0)) + i / 3, y + i, Palette.Stone[0]);
        }
        return emblem;
    }

    /// <summary>
    /// Here x is the middle of the piece and foot the row just below its picture: foot 111 puts its
    /// last row at 110, behind the step's upper edge.
    /// </summary>
    private static void Stand(Bitmap emblem, Bitmap piece, int x, int foot)
    {
        emblem.Shade(piece, x - piece.Width / 2 + 3, foot - piece.Height + 2, Palette.Shadow, 0.35f);
        emblem.Draw(piece, x - piece.Width / 2, foot - piece.Height);
    }

    private static void PaintDisc(Bitmap emblem, int radius, Ramp ramp, int rays)
    {
        const int y = 62;
        // Stops at the step, since a disc of radius 62 round row 62 would reach down to 124.
        for (var row = 0; row < Step; row++)
        {
            for (var column = 0; column < Width; column++)
            {
                float across = column + 0.5f - Middle, down = row + 0.5f - y, away = MathF.Sqrt(across * across + down * down);
                if (away > radius) continue;
                var sector = MathF.Atan2(down, across) / MathF.Tau * rays;
                var lifted = rays > 0 && sector - MathF.Floor(sector) < 0.5f ? 1 : 0;
                emblem[column, row] = away > radius - 1.2f ? ramp[0] : away > radius - 4 ? ramp[rays > 0 ? 3 : 2] : away > radius - 5 ? ramp[0] : ramp[Math.Min(3, (away < radius * 0.6f ? 2 : 1) + lifted)];
            }
        }
    }

    /// <summary>Two branches of brass leaves that rise from the step.</summary>
    private static void PaintLaurel(Bitmap emblem)
    {
        foreach (var side in new[] { -1, 1 })
        {
            var branch = new Bitmap(Width, Height);
            for (var leaf = 0; leaf < 11; leaf++)
            {
                // Angle on an ellipse round the pieces, from 0.40π down to -0.26π: the first pair
                // sits at row 113, behind the step, the last near row 16. The leaves point along
                // the curve, 0.7 radians to either side.
                var turn = (0.40f - leaf * 0.066f) * MathF.PI;
                var (sine, cosine) = MathF.SinCos(turn);
                float x = Middle + side * 72 * cosine, y = 58 + 58 * sine;
                foreach (var lean in new[] { 0.7f, -0.7f })
                {
                    var (up, outward) = MathF.SinCos(turn - MathF.PI / 2 + lean);
                    // Each leaf gets its own bitmap, so that its outline runs all round it and
                    // sets it off from the leaves beneath.
                    var sprig = new Bitmap(Width, Height);
                    Leaf(sprig, x, y, side * outward, up, 16 - leaf * 0.4f, side < 0 ? 1 : 0);
                    branch.Draw(sprig.Outline(Palette.Brass[0]), 0, 0);
                }
            }
            emblem.Draw(branch, 0, 0);
        }
    }

    private static void Leaf(Bitmap branch, float x, float y, float alongX, float alongY, float length, int lift)
    {
        for (var row = (int)(y - length); row <= y + length; row++)
        {
            for (var column = (int)(x - length); column <= x + length; column++)
            {
                float across = column + 0.5f - x, down = row + 0.5f - y, along = (across * alongX + down * alongY) / length, aside = across * -alongY + down * alongX;
                // The direction must have length 1. along runs from 0 at the stalk to 1 at the
                // tip, and the leaf is widest, 4.1 to each side, at about 0.42. The range check
                // has to come first: Pow of a negative number gives NaN, and a comparison with NaN
                // would let the pixel through.
                if (along is < 0 or > 1 || MathF.Abs(aside) > 4.1f * MathF.Sin(MathF.PI * MathF.Pow(along, 0.8f))) continue;
                // Compares the pixel's side of the midrib with a light from the upper left.
                var towardsLight = aside * (-alongY * -0.62f + alongX * -0.72f) > 0;
                branch.Put(column, row, Palette.Brass[(MathF.Abs(aside) < 0.55f ? 1 : towardsLight ? 3 : 2) + lift]);
            }
        }
    }

    private static void PaintStep(Bitmap emblem, int half, Ramp ramp)
    {
        for (var y = 0; y < 11; y++)
        {
            // The upper four rows form a slab that juts out 3 pixels on each side; row 5, just
            // below its edge, is darker as its shadow.
            var wide = half + (y < 4 ? 3 : 0);
            for (var x = -wide; x <= wide; x++)
            {
                var edge = y is 0 or 4 or 10 || Math.Abs(x) == wide;
                emblem.Put(Middle + x, Step + y, edge ? ramp[0] : ramp[y == 1 ? 4 : y < 4 ? 3 : y == 5 ? 1 : 2]);
            }
        }
    }
}
