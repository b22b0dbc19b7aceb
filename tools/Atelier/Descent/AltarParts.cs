/*
 * Paints four pictures for the descent, listed with their paths in Paint. The altar is built in
 * one bitmap from back to front: the top face, then stacked blocks, then the reliefs and the fire,
 * each helper drawing over what is already there. Slot and Seal are drawn flat, pixel by pixel or
 * from discs and stamps, while the crown is a solid model baked into a bitmap. The stone parts
 * share the Basalt ramp and the size constants, so a change to Slab moves the blocks, the panels
 * and the hearth together.
 */
using Atelier.Cards;
using Atelier.Modelling;
using Atelier.Painting;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Descent;

/// <summary>The altar that burns cards, the frames that hold them, the seal that dooms them, and the crown of a finished run.</summary>
internal static class AltarParts
{
    private const int StoneWidth = 240, StoneHeight = 136, Top = 30, Slab = 48;

    private static readonly Ramp Basalt = new("0A0B10 17181F 272931 3B3C44 57555A 7C756F A79A84");

    [Paints("descent")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/MobileArt/DescentAltarStone.png", Altar()),
        ("UI/MobileArt/DescentOfferingSlot.png", Slot()),
        ("UI/MobileArt/DescentSacrificeSeal.png", Seal()),
        ("UI/MobileArt/DescentCrown.png", Crown()),
    ];

    /// <summary>Seen a little from above: cards stand on its top, around row 40.</summary>
    private static Bitmap Altar()
    {
        var altar = new Bitmap(StoneWidth, StoneHeight);
        for (var y = 0; y < Top + 4; y++)
        {
            // Integer division takes the inset from 18 on row 0 down to 1 on row 33, so the top
            // face widens towards the viewer.
            var inset = 18 - y * 18 / (Top + 4);
            for (var x = inset; x < StoneWidth - inset; x++)
            {
                var edge = y == 0 || x == inset || x == StoneWidth - 1 - inset;
                var light = 1 - MathF.Abs(x - StoneWidth / 2) / 130f;
                // Coordinates are divided before hashing, so wear comes in patches of 5 by 2
                // pixels instead of single specks.
                var worn = Hash.Share(x / 5, y / 2, 2) > 0.86f ? 0.8f : 0;
                altar[x, y] = edge ? Basalt[0] : Basalt[Math.Clamp(Dither.Tone(3.2f + light * 0.9f - worn, x, y), 2, 6)];
            }
        }
        // The four blocks stack without a gap: rows 34 to 47, 48 to 113, 114 to 123 and 124 to
        // 135, the last row of the bitmap. Changing one height means moving those below it and
        // StoneHeight.
        Block(altar, 0, Top + 4, StoneWidth, Slab - Top - 4, 4);
        Block(altar, 16, Slab, StoneWidth - 32, 66, 2);
        Block(altar, 8, Slab + 66, StoneWidth - 16, 10, 3);
        Block(altar, 0, Slab + 76, StoneWidth, 12, 2);
        for (var x = 12; x < StoneWidth - 12; x += 12) altar.Stamp(x, Top + 8, ".55./5445/.22.", Palette.Brass);
        // The second panel starts at 168, so both stand 28 pixels from their side and leave the
        // middle free for the hearth.
        foreach (var x in (int[])[28, StoneWidth - 28 - 44]) Panel(altar, x, Slab + 8);
        Hearth(altar);
        return altar;
    }

    /// <summary>
    /// The tone must be from 1 to 4, because the block also uses the tone below it and the one two
    /// above it, and Basalt has seven. Specks go down first, so the bright upper line, the dark
    /// lower line and the frame stay unbroken.
    /// </summary>
    private static void Block(Bitmap altar, int x, int y, int width, int height, int tone)
    {
        altar.Fill(x, y, width, height, Basalt[tone]);
        for (var row = y + 2; row < y + height - 1; row++)
        {
            for (var column = x + 1; column < x + width - 1; column++)
            {
                if (Hash.Share(column / 4, row / 2, 7) > 0.88f) altar[column, row] = Basalt[tone - 1];
            }
        }
        altar.Fill(x + 1, y + 1, width - 2, 1, Basalt[tone + 2]);
        altar.Fill(x + 1, y + height - 2, width - 2, 1, Basalt[tone - 1]);
        altar.Frame(x, y, width, height, Basalt[0]);
    }

