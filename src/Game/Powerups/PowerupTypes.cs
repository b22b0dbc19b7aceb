namespace Game;

/// <summary>What depends on a powerup's type alone.</summary>
public static partial class PowerupTypes
{
    public static string NameKey(PowerupType type) => $"powerup_{Stem(type)}_name";

    public static string DescriptionKey(PowerupType type) => $"powerup_{Stem(type)}_description";

    private static string Stem(PowerupType type) => type == PowerupType.ManaAttunement ? "mana_attunement" : type.ToString().ToLowerInvariant();

    /// <summary>At the shrine, before discounts.</summary>
    public static int Cost(PowerupType type) => type switch
    {
        PowerupType.ManaAttunement or PowerupType.Astute => 100,
        PowerupType.Patience or PowerupType.Stamina or PowerupType.Craftsman => 50,
        PowerupType.Charisma => 200,
        PowerupType.Enlightenment => 150,
        PowerupType.Opportunity => 25,
        PowerupType.Heroic => 300,
        _ => 0,
    };
}
