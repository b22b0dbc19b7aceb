using Engine;

namespace Game.Powerups;

/// <summary>After a victory one of the lost pieces comes back for the next battle; never the king.</summary>
public sealed class CharismaHandler : IPowerupHandler
{
    public void OnRoundEnd(GameController gameController, GameResultStatus result)
    {
        if (result != GameResultStatus.Victory || gameController.GetGameState() is not { } state) return;
        var fallen = gameController.Fallen;
        if (fallen.Count == 0) return;
        var returned = Chance.Rules.Pick(fallen).CloneFromInitialPosition();
        state.figures.Add(returned);
        Logging.Info($"Charisma: Resurrected {returned.type} at {returned.position} for next round");
    }
}
