/*
 * Paints the card front shown in films, in one pass from the edge inwards: parchment, frame, dark
 * picture window, then a divider with an ornament near the foot.
 */
using Atelier.Cards;
using Atelier.Painting;
using Engine;

namespace Atelier.Reel;

/// <summary>What films show besides the board.</summary>
internal static class ReelParts
{
    [Paints("reel")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Reel/ReelCardFront.png", CardFront()),
    ];

    /// <summary>As a card of the hand, with a larger picture and the name below it.</summary>
    private static Bitmap CardFront()
    {
        // The window ends at row 88 and its brass sill is row 89, which leaves the rows down to
        // the divider at 108 for the name.
        const int width = 94, height = 116, windowX = 6, windowY = 5, windowWidth = 82, windowHeight = 84;
        var card = CardParts.Edge(Color32.Hex("5A3A38"), (_, _) => Palette.Parchment[4], width, height);
        card.Frame(4, 4, width - 8, height - 8, Palette.Parchment[3]);
        card.Fill(windowX, windowY, windowWidth, windowHeight, CardParts.WindowInk);
        card.Fill(windowX, windowY + windowHeight, windowWidth, 1, Palette.Brass[3]);
        // Draws both halves outwards from column 47. Starting at 5 leaves columns 43 to 51 free
        // for the ornament, which fills 45 to 49, and the last eight pixels are paler so that the
        // line fades out.
        for (var away = 5; away < 34; away++)
        {
            card.Put(width / 2 - away, height - 8, Palette.Parchment[away < 26 ? 1 : 2]);
            card.Put(width / 2 + away, height - 8, Palette.Parchment[away < 26 ? 1 : 2]);
        }
        card.Stamp(width / 2 - 2, height - 10, """
            ..a..
            .aba.
            abcba
            .aba.
            ..a..
            """, ('a', Palette.Parchment[1]), ('b', Palette.Brass[3]), ('c', Color32.Hex("9C2434")));
        return card;
    }
}
