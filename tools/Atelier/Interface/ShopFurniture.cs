/*
 * Paints five shop pictures pixel by pixel, each method filling a new bitmap that Paint pairs with
 * its path. Most colours are picked by chains of conditions in which the first match wins, so
 * outlines come first and plain surfaces last. Later passes paint over earlier ones, which makes
 * the order of the loops part of the design. Light falls from the upper left: low indexes into a
 * ramp are dark, high ones bright. The table and the case share the ramp Wood and the pattern of
 * IsGrain.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>What the shops' offers stand on and in, and the tag with the price.</summary>
internal static class ShopFurniture
{
    private static readonly Ramp Wood = new("1D1017 3A2027 5A3430 7A4B38 9C6A47 C08F5D");
    private static readonly Color32 Ink = Palette.Ink;

    [Paints("shops")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/MobileShopArt/DisplayStand.png", DisplayStand()),
        ("UI/MobileShopArt/FigureCase.png", FigureCase()),
        ("UI/MobileShopArt/PriceTag.png", PriceTag()),
        ("UI/MobileShopArt/Mana.png", Mana()),
        ("UI/MobileShopArt/EscapeScroll.png", EscapeScroll()),
    ];

    /// <summary>A low table of turned wood; things stand in the middle of its top, five rows below the upper edge.</summary>
    private static Bitmap DisplayStand()
    {
        const int width = 100, height = 29, top = 9, apron = 16;
        var stand = new Bitmap(width, height);
        for (var y = 0; y < top; y++)
        {
            // The far edge is shorter: one looks down on it a little.
            var inset = Math.Max(0, 5 - y);
            for (var x = inset; x < width - inset; x++)
            {
                var edge = y == 0 || x == inset || x == width - 1 - inset;
                stand[x, y] = edge ? Ink : y == 1 ? Wood[5] : IsGrain(x, y, 3) ? Wood[3] : Wood[4];
            }
        }
        for (var y = top; y < apron; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var edge = x is 0 or width - 1;
                // The brass rows are tested before the side shading, so the trim runs unbroken
                // from edge to edge. The row below it is darker, as its shadow.
                stand[x, y] = edge || y == apron - 1 ? Ink : y == top ? Palette.Brass[4] : y == top + 1 ? Palette.Brass[2] : x == 1 ? Wood[4] : x > width - 4 ? Wood[1] : Wood[y == top + 2 ? 1 : 2];
            }
        }
        // The offsets mirror each other: the feet are centred on x 13 and 86, each 13 pixels from
        // its end.
        foreach (var leg in new[] { 7, width - 20 })
        {
            for (var y = apron; y < height; y++)
            {
                // A turned foot: a ring, a waist, a ball.
                var half = (y - apron) switch { 0 or 1 => 6, 2 => 3, 3 or 4 => 4, 5 => 3, < 11 => 6, _ => 4 };
                for (var x = -half; x <= half; x++)
                {
                    var edge = Math.Abs(x) == half || y == height - 1;
                    // Both limits scale with the width of the row, so the light follows the
                    // turning: at half 6, x below -3 is bright, up to 1 middling, and the rest
                    // dark.
                    stand.Put(leg + 6 + x, y, edge ? Ink : x < -half / 2 ? Wood[5] : x < half / 3 ? Wood[3] : Wood[1]);
                }
            }
        }
        return stand;
    }

    /// <summary>Long lines along the wood, every few pixels across it, broken once in a while.</summary>
    private static bool IsGrain(int along, int across, int spacing)
    {
        if (across % spacing != spacing / 2) return false;
        // The start depends on the line alone, so it holds for the whole line while neighbours
        // break at different places. With a start of 50, pixels 0 to 9 are bare, 10 to 53 are
        // drawn and the next 16 are bare again.
        var start = (int)Hash.Between(0, 60, across, 6);
        return (along + start) % 60 < 44;
    }

    /// <summary>An arched niche lined with velvet over a plate for the name. The piece stands 17 rows above the lower edge.</summary>
    private static Bitmap FigureCase()
    {
        const int width = 76, height = 92, plate = 14, middle = width / 2, spring = 38, half = 27;
        var box = new Bitmap(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                int across = Math.Min(x, width - 1 - x), down = Math.Min(y, height - 1 - y);
                // Leaves three pixels clear at each corner; the diagonal where the sum is 2 then
                // closes the outline.
                if (across + down < 2) continue;
                var outer = across == 0 || down == 0 || across + down == 2;
                // The arguments of IsGrain are swapped here, so the grain runs upright.
                var tone = y == 1 || x == 1 ? 5 : x == width - 2 || y == height - 2 ? 1 : IsGrain(y, x, 4) ? 2 : 3;
                box[x, y] = outer ? Ink : Wood[tone];
            }
        }
        var floor = height - plate - 3;
        for (var y = 5; y <= floor; y++)
        {
            for (var x = middle - half; x < middle + half; x++)
            {
                var depth = Depth(x, y);
                if (depth < 0) continue;
                // Going inwards, the frame is ink, brass, ink, then velvet. On the straight walls
                // the depth at x 11, 12, 13 and 14 is 0.5, 1.5, 2.5 and 3.5, so each band is one
                // pixel wide there.
                box[x, y] = depth < 1 ? Ink : depth < 2.4f ? Palette.Brass[x < middle ? 3 : 2] : depth < 3.4f ? Ink : Velvet(x, depth);
            }
        }
        // The floor of the niche catches the light.
        for (var x = middle - half + 3; x < middle + half - 3; x++)
        {
            // Starts at x 14, just inside the three pixels of the frame, and paints over the
            // velvet of the last seven rows.
            for (var y = floor - 6; y <= floor; y++) box[x, y] = y == floor ? Ink : y == floor - 6 ? Palette.Wine[0] : Palette.Wine[y == floor - 1 ? 3 : 2];
        }

        foreach (var x in new[] { 5, width - 12 }) box.Stamp(x, 6, "..000../.03420./0344210/0442210/0422110/.02110./..000..", Palette.Brass);

        box.Fill(3, height - plate, width - 6, plate - 2, Ink);
        box.Fill(4, height - plate + 1, width - 8, plate - 4, Palette.Parchment[3]);
        box.Fill(4, height - plate + 1, width - 8, 1, Palette.Parchment[5]);
        box.Fill(4, height - 4, width - 8, 1, Palette.Parchment[1]);
        return box;

        float Depth(int x, int y)
        {
            if (y >= spring) return half - MathF.Abs(x + 0.5f - middle);
            // Above the spring the height is scaled by 27 / 33, which stretches the half circle
            // into an arch that reaches row 5 and still meets the straight walls at row 38.
            float right = x + 0.5f - middle, up = (y + 0.5f - spring) * half / (spring - 5f);
            return half - MathF.Sqrt(right * right + up * up);
        }

        static Color32 Velvet(int x, float depth)
        {
            // The sine makes folds about 7 pixels apart, and the velvet darkens within 10 of the
            // frame. Deeper in, a sine of 0 gives 1.45 on the left and 1.0 on the right, both
            // shade 1; a sine of -1 gives 0.9 and 0.45, both shade 0.
            var light = 1.25f + 0.55f * MathF.Sin(x * 0.9f) - MathF.Max(0, 10 - depth) * 0.09f + (x < middle ? 0.2f : -0.25f);
            return Palette.Wine[Math.Clamp((int)light, 0, 2)];
        }
    }

    /// <summary>A brass plate on two cords.</summary>
    private static Bitmap PriceTag()
    {
        const int width = 78, height = 26, top = 4;
        var tag = new Bitmap(width, height);
        foreach (var x in new[] { 14, width - 16 })
        {
            for (var y = 0; y < top + 3; y++)
            {
                tag[x, y] = Palette.Danger[3];
                tag[x + 1, y] = Palette.Danger[2];
            }
        }
        for (var y = top; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                int across = Math.Min(x, width - 1 - x), down = Math.Min(y - top, height - 1 - y), corner = across + down;
                // Cuts the corners off diagonally; the sums 4 and 5 carry the outline and the
                // bevel around the cut.
                if (corner < 4) continue;
                var outer = across == 0 || down == 0 || corner == 4;
                var bevel = across == 1 || down == 1 || corner == 5;
                // An inner frame four pixels in. The sum above 9 stops its sides short of one
                // another, so its corners stay open.
                var line = (across == 4 || down == 4) && across >= 4 && down >= 4 && corner > 9;
                var lit = y - top < 4 || x < 4;
                tag[x, y] = outer ? Ink : Palette.Parchment[bevel ? lit ? 5 : 1 : line ? 2 : y > height - 5 ? 3 : 4];
            }
        }
        // The plate has covered the lower ends of the cords, so the holes and the cord inside them
        // are drawn again on top.
        foreach (var x in new[] { 14, width - 16 })
        {
            tag.Fill(x - 1, top + 2, 4, 3, Ink);
            tag.Fill(x, top + 2, 2, 2, Palette.Danger[2]);
        }
        return tag;
    }

    /// <summary>The gem of the counter, as high as a line of text.</summary>
    private static Bitmap Mana()
    {
        var gem = new Bitmap(9, 11);
        // Digits are indexes into the ramp, and line breaks part the rows as slashes do in the
        // shorter stamps.
        gem.Stamp(0, 0, """
            ..00000..
            .0554430.
            055544330
            044433320
            045543210
            .0443320.
            .0443320.
            ..04320..
            ..04320..
            ...030...
            ....0....
            """, Palette.Mana);
        return gem;
    }

    /// <summary>Parchment rolled on two rods, with a gate drawn on it.</summary>
    private static Bitmap EscapeScroll()
    {
        var scroll = new Bitmap(48, 48);
        for (var y = 9; y < 40; y++)
        {
            for (var x = 9; x < 39; x++)
            {
                // Dividing y by 3 gives three rows the same value, so worn spots are short upright
                // flecks.
                var worn = Hash.Share(x, y / 3, 2) > 0.9f;
                scroll[x, y] = x is 9 or 38 ? Ink : x == 10 ? Palette.Parchment[5] : x > 35 ? Palette.Parchment[2] : Palette.Parchment[worn ? 3 : 4];
            }
        }
        // The rods come after the sheet and cover its first two and last three rows, so the
        // parchment seems to roll around them.
        foreach (var y in new[] { 4, 37 })
        {
            for (var row = 0; row < 7; row++)
            {
                for (var x = 3; x < 45; x++)
                {
                    var knob = x < 7 || x > 40;
                    if (knob && row is 0 or 6 && x is 3 or 44) continue;
                    var tone = row switch { 1 => 5, 2 => 4, 3 => 4, 4 => 3, _ => 2 };
                    var edge = row is 0 or 6 || x is 3 or 44 or 7 or 40;
                    // The roll uses one shade less than the knobs; the lowest tone is 2, so the
                    // index stays at 1 or above.
                    scroll[x, y + row] = edge ? Ink : knob ? Palette.Brass[tone] : Palette.Parchment[tone - 1];
                }
            }
        }
        // An open gate, and the way beyond it.
        Color32 wall = Palette.Parchment[0], way = Palette.Mana[3];
        for (var y = 15; y < 34; y++)
        {
            for (var x = 14; x < 34; x++)
            {
                // Below row 24 the height counts as 0, which gives straight posts; above it the
                // distance is round and forms the arch.
                float across = MathF.Abs(x + 0.5f - 24), up = Math.Max(0, 24.5f - y);
                var away = MathF.Sqrt(across * across + up * up);
                // Between 6 and 8.6 from the centre is wall, nearer is the opening. The way widens
                // downwards, from 1.5 to either side at row 20 to 4.75 at row 33, as a path does
                // towards the viewer.
                if (away is > 6 and < 8.6f) scroll[x, y] = wall;
                else if (away <= 6) scroll[x, y] = across < 1.5f + (y - 20) * 0.25f ? way : Palette.Mana[1];
            }
        }
        // The sill reaches two pixels past the wall on both sides, which spans x 15 to 32.
        scroll.Fill(13, 34, 22, 1, wall);
        return scroll;
    }
}
