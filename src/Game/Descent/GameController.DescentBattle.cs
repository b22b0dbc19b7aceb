using Game.Ascension;

namespace Game;

/// <summary>How a Descent's battle begins and ends.</summary>
public sealed partial class GameController
{
    internal void InitDescentBattle()
    {
        if (_profileState.descent is not { } run) return;
        _battle.resumed = RestoreBattle(run.battleSnapshot, run.randomState);
        if (!_battle.resumed)
        {
            _gameState!.ascensionBattle = new BattleState();
            foreach (var card in _profileState.deck) card.ascensionCardId ??= Guid.NewGuid().ToString();
        }
        _gameState!.ascensionBattle!.turnLimit = DescentRules.TurnLimit;
    }

    internal bool CheckDescentEnd()
    {
        if (!BattleGoesOn || PersistentBattleIsBusy) return _gameResult.HasSignal();

        var (state, battle) = (_gameState!, _gameState!.ascensionBattle!);
        var king = state.GetKing(PlayerSide.White);
        if (king is not { eaten: false }) OnWhiteLost("Your king was lost", VerdictReason.KingLost);
        else if (EnemyStillCannotMove() || !DescentEnemyRemains) OnWhiteVictory();
        // Whoever has just moved is judged only after the answer: until the turn has passed, the board is not theirs to move on.
        else if (state.isWhiteTurn && !battle.pendingPassTurn && !CanAct(PlayerSide.White)) OnWhiteLost("No legal move or playable card", VerdictReason.NoMove);
        return _gameResult.HasSignal();
    }

    private bool DescentEnemyRemains => _gameState!.figures.Exists(figure => figure is { side: PlayerSide.Black or PlayerSide.Corrupted, eaten: false });

    /// <summary>In Black's turn. The verdict may have to wait.</summary>
    internal void NoteDescentEnemyCannotMove() => _battle.enemyCannotMove = true;

    /// <summary>By the time of the verdict the board may say something else; then the note is dropped.</summary>
    private bool EnemyStillCannotMove()
    {
        if (_battle.enemyCannotMove) _battle.enemyCannotMove = EnemyIsStuck;
        return _battle.enemyCannotMove;
    }

    internal bool EnemyIsStuck => !HasLegalMove(PlayerSide.Black) && EnemyIsBeaten();

    /// <summary>A run is won by its own rules, and only while nothing on the board is in flight.</summary>
    internal bool DescentEnemyFightsOn() => PersistentBattleIsBusy || !EnemyStillCannotMove() && DescentEnemyRemains;

    internal void KeepDescentSurvivors() => DescentRules.KeepSurvivors(_profileState, Survivors);
}
