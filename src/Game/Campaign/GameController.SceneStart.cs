using Engine;
using Game.Mobile;

namespace Game;

/// <summary>The controller's own life: the start of the game scene, its keys between the battles, its end.</summary>
public sealed partial class GameController
{
    static GameController()
    {
        Host.Ended += () => (LoopOverride, EnemyOverride, _recordsBattles) = (null, null, null);
        FigureFilters.BattleOnTable = () => instance?._gameState;
    }

    /// <summary>Builds the loop of a mode; a test or a tool may put its own in.</summary>
    public static Func<GameController, IGameLoop?>? LoopOverride { get; set; }

    protected override void OnCreated()
    {
        instance = this;
        Host.Quitting += SaveAscensionBoundary;
        Input.Happened += WatchForLettingGo;
        if (!Host.SteppedByHand) BrannockAi.WarmUp().Forget();
        HideUnconfiguredBoardEffects();
    }

    protected override void OnStarted() => Start().Forget();

    private async Task Start()
    {
        Interactions.uxLocked = false;
        _profileStateProvider = ProfileStateProviderFactory.CreateProvider();
        _profileState = _profileStateProvider.GetInitialProfileState();
        Logging.Lifecycle($"Loaded profile state with {_profileState.deck.Count} cards and {_profileState.storedMana} mana");
        TutorialProgress.MergeInto(_profileState);

        handRenderer.onCardClicked = card => OnCardSelectedCancellable(card).WithUxLock("OnCardSelected").Forget();
        handRenderer.onCardDismissed = OnCardDiscarded;
        boardRenderer.onCellClicked = cell => OnCellClicked(cell).Forget();
        boardRenderer.positionFilter = cell => _cellFilter == null || _cellFilter(cell, _gameState!);

        HideAllContainers();
        if (GameArguments.gameMode == GameArguments.Mode.Story)
        {
            Show(dialogueManagerContainer, true);
            DressTable(_profileState.currentRoundId);
        }
        boardFog?.CoverImmediate();
        await Wait.NextFrame(Lifetime);

        _gameLoop = LoopOverride?.Invoke(this) ?? CreateLoop();
        TakeRules();
        SteamAchievementService.SyncAchievements();
        try
        {
            await _gameLoop.RunCancellable();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // Whatever went wrong between two battles, the player is not left before a covered board.
            Logging.Error(error);
            Logging.GameBreakingError(Localization.GetString("error_back_to_menu"));
            await ReturnToMainScreen();
        }
    }

    private IGameLoop CreateLoop() => GameArguments.gameMode switch
    {
        GameArguments.Mode.Story => new StoryMode(_profileState, this, this, _profileStateProvider, null),
        GameArguments.Mode.Endless => new Ascension.AscensionMode(this, _profileState, _profileStateProvider!),
        GameArguments.Mode.Descent => new DescentMode(this, _profileState, _profileStateProvider!),
        GameArguments.Mode.Hotseat => new HotseatDescentMode(this, _profileState),
        GameArguments.Mode.Test => new TestModeGameLoop(this),
        _ => throw new ArgumentOutOfRangeException("gameMode", GameArguments.gameMode, "Unknown game mode"),
    };

    protected override void OnUpdate()
    {
        BattleRules.Update();
        LetGoOfWhatMayNotBeHeld();
        // While a shop comes or goes behind its smoke, no key reaches what lies under it.
        if (DesktopShopTransition.Current is { } smoke && (smoke.Covered || smoke.IsAnimating)) return;
        if (MobileCourtTransition.Current is { IsUp: true }) return;
        if (celebrationPopup is { IsVisible: true } && Inputs.HideCelebrationPopup())
        {
            celebrationPopup.Hide(false).Forget();
        }
        else if (CanCancelCard && Inputs.Cancel())
        {
            CancelActiveCard();
        }
        else if (handRenderer.HasNext && Inputs.Cancel())
        {
            handRenderer.ForgetNext();
        }
        else if (Sacrificing && Inputs.Cancel())
        {
            CancelVersusSacrifice();
        }
        else if (_battle.draggedFigure != null && Inputs.Cancel())
        {
            OnCancelFigureDrag();
        }
        else if (_mode is Mode.SelectingCell or Mode.SelectingMove)
        {
            if (Inputs.Cancel()) _cellSelectionSignal.Interrupt();
        }
        else if (tutorialController is { IsExplaining: true } && Inputs.Cancel())
        {
            tutorialController.TryDismissTopTutorial();
        }
        else if (MenuMayOpen && Inputs.OpenMenu())
        {
            menu?.Toggle();
        }

        if (!BattleGoesOn) return;
        if (Inputs.CheatSkip()) _gameResult.SendSignal(GameResultStatus.Victory);
        else if (Inputs.CheatLose()) _gameResult.SendSignal(GameResultStatus.Loss);
    }

    /// <summary>There is nothing left to pause then.</summary>
    private bool VerdictIsShown => victoryOverlay is { ActiveInTree: true } || gameOverOverlay is { ActiveInTree: true };

    /// <summary>A card on the stage comes first. Others may be moving meanwhile.</summary>
    private bool MenuMayOpen => !handRenderer.IsStaging() && !VerdictIsShown && MobileCourtTransition.Current is not { IsUp: true };

    /// <summary>For the button on the table, which rests while anything moves.</summary>
    public void OpenMenu()
    {
        if (!Interactions.uxLocked && MenuMayOpen) menu?.Show();
    }

    protected override void OnDestroyed()
    {
        Host.Quitting -= SaveAscensionBoundary;
        Input.Happened -= WatchForLettingGo;
        (_battle.ai as IDisposable)?.Dispose();
        if (instance == this) instance = null;
    }

    /// <summary>The beginning of each step between two battles. In a scene that the player has left meanwhile it ends there.</summary>
    public void HideAllContainers()
    {
        if (IsGone) throw new OperationCanceledException("The game has been left.");
        IOverTable.LeaveAll();
        tutorialController?.Clear();
        foreach (var container in new[]
        {
            inGameContainer, crossGameShopContainer, powerupShopContainer, gameOverOverlay, victoryOverlay, finaleCharacterSelectionContainer, danceTimerContainer,
        })
        {
            Show(container, false);
        }
        characterInterjections?.Hide();
    }

    public void HideUnconfiguredBoardEffects()
    {
        Show(fogOfWarManager?.Node, false);
        Show(boardStorm?.Node, false);
    }
}
