using System.Numerics;
using Engine;

namespace Game;

/// <summary>An offer on the table: a piece or a card, its price beside it, or the sign that it is gone. In an upright window the price stands in the middle.</summary>
public sealed class ShopItemRenderer3D : Component
{
    private static readonly Vector2 landscapePricePosition = new(0.45f, -1.45f);

    public Action? onClick;

    private FigureRenderer _figureRenderer = null!;
    private CardRenderer3D _cardRenderer = null!;
    private Node _priceContainer = null!, _soldContainer = null!;
    private WorldText _priceText = null!, _square = null!;
    private bool? _lastPortrait;

    protected override void OnCreated()
    {
        _figureRenderer = FigureRenderer.Create(Node, Node.Position2);
        _figureRenderer.mode = FigureRenderer.Mode.Highlight;
        _cardRenderer = new Node("Card", Node).Add<CardRenderer3D>();
        _cardRenderer.onCardClicked = _ => onClick?.Invoke();
        _figureRenderer.Node.Add<Button>().Clicked += () => onClick?.Invoke();
        _square = Text(_figureRenderer.Node, "Square", 16);
        _square.Node.LocalPosition = new Vector3(0, -0.75f, 0);
        _priceContainer = new Node("Price", Node);
        _priceText = Text(_priceContainer, "Amount", 20);
        _soldContainer = new Node("Sold", Node);
        Text(_soldContainer, "Sign", 20).Node.Add<LocalizedText>().SetKey("label_sold");
        Clear();
    }

    private static WorldText Text(Node parent, string name, float size) =>
        new Node(name, parent).Add(new WorldText { FontSize = size, Color = CourtTheme.Paper, Order = 10 });

    protected override void OnUpdate()
    {
        var isPortrait = Graphics.WindowSize.X < Graphics.WindowSize.Y;
        if (_lastPortrait == isPortrait) return;
        _lastPortrait = isPortrait;
        ApplyPriceLayout(isPortrait);
    }

    public void ApplyPriceLayout(bool isPortrait) =>
        _priceContainer.LocalPosition = new Vector3(isPortrait ? 0 : landscapePricePosition.X, landscapePricePosition.Y, 0);

    public void Render(ShopItem item, bool canAfford)
    {
        Clear();
        Node.Name = item.id;
        _priceText.Text = $"{item.price}";
        (_priceContainer.Active, _soldContainer.Active) = (true, false);
        if (item.data is Figure figure)
        {
            _figureRenderer.Node.Active = true;
            _figureRenderer.Render(figure);
            _square.Text = figure.initialPosition.ToFen();
        }
        if (item.data is Card card)
        {
            _cardRenderer.Node.Active = true;
            _cardRenderer.Render(card);
            _cardRenderer.SetShopContext(canAfford);
        }
    }

    /// <summary>Sold: what it showed and who listened are gone.</summary>
    public void Clear()
    {
        Node.Name = "Empty";
        _figureRenderer.Node.Active = _cardRenderer.Node.Active = _priceContainer.Active = false;
        _soldContainer.Active = true;
        onClick = null;
    }
}
