using Engine;

namespace Game;

/// <summary>What depends on a card's type alone: read from its row.</summary>
public static class CardTypes
{
    private static bool Has(CardType type, CardTraits traits) => CardRow.Of(type).Has(traits);

    public static string NameKey(CardType type) => Key(type, "name");

    public static string DescriptionKey(CardType type) => Key(type, "description");

    private static string Key(CardType type, string what) => CardRow.Of(type).Texts is { Length: > 0 } stem ? $"card_{stem}_{what}" : "";

    /// <summary>By its name in the code, or by the one that the shop shows, whatever its blanks and capitals.</summary>
    public static CardType? Named(string name)
    {
        static string Plain(string text) => text.Replace(" ", "").ToUpperInvariant();
        var wanted = Plain(name);
        if (wanted.Length == 0) return null;
        foreach (var type in Enum.GetValues<CardType>())
        {
            var key = NameKey(type);
            if (wanted == Plain(type.ToString()) || wanted == Plain(Localization.GetString(key)) || wanted == Plain(Localization.GetStringIn("en", key))) return type;
        }
        return null;
    }

    /// <summary>The picture in the card's window.</summary>
    public static Sprite CardSprite(CardType type) => Assets.Card(type);

    public static Sprite CardSprite(Card card) =>
        card is { type: CardType.Commission, commissionFlavour: not Ascension.Flavour.None } ? Ascension.AscensionArt.Load($"Cards/Commission{card.commissionFlavour}") : CardSprite(card.type);

    public static int ActionPointCost(CardType type) => CardRow.Of(type).Cost;

    /// <summary>Before discounts. Two people on one device get their reinforcements cheaper.</summary>
    public static int ShopPrice(CardType type) =>
        type == CardType.Reinforcements && GameArguments.gameMode == GameArguments.Mode.Hotseat ? 1 : CardRow.Of(type).Price;

    /// <summary>A completed play passes the turn.</summary>
    public static bool EndsTurn(CardType type) => Has(type, CardTraits.EndsTurn);

    /// <summary>Echoes and memories play it again.</summary>
    public static bool Repeatable(CardType type) => !Has(type, CardTraits.Heavy);

    /// <summary>A deck holds one at most.</summary>
    public static bool Unique(CardType type) => Has(type, CardTraits.Unique);

    public static bool Vicious(CardType type) => Has(type, CardTraits.Vicious);

    /// <summary>Leaves the owned deck when it is played.</summary>
    public static bool SingleUse(CardType type) => Has(type, CardTraits.SingleUse);

    public static bool Body(CardType type) => Has(type, CardTraits.Body);

    public static bool Aura(CardType type) => Has(type, CardTraits.Aura);

    /// <summary>Strikes at once instead of flying to its target.</summary>
    public static bool Shoots(CardType type) => Has(type, CardTraits.Shoots);

    /// <summary>Whether it could free an army that has no move.</summary>
    public static bool ChangesMoves(CardType type) => Has(type, CardTraits.ChangesMoves);

    /// <summary>Whether the board shows its arrival by itself.</summary>
    public static bool ShowsItself(CardType type) => Has(type, CardTraits.ShowsItself);

    public static bool NeedsPawns(CardType type) => Has(type, CardTraits.ForPawns);

    /// <summary>Whether the campaign keeps it until a pawn has been bought.</summary>
    public static bool WaitsForPawns(CardType type) => Has(type, CardTraits.ForPawns | CardTraits.AfterPawns);

    public static bool OfUseAtFirst(CardType type) => !Has(type, CardTraits.NotAtFirst);

    public static bool InVersus(CardType type) => !Has(type, CardTraits.NotInVersus);

    /// <summary>Exists only in Ascension runs.</summary>
    public static bool OnlyInAscension(CardType type) => Has(type, CardTraits.OnlyAscension);
}
