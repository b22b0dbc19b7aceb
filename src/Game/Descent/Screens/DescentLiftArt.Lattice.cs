using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>A cell of the gate's lattice as a picture: two crossing bars and their bolt. Beside it lies the white that all boxes are cut from.</summary>
public sealed partial class DescentLiftArt
{
    private const int TexelsWide = (int)(CellWidth / Image.UnitsPerTexel), TexelsHigh = (int)(CellHeight / Image.UnitsPerTexel), BlankWidth = 4;

    private const float CellShare = TexelsWide / (float)(TexelsWide + BlankWidth), BlankAt = (TexelsWide + BlankWidth / 2f) / (TexelsWide + BlankWidth);

    private static readonly Vector4 Blank = new(BlankAt, 0.5f, BlankAt, 0.5f);
    private static readonly Vector4 Cell = new(0, 0, CellShare, 1), MirroredCell = new(CellShare, 0, 0, 1);

    private static Texture? _lattice;

    private static Bitmap PaintLattice()
    {
        var picture = new Bitmap(TexelsWide + BlankWidth, TexelsHigh);
        PaintBar(picture, rises: true, Edge);
        PaintBar(picture, rises: false, Iron);
        Fill(picture, TexelsWide / 2 - 2, TexelsHigh / 2 - 2, 4, 4, Ink);
        Fill(picture, TexelsWide / 2 - 1, TexelsHigh / 2 - 1, 2, 2, CourtTheme.Brass);
        for (var y = 0; y < TexelsHigh; y++)
        {
            for (var x = TexelsWide; x < picture.Width; x++) picture[x, y] = Color32.White;
        }
        return picture;
    }

    /// <summary>In steps as wide as the bar; its outline goes on in the cell beside.</summary>
    private static void PaintBar(Bitmap picture, bool rises, Color color)
    {
        const int step = 2;
        for (var x = 0; x < TexelsWide; x += step)
        {
            var top = rises ? TexelsHigh - 2 * x - 2 * step : 2 * x;
            Fill(picture, x - 1, top, step + 2, 2 * step, Ink);
            Fill(picture, x, top, step, 2 * step, color);
        }
    }

    private static void Fill(Bitmap picture, int left, int top, int width, int height, Color color)
    {
        for (var y = top; y < top + height; y++)
        {
            for (var x = left; x < left + width; x++) picture[(x + TexelsWide) % TexelsWide, y] = (Color32)color;
        }
    }
}
