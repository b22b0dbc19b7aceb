using Engine;

namespace Game.Mobile;

/// <summary>The furniture of the shops.</summary>
public static class MobileShopArt
{
    /// <summary>The wooden stand under an offer, and how high its shelf lies, in art pixels.</summary>
    public static Sprite displayStand => Part("DisplayStand");

    public const int ShelfHeight = 22;

    /// <summary>An open box for a piece, and where the piece stands in it.</summary>
    public static Sprite figureCase => Part("FigureCase");

    public const int CaseFloor = 17;

    public static Sprite priceTag => Part("PriceTag");

    /// <summary>As high as a line of text.</summary>
    public static Sprite mana => Part("Mana");

    private static Sprite Part(string name) => Resources.Sprite("UI/MobileShopArt/" + name);
}
