/*
 * Paints one vault in two layouts, which differ only in the init properties given in Paint. Room
 * washes the layer with WallTone above the Floor row and FloorTone from it downwards, then sets a
 * pillar and a torch at both torch columns. Wall, floor and pillars work out a light value and
 * pass it to Lit, which picks a warmer ramp the stronger it is. Positions are in scene
 * coordinates, so Pillar and Torch subtract Stage.Left and Stage.Top before they draw into the
 * bitmap.
 */
using Atelier.Painting;
using Atelier.Scenes;
using Engine;

namespace Atelier.Descent;

/// <summary>The vault of the sacrifice altar: a room deep below, lit by what burns there.</summary>
internal sealed class VaultPainter
{
    private int AltarX { get; init; } = 187;
    private int LeftTorch { get; init; } = 35;
    private int RightTorch { get; init; } = 605;

    /// <summary>
    /// The row of the torch bowl; the flame stands in the 22 rows above it, and Light centres its
    /// glow 16 rows above it.
    /// </summary>
    private int TorchY { get; init; } = 128;

    /// <summary>The row on which the altar stands.</summary>
    private int Floor { get; init; } = 268;

    /// <summary>How far the altar's light reaches across the floor, towards the guest.</summary>
    private int Reach { get; init; } = 90;

    /// <summary>
    /// Must stay above Glow: static fields are initialised in the order they are written, and Glow
    /// takes this ramp as its first entry.
    /// </summary>
    private static readonly Ramp Stone = new("07090D 0D1118 151B23 202932 303B45 485560 687480");

    /// <summary>The same stone, further and further in the glow.</summary>
    private static readonly Ramp[] Glow =
    [
        Stone,
        new("08090C 0F1015 1A1B20 29292D 3E3B3C 5A5250 7A6C62"),
        new("09080A 130F13 211A1C 352725 4F3A31 725340 9C7354"),
        new("0A0809 171012 291B1A 42291F 5F3C28 855331 B87C46"),
    ];

    [Paints("descent")]
    private static IEnumerable<Picture> Paint()
    {
        yield return ("UI/MobileArt/DescentAltarRoomWide.png", new VaultPainter().Room());
        // The deck lies below the altar, which stands high.
        yield return ("UI/MobileArt/DescentAltarRoom.png", new VaultPainter { AltarX = 320, LeftTorch = 241, RightTorch = 399, TorchY = -26, Floor = 58, Reach = 260 }.Room().Upright());
    }

    private Bitmap Room()
    {
        var room = Stage.Layer().Wash((x, y) => y < Floor ? WallTone(x, y) : FloorTone(x, y));
        foreach (var x in (int[])[LeftTorch, RightTorch])
        {
            Pillar(room, x);
            Torch(room, x, TorchY);
        }
        return room;
    }

    /// <summary>
    /// Gives 1 at the centre and falls evenly to 0 at distance 1. Callers divide by their radii
    /// first, so the pool becomes an ellipse: 105 pixels beside the altar, at a radius of 210,
    /// gives 0.5.
    /// </summary>
    private static float Pool(float across, float down) => Math.Max(0, 1 - MathF.Sqrt(across * across + down * down));

    /// <summary>Fire on the altar and two torches beside it.</summary>
    private float Light(int x, int y) =>
        0.9f * Pool((x - AltarX) / 210f, (y - Floor + 78) / 170f) + 0.8f * (Pool((x - LeftTorch) / 90f, (y - TorchY + 16) / 100f) + Pool((x - RightTorch) / 90f, (y - TorchY + 16) / 100f));

    /// <summary>
    /// The threshold dithers the border between two ramps. At light 0.4 the sum is 1.6 plus 0.8
    /// times the threshold, so pixels with a threshold above 0.5 take ramp 2 and those below it
    /// ramp 1.
    /// </summary>
    private static Ramp Lit(float light, int x, int y) => Glow[Math.Clamp((int)(light * 5 + 0.8f * Dither.Threshold(x, y) - 0.4f), 0, 3)];

    private Color32 WallTone(int x, int y)
    {
        const int height = 26, width = 58;
        // Odd rows are shifted by half a block, 29 pixels. The offsets 260 and 1160 are ten
        // heights and twenty widths, so they leave the joints in place and only keep the
        // remainders positive for negative coordinates down to that size.
        int row = (y + 260) / height, down = (y + 260) % height, shifted = x + 1160 + row % 2 * width / 2, across = shifted % width;
        var light = Light(x, y);
        var joint = down >= height - 2 || across < 2;
        // Blocks stand out by their lit upper edge; some have lost a corner.
        var value = 1.5f + light * 2.6f + Hash.Share(shifted / width, row, 3) * 0.8f - (joint ? 1.3f : down == 0 ? -0.8f : across == 2 ? -0.4f : 0);
        var worn = !joint && Hash.Share(x / 3, y / 2, 9) > 0.965f;
        return Lit(light, x, y)[Math.Clamp(Dither.Tone(value - (worn ? 0.8f : 0), x, y), 0, 5)];
    }

