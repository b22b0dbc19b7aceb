using Engine;

namespace Game;

/// <summary>The cards on offer: three that the player can use, and may soon be able to pay.</summary>
public sealed partial class GameShopSession
{
    private const int MostCopies = 5;

    private void AddCards(List<ShopItem> items)
    {
        var lacksPawns = GameArguments.gameMode == GameArguments.Mode.Story && Owned(Pawns) == 0;
        if (lacksPawns) Log.Message("[SHOP] Player has not purchased any pawns yet - filtering pawn-locked cards");

        bool IsOffered(Card card)
        {
            if (!allowDuplicateCards && profileState.purchasedItems.Contains(card.type.ToString())) return false;
            if (!IsReasonable(PriceOf(card)) || IsOversaturated(card.type)) return false;
            if (!lacksPawns || !CardTypes.WaitsForPawns(card.type)) return true;
            Log.Message($"[SHOP] Filtering out {card.type} - requires pawn purchase first");
            return false;
        }

        // What the deck already holds comes up more often, so that a deck can be built towards something.
        items.AddRange(Card.allCards.Where(IsOffered)
            .OrderBy(card => Chance.Rules.Float() / (1 + 0.25f * Copies(card.type)))
            .Take(OfferedCards)
            .Select(card => new ShopItem(card.type.ToString(), card.name, card.NewInstance(), CardTypes.CardSprite(card.type), PriceOf(card), null, false))
            .OrderBy(item => item.price));
    }

    private int PriceOf(Card card) => ApplyDiscount(CardTypes.ShopPrice(card.type));

    private int Copies(CardType type) => profileState.deck.Count(card => card.type == type);

    private bool IsOversaturated(CardType type) => Copies(type) >= (CardTypes.Unique(type) ? 1 : MostCopies);

    /// <summary>Dear cards are shown to those who could buy them some day soon.</summary>
    private bool IsReasonable(int price) => !HotseatRules.OverOpeningBudget(profileState, price) && price switch
    {
        < 5 => true,
        <= 20 => profileState.storedMana > 3,
        _ => profileState.storedMana >= 20,
    };
}
