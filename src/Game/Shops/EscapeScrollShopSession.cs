namespace Game;

/// <summary>A visit to the shrine once the story knows a way out: it gives the scroll that ends the ladder.</summary>
public sealed class EscapeScrollShopSession(ProfileState profileState) : IShopSession
{
    /// <summary>Marks an item as the scroll.</summary>
    public sealed class EscapeScroll;

    public List<ShopItem> GetAvailableItems() =>
        [new ShopItem("scroll_of_escape", Localization.GetString("scroll_of_escape_title"), new EscapeScroll(), null, 0, null, false)];

    public void OnPurchase(ShopItem item)
    {
        profileState.readyToLeave = true;
        // The altar stays empty: nobody who comes back to it finds another offer.
        profileState.stop?.shopOffers = [];
        DescentShop.Keep(profileState);
    }

    public int GetAvailableMoney() => profileState.storedMana;

    public void WithdrawMoney(int amount) { }
}
