using Engine;

namespace Game;

/// <summary>Keeps Black out of the coming storm, which the engine knows nothing of.</summary>
public sealed partial class BrannockAi
{
    /// <summary>Replaces a move into the coming storm by one of the best that are safe; when none is, the move stands.</summary>
    public MoveSet AvoidStormSuicide(MoveSet moveSet, GameState state)
    {
        if (WillBeInStormCallback is not { } inStorm || !inStorm(moveSet.primaryMove.toPosition)) return moveSet;
        var safe = LegalMoves(state).SelectMany(set => set.moves).Where(move => !inStorm(move.toPosition)).ToList();
        if (safe.Count == 0) return moveSet;

        var best = safe.OrderByDescending(move => EvaluateMove(move, state)).Take(3).ToList();
        var move = Chance.Rules.Pick(best);
        Logging.Lifecycle($"Using best storm-safe alternative: {move.figure.position} -> {move.toPosition}");
        return MoveSet.FromMove(move);
    }

    private float EvaluateMove(Move move, GameState state)
    {
        var score = EvaluatePosition(move.toPosition, move.figure.type);
        if (state.GetFigureAtPosition(move.toPosition) is { } victim && victim.side != PlayerSide.Black) score += GetPieceValue(victim.type);
        if (WillBeInStormCallback!(move.figure.position)) score += GetPieceValue(move.figure.type) / 2f;
        return score;
    }

    /// <summary>The middle is good; pawns and kings also like to be far on.</summary>
    private static float EvaluatePosition(BoardPosition cell, FigureType type)
    {
        var centre = (7 - (Math.Abs(cell.x - 3.5f) + Math.Abs(cell.y - 3.5f))) * 0.1f;
        return type switch
        {
            FigureType.Pawn => centre + (7 - cell.y) * 0.3f,
            FigureType.King => centre + (7 - cell.y) * 0.2f,
            _ => centre,
        };
    }

    private static int GetPieceValue(FigureType type) => type switch
    {
        FigureType.Pawn => 1,
        FigureType.Knight or FigureType.Bishop => 3,
        FigureType.Rook => 5,
        FigureType.Queen => 9,
        FigureType.King => 1000,
        FigureType.Pod => 10,
        _ => 0,
    };
}
