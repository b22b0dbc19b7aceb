/*
 * Models a castle as one distance field made of enlarged chess pieces and walls, bakes it to a
 * bitmap and paints the small details over the pixels. Build places every entry of Towers and
 * gives the pieces new finishes; Paint bakes the result, then lays joints, windows and the gate in
 * that order. The painters recognise bare wall only by comparing pixels with the colours of
 * StoneTones, so its colours must differ from those of roof, trim and outline. PaintWindows also
 * needs the model itself, to ask whether a spot is hidden, and addresses Towers by index.
 */
using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Scenes;

/// <summary>The pieces as architecture. Small lit windows and sparse masonry sell the size.</summary>
internal static class ChessCastle
{
    private const int Width = 430, Height = 330, Foot = 32;

    private static readonly Color32 Ink = Stage.Tone("150D1E");
    private static readonly Ramp StoneTones = new("1C1230 2F1E44 4D3052 84505A C98A66 F6CF92");
    private static readonly float[] Steps = [0.12f, 0.28f, 0.46f, 0.66f, 0.90f];

    private static readonly Finish
        Stone = new(StoneTones) { Steps = Steps, Ink = Ink, Edge = 0.2f },
        Roof = new(new Ramp("171030 26214E 3D3A72 6A5A8C B88A8E EBC79A")) { Steps = Steps, Ink = Ink, Edge = 0.1f },
        Gold = new(new Ramp("2A1430 5A2E3C 9C5C40 DB9A4C FAD884 FFF6D0")) { Steps = Steps, Ink = Ink, Gloss = 0.4f, GlossPower = 14 };

    /// <summary>
    /// Used for baking as well as for projecting windows, gate and poles, so a change here moves
    /// the painted details along with the towers.
    /// </summary>
    private static readonly Viewpoint View = new()
    {
        Width = Width,
        Height = Height,
        Foot = Foot,
        Pitch = 7,
        Rays = 3,
        Light = Vector3.Normalize(new Vector3(-0.78f, 0.42f, 0.38f)),
        Ambient = 0.20f,
        Key = 0.95f,
        Occlusion = 0.6f,
        OcclusionReach = 8,
        CastShadow = 0.65f,
        CreaseDepth = 5,
    };

    /// <summary>Each tower: the piece, where it stands, how large, and the height of its windows' storeys.</summary>
    private static readonly (Piece Piece, float X, float Y, float Z, float Scale)[] Towers =
    [
        (Piece.King, 20, 26, -60, 3.5f), (Piece.Queen, -58, 14, -35, 2.75f), (Piece.Bishop, 98, 14, -40, 2.7f),
        (Piece.Rook, -112, 0, 0, 2.2f), (Piece.Rook, 138, 0, 8, 2.3f), (Piece.Pawn, -18, 0, 22, 1.7f), (Piece.Pawn, 62, 0, 22, 1.7f),
    ];

    /// <summary>Where the pennants' poles stand in the picture, for the layer that waves them.</summary>
    public static IEnumerable<(int X, int Y)> Poles => [View.Project(-112, 70, 0), View.Project(138, 74, 8)];

    public static Bitmap Paint()
    {
        var castle = Build();
        var picture = castle.Bake(View);
        // Joints come first: they darken any pixel of stone tone 2 or more, and would also cut
        // into window sills and the gate's rim, which use tone 4.
        LayStones(picture);
        PaintWindows(picture, castle);
        PaintGate(picture);
        return picture;
    }

    private static Model Build()
    {
        var castle = new Model();
        foreach (var (piece, x, y, z, scale) in Towers)
        {
            // The sphere must enclose the whole piece, or what sticks out is lost. For the king it
            // reaches from 1.5 to 253.5 in height: 26 + 29 × 3.5, give or take 36 × 3.5.
            var middle = new Vector3(x, y + 29 * scale, z);
            castle.Add(piece.Model(Side.White).Reshape(solid =>
            {
                // Scaled before it is moved, so that the position is not multiplied too.
                var placed = Move(Scale(solid, scale), x, y, z);
                return Within(placed, middle, 36 * scale);
            }));
        }
        castle.Add(Stone, Box(-62, 16, 8, 44, 18, 8), Box(98, 16, 10, 40, 18, 8), Box(22, 22, 12, 40, 24, 10), Within(Battlements, new Vector3(15, 40, 15), 130));

        var ivory = Wardrobe.Of(Side.White);
        // Finishes are matched by reference, so an equal copy of the ivory body would fall through
        // to Roof.
        castle.Cover = (_, finish) =>
            ReferenceEquals(finish, ivory.Body) || ReferenceEquals(finish, ivory.Dark) ? Stone :
            ReferenceEquals(finish, ivory.Trim) ? Gold :
            ReferenceEquals(finish, Stone) ? Stone : Roof;
        return castle;
    }

