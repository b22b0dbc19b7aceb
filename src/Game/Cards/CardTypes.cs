using Engine;

namespace Game;

/// <summary>What depends on a card's type alone: texts, picture, cost, price and flags.</summary>
public static class CardTypes
{
    [Flags]
    private enum Flag
    {
        None = 0,
        EndsTurn = 1,
        Heavy = 2,
        Unique = 4,
        Vicious = 8,
        SingleUse = 16,
        Body = 32,
        Aura = 64,
        Shoots = 128,
    }

    private readonly record struct Entry(string Stem, int Cost, int Price, Flag Flags = Flag.None);

    /// <summary>In the order of <see cref="CardType"/>.</summary>
    private static readonly Entry[] Table =
    [
        new("road_roller", 1, 1, Flag.Body),
        new("politician", 1, 1, Flag.Body),
        new("roll_call", 2, 15),
        new("shape_shifter", 1, 3, Flag.Vicious | Flag.Body),
        new("combo", 2, 3),
        new("waldo", 1, 3, Flag.Vicious),
        new("sage", 1, 1, Flag.Aura),
        new("wall", 1, 1),
        new("garden", 1, 3),
        new("icbm", 2, 20, Flag.EndsTurn | Flag.Heavy | Flag.Unique | Flag.SingleUse | Flag.Shoots),
        new("enpassant", 1, 1, Flag.Body),
        new("corruption", 1, 3, Flag.Vicious),
        new("guardian_angel", 1, 1, Flag.Aura),
        new("reinforcements", 1, 5),
        new("echo", 0, 3),
        new("sacrifice", 1, 1, Flag.SingleUse),
        new("yassify", 2, 20, Flag.Heavy | Flag.Unique | Flag.Body),
        new("investment", 1, 10, Flag.Heavy),
        new("sniper", 2, 10, Flag.EndsTurn | Flag.Heavy | Flag.Shoots),
        new("treat", 1, 3),
        new("armor", 2, 5, Flag.Body),
        new("freeze", 2, 3, Flag.Vicious),
        new("pony", 1, 1, Flag.Vicious),
        new("assemble", 1, 3),
        new("dance", 0, 3, Flag.Heavy),
        new("link", 1, 3, Flag.Heavy | Flag.Vicious),
        new("berserker", 1, 5),
        new("high_noon", 2, 10, Flag.Shoots),
        new("promotion", 0, 3, Flag.SingleUse),
        new("insurance", 1, 3),
        new("blizzard", 2, 5, Flag.Heavy | Flag.Unique | Flag.Vicious),
        new("nope", 1, 1),
        new("party", 2, 5, Flag.Vicious),
        new("ghost", 1, 20, Flag.Body),
        new("memory", 1, 5, Flag.Heavy),
        new("outstaff", 0, 1),
        new("drift", 0, 1, Flag.EndsTurn | Flag.Heavy),
        new("chameleon", 1, 3, Flag.Aura),
        new("tax_collector", 1, 5, Flag.Aura),
        new("amulet", 1, 1, Flag.Aura),
        new("cure", 0, 1, Flag.Vicious),
        new("energy_drink", 0, 3, Flag.Heavy),
        new("fold", 0, 1, Flag.Heavy),
        new("recall", 1, 3, Flag.Heavy),
        new("poison", 1, 1, Flag.Vicious),
        new("propaganda", 2, 20, Flag.Unique),
        new("", 0, 8, Flag.Heavy | Flag.SingleUse),
        new("", 1, 5, Flag.Heavy | Flag.SingleUse),
        new("", 1, 3),
        new("", 1, 5),
        new("", 1, 5),
        new("", 0, 3),
        new("", 1, 5),
    ];

    private static readonly Entry Unknown = new("", 1, 3);

    private static Entry Of(CardType type) => (uint)type < (uint)Table.Length ? Table[(int)type] : Unknown;

    private static bool Has(CardType type, Flag flag) => (Of(type).Flags & flag) != 0;

    public static string NameKey(CardType type) => Key(type, "name");

    public static string DescriptionKey(CardType type) => Key(type, "description");

    private static string Key(CardType type, string what) => Of(type).Stem is { Length: > 0 } stem ? $"card_{stem}_{what}" : "";

    /// <summary>The picture in the card's window.</summary>
    public static Sprite CardSprite(CardType type) => Assets.Card(type);

    public static int ActionPointCost(CardType type) => Of(type).Cost;

    /// <summary>Before discounts. Two people on one device get their reinforcements cheaper.</summary>
    public static int ShopPrice(CardType type) =>
        type == CardType.Reinforcements && GameArguments.gameMode == GameArguments.Mode.Hotseat ? 1 : Of(type).Price;

    /// <summary>A completed play passes the turn.</summary>
    public static bool EndsTurn(CardType type) => Has(type, Flag.EndsTurn);

    /// <summary>Echoes and memories play it again.</summary>
    public static bool Repeatable(CardType type) => !Has(type, Flag.Heavy);

    /// <summary>A deck holds one at most.</summary>
    public static bool Unique(CardType type) => Has(type, Flag.Unique);

    public static bool Vicious(CardType type) => Has(type, Flag.Vicious);

    /// <summary>Leaves the owned deck when it is played.</summary>
    public static bool SingleUse(CardType type) => Has(type, Flag.SingleUse);

    public static bool Body(CardType type) => Has(type, Flag.Body);

    public static bool Aura(CardType type) => Has(type, Flag.Aura);

    /// <summary>Strikes at once instead of flying to its target.</summary>
    public static bool Shoots(CardType type) => Has(type, Flag.Shoots);
}
