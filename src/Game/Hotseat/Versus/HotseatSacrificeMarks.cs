using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>What each piece would pay, on a small tag in its cell's corner while one is being chosen.</summary>
public sealed class HotseatSacrificeMarks : Component
{
    private const float Pixel = 1 / Sprite.ArtPixelsPerUnit;

    private const int Height = 13, Margin = 3, GemWidth = 7, DigitWidth = 5;

    /// <summary>The tag's upper right corner, seen from the middle of the cell.</summary>
    private static readonly Vector2 Corner = new(19, 19);

    private readonly List<Tag> _tags = [];
    private GameController _game = null!;

    private sealed record Tag(Node Node, SpriteDrawing Plate, Node Gem, WorldText Amount)
    {
        public int Mana { get; set; }
    }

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
                Write(tag, VersusRules.SacrificeMana(figure));
                tag.Node.Position2 = view.Node.Position2 + (Corner - tag.Plate.SlicedSize!.Value / Pixel / 2) * Pixel;
            }
        }
        for (; used < _tags.Count; used++) _tags[used].Node.Active = false;
    }

    /// <summary>The amount, and the gem behind it; the tag is no wider than both, so that the piece below it can be told.</summary>
    private static void Write(Tag tag, int mana)
    {
        if (tag.Mana == mana) return;
        tag.Mana = mana;
        tag.Amount.Text = $"+{mana}";
        var amount = tag.Amount.Text.Length * (DigitWidth + 1);
        var width = 2 * Margin + amount + GemWidth;
        tag.Plate.SlicedSize = new Vector2(width, Height) * Pixel;
        tag.Amount.Node.LocalPosition = new Vector3((Margin + amount / 2f - width / 2f) * Pixel, Pixel, 0);
        tag.Gem.LocalPosition = new Vector3((width / 2f - Margin - GemWidth / 2f) * Pixel, 0, 0);
    }

    private Tag AddTag()
    {
        var node = new Node("Mana tag", Node);
        var plate = CourtTheme.WorldPanel(new Vector2(Height), 1400);
        plate.SortingLayer = SortingLayer.BoardOverlay;
        node.Add(plate);
        var gem = new Node("Gem", node);
        gem.Add(new SpriteDrawing { Sprite = Resources.Sprite("UI/Hotseat/Gem"), SortingLayer = SortingLayer.BoardOverlay, Order = 1401 });
        var amount = new Node("Amount", node).Add(new WorldText { SortingLayer = SortingLayer.BoardOverlay, Order = 1401 });
        CourtTheme.Typography(amount, heading: false);
        return new Tag(node, plate, gem, amount);
    }
}
