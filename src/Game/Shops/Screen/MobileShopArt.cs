using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>The furniture of the shops.</summary>
public static class MobileShopArt
{
    /// <summary>The wooden stand under an offer, and how high its shelf lies, in art pixels.</summary>
    public static Sprite displayStand { get; } = Stand();

    public const int ShelfHeight = 22;

    /// <summary>An open box for a piece, and where the piece stands in it.</summary>
    public static Sprite figureCase => Part("FigureCase");

    public const int CaseFloor = 17;

    public static Sprite priceTag => Part("PriceTag");

    /// <summary>As high as a line of text.</summary>
    public static Sprite mana => Part("Mana");

    /// <summary>What an offer looks like without stand or box.</summary>
    public static Sprite? PictureOf(ShopItem item) => item.data switch
    {
        Card card => CardTypes.CardSprite(card),
        PowerupType favour => Assets.Powerup(favour),
        EscapeScrollShopSession.EscapeScroll => Part("EscapeScroll"),
        _ => item.icon,
    };

    /// <summary>Only the board between its legs may get shorter.</summary>
    private static Sprite Stand()
    {
        var picture = Resources.Texture("UI/MobileShopArt/DisplayStand");
        return new Sprite(picture, 0, 0, picture.Width, picture.Height) { Border = new Vector4(24, 0, 24, 0) };
    }

    private static Sprite Part(string name) => Resources.Sprite("UI/MobileShopArt/" + name);
}
