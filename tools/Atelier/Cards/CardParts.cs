/*
 * Paints the fixed layers of a card: frame, back, foil, the shade of a disabled card and one wax
 * seal per cost. Edge gives front and back their outline and brass border and asks a callback for
 * the colour of the field inside. Foil and Disabled measure the distance to the nearest sides in
 * the same way, so their pixels fit the cut corners that Edge leaves. The window's place is kept
 * here and its size in Backdrop, so a change to either moves the frame's opening, the gleam and
 * the shade together.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Cards;

/// <summary>The layers that the game puts together with a picture and a title to make a card.</summary>
internal static class CardParts
{
    /// <summary>
    /// The window spans columns 6 to 66, which leaves 6 columns on either side, and rows 18 to 75,
    /// which leaves 20 rows below for the foot.
    /// </summary>
    private const int Width = 73, Height = 96, WindowX = 6, WindowY = 18;

    private static readonly Color32 Ink = Color32.Hex("1A0F18");

    public static readonly Color32 WindowInk = Color32.Hex("3A2230");

    [Paints("cards")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Cards/Frame.png", Frame()),
        ("Cards/Back.png", Back()),
        ("Cards/Foil.png", Foil()),
        ("Cards/Disabled.png", Disabled()),
        .. Enumerable.Range(0, Digits.Length).Select(cost => new Picture($"Cards/Seal{cost}.png", Seal(cost))),
    ];

    /// <summary>
    /// Works from the outside in: Edge fills the four outermost pixels of depth, a parchment line
    /// follows at depth 4, and the window's outline starts at column 5.
    /// </summary>
    private static Bitmap Frame()
    {
        var frame = Edge(Color32.Hex("5A3A38"), (_, _) => Palette.Parchment[4]);
        frame.Frame(4, 4, Width - 8, Height - 8, Palette.Parchment[3]);
        // Three pixels inside each corner of the parchment line soften its right angle. They are
        // given for the upper left and mirrored: column 5 also stands at 67, row 5 also at 90.
        foreach (var (x, y) in new[] { (5, 5), (6, 5), (5, 6) })
        {
            foreach (var column in new[] { x, Width - 1 - x })
            {
                frame.Put(column, y, Palette.Parchment[3]);
                frame.Put(column, Height - 1 - y, Palette.Parchment[3]);
            }
        }

        frame.Frame(WindowX - 1, WindowY - 1, Backdrop.Width + 2, Backdrop.Height + 2, WindowInk);
        frame.Fill(WindowX, WindowY, Backdrop.Width, Backdrop.Height, Ink);
        // The window's outline ends in row 76, so this brass line lies directly beneath it, like
        // light on a lower lip.
        frame.Fill(WindowX - 1, WindowY + Backdrop.Height + 1, Backdrop.Width + 2, 1, Palette.Brass[3]);

        const int middle = Width / 2, foot = Height - 13;
        // Two rules run outwards from the middle, and their last six pixels take the next tone so
        // that they fade out. Starting 7 away leaves columns 30 to 42 free for the ornament, which
        // fills 32 to 40 and has its middle row on the rules.
        for (var away = 7; away < 27; away++)
        {
            var line = Palette.Parchment[away < 21 ? 1 : 2];
            frame.Put(middle - away, foot, line);
            frame.Put(middle + away, foot, line);
        }
        frame.Stamp(middle - 4, foot - 4, """
            ....b....
            ...bab...
            ..bab.b..
            .bab...b.
            bab.c...b
            .bb....b.
            ..bb..b..
            ...bbb...
            ....b....
            """, ('a', Palette.Brass[3]), ('b', Palette.Parchment[1]), ('c', Color32.Hex("9C2434")));
        return frame;
    }

    public static Bitmap Back()
    {
        var velvet = new Ramp("241226 3A1A32 54243E");
        var back = Edge(velvet[0], (x, y) =>
        {
            // Two sets of diagonals, 12 pixels apart, cross into diamonds. Adding 240, a multiple
            // of 12 greater than any row number, keeps the remainder from going negative without
            // shifting the pattern. At (18, 12) both values are 6, the centre of a diamond, which
            // gets a brass stud.
            int falling = (x + y) % 12, rising = (x - y + 240) % 12;
            return falling == 0 || rising == 0 ? velvet[2] : falling == 6 && rising == 6 ? Palette.Brass[2] : velvet[1];
        });
        back.Frame(6, 6, Width - 12, Height - 12, Palette.Brass[1]);

        // Largest first: each disc covers all but the rim of the one before, which leaves an ink
        // outline, a brass ring and a dark groove around the velvet.
        foreach (var (radius, colour) in new[] { (17, Ink), (16, Palette.Brass[3]), (14, velvet[0]), (13, velvet[2]) })
        {
            back.Disc(Width / 2, Height / 2, radius, colour);
        }
        // The crown is 19 wide and centred on column 36. Its farthest corner lies 9 across and 8
        // up, about 12 from the centre, and so stays within the innermost disc of 13.
        back.Stamp(Width / 2 - 9, Height / 2 - 8, """
            a........a........a
            aa......aaa......aa
            .aa....aabaa....aa.
            .aba..aab.baa..aba.
            .abba.ab...ba.abba.
            .abbbaab...baabbba.
            ..abbbbb...bbbbba..
            ..abbbbbbbbbbbbba..
            ..acbbbbcbcbbbbca..
            ..accccccccccccca..
            ...................
            ..aaaaaaaaaaaaaaa..
            ..accrcccrcccrcca..
            ..aaaaaaaaaaaaaaa..
            """, ('a', Palette.Brass[4]), ('b', Palette.Brass[3]), ('c', Palette.Brass[2]), ('r', Palette.Garnet[3]));
        return back;
    }

    /// <summary>The brass edge that front and back share: cut corners, light from the upper left.</summary>
    public static Bitmap Edge(Color32 innerLine, Func<int, int, Color32> field, int width = Width, int height = Height)
    {
        var card = new Bitmap(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                int down = Math.Min(y, height - 1 - y), across = Math.Min(x, width - 1 - x), depth = Math.Min(down, across);
                // Pixels skipped here stay as the new bitmap has them, which cuts the corners.
                if (down + across < 3) continue;
                // Lit means that the nearest side is the left or the top one. The pixel (1, 5) is
                // lit and takes Brass[4], its mirror image on the right takes Brass[2].
                var lit = x == across && across <= down || y == down && down <= across;
                // The order of the arms matters: (1, 2) has depth 1 but lies on the cut corner, so
                // the ink arm must come before the brass ones to keep the outline closed. The
                // callback is asked only from depth 4 inwards.
                card[x, y] = depth switch
                {
                    0 => Ink,
                    _ when down + across == 3 => Ink,
                    1 => Palette.Brass[lit ? 4 : 2],
                    2 => Palette.Brass[lit ? 3 : 1],
                    3 => innerLine,
                    _ => field(x, y),
                };
            }
        }
        return card;
    }

    /// <summary>Light on the brass edge's corners, and the gleam of glass in the picture's upper left one.</summary>
    private static Bitmap Foil()
    {
        var foil = new Bitmap(Width, Height);
        for (var y = 1; y < Height - 1; y++)
        {
            for (var x = 1; x < Width - 1; x++)
            {
                int down = Math.Min(y, Height - 1 - y), across = Math.Min(x, Width - 1 - x);
                // Sums up to 3 are cut away or ink in Edge, and neither should shine.
                if (down + across < 4) continue;
                if (Math.Min(down, across) <= 2)
                {
                    // The upper left corner shines longest, the lower right one just answers.
                    var reach = x < Width / 2 == y < Height / 2 ? y < Height / 2 ? 26 : 15 : 0;
                    // The inner half of the reach is the brighter one: in the upper left, sums
                    // below 13 get 190 and those up to 25 get 90.
                    if (down + across < reach) foil[x, y] = Palette.Brass[5].WithAlpha(down + across < reach / 2 ? (byte)190 : (byte)90);
                }
                else if (IsWindow(x, y) && x - WindowX + y - WindowY is (>= 9 and < 15) or (>= 18 and < 20))
                {
                    // Columns plus rows, counted from the window's corner, are constant along a
                    // diagonal, so the two ranges give a stripe 6 wide and a thin one 2 wide
                    // beside it.
                    foil[x, y] = Color32.White.WithAlpha(64);
                }
            }
        }
        return foil;
    }

    /// <summary>
    /// A dark veil in the card's outline, with the same corner test as Edge. It is denser over the
    /// window, so that the picture recedes more than the frame.
    /// </summary>
    private static Bitmap Disabled()
    {
        var shade = new Bitmap(Width, Height);
        for (var y = 0; y < Height; y++)
        {
            for (var x = 0; x < Width; x++)
            {
                if (Math.Min(y, Height - 1 - y) + Math.Min(x, Width - 1 - x) >= 3) shade[x, y] = Color32.Hex("17121C").WithAlpha(IsWindow(x, y) ? (byte)165 : (byte)145);
            }
        }
        return shade;
    }

    private static bool IsWindow(int x, int y) => x is >= WindowX and < WindowX + Backdrop.Width && y is >= WindowY and < WindowY + Backdrop.Height;

    /// <summary>
    /// The index is the cost, and the number of entries decides how many seals Paint makes. Rows
    /// are parted by '/'; Seal reads a digit's width from its first row, so the rows of one digit
    /// must be equally long.
    /// </summary>
    private static readonly string[] Digits =
    [
        ".####./##..##/##..##/##..##/##..##/##..##/##..##/.####.",
        ".##./###./.##./.##./.##./.##./.##./####",
        ".####./##..##/....##/....##/...##./..##../.##..#/######",
        ".####./##..##/....##/..###./....##/....##/##..##/.####.",
    ];

    /// <summary>The cost, pressed into red wax with an uneven rim. It burns as the candles do that it is paid with.</summary>
    private static Bitmap Seal(int cost)
    {
        const int flame = 6;
        const float middle = 9.5f;
        // Offsets to the radius, one every 30 degrees. The largest, 0.5, gives 8.1 + 0.5 + 0.9 =
        // 9.5, exactly half the bitmap's width; a larger one would be clipped.
        ReadOnlySpan<float> rim = [0, 0.5f, 0.3f, -0.4f, -0.1f, 0.5f, 0.3f, -0.2f, 0.3f, 0, -0.5f, -0.1f];
        var wax = Palette.Danger;
        var seal = new Bitmap(19, 19 + flame);
        for (var y = 0; y < seal.Height; y++)
        {
            for (var x = 0; x < seal.Width; x++)
            {
                float across = x + 0.5f - middle, down = y + 0.5f - middle - flame, distance = MathF.Sqrt(across * across + down * down);
                // The angle becomes a place between 0 and 12 along the rim, and the radius is
                // blended between the two nearest offsets. At 1.5 that is halfway from 0.5 to 0.3,
                // so 8.1 + 0.4 = 8.5. The remainder on notch + 1 joins the last offset to the
                // first.
                var around = (MathF.Atan2(down, across) / MathF.Tau + 1) % 1 * rim.Length;
                var notch = (int)around % rim.Length;
                var radius = 8.1f + rim[notch] + (rim[(notch + 1) % rim.Length] - rim[notch]) * (around - (int)around);
                if (distance > radius + 0.9f) continue;

                // Positive towards the upper left, negative towards the lower right. The 0.01
                // avoids a division by zero at the centre pixel.
                var light = -(across + down) / (distance + 0.01f);
                // From the rim inwards: a dark outline, a raised ring lit from the upper left, a
                // groove with light and shade reversed, so that it looks pressed in, and the flat
                // middle.
                var tone = (radius - distance) switch
                {
                    < 0.1f => 0,
                    < 2.1f => light > 0.5f ? 3 : light < -0.6f ? 1 : 2,
                    < 3.1f => light < -0.4f ? 3 : 1,
                    _ => 2,
                };
                seal[x, y] = wax[tone];
            }
        }

        var digit = Digits[cost];
        // Centres the digit: a width of 6 starts at column 7, a width of 4 at column 8.
        var left = 10 - (digit.IndexOf('/') + 1) / 2;
        // The dark digit goes first and one row lower, so that the bright one leaves just its
        // lower edge showing as a shadow.
        seal.Stamp(left, 7 + flame, digit, ('#', wax[1]));
        seal.Stamp(left, 6 + flame, digit, ('#', Color32.Hex("FFE9C4")));
        // A free card burns nothing, so its seal has no flame, but the bitmap keeps the empty rows
        // and all seals share one size.
        if (cost == 0) return seal;
        seal.Stamp(6, 0, """
            ...r...
            ..ro...
            ..roor.
            .royor.
            .royyor
            .oywyo.
            ..oyo..
            """, ('r', Color32.Hex("C2442E")), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Palette.Fire[4]));
        return seal;
    }
}
