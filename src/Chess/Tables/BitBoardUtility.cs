using System.Numerics;
using System.Runtime.CompilerServices;

namespace Chess.Core;

/// <summary>Sets of squares in 64 bits (bit 0 is a1), and where kings, knights and pawns reach from each square.</summary>
public static class BitBoardUtility
{
    public const ulong FileA = 0x0101010101010101;
    public const ulong Rank1 = 0xFF;
    public const ulong Rank4 = Rank1 << 24;
    public const ulong Rank5 = Rank1 << 32;
    public const ulong Rank8 = Rank1 << 56;
    public const ulong NotAFile = ~FileA;
    public const ulong NotHFile = ~(FileA << 7);

    public static readonly ulong[] KingMoves = Steps((-1, -1), (0, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (0, 1), (1, 1));
    public static readonly ulong[] PonyMoves = Steps((-1, -1), (1, -1), (-1, 1), (1, 1));
    public static readonly ulong[] KnightAttacks = Steps((-2, -1), (-2, 1), (-1, -2), (-1, 2), (1, -2), (1, 2), (2, -1), (2, 1));

    // A politician steps sideways and backward.
    public static readonly ulong[][] PoliticianMoves = [Steps((-1, 0), (1, 0), (0, -1)), Steps((-1, 0), (1, 0), (0, 1))];

    /// <summary>Takes the lowest square out of the set.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int PopLSB(ref ulong squares)
    {
        var square = BitOperations.TrailingZeroCount(squares);
        squares &= squares - 1;
        return square;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool ContainsSquare(ulong squares, int square) => (squares >> square & 1) != 0;

    public static ulong PawnAttacks(ulong pawns, bool isWhite) => isWhite
        ? pawns << 9 & NotAFile | pawns << 7 & NotHFile
        : pawns >> 7 & NotAFile | pawns >> 9 & NotHFile;

    /// <summary>Towards h8 by a positive number of squares, towards a1 by a negative one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ulong Shift(ulong squares, int by) => by > 0 ? squares << by : squares >> -by;

    private static ulong[] Steps(params (int File, int Rank)[] steps)
    {
        var table = new ulong[64];
        for (var square = 0; square < 64; square++)
        {
            foreach (var (fileStep, rankStep) in steps)
            {
                var (file, rank) = (BoardHelper.FileIndex(square) + fileStep, BoardHelper.RankIndex(square) + rankStep);
                if (BoardHelper.IsValidCoordinate(file, rank)) table[square] |= 1UL << BoardHelper.IndexFromCoord(file, rank);
            }
        }
        return table;
    }
}
