using System.Runtime.CompilerServices;

namespace Game;

public enum MoveTag
{
    /// <summary>Cuts down what it passes; guards may step in, and it is shown as a slice.</summary>
    Slice = 0,
}

/// <summary>One figure going to one cell. Figures and lists count by identity.</summary>
public sealed record Move(Figure figure, BoardPosition toPosition, FigureType? promotion = null, List<MoveTag>? tags = null, List<Figure>? eatAdditionalFigures = null)
{
    public Figure figure { get; set; } = figure;

    /// <summary>Where it turns aside on its way.</summary>
    public BoardPosition? via { get; init; }

    public bool Equals(Move? other) => other != null && ReferenceEquals(figure, other.figure) && toPosition == other.toPosition
        && promotion == other.promotion && ReferenceEquals(tags, other.tags) && ReferenceEquals(eatAdditionalFigures, other.eatAdditionalFigures);

    public override int GetHashCode() => HashCode.Combine(RuntimeHelpers.GetHashCode(figure), toPosition, promotion);

    public override string ToString() =>
        $"Move {{ figure = {figure}, toPosition = {toPosition}, promotion = {promotion}, tags = {tags}, eatAdditionalFigures = {eatAdditionalFigures} }}";
}

/// <summary>Everything that one action moves, in order: the king and the rook of a castling, for example.</summary>
public sealed record MoveSet(List<Move> moves)
{
    /// <summary>The move that names the action.</summary>
    public Move primaryMove => moves[0];

    public static MoveSet FromMove(Move move) => new([move]);

    public bool Equals(MoveSet? other) => other != null && ReferenceEquals(moves, other.moves);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(moves);

    public override string ToString() => string.Join(", ", moves);
}
