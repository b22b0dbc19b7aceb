using Engine;

namespace Game;

/// <summary>Who has won. The first verdict of a battle holds; one that meets a running finale waits for its end.</summary>
public sealed partial class GameController
{
    /// <summary>Game time until which the fall of a royal house, or of pieces lost to hazards, is still being shown.</summary>
    private double _royalFinaleUntil;
    private double _hazardFinaleUntil;
    private bool _royalVerdictQueued;

    public void OnWhiteLost(string reason)
    {
        if (IsReplaying || !_runningGame) return;
        if (DeferRoyalVerdict(() => OnWhiteLost(reason)) || _gameResult.HasSignal()) return;
        Logging.Lifecycle($"White Lost: {reason}");
        ascensionLossReason = reason;
        _gameResult.SendSignal(GameResultStatus.Loss);
        Remarks?.OnRoundLost().Forget();
        soundtrackController?.OnDefeat();
        audioFx?.OnDefeat();
        RevealAllFogOnGameEnd();
    }

    public void OnWhiteVictory()
    {
        if (IsReplaying) return;
        if (DeferRoyalVerdict(OnWhiteVictory)) return;
        if (BattleRules.VictoryMustWait) return;
        if (!_runningGame || _settingUpSubround || _gameResult.HasSignal()) return;

        _subroundIndex++;
        var extraRounds = _boardSetupConfig!.extraRounds;
        if (extraRounds != null && _subroundIndex < extraRounds.Count)
        {
            Logging.Lifecycle($"Starting subround {_subroundIndex}");
            if (_gameState!.isDanceModeActive && _subroundIndex == 2) characterInterjections?.OnMidgame().Forget();
            if (_gameState.isDanceModeActive && _subroundIndex == 3) characterInterjections?.OnEndGamePlayerWinning().Forget();
            _settingUpSubround = true;
            RunSubround(extraRounds[_subroundIndex]).Forget();
            return;
        }

        Logging.Lifecycle("White victory");
        MarkReplayVictory();
        _gameResult.SendSignal(GameResultStatus.Victory);
        audioFx?.OnVictory();
        Remarks?.OnRoundWon().Forget();
        soundtrackController?.OnVictory();
        RevealAllFogOnGameEnd();
    }

    /// <summary>Only a running battle can be given up.</summary>
    public void PlayerResign()
    {
        if (BattleGoesOn) BattleRules.Resign();
    }

    /// <summary>True when the verdict has to wait; it is then asked for again after the finale.</summary>
    public bool DeferRoyalVerdict(Action verdict)
    {
        if (Clocks.Game.Seconds >= Math.Max(_royalFinaleUntil, _hazardFinaleUntil)) return false;
        if (!_royalVerdictQueued) FinishRoyalVerdict(verdict).Forget();
        return true;
    }

    public async Task FinishRoyalVerdict(Action verdict)
    {
        _royalVerdictQueued = true;
        var state = _gameState;
        try
        {
            await Interactions.LockingUxAsync(async () => await Wait.Until(
                () => Clocks.Game.Seconds >= Math.Max(_royalFinaleUntil, _hazardFinaleUntil) || !ReferenceEquals(state, _gameState) || !_runningGame,
                Lifetime));
            if (ReferenceEquals(state, _gameState) && _runningGame) verdict();
        }
        finally
        {
            _royalVerdictQueued = false;
        }
    }

    public void CheckForMate() => BattleRules.CheckEnd();

    internal void CheckCampaignEnd()
    {
        if (!BattleGoesOn || _settingUpSubround) return;
        if (_profileState.currentRoundId == "Zezu")
        {
            CheckForMateZezuRound();
            return;
        }

        var blackKing = _gameState!.GetKing(PlayerSide.Black);
        var blackFigures = CountFigures(PlayerSide.Black);
        if (blackKing != null || _roundWithoutKing)
        {
            if (WhiteIsReduced()) return;
            if (blackKing != null && blackFigures == 1)
            {
                CheckBlackLoss();
                return;
            }
            if (WhiteCannotMove() || blackFigures > 0) return;
        }
        // Black is beaten, but Corrupted enemies may fight on against a White that is no better off.
        if (!CheckBlackLoss() && !WhiteIsReduced()) WhiteCannotMove();
    }

    public void CheckForMateZezuRound()
    {
        if (!WhiteIsReduced()) WhiteCannotMove();
    }

    private bool WhiteIsReduced()
    {
        if (CountFigures(PlayerSide.White) == 1) OnWhiteLost("Only white king is left");
        else if (_gameState!.GetKing(PlayerSide.White) == null) OnWhiteLost("White has no king");
        else return false;
        return true;
    }

    private bool WhiteCannotMove()
    {
        foreach (var figure in _gameState!.figures)
        {
            if (figure.side == PlayerSide.White && _legalMoveEvaluator.FindLegalMoves(figure, true) is { Count: > 0 }) return false;
        }
        OnWhiteLost("No available white moves");
        return true;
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
        var corruptedMayMove = state.corruptedMoved || state.fullMoveNumber == 1;
        if (corruptedMayMove && state.figures.Exists(figure => figure is { side: PlayerSide.Corrupted, eaten: false }))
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

    public void CheckForGameEndAfterStorm()
    {
        if (BattleGoesOn) CheckForMate();
    }
}
