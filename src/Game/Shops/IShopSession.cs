namespace Game;

/// <summary>
/// One visit to a shop: what it offers, and what a purchase changes in the profile. A screen asks for the stock once for each visit
/// and each restock, because every call draws anew; it pays for a purchase right after it.
/// </summary>
public interface IShopSession
{
    List<ShopItem> GetAvailableItems();

    void OnPurchase(ShopItem item);

    int GetAvailableMoney();

    /// <summary>Takes the price of what was just bought or, without a purchase before it, of a restock.</summary>
    void WithdrawMoney(int amount);

    /// <summary>Whether an offer was bought earlier and still shows its empty stand.</summary>
    bool IsSold(ShopItem item) => false;
}
