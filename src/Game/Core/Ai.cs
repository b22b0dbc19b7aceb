namespace Game;

/// <summary>Somebody who moves a side: an engine, a simple rule, or a second person.</summary>
public interface Ai
{
    /// <summary>The set to play on this state, or null when there is none.</summary>
    Task<MoveSet?> PickMove(GameState gameState);

    int Evaluate(GameState gameState) => 0;
}