    /// <summary>A fallen king in relief.</summary>
    private static void Panel(Bitmap altar, int x, int y)
    {
        altar.Fill(x, y, 44, 50, Basalt[1]);
        altar.Frame(x, y, 44, 50, Basalt[0]);
        // The light lies on the lower and right inner edges, the reverse of Block's bright upper
        // line, which makes the panel look sunken.
        altar.Fill(x + 1, y + 48, 43, 1, Basalt[4]);
        altar.Fill(x + 42, y + 1, 1, 48, Basalt[3]);
        altar.Stamp(x + 10, y + 9, """
            ..........44............
            .........4554...........
            ..........43............
            ....4...44543...4.......
            ...454..455433.454......
            ....44.4455433344.......
            ....444455554333........
            .....44455544333........
            .....34445543332........
            ......344443332.........
            .......4444333..........
            .......4443332..........
            ........44433...........
            ........44333...........
            .......4443332..........
            .......4443332..........
            ......444433332.........
            ......444433332.........
            .....44444333322........
            ....4444443333322.......
            ...444444433333322......
            ...344444433333222......
            ....3333333322222.......
            ....4444444333332.......
            ...444444433333332......
            ...333333332222222......
            """, Basalt);
    }

    /// <summary>The fire that cards are fed to.</summary>
    private static void Hearth(Bitmap altar)
    {
        const int middle = StoneWidth / 2, half = 31, foot = Slab + 62;
        for (var y = Slab + 6; y <= foot; y++)
        {
            for (var x = middle - half; x < middle + half; x++)
            {
                // Half a pixel is added so that columns lie evenly about the middle, from -30.5 to
                // 30.5. Below row 82 the upward part is zero, which gives straight sides; above it
                // the opening closes into an arch.
                float across = x + 0.5f - middle, up = Math.Max(0, Slab + 34 - y);
                // Depth counts inwards from the rim of the opening. The factor 1.25 flattens the
                // arch to about 27.7 rows, so row 55 is the first to show any of it and row 54
                // stays empty.
                var depth = half - MathF.Sqrt(across * across + up * up * 1.25f);
                if (depth < 0) continue;
                if (depth < 4)
                {
                    // The outermost pixel is a dark outline. The rest of the rim is bright where
                    // across is less than 78 - y, that is on the upper left, and darker elsewhere.
                    altar[x, y] = depth < 1 ? Basalt[0] : across + (Slab + 30 - y) * -1 < 0 ? Basalt[5] : Basalt[3];
                    continue;
                }
                // Heat grows towards the foot and fades to the sides, and two sine waves break it
                // into tongues. At the foot near the middle it is about 3.2 before the waves,
                // giving fire tone 2; the waves must add 0.4 to reach tone 3.
                var heat = (y - Slab - 16) / 46f * 3.2f - MathF.Abs(across) / 22f + 0.7f * MathF.Sin(x * 0.7f) * MathF.Sin(x * 0.23f + 1);
                altar[x, y] = depth < 5 ? Basalt[0] : heat < 0.6f ? Basalt[0] : Palette.Fire[Math.Clamp((int)(heat - 0.6f), 0, 3)];
            }
        }
        // Logs of former cards.
        for (var x = middle - 22; x < middle + 22; x += 9)
        {
            altar.Fill(x, foot - 5, 8, 5, Palette.Ink);
            altar.Fill(x + 1, foot - 4, 6, 1, Palette.Fire[Hash.Share(x) > 0.5f ? 2 : 1]);
        }
    }

    /// <summary>An iron frame that holds one card, five pixels wide on each side.</summary>
    private static Bitmap Slot()
    {
        const int width = 83, height = 106;
        var slot = new Bitmap(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                // Each pixel is classed by its distance to the nearest side: 0 and 4 are ink, 1 to
                // 3 are steel, and from 5 on the inside begins.
                int across = Math.Min(x, width - 1 - x), down = Math.Min(y, height - 1 - y), edge = Math.Min(across, down);
                if (across + down < 3) continue;
                // Splits the frame along the diagonal from lower left to upper right; the upper
                // left half takes the lighter steel.
                var lit = y < height - 1 - x * height / width;
                slot[x, y] = edge switch
                {
                    0 => Palette.Ink,
                    1 => Palette.Steel[lit ? 3 : 1],
                    2 or 3 => Palette.Steel[lit ? 2 : 1],
                    4 => Palette.Ink,
                    _ => Inside(x, y),
                };
            }
        }
        // The rivets are five pixels wide, so starting at width - 6 and height - 6 leaves the same
        // one pixel margin as on the near sides. They come last because they cover the frame.
        foreach (var x in (int[])[1, width - 6])
        {
            foreach (var y in (int[])[1, height - 6]) slot.Stamp(x, y, ".000./04430/04320/03210/.000.", Palette.Brass);
        }
        return slot;

