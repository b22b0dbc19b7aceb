namespace Game;

/// <summary>Steps over rounds whose boss cannot be played yet. The program switches it on.</summary>
public static class Dealer
{
    private static readonly HashSet<string> WithoutBoss = [Rounds.ZEZU];

    public static bool Deals { get; set; }

    public static void StepOver(ProfileState profile)
    {
        while (Deals && WithoutBoss.Contains(profile.currentRoundId)) LadderSteps.Advance(profile);
    }
}
