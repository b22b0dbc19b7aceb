using Engine;

namespace Game.Cards;

/// <summary>The pile that cards are drawn from.</summary>
public sealed partial class DrawDeckRenderer : Component
{
    public void Render(GameState gameState) => Node.Active = gameState.currentDeck.Count > 0;
}
