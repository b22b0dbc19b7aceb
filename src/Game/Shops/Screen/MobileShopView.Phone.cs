using Engine;

namespace Game.Mobile;

/// <summary>The shop in touch play.</summary>
public sealed partial class MobileShopView
{
    /// <summary>Whoever leads into the shop has let the court's smoke rise; it lifts when the stands are ready, and rises again after the visit.</summary>
    private static async Task RunByTouch(Component host, IShopSession session, List<ShopItem> items, Action? onReady, Action? onClosing)
    {
        var view = new Node("Mobile Shop", host.Node).Add<MobileShopView>();
        try
        {
            view.Build(session, items);
            view.SetDesktopTransition(1);
            view._input.Interactable = true;
            await MobileCourtTransition.Open();
            if (view is { _finished: false, IsRunning: true }) onReady?.Invoke();
            await view._done.Task;
            await MobileCourtTransition.Close();
        }
        finally
        {
            onClosing?.Invoke();
            if (view.Exists())
            {
                view.Node.Active = false;
                view.Node.Destroy();
            }
        }
    }
}
