/*
 * Paints a chapel in two versions, a wide one and an upright one for phones, from the same code
 * with other measures. Paint washes wall and floor first, then adds window, statues, altar,
 * candles and curtains, each over what came before. Measures and pixel loops use scene
 * coordinates, and the helpers subtract Stage.Left and Stage.Top only when they write to the
 * bitmap. Wall, floor and window panes are functions of position that return one colour per pixel;
 * the rest is drawn as shapes.
 */
using Atelier.Painting;
using Atelier.Pieces;
using Engine;

namespace Atelier.Scenes;

/// <summary>
/// The chapel beyond the table, where favours are granted: an altar under a rose window. Whatever is offered floats before the
/// window, and its price lies on the altar's front at row 228.
/// </summary>
internal sealed class AltarPainter
{
    private const int Middle = 320, WindowY = 128, UsualRadius = 88, AltarTop = 190, AltarFoot = 262;

    /// <summary>Of the window, without its rim.</summary>
    private int Radius { get; init; } = UsualRadius;

    /// <summary>Half of it; the steps are wider by <see cref="Step"/> each.</summary>
    private int AltarWidth { get; init; } = 96;
    private int Step { get; init; } = 26;
    private int ClothWidth { get; init; } = 48;

    /// <summary>How far the two candles of each side are from the middle.</summary>
    private int[] Candles { get; init; } = [66, 84];

    private static readonly Ramp
        Stone = new("0B0A14 151324 211E36 322E4A 4C4866 726E8A A09CAE"),
        Glass = new("0C1030 152250 1E3C74 2A6090 3E90A8 7CC8C4"),
        Marble = new("241C34 3E3450 625672 8E8298 BDB2BA E6DED8"),
        Velvet = new("0A0A20 121436 1E2252 2C3672 44509A 6676BE");

    [Paints("shops")]
    private static IEnumerable<Picture> Chapels()
    {
        yield return ("Scenes/Altar.png", new AltarPainter().Paint());
        // A phone sees the altar's ends and the window's whole rim, and no statues.
        yield return ("Scenes/AltarTall.png", new AltarPainter { Radius = 76, AltarWidth = 76, Step = 8, ClothWidth = 38, Candles = [52, 68] }.Paint().Upright());
    }

    private Bitmap Paint()
    {
        var chapel = Stage.Layer().Wash((x, y) => y < AltarFoot ? WallTone(x, y) : FloorTone(x, y));
        Window(chapel);
        foreach (var (x, piece) in new[] { (166, Piece.Bishop.Bake(Side.White, 2.6f)), (474, Piece.Bishop.Bake(Side.White, 2.6f).Mirror()) }) Statue(chapel, piece, x);
        Altar(chapel);
        foreach (var side in new[] { -1, 1 })
        {
            Candle(chapel, Middle + side * Candles[1], 22);
            Candle(chapel, Middle + side * Candles[0], 15);
        }
        var drapery = new Drapery(Velvet);
        drapery.Curtain(chapel, right: false, 84);
        drapery.Curtain(chapel, right: true, 84);
        return chapel;
    }

    /// <summary>
    /// A pool of light: 1 at the centre, falling evenly to 0 at distance 1 and never below, so
    /// pools can be added up. Callers divide by the radii to stretch it into an ellipse.
    /// </summary>
    private static float Pool(float across, float down) => Math.Max(0, 1 - MathF.Sqrt(across * across + down * down));

    /// <summary>
    /// One wide pool round the window and two small ones 75 to each side of the middle, halfway
    /// between the usual candles at 66 and 84.
    /// </summary>
    private static float Light(int x, int y) =>
        Pool((x - Middle) / 230f, (y - WindowY) / 190f) * 1.2f + 0.7f * (Pool((x - 245) / 90f, (y - 176) / 80f) + Pool((x - 395) / 90f, (y - 176) / 80f));

    /// <summary>Large blocks, each with a lit upper edge.</summary>
    private static Color32 WallTone(int x, int y)
    {
        const int height = 22, width = 46;
        // The added 220 and 920 keep the values positive, since division and remainder would
        // otherwise mirror the pattern at zero. They are whole multiples of 22 and 46, so the
        // joints do not shift. Odd rows move by half a block: y = 0 gives row 10 and no shift, y =
        // 22 gives row 11 and a shift of 23.
        int row = (y + 220) / height, down = (y + 220) % height, across = (x + 920 + row % 2 * width / 2) % width;
        var block = Hash.Share((x + 920 + row % 2 * width / 2) / width, row, 5) * 0.5f;
        // The joint is tested first, so it wins over the lit edge where the two meet. Subtracting
        // -0.6 brightens the upper edge.
        var value = 0.5f + Light(x, y) * 2.4f + block - (down == height - 1 || across == 0 ? 1 : down == 0 ? -0.6f : 0);
        return Stone[Math.Clamp(Dither.Tone(value, x, y), 0, 5)];
    }

