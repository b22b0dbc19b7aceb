using System.Runtime.Serialization;
using Game.Ascension;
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

    /// <summary>What stands on the card itself, where room is short: a Commission is known by its perk.</summary>
    [JsonIgnore]
    public string Title => type == CardType.Commission ? Flavours.Name(commissionFlavour) : name;

    public string description => ModeCards.IsModeCard(type) ? ModeCards.Description(this) : Localization.GetString(CardTexts.DescriptionKey(type));
    public int actionPointCost => CardTypes.ActionPointCost(type);

    public Card() { }

    private Card(CardType type)
    {
        this.type = type;
        handler = CardRow.Of(type).NewHandler(commissionFlavour);
    }

    /// <summary>A new card of a type with a handler of its own.</summary>
    public static Card Of(CardType type) => new(type);

    /// <summary>One of each kind that shops offer, in their order.</summary>
    public static readonly IReadOnlyList<Card> allCards = [.. CardRow.All.Where(row => !row.Has(CardTraits.NotSold | CardTraits.OnlyAscension)).Select(row => Of(row.Type))];

    /// <summary>The same card once more; only the identity of a run's purchase stays behind.</summary>
    public Card NewInstance() => new() { type = type, commissionFlavour = commissionFlavour, handler = handler };

    [OnDeserialized]
    internal void OnDeserialized(StreamingContext context) => handler = CardRow.Of(type).NewHandler(commissionFlavour) ?? handler;

    public override string ToString() => type.ToString();
}
