using Engine;

namespace Game;

/// <summary>Whether a cell may be chosen.</summary>
public delegate bool PositionFilter(BoardPosition position);

/// <summary>
/// One cell: x is the file (0 = a), y the rank (0 = rank 1). Cells off the board may exist in memory; only what says so checks.
/// </summary>
public struct BoardPosition(int x, int y) : IEquatable<BoardPosition>
{
    public int x = x;
    public int y = y;

    public readonly override string ToString() => $"({x}, {y})";

    /// <summary>The algebraic name, "e4".</summary>
    public readonly string ToFen() => $"{(char)('a' + x)}{y + 1}";

    public static BoardPosition FromFen(string rankAndFile) => new(rankAndFile[0] - 'a', rankAndFile[1] - '1');

    public readonly bool Equals(BoardPosition other) => x == other.x && y == other.y;
    public readonly override bool Equals(object? other) => other is BoardPosition position && Equals(position);
    public readonly override int GetHashCode() => x * 31 + y;
    public static bool operator ==(BoardPosition a, BoardPosition b) => a.Equals(b);
    public static bool operator !=(BoardPosition a, BoardPosition b) => !a.Equals(b);

    public readonly bool WithinBoardBounds() => (uint)x < 8 && (uint)y < 8;

    public static BoardPosition? WithinBoundsOrNull(BoardPosition? position) => position?.WithinBoardBounds() == true ? position : null;

    // Steps as seen from the side's own seat; only White and Black have one.
    public readonly BoardPosition? Forward(PlayerSide figureSide) => Step(figureSide, 0, 1);
    public readonly BoardPosition? Backward(PlayerSide figureSide) => Step(figureSide, 0, -1);
    public readonly BoardPosition? Left(PlayerSide figureSide) => Step(figureSide, -1, 0);
    public readonly BoardPosition? Right(PlayerSide figureSide) => Step(figureSide, 1, 0);

    private readonly BoardPosition? Step(PlayerSide side, int dx, int dy) => side switch
    {
        PlayerSide.White => WithinBoundsOrNull(new BoardPosition(x + dx, y + dy)),
        PlayerSide.Black => WithinBoundsOrNull(new BoardPosition(x - dx, y - dy)),
        _ => null,
    };

    /// <summary>The up to eight cells around this one, row by row from below.</summary>
    public readonly IEnumerable<BoardPosition> GetNeighbours()
    {
        var (centerX, centerY) = (x, y);
        for (var dy = -1; dy <= 1; dy++)
        {
            for (var dx = -1; dx <= 1; dx++)
            {
                var cell = new BoardPosition(centerX + dx, centerY + dy);
                if ((dx != 0 || dy != 0) && cell.WithinBoardBounds()) yield return cell;
            }
        }
    }

    /// <summary>The cells exactly <paramref name="ring"/> king's steps away, file by file.</summary>
    public readonly IEnumerable<BoardPosition> GetNeighbours(int ring)
    {
        var (centerX, centerY) = (x, y);
        if (ring < 0) throw new ArgumentOutOfRangeException(nameof(ring), "Ring must be non-negative.");
        for (var dx = -ring; dx <= ring; dx++)
        {
            for (var dy = -ring; dy <= ring; dy++)
            {
                var cell = new BoardPosition(centerX + dx, centerY + dy);
                if ((Math.Abs(dx) == ring || Math.Abs(dy) == ring) && cell.WithinBoardBounds()) yield return cell;
            }
        }
    }

    public readonly int DistanceTo(BoardPosition other) => Math.Abs(x - other.x) + Math.Abs(y - other.y);

    /// <summary>Every cell of a rectangle, file by file.</summary>
    public static List<BoardPosition> Square(int fromX, int toX, int fromY, int toY)
    {
        var cells = new List<BoardPosition>();
        for (var x = Math.Min(fromX, toX); x <= Math.Max(fromX, toX); x++)
        {
            for (var y = Math.Min(fromY, toY); y <= Math.Max(fromY, toY); y++) cells.Add(new BoardPosition(x, y));
        }
        return cells;
    }

    public static BoardPosition Random(int fromX, int toX, int fromY, int toY)
    {
        static int Draw(int from, int to)
        {
            (from, to) = (Math.Clamp(from, 0, 7), Math.Clamp(to, 0, 7));
            return Chance.Rules.Int(Math.Min(from, to), Math.Max(from, to) + 1);
        }
        var x = Draw(fromX, toX);
        return new BoardPosition(x, Draw(fromY, toY));
    }

    public static BoardPosition RandomWithExcludedPositions(HashSet<BoardPosition> excludedPositions, int fromX, int toX, int fromY, int toY)
    {
        for (var i = 0; i < 1000; i++)
        {
            var cell = Random(fromX, toX, fromY, toY);
            if (!excludedPositions.Contains(cell)) return cell;
        }
        Logging.GameBreakingError($"Failed to find a free position among {excludedPositions}");
        return new BoardPosition(0, 0);
    }
}
