using Engine;

namespace Game.Hotseat;

/// <summary>The second person on one device, who commands Black from the screen.</summary>
public sealed class HumanCommander(GameController game) : Ai
{
    private MoveSet? _chosen;

    /// <summary>A move is being chosen.</summary>
    public bool Waiting { get; private set; }

    public async Task<MoveSet?> PickMove(GameState gameState)
    {
        if (!await game.BeginCommanderTurn()) return null;
        (_chosen, Waiting) = (null, true);
        // Only now may Black's pieces be picked up.
        game.RenderState(false);
        try { await Wait.Until(() => !Waiting || !game.IsRunningGame(), game.Lifetime); }
        finally { Waiting = false; }
        return _chosen;
    }

    /// <summary>False when nobody waits for a move, or it is none.</summary>
    public bool Submit(MoveSet? move)
    {
        if (move == null || !Waiting) return false;
        (_chosen, Waiting) = (move, false);
        return true;
    }

    /// <summary>Ends the turn without a move.</summary>
    public void Skip() => Waiting = false;
}
