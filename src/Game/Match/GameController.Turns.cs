using Engine;

namespace Game;

/// <summary>How turns pass, what is due in a later turn, and the stages of a battle.</summary>
public sealed partial class GameController
{
    /// <summary>Something that is due at the end of the computer's reply in a later full move.</summary>
    public readonly record struct ScheduledTask(int atTurn, Action action);

    public delegate void OnGameStateChange(GameState gameState);
    public delegate void OnNewTurn();

    private sealed partial class Battle
    {
        public readonly List<ScheduledTask> scheduledTasks = [];
        public OnGameStateChange? turnEnd;
        public OnNewTurn? newTurn;

        /// <summary>The pass and the hand's draw that were begun last; the megapiece waits for both.</summary>
        public Task turnPass = Task.CompletedTask;
        public Task handDraw = Task.CompletedTask;
    }

    public event OnGameStateChange? onTurnEnd
    {
        add => _battle.turnEnd += value;
        remove => _battle.turnEnd -= value;
    }

    public event OnNewTurn? onNewTurn
    {
        add => _battle.newTurn += value;
        remove => _battle.newTurn -= value;
    }

    /// <summary>Ends the current turn. Returns when the first wait begins; by then the side to move has changed.</summary>
    public void PassTurn() => (_battle.turnPass = PassTurnAsync()).Forget();

    private async Task PassTurnAsync()
    {
        if (!IsReplaying) await BattleRules.PassTurn();
    }

    internal async Task PassCampaignTurn()
    {
        Logging.Lifecycle("Passing turn");
        var state = _gameState;
        if (state == null)
        {
            Logging.Error("Game State is null");
            throw new InvalidOperationException("Game State is null");
        }
        if (!BattleGoesOn) return;

        if (state.continueCurrentTurn)
        {
            state.continueCurrentTurn = false;
            Logging.Lifecycle("Continuing current turn (extra turn)");
            OnPlayerTurnStart(firstTurn: false, continuation: true);
            PassWhileFrozenIn();
            return;
        }

        await ChangeSides(state);
        if (!StillIn(state)) return;
        await AscensionTurnEndEffects();
        if (!StillIn(state)) return;
        if (IsWhiteTurn()) OnPlayerTurnStart(firstTurn: false, continuation: false);
        // What is due now is done before White is judged.
        if (state is { isWhiteTurn: true, isDanceModeActive: false }) ExecuteScheduledTasks();
        CheckForMate();
        // The verdict may just have fallen; no music starts over it.
        if (BattleGoesOn)
        {
            if (state.gameStage == GameState.GameStage.Opening && IsMidgame()) OnMidgame();
            else if (state.gameStage == GameState.GameStage.Midgame && IsEndGame()) OnEndGame();
        }

        RenderState(false);
        if (!BattleGoesOn) return;
        if (IsWhiteTurn()) PassWhileFrozenIn();
        else (_battle.aiStep = AiStepCancellable()).Forget();
    }

    /// <param name="mayComeBack">After the last turn that a run allows, no card gives another one.</param>
    private async Task ChangeSides(GameState state, bool mayComeBack = true)
    {
        do
        {
            // On the dance floor it stays the player's turn; Black's beats count the turns.
            if (!state.isDanceModeActive) state.PassTurn();
            Logging.Lifecycle($"FEN after turn {state.fullMoveNumber} ({(IsWhiteTurn() ? "White" : "Black")} to move): {FenUtils.ToFen(state)}");
            await EndTurnOfFigures(state);
            if (!StillIn(state)) return;
            _battle.turnEnd?.Invoke(state);
        }
        while (mayComeBack && Array.Exists(ILastingEffect.All, effect => effect.TakesTurnBack(this)));
    }

    /// <summary>Nobody moves while holes and wanderers still do their part; only the dance waits for nobody. A failing one holds up no turn.</summary>
    private async Task EndTurnOfFigures(GameState state)
    {
        if (state.isDanceModeActive)
        {
            Interactions.WithoutLocks(() => _battle.behaviors.OnTurnEnd(this)).Forget();
            return;
        }
        try
        {
            var ending = _battle.behaviors.OnTurnEnd(this);
            await (ending.IsCompleted ? ending : ending.WithUxLock("TurnEnd"));
        }
        catch (Exception error) when (!EndsWithScene(error))
        {
            LogFailure(error);
        }
    }

