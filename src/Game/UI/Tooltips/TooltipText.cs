namespace Game.UI;

/// <summary>What a tooltip says about something.</summary>
public sealed record TooltipText(string Title, string Text)
{
    /// <summary>In action points; at most three are shown.</summary>
    public int Cost { get; init; }

    public bool SpendsTurn { get; init; }

    /// <summary>A paragraph of its own, such as the turns that are left.</summary>
    public string? Additional { get; init; }

    public bool Permanent { get; init; }

    /// <summary>Of a card.</summary>
    public IReadOnlyList<(string Badge, string Key)> Properties { get; init; } = [];

    /// <summary>Tells pads how it is played, or bought.</summary>
    public bool Interactable { get; init; }

    public bool Purchasable { get; init; }

    public TooltipText(Card card) : this(card.name, card.description)
    {
        Cost = card.actionPointCost;
        SpendsTurn = CardTypes.EndsTurn(card.type);
        Properties = [.. CardTexts.Properties(card.type)];
    }

    /// <summary>Badges in their order, each with its picture's name and the key of its word.</summary>
    public IEnumerable<(string Picture, string Key)> Badges => Permanent ? Properties.Prepend(("Permanent", "card_modifier_permanent")) : Properties;
}
