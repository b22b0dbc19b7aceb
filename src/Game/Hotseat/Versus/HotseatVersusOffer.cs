using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>One card of the shared shop in full, and the way to buy it. It closes when the offer or the turn is gone.</summary>
public sealed partial class HotseatVersusOffer : HotseatCardDetail
{
    private const float BuyWidth = 310;

    private GameController _game = null!;
    private int _slot;
    private Button _buy = null!;
    private Label _why = null!;

    /// <param name="from">Its place in the shop.</param>
    public static async Task Show(GameController game, int slot, Rect? from = null)
    {
        if (!game.CanUseVersusShop) return;
        if (await Show(new HotseatVersusOffer { _game = game, _slot = slot }, game.Versus!.stock[slot]!, "Versus offer", from)) game.BuyVersusCard(slot);
    }

    protected override void AddButtons()
    {
        var price = MobileManaLabel.Create(Sheet);
        price.Rect.Top(0, 204, 146, 32);
        price.Set(_game.VersusPrice(_slot));
        _why = Sheet.AddLabel("Reason", "", 20, alignment: Alignment.Left);
        _why.Rect.Top(0, ButtonTop - 36, PageWidth, 26);
        _why.Color = CourtTheme.Warning;

        _buy = Sheet.AddButton("Buy", "cta_buy", () => Answer(true), CourtButtonRole.Primary);
        _buy.IsFinal = true;
        _buy.Rect.Top(0, ButtonTop, BuyWidth, 48);
        var back = AddBack(BuyWidth + Gap, PageWidth - BuyWidth - Gap);
        Refresh();
        Node.Add(new MenuPage { First = _buy.Interactable ? _buy : back, Left = Close });
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_game.Exists() || !_game.CanUseVersusShop || _game.Versus!.stock[_slot] != Card) Answer(false);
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