    public void OnPlayerTurnStart(bool firstTurn, bool continuation)
    {
        var state = _gameState!;
        Logging.Lifecycle($"On player turn start: {state.fullMoveNumber}");
        BattleRules.OpenTurn();
        var isNew = !firstTurn && (!continuation || BattleRules.ExtraTurnIsNew);
        if (isNew)
        {
            // On the dance floor the beats count.
            if (!state.isDanceModeActive) state.ascensionBattle!.turn++;
            _battle.newTurn?.Invoke();
        }

        var extra = _powerupManager.GetTotalExtraActionPointsPerTurn();
        state.actionPoints = 2 + extra;
        actionPointCounter?.BeginTurn();
        if (!continuation) BattleRules.BeginTurn(firstTurn, extra);
        if (isNew) TickAscensionEffects();
        RenderState(false);
        if (extra > 0) Logging.Info($"Granted {extra} extra action points from powerups");
        if (!firstTurn) Remarks?.OnNewTurn().Forget();

        (_battle.handDraw = BattleRules.DealHand()).Forget();
        state.selectedFiguresThisTurn.Clear();
        tutorialController?.EvaluateTutorials(state);
    }

    internal void StartPersistentTurn(bool firstTurn, int extra)
    {
        var (state, battle) = (_gameState!, _gameState!.ascensionBattle!);
        if (!firstTurn)
        {
            battle.cardsPlayed = 0;
            battle.revengeReady = battle.enemyTurnDeath;
            battle.enemyTurnDeath = false;
            battle.reprisal = false;
        }
        state.actionPoints = Math.Min(MAX_ACTION_POINTS, battle.martyrPending + 2 + extra);
        battle.martyrPending = 0;
    }

    /// <summary>Runs <paramref name="action"/> at the end of the computer's reply that many full moves ahead; 0 and 1 both mean this one.</summary>
    public void ScheduleInTurns(int inTurns, Action action)
    {
        Logging.Info($"Scheduling task in {inTurns} turns");
        _battle.scheduledTasks.Add(new ScheduledTask(_gameState!.fullMoveNumber + inTurns, action));
    }

    public void ExecuteScheduledTasks()
    {
        if (_battle.scheduledTasks.Count == 0) return;
        var due = _battle.scheduledTasks.FindAll(task => _gameState!.fullMoveNumber >= task.atTurn);
        if (due.Count == 0) return;
        Logging.Info($"Executing scheduled tasks: {string.Join(", ", due)}");
        foreach (var task in due)
        {
            // Taken off first, so that a failing one neither comes back nor holds up the others.
            _battle.scheduledTasks.Remove(task);
            try { task.action(); }
            catch (Exception error) { Logging.Error(error); }
        }
    }

    /// <summary>On the dance floor both sides may always move.</summary>
    public bool IsWhiteTurn() => _gameState is { } state && (state.isWhiteTurn || state.isDanceModeActive);

    public void EnableInteractions() => Interactions.uxLocked = false;

    public void DisableInteractions() => Interactions.uxLocked = true;

    public bool IsMidgame()
    {
        if (_profileState.currentRoundId == "Intro") return false;
        var eaten = 0;
        foreach (var figure in _gameState!.capturedFigures)
        {
            if (figure.eaten) eaten++;
        }
        return eaten > 3 || _gameState.fullMoveNumber > 10;
    }

    public bool IsEndGame()
    {
        var left = 0;
        foreach (var figure in _gameState!.figures)
        {
            if (figure is { side: PlayerSide.Black, eaten: false }) left++;
        }
        return left < 4;
    }

    public void OnMidgame()
    {
        Logging.Lifecycle("Mid game started");
        _gameState!.gameStage = GameState.GameStage.Midgame;
        soundtrackController?.OnMidgame();
        // A dance has movements, and its monarch speaks between them.
        if (!_gameState.isDanceModeActive) characterInterjections?.OnMidgame().Forget();
    }

    public void OnEndGame()
    {
        Logging.Lifecycle("End game started");
        _gameState!.gameStage = GameState.GameStage.Endgame;
        soundtrackController?.OnEndGame();
        if (characterInterjections == null || _battle.ai == null || _gameState.isDanceModeActive) return;
        (_battle.ai.Evaluate(_gameState) == 1 ? characterInterjections.OnEndGamePlayerWinning() : characterInterjections.OnEndGamePlayerLosing()).Forget();
    }
}
