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
    public bool Unique { get; init; }
    public bool Vicious { get; init; }
    public bool Heavy { get; init; }
    public bool SingleUse { get; init; }
    public bool Body { get; init; }
    public bool Aura { get; init; }

    /// <summary>Tells pads how it is played, or bought.</summary>
    public bool Interactable { get; init; }

    public bool Purchasable { get; init; }

    public TooltipText(Card card) : this(card.name, card.description)
    {
        Cost = card.actionPointCost;
        SpendsTurn = CardTypes.EndsTurn(card.type);
        Unique = CardTexts.DeckMatters && CardTypes.Unique(card.type);
        Vicious = CardTypes.Vicious(card.type);
        Heavy = !CardTypes.Repeatable(card.type);
        SingleUse = CardTexts.DeckMatters && CardTypes.SingleUse(card.type);
        Body = CardTypes.Body(card.type);
        Aura = CardTypes.Aura(card.type);
    }

    /// <summary>Badges in their order, each with its picture's name and the key of its word.</summary>
    public IEnumerable<(string Picture, string Key)> Badges
    {
        get
        {
            if (Permanent) yield return ("Permanent", "card_modifier_permanent");
            if (Unique) yield return ("Unique", "card_modifier_unique");
            if (Vicious) yield return ("Vicious", "card_modifier_vicious");
            if (Heavy) yield return ("Heavy", "card_modifier_heavy");
            if (SingleUse) yield return ("SingleUse", "card_modifier_single_use");
            if (Body) yield return ("Body", "card_modifier_body");
            if (Aura) yield return ("Aura", "card_modifier_aura");
        }
    }
}
