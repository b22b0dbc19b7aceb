/*
 * Draws small pixel pictures for the match screen and pairs each with its path. Paint is the entry
 * point: it calls the painters, running those for the capsules and the pause sign several times
 * with other colours or sizes. The painters share no changing state; each makes its own Bitmap
 * from constants and Palette tones and returns it. Both capsule painters take their round ends
 * from Rounding, so a change there alters both kinds.
 */
using Atelier.Cards;
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>Frames, capsules and small things of the match screen. Panels and buttons are painted by the game itself.</summary>
internal static class HudParts
{
    private static readonly Color32 Ink = Palette.Ink, PanelFill = Color32.Hex("211A25"), PanelBorder = Color32.Hex("8B714D");

    [Paints("interface")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Hud/PortraitFrame.png", PortraitFrame()),
        ("UI/Hud/SpeechPointer.png", SpeechPointer()),
        ("UI/Hud/Pill.png", Pill(Palette.Brass)),
        ("UI/Hud/PillIce.png", Pill(Palette.Ice)),
        ("UI/Hud/PillDanger.png", Pill(Palette.Danger)),
        ("UI/Hud/PillMana.png", Pill(Palette.Mana)),
        ("UI/Hud/PillPoison.png", Pill(Palette.Poison)),
        ("UI/Hud/CardPill.png", CardPill()),
        ("UI/Hud/DrawPile.png", DrawPile()),
        ("UI/Hud/Pause.png", Pause(8, 10)),
        ("UI/Hud/TouchPause.png", Pause(13, 15)),
        ("UI/Hud/TouchCancel.png", Cancel()),
        ("UI/Cursor.png", Cursor()),
    ];

    /// <summary>A brass frame with corner plates and a clear middle.</summary>
    private static Bitmap PortraitFrame()
    {
        const int size = 48, plate = 13, arm = 5;
        var frame = new Bitmap(size, size);
        // The rings are painted from the outside in, one pixel each: ink, two of brass, ink.
        // Whatever lies within the fourth ring stays untouched and therefore clear.
        frame.Frame(0, 0, size, size, Ink);
        frame.Frame(1, 1, size - 2, size - 2, Palette.Brass[1]);
        // Lights the top and left of a ring already painted dark. The length of 45 from x = 1 ends
        // at x = 45, so the right column at x = 46 keeps its dark tone up to the corner.
        frame.Fill(1, 1, size - 3, 1, Palette.Brass[3]);
        frame.Fill(1, 1, 1, size - 3, Palette.Brass[3]);
        frame.Frame(2, 2, size - 4, size - 4, Palette.Brass[0]);
        frame.Fill(2, 2, size - 5, 1, Palette.Brass[2]);
        frame.Fill(2, 2, 1, size - 5, Palette.Brass[2]);
        frame.Frame(3, 3, size - 6, size - 6, Ink);

        for (var corner = 0; corner < 4; corner++)
        {
            // The corner number holds two choices: odd is right, 2 and 3 are low. Corner 2 is thus
            // the lower left.
            bool right = corner % 2 == 1, low = corner > 1;
            for (var j = 0; j < plate; j++)
            {
                for (var i = 0; i < plate; i++)
                {
                    // Keeps an L of two arms, cut off slantwise at its ends: (12, 1) sums to 13
                    // and stays, (12, 2) sums to 14 and goes.
                    if (i > arm && j > arm || i + j > plate) continue;
                    // i and j count inward from the frame's own corner, so one drawing serves four
                    // corners by mirroring.
                    int x = right ? size - 1 - i : i, y = low ? size - 1 - j : j;
                    var edge = i == 0 || j == 0 || i + j is 3 or plate || i == arm && j >= arm || j == arm && i >= arm;
                    // The light comes from the upper left. That plate is bright throughout, the
                    // lower right one nowhere, and the other two only in the three rows or columns
                    // along the lit top or left side.
                    var bright = !right && !low || right != low && (right ? j : i) <= 2;
                    // The first match wins: the outer bevel, then the dark inner side at 4, then a
                    // single bright rivet at (3, 3), then plain brass.
                    var tone = i == 1 || j == 1 || i + j == 4 ? bright ? 4 : 2 : i == 4 || j == 4 ? 1 : i == 3 && j == 3 ? 5 : 3;
                    // Writing the default colour erases the rings painted before, which cuts the
                    // frame's tip off; the diagonal where i + j is 3 then closes the cut with ink.
                    // The plates must therefore come after the rings.
                    frame[x, y] = i + j < 3 ? default : edge ? Ink : Palette.Brass[tone];
                }
            }
        }
        return frame;
    }

    /// <summary>Joins a speech panel to its speaker; it lies over the panel's upper edge.</summary>
    private static Bitmap SpeechPointer()
    {
        var pointer = new Bitmap(11, 7);
        // The last row has no ink, only fill between two border pixels, so it interrupts the
        // panel's border and the two shapes read as one.
        pointer.Stamp(0, 0, """
            .....k.....
            ....kbk....
            ...kbfbk...
            ..kbfffbk..
            .kbfffffbk.
            kbfffffffbk
            bfffffffffb
            """, ('k', Ink), ('b', PanelBorder), ('f', PanelFill));
        return pointer;
    }