    /// <summary>The window's colours lie on the floor before the altar.</summary>
    private static Color32 FloorTone(int x, int y)
    {
        const float horizon = 214;
        // Perspective: depth grows towards the horizon. The floor starts at row 262, so the
        // divisor is at least 48 and cannot reach zero.
        var depth = 2600 / (y - horizon);
        var across = (x - Middle) * depth / 2600;
        // The half centres a tile on the middle, and the even 100 leaves the chequer as it is. At
        // (320, 322) the depth is about 24, file 100 and rank 3; the sum is odd, so the tile is
        // dark.
        int file = (int)MathF.Floor(across * 1.05f + 100.5f), rank = (int)MathF.Floor(depth * 0.155f);
        var pale = ((file + rank) & 1) == 0;
        float glowX = (x - Middle) / 150f, glowY = (y - 322) / 34f, away = MathF.Sqrt(glowX * glowX + glowY * glowY);
        if (away < 1)
        {
            var petal = MathF.Atan2(glowY, glowX) / MathF.Tau * 12 + 12;
            // Dark lead: a ring round the heart, and outside it a spoke in the first 8 percent of
            // each of the twelve sectors.
            if (away is > 0.3f and < 0.36f || away > 0.3f && petal - MathF.Floor(petal) < 0.08f) return Glass[0];
            return Glass[pale ? 3 : 2];
        }
        var value = (pale ? 2f : 0.9f) + Math.Max(0, 1.5f - away) * 1.1f - (y - 320) / 90f;
        return Stone[Math.Clamp(Dither.Tone(value, x, y), 0, 4)];
    }

    private void Window(Bitmap chapel)
    {
        for (var y = WindowY - Radius - 8; y <= WindowY + Radius + 8; y++)
        {
            for (var x = Middle - Radius - 8; x <= Middle + Radius + 8; x++)
            {
                float across = x + 0.5f - Middle, down = y + 0.5f - WindowY, away = MathF.Sqrt(across * across + down * down);
                if (away > Radius + 8) continue;
                var lit = across + down < 0;
                // The rim's outer band is lit at the upper left and its inner band at the lower
                // right, so it looks raised. Pane is drawn for a radius of 88, hence the scaling;
                // with a radius of 76 its edge still arrives there as 88.
                chapel.Put(x - Stage.Left, y - Stage.Top, away > Radius
                    ? Marble[away > Radius + 7 || away < Radius + 1 ? 0 : away > Radius + 5 ? lit ? 4 : 1 : lit ? 2 : 3]
                    : Pane(across * UsualRadius / Radius, down * UsualRadius / Radius, away * UsualRadius / Radius));
            }
        }
    }

    /// <summary>Twelve petals round a dark heart, so that what floats before it stands out.</summary>
    private static Color32 Pane(float across, float down, float away)
    {
        // The added half puts a petal's axis, not its border, at angle 0: turn is 12.5, petal 12,
        // side 0. The petal pointing left is split into numbers 6 and 18, which agree in the tests
        // for 2 and 3 below, so its halves match.
        var turn = MathF.Atan2(down, across) / MathF.Tau * 12 + 12.5f;
        var petal = (int)turn;
        var side = (turn - petal - 0.5f) * MathF.Tau / 12 * away;
        if (away < 42) return away > 39 ? Marble[1] : Glass[away > 30 ? 1 : 0];
        // Half the petal's width: it widens evenly to 10.2 at 70, where a round tip of the same
        // width takes over and closes at 80. Math.Max keeps the root from a negative value beyond
        // that.
        var half = away < 70 ? (away - 36) * 0.30f : MathF.Sqrt(Math.Max(0, 100 - (away - 70) * (away - 70))) * 1.02f;
        if (MathF.Abs(side) > half + 1.5f)
        {
            // Small lights between the petals.
            var between = MathF.Abs(MathF.Abs(side) - MathF.PI / 12 * away);
            float up = away - 81;
            return between * between + up * up < 10 ? Palette.Brass[3] : Stone[1];
        }
        if (MathF.Abs(side) > half) return Stone[0];
        var value = 1.6f + (away - 42) / 20f + (petal % 2 == 0 ? 0.7f : 0) + (side < 0 ? 0.4f : 0);
        // Every third petal is rose, which puts them at the top, right, bottom and left.
        return (petal % 3 == 0 ? Rose : Glass)[Math.Clamp((int)value, 1, 5)];
    }

    private static readonly Ramp Rose = new("180E30 2C1850 4A2670 74408E A868A8 D8A4C0");

