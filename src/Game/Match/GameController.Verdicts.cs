using Engine;

namespace Game;

/// <summary>Who has won. The first verdict of a battle holds; one that meets a running finale waits for its end.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        /// <summary>Game time until which the fall of a royal house, or of pieces lost to hazards, is still being shown.</summary>
        public double royalFinaleUntil;
        public double hazardFinaleUntil;
        public VerdictReason verdictReason;
        public bool verdictQueued;
        public Action? waitingVerdicts;
    }

    private bool FinaleRuns => Clocks.Game.Seconds < Math.Max(_battle.royalFinaleUntil, _battle.hazardFinaleUntil);

    /// <summary>Why the last battle ended, also for somebody who comes back to its verdict.</summary>
    public VerdictReason VerdictReason => _battle.verdictReason != VerdictReason.Untold ? _battle.verdictReason : _profileState.stop?.reason ?? VerdictReason.Untold;

    /// <param name="reason">For the log.</param>
    /// <param name="told">For the player.</param>
    public void OnWhiteLost(string reason, VerdictReason told = VerdictReason.Untold)
    {
        if (IsReplaying || !_runningGame) return;
        // Somebody who was lent away may have come home when the finale is over.
        Action later = told is VerdictReason.LastPiece or VerdictReason.NoMove or VerdictReason.ArmyLost ? CheckForMate : () => OnWhiteLost(reason, told);
        if (DeferRoyalVerdict(later) || _gameResult.HasSignal()) return;
        Logging.Lifecycle($"White Lost: {reason}");
        (_battle.lossReason, _battle.verdictReason) = (reason, told);
        _gameResult.SendSignal(GameResultStatus.Loss);
        Remarks?.OnRoundLost().Forget();
        soundtrackController?.OnDefeat();
        audioFx?.OnDefeat();
        RevealAllFogOnGameEnd();
    }

    public void OnWhiteVictory()
    {
        if (IsReplaying) return;
        // The board may say something else when the finale is over.
        if (DeferRoyalVerdict(CheckForMate)) return;
        if (_battle.kingIsPoisoned || BattleRules.VictoryMustWait) return;
        if (!_runningGame || _battle.settingUpSubround || _gameResult.HasSignal()) return;

        _battle.subround++;
        var extraRounds = _boardSetupConfig!.extraRounds;
        if (extraRounds != null && _battle.subround < extraRounds.Count)
        {
            Logging.Lifecycle($"Starting subround {_battle.subround}");
            if (_gameState!.isDanceModeActive && _battle.subround == 2) characterInterjections?.OnMidgame().Forget();
            if (_gameState.isDanceModeActive && _battle.subround == 3) characterInterjections?.OnEndGamePlayerWinning().Forget();
            _battle.settingUpSubround = true;
            RunSubround(extraRounds[_battle.subround]).Forget();
            return;
        }

        _battle.verdictReason = ReasonOfVictory();
        Logging.Lifecycle("White victory");
        MarkReplayVictory();
        _gameResult.SendSignal(GameResultStatus.Victory);
        audioFx?.OnVictory();
        Remarks?.OnRoundWon().Forget();
        soundtrackController?.OnVictory();
        RevealAllFogOnGameEnd();
    }

    private VerdictReason ReasonOfVictory()
    {
        var state = _gameState!;
        if (state.GetKing(PlayerSide.White) is { } king && state.exitSquares.Contains(king.position)) return VerdictReason.KingEscaped;
        var enemies = state.figures.FindAll(figure => figure is { side: PlayerSide.Black or PlayerSide.Corrupted, eaten: false });
        return enemies switch
        {
            [] => VerdictReason.EnemyGone,
            [{ type: FigureType.King }] => VerdictReason.EnemyKingAlone,
            _ => VerdictReason.EnemyCannotMove,
        };
    }

    /// <summary>Only a running battle can be given up.</summary>
    public void PlayerResign(Resignation? asked = null)
    {
        if (BattleGoesOn) (asked ?? BattleRules.Resignation).Happens();
    }

    /// <summary>True when the verdict has to wait; it is then asked for again after the finale, the earliest first.</summary>
    public bool DeferRoyalVerdict(Action verdict)
    {
        if (!FinaleRuns) return false;
        if (_battle.verdictQueued) _battle.waitingVerdicts += verdict;
        else FinishRoyalVerdict(verdict).Forget();
        return true;
    }

    public async Task FinishRoyalVerdict(Action verdict)
    {
        var (battle, state) = (_battle, _gameState);
        battle.verdictQueued = true;
        battle.waitingVerdicts = verdict;
        try
        {
            while (battle.waitingVerdicts != null)
            {
                await Interactions.LockingUxAsync(async () => await Wait.Until(() => !FinaleRuns || !StillIn(state), Lifetime));
                var due = battle.waitingVerdicts.GetInvocationList();
                battle.waitingVerdicts = null;
                foreach (var waiting in due)
                {
                    if (StillIn(state)) ((Action)waiting)();
                }
            }
        }
        finally
        {
            battle.verdictQueued = false;
            battle.waitingVerdicts = null;
        }
    }

    public void CheckForMate() => BattleRules.CheckEnd();

    internal void CheckCampaignEnd()
    {
        if (!BattleGoesOn || _battle.settingUpSubround || CheckExitSquareVictory()) return;
        if (_profileState.currentRoundId == Rounds.ZEZU)
        {
            CheckForMateZezuRound();
            return;
        }

        // Whoever has lost their own king has not won; whoever is left alone by the last enemy's fall has.
        if (EnemyHasFallen && _gameState!.GetKing(PlayerSide.White) != null && CheckBlackLoss()) return;
        // Corrupted enemies may fight on against a White that is no better off.
        if (WhiteIsReduced() || EnemyKingIsAlone && CheckBlackLoss()) return;
        CheckWhiteCanMove();
    }

    public void CheckForMateZezuRound()
    {
        if (!WhiteIsReduced()) CheckWhiteCanMove();
    }

    private bool WhiteIsReduced()
    {
        if (_gameState!.GetKing(PlayerSide.White) == null) OnWhiteLost("White has no king", VerdictReason.KingLost);
        else if (ArmyNow.Count == 1) OnWhiteLost("Only white king is left", VerdictReason.LastPiece);
        else return false;
        return true;
    }

    private void CheckWhiteCanMove()
    {
        if (!HasLegalMove(PlayerSide.White) && !WhiteWillThaw) OnWhiteLost("No available white moves", VerdictReason.NoMove);
    }

    /// <summary>
    /// A card may win the last enemy over. It may also leave its player without a move; as long as the hand offers another one, they are
    /// not lost.
    /// </summary>
    internal void JudgeAfterCard()
    {
        if (!BattleGoesOn || LaysBoard || CheckExitSquareVictory()) return;
        if (_profileState.currentRoundId != Rounds.ZEZU && (EnemyHasFallen || EnemyKingIsAlone) && CheckBlackLoss()) return;
        if (_gameState is { isWhiteTurn: true, isDanceModeActive: false } && !CanAct(PlayerSide.White)) CheckForMate();
    }

    /// <summary>Nobody is left of Black, or it has lost the king that it began with.</summary>
    private bool EnemyHasFallen => CountFigures(PlayerSide.Black) == 0 || !_battle.withoutKing && _gameState!.GetKing(PlayerSide.Black) == null;

    private bool EnemyKingIsAlone => CountFigures(PlayerSide.Black) == 1 && _gameState!.GetKing(PlayerSide.Black) != null;

    /// <summary>Outside the runs ice lasts for one answer of Black's; until then its prisoners count as able to move.</summary>
    private bool WhiteWillThaw =>
        _gameState!.figures.Exists(figure => figure is { side: PlayerSide.White, eaten: false } && figure.qualifiers.Contains(FigureQualifier.Frozen));

    /// <summary>Whoever can only wait for the thaw has nothing else to do than to pass.</summary>
    private void PassWhileFrozenIn()
    {
        if (!BattleRules.WaitsForThaw || !BattleGoesOn || _battle.settingUpSubround || !_gameState!.isWhiteTurn || _gameState.isDanceModeActive) return;
        if (!WhiteWillThaw || HasLegalMove(PlayerSide.White) || DeferRoyalVerdict(PassWhileFrozenIn)) return;
        Logging.Lifecycle("White is frozen in and passes");
        PassTurn();
    }

    private int CountFigures(PlayerSide side)
    {
        var count = 0;
        foreach (var figure in _gameState!.figures)
        {
            if (figure.side == side) count++;
        }
        return count;
    }

    /// <summary>Whether the battle has ended, or ends now because Black is beaten.</summary>
    public bool CheckBlackLoss() => BattleRules.CheckEnemyLoss();

    /// <summary>Whether a Black that cannot move has lost; others may still fight on for it, or wait for a thaw.</summary>
    internal bool EnemyIsBeaten()
    {
        var state = _gameState!;
        if (CorruptedFightOn(state))
        {
            Logging.Lifecycle("There are still corrupted figures remaining - black didn't lose yet");
            return false;
        }
        if (state.megapieceHealth >= 1) return false;
        if (state.figures.Exists(figure => figure.side != PlayerSide.White && !figure.eaten && figure.qualifiers.Contains(FigureQualifier.MustBeCaptured))) return false;
        if (state.figures.Exists(figure => figure is { side: PlayerSide.Black or PlayerSide.Corrupted, eaten: false } && figure.qualifiers.Contains(FigureQualifier.Frozen)))
        {
            Logging.Lifecycle("Enemy has some frozen figures - black didn't lose yet");
            return false;
        }

        return true;
    }

    /// <summary>
    /// In the first turn of a battle their mere presence counts, and while one of them still takes somebody: on the last row a pawn rises
    /// only after that. They do not dance.
    /// </summary>
    private bool CorruptedFightOn(GameState state)
    {
        var enemyMoves = _battle.movesUnderWay > 0 && !state.isWhiteTurn;
        return state.fullMoveNumber == 1 || enemyMoves
            ? state.figures.Exists(figure => figure is { side: PlayerSide.Corrupted, eaten: false })
            : !state.isDanceModeActive && HasLegalMove(PlayerSide.Corrupted);
    }

    public void CheckForGameEndAfterStorm()
    {
        if (BattleGoesOn) CheckForMate();
    }
}
