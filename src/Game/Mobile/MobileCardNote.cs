/*
 * Builds a card's title and rules on a canvas of its own and places them near the finger. One
 * static call does it all: it fills the labels, measures the rules, sizes the panel from that and
 * only then places it. Nothing here moves it afterwards.
 */
using System.Numerics;
using Engine;
using Game.Cards;
using Game.UI;

namespace Game.Mobile;

/// <summary>A card's rules beside the finger that rests on it. No touch reaches it.</summary>
public sealed class MobileCardNote : Component
{
    private const float Widest = 300, Inset = 16, TitleHeight = 44, AboveFinger = 124, Margin = 8;

    /// <param name="finger">In points.</param>
    public static MobileCardNote Create(Card card, MobileViewport viewport, Vector2 finger)
    {
        var canvas = Widgets.AddCanvas("Held card description", 90);
        canvas.Node.Add(new Group { TakesHits = false });
        var safe = viewport.Safe;
        var panel = canvas.Node.AddPanel("Card note");
        var width = MathF.Min(safe.Width - 24, Widest);

        var title = panel.Node.AddLabel("Title", "", 20, heading: true);
        (title.Text, title.Color, title.Wraps, title.MinimumSize) = (card.Title, CourtTheme.Brass, false, 14);
        title.Rect.Top(Inset, 14, width - 2 * Inset, 26);
        var rules = panel.Node.AddLabel("Rules", "", 20, alignment: Alignment.Top);
        (rules.Text, rules.MinimumSize) = (CardTexts.Description(card, withCost: true), 14);
        var height = MathF.Min(rules.Block.Measure(width - 2 * Inset).Y + TitleHeight + Inset, safe.Height * 0.48f);
        rules.Rect.Top(Inset, TitleHeight, width - 2 * Inset, height - TitleHeight - Inset);

        // Y counts upwards, so the note stands 124 points above the finger unless the safe area's
        // top pushes it down. With a safe width of 390 and the finger at X = 350, the left edge
        // stops at 82, not 200.
        var corner = new Vector2(
            Math.Clamp(finger.X - width / 2, safe.X + Margin, safe.Max.X - width - Margin),
            MathF.Max(safe.Y + Margin, MathF.Min(finger.Y + AboveFinger, safe.Max.Y - height - Margin)));
        panel.Rect.Place(new Area(corner.X, corner.Y, width, height));
        return canvas.Node.Add<MobileCardNote>();
    }
}
