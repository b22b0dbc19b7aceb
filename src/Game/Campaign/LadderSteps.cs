namespace Game;

/// <summary>How a profile moves along the ladder of rounds.</summary>
public static class LadderSteps
{
    /// <summary>The furthest round only ever grows; jumps and new runs leave it alone.</summary>
    public static void Advance(ProfileState profile)
    {
        if (Rounds.NextRound(profile.currentRoundId) is not { } next) return;
        profile.currentRoundId = next;
        if (Rounds.IndexOf(next) > Rounds.IndexOf(profile.maxAchievedRoundId)) profile.maxAchievedRoundId = next;
    }

    /// <summary>A new run: cards are gone, bought figures stay.</summary>
    public static void Reset(ProfileState profile)
    {
        profile.currentRoundId = Rounds.firstRound;
        profile.remainingFiguresThisRound = null;
        profile.deck.Clear();
        profile.purchasedItems.RemoveWhere(id => !StoryMode.IsFigureItem(id));
        Logging.Info("Cleared player deck and card purchases for new game (keeping figures)");
    }
}
