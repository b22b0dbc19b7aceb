namespace Game;

/// <summary>The second person on one device, who commands the enemy side from the screen.</summary>
public sealed class HumanCommander(GameController game) : Ai
{
    private TaskCompletionSource<MoveSet?>? _pending;

    public Task<MoveSet?> PickMove(GameState gameState)
    {
        _pending = new TaskCompletionSource<MoveSet?>();
        return game.IsRunningGame() ? _pending.Task : Task.FromResult<MoveSet?>(null);
    }

    /// <summary>Ends the turn without a move.</summary>
    public void Skip() => _pending?.TrySetResult(null);
}
