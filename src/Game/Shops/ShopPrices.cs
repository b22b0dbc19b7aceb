namespace Game;

internal static class ShopPrices
{
    /// <summary>In single precision, with halves to the even number: saved offers hold what this gives.</summary>
    public static int Discounted(int basePrice, PowerupManager? powerups) => (int)MathF.Round((powerups?.GetShopPriceMultiplier() ?? 1) * basePrice);
}
