/*
 * Computes velvet pixel by pixel in scene coordinates and subtracts Stage.Left and Stage.Top only
 * when writing to the layer. Curtain fills each row as far as Edge allows, colours it through Tone
 * and lays Cord on top, which asks the same Edge where the cloth ends. A right curtain is the left
 * one mirrored by 639 - x, with its shading adjusted separately. Swags works on its own and shares
 * only the velvet ramp.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>Velvet in heavy folds with a brass fringe: curtains held back at the sides, swags along the top.</summary>
internal sealed class Drapery(Ramp velvet)
{
    private const int Tie = 226;

    /// <summary>A curtain from a side of the scene to its free edge, gathered by a cord at hip height.</summary>
    public void Curtain(Bitmap layer, bool right, int reach = 150)
    {
        for (var y = Stage.Top; y < Stage.Bottom; y++)
        {
            var edge = Edge(y, reach);
            for (var x = Stage.Left; x <= edge; x++)
            {
                var column = (right ? 639 - x : x) - Stage.Left;
                layer.Put(column, y - Stage.Top, Tone(x, y, edge, right));
            }
        }
        Cord(layer, right, reach);
    }

    /// <summary>
    /// Above the cord the cloth widens from 34 to reach at row 0 and stays there higher up; with
    /// reach 150, row 113 gives about 70. Below, it flares by 26 within 90 rows and then only
    /// ripples.
    /// </summary>
    private static float Edge(int y, int reach)
    {
        if (y < Tie)
        {
            var up = Math.Clamp((Tie - y) / (float)Tie, 0, 1);
            return 34 + (reach - 34) * MathF.Pow(up, 1.7f);
        }
        return 34 + 26 * MathF.Sin(Math.Min(1, (y - Tie) / 90f) * MathF.PI / 2) + 2 * MathF.Sin(y * 0.08f);
    }

    private Color32 Tone(int x, int y, float edge, bool right)
    {
        var fromEdge = edge - x;
        if (fromEdge < 1) return Palette.Brass[0];
        if (fromEdge < 4) return Palette.Brass[(y + (int)fromEdge) % 3 == 0 ? 1 : right ? 2 : 3];
        if (fromEdge < 5) return velvet[0];

        // Folds are counted along the cloth, so they gather where the cord pulls it together.
        var along = (x - Stage.Left) / (edge - Stage.Left);
        // About 27 folds whatever the row's width; the sine makes their spacing uneven.
        var fold = along * 27 + 0.5f * MathF.Sin(along * 19 + 1);
        // The sign flips for the right curtain, so that after mirroring the folds are still lit
        // from the same side.
        var wave = MathF.Sin(fold * MathF.Tau * (right ? -1 : 1));
        // Darkens towards the outer side, above row 40 and below row 300.
        var dim = Math.Clamp((40 - x) / 130f, 0, 1) * 1.4f + Math.Max(0, (40 - y) / 90f) + Math.Max(0, (y - 300) / 140f);
        var value = 1.9f + wave * 1.25f - dim - (right ? 0.2f : 0) - (MathF.Abs(y - Tie) < 12 ? 0.5f : 0);
        return velvet[Math.Clamp(Dither.Tone(value, x, y), 0, velvet.Count - 1)];
    }

    private void Cord(Bitmap layer, bool right, int reach)
    {
        for (var x = Stage.Left; x < 38; x++)
        {
            var y = Tie - 6 + (int)(6 * MathF.Sin((x + 20) * 0.03f));
            if (x > Edge(y, reach)) continue;
            for (var row = -1; row < 6; row++)
            {
                var twist = (x + row) % 5;
                var column = (right ? 639 - x : x) - Stage.Left;
                layer.Put(column, y + row - Stage.Top, Palette.Brass[row is -1 or 5 ? 0 : twist == 0 ? 1 : row < 2 ? 4 : row < 4 ? 3 : 2]);
            }
        }
        var tassel = (right ? 639 - 30 : 30) - Stage.Left;
        for (var row = 0; row < 22; row++)
        {
            // Knot, cap and a narrow neck at row 8, then a skirt that widens from 4 to 5 at row
            // 16.
            var half = row < 3 ? 1 : row < 8 ? 3 : row == 8 ? 2 : 3 + row / 8;
            for (var x = -half - 1; x <= half + 1; x++)
            {
                var outside = Math.Abs(x) > half;
                layer.Put(tassel + x, Tie + 2 + row - Stage.Top, Palette.Brass[outside ? 0 : row is 8 or 3 ? 1 : row > 8 && x % 2 == 0 ? 2 : x < 0 ? 4 : 3]);
            }
        }
    }

    /// <summary>Swags hung from points along the top; what is above them is the same cloth.</summary>
    public void Swags(Bitmap layer, int lowest = 26, int width = 128)
    {
        for (var x = Stage.Left; x < Stage.Right; x++)
        {
            // Runs from -1 to 1 across each swag; adding ten widths keeps the remainder positive
            // left of 0. The hem hangs at lowest in the middle and about 20 higher at the ends.
            var along = ((x + width * 10) % width + 0.5f) / width * 2 - 1;
            var hem = lowest - 20 * along * along;
            for (var y = Stage.Top; y <= hem; y++)
            {
                var fromHem = hem - y;
                // Folds climb 46 towards the ends where the hem climbs 20, so they draw together
                // at the hanging points.
                var fold = MathF.Sin((y + 46 * along * along) * 0.42f - MathF.Abs(along) * 2);
                var value = 1.7f + fold * 1.15f - along * 0.5f - Math.Max(0, -y / 60f) - (MathF.Abs(along) > 0.93f ? 1.2f : 0);
                var colour = fromHem < 1 ? Palette.Brass[0] : fromHem < 5 ? Palette.Brass[(x & 1) == 0 ? 3 : 2] : fromHem < 6 ? Palette.Brass[4] : fromHem < 7 ? velvet[0]
                    : velvet[Math.Clamp(Dither.Tone(value, x, y), 0, velvet.Count - 1)];
                layer.Put(x - Stage.Left, y - Stage.Top, colour);
            }
        }
    }
}
