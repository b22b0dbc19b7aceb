/*
 * Composes the night scene from functions that give a colour for each scene coordinate. Paint
 * washes the layer with ground, sky or wall, then puts the gate over the wall, and after it
 * torches, statues and fog, each covering what came before. Gate yields the scene twice, with the
 * default measures and with a narrower set for the upright picture. Light depends on Torches and
 * serves both wall and ground, so moving the torches moves their glow as well.
 */
using Atelier.Painting;
using Atelier.Pieces;
using Engine;

namespace Atelier.Scenes;

/// <summary>The lower gate at night, a hand's breadth open: here a new king wakes in the fog and meets the Knight.</summary>
internal sealed class GatePainter
{
    /// <summary>
    /// Ground is the first row of cobbles, Middle the axis of symmetry, and Spring the row above
    /// which the gate's straight sides bend into the arch.
    /// </summary>
    private const int Ground = 236, Middle = 320, Spring = 128;

    /// <summary>Half the gate's width, and how much flatter than a pointed arch it is.</summary>
    private int HalfGate { get; init; } = 104;
    /// <summary>
    /// Multiplies the height above Spring, so a larger value lowers the arch: its tip lies near row
    /// 37 with the defaults and near row 43 with 64 and 0.95.
    /// </summary>
    private float Flatness { get; init; } = 1.45f;

    /// <summary>
    /// The row where the wall becomes continuous; its teeth rise 18 above it.
    /// </summary>
    private int Battlements { get; init; } = 40;

    /// <summary>How far they stand from the middle.</summary>
    private int Torches { get; init; } = 138;
    private int Statues { get; init; } = 200;

    private float StatueSize { get; init; } = 3;
    private int StatueFoot { get; init; } = 262;

    private static readonly Ramp
        Stone = new("0C0E16 161A24 222833 39373F 5C4E48 8A6E56"),
        Sky = new("0E1022 161B36 22294C 343E66 5A6890"),
        Oak = new("140C10 22141A 382022 54302A 784A34 A87448"),
        Iron = new("08090F 161822 2C303E 4E5464 868C98"),
        Fog = new("2A3442 3C4A58 566670 788894");

    [Paints("scenes")]
    private static IEnumerable<Picture> Gate()
    {
        yield return ("Scenes/Hosts/Knight.png", new GatePainter().Paint());
        // Torches must stay outside the gate's frame, which reaches 11 beyond HalfGate: here 84
        // against 75. The statues stand in front of the gate instead of beside it, and so further
        // down.
        var upright = new GatePainter { HalfGate = 64, Flatness = 0.95f, Battlements = 6, Torches = 84, Statues = 62, StatueSize = 1.9f, StatueFoot = 318 };
        yield return ("Scenes/Hosts/KnightTall.png", upright.Paint().Upright());
    }

    private Bitmap Paint()
    {
        var gate = Stage.Layer().Wash((x, y) => y >= Ground ? GroundTone(x, y) : IsSky(x, y) ? SkyTone(x, y) : WallTone(x, y));
        for (var y = 0; y < Ground; y++)
        {
            // The margin of 14 covers the frame; where GateTone answers null, the wall stays.
            for (var x = Middle - HalfGate - 14; x <= Middle + HalfGate + 14; x++)
            {
                if (GateTone(x, y) is { } colour) gate.Put(x - Stage.Left, y - Stage.Top, colour);
            }
        }
        foreach (var side in new[] { -1, 1 }) PaintTorch(gate, Middle + side * Torches);
        Hall.PaintStatue(gate, Piece.Pawn.Bake(Side.White, StatueSize), Middle - Statues, Hall.Statue, StatueFoot, StatueSize / 3);
        Hall.PaintStatue(gate, Piece.Pawn.Bake(Side.Black, StatueSize), Middle + Statues, Hall.Shade, StatueFoot, StatueSize / 3);
        LayFog(gate);
        return gate;
    }

    /// <summary>
    /// In the 18 rows of teeth, 24 columns of wall alternate with 16 of sky. The double remainder
    /// keeps the pattern intact for negative x.
    /// </summary>
    private bool IsSky(int x, int y) => y < Battlements && (y < Battlements - 18 || ((x + 400) % 40 + 40) % 40 >= 24);

