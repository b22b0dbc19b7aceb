using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The player's cards.</summary>
public sealed partial class DeckView : PagedView
{
    private static readonly Vector2 CardSize = new(146, 192);

    private List<Card> _cards = [];

    /// <summary>What can be done with a card here; by default it is only looked at.</summary>
    public Action<Card>? onCardChosen;

    /// <summary>Says below a card's explanation what a click on it does.</summary>
    public Func<string>? actionHint;

    public static DeckView Create() => Widgets.AddCanvas("Deck", 190).Node.Add<DeckView>();

    public void ShowCards(List<Card> cards)
    {
        _cards = cards;
        RenderPage();
    }

    protected override void Choose(int index)
    {
        if (onCardChosen != null) onCardChosen(_cards[index]);
        else if (MobilePlatform.Active) MobileCardInspector.Show(_cards[index]);
    }

    protected override string TitleKey => "cta_view_deck";

    protected override int Count => _cards.Count;

    protected override Vector2 Cell => CardSize + new Vector2(8);

    protected override void Draw(Node cell, int index) => CardPicture.Create(cell, _cards[index]).Pin(Alignment.Center, size: CardSize);

    protected override int RowsOfNothing => 2;

    /// <summary>Two shadows of cards, above the words where there is room for both.</summary>
    protected override void DrawNothing(Node room)
    {
        var above = Rows > 1;
        for (var side = -1; above && side <= 1; side += 2)
        {
            var back = room.AddImage("Back", Resources.Sprite("Cards/Back"), Color.White.WithAlpha(0.2f));
            back.TakesHits = false;
            back.Rect.Pin(Alignment.Top, new Vector2(side * (Cell.X + 8) / 2, -8), CardSize);
        }
        var words = room.AddLabel("Words", "deck_none", 20);
        words.Rect.Pin(Alignment.Center, new Vector2(0, above ? -Cell.Y / 2 : 0), new Vector2(Narrow == null ? 760 : 300, 72));
    }

    protected override (string, string) Explain(int index) => (_cards[index].name, actionHint == null ? _cards[index].description : $"{_cards[index].description}\n{actionHint()}");
}

/// <summary>The presents that the player has found and not given away yet.</summary>
public sealed partial class ItemsView : PagedView
{
    private List<PresentType> _presents = [];

    public static ItemsView Create() => Widgets.AddCanvas("Items", 190).Node.Add<ItemsView>();

    public void ShowPresents(List<PresentType> presents)
    {
        _presents = presents;
        RenderPage();
    }

    protected override void Choose(int index)
    {
        if (MobilePlatform.Active) MobilePresentInspector.Show(Node, _presents[index], give: null);
    }

    protected override string TitleKey => "cta_view_items";

    protected override int Count => _presents.Count;

    protected override Vector2 Cell => Narrow == null || IsLargeForFinger ? new(134, 124) : new(102, 112);

    protected override (int Columns, int Rows) MostOnPhone => IsLargeForFinger ? (2, 3) : base.MostOnPhone;

    /// <summary>An upright phone shows six; one that lies down has room for as many in a line.</summary>
    private bool IsLargeForFinger => MobilePlatform.Active && Narrow is { Lies: false } && Count > 0;

    protected override void Draw(Node cell, int index)
    {
        var icon = cell.AddImage("Icon", Assets.Present(_presents[index]));
        icon.TakesHits = false;
        icon.Rect.Pin(Alignment.Center);
    }

    /// <summary>Nine cushions wait.</summary>
    protected override void DrawNothing(Node room)
    {
        // As many as there is room for above the words.
        var (cushions, columns) = Narrow == null ? (9, 5) : Narrow.Lies ? (6, 6) : (9, 3);
        var step = Narrow == null ? new Vector2(140, 104) : new Vector2(106, 90);
        for (var i = 0; i < cushions; i++)
        {
            var (row, inRow) = (i / columns, Math.Min(columns, cushions - i / columns * columns));
            var cushion = room.AddImage("Cushion", Resources.Sprite("UI/Items/Cushion"));
            cushion.TakesHits = false;
            cushion.Rect.Pin(Alignment.Top, new Vector2((i % columns - (inRow - 1) / 2f) * step.X, -row * step.Y - 8), cushion.NativeSize);
        }
        var words = room.AddLabel("Words", "items_none", 20);
        words.Rect.Pin(Alignment.Bottom, new Vector2(0, Narrow == null ? -44 : 0), new Vector2(Narrow == null ? 760 : 320, 52));
    }

    protected override (string, string) Explain(int index) => (
        Localization.GetString(PresentTypeExtensions.PresentTypeKey(_presents[index])),
        Localization.GetString(PresentTypeExtensions.PresentDescriptionKey(_presents[index])));
}
