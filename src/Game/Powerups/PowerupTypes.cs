namespace Game;

/// <summary>What depends on a powerup's type alone.</summary>
public static partial class PowerupTypes
{
    public static string NameKey(PowerupType type) => $"powerup_{Stem(type)}_name";

    public static string DescriptionKey(PowerupType type) => $"powerup_{Stem(type)}_description";

    private static string Stem(PowerupType type) => type == PowerupType.ManaAttunement ? "mana_attunement" : type.ToString().ToLowerInvariant();
}