    /// <summary>A far solid answers with the distance to a sphere around it, which is much cheaper.</summary>
    private static Solid Within(Solid solid, Vector3 middle, float radius) => point =>
    {
        // As long as the solid lies inside, this never exceeds the true distance, so a ray cannot
        // step past it. Within 6 of the sphere the solid itself must answer, otherwise the sphere
        // would show as a surface.
        var distance = (point - middle).Length() - radius;
        return distance > 6 ? distance : solid(point);
    };

    /// <summary>
    /// Teeth 5.2 wide stand at each multiple of 9 along X: x = 20 is 2 from 18 and inside, x = 23
    /// is 4 from 27 and in a gap. Over the gate they sit 12 higher and further forward.
    /// </summary>
    private static float Battlements(Vector3 point)
    {
        var atGate = MathF.Abs(point.X - 22) < 40;
        var tooth = point.X / 9;
        var across = MathF.Abs(tooth - MathF.Round(tooth)) * 9 - 2.6f;
        var up = MathF.Abs(point.Y - (atGate ? 48 : 36)) - 4;
        var deep = MathF.Abs(point.Z - (atGate ? 20 : 15)) - 2.4f;
        // Negative only where all limits are. The factor 0.8 shortens a ray's steps, as the field
        // jumps where the gate's part begins; the last term ends the row at x = -107 and 137.
        return Math.Max(Math.Max(Math.Max(across, up), deep) * 0.8f, MathF.Abs(point.X - 15) - 122);
    }

    private static int StoneTone(Color32 colour)
    {
        for (var tone = 0; tone < StoneTones.Count; tone++)
        {
            if (StoneTones[tone] == colour) return tone;
        }
        return -1;
    }

    /// <summary>A joint here and there, one tone darker than the wall; a full grid would be a pattern, not a wall.</summary>
    private static void LayStones(Bitmap picture)
    {
        for (var y = 0; y < Height; y += 5)
        {
            for (var x = 0; x < Width; x++)
            {
                var tone = StoneTone(picture[x, y]);
                // Rows are multiples of 5, so y % 2 alternates and shifts every other course by
                // half a stone.
                var along = x + y % 2 * 5;
                // One draw per stone decides its whole joint of six pixels. Tones 0 and 1 are left
                // alone.
                if (tone >= 2 && along % 10 is > 1 and < 8 && Hash.Share(y, along / 10) < 0.34f) picture[x, y] = StoneTones[tone - 1];
            }
        }
    }

