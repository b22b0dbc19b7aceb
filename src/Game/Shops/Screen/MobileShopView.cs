using Engine;

namespace Game.Mobile;

/// <summary>
/// The screen of every shop, on the desktop as on phones, despite its name: up to three offers on their stands, the player's mana, new
/// goods for a price, and the way on. It lives for one visit.
/// </summary>
public sealed partial class MobileShopView : Component
{
    private readonly TaskCompletionSource _done = new();
    private readonly List<Row> _rows = [];
    private IShopSession _session = null!;
    private IFixedStockShopSession? _fixed;
    private bool _finished;

    /// <summary>Ends when the player has left and the screen is gone; cancelled when the visit is torn down.</summary>
    /// <param name="items">The stock, asked of the session once.</param>
    /// <param name="onReady">The player can act now.</param>
    /// <param name="onClosing">Called exactly once, however the visit ends.</param>
    public static async Task Run(Component host, IShopSession session, List<ShopItem> items, Action? onReady = null, Action? onClosing = null)
    {
        if (MobilePlatform.Active)
        {
            await RunByTouch(host, session, items, onReady, onClosing);
            return;
        }
        var smoke = DesktopShopTransition.Get(host);
        MobileShopView? view = null;
        var (told, completed) = (false, false);
        var covering = smoke.CoverScene();
        // Another cover takes the smoke over while this one waits.
        var owner = smoke.Owner;
        try
        {
            await covering;
            CheckVisit();
            GameController.instance.OrNull()?.boardFog?.CoverImmediate();
            view = new Node("Mobile Shop", host.Node).Add<MobileShopView>();
            view.Build(session, items);
            await view.AnimateDesktopShop(entering: true);
            CheckVisit();
            if (view is { _finished: false, IsRunning: true }) onReady?.Invoke();
            await view._done.Task;
            CheckVisit();
            TellClosing();
            var leaving = view.AnimateDesktopShop(entering: false);
            owner = smoke.Owner;
            await leaving;
            CheckVisit();
            completed = true;
        }
        finally
        {
            TellClosing();
            if (view.Exists())
            {
                view.Node.Active = false;
                view.Node.Destroy();
            }
            if (smoke.Exists() && smoke.Owner == owner)
            {
                if (completed) smoke.RevealScene(null).Forget();
                else DesktopShopTransition.Abort();
            }
        }

        void CheckVisit()
        {
            if (!host.Exists() || !host.Node.ActiveInTree || !smoke.Exists() || smoke.Owner != owner) throw new OperationCanceledException("The shop was left behind.");
        }

        void TellClosing()
        {
            if (told) return;
            told = true;
            onClosing?.Invoke();
        }
    }

    /// <summary>The player leaves.</summary>
    public void Finish()
    {
        if (_finished || _transitioning || _replenishing || Interactions.uxLocked) return;
        _finished = true;
        _done.TrySetResult();
    }

    protected override void OnUpdate()
    {
        LayOut();
        // So no second offer is lit beside the one that is pointed at.
        if (!ByKeys && Focus.Selected is { } chosen && Canvas.Of(chosen) == Canvas.Of(_root)) Focus.Select(null);
        // So the first press shows what the next one buys.
        if (Focus.Selected == null && !_transitioning && !_finished && Input.Take(Key.Enter)) Focus.Move(Direction.Down);
        LetKeysWait();
        UpdateControls();
        // Its last card has been thrown out.
        if (_deck is { IsSelected: true } && !_fixed!.HasDeck) ChooseFirstOffer();
        RefreshExplanation();
    }

    protected override void OnDisabled()
    {
        CloseExplanation();
        _details.OrNull()?.Close();
        if (!_finished) _done.TrySetCanceled();
    }
}
