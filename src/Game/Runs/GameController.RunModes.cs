namespace Game;

/// <summary>Which run a battle belongs to; one of the campaign belongs to none.</summary>
public sealed partial class GameController
{
    public bool IsAscension => _profileState.ascension != null;
    public bool IsDescent => _profileState.descent != null;
    public bool HasPersistentBattle => IsAscension || IsDescent;

    /// <summary>A card that is used up leaves the deck that the player owns, too.</summary>
    public void RemoveOwnedSingleUseCard(Card card)
    {
        if (_profileState.deck.Remove(card) || card.ascensionCardId == null) return;
        var owned = _profileState.deck.Find(other => other.ascensionCardId == card.ascensionCardId);
        if (owned != null) _profileState.deck.Remove(owned);
    }
}
