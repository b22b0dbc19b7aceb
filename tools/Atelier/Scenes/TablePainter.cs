using Atelier.Painting;

namespace Atelier.Scenes;

/// <summary>The cloth that the board lies on, brightest near the candles at the right and the opponent at the upper left.</summary>
internal static class TablePainter
{
    [Paints("scenes")]
    private static IEnumerable<Picture> Table()
    {
        yield return ("Scenes/Table.png", Stage.Layer().Wash((x, y) =>
        {
            var candles = Pool(x, y, 578, 190, 170, 150, 1.05f) * 0.75f;
            var opponent = Pool(x, y, 60, 40, 230, 210, 0.80f) * 0.65f;
            return Palette.Cloth[Damask.Tone(x, y, 0.12f + candles + opponent)];
        }));
    }

    private static float Pool(float x, float y, float middleX, float middleY, float radiusX, float radiusY, float strength)
    {
        float across = (x - middleX) / radiusX, down = (y - middleY) / radiusY;
        return Math.Max(0, strength - MathF.Sqrt(across * across + down * down));
    }
}