    private static Color32 SkyTone(int x, int y)
    {
        if (Hash.Share(x, y, 12) > 0.995f) return Sky[4];
        // Stops at tone 3, which leaves the brightest for the stars.
        return Sky[Math.Clamp(Dither.Tone(1.2f + y / 40f, x, y), 0, 3)];
    }

    /// <summary>Torches at both sides of the gate, and what comes through its crack.</summary>
    private float Light(int x, int y)
    {
        // Falls evenly from 1 at the torch to 0 at 120 pixels, and the two pools add up. With
        // torches at 84 the middle of row 132 gets 0.3 from each, at 138 nothing.
        static float Pool(float across, float down) => Math.Max(0, 1 - MathF.Sqrt(across * across + down * down));
        return Pool((x - Middle + Torches) / 120f, (y - 132) / 120f) + Pool((x - Middle - Torches) / 120f, (y - 132) / 120f);
    }

    private Color32 WallTone(int x, int y)
    {
        const int width = 34, height = 15;
        // Every other course shifts by 17, half a block. Adding 900 keeps the remainders positive
        // left of and above 0, and block and course give each stone a single shade.
        int course = (y + 900) / height, along = (x + 900 + course % 2 * width / 2) % width, down = (y + 900) % height, block = (x + 900 + course % 2 * width / 2) / width;
        var light = 1.2f + Light(x, y) * 3 + Hash.Between(-0.3f, 0.3f, block, course);
        if (y < Battlements + 2 && y >= Battlements - 18) light += y == Battlements - 18 ? 1.5f : 0.4f;
        return Stone[Math.Clamp((int)(light + (down == 0 || along == 0 ? -1.2f : down == 1 ? 0.7f : 0)), 0, 5)];
    }

    /// <summary>
    /// Depth is how far a pixel lies inside the opening: negative in the frame, null beyond it. The
    /// tests run from front to back, and the first that fits wins.
    /// </summary>
    private Color32? GateTone(int x, int y)
    {
        float across = MathF.Abs(x + 0.5f - Middle), depth = HalfGate - across;
        if (y < Spring)
        {
            // Each side of the arch is an arc centred beyond the middle line. At Spring, up is 0
            // and depth becomes HalfGate - across again, so arch and straight side meet without a
            // step.
            float radius = HalfGate * 1.3f, side = across + radius - HalfGate, up = (y - Spring) * Flatness;
            depth = radius - MathF.Sqrt(side * side + up * up);
        }
        if (depth < -11) return null;
        if (depth < 0)
        {
            // In the arch, a joint falls where this row and the next lie in different sectors of a
            // ninth of a radian.
            var joint = y >= Spring ? y % 19 < 1 : (int)((MathF.Atan2(Spring - y, across) + 4) * 9) != (int)((MathF.Atan2(Spring - y - 1, across) + 4) * 9);
            return Stone[joint || depth < -10 ? 0 : depth > -2 ? 1 : depth < -9 ? 5 : x < Middle ? 4 : 3];
        }
        if (depth < 2) return Stone[0];

        // The portcullis is pulled up as far as it goes.
        var tooth = Math.Abs((x + 800) % 16 - 8);
        // Bars stand 16 apart and end in points at row 84, while crossbars stop at 74. From row 70
        // down the doors show between them.
        if (y < 84 - tooth * 1.5f && tooth < 2 || y < 74 && (y + 8) % 16 < 3) return Iron[tooth == 0 || (y + 8) % 16 == 0 ? 3 : 2];
        if (y < 70) return Iron[0];

        if (across < 3) return Palette.Fire[across < 1 ? 4 : 3];
        if (across < 5) return Oak[5];
        foreach (var band in new[] { 112, 162, 212 })
        {
            var row = y - band;
            if (row is < 0 or > 8) continue;
            if (row is > 2 and < 6 && (int)across % 14 is > 4 and < 8) return Iron[row == 3 ? 4 : 3];
            return Iron[row == 0 ? 3 : row == 8 ? 0 : 2];
        }
        // A ring on each leaf, as across is the same on both sides: squared distances from 6 to 16
        // are iron, the rest of the square is dark oak.
        if (across is > 12 and < 20 && y is > 140 and < 156) return (across - 16) * (across - 16) + (y - 148) * (y - 148) is > 5 and < 17 ? Iron[4] : Oak[2];
        int plank = (int)across / 17, within = (int)across % 17;
        if (within == 0) return Oak[0];
        // Brightest beside the crack and fading over 34 pixels. The last key differs by leaf, so
        // facing planks are not twins.
        var glow = 1.8f + Math.Max(0, 1 - across / 34) * 1.6f + Hash.Between(-0.3f, 0.3f, plank, x < Middle ? 1 : 2) - (y < 92 ? 1 : 0);
        var grain = Hash.Share((int)across, y / 23, 4) > 0.8f ? -0.8f : 0;
        return Oak[Math.Clamp((int)(glow + grain + (within == 1 ? 0.6f : 0)), 0, 4)];
    }

