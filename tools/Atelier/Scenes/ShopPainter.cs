/*
 * Paints the backgrounds of two shops, each for a wide and an upright layout. Rooms sets up one
 * painter per layout and passes Room a cloth and a method that fills the shelves. Room washes wall
 * and table first, then adds cabinets with their stock, candles and swags, each covering what is
 * below. Nearly everything takes its brightness from Light, which works in scene coordinates,
 * while stock methods receive bitmap coordinates and convert back before asking it. Baked pieces
 * are kept in a static cache that all painters share.
 */
using Atelier.Painting;
using Atelier.Pieces;
using Engine;

namespace Atelier.Scenes;

/// <summary>
/// The rooms of the two shops. Both have a table from row 210 on, where the offers stand, and shelves at the sides; one is full of pieces, the
/// other of scrolls and packs. The middle of the wall is quiet.
/// </summary>
internal sealed class ShopPainter
{
    private const int TableTop = 211, TableEdge = 240, Middle = 320, CabinetWidth = 304;

    /// <summary>How far the candles on the table and the cabinets' inner edges are from the middle.</summary>
    private int Candles { get; init; } = 208;
    private int Cabinets { get; init; } = 166;

    /// <summary>Of each candle.</summary>
    private float Brightness { get; init; } = 1;

    /// <summary>Of one arc of the swags.</summary>
    private int SwagWidth { get; init; } = 160;

    /// <summary>Rows on which the shelves' boards lie, from top to bottom.</summary>
    private static readonly int[] Boards = [70, 138, 206];

    /// <summary>
    /// Six tones each, from dark to light, which is why the tones below are clamped to 0 to 5.
    /// </summary>
    private static readonly Ramp
        Wall = new("0E0913 171019 241823 34222E 4A303A 6A4846"),
        Wood = new("140B12 25151C 3C2326 583630 7A4E3C A47048"),
        Velvet = new("16060F 2C0A1C 4A1228 6E1E34 943040 C05A52"),
        Baize = new("0A1412 10221E 18362E 245040 3A7056 62987A");

    [Paints("shops")]
    private static IEnumerable<Picture> Rooms()
    {
        var wide = new ShopPainter();
        yield return ("UI/MobileArt/CardShopWide.png", wide.Room(Velvet, wide.StockOfCards));
        yield return ("UI/MobileArt/FigureShopWide.png", wide.Room(Baize, wide.StockOfPieces));
        // The last offer stands alone in its line, between cabinets and candles.
        var upright = new ShopPainter { Candles = 70, Cabinets = 48, Brightness = 0.6f, SwagWidth = 128 };
        yield return ("UI/MobileArt/CardShop.png", upright.Room(Velvet, upright.StockOfCards).Upright());
        yield return ("UI/MobileArt/FigureShop.png", upright.Room(Baize, upright.StockOfPieces).Upright());
    }

    private Bitmap Room(Ramp cloth, Action<Bitmap, int, int, int> stock)
    {
        var room = Stage.Layer().Wash((x, y) => y < TableTop ? WallTone(x, y) : TableTone(x, y, cloth));
        // The inner edges lie at Middle - Cabinets and Middle + Cabinets, and the width reaches
        // outwards from there.
        foreach (var left in new[] { Middle - Cabinets - CabinetWidth, Middle + Cabinets }) Cabinet(room, left, CabinetWidth, stock);
        foreach (var side in new[] { -1, 1 }) Candle(room, Middle + side * Candles);
        new Drapery(Velvet).Swags(room, lowest: 12, width: SwagWidth);
        return room;
    }

    /// <summary>Two candles on the table, and a lamp above the offers.</summary>
    private float Light(int x, int y)
    {
        // An elliptical pool that falls in a straight line from 1 at its centre to 0 at its rim,
        // and stays 0 beyond.
        static float Pool(float across, float down) => Math.Max(0, 1 - MathF.Sqrt(across * across + down * down));
        // At the left candle's centre, (112, 180) in the wide room, its own pool gives 1, the
        // other 0 and the lamp 0.9 * 0.19, together about 1.17.
        return Brightness * (Pool((x - Middle + Candles) / 190f, (y - 180) / 150f) + Pool((x - Middle - Candles) / 190f, (y - 180) / 150f)) + 0.9f * Pool((x - Middle) / 260f, (y - 160) / 170f);
    }

