namespace Game;

public enum ReplayActionKind
{
    EnemyMoves = 0,
    PlayerMoves = 1,
    Card = 2,
}

/// <summary>One recorded action of a battle.</summary>
public sealed class ReplayAction;

/// <summary>Where the record of a battle is written, and where a replay answers instead of the player. Nothing is recorded yet.</summary>
public sealed partial class GameController
{
    /// <summary>A recorded round runs on the board; turns and verdicts stand still meanwhile.</summary>
    public bool IsReplaying => false;

    private ReplayAction? BeginReplayAction(ReplayActionKind kind, List<Move>? moves, Card? card, BoardPosition? target, BoardPosition? secondTarget) => null;
    private void EndReplayAction(ReplayAction? action) { }
    private void DiscardReplayAction(ReplayAction? action) { }
    private void MarkReplayVictory() { }
    private void ResetReplayForRound() { }
    private T RecordReplayAnswer<T>(T answer) => answer;

    private bool TryReplayAnswer<T>(out T answer)
    {
        answer = default!;
        return false;
    }
}
