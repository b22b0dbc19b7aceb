namespace Game;

/// <summary>
/// What a figure may do on a board. Nothing is illegal for the sake of the mover's own king: kings can be taken, and the verdicts
/// decide what that means.
/// </summary>
public sealed class LegalMoveEvaluator(GameState gameState)
{
    /// <summary>Sets keep this order; whoever looks for a cell takes the first.</summary>
    private static readonly MoveProvider[] moveProviders =
    [
        new PawnMoves(), new EnPassantMoves(), new KnightMoves(), new BishopMoves(), new RookMoves(), new QueenMoves(),
        new KingMoves(), new CastlingMoves(), new RoadRollerMoves(), new PoliticianMoves(), new CardEnPassantMoves(), new PonyMoves(),
    ];

    private static readonly FilterCastlingUnderCheckMoves CastlingFilter = new();

    private static readonly MoveFilter Filters =
        MoveFilter.All(new FilterOutOfBoundsMoves(), new FilterMovesToInedibleFigures(), new FilterFrozenFigures(), new FilterExitsInStorm());

    /// <param name="verifyNotInCheck">Also refuses castling through attacked cells.</param>
    public List<MoveSet> FindLegalMoves(Figure figure, bool verifyNotInCheck)
    {
        var sets = new List<MoveSet>();
        foreach (var provider in moveProviders) sets.AddRange(provider.GetMoveSets(gameState, figure));
        if (sets.Count == 0) return sets;
        if (verifyNotInCheck) sets = CastlingFilter.Filter(gameState, sets);
        return Filters.Filter(gameState, sets);
    }

    /// <summary>Whether anybody of a side can move.</summary>
    public bool HasLegalMove(PlayerSide side)
    {
        foreach (var figure in gameState.figures)
        {
            if (figure.side == side && !figure.eaten && FindLegalMoves(figure, true).Count > 0) return true;
        }
        return false;
    }

    /// <summary>The cells that a figure threatens, each once; a frozen one still frightens.</summary>
    public List<BoardPosition> GetUnderAttackPositions(Figure figure)
    {
        var cells = new List<BoardPosition>();
        foreach (var provider in moveProviders)
        {
            foreach (var cell in provider.GetUnderAttackPositions(gameState, figure))
            {
                if (!cells.Contains(cell)) cells.Add(cell);
            }
        }
        return cells;
    }
}
