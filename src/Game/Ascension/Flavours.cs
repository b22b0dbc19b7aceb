using static Game.FigureType;

namespace Game.Ascension;

/// <summary>What the perks are called, cost and do, and who can carry them. Runs speak English only.</summary>
public static class Flavours
{
    private sealed record Entry(int Price, string Description, params FigureType[] Types);

    private static readonly Entry[] Table =
    [
        new(0, ""),
        new(6, "+40 points on captures, including after promotion.", Pawn),
        new(8, "Captures score ×4 after promotion this battle.", Pawn),
        new(8, "Every rewarded capture permanently adds +10 to future captures. Replacing Veteran loses this growth.", Pawn, Knight, Bishop, Rook, Queen),
        new(8, "×2 when the victim is not defended by another enemy.", Knight, Bishop),
        new(8, "+80 when capturing a Frozen enemy.", Bishop, Rook),
        new(10, "Other owned attackers ending adjacent to this active bearer score ×2. Bearers do not stack.", Pawn, Rook),
        new(10, "×3 on the player turn after an enemy captures an owned non-king.", Knight, Bishop),
        new(8, "+60 when at least two other friendly figures attack the victim.", Pawn, Knight),
        new(10, "A noncapturing chess move arms ×3 for the next rewarded capture.", Knight),
        new(8, "First noncapturing chess move to ranks 5–8 grants +15 permanent training each battle.", Bishop),
        new(10, "×3 on captures starting on ranks 1–2, including Sniper.", Rook),
        new(8, "+80 when capturing an enemy that threatened your king.", Bishop, Rook),
        new(8, "+10 per 5 banked mana before capture income, capped at +100.", Pawn, Knight, Bishop, Rook, Queen),
        new(8, "First rewarded capture each battle draws 2 cards, up to 9 in hand.", Bishop, Queen),
        new(8, "First two rewarded captures each battle grant +2 mana each.", Pawn, Bishop),
        new(8, "Enemy capture grants +1 AP next numbered player turn, once per battle.", Pawn),
        new(8, "×2 if no card has been played this numbered player turn.", Pawn, Knight, Bishop, Rook, Queen),
        new(8, "First chess move to ranks 5–8 grants +30 permanent training each battle.", Pawn),
    ];

    private static readonly Entry Unknown = new(8, "");

    private static Entry Of(Flavour flavour) => (uint)flavour < (uint)Table.Length ? Table[(int)flavour] : Unknown;

    /// <summary>What a recruit costs more for it.</summary>
    public static int Price(Flavour flavour) => Of(flavour).Price;

    public static string Name(Flavour flavour) => flavour == Flavour.StandardBearer ? "Standard Bearer" : flavour.ToString();

    public static string Description(Flavour flavour) => Of(flavour).Description;

    public static bool Eligible(Flavour flavour, FigureType type) => Of(flavour).Types.Contains(type);

    /// <summary>In their own order: shops pick one by its place.</summary>
    public static List<Flavour> Eligible(FigureType type) => [.. Enum.GetValues<Flavour>().Where(flavour => Eligible(flavour, type))];
}