    private static void PaintWindows(Bitmap picture, Model castle)
    {
        var seed = 0;
        // Radius is in the piece's units, taper and height in the scene's. The wall widens
        // downwards: the king's windows stand 18.9 from the axis on the top storey and 25.3 on the
        // lowest.
        void Storeys(int tower, int count, float radius, float taper, float height, float[] turns)
        {
            var (_, x, y, z, scale) = Towers[tower];
            for (var storey = 0; storey < count; storey++)
            {
                foreach (var turn in turns)
                {
                    // The seed advances for omitted windows too, so adding or removing one changes
                    // the draws of all later ones.
                    if (Hash.Share(++seed, 3) > 0.8f) continue;
                    Window(x, z, radius * scale + (count - 1 - storey) * taper, y + 11 * scale + storey * height, turn + storey % 2 * 12, Hash.Share(seed, 5) < 0.25f ? 1 : 0);
                }
            }
        }
        void Circle(int tower, float radius, float height, int kind, params float[] turns)
        {
            var (_, x, y, z, scale) = Towers[tower];
            foreach (var turn in turns) Window(x, z, radius * scale, y + height * scale, turn, kind);
        }
        // The turn is in degrees, 0 facing +Z and positive towards +X. The visibility test starts
        // 2.5 off the wall, or the wall itself would count as an obstacle.
        void Window(float x, float z, float radius, float y, float turn, int kind)
        {
            var (sine, cosine) = MathF.SinCos(turn * MathF.PI / 180);
            var spot = new Vector3(x + radius * sine, y, z + radius * cosine);
            if (IsVisible(castle, spot + new Vector3(sine, 0, cosine) * 2.5f)) StampWindow(picture, View.Project(spot.X, spot.Y, spot.Z), kind);
        }

        Storeys(0, 5, 5.4f, 1.6f, 9.6f, [-52, -18, 16, 50]);
        Circle(0, 7.4f, 31.5f, 2, -50, -25, 0, 25, 50);
        Storeys(1, 4, 4.6f, 1.4f, 8.6f, [-38, 2, 42]);
        Storeys(2, 3, 4.4f, 1.4f, 8.6f, [-36, 6, 44]);
        Circle(2, 7.8f, 28.5f, 0, -40, 0, 36);
        foreach (var rook in new[] { 3, 4 })
        {
            Circle(rook, 7.6f, 14.5f, 0, -44, -8, 30);
            Circle(rook, 11.2f, 25.5f, 2, -36, 0, 38);
        }
        // With radius 0 the spot is the given x itself, on the front of the walls at z = 16.
        foreach (var x in new[] { -92f, -78, -64, -50, 78, 92, 106 }) Window(x, 16, 0, 22, 0, x % 4 == 0 ? 1 : 2);
    }

    /// <summary>
    /// Walks towards the viewer by the distance to the nearest surface. Each step is at least 0.3,
    /// so the loop ends.
    /// </summary>
    private static bool IsVisible(Model castle, Vector3 spot)
    {
        var towards = -View.Axes().Into;
        for (var way = 0f; way < 200;)
        {
            var distance = castle.Distance(spot + towards * way);
            if (distance < 0.3f) return false;
            way += distance;
        }
        return true;
    }

    private static void StampWindow(Bitmap picture, (int X, int Y) at, int kind)
    {
        // All 24 pixels must be stone, so a window that would cross an outline, a roof or another
        // window's light is dropped whole.
        for (var y = -1; y < 5; y++)
        {
            for (var x = -1; x < 3; x++)
            {
                if (StoneTone(picture.Get(at.X + x, at.Y + y)) < 0) return;
            }
        }
        picture.Stamp(at.X - 1, at.Y - 1, kind switch { 0 => ".kk./kyyk/kyyk/kook/kook/.ll.", 1 => ".kk./kssk/kssk/kssk/kssk/.ll.", _ => ".kk./kyok/koyk/.ll." },
            ('k', StoneTones[1]), ('y', Stage.Tone("FFE48A")), ('o', Stage.Tone("F29A46")), ('s', Stage.Tone("26214E")), ('l', StoneTones[4]));
    }

    private static void PaintGate(Bitmap picture)
    {
        var (middle, foot) = View.Project(22, 0, 22);
        for (var y = 0; y < 30; y++)
        {
            for (var x = -11; x <= 11; x++)
            {
                // Above row 11 the distance runs from the arch's centre, below it from the middle
                // line; both agree at row 11, so the rim has no step.
                var away = y < 11 ? MathF.Sqrt(x * x + (y - 11) * (y - 11)) : Math.Abs(x);
                if (away > 11.4f) continue;
                var bars = away <= 9 && ((x + 20) % 5 == 0 && y < 16 || y % 6 == 2 && y < 15);
                var glow = y switch { > 22 => "FFE48A", > 15 => "F8BE60", > 8 => "E48B45", _ => "B85A3C" };
                picture.Put(middle + x, foot - 29 + y, away > 10.2f ? StoneTones[4] : away > 9 ? StoneTones[1] : bars ? Stage.Tone("43244E") : Stage.Tone(glow));
            }
        }
    }
}
