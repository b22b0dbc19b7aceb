using System.Diagnostics;

namespace Chess.Core;

/// <summary>
/// How long one search may go on: until a moment, to a depth or, where the same seed must always give the same moves, for a number of positions.
/// Any thread may end it sooner; a limit serves one search, so a late word never ends the next.
/// </summary>
public sealed class SearchLimit
{
    private const int PositionsBetweenLooksAtTheClock = 1024;

    private readonly long _deadline;
    private readonly long _positions;
    private volatile bool _reached;

    private SearchLimit(long deadline, long positions) => (_deadline, _positions) = (deadline, positions);

    public bool Reached => _reached;

    /// <summary>How many plies deep the search may look.</summary>
    public int Depth { get; private init; } = int.MaxValue;

    public static SearchLimit None() => new(long.MaxValue, long.MaxValue);

    /// <summary>
    /// Counts from now and ends a twentieth early: on a busy machine the search may be off its core just when time is up.
    /// </summary>
    public static SearchLimit Milliseconds(int milliseconds) =>
        new(Stopwatch.GetTimestamp() + milliseconds * Stopwatch.Frequency * 19 / 20_000, long.MaxValue);

    public static SearchLimit Plies(int depth) => new(long.MaxValue, long.MaxValue) { Depth = Math.Max(depth, 1) };

    public static SearchLimit Positions(long positions) => new(long.MaxValue, positions);

    public void End() => _reached = true;

    /// <summary>Told of every position; looks at the clock only now and then.</summary>
    internal bool ReachedAt(long position)
    {
        if (position >= _positions || position % PositionsBetweenLooksAtTheClock == 0 && Stopwatch.GetTimestamp() >= _deadline) _reached = true;
        return _reached;
    }
}
