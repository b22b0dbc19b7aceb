/*
 * Paints one picture of a parchment scroll by writing pixels straight into a single bitmap. Scroll
 * calls the steps in order, and each paints over what came before: sheet, engraving, writing,
 * seal, then the two rods that hide the sheet's ends. The steps share only that bitmap and the
 * layout constants, so moving a constant shifts several of them together. Wear, grass and writing
 * come from Hash with fixed numbers, so the result repeats from run to run.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>The scroll that shows the way out of the court, as large as a table: an engraving of the gate, and what is written below it.</summary>
internal static class ScrollPainter
{
    private const int Width = 250, Height = 270, Left = 20, Right = Width - 20, Top = 12, Bottom = Height - 14;
    /// <summary>
    /// Middle is the first column right of the axis, which runs between columns 124 and 125. Hence
    /// the + 0.5f in the distances below, and mirrored pairs such as Middle - 53 and Middle + 52.
    /// </summary>
    private const int Middle = Width / 2, Horizon = 128, Frame = 40, FrameTop = 34, FrameBottom = 176;

    private static readonly Ramp Paper = Palette.Parchment;
    private static readonly Color32 Sepia = Paper[0];

    [Paints("scenes")]
    private static IEnumerable<Picture> Paint() => [("Scenes/WayOut.png", Scroll())];

    private static Bitmap Scroll()
    {
        var scroll = new Bitmap(Width, Height);
        PaintSheet(scroll);
        PaintEngraving(scroll);
        PaintWriting(scroll);
        // The seal's rows begin at 203, just below the second line of writing; PaintWriting ends
        // its later lines early to leave room for it.
        PaintSeal(scroll, Right - 42, Bottom - 36);
        PaintRod(scroll, Top - 8);
        PaintRod(scroll, Bottom - 6);
        return scroll;
    }

    /// <summary>Worn at its sides, darker where it rolls away.</summary>
    private static void PaintSheet(Bitmap scroll)
    {
        for (var y = Top; y < Bottom; y++)
        {
            // Dividing y holds one offset for 5 rows, and a rarer notch of 4 for 13 rows, so the
            // edge looks torn in steps rather than noisy.
            var from = Left + (int)(3 * Hash.Share(y / 5, 1)) + (Hash.Share(y / 13, 2) > 0.9f ? 4 : 0);
            var to = Right - (int)(3 * Hash.Share(y / 6, 3)) - (Hash.Share(y / 11, 4) > 0.9f ? 4 : 0);
            var roll = Math.Min(y - Top, Bottom - y);
            for (var x = from; x < to; x++)
            {
                var side = Math.Min(x - from, to - 1 - x);
                // The first match wins: outermost pixel, then rim or rolled end, then a softer
                // border, then plain paper. With side = 5 and roll = 50 the tone is 3.
                var tone = side < 1 ? 0 : side < 3 || roll < 12 ? 2 : side < 7 || roll < 17 ? 3 : 4;
                // Only plain paper gets these flecks, 6 wide and 2 high, so the shaded borders
                // stay even.
                if (tone == 4 && Hash.Share(x / 6, y / 2, 5) > 0.93f) tone = 3;
                scroll[x, y] = Paper[tone];
            }
        }
    }

    private static void PaintEngraving(Bitmap scroll)
    {
        // The sky: a sun behind the gate, and its rays as lines of an engraver.
        for (var y = FrameTop; y < Horizon; y++)
        {
            for (var x = Frame; x < Width - Frame; x++)
            {
                // The sun's centre is at row 106, above the horizon, so up turns negative in the
                // lowest rows.
                float across = x + 0.5f - Middle, up = Horizon - 22 - y;
                var away = MathF.Sqrt(across * across + up * up);
                // Cuts each half turn into 14 sectors and keeps the fraction within one; the lower
                // half of that fraction is a ray.
                var ray = MathF.Abs(MathF.Atan2(up, across)) * 14 / MathF.PI % 1;
                // Odd rows stay bare, which makes the rays hatching. Within 44 pixels nothing is
                // drawn, and the bare paper is the sun.
                if (away > 44 && ray < 0.5f && (y & 1) == 0) scroll[x, y] = Paper[away > 76 ? 2 : 3];
            }
        }
        PaintWalls(scroll);
        PaintGate(scroll);
        PaintRoad(scroll);
        // The second frame lies 4 pixels outside the first. Both come last, so that their lines
        // cover the ends of walls and road.
        for (var i = 0; i < 2; i++)
        {
            var (x, y, w, h) = (Frame - 4 * i, FrameTop - 4 * i, Width - 2 * Frame + 8 * i, FrameBottom - FrameTop + 8 * i);
            scroll.Fill(x, y, w, 1, Sepia);
            scroll.Fill(x, y + h - 1, w, 1, Sepia);
            scroll.Fill(x, y, 1, h, Sepia);
            scroll.Fill(x + w - 1, y, 1, h, Sepia);
        }
    }

    /// <summary>Towers at both sides, hatched where they turn from the sun.</summary>
    private static void PaintWalls(Bitmap scroll)
    {
        for (var x = Frame; x < Width - Frame; x++)
        {
            var away = Math.Abs(x - Middle + 0.5f);
            // Distances end in .5, so a tower is the 20 columns from 42.5 to 61.5 on either side.
            var tower = away is > 42 and < 62;
            var crown = tower ? 62 : 88;
            // Every other group of four columns rises by 5 rows, which makes the battlements.
            if ((x - Frame) / 4 % 2 == 0) crown -= 5;
            for (var y = crown; y < Horizon; y++)
            {
                var row = (y - 60) / 6;
                // Courses are 6 rows high and stones 10 columns wide; odd courses are shifted by
                // half a stone.
                var mortar = (y - 60) % 6 == 0 || (x + row % 2 * 5) % 10 == 0;
                var shade = tower && away > 54 || !tower && away < 70;
                // The pattern covers both comparisons, so it picks a tower's outermost columns,
                // 42.5 and 61.5. Shaded stone is darkened further on every third diagonal.
                scroll[x, y] = y == crown || mortar || tower && away is < 43 or > 61 ? Paper[1] : shade && (x + y) % 3 == 0 ? Paper[1] : Paper[shade ? 2 : 3];
            }
        }
        foreach (var x in (int[])[Middle - 53, Middle + 52])
        {
            scroll.Fill(x - 1, 76, 3, 9, Sepia);
            scroll.Fill(x - 1, 98, 3, 9, Sepia);
            // A pennant on each tower.
            scroll.Fill(x, 42, 1, 16, Sepia);
            // Strips shorten by one column each, so together they form a point. The later, darker
            // ones overwrite the cloth next to the pole.
            for (var i = 0; i < 9; i++) scroll.Fill(x + 1, 43 + i / 3, 9 - i, 1 + (i < 4 ? 3 : 0), Palette.Wine[i < 4 ? 3 : 2]);
        }
    }

    private static void PaintGate(Bitmap scroll)
    {
        const int spring = 82, reach = 34, way = 25;
        for (var y = spring - reach; y < Horizon; y++)
        {
            for (var x = Middle - reach; x < Middle + reach; x++)
            {
                // Below the spring line up is held at 0, so the distance is purely sideways and
                // the same test gives straight jambs under a round arch.
                float across = MathF.Abs(x + 0.5f - Middle), up = Math.Max(0, spring - y - 0.5f);
                var away = MathF.Sqrt(across * across + up * up);
                if (away > reach) continue;
                if (away > way)
                {
                    // In the arch the stones are counted by angle, 11 on each side as a quarter
                    // turn times 7 is just under 11; in the jambs they are counted by 8 rows.
                    var stone = up > 0 ? (int)(MathF.Atan2(up, across) * 7) : y / 8;
                    var joint = up > 0 ? MathF.Atan2(up, across) * 7 % 1 < 0.14f : y % 8 == 0;
                    scroll[x, y] = away > reach - 1.2f || away < way + 1.2f || joint ? Sepia : Paper[stone % 2 == 0 ? 3 : 2];
                    continue;
                }
                // Day beyond the arch: the only colour on the sheet.
                var light = away / way + (Horizon - y) * 0.004f;
                // The light fades outwards and upwards. At the foot of the middle column it is 0.5
                // / 25 + 0.004 = 0.024, the brightest tone; from 0.86 on two tones alternate like
                // a chessboard.
                scroll[x, y] = light < 0.35f ? Palette.Mana[5] : light < 0.62f ? Palette.Mana[4] : light < 0.86f || (x + y) % 2 == 0 ? Palette.Mana[3] : Palette.Mana[2];
            }
        }
        // Both leaves stand open.
        foreach (var side in (int[])[-1, 1])
        {
            for (var i = 0; i < 9; i++)
            {
                var x = side < 0 ? Middle - way + i : Middle + way - 1 - i;
                // The top edge drops one row per column towards the middle, so that each leaf
                // seems to swing away from its jamb.
                for (var y = spring - 14 + i; y < Horizon + 4 - i / 2; y++) scroll[x, y] = i is 0 or 8 || i % 3 == 0 ? Sepia : Paper[1];
            }
        }
    }

    /// <summary>A road that grows wider, and the king who takes it.</summary>
    private static void PaintRoad(Bitmap scroll)
    {
        for (var y = Horizon; y < FrameBottom; y++)
        {
            // Half the road's width, from 17 at the horizon to about 59 in the last row.
            var half = 17 + (y - Horizon) * 0.9f;
            for (var x = Frame; x < Width - Frame; x++)
            {
                var across = MathF.Abs(x + 0.5f - Middle);
                var isRoad = across < half;
                var edge = MathF.Abs(across - half) < 1;
                // Tufts are 2 columns wide; every third row is left out so that they do not join
                // into blocks.
                var grass = Hash.Share(x / 2, y / 3, 6) > 0.72f && y % 3 != 0;
                scroll[x, y] = edge ? Sepia : isRoad ? Paper[across < half * 0.35f ? 5 : 4] : Paper[grass ? 1 : 3];
            }
        }
        string[] king =
        [
            "......0......",
            ".....000.....",
            "......0......",
            "...0.000.0...",
            "...0000000...",
            "....01110....",
            "....01110....",
            "...0000000...",
            "....01110....",
            "....01110....",
            "....01110....",
            "....01110....",
            "...0111110...",
            "...0111110...",
            "..000000000..",
            "..011111110..",
            ".00000000000.",
        ];
        for (var y = 0; y < king.Length; y++)
        {
            for (var x = 0; x < king[y].Length; x++)
            {
                // The figure is 13 columns wide and its middle column falls on 124; dots leave the
                // road visible.
                if (king[y][x] != '.') scroll[Middle - 7 + x, Horizon + 18 + y] = king[y][x] == '0' ? Palette.Ink : Paper[1];
            }
        }
        // His shadow starts right under the figure, at 18 + 17 rows below the horizon, so a change
        // to the figure's height must change the 35 too. It falls towards the viewer because the
        // sun is ahead of him.
        for (var i = 0; i < 12; i++) scroll.Fill(Middle - 5 + i / 3, Horizon + 35 + i, 11 - i / 2, 1, Paper[2]);
    }

    /// <summary>Lines that nobody at court can read.</summary>
    private static void PaintWriting(Bitmap scroll)
    {
        for (var line = 0; line < 5; line++)
        {
            var y = FrameBottom + 14 + line * 10;
            // Two full lines, two that stop at column 158 before the seal, and a short last one.
            var end = line == 4 ? Middle - 6 : line > 1 ? Right - 72 : Width - Frame;
            for (var x = Frame; x < end;)
            {
                // The length depends on the column where the word starts, so changing one word
                // moves all that follow in its line. It is at least 5, so the loop always
                // advances.
                var word = 5 + (int)(13 * Hash.Share(x, line, 7));
                for (var i = 0; i < word && x + i < end; i++)
                {
                    var tall = Hash.Share(x + i, line, 8);
                    if (i % 3 == 2) continue;
                    // About one stroke in five is tall. It starts 3 rows higher and is 3 rows
                    // longer, so that all strokes end on the same row.
                    scroll.Fill(x + i, y - (tall > 0.8f ? 3 : 0), 1, tall > 0.8f ? 6 : 3, Paper[1]);
                }
                scroll.Fill(x, y + 2, Math.Min(word - 1, end - x), 1, Paper[1]);
                x += word + 4;
            }
        }
    }

    private static void PaintSeal(Bitmap scroll, int centerX, int centerY)
    {
        for (var y = -17; y <= 17; y++)
        {
            for (var x = -17; x <= 17; x++)
            {
                // The sine pushes the outline in and out by 0.8 seven times around, like pressed
                // wax. The rim thus reaches at most 15.8, within the 17 scanned.
                var away = MathF.Sqrt(x * x + y * y) + 0.8f * MathF.Sin(7 * MathF.Atan2(y, x));
                if (away > 15) continue;
                // From outside in: dark rim, a raised ring lit from the upper left, a groove, and
                // the flat field for the crown.
                var tone = away > 14 ? 0 : away > 10 ? x + y < -4 ? 4 : x + y > 8 ? 1 : 2 : away > 9 ? 1 : 3;
                scroll[centerX + x, centerY + y] = Palette.Wine[tone];
            }
        }
        string[] crown = ["0...0...0", "00.000.00", "000000000", "000000000", ".........", "000000000"];
        for (var y = 0; y < crown.Length; y++)
        {
            for (var x = 0; x < 9; x++)
            {
                if (crown[y][x] == '0') scroll[centerX - 4 + x, centerY - 3 + y] = Palette.Wine[1];
            }
        }
    }

    private static void PaintRod(Bitmap scroll, int top)
    {
        for (var row = 0; row < 16; row++)
        {
            for (var x = 2; x < Width - 2; x++)
            {
                // Distance to the nearer end, 0 at the outermost column, so that both halves come
                // out mirrored.
                var fromEnd = Math.Min(x - 2, Width - 3 - x);
                var knob = fromEnd < 14;
                // Knobs are round, the roll of paper between them is straight.
                var height = knob ? 8 * MathF.Sqrt(1 - MathF.Pow((fromEnd - 7) / 8f, 2)) : 7;
                var away = MathF.Abs(row + 0.5f - 8);
                if (away > height) continue;
                var edge = away > height - 1 || fromEnd is 14 or 15;
                var tone = row < 4 ? 4 : row < 6 ? 5 : row < 9 ? 4 : row < 12 ? 3 : 2;
                // The outline and the two columns where paper meets knob are ink. The next four
                // columns of paper are one tone darker, as if in the knob's shade.
                scroll[x, top + row] = edge ? Palette.Ink : knob ? Palette.Brass[tone - 1] : Paper[tone - (fromEnd < 20 ? 1 : 0)];
            }
        }
    }
}
