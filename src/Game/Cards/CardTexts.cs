using System.Globalization;
using System.Text;

namespace Game.Cards;

/// <summary>A card's rules as one text with tags: what it does, what it costs, and its properties explained.</summary>
public static class CardTexts
{
    public static string Description(Card card, bool withCost)
    {
        var text = new StringBuilder(card.description);
        if (withCost) text.Append("\n\n<b>").Append(CostLine(card)).Append("</b>");
        else if (CardTypes.EndsTurn(card.type)) text.Append("\n\n<b>").Append(Localization.GetString("mobile_ends_turn")).Append("</b>");
        foreach (var (holds, key) in Properties(card.type))
        {
            if (holds) AppendProperty(text, key);
        }
        return text.ToString();
    }

    public static string CostLine(Card card)
    {
        var cost = string.Format(CultureInfo.InvariantCulture, Localization.GetString("mobile_card_cost"), card.actionPointCost);
        return CardTypes.EndsTurn(card.type) ? $"{cost} · {Localization.GetString("mobile_ends_turn")}" : cost;
    }

    /// <summary>Properties that speak of the deck say nothing where there is none.</summary>
    public static bool DeckMatters => GameController.instance?.BattleRules.HasDeck != false;

    private static (bool Holds, string Key)[] Properties(CardType type) =>
    [
        (DeckMatters && CardTypes.Unique(type), "unique"), (CardTypes.Vicious(type), "vicious"), (!CardTypes.Repeatable(type), "heavy"),
        (DeckMatters && CardTypes.SingleUse(type), "single_use"), (CardTypes.Body(type), "body"), (CardTypes.Aura(type), "aura"),
    ];

    private static void AppendProperty(StringBuilder text, string key)
    {
        var name = Localization.ToUpper(Localization.GetString($"card_modifier_{key}"));
        text.Append("\n\n<size=85%><space=3><mark=#C8A86B22 padding=\"12,12,16,-4\"><color=#C8A86B>").Append(name)
            .Append("</color></mark></size>\n<size=85%><color=#B8AFA0>").Append(Localization.GetString($"card_modifier_{key}_description")).Append("</color></size>");
    }
}
