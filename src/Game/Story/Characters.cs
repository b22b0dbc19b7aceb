namespace Game.Story;

/// <summary>Who waits for the player in which round.</summary>
public static partial class Characters
{
    public static Character? CharacterForRound(string? roundId) => roundId switch
    {
        Rounds.INTRO => Character.Knight,
        Rounds.GENERAL => Character.General,
        Rounds.VAMPIRE or Rounds.BLOOD_QUEEN_FINAL => Character.BloodQueen,
        Rounds.MELANCHOLY => Character.MelancholicQueen,
        Rounds.ZEZU => Character.Zezu,
        Rounds.DIVIRE => Character.Divire,
        Rounds.MIMIC_QUEEN => Character.MimicQueen,
        Rounds.DANCE_MONARCH => Character.DanceMonarch,
        _ => null,
    };
}
