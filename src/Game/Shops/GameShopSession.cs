namespace Game;

/// <summary>A visit to the figure shop or the card shop. Its prices and ids are stored with the profile and decide what comes next.</summary>
public sealed partial class GameShopSession(
    ProfileState profileState,
    PowerupManager? powerupManager,
    bool allowFigurePurchase,
    bool allowDuplicateCards,
    bool allowCardPurchase) : IShopSession
{
    private const int OfferedCards = 3;

    private bool _purchasePending;

    private bool IsDescent => profileState.descent != null;

    /// <summary>In a run's figure shop each bought figure is replaced at once, and new offers cost nothing.</summary>
    public bool AutoRestockFigures => IsDescent && allowFigurePurchase && !allowCardPurchase;

    public int ApplyDiscount(int basePrice) => ShopPrices.Discounted(basePrice, powerupManager);

    public int GetAvailableMoney() => profileState.storedMana;

    public List<ShopItem> GetAvailableItems()
    {
        if (AutoRestockFigures && profileState.descent!.shopOffers is { Count: 0 } && DescentRules.HasFigureVacancy(profileState))
        {
            profileState.descent.shopOffers = null;
        }
        return DescentShop.Stock(profileState, GenerateItems);
    }

    public List<ShopItem> GenerateItems()
    {
        var items = new List<ShopItem>();
        if (allowFigurePurchase) AddFigures(items);
        if (allowCardPurchase) AddCards(items);
        return AutoRestockFigures ? [.. items.Take(3)] : items;
    }

    public void OnPurchase(ShopItem item)
    {
        _purchasePending = true;
        var place = profileState.descent?.shopOffers?.FindIndex(offer => offer.id == item.id) ?? -1;
        DescentShop.Purchased(profileState, item);
        profileState.purchasedItems.Add(item.id);
        if (item.data is Figure figure)
        {
            Logging.Lifecycle($"Purchased figure {figure}");
            profileState.purchasedFigures.RemoveAll(owned =>
                IsDescent ? owned.initialPosition == figure.initialPosition : owned.position == figure.position);
            profileState.purchasedFigures.Add(figure);
            if (AutoRestockFigures && place >= 0) Replace(figure, place);
        }
        else if (item.data is Card card)
        {
            Logging.Lifecycle($"Purchased card {card}");
            profileState.deck.Add(card);
        }
    }

    public void WithdrawMoney(int amount)
    {
        var restocks = !_purchasePending;
        if (restocks && AutoRestockFigures) return;
        _purchasePending = false;
        profileState.storedMana -= amount;
        if (restocks) DescentShop.Rerolled(profileState);
        DescentShop.Keep(profileState);
    }

    public bool IsSold(ShopItem item) => profileState.stop?.soldOffers.Contains(item.id) == true;

    /// <summary>Puts a new figure, of the same kind if there is one, where the bought one stood.</summary>
    private void Replace(Figure bought, int place)
    {
        var offers = profileState.descent!.shopOffers!;
        var fresh = GenerateItems().FindAll(item => !offers.Exists(offer => offer.id == item.id));
        if (fresh.Count == 0) return;
        var next = fresh.Find(item => Kind(((Figure)item.data!).type) == Kind(bought.type)) ?? fresh[0];
        offers.Insert(Math.Min(place, offers.Count), DescentShopOffer.FromItem(next));
    }

    private static FigureType Kind(FigureType type) => type == FigureType.Bishop ? FigureType.Knight : type;
}
