using Engine;

namespace Game;

/// <summary>A visit to the shrine, which has one lasting favour to sell.</summary>
public sealed class PowerupShopSession(ProfileState profileState, PowerupManager? powerupManager) : IShopSession
{
    public List<ShopItem> GetAvailableItems() => DescentShop.Stock(profileState, GenerateItems).FindAll(item => profileState.stop?.soldOffers.Contains(item.id) != true);

    public int ApplyDiscount(int basePrice) => ShopPrices.Discounted(basePrice, powerupManager);

    public List<ShopItem> GenerateItems()
    {
        var candidates = Enum.GetValues<PowerupType>().Except(profileState.unlockedPowerups).Where(IsOfUse).ToList();
        if (candidates.Count == 0) return [];
        var type = Chance.Rules.Pick(candidates);
        Logging.Lifecycle($"PowerupShopSession offering: {type}");
        return [new ShopItem($"powerup_{type}", Localization.GetString(PowerupTypes.NameKey(type)), type, null, ApplyDiscount(PowerupTypes.Cost(type)), null, false)];
    }

    /// <summary>Where the whole army returns anyway, nobody needs to be called back, and no promotion survives.</summary>
    private bool IsOfUse(PowerupType type) => type switch
    {
        PowerupType.Charisma => !DifficultyExtensions.FiguresRespawn(profileState.difficulty),
        PowerupType.Heroic => !DifficultyExtensions.FiguresRespawn(profileState.difficulty) && profileState.descent == null,
        _ => true,
    };

    public void OnPurchase(ShopItem item)
    {
        DescentShop.Purchased(profileState, item);
        if (item.data is not PowerupType type || profileState.unlockedPowerups.Contains(type)) return;
        profileState.unlockedPowerups.Add(type);
        Logging.Info($"Purchased powerup: {type}");
    }

    public int GetAvailableMoney() => profileState.storedMana;

    public void WithdrawMoney(int amount)
    {
        profileState.storedMana = Math.Max(0, profileState.storedMana - amount);
        DescentShop.Keep(profileState);
    }
}
