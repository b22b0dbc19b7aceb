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

    protected override (string, string) Explain(int index) => (_cards[index].name, _cards[index].description);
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

    protected override Vector2 Cell => Narrow == null ? new(134, 124) : new(102, 112);

    protected override void Draw(Node cell, int index)
    {
        var icon = cell.AddImage("Icon", Assets.Present(_presents[index]));
        icon.TakesHits = false;
        icon.Rect.Pin(Alignment.Center);
    }

    protected override (string, string) Explain(int index) => (
        Localization.GetString(PresentTypeExtensions.PresentTypeKey(_presents[index])),
        Localization.GetString(PresentTypeExtensions.PresentDescriptionKey(_presents[index])));
}
