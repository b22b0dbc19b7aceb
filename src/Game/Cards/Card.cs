using System.Runtime.Serialization;
using Game.Ascension;
using Game.Cards;
using Newtonsoft.Json;

namespace Game;

/// <summary>One card, owned, held or offered; compared by identity.</summary>
public sealed partial class Card
{
    public CardType type;

    /// <summary>Tells cards bought in a run apart; null elsewhere.</summary>
    public string? ascensionCardId;

    public Flavour commissionFlavour;

    [JsonIgnore]
    public CardHandler? handler;

    // Written for whoever reads the file; ignored when it is read back.
    public string name => ModeCards.IsModeCard(type) ? ModeCards.Name(this) : Localization.GetString(CardTypes.NameKey(type));
    public string description => ModeCards.IsModeCard(type) ? ModeCards.Description(this) : Localization.GetString(CardTypes.DescriptionKey(type));
    public int actionPointCost => CardTypes.ActionPointCost(type);

    public Card() { }

    private Card(CardType type)
    {
        this.type = type;
        handler = CardHandlers.Create(type);
    }

    /// <summary>A new card of a type with a handler of its own.</summary>
    public static Card Of(CardType type) => new(type);

    /// <summary>One of each kind that shops offer, in their order.</summary>
    public static readonly IReadOnlyList<Card> allCards =
    [
        .. new[]
        {
            CardType.GuardianAngel, CardType.Corruption, CardType.EnPassant, CardType.ICBM, CardType.Garden, CardType.Wall, CardType.Sage,
            CardType.Waldo, CardType.ShapeShifter, CardType.RollCall, CardType.RoadRoller, CardType.Politician, CardType.Reinforcements,
            CardType.Echo, CardType.Sacrifice, CardType.Yassify, CardType.Investment, CardType.Sniper, CardType.Armor, CardType.Freeze,
            CardType.Pony, CardType.Assemble, CardType.Dance, CardType.Link, CardType.Berserker, CardType.HighNoon, CardType.Promotion,
            CardType.Insurance, CardType.Blizzard, CardType.Nope, CardType.Party, CardType.Ghost, CardType.Memory, CardType.Outstaff,
            CardType.Drift, CardType.Chameleon, CardType.TaxCollector, CardType.Amulet, CardType.Cure, CardType.EnergyDrink, CardType.Fold,
            CardType.Recall, CardType.Poison, CardType.Propaganda,
        }.Select(Of),
    ];

    /// <summary>The same card once more; only the identity of a run's purchase stays behind.</summary>
    public Card NewInstance() => new() { type = type, commissionFlavour = commissionFlavour, handler = handler };

    [OnDeserialized]
    internal void OnDeserialized(StreamingContext context) => handler = CardHandlers.Create(type, commissionFlavour) ?? handler;

    public override string ToString() => type.ToString();
}
