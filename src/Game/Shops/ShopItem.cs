using Engine;

namespace Game;

/// <summary>
/// One offer of a shop. <paramref name="data"/> is what is sold: a figure, a card, a powerup's type or the scroll of escape.
/// <paramref name="prerequisites"/> are items to be bought first; no shop of today asks for any.
/// </summary>
public sealed record ShopItem(string id, string title, object? data, Sprite? icon, int price, IReadOnlySet<string>? prerequisites, bool autoRefresh)
{
    /// <summary>What stands on its box, where the whole title finds no room.</summary>
    public Func<string>? Caption { get; init; }

    /// <summary>For what has a title of its own in each language.</summary>
    public Func<string>? Name { get; init; }

    /// <summary>As the player reads it now: offers outlive a change of language, and a figure's title is its id in English.</summary>
    public string DisplayTitle => Name?.Invoke() ?? data switch
    {
        Figure { ascensionSlot: null } figure => $"{FigureTypeUtils.LocalizedName(figure.type)} ({figure.position.ToFen()})",
        Card card => card.name,
        PowerupType favour => Localization.GetString(PowerupTypes.NameKey(favour)),
        EscapeScrollShopSession.EscapeScroll => Localization.GetString("scroll_of_escape_title"),
        _ => title,
    };
}
