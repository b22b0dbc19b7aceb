using System.Runtime.CompilerServices;

namespace Chess.Core;

/// <summary>
/// Where rooks and bishops reach among blockers. A multiplier for each square gathers the blockers that matter into the high
/// bits of a product, which then index a table of ready answers.
/// </summary>
public static class Magic
{
    private readonly record struct Entry(ulong Mask, ulong Multiplier, int Shift, int Offset);

    private static readonly Entry[] Rooks = new Entry[64];
    private static readonly Entry[] Bishops = new Entry[64];
    private static readonly ulong[] Attacks = new ulong[102400 + 5248];

    private static readonly (int File, int Rank)[] RookDirections = [(-1, 0), (1, 0), (0, 1), (0, -1)];
    private static readonly (int File, int Rank)[] BishopDirections = [(-1, 1), (1, 1), (1, -1), (-1, -1)];

    static Magic()
    {
        var offset = 0;
        Fill(Rooks, PrecomputedMagics.Rook, RookDirections, ref offset);
        Fill(Bishops, PrecomputedMagics.Bishop, BishopDirections, ref offset);
    }

    /// <summary>The squares a rook reaches, each ray ending with the first blocker.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ulong GetRookAttacks(int square, ulong blockers) => Look(in Rooks[square], blockers);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ulong GetBishopAttacks(int square, ulong blockers) => Look(in Bishops[square], blockers);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static ulong Look(in Entry entry, ulong blockers) =>
        Attacks[entry.Offset + (int)((blockers & entry.Mask) * entry.Multiplier >> entry.Shift)];

    private static void Fill(Entry[] entries, ulong[] multipliers, (int File, int Rank)[] directions, ref int offset)
    {
        for (var square = 0; square < 64; square++)
        {
            var mask = Reach(square, 0, directions, withEdge: false);
            var entry = new Entry(mask, multipliers[square], 64 - (int)ulong.PopCount(mask), offset);
            entries[square] = entry;
            offset += 1 << 64 - entry.Shift;

            // Counts through all subsets of the mask.
            var blockers = 0UL;
            do
            {
                Attacks[entry.Offset + (int)(blockers * entry.Multiplier >> entry.Shift)] = Reach(square, blockers, directions, withEdge: true);
                blockers = blockers - mask & mask;
            }
            while (blockers != 0);
        }
    }

    /// <summary>Walks the rays; without the edge, the last square of each ray is left out, since a blocker there changes nothing.</summary>
    internal static ulong Reach(int square, ulong blockers, (int File, int Rank)[] directions, bool withEdge)
    {
        var reach = 0UL;
        foreach (var (fileStep, rankStep) in directions)
        {
            var (file, rank) = (BoardHelper.FileIndex(square) + fileStep, BoardHelper.RankIndex(square) + rankStep);
            for (; BoardHelper.IsValidCoordinate(file, rank); file += fileStep, rank += rankStep)
            {
                if (!withEdge && !BoardHelper.IsValidCoordinate(file + fileStep, rank + rankStep)) break;
                var bit = 1UL << BoardHelper.IndexFromCoord(file, rank);
                reach |= bit;
                if ((blockers & bit) != 0) break;
            }
        }
        return reach;
    }
}