    private Color32 FloorTone(int x, int y)
    {
        // Perspective with the horizon 72 rows above Floor: depth is about 41.7 on the first floor
        // row and 30 on the row 28 below it. The divisor cannot reach zero, since Room asks for
        // floor tones only from Floor downwards.
        var depth = 3000f / (y - Floor + 72);
        var across = (x - 320) * depth / 3000;
        // The whole parts number the slab and the fractions find its joints. Adding 100 keeps file
        // positive left of column 320, where the cast would otherwise round towards zero and merge
        // two files.
        float file = across * 0.85f + 100, rank = depth * 0.11f;
        var joint = file - MathF.Floor(file) < 0.03f || rank - MathF.Floor(rank) < 0.06f;
        var light = 1.2f * Pool((x - AltarX) / 230f, (y - Floor - 32) / (float)Reach);
        var value = 1.6f + light * 2.2f + Hash.Share((int)file, (int)rank, 4) * 0.7f - (joint ? 1.2f : 0) - (y - Floor) / (Reach + 30f) + (y == Floor ? 1 : 0);
        return Lit(light, x, y)[Math.Clamp(Dither.Tone(value, x, y), 0, 5)];
    }

    private void Pillar(Bitmap room, int x)
    {
        for (var y = Stage.Top; y < Floor + 10; y++)
        {
            // A drum every forty rows, and a foot.
            var half = y > Floor - 12 ? 26 : (y + 400) % 44 < 3 ? 21 : 19;
            for (var step = -half; step <= half; step++)
            {
                var edge = Math.Abs(step) == half;
                // Counts positive towards the altar side, to the right on the left pillar and to
                // the left on the other one. This relies on x being one of the two torch columns.
                var toAltar = x == LeftTorch ? step : -step;
                var light = 1.2f * Light(x, y);
                var value = 2.1f + light * 2.2f + toAltar / 11f - ((y + 400) % 44 == 3 || y == Floor - 12 ? 1 : 0);
                // The share of light runs from 0 on the far edge to 1 on the near one: at step 19
                // the unclamped values are about -0.08 and 1.18. So the glow's colour stays on the
                // side that faces the altar.
                room.Put(x + step - Stage.Left, y - Stage.Top, edge ? Stone[0] : Lit(light * Math.Clamp(0.55f + toAltar / 30f, 0, 1), x + step, y)[Math.Clamp((int)value, 1, 5)]);
            }
        }
        room.Ellipse(x - Stage.Left, Floor + 11 - Stage.Top, 34, 4, Stone[0], 0.7f);
    }

    private static void Torch(Bitmap room, int x, int y)
    {
        int left = x - Stage.Left, top = y - Stage.Top;
        // Each ink shape is laid first and a smaller brass one over it, which leaves a dark
        // outline.
        room.Fill(left - 8, top, 17, 3, Palette.Ink);
        room.Fill(left - 7, top, 15, 1, Palette.Brass[4]);
        room.Fill(left - 7, top + 1, 15, 1, Palette.Brass[2]);
        room.Fill(left - 5, top + 3, 11, 4, Palette.Ink);
        room.Fill(left - 4, top + 3, 9, 3, Palette.Brass[1]);
        room.Fill(left - 2, top + 7, 5, 16, Palette.Ink);
        room.Fill(left - 1, top + 7, 3, 15, Palette.Brass[2]);
        room.Stamp(left - 7, top - 22, """
            .......r.......
            .......r.......
            ......rr..r....
            ...r..ro..r....
            ...r.rroor.....
            ...rrrooor..r..
            ..r.roooorr.r..
            ....rooyoor.r..
            ..rrooyyoorrr..
            ..rooyyyyooor..
            .rrooyyyyyoor..
            .rooyyywyyooor.
            .rooyywwwyyoor.
            .rooywwwwwyoor.
            rooyywwwwwyyoor
            rooyywwwwwyyoor
            rooyywwwwwyyoor
            .rooyywwwyyoor.
            .rooyywwwyyoor.
            ..rooyywyyoor..
            ...rooyyyoor...
            ....rrooorr....
            """, ('r', Palette.Fire[1]), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Palette.Fire[4]));
    }
}
