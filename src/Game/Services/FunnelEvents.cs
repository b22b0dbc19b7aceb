/*
 * Turns moments of play into named events with key and value pairs and passes them to
 * AnalyticsSinks.Log. Enum values go through Id, and characters through CharacterId first, so that
 * the names sent stay in one lower-case style. The class keeps no state between calls.
 */
using System.Text;
using Orrinvale;

namespace Game.Analytics;

/// <summary>What the makers may learn about how far players get, with the player's consent.</summary>
public static class FunnelEvents
{
    /// <summary>
    /// UnlockedFinales counts over this list alone, so its result lies between 0 and 8; a character
    /// missing here is not counted.
    /// </summary>
    private static readonly Character[] Finales =
    [
        Character.Knight, Character.General, Character.BloodQueen, Character.MelancholicQueen,
        Character.Zezu, Character.Divire, Character.MimicQueen, Character.DanceMonarch,
    ];

    public static void RoundStarted(string roundId) => AnalyticsSinks.Log("level_start", ("level_name", roundId));

    /// <summary>A round that was passed over is neither won nor lost.</summary>
    public static void RoundEnded(string roundId, GameResultStatus status)
    {
        if (status == GameResultStatus.Skip) return;
        var won = status == GameResultStatus.Victory;
        // Every status that gets this far and is not Victory is sent as a loss, with success 0.
        AnalyticsSinks.Log("level_end", ("level_name", roundId), ("success", won ? 1L : 0L), ("outcome", won ? "win" : "loss"));
        // The tutorial event comes in addition to level_end, and only for a won Intro.
        if (won && roundId == "Intro") AnalyticsSinks.Log("tutorial_complete");
    }

    public static void PresentFound(PresentType present) => AnalyticsSinks.Log("present_found", ("present", Id(present.ToString())));

    public static void GiftGiven(Character character, PresentType present, bool fits) =>
        AnalyticsSinks.Log("gift_given", ("character", CharacterId(character)), ("present", Id(present.ToString())), ("fits", fits ? "yes" : "no"));

    /// <summary>
    /// No companion is sent as "none", so the parameter is present in either case.
    /// </summary>
    public static void FinaleChosen(Character? companion, int unlocked) =>
        AnalyticsSinks.Log("finale_choice", ("companion", companion is { } chosen ? CharacterId(chosen) : "none"), ("unlocked", (long)unlocked));

    public static void PassAndPlayStarted(string mode, string entry) => AnalyticsSinks.Log("pass_and_play_start", ("mode", mode), ("entry", entry));

    public static void PassAndPlayEnded(string mode, string ending, long turns) =>
        AnalyticsSinks.Log("pass_and_play_end", ("mode", mode), ("ending", ending), ("turns", turns));

    public static int UnlockedFinales(StoryState? story) => story == null ? 0 : Finales.Count(story.HasUnlockedFinale);

    /// <summary>Three characters have gone by other names since the first events were counted.</summary>
    private static string CharacterId(Character character) => character switch
    {
        Character.Knight => "guard",
        Character.General => "commander",
        Character.MelancholicQueen => "melancholy_queen",
        _ => Id(character.ToString()),
    };

    /// <summary>DogTranslator becomes dog_translator, and a run of capitals stays one word.</summary>
    public static string Id(string name)
    {
        var id = new StringBuilder();
        for (var i = 0; i < name.Length; i++)
        {
            // A capital begins a word if the character before it is not a capital, or if a small
            // letter follows it. In MimicHPBar, H follows c and gets an underscore, P stands
            // between capitals and gets none, and B comes before a: mimic_hp_bar. The first letter
            // never gets one.
            var beginsWord = char.IsAsciiLetterUpper(name[i]) && i > 0
                && (!char.IsAsciiLetterUpper(name[i - 1]) || i + 1 < name.Length && char.IsAsciiLetterLower(name[i + 1]));
            if (beginsWord) id.Append('_');
            id.Append(char.ToLowerInvariant(name[i]));
        }
        return id.ToString();
    }
}
