namespace Game;

/// <summary>
/// Deals a fair army and a few cards for each round, where no shop sells any, and steps over rounds whose boss cannot be played. The
/// program switches it on.
/// </summary>
public static class Dealer
{
    private const int FewestPieces = 6, FewestCards = 3, MostCards = 8;

    /// <summary>In the order in which pieces join.</summary>
    private const string Army = "PPPPNPBPRPNPBR";

    private static readonly HashSet<string> WithoutBoss = [Rounds.ZEZU, Rounds.DANCE_MONARCH];

    public static bool Deals { get; set; }

    public static void Deal(ProfileState profile)
    {
        if (!Deals) return;
        var height = Math.Max(0, Rounds.IndexOf(profile.currentRoundId));
        profile.purchasedFigures = ArmyNotation.Figures(Army[..Math.Min(Army.Length, FewestPieces + height)]);
        profile.remainingFiguresThisRound = null;
        if (profile.deck.Count > 0) return;
        var known = Card.allCards.Where(card => CardHandlers.IsFinished(card.type)).ToList();
        var count = Math.Min(MostCards, FewestCards + height / 3);
        // Another part of the cards comes up in each round.
        profile.deck = [.. Enumerable.Range(0, count).Select(i => known[(height * 5 + i * 7) % known.Count].NewInstance())];
    }

    public static void StepOver(ProfileState profile)
    {
        while (Deals && WithoutBoss.Contains(profile.currentRoundId)) LadderSteps.Advance(profile);
    }
}
