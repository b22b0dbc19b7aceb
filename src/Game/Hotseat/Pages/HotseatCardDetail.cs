using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>A card in full: its picture, and beside it what it does.</summary>
public partial class HotseatCardDetail : HotseatPage<bool>, IOverTable
{
    protected const float TextLeft = 170, TextWidth = 340, ButtonTop = 300, PageWidth = TextLeft + TextWidth;

    private static bool _open;

    protected Card Card { get; private set; } = null!;

    protected override Color Backdrop => new(0.04f, 0.05f, 0.07f, 0.82f);

    public static Task Show(Card card) => Show(new HotseatCardDetail(), card, "Piece card");

    /// <summary>One at a time; false when another one is open.</summary>
    protected static async Task<bool> Show(HotseatCardDetail page, Card card, string name)
    {
        if (_open) return false;
        _open = true;
        page.Card = card;
        try { return await Ask(page, name, 34); }
        finally { _open = false; }
    }

    protected override void Build()
    {
        CardPicture.Create(Sheet, Card).Top(0, 0, 146, 192);
        var name = Sheet.AddLabel("Name", "", 24, heading: true, Alignment.Left);
        name.Rect.Top(TextLeft, 0, TextWidth, 32);
        name.Says(() => Card.name);
        var text = Sheet.AddLabel("Description", "", 20, alignment: Alignment.TopLeft);
        text.Rect.Top(TextLeft, 40, TextWidth, 210);
        text.Says(() => CardTexts.Description(Card, withCost: true), withSigns: true);
        Open(ButtonTop + 48, PageWidth);
        AddButtons();
    }

    protected virtual void AddButtons()
    {
        var back = AddBack(0, PageWidth);
        Node.Add(new MenuPage { First = back, Left = () => Answer(false) });
    }

    void IOverTable.Leave() => Answer(false);

    protected Button AddBack(float x, float width)
    {
        var back = Sheet.AddButton("Back", "cta_back", () => Answer(false), CourtButtonRole.Quiet);
        back.Rect.Top(x, ButtonTop, width, 48);
        return back;
    }
}
