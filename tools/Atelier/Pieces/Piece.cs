using System.Numerics;
using Atelier.Modelling;
using Engine;

namespace Atelier.Pieces;

/// <summary>
/// One kind of piece: its model, and how its picture is cut. The lowest row of the picture is the piece's lowest outline, and the
/// height puts the game's face points on the head. Cards and scenes use the models too: <c>Piece.Pawn.Bake(Side.Black, 1.2f)</c>.
/// </summary>
public sealed record Piece(string Name, Func<Side, Model> Model, int Width, int Height, float PlinthRadius)
{
    public static readonly Piece
        Pawn = new("Pawn", Chessmen.Pawn, 40, 44, 11.5f),
        Knight = new("Knight", Horses.Knight, 40, 46, 12.5f),
        Bishop = new("Bishop", Chessmen.Bishop, 40, 50, 12),
        Rook = new("Rook", Chessmen.Rook, 40, 40, 13),
        Queen = new("Queen", Chessmen.Queen, 40, 51, 13),
        King = new("King", Chessmen.King, 40, 58, 13.5f),
        Pony = new("Pony", Horses.Pony, 40, 46, 12.5f),
        Samurai = new("Samurai", Specials.Samurai, 40, 44, 11.5f),
        RoadRoller = new("RoadRoller", Specials.RoadRoller, 50, 54, 0),
        Wall = new("Wall", _ => Things.Wall(), 40, 45, 0),
        Pod = new("Pod", _ => Things.Pod(), 40, 44, 0),
        Bone = new("DogBone", _ => Things.Bone(), 40, 30, 0),
        Present = new("Present", _ => Things.Present(), 32, 36, 0);

    /// <summary>The piece alone, as large as it is: for cards, scenes and effects.</summary>
    public Bitmap Bake(Side side, float scale = 1, float yaw = 0)
    {
        var view = new Viewpoint { Width = (int)(88 * scale), Height = (int)(88 * scale), Foot = (int)(14 * scale), Scale = scale, Yaw = yaw, Rays = scale > 1.5f ? 4 : 6 };
        return Trim(Model(side).Bake(Settle(view)));
    }

    /// <summary>The picture the board shows.</summary>
    public Bitmap Sprite(Side side)
    {
        var whole = Model(side).Bake(Settle(new Viewpoint { Width = 88, Height = 88, Foot = 14 }));
        var (left, _, right, bottom) = Extent(whole);
        var middle = PlinthRadius > 0 ? 44 : (left + right + 1) / 2;
        return whole.Cut(middle - Width / 2, bottom + 1 - Height, Width, Height);
    }

    /// <summary>Shifts the view by part of a pixel until the plinth's lowest row is wide; otherwise a nub hangs below it.</summary>
    private Viewpoint Settle(Viewpoint view)
    {
        if (PlinthRadius == 0) return view;
        var below = PlinthRadius * MathF.Sin(view.Pitch * MathF.PI / 180) * view.Scale;
        var shift = below - MathF.Floor(below) - 0.92f;
        return view with { Shift = new Vector2(0, shift < -0.5f ? shift + 1 : shift) };
    }

    private static Bitmap Trim(Bitmap picture)
    {
        var (left, top, right, bottom) = Extent(picture);
        return picture.Cut(left, top, right - left + 1, bottom - top + 1);
    }

    private static (int Left, int Top, int Right, int Bottom) Extent(Bitmap picture)
    {
        int left = picture.Width, top = picture.Height, right = 0, bottom = 0;
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                if (picture[x, y].A == 0) continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x);
                top = Math.Min(top, y);
                bottom = Math.Max(bottom, y);
            }
        }
        return (left, top, right, bottom);
    }
}
