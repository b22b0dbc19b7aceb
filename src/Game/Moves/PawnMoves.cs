namespace Game;

/// <summary>Steps, double steps, diagonal captures and promotion of ordinary pawns.</summary>
public sealed class PawnMoves : MoveProvider
{
    private static bool AppliesTo(Figure figure) => figure.type == FigureType.Pawn
        && !figure.qualifiers.Contains(FigureQualifier.RoadRoller) && !figure.qualifiers.Contains(FigureQualifier.Politician);

    private static int Direction(GameState gameState, Figure pawn) =>
        pawn.side == PlayerSide.Black || pawn.side == PlayerSide.Corrupted && gameState.versusRules && pawn.initialSide == PlayerSide.White ? -1 : 1;

    public List<MoveSet> GetMoveSets(GameState gameState, Figure figure)
    {
        var sets = new List<MoveSet>();
        if (!AppliesTo(figure)) return sets;
        var (x, y, direction) = (figure.position.x, figure.position.y, Direction(gameState, figure));
        void Add(BoardPosition cell) => sets.Add(MoveSet.FromMove(ToMove(figure, cell, direction)));

        var (one, two) = (new BoardPosition(x, y + direction), new BoardPosition(x, y + 2 * direction));
        var free = gameState.GetFigureAtPosition(one) == null;
        if (free) Add(one);
        var atHome = figure.side == PlayerSide.White && y == 1 || figure.side == PlayerSide.Black && y == 6;
        if (atHome && (free || figure.qualifiers.Contains(FigureQualifier.Ghost)) && gameState.GetFigureAtPosition(two) == null) Add(two);
        for (var dx = -1; dx <= 1; dx += 2)
        {
            var diagonal = new BoardPosition(x + dx, y + direction);
            var victim = gameState.GetFigureAtPosition(diagonal);
            if (victim != null ? victim.side != figure.side : TakesPresent(gameState, figure, diagonal)) Add(diagonal);
        }
        return sets;
    }

    public static bool TakesPresent(GameState gameState, Figure figure, BoardPosition square) =>
        figure.side is PlayerSide.White or PlayerSide.Black && gameState.GetFigureAtPosition(square) == null && gameState.HasPresent(square);

    public static Move ToMove(Figure figure, BoardPosition targetPosition, int direction)
    {
        if (targetPosition.y != (direction > 0 ? 7 : 0)) return new Move(figure, targetPosition);
        var rank = figure.side == PlayerSide.Corrupted ? FigureType.Rook
            : figure.qualifiers.Contains(FigureQualifier.Berserker) ? FigureType.Knight
            : FigureType.Queen;
        return new Move(figure, targetPosition, rank);
    }

    public List<BoardPosition> GetUnderAttackPositions(GameState gameState, Figure figure)
    {
        if (!AppliesTo(figure)) return [];
        var y = figure.position.y + Direction(gameState, figure);
        return new List<BoardPosition> { new(figure.position.x - 1, y), new(figure.position.x + 1, y) }.FindAll(cell => cell.WithinBoardBounds());
    }
}

/// <summary>Taking a pawn that has just passed by with a double step.</summary>
public sealed class EnPassantMoves : MoveProvider
{
    public List<MoveSet> GetMoveSets(GameState gameState, Figure figure)
    {
        var sets = new List<MoveSet>();
        if (figure.type != FigureType.Pawn || gameState.enPassantTarget is not { } target) return sets;
        var isWhite = figure.side == PlayerSide.White;
        var (x, row) = (figure.position.x, figure.position.y);
        if (row != (isWhite ? 4 : 3) || Math.Abs(target.x - x) != 1 || target.y != row + (isWhite ? 1 : -1)) return sets;
        if (gameState.GetFigureAtPosition(target)?.side == figure.side) return sets;
        if (gameState.GetFigureAtPosition(new BoardPosition(target.x, row)) is not { type: FigureType.Pawn } victim) return sets;
        if (victim.side == figure.side || gameState.IsOutOfReach(victim)) return sets;
        sets.Add(MoveSet.FromMove(new Move(figure, target, eatAdditionalFigures: [victim])));
        return sets;
    }
}

/// <summary>The capture in passing that a card grants: it cuts down whoever stands beside.</summary>
public sealed class CardEnPassantMoves : MoveProvider
{
    public List<MoveSet> GetMoveSets(GameState gameState, Figure figure)
    {
        var sets = new List<MoveSet>();
        if (!figure.qualifiers.Contains(FigureQualifier.EnPassant) || figure.side != PlayerSide.White && !gameState.versusRules) return sets;
        if (figure.position.Forward(figure.side) is not { } forward) return sets;
        Add(figure.position.Left(figure.side), forward.Left(figure.side));
        Add(figure.position.Right(figure.side), forward.Right(figure.side));
        return sets;

        void Add(BoardPosition? beside, BoardPosition? landing)
        {
            if (beside is not { } cell || landing is not { } target) return;
            if (gameState.GetFigureAtPosition(cell) is not { edible: true } victim || victim.side == figure.side) return;
            if (gameState.IsOutOfReach(victim)) return;
            if (gameState.GetFigureAtPosition(target)?.side == figure.side) return;
            sets.Add(MoveSet.FromMove(new Move(figure, target, tags: [MoveTag.Slice], eatAdditionalFigures: [victim])));
        }
    }
}
