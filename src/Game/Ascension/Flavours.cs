using static Game.FigureType;

namespace Game.Ascension;

/// <summary>What the perks are called, cost and do, and who can carry them.</summary>
public static class Flavours
{
    private sealed record Entry(int Price, params FigureType[] Types);

    private static readonly Entry[] Table =
    [
        new(0),
        new(6, Pawn),
        new(8, Pawn),
        new(8, Pawn, Knight, Bishop, Rook, Queen),
        new(8, Knight, Bishop),
        new(8, Bishop, Rook),
        new(10, Pawn, Rook),
        new(10, Knight, Bishop),
        new(8, Pawn, Knight),
        new(10, Knight),
        new(8, Bishop),
        new(10, Rook),
        new(8, Bishop, Rook),
        new(8, Pawn, Knight, Bishop, Rook, Queen),
        new(8, Bishop, Queen),
        new(8, Pawn, Bishop),
        new(8, Pawn),
        new(8, Pawn, Knight, Bishop, Rook, Queen),
        new(8, Pawn),
    ];

    private static readonly Entry Unknown = new(8);

    private static Entry Of(Flavour flavour) => (uint)flavour < (uint)Table.Length ? Table[(int)flavour] : Unknown;

    /// <summary>What a recruit costs more for it.</summary>
    public static int Price(Flavour flavour) => Of(flavour).Price;

    public static string Name(Flavour flavour) => Localization.GetString(Key(flavour));

    public static string Description(Flavour flavour) => flavour == Flavour.None ? "" : Localization.GetString(Key(flavour) + "_description");

    private static string Key(Flavour flavour) => $"ascension_perk_{flavour.ToString().ToLowerInvariant()}";

    public static bool Eligible(Flavour flavour, FigureType type) => Of(flavour).Types.Contains(type);

    /// <summary>In their own order: shops pick one by its place.</summary>
    public static List<Flavour> Eligible(FigureType type) => [.. Enum.GetValues<Flavour>().Where(flavour => Eligible(flavour, type))];
}