    private Color32 WallTone(int x, int y)
    {
        var light = 0.6f + Light(x, y) * 2.3f;
        // Raised damask is lifted by 0.7 of a tone before dithering, so the pattern shows without
        // hard edges.
        return Wall[Math.Clamp(Dither.Tone(light + (Damask.IsRaised(x - 8, y) ? 0.7f : 0), x, y), 0, 5)];
    }

    private Color32 TableTone(int x, int y, Ramp cloth)
    {
        // Taken 20 rows higher, so that the table top is lit as if it were nearer to the lights.
        var light = Light(x, y - 20);
        if (y < TableEdge)
        {
            // The first row is darkened by 1.6 tones to part the table from the wall.
            var shine = 1.9f + light * 2.1f - (y == TableTop ? 1.6f : 0);
            return cloth[Math.Clamp(Dither.Tone(shine, x, y), 0, 5)];
        }
        // The cloth falls over the edge in folds; a brass hem follows it.
        if (y < TableEdge + 5) return Palette.Brass[y == TableEdge || y == TableEdge + 4 ? 0 : (x & 1) == 0 ? 3 : 2];
        // A sine inside the sine varies the spacing of the folds, and the small share of y makes
        // them lean slightly.
        var fold = MathF.Sin(x * 0.21f + 0.9f * MathF.Sin(x * 0.051f) + (y - TableEdge) * 0.004f);
        // The light is read at the fixed row 200, so it changes only from column to column; the
        // last term darkens the cloth as it falls.
        var value = 1.35f + Light(x, 200) * 0.9f + fold * 0.8f - (y - TableEdge) / 260f;
        // Null from Valance means that the folds show here. They are cut to whole tones without
        // dithering, which gives them crisp edges.
        return Valance(x, y, cloth) ?? cloth[Math.Clamp((int)value, 0, 4)];
    }

    /// <summary>A second cloth hangs over the folds in arcs, one below each offer, with a fringe and a sewn crown.</summary>
    private Color32? Valance(int x, int y, Ramp cloth)
    {
        const int width = 123;
        // Position within an arc, just above -1 at its left and 1 at its right. The half in 10.5
        // puts an arc's middle at Middle, and the ten whole widths keep % from seeing a negative
        // number at the left.
        var along = ((x - Middle + width * 10.5f) % width + 0.5f) / width * 2 - 1;
        var hem = TableEdge + 20 + 24 * MathF.Sqrt(1 - along * along);
        // Rows above the hem, which hangs to about 284 in an arc's middle and 260 where arcs meet.
        // In the middle, y = 270 gives 14, the cloth; y = 286 gives -2, its shadow; y = 288 gives
        // -4, null.
        var above = hem - y;
        if (above < -3) return null;
        if (above < 0) return cloth[0];
        // Going up: a dark end, three rows of fringe that alternate by column, then a two-tone
        // band.
        if (above < 6) return Palette.Brass[above < 1 ? 0 : above < 4 ? (x & 1) == 0 ? 2 : 1 : above < 5 ? 4 : 3];
        if (above < 7) return cloth[0];
        var light = Light(x, 200);
        // Crowns come before the brass line and the cloth, so that their thread lies on top of
        // both.
        if (Crowns.At(x, y, 0.5f + light * 0.5f) is { } thread) return thread;
        if (above is >= 9 and < 10) return Palette.Brass[1];
        // Darker towards the ends of each arc, and in the first two rows under the table's hem.
        return cloth[Math.Clamp(Dither.Tone(2 + light * 0.7f - along * along * 1.1f - (y < TableEdge + 7 ? 1 : 0), x, y), 1, 4)];
    }

    private static readonly Embroidery Crowns = SewCrowns();

    private static Embroidery SewCrowns()
    {
        var thread = new Embroidery();
        // One crown for each of seven arcs. The 123 must equal the width in Valance, or the crowns
        // drift away from the middles of their arcs.
        for (var place = -3; place <= 3; place++) thread.Crown(Middle + place * 123 - 9, TableEdge + 14);
        return thread;
    }

