namespace Game;

/// <summary>Visits a shop as a screen would, and buys whatever it can pay. Tools and tests fill decks and armies with it.</summary>
public static class AutoShopper
{
    public static List<ShopItem> Visit(IShopSession session)
    {
        var bought = new List<ShopItem>();
        foreach (var item in session.GetAvailableItems())
        {
            if (item.price > session.GetAvailableMoney()) continue;
            session.OnPurchase(item);
            session.WithdrawMoney(item.price);
            bought.Add(item);
        }
        return bought;
    }
}
