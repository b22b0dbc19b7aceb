using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>What each piece would pay, written over it while one is being chosen.</summary>
public sealed class HotseatSacrificeMarks : Component
{
    private const float Pixel = 1 / Sprite.ArtPixelsPerUnit;

    private static readonly Vector2 Size = new(32, 12), Corner = new(8, 13);

    private readonly List<Tag> _tags = [];
    private GameController _game = null!;

    private sealed record Tag(Node Node, WorldText Amount);

    public static HotseatSacrificeMarks Create(GameController game) => new Node("Sacrifice marks").Add(new HotseatSacrificeMarks { _game = game });

    protected override void OnLateUpdate()
    {
        var used = 0;
        if (_game.Sacrificing && !_game.MenuOpen)
        {
            foreach (var figure in _game.OfferedFigures)
            {
                if (_game.GetFigureRenderer(figure) is not { } view || !view.Exists()) continue;
                if (used == _tags.Count) _tags.Add(AddTag());
                var tag = _tags[used++];
                tag.Node.Active = true;
                tag.Node.Position2 = view.Node.Position2 + Corner * Pixel;
                tag.Amount.Text = $"+{VersusRules.SacrificeMana(figure)}";
            }
        }
        for (; used < _tags.Count; used++) _tags[used].Node.Active = false;
    }

    private Tag AddTag()
    {
        var node = new Node("Mana tag", Node);
        var plate = CourtTheme.WorldPanel(Size, 1400);
        plate.SortingLayer = SortingLayer.BoardOverlay;
        node.Add(plate);
        new Node("Gem", node) { LocalPosition = new Vector3(-10 * Pixel, 0, 0) }.Add(new SpriteDrawing
        {
            Sprite = Resources.Sprite("UI/Hotseat/Gem"), SortingLayer = SortingLayer.BoardOverlay, Order = 1401,
        });
        var amount = new Node("Amount", node) { LocalPosition = new Vector3(4 * Pixel, 0, 0) }.Add(new WorldText { SortingLayer = SortingLayer.BoardOverlay, Order = 1401 });
        CourtTheme.Typography(amount, heading: false);
        return new Tag(node, amount);
    }
}
