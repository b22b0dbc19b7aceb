namespace Chess.Core;

/// <summary>The positions on the way to the current node, the game's own included, to see draws by repetition.</summary>
internal sealed class RepetitionTable
{
    private ulong[] _hashes = new ulong[512];
    private int[] _startIndices = new int[513];
    private int _count;

    public void Init(Board board)
    {
        var history = board.RepetitionPositionHistory;
        var needed = history.Count + Searcher.MaxSafeDepth + 1;
        if (_hashes.Length < needed) (_hashes, _startIndices) = (new ulong[needed * 2], new int[needed * 2 + 1]);
        history.CopyTo(_hashes);
        _count = history.Count;
        Array.Clear(_startIndices, 0, _count + 1);
    }

    /// <param name="hash">The key of the position.</param>
    /// <param name="reset">The move that led here cannot be taken back, so nothing before it can come again.</param>
    public void Push(ulong hash, bool reset)
    {
        _hashes[_count] = hash;
        _startIndices[_count + 1] = reset ? _count : _startIndices[_count];
        _count++;
    }

    public void Pop() => _count--;

    public bool Contains(ulong hash)
    {
        for (var i = _startIndices[_count]; i < _count - 1; i++)
        {
            if (_hashes[i] == hash) return true;
        }
        return false;
    }
}
