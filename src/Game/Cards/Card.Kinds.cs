namespace Game;

/// <summary>A new card of each kind, with a handler of its own. The cards of Ascension runs are made by the run.</summary>
public sealed partial class Card
{
    public static Card roadRoller => Of(CardType.RoadRoller);
    public static Card politician => Of(CardType.Politician);
    public static Card rollCall => Of(CardType.RollCall);
    public static Card shapeShifter => Of(CardType.ShapeShifter);
    public static Card combo => Of(CardType.Combo);
    public static Card waldo => Of(CardType.Waldo);
    public static Card sage => Of(CardType.Sage);
    public static Card wall => Of(CardType.Wall);
    public static Card garden => Of(CardType.Garden);
    public static Card icbm => Of(CardType.ICBM);
    public static Card enPassant => Of(CardType.EnPassant);
    public static Card corruption => Of(CardType.Corruption);
    public static Card guardianAngel => Of(CardType.GuardianAngel);
    public static Card reinforcements => Of(CardType.Reinforcements);
    public static Card echo => Of(CardType.Echo);
    public static Card sacrifice => Of(CardType.Sacrifice);
    public static Card yassify => Of(CardType.Yassify);
    public static Card investment => Of(CardType.Investment);
    public static Card sniper => Of(CardType.Sniper);
    public static Card treat => Of(CardType.Treat);
    public static Card armor => Of(CardType.Armor);
    public static Card freeze => Of(CardType.Freeze);
    public static Card pony => Of(CardType.Pony);
    public static Card assemble => Of(CardType.Assemble);
    public static Card dance => Of(CardType.Dance);
    public static Card link => Of(CardType.Link);
    public static Card berserker => Of(CardType.Berserker);
    public static Card highNoon => Of(CardType.HighNoon);
    public static Card promotion => Of(CardType.Promotion);
    public static Card insurance => Of(CardType.Insurance);
    public static Card blizzard => Of(CardType.Blizzard);
    public static Card nope => Of(CardType.Nope);
    public static Card party => Of(CardType.Party);
    public static Card ghost => Of(CardType.Ghost);
    public static Card memory => Of(CardType.Memory);
    public static Card outstaff => Of(CardType.Outstaff);
    public static Card drift => Of(CardType.Drift);
    public static Card chameleon => Of(CardType.Chameleon);
    public static Card taxCollector => Of(CardType.TaxCollector);
    public static Card amulet => Of(CardType.Amulet);
    public static Card cure => Of(CardType.Cure);
    public static Card energyDrink => Of(CardType.EnergyDrink);
    public static Card fold => Of(CardType.Fold);
    public static Card recall => Of(CardType.Recall);
    public static Card poison => Of(CardType.Poison);
    public static Card propaganda => Of(CardType.Propaganda);
}
