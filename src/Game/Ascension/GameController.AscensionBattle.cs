using Game.Ascension;

namespace Game;

/// <summary>An Ascension battle: it is won by a score before the turns run out, and lost with the army.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        /// <summary>Awards that a Standard Bearer has doubled: the next quiet moment asks whether one is still there.</summary>
        public readonly List<ScoreEvent> supportAwards = [];

        public string? lossReason;

        /// <summary>What the capture under the dragged piece would score.</summary>
        public int? previewPoints;
    }

    /// <summary>Why the last battle was lost.</summary>
    public string? ascensionLossReason => _battle.lossReason;

    public RunState? AscensionRun => _profileState.ascension;

    internal void InitAscensionBattle()
    {
        if (AscensionRun is not { } run) return;
        _battle.resumed = RestoreBattle(run.battleSnapshot, run.randomState);
        if (!_battle.resumed)
        {
            Engine.Chance.Rules.Seed(unchecked(run.seed ^ run.round * 104729 ^ (int)run.tier * 7919));
            _gameState!.ascensionBattle = new BattleState { target = Rules.Target(run.round, run.tier), turnLimit = Rules.TurnLimit(run.tier) };
        }
        _gameState!.megapieceHealth = -1;
        _ascensionHud ??= AscensionHud.Create(this);
        _ascensionHud.Show(true);
    }

    /// <summary>Losing the army counts before reaching the score.</summary>
    internal bool CheckAscensionEnd()
    {
        if (!BattleGoesOn || PersistentBattleIsBusy) return _gameResult.HasSignal();
        var (state, battle) = (_gameState!, _gameState!.ascensionBattle!);
        RevokeSupport(state, battle);
        var army = ArmyNow;
        if (!army.Exists(figure => figure.type == FigureType.King)) OnWhiteLost("The army was lost", VerdictReason.KingLost);
        else if (army.Count < 2) OnWhiteLost("The army was lost", VerdictReason.ArmyLost);
        else if (battle.score >= battle.target) OnWhiteVictory();
        else if (!state.figures.Exists(figure => figure.side != PlayerSide.White && figure.ascensionEnemyId is { } enemy && !battle.rewardedEnemies.Contains(enemy)))
        {
            OnWhiteLost("All enemies removed below the score target", VerdictReason.ScoreMissed);
        }
        // Whoever has just moved is judged only after the answer.
        else if (state.isWhiteTurn && !battle.pendingPassTurn && !HasLegalMove(PlayerSide.White) && !state.hand.Exists(FreesThePlayer))
        {
            OnWhiteLost("No legal move or playable card", VerdictReason.NoMove);
        }
        return _gameResult.HasSignal();
    }

    internal bool ScoreIsMissing => PersistentBattleIsBusy || _gameState!.ascensionBattle!.score < _gameState.ascensionBattle.target;

    private bool FreesThePlayer(Card card) =>
        (Rules.ChangesPositionOrMoves(card.type) || card.type == CardType.EnergyDrink) && Offers(card);

    /// <summary>A bearer that has fallen in the same action takes its half of the points along.</summary>
    private void RevokeSupport(GameState state, BattleState battle)
    {
        foreach (var award in _battle.supportAwards)
        {
            var stands = award.supporters.Exists(figure => state.figures.Contains(figure) && figure.side == PlayerSide.White
                && !figure.qualifiers.Contains(FigureQualifier.Frozen) && Scoring.Adjacent(figure.position, award.end));
            if (!stands) battle.score -= award.points / 2;
        }
        _battle.supportAwards.Clear();
    }
}
