using Engine;
using Game.Ascension;
using Newtonsoft.Json;

namespace Game;

/// <summary>
/// A battle that outlives the program: at every quiet moment it is stored with its run, and it goes on from there. Its end is checked
/// when an action has closed, never in the middle of one.
/// </summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        /// <summary>Actions in progress: a move, a card, a turn that passes.</summary>
        public int actions;

        /// <summary>The battle was restored from a run's save.</summary>
        public bool resumed;

        public bool passing;
        public bool drawing;
        public bool enemyCannotMove;
    }

    private bool PersistentBattleIsBusy => _battle.actions > 0 || _battle.drawing || _battle.removals > 0;

    /// <summary>False when there is nothing to go on with; the round's battle then begins anew.</summary>
    private bool RestoreBattle(string? snapshot, string? chanceThen)
    {
        if (string.IsNullOrEmpty(snapshot) || ReadSnapshot(snapshot) is not { } state) return false;
        RemoveAllFigures();
        _battle.behaviors.Clear();
        if (!BattleRules.IsHero(PlayerSide.Black))
        {
            // A run's enemies have no king, whatever an older one was saved with.
            foreach (var figure in state.figures.Concat(state.figuresAtTheStartOfTheRound))
            {
                if (figure is { side: not PlayerSide.White, type: FigureType.King }) figure.type = FigureType.Queen;
            }
        }
        _gameState = state;
        state.IsPositionInStormCallback = IsPositionInStorm;
        _legalMoveEvaluator = new LegalMoveEvaluator(state);
        if (AscensionSave.ReadChance(chanceThen) is { } chance) Engine.Chance.Rules.State = chance;
        return true;
    }

    private static GameState? ReadSnapshot(string text)
    {
        try
        {
            var state = AscensionSave.Restore(text);
            if (state.ascensionBattle != null) return state;
            Engine.Log.Warning("The saved battle has no record of its run.");
        }
        catch (JsonException error)
        {
            Engine.Log.Warning($"The saved battle cannot be read: {error.Message}");
        }
        return null;
    }

    internal async Task DrawAscensionHandAndSave()
    {
        _battle.drawing = true;
        try { await DrawFullHand(); }
        finally { _battle.drawing = false; }
        CheckPersistentBattleEnd();
        SaveAscensionBoundary();
    }

    internal async Task PassAscensionTurn()
    {
        if (_battle.passing || !BattleGoesOn) return;
        _battle.passing = true;
        try
        {
            await BattleRules.BeforePass();
            if (BattleGoesOn && !CheckPersistentBattleEnd()) await Interactions.LockingUxAsync("Ascension turn transition", ChangePersistentTurn);
        }
        finally
        {
            _battle.passing = false;
        }
        if (!BattleGoesOn) return;
        if (_gameState!.isWhiteTurn) SaveAscensionBoundary();
        else AiStepCancellable().Forget();
    }

    private async Task ChangePersistentTurn()
    {
        var (state, battle) = (_gameState!, _gameState!.ascensionBattle!);
        battle.pendingPassTurn = false;
        if (state.continueCurrentTurn)
        {
            state.continueCurrentTurn = false;
            OnPlayerTurnStart(firstTurn: false, continuation: true);
            return;
        }
        var isLast = battle.turn >= battle.turnLimit;
        if (isLast && BattleRules.LosesWithLastTurn)
        {
            OnWhiteLost("Player turn allowance exhausted", VerdictReason.TurnsOver);
            return;
        }

        _battle.actions++;
        try
        {
            await ChangeSides(state, mayComeBack: !isLast);
            Lifetime.ThrowIfCancellationRequested();
            await AscensionTurnEndEffects();
            if (state.isWhiteTurn) OnPlayerTurnStart(firstTurn: false, continuation: false);
        }
        finally
        {
            EndAscensionAction();
            RenderState(false);
        }
    }

    /// <summary>Closes one action; the last one to close decides and saves.</summary>
    private void EndAscensionAction()
    {
        _battle.actions = Math.Max(0, _battle.actions - 1);
        // An action that the players have walked out of is not over: their file keeps the moment before it.
        if (this.Exists()) BattleRules.OnActionEnded();
    }

    internal void SettleRunBattle()
    {
        CheckPersistentBattleEnd();
        BattleRules.Render();
        if (_battle.actions == 0 && !_gameResult.HasSignal() && (_gameState!.isWhiteTurn || BattleRules.IsHero(PlayerSide.Black))) SaveAscensionBoundary();
    }

    /// <summary>Whether a verdict has fallen, or falls now.</summary>
    private bool CheckPersistentBattleEnd() => BattleRules.CheckEnd();

    /// <summary>Between two people only a move counts after which one's own king is safe; they may make others all the same.</summary>
    private bool HasLegalMove(PlayerSide side) =>
        _gameState!.versusRules ? FilterVersusKingSafety.HasSafeMove(_gameState, side) : _legalMoveEvaluator.HasLegalMove(side);

    public void SaveAscensionBoundary() => BattleRules.Save();

    /// <summary>Nothing that belongs to the last turn is under way.</summary>
    internal bool IsQuiet => !PersistentBattleIsBusy && !_battle.passing;

    internal void SaveProfile() => _profileStateProvider!.SaveProfileState(_profileState);
}
