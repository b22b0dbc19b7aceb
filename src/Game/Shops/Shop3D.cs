using Engine;
using Game.Mobile;

namespace Game;

/// <summary>Where the campaign's figure shop and card shop are held.</summary>
public sealed class Shop3D : Component
{
    /// <summary>Returns when the player goes on. Where there is nothing to sell, a run says so, and the campaign goes on at once.</summary>
    public async Task RunSessionCancellable(IShopSession session, Action? onReady = null, Action? onClosing = null)
    {
        var items = session.GetAvailableItems();
        if (items.Count > 0)
        {
            await MobileShopView.Run(this, session, items, onReady, onClosing);
            return;
        }
        var game = GameController.instance.OrNull();
        if (game?.boardFog is { } fog) await fog.Cover();
        if (game is not { IsDescent: true } || session is GameShopSession { AutoRestockFigures: true }) return;
        await Ascension.AscensionView.Result("tutorial_card_shop_title", () => Localization.GetString("descent_shop_sold_out"), "cta_game_over_continue");
    }

    /// <summary>Cards come in a new order, behind the one figure that may be among them.</summary>
    public static List<ShopItem> SelectStock(List<ShopItem> items)
    {
        var figures = items.FindAll(item => item.data is Figure);
        var others = items.FindAll(item => item.data is not Figure);
        return others.Count == 0 && figures.Count > 0 ? figures : [.. figures.Take(1), .. others.OrderBy(_ => Chance.Rules.Float())];
    }
}
