/*
 * Lists the achievements that a profile collects; a new member also needs a key in GetId, or
 * reports leave it out.
 */
namespace Game;

/// <summary>What a profile can be proud of.</summary>
public enum SteamAchievement
{
    Guard = 0,
    GuardStory = 1,
    Commander = 2,
    CommanderStory = 3,
    BloodQueen = 4,
    BloodQueenFinal = 5,
    BloodQueenStory = 6,
    MelancholyQueen = 7,
    MelancholyQueenStory = 8,
    Zezu = 9,
    ZezuStory = 10,
    Divire = 11,
    DivireStory = 12,
    Mimic = 13,
    MimicStory = 14,
    DanceMonarch = 15,
    DanceMonarchStory = 16,
    NoScroll = 17,
}
