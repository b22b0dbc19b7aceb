namespace Game;

/// <summary>One offer of a run's shop, as the run's file keeps it: a card, a figure or a powerup.</summary>
public sealed class DescentShopOffer
{
    public string id = "";
    public string title = "";
    public int price;
    public Card? card;
    public Figure? figure;
    public PowerupType? powerup;

    public static DescentShopOffer FromItem(ShopItem item) => new()
    {
        id = item.id,
        title = item.title,
        price = item.price,
        card = item.data as Card,
        figure = item.data as Figure,
        powerup = item.data as PowerupType?,
    };

    public ShopItem ToItem()
    {
        var icon = card != null ? CardTypes.CardSprite(card.type) : figure != null ? Assets.Figure(figure.type, PlayerSide.White) : null;
        return new ShopItem(id, title, (object?)card ?? (object?)figure ?? powerup, icon, price, null, false);
    }
}

/// <summary>
/// The stock of an open shop. It is kept with the run, or with the campaign's stop, so that leaving the game and coming back shows the
/// same offers; elsewhere shops draw anew.
/// </summary>
public static class DescentShop
{
    public static List<ShopItem> Stock(ProfileState profile, Func<List<ShopItem>> generate)
    {
        if (profile.descent is not { } run)
        {
            if (profile.stop is not { } stop) return generate();
            var opens = stop.shopOffers == null;
            var stock = stop.Stock(generate);
            if (opens) Keep(profile);
            return stock;
        }
        if (run.shopOffers == null)
        {
            run.shopOffers = generate().ConvertAll(DescentShopOffer.FromItem);
            DescentSave.Write(profile);
        }
        return run.shopOffers.ConvertAll(offer => offer.ToItem());
    }

    public static void Purchased(ProfileState profile, ShopItem item)
    {
        profile.descent?.shopOffers?.RemoveAll(offer => offer.id == item.id);
        profile.stop?.soldOffers.Add(item.id);
    }

    public static void Rerolled(ProfileState profile)
    {
        profile.stop?.Restocked();
        if (profile.descent is not { } run) return;
        run.shopOffers = null;
        run.shopRerolls++;
    }

    /// <summary>Stores what has been paid and bought. What stands in no stop of a campaign is stored by whoever opened the shop.</summary>
    public static void Keep(ProfileState profile)
    {
        if (profile.descent != null) DescentSave.Write(profile);
        else if (profile.stop != null) ProfileStateProviderFactory.CreateProvider().SaveProfileState(profile);
    }

    public static void Clear(ProfileState profile)
    {
        profile.descent!.shopOffers = null;
        profile.descent.shopRerolls = 0;
    }
}
