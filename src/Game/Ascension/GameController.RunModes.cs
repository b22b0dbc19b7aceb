namespace Game;

/// <summary>
/// Where the saved runs reach into a battle. Each member stands at its exact point of the match and does nothing until the runs are
/// built; a campaign battle never needs more.
/// </summary>
public sealed partial class GameController
{
    private int _ascensionActionDepth;

    /// <summary>The battle was restored from a run's save.</summary>
    private bool _ascensionResumed => false;

    public string? ascensionLossReason;

    public bool IsAscension => _profileState.ascension != null;
    public bool IsDescent => _profileState.descent != null;
    public bool HasPersistentBattle => IsAscension || IsDescent;

    private void InitAscensionBattle() { }
    private void InitDescentBattle() { }
    private Task ArriveAtDescentRound() => Task.CompletedTask;
    private void RestoreAscensionEffects() { }
    private void TickAscensionEffects() { }
    private Task PassAscensionTurn() => Task.CompletedTask;
    private Task AscensionTurnEndEffects() => Task.CompletedTask;
    private Task DrawAscensionHandAndSave() => DrawFullHand();
    private bool CheckPersistentBattleEnd() => _gameResult.HasSignal();
    private bool CheckDescentEnd() => _gameResult.HasSignal();
    private void NoteDescentEnemyCannotMove() { }

    /// <summary>A run is won by its own rules, and only while nothing on the board is in flight.</summary>
    private bool PersistentVictoryMustWait() => false;

    private void EndAscensionAction() { }
    public void SaveAscensionBoundary() { }
    private Ascension.ScoreEvent? AscensionBeforeAttack(Figure attacker, Figure victim, bool relocates) => null;
    private void AscensionAward(Ascension.ScoreEvent? score) { }
    private void AscensionRemoved(Figure figure) { }
    private Task AscensionRemovalEffects(Figure figure) => Task.CompletedTask;
    private void PayAscensionInsurance(Figure figure) { }
    private Task AscensionPostCardEffects(Card card) => Task.CompletedTask;
    private void ScoreChessMove(Figure figure, bool captured) { }
    private void PreviewAscensionCaptureAt(BoardPosition? position) { }
    private void RenderAscensionHud() { }
    private void RenderDescentHud() { }
    private void KeepDescentSurvivors(List<Figure> survivors) { }

    /// <summary>A card that is used up leaves the deck that the player owns, too.</summary>
    public void RemoveOwnedSingleUseCard(Card card)
    {
        if (_profileState.deck.Remove(card) || card.ascensionCardId == null) return;
        var owned = _profileState.deck.Find(other => other.ascensionCardId == card.ascensionCardId);
        if (owned != null) _profileState.deck.Remove(owned);
    }
}