    private static void Statue(Bitmap chapel, Bitmap piece, int x)
    {
        var statue = piece.Recolour(Stone[1..], 0.12f, 0.28f, 0.46f, 0.66f, 0.88f);
        chapel.Ellipse(x + 12 - Stage.Left, AltarFoot + 12 - Stage.Top, 52, 8, Palette.Shadow, 0.6f);
        Block(chapel, x - 42, AltarFoot - 8, 84, 20, Stone, 3);
        // The figure stands 4 rows into the plinth, whose top is 8 above the foot, so the plinth
        // must be drawn first.
        chapel.Draw(statue, x - statue.Width / 2 - Stage.Left, AltarFoot - 4 - statue.Height - Stage.Top);
    }

    private void Altar(Bitmap chapel)
    {
        chapel.Ellipse(Middle - Stage.Left, AltarFoot + 14 - Stage.Top, 150, 12, Palette.Shadow, 0.55f);
        // The slabs are centred and drawn from the floor up. The altar's body fills rows 200 to
        // 251, exactly between the top slab and the upper step.
        void Slab(int half, int y, int height, int tone) => Block(chapel, Middle - half, y, 2 * half, height, Marble, tone);
        Slab(AltarWidth + Step + 16, AltarFoot, 12, 2);
        Slab(AltarWidth + Step, AltarFoot - 10, 10, 3);
        Slab(AltarWidth, AltarTop + 10, AltarFoot - AltarTop - 20, 2);
        Slab(AltarWidth + 12, AltarTop, 10, 4);
        // A cloth with a brass hem, and fields of pawns in relief at both sides of it.
        for (var y = AltarTop; y < AltarFoot - 14; y++)
        {
            for (var x = Middle - ClothWidth; x < Middle + ClothWidth; x++)
            {
                // Both count inwards from 0 at the cloth's sides and its lowest row: 0 is the
                // outline, 1 velvet, 2 and 3 the brass hem.
                int edge = Math.Min(x - Middle + ClothWidth, Middle + ClothWidth - 1 - x), low = AltarFoot - 15 - y;
                var colour = edge == 0 || low == 0 ? Palette.Ink
                    : edge is 2 or 3 || low is 2 or 3 ? Palette.Brass[(x + y) % 3 == 0 ? 4 : 3]
                    : Velvet[Math.Clamp((y < AltarTop + 9 ? 4 : 2) + (Damask.IsRaised(x - 8, y) ? 1 : 0), 0, 5)];
                chapel.Put(x - Stage.Left, y - Stage.Top, colour);
            }
        }
        // The middle of the bare marble beside the cloth: 72 from the centre usually, 57 on a
        // phone. A field is 32 wide, so AltarWidth must exceed ClothWidth by more than that.
        foreach (var x in new[] { Middle - (ClothWidth + AltarWidth) / 2, Middle + (ClothWidth + AltarWidth) / 2 })
        {
            var pawn = Piece.Pawn.Bake(Side.White).Recolour(Marble, 0.2f, 0.4f, 0.62f, 0.95f);
            chapel.Fill(x - 16 - Stage.Left, AltarTop + 14 - Stage.Top, 32, 42, Marble[1]);
            chapel.Frame(x - 16 - Stage.Left, AltarTop + 14 - Stage.Top, 32, 42, Marble[0]);
            chapel.Draw(pawn, x - pawn.Width / 2 - Stage.Left, AltarTop + 54 - pawn.Height - Stage.Top);
        }
    }

    /// <summary>
    /// Reads one tone above and one below the given one, so tone must be at least 1 and leave one
    /// more above it in the ramp.
    /// </summary>
    private static void Block(Bitmap chapel, int x, int y, int width, int height, Ramp stone, int tone)
    {
        int left = x - Stage.Left, top = y - Stage.Top;
        chapel.Fill(left, top, width, height, stone[tone]);
        chapel.Frame(left, top, width, height, stone[0]);
        chapel.Fill(left + 1, top + 1, width - 2, 1, stone[tone + 1]);
        chapel.Fill(left + width - 5, top + 2, 4, height - 3, stone[tone - 1]);
    }

    private static void Candle(Bitmap chapel, int x, int height)
    {
        // The candle stands 4 rows down on the altar's top slab and is built upwards from there;
        // the flame's position includes the height, so it follows a longer or shorter candle.
        int left = x - Stage.Left, foot = AltarTop + 4 - Stage.Top;
        chapel.Fill(left - 5, foot - 2, 11, 3, Palette.Brass[0]);
        chapel.Fill(left - 4, foot - 2, 9, 1, Palette.Brass[4]);
        chapel.Fill(left - 3, foot - 2 - height, 7, height, Palette.Ivory[0]);
        chapel.Fill(left - 2, foot - 1 - height, 5, height - 1, Palette.Ivory[3]);
        chapel.Fill(left - 2, foot - 1 - height, 2, height - 1, Palette.Ivory[5]);
        chapel.Stamp(left - 3, foot - 13 - height, "...r.../...ro../..roo../..royr./.royyor/.oywwyo/.oywwyo/..oywo./...oo../...k...",
            ('r', Palette.Fire[1]), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Palette.Fire[4]), ('k', Palette.Ivory[0]));
    }
}