        static Color32 Inside(int x, int y)
        {
            // A ring, waiting for a card.
            float across = x - 41, down = y - 53, away = MathF.Sqrt(across * across + down * down);
            // The outer ring is solid and the inner one dashed, by the parity of the angle in
            // sixths of a radian. Adding 40 keeps that number positive, so the cast rounds the
            // same way all round.
            if (away is > 21 and < 23 || away is > 15 and < 16 && ((int)(MathF.Atan2(down, across) * 6 + 40) & 1) == 0) return Palette.Danger[1];
            return Color32.Hex(y < 14 ? "0D0C12" : "14121A");
        }
    }

    /// <summary>Burnt into a card that has been chosen.</summary>
    private static Bitmap Seal()
    {
        var seal = new Bitmap(37, 37);
        seal.Disc(18, 18, 16, Palette.Danger[1]);
        seal.Disc(18, 18, 14, Palette.Danger[2]);
        // This brighter disc sits one pixel up and left; the next one covers it except for a
        // crescent, which reads as a lit rim.
        seal.Disc(17, 17, 13, Palette.Danger[3]);
        seal.Disc(18, 18, 12, Palette.Danger[2]);
        seal.Stamp(11, 8, """
            .......5.......
            .......5.......
            ......55..5....
            ...5..55..5....
            ...5.5555......
            ...55.555..5...
            ..5..55555.5...
            ....555.55.5...
            ..5555..5555...
            ..555....555...
            .5555..5.5555..
            .555..55..555..
            .555..55..555..
            .555.5555.555..
            .5555555555555.
            ..55555555555..
            ..55555555555..
            ...555555555...
            ....5555555....
            ......555......
            """, Palette.Danger);
        return seal.Outline(Palette.Ink);
    }

    /// <summary>The crown of a finished run: five points with pearls, wine-red velvet inside, stones on the band.</summary>
    private static Bitmap Crown()
    {
        const int points = 5;
        const float foot = 9, radius = 18.5f, height = 19, spacing = 10.6f;
        Finish gold = Materials.Gold with { Steps = [0.10f, 0.30f, 0.52f, 0.80f, 1.1f] }, pearl = Materials.Enamel(Palette.Ivory);
        // The plane at Z = 1 cuts the coronet, and the pearls and stones that follow are placed at
        // positive Z too.
        var crown = new Model()
            .Add(gold, Common(Props.Coronet(foot, radius, height, spacing, 15), point => 1 - point.Z), Ring(Axis.Y, 0, 1.4f, 0, radius, 1.8f), Ring(Axis.Y, 0, 9, 0, radius, 1.5f),
                Cylinder(Axis.Y, 0, 5, 0, radius, 4.5f, 0.4f))
            .Add(Materials.Cloth(Palette.Wine), Ellipsoid(0, 9, 0, radius - 2, 12, radius - 4));
        for (var point = 0; point < points; point++)
        {
            // Places the pearls on a circle of radius 23.2: the middle one at x 0 and z 23.2, the
            // outer ones at x 21.2 and z about 9.4. Max keeps the root valid should a wider
            // spacing push x past the circle.
            float x = (point - points / 2) * spacing, z = MathF.Sqrt(Math.Max(0, 23.2f * 23.2f - x * x));
            crown.Add(pearl, Sphere(x, foot + height + 0.5f, z, 2.5f));
        }
        foreach (var (turn, ramp) in new[] { (-0.62f, Palette.Sapphire), (0, Palette.Garnet), (0.62f, Palette.Sapphire) })
        {
            var (sine, cosine) = MathF.SinCos(turn);
            crown.Add(Materials.Jewel(ramp), Ellipsoid(sine * radius, 5.2f, cosine * radius, 3.6f, 2.8f, 2.4f));
        }
        return crown.Bake(new Viewpoint { Width = 60, Height = 52, Foot = 9, Pitch = 7, Scale = 1.1f });
    }
}
