using Engine;

namespace Game.Mobile;

/// <summary>A card's rules, large, with what can be done with it now. One at a time.</summary>
public sealed class MobileCardInspector : Component
{
    /// <param name="canPlay">Whether its button plays the card, or buys it in a <paramref name="shop"/>.</param>
    public static void Show(CardRenderer3D card, bool canPlay, bool shop) { }

    /// <summary>With a button of the caller's own.</summary>
    public static void ShowAction(CardRenderer3D card, string label, Action action, Func<bool> enabled) { }

    public void Close() { }

    /// <summary>The card's rules with its modifiers, as rich text.</summary>
    public static string Description(Card card, bool withCost) => card.description;

    /// <summary>What the card costs to play, in one line.</summary>
    public static string CostLine(Card card) => "";
}
