namespace Game;

/// <summary>Drops move sets that the rules forbid, keeping the order of the others.</summary>
public interface MoveFilter
{
    List<MoveSet> Filter(GameState gameState, List<MoveSet> moveSets);

    static MoveFilter All(params MoveFilter[] filters) => new AllFilter(filters);

    sealed class AllFilter(MoveFilter[] filters) : MoveFilter
    {
        private readonly MoveFilter[] _filters = [.. filters];

        public List<MoveSet> Filter(GameState gameState, List<MoveSet> moveSets)
        {
            foreach (var filter in _filters) moveSets = filter.Filter(gameState, moveSets);
            return moveSets;
        }
    }
}

public sealed class FilterOutOfBoundsMoves : MoveFilter
{
    public List<MoveSet> Filter(GameState gameState, List<MoveSet> moveSets) =>
        moveSets.FindAll(set => set.moves.TrueForAll(move => move.toPosition.WithinBoardBounds()));
}

public sealed class FilterFrozenFigures : MoveFilter
{
    public List<MoveSet> Filter(GameState gameState, List<MoveSet> moveSets) =>
        moveSets.FindAll(set => set.moves.TrueForAll(move => !move.figure.qualifiers.Contains(FigureQualifier.Frozen)));
}

/// <summary>Walls cannot be taken by anybody; the computer sides also spare what their opponents may not see as prey.</summary>
public sealed class FilterMovesToInedibleFigures : MoveFilter
{
    public List<MoveSet> Filter(GameState gameState, List<MoveSet> moveSets) =>
        moveSets.FindAll(set => set.moves.TrueForAll(move => gameState.GetFigureAtPosition(move.toPosition) is not { } target || CanTake(gameState, move.figure, target)));

    private static bool CanTake(GameState gameState, Figure mover, Figure target) =>
        gameState.versusRules ? target.edible && (target.side == mover.side || !gameState.IsOutOfReach(target))
        : mover.side == PlayerSide.White || mover.side == target.side ? target.edible
        : target.CanBeAttackedByEnemy();
}

/// <summary>All other cells of the storm are walled up. A way out stays open there, but only for the king who escapes.</summary>
public sealed class FilterExitsInStorm : MoveFilter
{
    public List<MoveSet> Filter(GameState gameState, List<MoveSet> moveSets)
    {
        return gameState.exitSquares.Count == 0 ? moveSets : moveSets.FindAll(set => set.moves.TrueForAll(MayGo));

        bool MayGo(Move move) => move.figure is { type: FigureType.King, side: PlayerSide.White }
            || !gameState.exitSquares.Contains(move.toPosition) || gameState.IsPositionInStormCallback?.Invoke(move.toPosition) != true;
    }
}

/// <summary>Castling neither through nor into an attack. Pawns are judged by where they stand, since they threaten no empty cell by their moves.</summary>
public sealed class FilterCastlingUnderCheckMoves : MoveFilter
{
    public List<MoveSet> Filter(GameState gameState, List<MoveSet> moveSets) => moveSets.FindAll(set => !IsCastling(set) || IsSafe(gameState, set));

    private static bool IsCastling(MoveSet set) =>
        set.moves is [{ figure.type: FigureType.King }, { figure.type: FigureType.Rook }];

    private static bool IsSafe(GameState gameState, MoveSet set)
    {
        var (king, rook) = (set.moves[0], set.moves[1]);
        var side = king.figure.side;
        if (IsSquareUnderAttack(gameState, king.toPosition, side) || IsSquareUnderAttack(gameState, rook.toPosition, rook.figure.side)) return false;

        var isWhite = side == PlayerSide.White;
        var (row, pawnRow, enemy) = isWhite ? (0, 1, PlayerSide.Black) : (7, 6, PlayerSide.White);
        bool Attacked(int x) => IsSquareUnderAttack(gameState, new BoardPosition(x, row), side);
        bool PawnNear(Func<int, bool> file) => gameState.figures.Exists(figure =>
            figure.type == FigureType.Pawn && figure.side == enemy && figure.position.y == pawnRow && file(figure.position.x));
        return king.toPosition.x switch
        {
            2 => !Attacked(2) && !Attacked(3) && !PawnNear(x => x < 5),
            6 => !Attacked(5) && !Attacked(6) && !PawnNear(x => x > 3),
            _ => true,
        };
    }

    public static bool IsSquareUnderAttack(GameState gameState, BoardPosition position, PlayerSide side)
    {
        var enemy = side.Opponent();
        return AttackTests.Reaches(gameState, position, figure => figure.side == enemy);
    }
}

public static class FilterVersusKingSafety
{
    /// <summary>Whether anybody who is not of that side could take its king.</summary>
    public static bool InCheck(GameState gameState, PlayerSide side) => IsAttacked(gameState, side, _ => true);

    private static bool IsAttacked(GameState gameState, PlayerSide side, Func<Figure, bool> by) => gameState.GetKing(side) is { } king
        && AttackTests.Reaches(gameState, king.position, figure => figure.side != side && figure.side != PlayerSide.None && by(figure));

    /// <summary>
    /// Whether a side has a move after which its king stands safe. Other moves are legal all the same. Attackers whom nobody can take
    /// don't count: against them there would be no defence, and they can only strike until they are seen.
    /// </summary>
    public static bool HasSafeMove(GameState gameState, PlayerSide side)
    {
        var evaluator = new LegalMoveEvaluator(gameState);
        return gameState.figures.FindAll(figure => figure.side == side && !figure.eaten)
            .Exists(figure => evaluator.FindLegalMoves(figure, true).Exists(set => IsSafe(gameState, set, side)));
    }

    /// <summary>Tries the moves on the board itself and takes them back.</summary>
    private static bool IsSafe(GameState gameState, MoveSet set, PlayerSide side)
    {
        var (figures, from) = (gameState.figures, set.moves.ConvertAll(move => move.figure.position));
        gameState.figures = [.. figures];
        try
        {
            foreach (var move in set.moves)
            {
                gameState.figures.RemoveAll(other => other != move.figure && other.position == move.toPosition || move.eatAdditionalFigures?.Contains(other) == true);
                move.figure.position = move.toPosition;
            }
            return !IsAttacked(gameState, side, attacker => !attacker.IsElusive());
        }
        finally
        {
            for (var i = 0; i < from.Count; i++) set.moves[i].figure.position = from[i];
            gameState.figures = figures;
        }
    }
}

internal static class AttackTests
{
    public static bool Reaches(GameState gameState, BoardPosition position, Func<Figure, bool> attackers)
    {
        var evaluator = new LegalMoveEvaluator(gameState);
        foreach (var figure in gameState.figures)
        {
            if (!attackers(figure)) continue;
            foreach (var set in evaluator.FindLegalMoves(figure, false))
            {
                foreach (var move in set.moves)
                {
                    if (move.toPosition == position) return true;
                }
            }
        }
        return false;
    }
}
