namespace Game;

/// <summary>What the makers may learn about how the game is played, with the player's consent.</summary>
public static partial class FunnelEvents
{
    public static void RoundStarted(string roundId) { }
    public static void RoundEnded(string roundId, GameResultStatus status) { }
    public static void PresentFound(PresentType present) { }
    public static void GiftGiven(Character character, PresentType present, bool fits) { }
    public static void FinaleChosen(Character? companion, int unlocked) { }
    public static void PassAndPlayStarted(string mode, string entry) { }
    public static void PassAndPlayEnded(string mode, string ending, long turns) { }

    public static int UnlockedFinales(StoryState? story) => story == null ? 0 : Enum.GetValues<Character>().Count(story.HasUnlockedFinale);
}
