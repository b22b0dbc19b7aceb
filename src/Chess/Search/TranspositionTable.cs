using System.Collections.Concurrent;

namespace Chess.Core;

/// <summary>
/// Remembers the score and best move of positions already searched. The newest entry always wins its slot. Tables are rented, since
/// a battle that allocates its own 32 MB would be felt.
/// </summary>
public sealed class TranspositionTable : IDisposable
{
    public const int LookupFailed = int.MinValue;

    public enum Bound : byte
    {
        Exact,
        Lower,
        Upper,
    }

    public readonly record struct Entry(ulong Key, int Value, Move Move, byte Depth, Bound Bound);

    private const int FullSize = 1 << 21;
    private static readonly ConcurrentBag<Entry[]> Spare = [];
    private static long _clears;

    private readonly Entry[] _entries;
    private readonly ulong _mask;
    private ulong _salt;

    private TranspositionTable(Entry[] entries)
    {
        _entries = entries;
        _mask = (ulong)entries.Length - 1;
        Clear();
    }

    /// <summary>A table of 32 MB, or a tiny one for a search too shallow to meet a position twice.</summary>
    public static TranspositionTable Rent(bool full) =>
        new(!full ? new Entry[1 << 10] : Spare.TryTake(out var entries) ? entries : new Entry[FullSize]);

    /// <summary>Gives the memory back; the search that used it must have ended.</summary>
    public void Dispose()
    {
        if (_entries.Length == FullSize) Spare.Add(_entries);
    }

    /// <summary>Forgets everything without touching the memory: under a new salt no old key matches.</summary>
    public void Clear() => _salt = (ulong)Interlocked.Increment(ref _clears) * 0x9E3779B97F4A7C15;

    /// <summary>The stored score when it settles the question at this depth and window, else <see cref="LookupFailed"/>.</summary>
    public int LookupEvaluation(ulong key, int depth, int plyFromRoot, int alpha, int beta)
    {
        ref readonly var entry = ref _entries[key & _mask];
        if (entry.Key != (key ^ _salt) || entry.Depth < depth) return LookupFailed;
        var value = CorrectRetrievedMateScore(entry.Value, plyFromRoot);
        return entry.Bound switch
        {
            Bound.Exact => value,
            Bound.Lower when value >= beta => value,
            Bound.Upper when value <= alpha => value,
            _ => LookupFailed,
        };
    }

    public Move TryGetStoredMove(ulong key)
    {
        ref readonly var entry = ref _entries[key & _mask];
        return entry.Key == (key ^ _salt) ? entry.Move : Move.NullMove;
    }

    public void StoreEvaluation(ulong key, int depth, int plyFromRoot, int value, Bound bound, Move move) =>
        _entries[key & _mask] = new Entry(key ^ _salt, CorrectMateScoreForStorage(value, plyFromRoot), move, (byte)depth, bound);

    // A mate is stored by its distance from the node, since the node can be reached on lines of different length.
    private static int CorrectMateScoreForStorage(int value, int plyFromRoot) =>
        Searcher.IsMateScore(value) ? value + Math.Sign(value) * plyFromRoot : value;

    private static int CorrectRetrievedMateScore(int value, int plyFromRoot) =>
        Searcher.IsMateScore(value) ? value - Math.Sign(value) * plyFromRoot : value;
}
