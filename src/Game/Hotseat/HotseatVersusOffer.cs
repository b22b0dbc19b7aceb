using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>One card of the shared shop in full, and the way to buy it. It closes when the offer or the turn is gone.</summary>
public sealed class HotseatVersusOffer : HotseatPage<bool>
{
    private const float TextLeft = 170, TextWidth = 340, ButtonTop = 300;

    private static bool _open;

    private GameController _game = null!;
    private Card _card = null!;
    private int _slot;
    private Button _buy = null!;
    private Label _why = null!;

    protected override Color Backdrop => new(0.04f, 0.05f, 0.07f, 0.82f);

    public static async Task Show(GameController game, int slot)
    {
        if (_open || !game.CanUseVersusShop) return;
        _open = true;
        try
        {
            if (await Ask(new HotseatVersusOffer { _game = game, _slot = slot, _card = game.Versus!.stock[slot]! }, "Versus offer", 30)) game.BuyVersusCard(slot);
        }
        finally
        {
            _open = false;
        }
    }

    protected override void Build()
    {
        CardPicture.Create(Sheet, _card).Top(0, 0, 146, 192);
        var name = Sheet.AddLabel("Name", "", 24, heading: true, Alignment.Left);
        name.Rect.Top(TextLeft, 0, TextWidth, 32);
        name.Text = _card.name;
        var text = Sheet.AddLabel("Description", "", 20, alignment: Alignment.TopLeft);
        text.Rect.Top(TextLeft, 40, TextWidth, 210);
        text.Text = CardTexts.Description(_card, withCost: true);

        var price = MobileManaLabel.Create(Sheet);
        price.Rect.Top(0, 204, 146, 32);
        price.Set(_game.VersusPrice(_slot));
        _why = Sheet.AddLabel("Reason", "", 20, alignment: Alignment.Left);
        _why.Rect.Top(0, 264, TextLeft + TextWidth, 26);
        _why.Color = CourtTheme.Warning;

        _buy = Sheet.AddButton("Buy", "cta_buy", () => Answer(true), CourtButtonRole.Primary);
        _buy.Rect.Top(0, ButtonTop, 310, 48);
        Sheet.AddButton("Back", "cta_back", () => Answer(false), CourtButtonRole.Quiet).Rect.Top(310 + Gap, ButtonTop, TextLeft + TextWidth - 310 - Gap, 48);
        Open(ButtonTop + 48, TextLeft + TextWidth);
        Refresh();
        Node.Add(new MenuPage { First = _buy, Left = () => Answer(false) });
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_game.Exists() || !_game.CanUseVersusShop || _game.Versus!.stock[_slot] != _card) Answer(false);
        else Refresh();
    }

    private void Refresh()
    {
        _buy.Interactable = _game.CanBuyVersusCard(_slot);
        _why.Text = _game.VersusHandFull ? Localization.GetString("hotseat_versus_hand_full")
            : _game.Mana < _game.VersusPrice(_slot) ? Localization.GetString("hotseat_versus_no_mana")
            : "";
    }
}
