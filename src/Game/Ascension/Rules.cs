using static Game.FigureType;

namespace Game.Ascension;

/// <summary>What is fixed in an Ascension run: 24 battles for points, at one of six ranks.</summary>
public static class Rules
{
    public const int RoundCount = 24;

    public static readonly IReadOnlyList<double> Multipliers = [1, 1.15, 1.3, 1.5, 1.75, 2];

    private const int FirstArmoredRound = 9;

    public static string Name(Tier tier) => Localization.GetString($"ascension_tier_{tier.ToString().ToLowerInvariant()}");

    // The perks' own table answers.
    public static string Name(Flavour flavour) => Flavours.Name(flavour);

    public static int Price(Flavour flavour) => Flavours.Price(flavour);

    public static string Description(Flavour flavour) => Flavours.Description(flavour);

    public static bool Eligible(Flavour flavour, FigureType type) => Flavours.Eligible(flavour, type);

    public static List<Flavour> Eligible(FigureType type) => Flavours.Eligible(type);

    /// <summary>The score that a battle has to reach.</summary>
    public static int Target(int round, Tier tier) => (int)Math.Ceiling(Math.Pow(1.18, round - 1) * 60 * Multipliers[(int)tier] / 5) * 5;

    public static int TurnLimit(Tier tier) => tier switch
    {
        Tier.Sovereign => 14,
        Tier.Marquess or Tier.Duke => 15,
        _ => 16,
    };

    /// <summary>How many enemies wear armour.</summary>
    public static int ArmorCount(int round, Tier tier) => round < FirstArmoredRound ? 0 : MostArmored(tier);

    public static int MostArmored(Tier tier) => tier switch
    {
        < Tier.Count => 0,
        < Tier.Duke => 1,
        _ => 2,
    };

    /// <summary>What the enemy's army is worth in a round.</summary>
    public static int Material(int round) => Math.Min(40, 2 * round + 8);

    public static int Material(FigureType type) => type switch
    {
        Pawn => 1,
        Knight or Bishop => 3,
        Rook => 5,
        Queen => 9,
        _ => 0,
    };

    /// <summary>What taking an enemy scores before anything is added.</summary>
    public static int PrintedScore(FigureType type) => 10 * Material(type);

    /// <summary>Cards that can free a player who has no move left, since they move, place, remove or change figures.</summary>
    public static bool ChangesPositionOrMoves(CardType type) => CardTypes.ChangesMoves(type);
}
