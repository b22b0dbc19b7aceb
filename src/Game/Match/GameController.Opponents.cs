using Engine;
using Game.Replay;

namespace Game;

/// <summary>The computer's step: the Corrupted side, then Black, then the megapiece.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        public readonly ZombieAi corruptedAi = new ZombieAi();
        public readonly MegapieceAi megapieceAi = new();
        public Ai? ai;
        public Task aiStep = Task.CompletedTask;

        /// <summary>The second person, where one plays Black.</summary>
        public HumanCommander? commander;
    }

    private void CreateOpponents(float difficulty)
    {
        var state = _gameState!;
        _battle.ai = CreateEnemyAi(difficulty);
        _legalMoveEvaluator = new LegalMoveEvaluator(state);
        state.IsPositionInStormCallback = IsPositionInStorm;
    }

    /// <summary>Chooses who plays Black. Tools and tests may put their own opponent in, such as the simple one.</summary>
    public static Func<GameController, float, Ai>? EnemyOverride { get; set; }

    /// <summary>Whoever is to play Black comes from here, also in the middle of a battle, and has all that it needs for it.</summary>
    public Ai CreateEnemyAi(float difficulty)
    {
        var opponent = BattleRules.CreateOpponent(difficulty);
        _battle.commander = opponent as HumanCommander;
        if (opponent is BrannockAi engine) (engine.IsPositionInStormCallback, engine.WillBeInStormCallback) = (IsPositionInStorm, WillPositionBeInStormAfterProgression);
        Logging.Info($"Black is played by {opponent.GetType().Name}");
        return opponent;
    }

    public async Task AiStepCancellable()
    {
        var state = _gameState;
        try
        {
            // Nobody answers a battle that is decided but for the fall of its last pieces, nor a hand that is still being dealt.
            await Wait.Until(() => !_battle.verdictQueued && _battle.handDraw.IsCompleted, Lifetime);
            if (!StillIn(state)) return;
            if (BattleRules.CorruptedMayMove) await MakeCorruptedAiTurn();
            if (!StillIn(state)) return;
            await MakeAiTurnCancellable();
            if (!StillIn(state)) return;
            await MakeMegapieceAiTurn();
        }
        catch (Exception error) when (!EndsWithScene(error))
        {
            LogFailure(error);
            if (!StillIn(state)) return;
            Logging.Lifecycle("Force passing the turn to the player");
            if (!state!.isWhiteTurn) PassTurn();
        }
    }

    public async Task MakeCorruptedAiTurn()
    {
        // Whoever still falls may change the board, and the hand.
        await WaitForFigureMutationsToCompleteCancellable();
        Logging.Lifecycle("Making corrupted AI turn");
        var state = _gameState!;
        state.corruptedMoved = false;
        var moveSet = await _battle.corruptedAi.PickMove(state);
        if (!StillIn(state)) return;
        if (moveSet == null)
        {
            Logging.Lifecycle("No Corrupted AI moves");
            await ApplyQualifierEffects(PlayerSide.Corrupted);
            return;
        }

        var action = BeginReplayAction(ReplayActionKind.EnemyMoves, moveSet.moves, null, null, null);
        foreach (var move in moveSet.moves)
        {
            if (move.figure == null)
            {
                Logging.Error($"Skipping invalid corrupted move with null figure. Move details: toPosition={move.toPosition}");
                continue;
            }
            try { await ExecuteMove(move, ordinaryPlayerMove: false); }
            catch (Exception error) when (!EndsWithScene(error)) { LogFailure(error); }
        }
        await WaitForFigureMutationsToCompleteCancellable();
        EndReplayAction(action);
        await ApplyQualifierEffects(PlayerSide.Corrupted);
        state.corruptedMoved = true;
    }

    public async Task MakeAiTurnCancellable()
    {
        await WaitForFigureMutationsToCompleteCancellable();
        var state = _gameState!;
        if (state.isDanceModeActive)
        {
            Logging.Lifecycle("Skipping the usual AI turn - using dance mode only");
            return;
        }

        Logging.Lifecycle("Making AI turn");
        if (state.roundWithPods) SwapAiEngineIfPodsAreGone();
        var moveSet = await _battle.ai!.PickMove(state);
        // A piece may have fallen while its move was being thought of.
        for (var again = 0; again < 3 && moveSet != null && !IsValidMove(moveSet) && StillIn(state); again++) moveSet = await _battle.ai!.PickMove(state);
        if (!StillIn(state)) return;
        if (moveSet == null)
        {
            Logging.Lifecycle("No black turns found");
            await ApplyQualifierEffects(PlayerSide.Black);
            await Wait.Until(() => !FinaleRuns, Lifetime);
            if (!StillIn(state)) return;
            // It may have won somebody over who can move.
            if (_profileState.currentRoundId != Rounds.ZEZU && !HasLegalMove(PlayerSide.Black) && CheckBlackLoss()) return;
            await OnFinishAiTurn(passTurn: true);
            return;
        }

        var action = BeginReplayAction(ReplayActionKind.EnemyMoves, moveSet.moves, null, null, null);
        foreach (var move in moveSet.moves)
        {
            Logging.Lifecycle($"Black moves: {move}");
            if (move.figure == null)
            {
                Logging.Error($"Skipping invalid move with null figure. Move details: toPosition={move.toPosition}");
                continue;
            }
            try { await ExecuteMove(move, ordinaryPlayerMove: false); }
            catch (Exception error) when (!EndsWithScene(error)) { LogFailure(error); }
        }
        // Whoever falls with the victim, through a link or a crown, falls before White is to move.
        await WaitForFigureMutationsToCompleteCancellable();
        EndReplayAction(action);
        await OnFinishAiTurn(passTurn: true);
    }

    public async Task OnFinishAiTurn(bool passTurn)
    {
        var state = _gameState;
        if (!BattleGoesOn) return;
        await ApplyQualifierEffects(PlayerSide.Black);
        await BattleRules.EndEnemyTurn();
        if (!StillIn(state)) return;

        if (passTurn) PassTurn();
        else EndWhatIsDue();
        _battle.fullTurns++;
        UpdateStormProgression();
        ExecuteScheduledTasks();
        // A pass that still waits for wanderers and holes judges the board itself, when White's turn has begun.
        if (_battle.turnPass.IsCompleted) CheckForMate();
        RenderState(false);
    }

    public async Task MakeMegapieceAiTurn()
    {
        if (_gameState!.megapieceHealth < 1) return;
        // It moves when White's turn has begun already: the player's hands are tied until it is done, and the hand is drawn before.
        await Interactions.LockingUxAsync("Megapiece", async () =>
        {
            await Wait.Until(() => _battle.turnPass.IsCompleted && _battle.handDraw.IsCompleted, Lifetime);
            if (BattleGoesOn) await _battle.megapieceAi.OnTurn(new MegapieceAi.Context { game = this });
        });
        CheckForMate();
    }

    public void SwapAiEngineIfPodsAreGone()
    {
        var state = _gameState!;
        if (!state.roundWithPods || state.eliminatedPods) return;
        if (state.figures.Exists(figure => figure is { side: PlayerSide.Black, type: FigureType.Pod, eaten: false })) return;
        Logging.Lifecycle("All black pods are gone - switching to dumb AI");
        (_battle.ai as IDisposable)?.Dispose();
        _battle.ai = CreateEnemyAi(0.01f);
        state.eliminatedPods = true;
        try { soundtrackController?.OnBotsEliminated(); }
        catch (Exception error) { Logging.Error(error); }
        characterInterjections?.OnAllPodsDestroyed();
    }
}
