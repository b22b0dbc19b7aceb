/*
 * Maps each achievement to a fixed text key through a single switch, which MobileAchievements.Ids
 * uses to build its list for the service.
 */
namespace Game;

/// <summary>
/// The keys are written out because they do not always follow the member's name: BloodQueenFinal
/// becomes BLOOD_QUEEN_FINALE. A value without a case gives null instead of throwing, and Ids drops
/// nulls before joining.
/// </summary>
public static class SteamAchievementExtensions
{
    /// <summary>The key under which a platform's service of games knows an achievement.</summary>
    public static string? GetId(this SteamAchievement achievement) => achievement switch
    {
        SteamAchievement.Guard => "GUARD",
        SteamAchievement.GuardStory => "GUARD_STORY",
        SteamAchievement.Commander => "COMMANDER",
        SteamAchievement.CommanderStory => "COMMANDER_STORY",
        SteamAchievement.BloodQueen => "BLOOD_QUEEN",
        SteamAchievement.BloodQueenFinal => "BLOOD_QUEEN_FINALE",
        SteamAchievement.BloodQueenStory => "BLOOD_QUEEN_STORY",
        SteamAchievement.MelancholyQueen => "MELANCHOLY_QUEEN",
        SteamAchievement.MelancholyQueenStory => "MELANCHOLY_QUEEN_STORY",
        SteamAchievement.Zezu => "ZEZU",
        SteamAchievement.ZezuStory => "ZEZU_STORY",
        SteamAchievement.Divire => "DIVIRE",
        SteamAchievement.DivireStory => "DIVIRE_STORY",
        SteamAchievement.Mimic => "MIMIC",
        SteamAchievement.MimicStory => "MIMIC_STORY",
        SteamAchievement.DanceMonarch => "DANCE_MONARCH",
        SteamAchievement.DanceMonarchStory => "DANCE_MONARCH_STORY",
        SteamAchievement.NoScroll => "NO_SCROLL",
        _ => null,
    };
}
