using Engine;
using Game.Mobile;

namespace Game;

/// <summary>Where the campaign's figure shop and card shop are held.</summary>
public sealed class Shop3D : Component
{
    /// <summary>Returns when the player goes on; at once when there is nothing to sell.</summary>
    public async Task RunSessionCancellable(IShopSession session, Action? onReady = null, Action? onClosing = null)
    {
        var items = session.GetAvailableItems();
        if (items.Count > 0) await MobileShopView.Run(this, session, items, onReady, onClosing);
        else if (GameController.instance.OrNull()?.boardFog is { } fog) await fog.Cover();
    }

    /// <summary>Cards come in a new order, behind the one figure that may be among them.</summary>
    public static List<ShopItem> SelectStock(List<ShopItem> items)
    {
        var figures = items.FindAll(item => item.data is Figure);
        var others = items.FindAll(item => item.data is not Figure);
        return others.Count == 0 && figures.Count > 0 ? figures : [.. figures.Take(1), .. others.OrderBy(_ => Chance.Rules.Float())];
    }
}
