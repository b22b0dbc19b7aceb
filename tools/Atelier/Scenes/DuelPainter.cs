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
    /// <summary>How large the hall is and where the kings stand. It is painted around x = 320, and the floor begins at <see cref="Floor"/>.</summary>
    /// <param name="Apart">From the middle to each king.</param>
    /// <param name="Size">Of the kings, 1 for a wide window.</param>
    /// <param name="Lying">How much nearer to the middle a king lies than it stood.</param>
    /// <param name="Brighter">Added to how clearly wall and floor are seen.</param>
    private sealed record Room(string Suffix, int Left, int Top, int Width, int Height, int Apart, float Size, int Lying, float Brighter)
    {
        /// <param name="floor">Where it begins; out of sight for a wall alone.</param>
        public Bitmap Paint(int floor = Floor)
        {
            var scene = new Bitmap(Width, Height);
            for (var y = 0; y < Height; y++)
            {
                for (var x = 0; x < Width; x++) scene[x, y] = y + Top < floor ? WallTone(x + Left, y + Top, this) : FloorTone(x + Left, y + Top, this);
            }
            return scene;
        }

        public int Of(Side king) => king == Side.White ? 320 - Apart : 320 + Apart;

        /// <summary>From 0 in the middle, where a wide window has its text, to 1.</summary>
        public float Clear(int x, int from, float over) => Math.Clamp((Math.Abs(x - 320) - from) / over + Brighter, 0, 1);
    }

    private const int Floor = 292;

    private static readonly Room Wide = new("", Stage.Left, Stage.Top, Stage.Width, Stage.Height, Apart: 234, Size: 1, Lying: 14, Brighter: 0);

    /// <summary>For narrow windows, up to tall tablets: the kings stand at its lower edge, and the text above them.</summary>
    private static readonly Room Tall = new("Tall", Left: 40, Top: -538, Width: 560, Height: 900, Apart: 50, Size: 0.64f, Lying: 4, Brighter: 0.45f);

    private static readonly Ramp
        Ember = new("1C1218 281B1C 36241F 523628 7A5234"),
        Wine = new("1B0E18 28111F 3A1422 561B2C 7C2A38"),
        Ivory = new("120E14 2E2228 584240 8C6C58 C09C78 E6CCA0"),
        Obsidian = new("07080E 10131D 1E2334 343C56 5C678A 9CABCC");

    [Paints("scenes")]
    private static IEnumerable<Picture> Duel()
    {
        foreach (var room in (Room[])[Wide, Tall])
        {
            yield return ($"Scenes/Cloth{room.Suffix}.png", room.Paint(floor: int.MaxValue));
            var scene = room.Paint();
            PaintKing(scene, room, Side.White);
            PaintKing(scene, room, Side.Black);
            yield return ($"Scenes/Duel{room.Suffix}.png", scene);
            yield return ($"Scenes/DuelWhiteWon{room.Suffix}.png", Ending(room, Side.White));
            yield return ($"Scenes/DuelBlackWon{room.Suffix}.png", Ending(room, Side.Black));
        }
    }

    /// <summary>The same hall when it is over: one king stands under the crown, the other one lies.</summary>
    private static Bitmap Ending(Room room, Side winner)
    {
        var scene = room.Paint();
        PaintFallen(scene, room, winner == Side.White ? Side.Black : Side.White);
        PaintKing(scene, room, winner);
        var crown = Regalia.Bake(Regalia.Sovereign, 2.2f * room.Size);
        scene.Draw(crown, room.Of(winner) - crown.Width / 2 - room.Left, Floor - (int)(268 * room.Size) - room.Top);
        return scene;
    }

    private static Ramp Tones(Side side) => side == Side.White ? Ivory : Obsidian;

    private static void PaintFallen(Bitmap scene, Room room, Side side)
    {
        // The head towards the middle of the hall.
        var away = side == Side.White ? -1 : 1;
        var (x, size) = (room.Of(side) - room.Lying * away, room.Size);
        var model = Piece.King.Model(side).Reshape(solid => Turn(Move(Turn(solid, Axis.Z, 86 * away), 28 * away, 13.5f), Axis.Y, 24 * away));
        var king = model.Bake(new Viewpoint { Width = (int)(260 * size), Height = (int)(170 * size), Foot = (int)(50 * size), Scale = 3 * size, Rays = 4 }).Recolour(Tones(side), 0.10f, 0.26f, 0.46f, 0.68f, 0.90f);
        scene.Ellipse(x + 6 - room.Left, Floor + (int)(22 * size) - room.Top, (int)(92 * size), (int)(13 * size), Palette.Cloth[0], 0.7f);
        scene.Draw(king, x - king.Width / 2 - room.Left, Floor + (int)(72 * size) - king.Height - room.Top);
    }

    private static Color32 WallTone(int x, int y, Room room) => Palette.Cloth[Damask.Tone(x - 8, y, 0.16f + 0.14f * room.Clear(x, 0, 320), 0.5f)];

    /// <summary>A board that runs towards the horizon and fades between the kings.</summary>
    private static Color32 FloorTone(int x, int y, Room room)
    {
        if (y < Floor + 2) return Palette.Cloth[0];
        var depth = 2600f / (y - Floor + 34);
        int file = (int)MathF.Floor((x - 320) * depth / 2600 * 0.9f + 100.5f), rank = (int)MathF.Floor(depth * 0.16f);
        return Palette.Cloth[Dither.Tone(0.6f + (((file + rank) & 1) == 0 ? 3 * room.Clear(x, 90, 150) : 0), x, y)];
    }

    private static void PaintKing(Bitmap scene, Room room, Side side)
    {
        var (x, size, glow) = (room.Of(side), room.Size, side == Side.White ? Ember : Wine);
        int radius = (int)(92 * size), middle = Floor - (int)(116 * size);
        for (var y = middle - radius; y < Floor; y++)
        {
            for (var column = x - radius; column <= x + radius; column++)
            {
                float across = column + 0.5f - x, down = y + 0.5f - middle, away = MathF.Sqrt(across * across + down * down);
                if (away > radius) continue;
                var tone = away > radius - 1.5f ? 2 : away > radius - 5 ? -1 : away > 66 * size ? 0 : away > 42 * size ? 1 : 2;
                if (tone >= 0) scene.Put(column - room.Left, y - room.Top, glow[tone]);
            }
        }

        var king = Piece.King.Bake(side, 3.6f * size).Recolour(Tones(side), 0.10f, 0.26f, 0.46f, 0.68f, 0.90f);
        scene.Ellipse(x + (int)(14 * size) - room.Left, Floor + (int)(14 * size) - room.Top, (int)(62 * size), (int)(11 * size), Palette.Cloth[0], 0.7f);
        scene.Draw(king, x - king.Width / 2 - room.Left, Floor + (int)(20 * size) - king.Height - room.Top);
    }
}
