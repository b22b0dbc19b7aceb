namespace Game.Story;

/// <summary>The conversations around a character's rounds, by the names that scripts and profiles know.</summary>
/// <param name="Offer">Before a round, while the player holds presents and one of them may still fit.</param>
/// <param name="Victories">One after each victory of the player.</param>
public sealed record CharacterConversations(Character Character, string FirstMeeting, string Offer, string[] Victories, string Present, string WrongPresent)
{
    private static readonly CharacterConversations[] All =
    [
        Of(Character.Knight, "Guard", "Guard_Intro_1", "Guard_Victory_1"),
        Of(Character.General, "Com", "Com_Intro_1", "Com_Victory_1"),
        Of(Character.BloodQueen, "Blood_Queen", "Blood_Queen_Intro_1", "Blood_Queen_Victory_1", "Blood_Queen_Route_Cards", "Blood_Queen_Route_Loop", "Blood_Queen_Route_Exit"),
        Of(Character.MelancholicQueen, "Melancholy_Queen", "Melancholy_Queen_Intro_1", "Melancholy_Queen_Victory_1"),
        Of(Character.Zezu, "Zezu", "Zezu_Intro_1", "Zezu_Victory"),
        Of(Character.Divire, "Divire", "Divire_Intro", "Divire_Victory"),
        Of(Character.MimicQueen, "Mimic", "Mimic_Intro_1", "Mimic_Victory_1"),
        Of(Character.DanceMonarch, "Monarch", "Monarch_Intro", "Monarch_Victory_1"),
    ];

    private static CharacterConversations Of(Character character, string stem, string firstMeeting, params string[] victories) =>
        new(character, firstMeeting, $"{stem}_PresentOrLeave", victories, $"{stem}_Present", $"{stem}_WrongPresent");

    public static CharacterConversations? Of(Character? character) => Array.Find(All, conversations => conversations.Character == character);
}
