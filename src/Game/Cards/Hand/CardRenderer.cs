using System.Numerics;
using Engine;

namespace Game.Cards;

/// <summary>A card on a canvas. Its title's colour tells whether it is being played, cannot be played, or waits.</summary>
public sealed class CardRenderer : Component, IPointerEnter, IPointerExit
{
    public static readonly Vector2 CardSize = new Vector2(73, 96) * Image.UnitsPerTexel;

    public Action<Card>? onCardClicked;

    private Label _title = null!;
    private Image _image = null!;
    private Card _card = null!;

    public Card card => _card;

    public static CardRenderer Create(Node container, Card card)
    {
        var view = new Node("Card", container).Add<CardRenderer>();
        view.Render(card);
        return view;
    }

    protected override void OnCreated()
    {
        Node.Add(new Image { Sprite = Resources.Sprite("Cards/Frame") }).SetNativeSize();
        _image = Node.AddImage("Picture");
        _title = Node.AddLabel("Title", "", 20);
        _title.Rect.Pin(Alignment.Top, new Vector2(0, -8), new Vector2(132, 24));
        (_title.MinimumSize, _title.Wraps, _title.Overflow) = (14, false, Overflow.Ellipsis);
        _image.TakesHits = _title.TakesHits = false;
        Node.Add<Button>().Clicked += OnClick;
        ShowAsIdle();
    }

    public void Render(Card card)
    {
        _card = card;
        Node.Name = card.ToString();
        _title.Says(() => card.Title);
        _image.Sprite = CardTypes.CardSprite(card);
        _image.Rect.Pin(Alignment.Center, new Vector2(0, Image.UnitsPerTexel), _image.NativeSize);
    }

    public void OnClick() => onCardClicked?.Invoke(_card);

    public void ShowAsActive() => _title.Color = Color.Hex("B0202C");

    public void ShowAsDisabled() => _title.Color = Color.Hex("808080");

    public void ShowAsIdle() => _title.Color = Color.Black;

    public void OnPointerEnter(PointerEvent pointer) =>
        TooltipManager.instance.OrNull()?.Show(() => new TooltipText(_card.name, _card.description) { Cost = _card.actionPointCost }, Node, Node.Rect!.InWorld());

    public void OnPointerExit(PointerEvent pointer) => TooltipManager.instance.OrNull()?.Hide(Node);

    protected override void OnDisabled() => TooltipManager.instance.OrNull()?.Hide(Node);
}
