namespace Game;

/// <summary>The steps of the ladder: on to the next round, back to the first, and what the player decides after a battle.</summary>
public sealed partial class GameController
{
    public Task AdvanceRound()
    {
        var index = Array.IndexOf(Rounds.rounds, _profileState.currentRoundId);
        if (index < 0 || index == Rounds.rounds.Length - 1) return Task.CompletedTask;
        _profileState.currentRoundId = Rounds.rounds[index + 1];
        if (index + 1 > Array.IndexOf(Rounds.rounds, _profileState.maxAchievedRoundId)) _profileState.maxAchievedRoundId = _profileState.currentRoundId;
        return Task.CompletedTask;
    }

    public Task ResetRoundCounter()
    {
        _profileState.currentRoundId = Rounds.rounds[0];
        _profileState.remainingFiguresThisRound = null;
        _profileState.deck.Clear();
        _profileState.purchasedItems.RemoveWhere(id => !StoryMode.IsFigureItem(id));
        Logging.Info("Cleared player deck and card purchases for new game (keeping figures)");
        return Task.CompletedTask;
    }

    public Task OnNewRun()
    {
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

    private async Task<GameOverOverlay.Decision> AskOn(Engine.Node? overlay)
    {
        HideAllContainers();
        Show(overlay, true);
        characterInterjections?.Show();
        return await overlay!.Get<GameOverOverlay>()!.AskForNextStep();
    }
}