    /// <summary>Cobbles, and the light that the crack throws on them.</summary>
    private Color32 GroundTone(int x, int y)
    {
        // Depth is 1 at Ground and 2 fourteen rows lower, where a cobble is 34 wide instead of 17.
        // The logarithm makes the rows grow taller at the same rate.
        float depth = (y - Ground + 14) / 14f, row = MathF.Log(depth) * 6.5f;
        var line = (int)MathF.Floor(row);
        var along = (x - Middle) / depth / 17 + line % 2 * 0.5f + 100;
        var stone = (int)MathF.Floor(along);
        var gap = row - line < 0.14f || along - stone < 0.07f;
        // The beam starts as wide as the crack, 3 to each side, and spreads by 0.55 per row.
        var lit = MathF.Abs(x + 0.5f - Middle) < 3 + (y - Ground) * 0.55f;
        if (lit) return Oak[gap ? 2 : Math.Clamp(Dither.Tone(5.3f - (y - Ground) / 34f, x, y), 2, 5)];
        // Takes the light of the wall at half the distance above Ground, as a reflection would:
        // row 276 asks for row 216.
        var light = 1.4f + Light(x, Ground - (y - Ground) / 2) * 3 + Hash.Between(-0.4f, 0.4f, line, stone);
        return Stone[Math.Clamp((int)(light - (gap ? 1.2f : 0)), 0, 4)];
    }

    private static void PaintTorch(Bitmap gate, int x)
    {
        // Light has its centre at row 132, so a change of this height must be made there too.
        int left = x - Stage.Left, top = 124 - Stage.Top;
        gate.Fill(left - 4, top + 12, 9, 5, Iron[0]);
        gate.Fill(left - 3, top + 13, 7, 3, Iron[3]);
        gate.Fill(left - 2, top + 16, 5, 26, Oak[0]);
        gate.Fill(left - 1, top + 16, 3, 25, Oak[4]);
        gate.Fill(left - 5, top + 28, 11, 4, Iron[0]);
        gate.Fill(left - 4, top + 29, 9, 2, Iron[3]);
        gate.Stamp(left - 6, top - 9, """
            ......r......
            .....rr......
            .....ror..r..
            ..r..roor.r..
            ..rr.rooorr..
            ..rorroyoor..
            .rroooyyyoor.
            .rooyyyyyyor.
            .royyywwyyor.
            rooyywwwwyyor
            rooyywwwwyyor
            rooyywwwwyoor
            .rooyywwyyor.
            ..roooyyoor..
            ...rrooorr...
            """, ('r', Palette.Fire[1]), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Palette.Fire[4]));
    }

    /// <summary>Banks that lie on the cobbles, thickest at the sides.</summary>
    private static void LayFog(Bitmap gate)
    {
        for (var y = 214; y < Stage.Bottom; y++)
        {
            for (var x = Stage.Left; x < Stage.Right; x++)
            {
                var far = MathF.Abs(x - Middle) / 320f;
                var bank = MathF.Sin(x * 0.021f + y * 0.035f) + MathF.Sin(x * 0.037f - y * 0.06f + 2) * 0.7f + MathF.Sin(y * 0.11f + MathF.Sin(x * 0.015f) * 2) * 0.8f;
                // In the middle this reaches at most about 0.2, leaving thin wisps; 320 pixels out
                // it is 2.1 higher. Above row 240 the fog thins out quickly.
                var thick = bank * 0.55f + far * 2.1f - 1.15f - Math.Max(0, (240 - y) / 18f);
                if (thick * 1.6f > Dither.Threshold(x, y)) gate.Put(x - Stage.Left, y - Stage.Top, Fog[Math.Clamp(Dither.Tone(thick * 1.7f, x, y), 0, 2)]);
            }
        }
    }
}
