using Atelier.Ascension;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Modelling.Solids;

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
        yield return ("Scenes/DuelWhiteWon.png", Ending(Side.White));
        yield return ("Scenes/DuelBlackWon.png", Ending(Side.Black));
    }

    /// <summary>The same hall when it is over: one king stands under the crown, the other one lies.</summary>
    private static Bitmap Ending(Side winner)
    {
        var scene = Stage.Layer().Wash((x, y) => y < Floor ? WallTone(x, y) : FloorTone(x, y));
        foreach (var side in (Side[])[Side.White, Side.Black])
        {
            var (x, glow, tones) = side == Side.White ? (WhiteKing, Ember, Ivory) : (BlackKing, Wine, Obsidian);
            if (side == winner)
            {
                PaintKing(scene, side, x, glow, tones);
                var crown = Regalia.Bake(Regalia.Sovereign, 2.2f);
                scene.Draw(crown, x - crown.Width / 2 - Stage.Left, 24 - Stage.Top);
            }
            else
            {
                PaintFallen(scene, side, x, tones);
            }
        }
        return scene;
    }

    private static void PaintFallen(Bitmap scene, Side side, int x, Ramp tones)
    {
        // The head towards the middle of the hall.
        var away = side == Side.White ? -1 : 1;
        x -= 14 * away;
        var model = Piece.King.Model(side).Reshape(solid => Turn(Move(Turn(solid, Axis.Z, 86 * away), 28 * away, 13.5f), Axis.Y, 24 * away));
        var king = model.Bake(new Viewpoint { Width = 260, Height = 170, Foot = 50, Scale = 3, Rays = 4 }).Recolour(tones, 0.10f, 0.26f, 0.46f, 0.68f, 0.90f);
        scene.Ellipse(x + 6 - Stage.Left, Floor + 22 - Stage.Top, 92, 13, Palette.Cloth[0], 0.7f);
        scene.Draw(king, x - king.Width / 2 - Stage.Left, Floor + 72 - king.Height - Stage.Top);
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
