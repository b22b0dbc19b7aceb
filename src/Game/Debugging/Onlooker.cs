/*
 * Picks by chance one of Black's legal moves in which every step lands on an empty cell and eats
 * nothing on the side.
 */
using Engine;

namespace Game;

/// <summary>An opponent that moves, but takes nothing.</summary>
public sealed class Onlooker : Ai
{
    public Task<MoveSet?> PickMove(GameState gameState)
    {
        var evaluator = new LegalMoveEvaluator(gameState);
        var harmless = gameState.figures.Where(figure => figure.side == PlayerSide.Black).SelectMany(figure => evaluator.FindLegalMoves(figure, false))
            .Where(set => set.moves.TrueForAll(move => move.eatAdditionalFigures is not { Count: > 0 } && gameState.GetFigureAtPosition(move.toPosition) == null)).ToList();
        // Null when no harmless move is left, even if Black could still capture.
        return Task.FromResult(harmless.Count == 0 ? null : Chance.Rules.Pick(harmless));
    }
}
