namespace Game.Story;

/// <summary>
/// How far a character's story can go: five chapters that open one after another as affection grows, then, for most, a choice to let
/// the player pass without a battle.
/// </summary>
public sealed record CharacterRoute(Character Character, string[] Chapters, string Finale, string? PreSkip, string? Skip, SteamAchievement Achievement)
{
    private const int AffectionForEachChapter = 2;

    /// <summary>How many victories over the character each chapter waits for; the Blood Queen does not count hers.</summary>
    private static readonly int[] VictoryGates = [-1, 0, 2, 4, 6];

    private static readonly CharacterRoute[] All =
    [
        Route(Character.Knight, "Guard_Route", ["Hobby", "Memory_I", "Memory_II", "Dream", "Like"], "Guard_Intro", SteamAchievement.GuardStory),
        Route(Character.General, "Commander_Route", ["Hobby", "Memory_I", "Memory_II", "Want", "Like"], "Com_Intro", SteamAchievement.CommanderStory),
        Route(Character.BloodQueen, "Blood_Queen_M_Route", ["Hobby", "Memory_I", "Memory_II", "Want", "Like"], null, SteamAchievement.BloodQueenStory),
        Route(Character.MelancholicQueen, "Melancholy_Queen_Route", ["Hobby", "Dalmatians", "Laundry", "Want", "Like"], "Melancholy_Queen_Intro", SteamAchievement.MelancholyQueenStory),
        Route(Character.Zezu, "Zezu_Route", ["Hobby", "Memory_I", "Memory_II", "Memory_Want", "Memory_Like"], "Zezu_Intro", SteamAchievement.ZezuStory),
        Route(Character.Divire, "Divire_Route", ["Hobby", "Memory_I", "Memory_II", "Want", "Like"], "Divire_Intro", SteamAchievement.DivireStory),
        Route(Character.MimicQueen, "Mimic_Route", ["Hobby", "Memory_I", "Memory_II", "Memory_Want", "Memory_Like"], "Mimic_Intro", SteamAchievement.MimicStory),
        Route(Character.DanceMonarch, "Monarch_Route", ["Hobby", "Memory_I", "Memory_II", "Want", "Like"], "Monarch_Intro", SteamAchievement.DanceMonarchStory),
    ];

    private static CharacterRoute Route(Character character, string stem, string[] chapters, string? intro, SteamAchievement achievement) => new(
        character, [.. chapters.Select(chapter => $"{stem}_{chapter}")], $"{stem}_Final",
        intro == null ? null : $"{intro}_Pre_Skip", intro == null ? null : $"{intro}_Skip", achievement);

    public static CharacterRoute? Of(Character? character) => Array.Find(All, route => route.Character == character);

    public static CharacterRoute? WithFinale(string node) => Array.Find(All, route => route.Finale == node);

    /// <summary>The next conversation of this story, or none until affection has grown.</summary>
    public string? Next(StoryState story, float affection, int victories)
    {
        for (var i = 0; i < Chapters.Length; i++)
        {
            var waits = affection < (i + 1) * AffectionForEachChapter || Character != Character.BloodQueen && victories <= VictoryGates[i];
            if (!waits && !story.Contains(Chapters[i])) return Chapters[i];
        }
        if (!story.Contains(PreSkip)) return story.Contains(Chapters[^1]) ? PreSkip : null;
        return story.Contains(Skip) ? null : Skip;
    }
}
