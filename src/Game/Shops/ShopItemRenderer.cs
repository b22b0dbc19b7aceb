using System.Numerics;
using Engine;

namespace Game;

/// <summary>An offer on a canvas: title, picture and price on a plate that can be clicked.</summary>
public sealed class ShopItemRenderer : Component, IPointerEnter, IPointerExit
{
    public Action? onClick;

    private Label _title = null!, _price = null!;
    private Image _icon = null!;
    private ShopItem? _currentItem;
    private bool _canAfford;

    protected override void OnCreated()
    {
        CourtTheme.Panel(Node.Add<Image>());
        Node.Rect!.Size = new Vector2(180, 220);
        _icon = Node.AddImage("Icon");
        _title = Node.AddLabel("Title", "", 16);
        _title.Rect.Along(Alignment.Top, 40, new Edges(8));
        _price = Node.AddLabel("Price", "", 20);
        _price.Rect.Along(Alignment.Bottom, 32, new Edges(8));
        _icon.TakesHits = _title.TakesHits = _price.TakesHits = false;
        Node.Add<Button>().Clicked += OnButtonClick;
    }

    public void Render(ShopItem item, bool canAfford)
    {
        (_currentItem, _canAfford) = (item, canAfford);
        _title.Says(() => item.DisplayTitle);
        _price.Text = $"{item.price}";
        _icon.Sprite = item.icon;
        _icon.Enabled = item.icon != null;
        _icon.Rect.Pin(Alignment.Center, size: _icon.NativeSize);
    }

    public void OnButtonClick() => onClick?.Invoke();

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (_currentItem?.data is not Card card) return;
        TooltipManager.instance.OrNull()?.Show(() => new TooltipText(card) { Cost = 0, SpendsTurn = false, Purchasable = _canAfford }, Node, Node.Rect!.InWorld());
    }

    public void OnPointerExit(PointerEvent pointer) => TooltipManager.instance.OrNull()?.Hide(Node);

    protected override void OnDisabled() => TooltipManager.instance.OrNull()?.Hide(Node);
}
