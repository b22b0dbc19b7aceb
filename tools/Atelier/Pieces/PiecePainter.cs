using Atelier.Painting;
using Engine;

namespace Atelier.Pieces;

/// <summary>The pictures of everything that stands on the board.</summary>
internal static class PiecePainter
{
    [Paints("pieces")]
    private static IEnumerable<Picture> Armies()
    {
        Piece[] army = [Piece.Pawn, Piece.Knight, Piece.Bishop, Piece.Rook, Piece.Queen, Piece.King, Piece.Pony];
        return
            from side in Enum.GetValues<Side>().AsParallel()
            from piece in army
            select new Picture($"Pieces/{side}/{piece.Name}.png", piece.Sprite(side));
    }

    /// <summary>The game looks special pawns up by material: "ObsidianSamurai" is Black's, the plain name is everybody else's.</summary>
    [Paints("pieces")]
    private static IEnumerable<Picture> SpecialPawns()
    {
        foreach (var piece in new[] { Piece.Samurai, Piece.RoadRoller })
        {
            yield return ($"Pieces/{piece.Name}.png", piece.Sprite(Side.White));
            yield return ($"Pieces/Obsidian{piece.Name}.png", piece.Sprite(Side.Black));
            yield return ($"Pieces/Corrupted{piece.Name}.png", piece.Sprite(Side.Corrupted));
        }
    }

    /// <summary>Six steps in which drum and wheels turn until they look as at first.</summary>
    [Paints("pieces")]
    private static IEnumerable<Picture> Rolling()
    {
        const int steps = 6;
        return Enum.GetValues<Side>().AsParallel().Select(side =>
        {
            var sheet = new Bitmap(Piece.RoadRoller.Width * steps, Piece.RoadRoller.Height);
            for (var i = 0; i < steps; i++)
            {
                var turned = Piece.RoadRoller with { Model = side => Specials.RoadRoller(side, i * 60f / steps) };
                sheet.Draw(turned.Sprite(side), i * Piece.RoadRoller.Width, 0);
            }
            return new Picture($"Pieces/Rolling/{side}.png", sheet);
        });
    }

    [Paints("pieces")]
    private static IEnumerable<Picture> Objects()
    {
        foreach (var piece in new[] { Piece.Wall, Piece.Pod, Piece.Bone, Piece.Present }) yield return ($"Pieces/{piece.Name}.png", piece.Sprite(Side.White));
        yield return ("Pieces/Hole.png", Things.Hole());
    }
}
