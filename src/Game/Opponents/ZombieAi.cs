namespace Game;

/// <summary>Moves the Corrupted side, one figure each turn.</summary>
public sealed class ZombieAi : Ai
{
    public Task<MoveSet?> PickMove(GameState gameState) => Task.FromResult(GreedyChoice.FindMove(gameState, PlayerSide.Corrupted));
}
