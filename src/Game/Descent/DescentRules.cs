namespace Game;

/// <summary>The rules of a Descent run that need no battle.</summary>
public static partial class DescentRules
{
    /// <summary>A battle that takes longer is lost. The explanation of how to lose names the number, too.</summary>
    public const int TurnLimit = 40;

    /// <summary>How many cards one visit to the altar takes, and what it pays for each.</summary>
    public const int SacrificeLimit = 2;
    public const int SacrificeMana = 3;

    /// <summary>The pieces of a back rank from file a to h.</summary>
    private static readonly FigureType[] BackRank =
    [
        FigureType.Rook, FigureType.Knight, FigureType.Bishop, FigureType.Queen, FigureType.King, FigureType.Bishop, FigureType.Knight, FigureType.Rook,
    ];

    /// <summary>With the one that is being played.</summary>
    public static int TurnsRemaining(int turn) => Math.Max(0, TurnLimit + 1 - turn);

    /// <summary>File by file, each piece before its pawn.</summary>
    public static List<Figure> StartingArmy() =>
    [
        .. BackRank.SelectMany((type, x) => new[]
        {
            new Figure(type, PlayerSide.White, new BoardPosition(x, 0)),
            new Figure(FigureType.Pawn, PlayerSide.White, new BoardPosition(x, 1)),
        }),
    ];

    /// <summary>Whether a square of the starting army is free for a new figure; the king's does not count.</summary>
    public static bool HasFigureVacancy(ProfileState profile) => StartingArmy().Exists(figure =>
        figure.type != FigureType.King && !profile.purchasedFigures.Exists(owned => owned.initialPosition == figure.initialPosition));

    public static DescentPhase AfterVictory(int round) => round % 5 == 0 ? DescentPhase.Sacrifice : DescentPhase.Cards;

    public static DescentPhase AfterShop(int round, DescentPhase phase, bool hasFigureVacancy) => phase switch
    {
        DescentPhase.Sacrifice => DescentPhase.Cards,
        DescentPhase.Cards when round % 3 == 0 && hasFigureVacancy => DescentPhase.Figures,
        _ => DescentPhase.Battle,
    };

    /// <summary>Burns cards of the deck for mana, for good. False, and nothing changed, when the altar does not take them.</summary>
    public static bool Sacrifice(ProfileState profile, IReadOnlyCollection<Card> cards)
    {
        if (profile.descent is not { phase: DescentPhase.Sacrifice } run) return false;
        if (cards.Count == 0 || cards.Count > SacrificeLimit - run.sacrificedCards || cards.Distinct().Count() < cards.Count) return false;
        if (!cards.All(profile.deck.Contains)) return false;
        foreach (var card in cards) profile.deck.Remove(card);
        run.sacrificedCards += cards.Count;
        profile.storedMana += SacrificeMana * cards.Count;
        DescentSave.Write(profile);
        return true;
    }

    /// <summary>Makes these figures, as they are now, the run's army.</summary>
    public static void KeepSurvivors(ProfileState profile, List<Figure> survivors)
    {
        profile.purchasedFigures = survivors.ConvertAll(figure => figure.CloneForNextRound(true));
        profile.remainingFiguresThisRound = null;
        foreach (var figure in StartingArmy()) profile.purchasedItems.Remove(ItemId(figure));
        foreach (var figure in profile.purchasedFigures) profile.purchasedItems.Add(ItemId(figure));
    }

    private static string ItemId(Figure figure) => $"{figure.initialPosition.ToFen()}_{figure.initialType.ToString().ToLowerInvariant()}";
}
