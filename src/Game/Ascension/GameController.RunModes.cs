namespace Game;

/// <summary>
/// Where the saved runs reach into a battle. Each member stands at its exact point of the match and does nothing until the runs are
/// built; a campaign battle never needs more.
/// </summary>
public sealed partial class GameController
{
    public string? ascensionLossReason;

    public bool IsAscension => _profileState.ascension != null;
    public bool IsDescent => _profileState.descent != null;
    public bool HasPersistentBattle => IsAscension || IsDescent;

    private void InitAscensionBattle() { }
    private Ascension.ScoreEvent? AscensionBeforeAttack(Figure attacker, Figure victim, bool relocates) => null;
    private void AscensionAward(Ascension.ScoreEvent? score) { }
    private void AscensionRemoved(Figure figure) { }
    private void ScoreChessMove(Figure figure, bool captured) { }
    private void PreviewAscensionCaptureAt(BoardPosition? position) { }
    private void RenderAscensionHud() { }

    /// <summary>A card that is used up leaves the deck that the player owns, too.</summary>
    public void RemoveOwnedSingleUseCard(Card card)
    {
        if (_profileState.deck.Remove(card) || card.ascensionCardId == null) return;
        var owned = _profileState.deck.Find(other => other.ascensionCardId == card.ascensionCardId);
        if (owned != null) _profileState.deck.Remove(owned);
    }
}
