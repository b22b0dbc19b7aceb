/*
 * Opens the game's shops without a campaign around them. Open puts a profile in memory and a loop
 * of its own in place and then builds the game scene; that loop, Visits, runs one shop visit after
 * another. The scenes with a player in them open a shop the same way and start a task beside it,
 * which waits and then injects mouse, touch or pad input.
 */
using Engine;
using Game;

namespace Workbench;

/// <summary>Every shop, for a player who can pay for some of it. Leaving opens it again.</summary>
internal static class ShopScenes
{
    [TestScene("card-shop")]
    public static void CardShop() => Open(23, game => game.InterGameShopFlow(true));

    /// <summary>The mouse rests on an offer, and then buys it.</summary>
    [TestScene("card-shop-purchase", Lasts = 9)]
    private static void Purchase()
    {
        CardShop();
        PointAndBuy().Forget();
    }

    private static async Task PointAndBuy()
    {
        Rect? offer = null;
        // The condition stores the button's Rect while it tests for it, so offer is set once the
        // wait ends. Asking for CanBeUsed keeps it waiting past buttons that are there but not yet
        // ready.
        await Wait.Until(() => (offer = Scenes.FindAll<Button>().Find(button => button.Name.StartsWith("Details") && button.CanBeUsed)?.Rect) != null);
        Input.InjectMove(offer!.ToScreen(offer.Area.Center));
        await Wait.Seconds(2);
        // The place is worked out again, because the offer may have moved during the two seconds
        // under the mouse.
        Input.InjectClick(offer.ToScreen(offer.Area.Center));
    }

    /// <summary>A finger taps an offer. With <c>--phone</c>.</summary>
    [TestScene("card-shop-tap")]
    private static void Tap()
    {
        CardShop();
        TapOffer().Forget();
    }

    [TestScene("figure-shop-tap")]
    private static void TapFigure()
    {
        FigureShop();
        TapOffer().Forget();
    }

    private static async Task TapOffer()
    {
        Rect? offer = null;
        await Wait.Until(() => (offer = Scenes.FindAll<Button>().Find(button => button.Name.StartsWith("Details") && button.CanBeUsed)?.Rect) != null);
        await Wait.Seconds(1.5);
        // No move comes before the tap, since a finger does not hover.
        Input.InjectTap(offer!.ToScreen(offer.Area.Center));
    }

    /// <summary>As a pad's player sees it.</summary>
    [TestScene("card-shop-pad")]
    private static void Pad()
    {
        CardShop();
        Input.InjectPad(PadButton.Up);
        PressRight().Forget();
    }

    private static async Task PressRight()
    {
        await Wait.Seconds(2);
        // Press and release are sent apart, a tenth of a second between them, so that the button
        // counts as held for a moment.
        Input.Inject(new InputEvent(InputKind.PadDown) { PadButton = PadButton.Right });
        await Wait.Seconds(0.1);
        Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = PadButton.Right });
    }

    [TestScene("figure-shop")]
    public static void FigureShop() => Open(23, game => game.CrossGameShopFlow());

    [TestScene("shrine")]
    public static void Shrine() => Open(120, game => game.PowerupShopFlowCancellable());

    /// <summary>The mouse rests on a favour that costs too much, and tries to take it.</summary>
    [TestScene("shrine-refusal")]
    private static void Refusal()
    {
        Open(12, game => game.PowerupShopFlowCancellable());
        ReachFor().Forget();
    }

    private static async Task ReachFor()
    {
        await Wait.Seconds(2);
        // The favour stands in the world and not on a canvas, so the camera turns its position
        // into a pixel. The profile has 12 mana here, against 120 in the plain shrine scene.
        var pixel = Camera.Main!.WorldToScreen(Scenes.Find<PowerupRenderer>()!.Node.Position2);
        Input.InjectMove(pixel);
        await Wait.Seconds(1);
        Input.InjectClick(pixel);
    }

    [TestScene("shrine-scroll")]
    private static void ShrineWithScroll() => Open(120, game =>
    {
        // The session is run directly instead of through the shrine's flow, so the container has
        // to be switched on here.
        game.powerupShopContainer!.Active = true;
        return game.shrineShop!.RunSessionCancellable(new EscapeScrollShopSession(game.GetCurrentProfileState()));
    });

    /// <summary>
    /// Both overrides must be set before the build, so that the game starts with this purse and
    /// this loop. The visit gets the controller only when the loop runs it.
    /// </summary>
    private static void Open(int mana, Func<GameController, Task> visit)
    {
        var profile = new ProfileState { storedMana = mana, purchasedItems = ["e2_pawn"] };
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        GameController.LoopOverride = game => new Visits(() => visit(game));
        GameScene.Build();
    }

    private sealed class Visits(Func<Task> visit) : IGameLoop
    {
        public IBoardSetupStrategy GetBoardSetupStrategy() => throw new InvalidOperationException("There is no battle here.");

        public async Task RunCancellable()
        {
            // Has no end of its own: only an exception, such as a cancelled visit, leaves it. The
            // second between visits also keeps a visit that returns at once from spinning.
            while (true)
            {
                await visit();
                await Wait.Seconds(1);
            }
        }
    }
}
