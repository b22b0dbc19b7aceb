using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>A card as it lies in the hand, for screens.</summary>
public static class CardPicture
{
    private const float Pixel = Image.UnitsPerTexel;

    public static Rect Create(Node parent, Card card)
    {
        var frame = Lay(parent, "Physical card", Resources.Sprite("Cards/Frame"), 0, 0);
        Lay(frame.Node, "Card illustration", CardTypes.CardSprite(card), 6, 18);
        var plate = Lay(frame.Node, "Name plate", CardNamePlate.Sprite, CardNamePlate.Left, CardNamePlate.Top);
        var seal = Lay(frame.Node, "Cost", Resources.Sprite($"Cards/Seal{Math.Clamp(card.actionPointCost, 0, 3)}"), 52, 17);
        var title = frame.Node.AddLabel("Title", "", 20);
        (title.Color, title.MinimumSize, title.Wraps, title.Overflow) = (Color.Hex("43273A"), 14, false, Overflow.Ellipsis);
        Localization.Follow(title, () =>
        {
            var tall = CardNamePlate.IsNeeded;
            plate.Node.Active = tall;
            seal.Rect.AnchoredPosition = new Vector2(52, -17 - (tall ? CardNamePlate.SealLower : 0)) * Pixel;
            title.Rect.Top(3 * Pixel, (5 + (tall ? CardNamePlate.Lower : 0)) * Pixel, 67 * Pixel, 12 * Pixel);
            title.Text = card.Title;
        });
        Lay(frame.Node, "Foil", Resources.Sprite("Cards/Foil"), 0, 0);
        return frame.Rect;
    }

    /// <param name="x">In art pixels from the upper left corner.</param>
    private static Image Lay(Node parent, string name, Sprite sprite, int x, int y)
    {
        var image = parent.AddImage(name, sprite);
        image.TakesHits = false;
        image.Rect.Top(x * Pixel, y * Pixel, sprite.Width * Pixel, sprite.Height * Pixel);
        return image;
    }
}
