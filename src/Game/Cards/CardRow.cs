using static Game.CardTraits;
using static Game.FigureFilters;

namespace Game;

[Flags]
internal enum CardTraits
{
    None = 0,

    // What the card is.
    EndsTurn = 1,
    Heavy = 2,
    Unique = 4,
    Vicious = 8,
    SingleUse = 16,
    Body = 32,
    Aura = 64,
    Shoots = 128,

    /// <summary>May give an army a move that had none.</summary>
    ChangesMoves = 256,

    /// <summary>The board shows its arrival, so that a thrown card needs no burst.</summary>
    ShowsItself = 512,

    // Where it may appear.
    /// <summary>Of no use to an army without pawns.</summary>
    ForPawns = 1024,

    /// <summary>The campaign offers it from the first bought pawn on.</summary>
    AfterPawns = 2048,

    /// <summary>Of no use in a run's first battle.</summary>
    NotAtFirst = 4096,

    NotInVersus = 8192,
    NotSold = 16384,
    OnlyAscension = 32768,
}

/// <summary>Everything that is fixed about one kind of card. A new card is a row here, its number in <see cref="CardType"/>, and its class.</summary>
/// <param name="Texts">The stem of its text keys: "wall" stands for card_wall_name and card_wall_description.</param>
/// <param name="Cost">In action points.</param>
/// <param name="Price">In mana.</param>
/// <param name="Handler">Null where <see cref="Ascension.AscensionCardHandler"/> plays it.</param>
/// <param name="Picture">Where its file is not named after the card.</param>
internal sealed record CardRow(CardType Type, string Texts, int Cost, int Price, CardTraits Traits, Func<CardHandler>? Handler = null, string? Picture = null)
{
    /// <summary>In the order in which shops go through them, which decides what chance picks.</summary>
    public static readonly CardRow[] All =
    [
        new(CardType.GuardianAngel, "guardian_angel", 1, 1, Aura | ShowsItself, () => new GuardianAngel()),
        new(CardType.Corruption, "corruption", 1, 3, Vicious | ShowsItself, () => new Corruption()),
        new(CardType.EnPassant, "enpassant", 1, 1, Body | ChangesMoves | ForPawns | ShowsItself, Gives(FigureQualifier.EnPassant, whiteOnly & noBodyQualifiers & pawnOnly)),
        new(CardType.ICBM, "icbm", 2, 20, EndsTurn | Heavy | Unique | SingleUse | Shoots | ChangesMoves, () => new ICBM(), Picture: "icbm"),
        new(CardType.Garden, "garden", 1, 3, None, () => new Garden()),
        new(CardType.Wall, "wall", 1, 1, ShowsItself, () => new Wall()),
        new(CardType.Sage, "sage", 1, 1, Aura | ShowsItself, Gives(FigureQualifier.Sage, whiteOnly & notKing & noAuras)),
        new(CardType.Waldo, "waldo", 1, 3, Vicious | ShowsItself, () => new Waldo()),
        new(CardType.ShapeShifter, "shape_shifter", 1, 3, Vicious | Body | ChangesMoves, () => new ShapeShifter()),
        new(CardType.RollCall, "roll_call", 2, 15, ChangesMoves | ShowsItself, () => new RollCall()),
        new(CardType.RoadRoller, "road_roller", 1, 1, Body | ChangesMoves | ForPawns, Gives(FigureQualifier.RoadRoller, whiteOnly & noBodyQualifiers & pawnOnly)),
        new(CardType.Politician, "politician", 1, 1, Body | ChangesMoves | ForPawns | NotInVersus | ShowsItself, () => new Politician()),
        new(CardType.Reinforcements, "reinforcements", 1, 5, ChangesMoves | AfterPawns | NotAtFirst | ShowsItself, () => new Reinforcements()),
        new(CardType.Echo, "echo", 0, 3, NotInVersus, () => new Echo()),
        new(CardType.Sacrifice, "sacrifice", 1, 1, SingleUse | AfterPawns | NotInVersus, () => new Sacrifice()),
        new(CardType.Yassify, "yassify", 2, 20, Heavy | Unique | Body | ShowsItself, Gives(FigureQualifier.Yassify, whiteOnly & kingOnly)),
        new(CardType.Investment, "investment", 1, 10, Heavy | NotInVersus, () => new Investment()),
        new(CardType.Sniper, "sniper", 2, 10, EndsTurn | Heavy | Shoots | ChangesMoves | NotAtFirst, () => new Sniper()),
        new(CardType.Armor, "armor", 2, 5, Body | ShowsItself, Gives(FigureQualifier.Armored, whiteOnly & noBodyQualifiers)),
        new(CardType.Freeze, "freeze", 2, 3, Vicious | ChangesMoves | ShowsItself, Gives(FigureQualifier.Frozen, freezable, permanent: false)),
        new(CardType.Pony, "pony", 1, 1, Vicious | ChangesMoves, () => new ConvertFigure(FigureType.Pony, notKing & basic & (whiteOnly & (pawnOnly | knightOnly) | notWhite & knightOnly))),
        new(CardType.Assemble, "assemble", 1, 3, ChangesMoves | ForPawns | ShowsItself, () => new Assemble(), Picture: "transformer"),
        new(CardType.Dance, "dance", 0, 3, Heavy | ChangesMoves | ShowsItself, () => new Dance()),
        new(CardType.Link, "link", 1, 3, Heavy | Vicious | ShowsItself, () => new Link()),
        new(CardType.Berserker, "berserker", 1, 5, ChangesMoves | ForPawns | ShowsItself, Gives(FigureQualifier.Berserker, whiteOnly & pawnOnly)),
        new(CardType.HighNoon, "high_noon", 2, 10, Shoots | ChangesMoves | ForPawns | NotAtFirst, () => new HighNoon()),
        new(CardType.Promotion, "promotion", 0, 3, SingleUse | ChangesMoves | AfterPawns | ShowsItself, () => new Promotion()),
        new(CardType.Insurance, "insurance", 1, 3, None, () => new Insurance()),
        new(CardType.Blizzard, "blizzard", 2, 5, Heavy | Unique | Vicious | ChangesMoves | ShowsItself, () => new Blizzard()),
        new(CardType.Nope, "nope", 1, 1, ChangesMoves | ShowsItself, () => new Nope()),
        new(CardType.Party, "party", 2, 5, Vicious | ChangesMoves | ShowsItself, () => new Party()),
        new(CardType.Ghost, "ghost", 1, 20, Body | ShowsItself, Gives(FigureQualifier.Ghost, whiteOnly & noBodyQualifiers)),
        new(CardType.Memory, "memory", 1, 5, Heavy, () => new Memory()),
        new(CardType.Outstaff, "outstaff", 0, 1, ChangesMoves | AfterPawns | NotInVersus | ShowsItself, () => new Outstaff()),
        new(CardType.Drift, "drift", 0, 1, EndsTurn | Heavy | ChangesMoves, () => new Drift()),
        new(CardType.Chameleon, "chameleon", 1, 3, Aura | AfterPawns | ShowsItself, Gives(FigureQualifier.Camouflage, whiteOnly & notKing & noAuras), Picture: "chamelleon"),
        new(CardType.TaxCollector, "tax_collector", 1, 5, Aura, () => new TaxCollector()),
        new(CardType.Amulet, "amulet", 1, 1, Aura | AfterPawns, () => new Amulet()),
        new(CardType.Cure, "cure", 0, 1, Vicious | ChangesMoves | NotAtFirst | NotInVersus | ShowsItself, () => new Cure()),
        new(CardType.EnergyDrink, "energy_drink", 0, 3, Heavy, () => new EnergyDrink()),
        new(CardType.Fold, "fold", 0, 1, Heavy | ChangesMoves | NotAtFirst | NotInVersus, () => new Fold()),
        new(CardType.Recall, "recall", 1, 3, Heavy | ChangesMoves | NotAtFirst | ShowsItself, () => new Recall()),
        new(CardType.Poison, "poison", 1, 1, Vicious | AfterPawns | NotInVersus, Gives(FigureQualifier.Poisonous, notKing & edible)),
        new(CardType.Propaganda, "propaganda", 2, 20, Unique | ChangesMoves | NotAtFirst | ShowsItself, () => new Propaganda()),

        // Found and given only.
        new(CardType.Combo, "combo", 2, 3, NotSold, () => new Combo()),
        new(CardType.Treat, "treat", 1, 3, NotSold, () => new Treat()),

        // Their names and rules are in ModeCards.
        new(CardType.Commission, "", 0, 8, Heavy | SingleUse | OnlyAscension),
        new(CardType.Drill, "", 1, 5, Heavy | SingleUse | OnlyAscension),
        new(CardType.Bounty, "", 1, 3, OnlyAscension),
        new(CardType.DoubleDown, "", 1, 5, OnlyAscension),
        new(CardType.Formation, "", 1, 5, OnlyAscension),
        new(CardType.Reprisal, "", 0, 3, OnlyAscension),
        new(CardType.ColdBlood, "", 1, 5, OnlyAscension),
    ];

    private static Func<CardHandler> Gives(FigureQualifier qualifier, FigureFilter filter, bool permanent = true) =>
        () => new AssignQualifier(qualifier, filter, permanent);

    private static readonly CardRow Unknown = new((CardType)(-1), "", 1, 3, NotSold);

    private static readonly CardRow?[] ByNumber = Sort();

    private static CardRow?[] Sort()
    {
        var rows = new CardRow?[All.Max(row => (int)row.Type) + 1];
        foreach (var row in All) rows[(int)row.Type] = row;
        return rows;
    }

    public static CardRow Of(CardType type) => (uint)type < (uint)ByNumber.Length ? ByNumber[(int)type] ?? Unknown : Unknown;

    /// <param name="flavour">The perk that a Commission gives.</param>
    public CardHandler? NewHandler(Ascension.Flavour flavour) => Has(OnlyAscension) ? new Ascension.AscensionCardHandler(Type, flavour) : Handler?.Invoke();

    public bool Has(CardTraits traits) => (Traits & traits) != 0;
}
