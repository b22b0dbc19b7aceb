using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>A card's rules beside the finger that rests on it. No touch reaches it.</summary>
public sealed class MobileCardNote : Component
{
    private const float Widest = 300, Inset = 16, TitleHeight = 44, Distance = 14, Margin = 8;

    /// <param name="held">What the card covers, in points: the rules stand above it, or beside it where the hand has a column of its own.</param>
    public static MobileCardNote Create(Card card, MobileViewport viewport, Area held)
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
        rules.Says(() => CardTexts.Description(card, withCost: true), withSigns: true);
        rules.MinimumSize = 14;
        var height = MathF.Min(rules.Block.Measure(width - 2 * Inset).Y + TitleHeight + Inset, safe.Height * 0.48f);
        rules.Rect.Top(Inset, TitleHeight, width - 2 * Inset, height - TitleHeight - Inset);

        var corner = viewport.Expanded ? new Vector2(held.X - Distance - width, held.Center.Y - height / 2) : new Vector2(held.Center.X - width / 2, held.Max.Y + Distance);
        corner = Vector2.Clamp(corner, safe.Min + new Vector2(Margin), safe.Max - new Vector2(width, height) - new Vector2(Margin));
        panel.Rect.Place(new Area(corner.X, corner.Y, width, height));
        return canvas.Node.Add<MobileCardNote>();
    }
}
