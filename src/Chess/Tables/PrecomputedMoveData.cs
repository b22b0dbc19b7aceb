namespace Chess.Core;

/// <summary>Lines and distances between any two squares.</summary>
public static class PrecomputedMoveData
{
    /// <summary>By <c>a * 64 + b</c>: the whole line through two squares of one rank, file or diagonal, else nothing.</summary>
    public static readonly ulong[] AlignMask = new ulong[64 * 64];

    /// <summary>By <c>a * 64 + b</c>: the squares after a up to and including b, when both are on one line.</summary>
    public static readonly ulong[] RayTo = new ulong[64 * 64];

    /// <summary>Steps from the four centre squares.</summary>
    public static readonly int[] CentreManhattanDistance = new int[64];

    static PrecomputedMoveData()
    {
        for (var a = 0; a < 64; a++)
        {
            var (file, rank) = (BoardHelper.FileIndex(a), BoardHelper.RankIndex(a));
            CentreManhattanDistance[a] = Math.Max(3 - file, file - 4) + Math.Max(3 - rank, rank - 4);
            for (var fileStep = -1; fileStep <= 1; fileStep++)
            {
                for (var rankStep = -1; rankStep <= 1; rankStep++)
                {
                    if (fileStep == 0 && rankStep == 0) continue;
                    var line = 1UL << a | Ray(file, rank, fileStep, rankStep) | Ray(file, rank, -fileStep, -rankStep);
                    var ray = 0UL;
                    var (x, y) = (file + fileStep, rank + rankStep);
                    for (; BoardHelper.IsValidCoordinate(x, y); x += fileStep, y += rankStep)
                    {
                        var b = BoardHelper.IndexFromCoord(x, y);
                        ray |= 1UL << b;
                        RayTo[a * 64 + b] = ray;
                        AlignMask[a * 64 + b] = line;
                    }
                }
            }
        }
    }

    public static int OrthogonalDistance(int a, int b) =>
        Math.Abs((a & 7) - (b & 7)) + Math.Abs((a >> 3) - (b >> 3));

    private static ulong Ray(int file, int rank, int fileStep, int rankStep)
    {
        var ray = 0UL;
        while (BoardHelper.IsValidCoordinate(file += fileStep, rank += rankStep)) ray |= 1UL << BoardHelper.IndexFromCoord(file, rank);
        return ray;
    }
}
