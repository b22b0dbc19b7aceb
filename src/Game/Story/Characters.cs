/*
 * Tells which character hosts a round by its id, or null when the id is null or not listed, so
 * callers must cope with having no host.
 */
using Engine;

namespace Game.Story;

/// <summary>The cast: who waits in which round, under which names, with which face and music.</summary>
public static partial class Characters
{
    public static Character? CharacterForRound(string? roundId) => roundId switch
    {
        Rounds.INTRO or "Knight" => Character.Knight,
        Rounds.GENERAL => Character.General,
        Rounds.VAMPIRE or Rounds.BLOOD_QUEEN_FINAL => Character.BloodQueen,
        Rounds.MELANCHOLY => Character.MelancholicQueen,
        Rounds.ZEZU => Character.Zezu,
        Rounds.DIVIRE => Character.Divire,
        Rounds.MIMIC_QUEEN => Character.MimicQueen,
        Rounds.DANCE_MONARCH => Character.DanceMonarch,
        "Endless" => RandomCharacter(),
        _ => null,
    };

    /// <summary>
    /// Draws anew on each call, so asking twice about the "Endless" round can give two different
    /// characters.
    /// </summary>
    public static Character RandomCharacter() => Chance.Rules.Pick(Enum.GetValues<Character>());
}
