using Game.Ascension;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Which handler carries out which card.</summary>
public static class CardHandlers
{
    private static readonly FigureFilterWrapper Pawn = new(figure => figure.type == FigureType.Pawn);

    /// <param name="flavour">The perk that a Commission gives.</param>
    public static CardHandler? Create(CardType type, Flavour flavour = Flavour.None) => type switch
    {
        CardType.RoadRoller => new AssignQualifier(FigureQualifier.RoadRoller, whiteOnly & noBodyQualifiers & Pawn, permanent: true),
        CardType.Sage => new AssignQualifier(FigureQualifier.Sage, whiteOnly & notKing & noAuras, permanent: true),
        CardType.EnPassant => new AssignQualifier(FigureQualifier.EnPassant, whiteOnly & noBodyQualifiers & Pawn, permanent: true),
        CardType.Yassify => new AssignQualifier(FigureQualifier.Yassify, whiteOnly & kingOnly, permanent: true),
        CardType.Armor => new AssignQualifier(FigureQualifier.Armored, whiteOnly & noBodyQualifiers, permanent: true),
        CardType.Freeze => new AssignQualifier(FigureQualifier.Frozen, freezable, permanent: false),
        CardType.Berserker => new AssignQualifier(FigureQualifier.Berserker, whiteOnly & pawnOnly, permanent: true),
        CardType.Ghost => new AssignQualifier(FigureQualifier.Ghost, whiteOnly & noBodyQualifiers, permanent: true),
        CardType.Poison => new AssignQualifier(FigureQualifier.Poisonous, notKing, permanent: true),
        CardType.Politician => new Politician(),
        CardType.RollCall => new RollCall(),
        CardType.ShapeShifter => new ShapeShifter(),
        CardType.Combo => new Combo(),
        CardType.Waldo => new Waldo(),
        CardType.Wall => new Wall(),
        CardType.Garden => new Garden(),
        CardType.ICBM => new ICBM(),
        CardType.Corruption => new Corruption(),
        CardType.GuardianAngel => new GuardianAngel(),
        CardType.Reinforcements => new Reinforcements(),
        CardType.Echo => new Echo(),
        CardType.Sacrifice => new Sacrifice(),
        CardType.Investment => new Investment(),
        CardType.Sniper => new Sniper(),
        CardType.Treat => new Treat(),
        CardType.Pony => new ConvertFigure(FigureType.Pony, notKing & basic & (whiteOnly & (pawnOnly | knightOnly) | notWhite & knightOnly)),
        CardType.Assemble => new Assemble(),
        CardType.Dance => new Dance(),
        CardType.Link => new Link(),
        CardType.HighNoon => new HighNoon(),
        CardType.Promotion => new Promotion(),
        CardType.Insurance => new Insurance(),
        CardType.Blizzard => new Blizzard(),
        CardType.Nope => new Nope(),
        CardType.Party => new Party(),
        CardType.Memory => new Memory(),
        CardType.Outstaff => new Outstaff(),
        CardType.Drift => new Drift(),
        CardType.Chameleon => new Chameleon(),
        CardType.TaxCollector => new TaxCollector(),
        CardType.Amulet => new Amulet(),
        CardType.Cure => new Cure(),
        CardType.EnergyDrink => new EnergyDrink(),
        CardType.Fold => new Fold(),
        CardType.Recall => new Recall(),
        CardType.Propaganda => new Propaganda(),
        > CardType.Propaganda and <= CardType.ColdBlood => new AscensionCardHandler(type, flavour),
        _ => null,
    };
}
