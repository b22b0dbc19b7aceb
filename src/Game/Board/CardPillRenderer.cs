using System.Numerics;
using Engine;

namespace Game;

/// <summary>A capsule with a strip of a card's picture; pointing at it tells what the card still does, and for how long.</summary>
public sealed class CardPillRenderer : Component, IPointerEnter, IPointerExit, IVirtualCursorReceiver
{
    private const float LiftSeconds = 0.1f;

    /// <summary>The row lies near the screen's upper edge, so a leaving pill has no room for more.</summary>
    private const float Lift = 4 / Sprite.ArtPixelsPerUnit;

    private const int StripWidth = 42, StripHeight = 16;

    private SpriteDrawing _illustration = null!;
    private SpriteDrawing _background = null!;
    private Card _card = null!;
    private int? _turnsLeft;

    public Area bounds => _background.Bounds;

    public static CardPillRenderer Create(Node container, Card card, int? turnsLeft)
    {
        var node = new Node(card.type.ToString(), container);
        node.Add<SortingGroup>();
        var pill = new CardPillRenderer
        {
            _background = node.Add(new SpriteDrawing { Sprite = Resources.Sprite("UI/Hud/CardPill") }),
            _illustration = new Node("Illustration", node).Add(new SpriteDrawing { Order = 1 }),
        };
        node.Add(new BoxArea { Size = pill._background.Sprite!.Size, Drawing = pill._background });
        pill.Render(card, turnsLeft);
        return node.Add(pill);
    }

    public void Render(Card card, int? turnsLeft)
    {
        if (_card?.type != card.type)
        {
            var picture = CardTypes.CardSprite(card.type);
            var (x, y) = TellingPart(card.type);
            _illustration.Sprite = new Sprite(picture.Texture, picture.X + x, picture.Y + y, StripWidth, StripHeight);
        }
        (_card, _turnsLeft) = (card, turnsLeft);
    }

    /// <summary>Where on a card's picture the strip begins by which one knows it.</summary>
    private static (int X, int Y) TellingPart(CardType type) => type switch
    {
        CardType.Investment => (1, 27),
        CardType.Memory => (11, 14),
        CardType.Echo => (11, 33),
        CardType.Sacrifice => (9, 28),
        CardType.Insurance => (12, 9),
        _ => (9, 18),
    };

    public void OnPointerEnter(PointerEvent pointer) => OnVirtualCursorEnter();

    public void OnPointerExit(PointerEvent pointer) => OnVirtualCursorExit();

    public void OnVirtualCursorEnter() => TooltipManager.instance.OrNull()?.Show(() => new TooltipText(_card.name, _card.description)
    {
        Additional = _turnsLeft > 0 ? Localization.GetString("turns_left_prefix") + _turnsLeft : null,
    }, Node, bounds, TooltipManager.Direction.Above);

    public void OnVirtualCursorExit() => TooltipManager.instance.OrNull()?.Hide(Node);

    public bool CanReceiveVirtualCursor => IsRunning;

    protected override void OnDisabled() => TooltipManager.instance.OrNull()?.Hide(Node);

    /// <summary>Leaves the row and crumbles away; the pill is gone afterwards.</summary>
    public async Task Disappear()
    {
        try
        {
            // Pills that go together don't move in step.
            await Wait.Seconds(Chance.Decoration.Float(0, 0.06f), Lifetime);
            if (Node.ActiveInTree)
            {
                await Wait.For(Node.MoveTo(Node.Position + new Vector3(0, Lift, 0), LiftSeconds, Ease.OutCubic), Lifetime);
                Node.SetParent(null);
                await Dissolver.Dissolve(Node, SortingLayer.Default, 0, Lifetime);
            }
        }
        finally
        {
            if (this.Exists()) Node.Destroy();
        }
    }
}
