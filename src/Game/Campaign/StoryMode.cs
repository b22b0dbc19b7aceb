using Engine;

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

    private static readonly string[] FigureItemEndings = ["_pawn", "_knight", "_bishop", "_rook"];

    private readonly IProfileStateProvider _provider = profileStateProvider ?? ProfileStateProviderFactory.CreateProvider();
    private readonly AppReviewPrompts _reviews = reviews ?? AppReviewPrompts.Device;

    private bool IsLoopComplete => profileState.currentRoundId == Rounds.finalRound;

    public IBoardSetupStrategy GetBoardSetupStrategy() => new GameProgressionBoardSetupStrategy(profileState);

    /// <summary>From stop to stop. Each is stored before it begins, so a player who comes back goes on as one who has stayed.</summary>
    public async Task RunCancellable()
    {
        while (await GoOn())
        {
        }
    }

    /// <summary>False when the scene has been handed over.</summary>
    private Task<bool> GoOn() => profileState.stop?.place switch
    {
        CampaignPlace.Battle => PlayBattle(),
        CampaignPlace.Victory => AfterVictory(),
        CampaignPlace.Shop => VisitShop(),
        CampaignPlace.Story => FinishRound(),
        CampaignPlace.Defeat => AfterLoss(),
        CampaignPlace.Armoury => PrepareNewRun(),
        CampaignPlace.Passage => VisitShopAfterPassage(),
        CampaignPlace.Finale => CompleteLoop(),
        _ => MeetOpponent(),
    };

    private void StopAt(CampaignPlace place, bool rush = false, VerdictReason reason = VerdictReason.Untold, DiceState? dice = null)
    {
        profileState.stop = new CampaignStop { place = place, rush = rush, reason = reason, dice = dice };
        Save();
    }

    private void BeginRound()
    {
        profileState.stop = null;
        Save();
    }

    /// <summary>A shop or a story that is out of order must not hold the campaign for ever.</summary>
    private static async Task Pass(Task step)
    {
        try
        {
            await step;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Logging.Error(error);
        }
    }

    private async Task<bool> MeetOpponent()
    {
        Logging.Info("Playing pre-round story");
        await Pass(presenter.PlayPreRoundStory());
        Logging.Info("Pre-round story finished");
        // Whoever is let through has not heard the story until they are through.
        if (!gameRunner.SkipsBattle) StopAt(CampaignPlace.Battle, dice: Chance.Rules.State);
        return await PlayBattle();
    }

    private async Task<bool> PlayBattle()
    {
        if (profileState.stop is { dice: { } dice }) Chance.Rules.State = dice;
        FunnelEvents.RoundStarted(profileState.currentRoundId);
        Logging.Info($"Playing game. Round: {profileState.currentRoundId}");
        if (await gameRunner.RunGameCancellable(DifficultyExtensions.AiLevel(profileState.difficulty), true) is not { } result) return false;
        Logging.Info($"Game result: {result}");
        FunnelEvents.RoundEnded(profileState.currentRoundId, result.status);
        StoreMana(result.leftoverMana);
        switch (result.status)
        {
            case GameResultStatus.Victory:
                if (profileState.currentRoundId == "General") _reviews.Earn(ReviewMilestone.CommanderDefeated);
                StopAt(CampaignPlace.Victory, reason: result.reason);
                break;
            case GameResultStatus.Loss:
                StopAt(CampaignPlace.Defeat, reason: result.reason);
                break;
            default:
                await AdvanceRound();
                StopAt(CampaignPlace.Passage);
                break;
        }
        return true;
    }

    private async Task<bool> AfterVictory()
    {
        Logging.Info("Showing victory");
        var decision = await presenter.AskForVictoryDecision();
        if (decision == VictoryDecision.Exit)
        {
            ClearPurchases();
            BeginRound();
            await ReturnToMainScreen();
            return false;
        }
        if (!IsLoopComplete)
        {
            StopAt(CampaignPlace.Shop, rush: decision == VictoryDecision.Rush);
            return true;
        }
        profileState.completedLoopOnce = true;
        if (profileState.readyToLeave)
        {
            profileState.escaped = true;
            _reviews.Earn(ReviewMilestone.GameEscaped);
        }
        StopAt(CampaignPlace.Finale);
        return true;
    }

    private async Task<bool> VisitShop()
    {
        var rush = profileState.stop!.rush;
        if (!rush && Rounds.HasShrine(profileState.currentRoundId))
        {
            Logging.Lifecycle("Showing shrine");
            await Pass(presenter.PowerupShopFlowCancellable());
        }
        else
        {
            await ShowInterRoundShop();
        }
        StopAt(CampaignPlace.Story, rush);
        return true;
    }

    private async Task<bool> FinishRound()
    {
        Logging.Info("Playing post-round story");
        await Pass(presenter.PlayPostRoundStory());
        Logging.Info("Post-round story finished");
        if (profileState.stop!.rush)
        {
            GrantMana(RushReward);
            Logging.Lifecycle("Skipping to the next boss");
            profileState.currentRoundId = Rounds.NextBossAfterRound(Rounds.NextRound(profileState.currentRoundId)) ?? Rounds.finalRound;
            await presenter.PrepareSoundtrackForNextRound(profileState.currentRoundId);
        }
        else
        {
            await AdvanceRound();
        }
        BeginRound();
        _reviews.RequestEarned();
        return true;
    }

    private async Task<bool> CompleteLoop()
    {
        if (profileState.readyToLeave)
        {
            Logging.Info("Showing final story");
            await Pass(presenter.ShowFinalStory());
            await BeginRun();
            Logging.Info("Showing credits");
            await presenter.ShowCredits();
            return false;
        }
        await BeginRun();
        Logging.Lifecycle("Showing scroll hint");
        await presenter.ShowScrollHint();
        return false;
    }

    private async Task<bool> AfterLoss()
    {
        Logging.Info("Showing game over");
        if (await presenter.AskForGameOverDecision() == GameOverDecision.NewGame)
        {
            StopAt(CampaignPlace.Armoury);
            return true;
        }
        await BeginRun();
        await ReturnToMainScreen();
        return false;
    }

    private async Task<bool> PrepareNewRun()
    {
        Logging.Info("Showing cross game shop");
        await Pass(presenter.CrossGameShopFlow());
        await BeginRun();
        return true;
    }

    /// <summary>Back to the first round, with whatever a run begins with.</summary>
    private async Task BeginRun()
    {
        await presenter.ResetRoundCounter();
        await presenter.OnNewRun();
        BeginRound();
    }

    private async Task<bool> VisitShopAfterPassage()
    {
        await ShowInterRoundShop();
        BeginRound();
        return true;
    }

    private async Task AdvanceRound()
    {
        Logging.Info("Advancing round");
        await presenter.AdvanceRound();
        await presenter.PrepareSoundtrackForNextRound(profileState.currentRoundId);
    }

    private async Task ShowInterRoundShop()
    {
        Logging.Info("Showing inter round shop");
        await Pass(presenter.InterGameShopFlow(true));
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
