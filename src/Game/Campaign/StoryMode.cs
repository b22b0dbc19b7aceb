namespace Game;

/// <summary>The story campaign: a ladder of rounds with stories, shops and decisions between the battles.</summary>
public sealed class StoryMode(
    ProfileState profileState,
    IGameRunner gameRunner,
    IPresenter presenter,
    IProfileStateProvider? profileStateProvider,
    AppReviewPrompts? reviews) : IGameLoop
{
    private const int RushReward = 5;

    private static readonly HashSet<string> ShrineRounds = ["General", "Vampire", "Melancholy", "Zezu", "Divire", "Mimic", "Dance Monarch"];
    private static readonly string[] FigureItemEndings = ["_pawn", "_knight", "_bishop", "_rook"];

    private readonly IProfileStateProvider _provider = profileStateProvider ?? ProfileStateProviderFactory.CreateProvider();
    private readonly AppReviewPrompts _reviews = reviews ?? AppReviewPrompts.Device;

    private bool IsLoopComplete => profileState.currentRoundId == Rounds.finalRound;

    public IBoardSetupStrategy GetBoardSetupStrategy() => new GameProgressionBoardSetupStrategy(profileState);

    public async Task RunCancellable()
    {
        while (true)
        {
            Logging.Info("Playing pre-round story");
            await presenter.PlayPreRoundStory();
            Logging.Info("Pre-round story finished");

            FunnelEvents.RoundStarted(profileState.currentRoundId);
            Logging.Info($"Playing game. Round: {profileState.currentRoundId}");
            if (await gameRunner.RunGameCancellable(DifficultyExtensions.AiLevel(profileState.difficulty), true) is not { } result) return;
            Logging.Info($"Game result: {result}");
            FunnelEvents.RoundEnded(profileState.currentRoundId, result.status);
            StoreMana(result.leftoverMana);

            var goesOn = result.status switch
            {
                GameResultStatus.Victory => await AfterVictory(),
                GameResultStatus.Loss => await AfterLoss(),
                _ => await AfterSkip(),
            };
            if (!goesOn) return;
        }
    }

    private async Task<bool> AfterVictory()
    {
        if (profileState.currentRoundId == "General") _reviews.Earn(ReviewMilestone.CommanderDefeated);
        Logging.Info("Showing victory");
        var decision = await presenter.AskForVictoryDecision();
        if (decision == VictoryDecision.Exit)
        {
            ClearPurchases();
            Save();
            await ReturnToMainScreen();
            return false;
        }
        if (IsLoopComplete)
        {
            await CompleteLoop();
            return false;
        }

        if (decision == VictoryDecision.Continue && ShrineRounds.Contains(profileState.currentRoundId))
        {
            Logging.Lifecycle("Showing shrine");
            await presenter.PowerupShopFlowCancellable();
        }
        else
        {
            await ShowInterRoundShop();
        }
        Logging.Info("Playing post-round story");
        await presenter.PlayPostRoundStory();
        Logging.Info("Post-round story finished");
        Save();
        _reviews.RequestEarned();

        if (decision == VictoryDecision.Rush)
        {
            GrantMana(RushReward);
            Logging.Lifecycle("Skipping to the next boss");
            profileState.currentRoundId = Rounds.NextBossAfterRound(Rounds.NextRound(profileState.currentRoundId)) ?? Rounds.finalRound;
        }
        else
        {
            await AdvanceRound();
        }
        await presenter.PrepareSoundtrackForNextRound(profileState.currentRoundId);
        Save();
        return true;
    }

    private async Task CompleteLoop()
    {
        profileState.completedLoopOnce = true;
        Save();
        if (profileState.readyToLeave)
        {
            profileState.escaped = true;
            _reviews.Earn(ReviewMilestone.GameEscaped);
            Logging.Info("Showing final story");
            await presenter.ShowFinalStory();
            await presenter.ResetRoundCounter();
            Save();
            Logging.Info("Showing credits");
            await presenter.ShowCredits();
            return;
        }
        await presenter.ResetRoundCounter();
        Save();
        Logging.Lifecycle("Showing scroll hint");
        await presenter.ShowScrollHint();
    }

    private async Task<bool> AfterLoss()
    {
        Logging.Info("Showing game over");
        if (await presenter.AskForGameOverDecision() == GameOverDecision.Exit)
        {
            await presenter.ResetRoundCounter();
            Save();
            await ReturnToMainScreen();
            return false;
        }
        Logging.Info("Showing cross game shop");
        await presenter.CrossGameShopFlow();
        await presenter.ResetRoundCounter();
        await presenter.OnNewRun();
        Save();
        return true;
    }

    private async Task<bool> AfterSkip()
    {
        Save();
        await AdvanceRound();
        await presenter.PrepareSoundtrackForNextRound(profileState.currentRoundId);
        await ShowInterRoundShop();
        Save();
        return true;
    }

    private async Task AdvanceRound()
    {
        Logging.Info("Advancing round");
        await presenter.AdvanceRound();
    }

    private async Task ShowInterRoundShop()
    {
        Logging.Info("Showing inter round shop");
        await presenter.InterGameShopFlow(true);
    }

    private async Task ReturnToMainScreen()
    {
        Logging.Info("Returning to main screen");
        await presenter.ReturnToMainScreen();
    }

    private void StoreMana(int mana)
    {
        profileState.storedMana = mana;
        profileState.maxReachedMana = Math.Max(profileState.maxReachedMana, mana);
    }

    private void GrantMana(int amount)
    {
        Logging.Lifecycle($"Granting mana: {amount}");
        StoreMana(profileState.storedMana + amount);
    }

    private void Save()
    {
        Logging.Info("Auto-saving profile state...");
        _provider.SaveProfileState(profileState);
    }

    /// <summary>Whether a shop item is a figure; those stay bought whatever else is cleared.</summary>
    public static bool IsFigureItem(string id) => FigureItemEndings.Any(id.EndsWith);

    private void ClearPurchases()
    {
        profileState.deck.Clear();
        profileState.purchasedItems.RemoveWhere(id => !IsFigureItem(id) && !id.Contains("powerup_") && !id.Contains("scroll_of_escape"));
    }
}
