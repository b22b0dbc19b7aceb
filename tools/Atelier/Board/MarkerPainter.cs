/*
 * Draws the marks laid on board cells, as 40-pixel pictures save for the arrow and the vortex.
 * Markers names the files; Brackets, Ground and Ring are shared builders that take a colour or
 * ramp, and Highlight, Hatch and Skull build on their results. Changing one of these three
 * therefore changes several marks at once. Shapes are found pixel by pixel from a distance or an
 * angle, or stamped from digit patterns.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Board;

/// <summary>
/// Signs on cells. Those that mark a piece come in two pictures: the sign itself lies over the piece and leaves its middle free,
/// the ground lies below it and carries the tint.
/// </summary>
internal static class MarkerPainter
{
    private const int Cell = 40;

    [Paints("board")]
    private static IEnumerable<Picture> Markers()
    {
        yield return ("Board/Spot.png", Spot());
        yield return ("Board/SpotWithFigure.png", Brackets(Palette.Danger));
        yield return ("Board/SpotWithFigureGround.png", Ground(Palette.Danger[2], 0.42f));
        yield return ("Board/EnemyDangerSpot.png", Fangs());
        yield return ("Board/EnemyDangerSpotGround.png", Hatch());
        yield return ("Board/SkullSpot.png", Skull());
        yield return ("Board/SkullSpotGround.png", Ground(Palette.Rot[2], 0.5f));
        yield return ("Board/CellHighlight.png", Highlight());
        yield return ("Board/Exit.png", Exit());
        yield return ("Board/ExitArrow.png", Arrow());
        yield return ("Board/Vortex.png", Vortex());
        yield return ("Board/GlowRing.png", Ring(Palette.Danger, "....33..../....33..../........../........../33......33/33......33/........../........../....33..../....33...."));
        yield return ("Board/SpawnRing.png", Ring(Palette.Rot, "...4444.../..444444../..444444../...4444.../....44..../..444444../.44444444./.44444444./4444444444/4444444444"));
    }

    /// <summary>A brass lozenge on a dark pad: the piece may go here.</summary>
    private static Bitmap Spot()
    {
        var spot = new Bitmap(Cell, Cell);
        var brass = Palette.Brass;
        var pad = Color32.Hex("2A1626");
        for (var y = -10; y <= 10; y++)
        {
            for (var x = -10; x <= 10; x++)
            {
                // The sum of both distances makes the rings lozenges. Rings 10 and 6 are solid
                // dark borders, and 7 to 9 are brass: ring 9 takes shade 5 when lit and 3 when
                // not, ring 7 takes 3 and 1. On the diagonal itself the lower left half counts as
                // lit.
                var ring = Math.Abs(x) + Math.Abs(y);
                var lit = x + y < 0 || x + y == 0 && x < 0;
                if (ring > 10) continue;
                if (ring is 10 or 6) spot[20 + x, 20 + y] = pad;
                else if (ring > 6) spot[20 + x, 20 + y] = brass[ring - 4 - (lit ? 0 : 2)];
                else spot[20 + x, 20 + y] = pad.WithAlpha(140);
            }
        }
        spot.Stamp(18, 18, "..4../.454./45432/.432./..2..", brass);
        return spot;
    }

    private static Bitmap Brackets(Ramp ramp)
    {
        var sign = new Bitmap(Cell, Cell);
        for (var corner = 0; corner < 4; corner++)
        {
            // Starts one pixel inside the cell, and the steps point inward from whichever corner
            // is drawn.
            int x = corner % 2 == 0 ? 1 : Cell - 2, y = corner < 2 ? 1 : Cell - 2, stepX = corner % 2 == 0 ? 1 : -1, stepY = corner < 2 ? 1 : -1;
            // Mirrors a pixel over the corner's diagonal, so one loop draws both arms.
            void Both(int along, int across, Color32 colour)
            {
                sign[x + stepX * along, y + stepY * across] = colour;
                sign[x + stepX * across, y + stepY * along] = colour;
            }
            for (var i = 0; i < 11; i++)
            {
                Both(i, 0, ramp[i < 9 ? 4 : 3]);
                if (i is > 0 and < 10) Both(i, 1, ramp[3]);
                if (i > 1) Both(i, 2, ramp[0]);
            }
            // Set after the loop, which has already painted this pixel in shade 4.
            sign[x, y] = ramp[5];
        }
        return sign;
    }

    private static Bitmap Ground(Color32 colour, float share)
    {
        var ground = new Bitmap(Cell, Cell);
        // Share must lie between 0 and 1 to fit a byte; 0.42 becomes an alpha of 107.
        ground.Fill(colour.WithAlpha((byte)(share * 255)));
        return ground;
    }

    private static Bitmap Highlight()
    {
        // Ground and brackets share one picture here, so the ground has to come first.
        var highlight = Ground(Palette.Brass[2], 0.42f);
        highlight.Draw(Brackets(Palette.Brass), 0, 0);
        return highlight;
    }

    /// <summary>Four fangs that close in from the sides: an enemy could strike here.</summary>
    private static Bitmap Fangs()
    {
        const string fang = "2333433332/.23343332./..234432../...2442.../...2442.../....44..../....45....";
        var sign = new Bitmap(Cell, Cell);
        var down = new Bitmap(12, 9);
        // The base touches the top row of the small bitmap, so the outline has room at the sides
        // and the tip but not above the base.
        down.Stamp(1, 0, fang, Palette.Danger);
        down = down.Outline(Palette.Danger[0]);
        for (var y = 0; y < down.Height; y++)
        {
            for (var x = 0; x < down.Width; x++)
            {
                if (down[x, y].A == 0) continue;
                // The same fang turned by quarter circles: 25 - x is 39 - (14 + x) and 38 - y is
                // 39 - (1 + y). They reach at most ten pixels in, which leaves the middle 20 free.
                sign[14 + x, 1 + y] = down[x, y];
                sign[25 - x, Cell - 2 - y] = down[x, y];
                sign[1 + y, 25 - x] = down[x, y];
                sign[Cell - 2 - y, 14 + x] = down[x, y];
            }
        }
        return sign;
    }

    private static Bitmap Hatch()
    {
        var ground = Ground(Palette.Danger[1], 0.40f);
        for (var y = 0; y < Cell; y++)
        {
            for (var x = 0; x < Cell; x++)
            {
                // Stripes three pixels wide, repeating every eight along the diagonal. They
                // replace the ground's colour instead of blending with it, so their alpha is 120
                // and not a sum.
                if ((x + y) % 8 < 3) ground[x, y] = Palette.Danger[2].WithAlpha(120);
            }
        }
        return ground;
    }

    /// <summary>This would hurt your own: brackets in sickly rose and a skull in the corner that pieces leave free.</summary>
    private static Bitmap Skull()
    {
        var sign = Brackets(Palette.Rot);
        var skull = new Bitmap(15, 15);
        skull.Stamp(1, 1, "...55555555../..5555555554./.555555555554/.555555555554/.500555500554/.500455400554/.554550554543/..5550055543./...45555443../...5354534.../...4353434...", Palette.Ivory);
        // Takes columns 25 to 39 and rows 0 to 14, so it must be drawn after the brackets, whose
        // upper right corner lies beneath it.
        sign.Draw(skull.Outline(Palette.Rot[0]), 25, 0);
        return sign;
    }

    /// <summary>A lit doorway standing at the back of the cell, with its light on the floor.</summary>
    private static Bitmap Exit()
    {
        Ramp light = Palette.Fire, brass = Palette.Brass, wood = Palette.FrameWood;
        var exit = new Bitmap(Cell, Cell);
        for (var y = 24; y < 39; y++)
        {
            // The light widens from 8 pixels either side of the middle to 17.8 and fades as it
            // goes, from alpha 190 to 92 in its core and from 110 to 54 in the outer four pixels.
            // It is painted before the door, which covers its first row.
            var half = 8 + (y - 24) * 0.7f;
            for (var x = 0; x < Cell; x++)
            {
                var away = MathF.Abs(x + 0.5f - 20);
                if (away < half) exit[x, y] = light[3].WithAlpha((byte)(away < half - 4 ? 190 - (y - 24) * 7 : 110 - (y - 24) * 4));
            }
        }
        for (var y = 1; y < 25; y++)
        {
            for (var x = 7; x < 33; x++)
            {
                // Distance from the arch's edge: a half circle above, straight posts below.
                var away = MathF.Abs(x + 0.5f - 20);
                // At y = 13 both formulas give 12.5 - away, so arch and posts meet without a step.
                var depth = y < 13 ? 12.5f - MathF.Sqrt(away * away + (13 - y) * (13 - y)) : 12.5f - away;
                if (depth < 0) continue;
                exit[x, y] = depth switch
                {
                    < 1 => wood[0],
                    < 2 => brass[x < 20 ? 5 : 2],
                    < 3 => brass[x < 20 ? 3 : 1],
                    < 4 => wood[0],
                    < 5.2f => light[2],
                    < 7.5f => light[3],
                    _ => light[4],
                };
            }
        }
        return exit;
    }

    private static Bitmap Arrow()
    {
        var arrow = new Bitmap(11, 11);
        // Seven pixels square, set one pixel in to leave room for the outline.
        arrow.Stamp(1, 1, "54...../.554.../..5543./...5543/..4432./.432.../32.....", Palette.Brass);
        return arrow.Outline(Palette.Brass[0]);
    }

    /// <summary>An announcement on a cell: a ring of dashes round a sign.</summary>
    private static Bitmap Ring(Ramp ramp, string sign)
    {
        var ring = new Bitmap(Cell, Cell);
        for (var y = 0; y < Cell; y++)
        {
            for (var x = 0; x < Cell; x++)
            {
                float across = x + 0.5f - 20, down = y + 0.5f - 20, radius = MathF.Sqrt(across * across + down * down);
                // Eight dashes, each drawn for 72 hundredths of its length. Adding 1 keeps the
                // value positive, as % would keep a minus sign, and the further 0.03 turns the
                // pattern a little.
                var dash = (MathF.Atan2(down, across) / MathF.Tau + 1.03f) * 8 % 1;
                if (radius is > 14.5f and < 17.5f && dash < 0.72f) ring[x, y] = ramp[across + down < 0 ? 4 : 3];
                else if (radius is > 11 and < 12.2f) ring[x, y] = ramp[3];
            }
        }
        // Expects a sign of 10 by 10, which this corner centres on the cell, well inside the thin
        // ring.
        ring.Stamp(15, 15, sign, ramp);
        return ring.Outline(ramp[0]);
    }

    /// <summary>Two arms of light that turn under a piece waiting to be chosen.</summary>
    private static Bitmap Vortex()
    {
        var vortex = new Bitmap(44, 22);
        var ramp = Palette.Mana;
        for (var y = 0; y < vortex.Height; y++)
        {
            for (var x = 0; x < vortex.Width; x++)
            {
                // Dividing by 21 and 10 turns the flat oval into a circle of radius 1 and leaves a
                // pixel at the rim for the outline.
                float across = (x + 0.5f - 22) / 21, down = (y + 0.5f - 11) / 10, radius = MathF.Sqrt(across * across + down * down);
                if (radius is > 1 or < 0.42f) continue;
                // Dividing by pi makes the value repeat every half circle, hence two arms. The
                // middle term twists them by about 1.2 half circles from rim to inner edge, and
                // the 4 only keeps the value positive.
                var turn = (MathF.Atan2(down, across) / MathF.PI + 2.1f * (1 - radius) + 4) % 1;
                // An arm is widest at radius 0.75, where it fills 0.62 of its half circle; at the
                // rim about 0.53 is left. Its shades brighten from one side to the other.
                var width = 0.62f - 0.35f * MathF.Abs(radius - 0.75f);
                if (turn > width) continue;
                vortex[x, y] = ramp[turn < 0.10f ? 2 : turn < width * 0.55f ? 3 : turn < width * 0.85f ? 4 : 5];
            }
        }
        return vortex.Outline(ramp[0]);
    }
}
