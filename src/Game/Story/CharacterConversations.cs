namespace Game.Story;

/// <summary>The conversations around a character's rounds, by the names that scripts and profiles know.</summary>
/// <param name="Offer">Before a round, while the player holds presents and one of them may still fit.</param>
/// <param name="Victories">One after each victory of the player.</param>
public sealed record CharacterConversations(Character Character, string FirstMeeting, string Offer, string[] Victories, string Present, string WrongPresent)
{
    private static readonly CharacterConversations[] All =
    [
        Of(Character.Knight, "Guard", "Intro_1", "Victory_1"),
        Of(Character.General, "Com", "Intro_1", "Victory_1"),
        Of(Character.BloodQueen, "Blood_Queen", "Intro_1", "Victory_1", "Route_Cards", "Route_Loop", "Route_Exit"),
        Of(Character.MelancholicQueen, "Melancholy_Queen", "Intro_1", "Victory_1"),
        Of(Character.Zezu, "Zezu", "Intro_1", "Victory"),
        Of(Character.Divire, "Divire", "Intro", "Victory"),
        Of(Character.MimicQueen, "Mimic", "Intro_1", "Victory_1"),
        Of(Character.DanceMonarch, "Monarch", "Intro", "Victory_1"),
    ];

    private static CharacterConversations Of(Character character, string stem, string meeting, params string[] victories) => new(
        character, $"{stem}_{meeting}", $"{stem}_PresentOrLeave", [.. victories.Select(victory => $"{stem}_{victory}")], $"{stem}_Present", $"{stem}_WrongPresent");

    public static CharacterConversations? Of(Character? character) => Array.Find(All, conversations => conversations.Character == character);
}
