namespace Game;

/// <summary>Lasting favours bought at the shrine.</summary>
public enum PowerupType
{
    ManaAttunement = 0,
    Patience = 1,
    Stamina = 2,
    Charisma = 3,
    Enlightenment = 4,
    Astute = 5,
    Opportunity = 6,
    Craftsman = 7,
    Heroic = 8,
}
