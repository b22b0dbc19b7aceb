using Engine;
using Game.Mobile;
using Game.Replay;

namespace Game;

/// <summary>The steps of the ladder: on to the next round, back to the first, and what the player decides after a battle.</summary>
public sealed partial class GameController
{
    public Task AdvanceRound()
    {
        LadderSteps.Advance(_profileState);
        return Task.CompletedTask;
    }

    public Task ResetRoundCounter()
    {
        LadderSteps.Reset(_profileState);
        return Task.CompletedTask;
    }

    public Task OnNewRun()
    {
        // Whoever comes back to a lost battle has not had one since the start of the scene.
        _powerupManager.Initialize(_profileState);
        _powerupManager.OnRunStart(this);
        return Task.CompletedTask;
    }

    public async Task<VictoryDecision> AskForVictoryDecision() => await AskOn(victoryOverlay) switch
    {
        GameOverOverlay.Decision.Continue => VictoryDecision.Continue,
        GameOverOverlay.Decision.Rush => VictoryDecision.Rush,
        GameOverOverlay.Decision.Exit => VictoryDecision.Exit,
        var nextStep => throw new ArgumentOutOfRangeException(nameof(nextStep), nextStep, null),
    };

    public async Task<GameOverDecision> AskForGameOverDecision() => await AskOn(gameOverOverlay) switch
    {
        GameOverOverlay.Decision.Continue => GameOverDecision.NewGame,
        GameOverOverlay.Decision.Exit => GameOverDecision.Exit,
        var nextStep => throw new ArgumentOutOfRangeException(nameof(nextStep), nextStep, null),
    };

    private async Task<GameOverOverlay.Decision> AskOn(Node? overlay)
    {
        // What the last blow found is looked at before the verdict; afterwards no page would let anybody close it.
        if (celebrationPopup.Exists()) await celebrationPopup.WaitForHide();
        HideAllContainers();
        Show(overlay, true);
        if (overlay == victoryOverlay) MomentCard.Attach(overlay, this);
        MobileCourtTransition.Open().Forget();
        characterInterjections?.Show(aboveVerdict: true);
        return await overlay!.Get<GameOverOverlay>()!.AskForNextStep();
    }
}
