using Atelier.Painting;
using Atelier.Pieces;
using Engine;

namespace Atelier.Scenes;

/// <summary>Behind the pages of matches for two: the kings wait on either side, and the middle is left to the text.</summary>
internal static class DuelPainter
{
    private const int Floor = 292, WhiteKing = 86, BlackKing = 554;

    private static readonly Ramp
        Ember = new("1C1218 281B1C 36241F 523628 7A5234"),
        Wine = new("1B0E18 28111F 3A1422 561B2C 7C2A38"),
        Ivory = new("120E14 2E2228 584240 8C6C58 C09C78 E6CCA0"),
        Obsidian = new("07080E 10131D 1E2334 343C56 5C678A 9CABCC");

    [Paints("scenes")]
    private static IEnumerable<Picture> Duel()
    {
        yield return ("Scenes/Cloth.png", Stage.Layer().Wash(WallTone));
        var scene = Stage.Layer().Wash((x, y) => y < Floor ? WallTone(x, y) : FloorTone(x, y));
        PaintKing(scene, Side.White, WhiteKing, Ember, Ivory);
        PaintKing(scene, Side.Black, BlackKing, Wine, Obsidian);
        yield return ("Scenes/Duel.png", scene);
    }

    private static Color32 WallTone(int x, int y) => Palette.Cloth[Damask.Tone(x - 8, y, 0.16f + 0.14f * Math.Min(1, Math.Abs(x - 320) / 320f), 0.5f)];

    /// <summary>A board that runs towards the horizon and fades between the kings.</summary>
    private static Color32 FloorTone(int x, int y)
    {
        if (y < Floor + 2) return Palette.Cloth[0];
        var depth = 2600f / (y - Floor + 34);
        int file = (int)MathF.Floor((x - 320) * depth / 2600 * 0.9f + 100.5f), rank = (int)MathF.Floor(depth * 0.16f);
        var near = Math.Clamp((Math.Abs(x - 320) - 90) / 150f, 0, 1);
        return Palette.Cloth[Dither.Tone(0.6f + (((file + rank) & 1) == 0 ? 3 * near : 0), x, y)];
    }

    private static void PaintKing(Bitmap scene, Side side, int x, Ramp glow, Ramp tones)
    {
        const int radius = 92, middle = 176;
        for (var y = middle - radius; y < Floor; y++)
        {
            for (var column = x - radius; column <= x + radius; column++)
            {
                float across = column + 0.5f - x, down = y + 0.5f - middle, away = MathF.Sqrt(across * across + down * down);
                if (away > radius) continue;
                var tone = away > radius - 1.5f ? 2 : away > radius - 5 ? -1 : away > 66 ? 0 : away > 42 ? 1 : 2;
                if (tone >= 0) scene.Put(column - Stage.Left, y - Stage.Top, glow[tone]);
            }
        }

        var king = Piece.King.Bake(side, 3.6f).Recolour(tones, 0.10f, 0.26f, 0.46f, 0.68f, 0.90f);
        scene.Ellipse(x + 14 - Stage.Left, Floor + 14 - Stage.Top, 62, 11, Palette.Cloth[0], 0.7f);
        scene.Draw(king, x - king.Width / 2 - Stage.Left, Floor + 20 - king.Height - Stage.Top);
    }
}
