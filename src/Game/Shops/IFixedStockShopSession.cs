namespace Game;

/// <summary>
/// A visit whose offers stay in their places when they are bought, and which pays and saves by itself: the screen asks it to buy or to
/// restock instead of telling it.
/// </summary>
public interface IFixedStockShopSession : IShopSession
{
    /// <summary>Sells figures; otherwise cards.</summary>
    bool Figures { get; }

    /// <summary>What leaving leads to.</summary>
    string ContinueLabel { get; }

    string ProgressLabel { get; }

    int RestockPrice { get; }

    bool TryPurchase(ShopItem item);

    bool TryRestock();

    string Describe(ShopItem item);

    bool HasDeck { get; }

    void ShowDeck(Action closed);
}
