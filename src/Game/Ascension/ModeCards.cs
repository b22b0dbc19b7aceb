namespace Game.Ascension;

/// <summary>The seven kinds of cards that only Ascension runs have. They speak English only.</summary>
public static class ModeCards
{
    public static bool IsModeCard(CardType type) => CardTypes.OnlyInAscension(type);

    public static Card Create(CardType type, Flavour flavour = Flavour.None)
    {
        var card = Card.Of(type);
        card.commissionFlavour = flavour;
        card.handler = new AscensionCardHandler(type, flavour);
        return card;
    }

    /// <summary>What a run's shop draws from: one of each, and a Commission for each perk.</summary>
    public static List<Card> All() =>
    [
        Create(CardType.Drill), Create(CardType.Bounty), Create(CardType.DoubleDown), Create(CardType.Formation), Create(CardType.Reprisal), Create(CardType.ColdBlood),
        .. Enum.GetValues<Flavour>().Where(flavour => flavour != Flavour.None).Select(flavour => Create(CardType.Commission, flavour)),
    ];

    public static string Name(Card card) => card.type switch
    {
        CardType.Commission => $"Commission: {Flavours.Name(card.commissionFlavour)}",
        CardType.DoubleDown => "Double Down",
        CardType.ColdBlood => "Cold Blood",
        _ => card.type.ToString(),
    };

    public static string Description(Card card) => card.type switch
    {
        CardType.Commission => $"Give an owned compatible figure {Flavours.Name(card.commissionFlavour)}. {Flavours.Description(card.commissionFlavour)}"
            + "\nConsumed permanently. Cannot be copied or replayed. Replaces its old flavour and Veteran growth; keeps training.",
        CardType.Drill => "+20 permanent capture points to an owned non-king. Consumed permanently. Cannot be copied or replayed.",
        CardType.Bounty => "Mark an enemy for +50 points on removal. Does not increase mana. One Bounty per enemy; lasts this battle.",
        CardType.DoubleDown => "One friendly figure's next rewarded capture scores ×2, through the end of the next numbered player turn.",
        CardType.Formation => "One friendly figure's next rewarded capture scores ×2 if two other friendly figures defend its final square. Consumed by that capture; lasts this battle.",
        CardType.Reprisal => "After an enemy turn that captured an owned non-king, your next figure-attributed capture this player turn scores ×3.",
        CardType.ColdBlood => "Your next figure-attributed capture of a Frozen enemy scores ×3. Lasts this battle.",
        _ => "",
    };
}
