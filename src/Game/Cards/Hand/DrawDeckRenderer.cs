using System.Globalization;
using System.Numerics;
using Engine;

namespace Game.Cards;

/// <summary>The pile that cards are drawn from, with how many are left. It is gone with its last card.</summary>
public sealed class DrawDeckRenderer : Component
{
    private static readonly Vector2 TopCard = new(36.5f / 79, 54f / 102);

    private WorldText _count = null!;
    private int _shown = -1;

    protected override void OnCreated()
    {
        Node.Add<SortingGroup>();
        Node.Add(new SpriteDrawing { Sprite = Resources.Sprite("UI/Hud/DrawPile", TopCard) });
        var plate = new Node("Count", Node) { LocalPosition = new Vector3(0, 36 / Sprite.ArtPixelsPerUnit, 0) };
        plate.Add(CourtTheme.WorldPanel(new Vector2(26, 18), 1));
        _count = new Node("Number", plate).Add(new WorldText { Order = 2, Color = CourtTheme.Paper, Size = new Vector2(1, 0.5f) });
        _count.Font = Font.Heading;
    }

    public void Render(GameState gameState)
    {
        var left = gameState.currentDeck.Count;
        Node.Active = left > 0;
        if (left == _shown || left == 0) return;
        _shown = left;
        _count.Text = left.ToString(CultureInfo.InvariantCulture);
    }
}
