using Atelier.Painting;
using Engine;

namespace Atelier.Pieces;

/// <summary>What a piece can wear without being repainted.</summary>
internal static class PartPainter
{
    [Paints("pieces")]
    private static IEnumerable<Picture> Parts()
    {
        yield return ("Pieces/Parts/Tie.png", Tie());
        yield return ("Pieces/Parts/Shields.png", Shields());
        yield return ("Pieces/Parts/IceCube.png", IceCube());
        yield return ("Pieces/Parts/Shadow.png", Shadow(32, 10, 15, 4.6f));
        yield return ("Pieces/Parts/ShadowWide.png", Shadow(42, 16, 20, 7));
    }

    private static Bitmap Shadow(int width, int height, float radiusX, float radiusY)
    {
        var shadow = new Bitmap(width, height);
        shadow.Ellipse(width / 2f, height / 2f, radiusX, radiusY, Palette.Shadow, Palette.ShadowShare);
        return shadow;
    }

    /// <summary>A politician's tie, on the pawn's canvas: laid on the pawn at the same place it hangs from the collar.</summary>
    private static Bitmap Tie()
    {
        var tie = new Bitmap(Piece.Pawn.Width, Piece.Pawn.Height);
        tie.Stamp(17, 23, ".3443./.2332./..22../..43../.4332./.4332./443322/433322/.4322./..32..", Palette.Danger);
        return tie.Outline(Palette.Danger[0]);
    }

    /// <summary>What an armored piece holds before it, for White, Black and the corrupted.</summary>
    private static Bitmap Shields()
    {
        const int size = 16;
        var shields = new Bitmap(3 * size, size);
        var sides = new[] { (Palette.RoyalBlue, Palette.Brass, Palette.IvoryInk), (Palette.Wine, Palette.Steel, Palette.ObsidianInk), (Palette.Flesh, Palette.Copper, Palette.VerdigrisInk) };
        for (var i = 0; i < sides.Length; i++)
        {
            var (field, rim, ink) = sides[i];
            var shield = new Bitmap(size, size);
            shield.Stamp(3, 2, "RRRRRRRRr/RlllRmmmr/RlllRmmmr/RRRRRRRrr/RmmmrdddR/.RmmrddR./.RmmrddR./..Rmrdr../...Rrr.../....r....",
                ('R', rim[4]), ('r', rim[3]), ('l', field[3]), ('m', field[2]), ('d', field[1]));
            shields.Draw(shield.Outline(ink), i * size, 0);
        }
        return shields;
    }

    /// <summary>A clear block with lit edges and two gleams; nine-sliced with 10 pixels on each side it fits every piece.</summary>
    private static Bitmap IceCube()
    {
        const int width = 38, height = 50;
        var ice = new Bitmap(width, height);
        var ramp = Palette.Ice;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                int vertical = Math.Min(y, height - 1 - y), horizontal = Math.Min(x, width - 1 - x), depth = Math.Min(vertical, horizontal), cut = vertical + horizontal;
                if (cut < 3) continue;
                var lit = x == depth || y == depth;
                ice[x, y] = depth == 0 || cut == 3 ? ramp[0]
                    : depth == 1 ? ramp[lit ? 5 : 2]
                    : depth == 2 ? ramp[lit ? 4 : 3]
                    : ramp[3].WithAlpha((x + y) % 34 is < 5 or 8 ? (byte)190 : (byte)96);
            }
        }
        return ice;
    }
}
