using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>How shop and clock of a Versus share the room above the board in a narrow window: two small cards, and the rest beside them.</summary>
internal static class VersusStrip
{
    public const float Gap = 8, PriceHeight = 30;

    /// <summary>A card with the pixels of those in the hand.</summary>
    public static readonly Vector2 Card = new(73, 96);

    private const float Button = 44;

    /// <summary>Prices stand below the cards where there is room, and else on their lower edge.</summary>
    public static bool IsRoomy(MobileViewport viewport) => viewport.AboveBoard.Height >= Card.Y + PriceHeight + Gap;

    /// <summary>Cards with their prices.</summary>
    public static Area Cards(MobileViewport viewport)
    {
        var strip = viewport.AboveBoard;
        var height = Card.Y + (IsRoomy(viewport) ? PriceHeight + 2 : 0);
        return new Area(MathF.Round(strip.X), MathF.Round(strip.Center.Y - height / 2), 2 * Card.X + Gap, height);
    }

    public static Area Clock(MobileViewport viewport) => Beside(viewport, 1);

    public static Area Sacrifice(MobileViewport viewport) => Beside(viewport, 0);

    /// <param name="row">From below.</param>
    private static Area Beside(MobileViewport viewport, int row)
    {
        var (strip, cards) = (viewport.AboveBoard, Cards(viewport));
        var left = cards.Max.X + 12;
        var low = MathF.Round(cards.Center.Y) - Button - 2;
        return new Area(left, low + row * (Button + 4), strip.Max.X - left, Button);
    }
}