    private void Cabinet(Bitmap room, int left, int width, Action<Bitmap, int, int, int> stock)
    {
        const int post = 7;
        // Takes scene coordinates and converts them only in Put, so that tone can use the same x
        // and y for Light.
        void Fill(int x, int y, int w, int h, Func<int, int, Color32> tone)
        {
            for (var row = y; row < y + h; row++)
            {
                for (var column = x; column < x + w; column++) room.Put(column - Stage.Left, row - Stage.Top, tone(column, row));
            }
        }

        Color32 Lit(int x, int y, float tone) => Wood[Math.Clamp(Dither.Tone(tone + Light(x, y) * 1.5f, x, y), 0, 5)];
        // The back wall, with a dark groove at every 19th column. It must come first, as stock,
        // boards and posts stand before it.
        Fill(left, Stage.Top, width, TableTop - Stage.Top, (x, y) => Lit(x, y, -0.1f + (x % 19 == 0 ? -0.6f : 0.2f)));
        foreach (var board in Boards)
        {
            for (var bay = 0; bay < 2; bay++)
            {
                // Three places in each bay, 46 columns apart. Stock goes in before its board, so
                // the board's top row covers the row on which pieces stand.
                for (var i = 0; i < 3; i++) Put(left + post + 6 + bay * width / 2 + i * 46, board);
            }
            Fill(left, board, width, 6, (x, y) => y == board ? Lit(x, y, 2.6f) : y == board + 5 ? Wood[0] : Lit(x, y, 1.5f));
            Fill(left, board + 6, width, 3, (_, _) => Wood[0]);
        }
        // Posts at the left, middle and right. The last is pulled in by its own width to stay
        // inside the cabinet; an odd width would make the loop miss that case.
        for (var x = left; x <= left + width; x += width / 2)
        {
            var place = x == left + width ? x - post : x;
            Fill(place, Stage.Top, post, TableTop - Stage.Top, (column, y) => column == place ? Lit(column, y, 2.7f) : column == place + post - 1 ? Wood[0] : Lit(column, y, 1.6f));
        }

        // The seed comes from the place alone, so a shelf holds the same things on each run.
        void Put(int x, int board) => stock(room, x - Stage.Left, board - Stage.Top, x * 7 + board);
    }

    /// <summary>Ivory and obsidian, half in the dark, waiting for somebody.</summary>
    private void StockOfPieces(Bitmap room, int x, int foot, int seed)
    {
        // Pawn is listed twice in Pieces, so it has two chances in seven.
        var kind = Pieces[(int)(Hash.Share(seed, 1) * Pieces.Length)];
        var white = Hash.Share(seed, 2) > 0.4f;
        var light = Light(x + Stage.Left, foot + Stage.Top);
        var piece = Baked(kind, white);
        // Light below 0.25 takes the darkest ramp, from 0.5 on the brightest, which lets pieces
        // near the candles stand out.
        var tones = (white ? Ivory : Obsidian)[Math.Clamp((int)(light * 4), 0, 2)];
        var shaded = piece.Recolour(tones, 0.12f, 0.30f, 0.50f, 0.72f, 0.9f);
        room.Draw(shaded, x, foot - shaded.Height + 1);
    }

    /// <summary>From the dark corners to the candles.</summary>
    private static readonly Ramp[]
        Ivory = [new("120B12 241620 34212A 463038 584044 6C5250"), new("160D14 2E1C26 4A3034 68483E 886450 AA8664"), new("1A0F16 3C2530 5E3E40 86604E B08A62 D8B883")],
        Obsidian = [new("08060C 0E0B14 15111D 1D1828 272234 363248"), new("08060C 100C17 1A1523 272134 383450 56587A"), new("08060E 120E1A 1E1828 302A40 4A4864 7C80A0")];

    private static readonly Piece[] Pieces = [Piece.Pawn, Piece.Rook, Piece.Knight, Piece.Bishop, Piece.Queen, Piece.Pawn, Piece.King];

    private static readonly Dictionary<(string, bool), Bitmap> Bakery = [];

    private static Bitmap Baked(Piece piece, bool white)
    {
        // The cache is static, so the lock guards it for all painters; it is held while baking, so
        // that no piece is baked twice. Callers share the stored bitmap and must not draw on it.
        lock (Bakery)
        {
            if (!Bakery.TryGetValue((piece.Name, white), out var picture)) Bakery[(piece.Name, white)] = picture = piece.Bake(white ? Side.White : Side.Black);
            return picture;
        }
    }

