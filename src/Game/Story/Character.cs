namespace Game;

/// <summary>The cast of the campaign. The values are stored in profiles.</summary>
public enum Character
{
    Knight,
    General,
    BloodQueen,
    SilverQueen,
    MelancholicQueen,
    Zezu,
    Divire,
    MimicQueen,
    DanceMonarch,
    Rigatony,
}
