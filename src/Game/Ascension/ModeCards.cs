namespace Game.Ascension;

/// <summary>The seven kinds of cards that only Ascension runs have.</summary>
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

    public static string Name(Card card) => Say(card, "");

    public static string Description(Card card) => Say(card, "_description");

    /// <summary>For a counter, where there is less room.</summary>
    public static string ShortDescription(Card card) => Say(card, "_short");

    /// <summary>Only a Commission has something to fill in: its perk.</summary>
    private static string Say(Card card, string part)
    {
        var text = Localization.GetString($"ascension_card_{card.type.ToString().ToLowerInvariant()}{part}");
        return card.type == CardType.Commission ? string.Format(text, Flavours.Name(card.commissionFlavour), Flavours.Description(card.commissionFlavour)) : text;
    }
}