    /// <summary>Packs of cards, rolled papers and bottles of ink.</summary>
    private void StockOfCards(Bitmap room, int x, int foot, int seed)
    {
        var light = Math.Clamp((int)(Light(x + Stage.Left, foot + Stage.Top) * 3.2f), 0, 2);
        // One colour for the whole place, so that its three packs look like a set.
        var ramp = ((int)(Hash.Share(seed, 3) * 5)) switch { 0 => Palette.Wine, 1 => Palette.RoyalBlue, 2 => Palette.Copper, 3 => Palette.Verdigris, _ => Palette.Rot };
        if (Hash.Share(seed, 4) > 0.62f) Rolls();
        else Packs();

        void Packs()
        {
            var column = x;
            for (var i = 0; i < 3; i++)
            {
                // Packs are 9 to 12 wide, so three take at most 36 of the 46 columns between
                // places; up to 45 high, they fit under the board above.
                int width = 9 + (int)(Hash.Share(seed, i, 5) * 4), height = 30 + (int)(Hash.Share(seed, i, 6) * 16);
                for (var row = 0; row < height; row++)
                {
                    for (var across = 0; across < width; across++)
                    {
                        var edge = across == 0 || across == width - 1 || row == 0;
                        var band = row is 5 or 6 || row == height - 7;
                        // The second column is lit and the last ones shaded, which rounds the
                        // pack; brass bands cross it near top and bottom.
                        room.Put(column + across, foot - height + row, edge ? Wood[0] : band ? Palette.Brass[light + 1] : ramp[across == 1 ? light + 1 : across > width - 4 ? light - 1 : light]);
                    }
                }
                column += width;
            }
        }

        void Rolls()
        {
            // A pyramid of three, two and one. Centres are 12 apart and discs have a radius of 5,
            // so that neighbours do not touch.
            foreach (var (across, up) in new[] { (6, 6), (18, 6), (30, 6), (12, 16), (24, 16), (18, 26) })
            {
                room.Disc(x + across, foot - up, 5, Wood[0]);
                room.Disc(x + across, foot - up, 4, Palette.Parchment[light]);
                room.Disc(x + across - 1, foot - up - 1, 2, Palette.Parchment[light + 1]);
                room.Put(x + across, foot - up, Wood[0]);
            }
        }
    }

    /// <summary>A thick candle in a brass dish.</summary>
    private static void Candle(Bitmap room, int x)
    {
        // The flame's tip comes to row 226 - 30 - 14 = 182, just below the centre of the pools in
        // Light at row 180; move both together.
        const int foot = 226, height = 30;
        int left = x - Stage.Left, ground = foot - Stage.Top;
        room.Ellipse(left + 7, ground + 3, 17, 4, Palette.Shadow, 0.5f);
        room.Ellipse(left + 0.5f, ground, 14, 4, Palette.Brass[0]);
        room.Ellipse(left + 0.5f, ground - 1, 13, 3, Palette.Brass[3]);
        room.Ellipse(left + 0.5f, ground - 1, 9, 2, Palette.Brass[1]);
        for (var y = 0; y < height; y++)
        {
            for (var across = -6; across <= 6; across++)
            {
                var edge = Math.Abs(across) == 6 || y == 0 && Math.Abs(across) > 2;
                // The top nine rows are a tone lighter, as wax is near a flame; Math.Min below
                // keeps the tone within 5.
                var glow = y < 9 ? 1 : 0;
                room.Put(left + across, ground - height + y, edge ? Palette.Ivory[0] : Palette.Ivory[Math.Min(5, (across < -2 ? 4 : across < 3 ? 3 : 2) + glow)]);
            }
        }
        // The stamp is 9 wide and 14 high, so these offsets centre it and set its last row, the
        // wick, right on the wax.
        room.Stamp(left - 4, ground - height - 14, """
            ....r....
            ....r....
            ...ror...
            ...ror...
            ..rooor..
            .rooyoor.
            .royyyor.
            royywyyor
            royywyyor
            royywyyor
            .royyyor.
            ..royor..
            ...kkk...
            ....k....
            """, ('r', Palette.Fire[1]), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Palette.Fire[4]), ('k', Palette.Ivory[0]));
    }
}
