namespace Game.Replay;

public enum ReplayActionKind
{
    EnemyMoves = 0,
    PlayerMoves = 1,
    Card = 2,
}

/// <summary>A figure that the player has chosen for a card, and where it stood then.</summary>
public sealed record FigureAnswer(Figure figure, BoardPosition square);

/// <summary>One step of a battle: what was done, the battle just before it, and what it cost and won.</summary>
public sealed class ReplayAction
{
    public ReplayActionKind kind;
    public ReplayCheckpoint before = null!;
    public List<Move>? moves;
    public Card? card;
    public BoardPosition? target;
    public BoardPosition? secondTarget;

    /// <summary>What the player answered when the card asked, in order: cells, a <see cref="FigureAnswer"/> for a figure, null for nothing.</summary>
    public readonly List<object?> answers = [];

    public bool finished;
    public List<(Figure Figure, BoardPosition Square)>? enemiesBefore;

    /// <summary>Where the moved figures stood.</summary>
    public List<BoardPosition> from = [];

    public int enemiesLeftAfter = -1;
    public int turn;
    public List<(Figure Figure, BoardPosition Square, FigureType Type)>? ownBefore;

    // Known when the step has ended.
    public List<(Figure Figure, BoardPosition Square, FigureType Type)>? taken;
    public List<(Figure Figure, BoardPosition Square, FigureType Type)>? lost;
    public int promoted;
    public int summoned;

    public bool ByPlayer => kind != ReplayActionKind.EnemyMoves;

    public static float Value(FigureType type) => type switch
    {
        FigureType.Pawn => 0.5f,
        FigureType.Rook => 4,
        FigureType.Queen => 6,
        _ => 2.5f,
    };

    /// <summary>How dramatic it was; the heaviest steps are told in the film.</summary>
    public float Weight
    {
        get
        {
            if (!finished || taken == null) return 0;
            switch (kind)
            {
                case ReplayActionKind.PlayerMoves:
                    return taken.Sum(entry => Value(entry.Type)) + 4 * promoted + (taken.Count >= 2 ? 3 : 0);
                case ReplayActionKind.Card:
                    var aimed = target != null || answers.Count > 0 || taken.Count > 0 || summoned > 0 || promoted > 0;
                    return (aimed ? 4 : 1.5f) + 2.5f * taken.Count + (summoned > 0 ? 1.5f : 0) + 2 * promoted;
                default:
                    return lost!.Exists(entry => entry.Type == FigureType.Queen) ? 3.5f : lost.Count >= 2 ? 3 : 0;
            }
        }
    }

    /// <summary>The opponents whom the step has taken so far.</summary>
    public List<(Figure Figure, BoardPosition Square)> Captured(GameState state) => enemiesBefore?.FindAll(entry => HasGone(entry.Figure, state)) ?? [];

    internal static bool HasGone(Figure figure, GameState state) => figure.eaten || !state.figures.Contains(figure);

    /// <summary>Every cell that it touches.</summary>
    public IEnumerable<BoardPosition> Squares(GameState state) => Path().Concat(Captured(state).Select(entry => entry.Square));

    /// <summary>The same for a step that has ended, with the player's losses, and whatever the board looks like by now.</summary>
    public IEnumerable<BoardPosition> StorySquares() =>
        Path().Concat((taken ?? []).Select(entry => entry.Square)).Concat((lost ?? []).Select(entry => entry.Square));

    private IEnumerable<BoardPosition> Path()
    {
        foreach (var square in from) yield return square;
        if (target is { } first) yield return first;
        if (secondTarget is { } second) yield return second;
        foreach (var answer in answers)
        {
            if (SquareOf(answer) is { } square) yield return square;
        }
        foreach (var move in moves ?? []) yield return move.toPosition;
    }

    public BoardPosition? AimedAt =>
        kind != ReplayActionKind.Card ? moves is { Count: > 0 } ? moves[^1].toPosition : null
        : target ?? answers.Select(SquareOf).FirstOrDefault(square => square != null);

    private static BoardPosition? SquareOf(object? answer) => answer switch
    {
        BoardPosition cell => cell,
        FigureAnswer chosen => chosen.square,
        _ => null,
    };
}