    private static Bitmap Pill(Ramp ramp)
    {
        const int width = 24, height = 17;
        var pill = new Bitmap(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                // Distances are taken to the nearer edge, so one quarter describes the whole
                // capsule. With radius 4 the rows from the edge inward leave out 4, 2, 1, 1 and
                // then 0 pixels.
                int down = Math.Min(y, height - 1 - y), across = Math.Min(x, width - 1 - x), cut = Rounding(down, 4);
                if (across < cut) continue;
                // The order of the tests sets the layers: ink outermost, then a rim lit in rows 0
                // to 7 and dark from row 8, then the filling.
                if (down == 0 || across == cut) pill[x, y] = Ink;
                else if (down == 1 || across == cut + 1) pill[x, y] = ramp[y < height / 2 ? 3 : 1];
                else
                {
                    pill[x, y] = down == 2 ? Color32.Hex("17121C") : PanelFill;
                    // Tints the filling with the capsule's own colour, but leaves out the dark
                    // line just under the rim, which gives it depth.
                    if (down > 2) pill.Blend(x, y, ramp[1], 0.35f);
                }
            }
        }
        return pill;
    }

    /// <summary>A brass capsule round a clear window, through which a strip of a card's picture shows.</summary>
    private static Bitmap CardPill()
    {
        const int width = 48, height = 22, rim = 3;
        var pill = new Bitmap(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                int down = Math.Min(y, height - 1 - y), across = Math.Min(x, width - 1 - x), outside = Rounding(down, 5);
                // The window begins three rows in and has round ends of its own. In the first
                // three rows the limit is the full width, which across (at most 23) cannot reach,
                // so the rim stays closed there.
                var inside = down < rim ? width : Rounding(down - rim, 5) + rim;
                if (across < outside || across >= inside) continue;
                // Inks the rim's last row above and below the window. Row 3 opens at 5 + 3 = 8
                // pixels, so the line starts at 7 and meets the ink at the window's side.
                var overWindow = down == rim - 1 && across >= Rounding(0, 5) + rim - 1;
                pill[x, y] = down == 0 || overWindow || across == outside || across == inside - 1 ? Ink : Palette.Brass[y < height / 2 ? 4 : 2];
            }
        }
        return pill;
    }

    /// <summary>How many pixels a round end leaves out in a row, counted from its top.</summary>
    private static int Rounding(int row, int radius) => row switch { 0 => radius, 1 => radius - 2, 2 => radius - 3, 3 => 1, 4 when radius > 4 => 1, _ => 0 };

    private static Bitmap DrawPile()
    {
        const int cards = 4, step = 2;
        var back = CardParts.Back();
        var pile = new Bitmap(back.Width + (cards - 1) * step, back.Height + (cards - 1) * step);
        // Goes from the deepest card to the first, so the card at (0, 0) is drawn last and lies on
        // top. Three steps of two pixels make the picture six larger each way than one card.
        for (var card = cards - 1; card >= 0; card--) pile.Draw(back, card * step, card * step);
        return pile;
    }

    private static Bitmap Pause(int width, int height)
    {
        var pause = new Bitmap(width, height);
        // Adding one before dividing gives width 8 bars of 3 with a gap of 2, and width 13 bars of
        // 4 with a gap of 5.
        var bar = (width + 1) / 3;
        foreach (var x in new[] { 0, width - bar })
        {
            pause.Fill(x, 0, bar, height, Color32.Hex("C2A06B"));
            // The light top row and dark bottom row overwrite the bar, so they must follow its
            // fill.
            pause.Fill(x, 0, bar, 1, Palette.Brass[4]);
            pause.Fill(x, height - 1, bar, 1, Palette.Brass[1]);
        }
        return pause;
    }

    /// <summary>Two crossed bars of the same brass.</summary>
    private static Bitmap Cancel()
    {
        const int size = 15, half = size / 2;
        var cross = new Bitmap(size, size);
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                // A pixel is covered when its distances from the middle column and row differ by
                // less than two, which gives strokes three pixels wide. The row test matters at
                // the tips: without it row -1 would count as covered and the top row would lose
                // its light edge.
                bool Covers(int down) => Math.Abs(Math.Abs(x - half) - Math.Abs(y + down - half)) < 2 && y + down is >= 0 and < size;
                // Light where nothing lies above, dark where nothing lies below, plain brass
                // between.
                if (Covers(0)) cross[x, y] = !Covers(-1) ? Palette.Brass[4] : !Covers(1) ? Palette.Brass[1] : Color32.Hex("C2A06B");
            }
        }
        return cross;
    }

    /// <summary>The point is the upper left pixel.</summary>
    private static Bitmap Cursor()
    {
        var cursor = new Bitmap(15, 20);
        cursor.Stamp(0, 0, """
            kk.............
            kbk............
            kabk...........
            kaabk..........
            kaaabk.........
            kaaaabk........
            kaaaaabk.......
            kaaaaaabk......
            kaaaaaaabk.....
            kaaaaaaaabk....
            kaaaaaaaaabk...
            kaaaabbbbbbbk..
            kaabbakkkkkkk..
            kabkbabk.......
            kbkkkbabk......
            kk..kkbabk.....
            .....kbabbk....
            .....kkbggk....
            ......kggk.....
            .......kk......
            """, ('k', Color32.Hex("1A0F18")), ('a', Palette.Ivory[5]), ('b', Palette.Ivory[3]), ('g', Palette.Brass[3]));
        return cursor;
    }
}
