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
        foreach (var (_, key) in Properties(card.type)) AppendProperty(text, key);
        return text.ToString();
    }

    /// <summary>As it is true in the battle on the table.</summary>
    public static string DescriptionKey(CardType type) => GameController.instance?.BattleRules.Explanation(type) ?? CardTypes.DescriptionKey(type);

    public static string CostLine(Card card)
    {
        var cost = string.Format(CultureInfo.InvariantCulture, Localization.GetString("mobile_card_cost"), card.actionPointCost);
        return CardTypes.EndsTurn(card.type) ? $"{cost} · {Localization.GetString("mobile_ends_turn")}" : cost;
    }

    /// <summary>Each with the name of its badge and the key of its word. Those about a deck or an Echo say nothing where there is none.</summary>
    public static IEnumerable<(string Badge, string Key)> Properties(CardType type)
    {
        var rules = GameController.instance?.BattleRules;
        var (hasDeck, hasEcho) = (rules?.HasDeck != false, rules?.HasEcho != false);
        if (hasDeck && CardTypes.Unique(type)) yield return ("Unique", "card_modifier_unique");
        if (CardTypes.Vicious(type)) yield return ("Vicious", "card_modifier_vicious");
        if (hasEcho && !CardTypes.Repeatable(type)) yield return ("Heavy", "card_modifier_heavy");
        if (hasDeck && CardTypes.SingleUse(type)) yield return ("SingleUse", "card_modifier_single_use");
        if (CardTypes.Body(type)) yield return ("Body", "card_modifier_body");
        if (CardTypes.Aura(type)) yield return ("Aura", "card_modifier_aura");
    }

    private static void AppendProperty(StringBuilder text, string key)
    {
        var name = Localization.ToUpper(Localization.GetString(key));
        text.Append("\n\n<size=85%><space=3><mark=#C8A86B22 padding=\"12,12,16,-4\"><color=#C8A86B>").Append(name)
            .Append("</color></mark></size>\n<size=85%><color=#B8AFA0>").Append(Localization.GetString($"{key}_description")).Append("</color></size>");
    }
}
