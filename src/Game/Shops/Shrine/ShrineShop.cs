using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>
/// The altar beside the table. The player is led to it after a boss; it offers one lasting favour, or the way out, and the player takes
/// it or walks on.
/// </summary>
public sealed partial class ShrineShop : Component
{
    /// <summary>Nobody sees the way through the smoke of touch play.</summary>
    private static float WalkSeconds => MobilePlatform.Active ? 0 : 1;

    private readonly AsyncSignal<object> _done = new("Shrine");
    private Node _spawnPoint = null!;
    private Node _priceTag = null!;
    private WorldText _price = null!;
    private Button3D _skipButton = null!;
    private ManaCounter _funds = null!;
    private Menu3DFocusController? _focus;
    private IShopSession _session = null!;
    private PowerupRenderer? _offering;
    private Action? _take;
    private bool _acceptingInput, _purchasing;

    /// <summary>Of what lies on the altar, once the player can reach for it or has it shown by keys.</summary>
    private FirstMoment _offered;

    /// <summary>The camera stands here instead of above the table.</summary>
    public bool IsVisited { get; private set; }

    protected override void OnCreated()
    {
        Node Lay(string name, float x, float y) => new(name, Node) { LocalPosition = new Vector3(x / Sprite.ArtPixelsPerUnit, y / Sprite.ArtPixelsPerUnit, 0) };

        Lay("Room", 0, 0).Add(new SpriteDrawing { Sprite = Resources.Sprite("Scenes/Altar"), SortingLayer = SortingLayer.Background, Order = -19 });
        _spawnPoint = Lay("Offering", 0, 50);
        _spawnPoint.Add(new Bobbing { bobbingHeight = 0.05f, randomInitialOffsetRange = 0 });

        _priceTag = Lay("Price Tag", 0, -48);
        _priceTag.Add(new SortingGroup());
        var plate = _priceTag.Add(new SpriteDrawing { Sprite = MobileShopArt.priceTag });
        _priceTag.Add(new BoxArea { Size = plate.Bounds.Size, Drawing = plate });
        _priceTag.Add(new PricePlate { Clicked = () => _take?.Invoke() });
        new Node("Gem", _priceTag) { LocalPosition = new Vector3(-12 / Sprite.ArtPixelsPerUnit, 0, 0) }.Add(new SpriteDrawing { Sprite = MobileShopArt.mana, Order = 1 });
        _price = new Node("Price", _priceTag) { LocalPosition = new Vector3(7 / Sprite.ArtPixelsPerUnit, 0, 0) }.Add(new WorldText { Order = 1, Size = new Vector2(1, 0.4f) });
        (_price.Font, _price.Wraps) = (Font.Heading, false);

        _funds = Lay("Mana", 190, 150).Add<ManaCounter>();
        var skipPlace = Lay("Way on", 0, -140);
        _skipButton = Button3D.Create(skipPlace, "Skip", skipPlace.Position2, "cta_game_over_continue");
        _skipButton.onClick = TrySkip;
        ControllerGlyph.CreateInWorld(skipPlace, GamepadInputManager.ButtonType.Cancel, skipPlace.Position2 - new Vector2(0, 0.35f)).Answers = () => Answers;
    }

    public async Task RunSessionCancellable(IShopSession session, Action? onReady = null, Action? onClosing = null)
    {
        (_acceptingInput, _purchasing, _session) = (false, false, session);
        _done.Clear();
        if (session.GetAvailableItems() is not [var item, ..] items)
        {
            Logging.Lifecycle("No items available in shop - skipping shop flow");
            return;
        }
        if (MobileViewport.IsNarrow)
        {
            await VisitScreen(items, onReady, onClosing);
            return;
        }
        // Nobody waits at the table for a gem that shines beside the altar.
        _funds.SetMana(session.GetAvailableMoney()).Forget();
        var camera = Camera.Main!.Node;
        IsVisited = true;
        var arrival = WalkTo(camera, camera.Position with { X = Node.Position.X });
        Offer(item);
        try
        {
            await arrival;
            await MobileCourtTransition.Open();
            _acceptingInput = true;
            _offered.Begin();
            ActivateFocus();
            if (!_done.HasSignal()) onReady?.Invoke();
            await Wait.Until(() => _done.HasSignal() || MobileViewport.IsNarrow && !_purchasing, Lifetime);
            if (!_done.HasSignal())
            {
                _acceptingInput = false;
                _focus.OrNull()?.Deactivate();
                IsVisited = false;
                camera.Position = Home();
                await VisitScreen(items, null, null);
            }
        }
        finally
        {
            _acceptingInput = false;
            _focus.OrNull()?.Deactivate();
            _offering.OrNull()?.Enabled = false;
            onClosing?.Invoke();
        }
        await MobileCourtTransition.Close();
        IsVisited = false;
        Vector3 Home() => new(GameController.instance is { } game ? MobileSceneLayout.SeatAbove(game) : SceneTable.Middle, camera.Position.Z);
        await WalkTo(camera, Home());
        // The window may have taken another shape on the way.
        camera.Position = Home();
        _offering.OrNull()?.Node.Destroy();
        (_offering, _take) = (null, null);
        foreach (var drawing in _priceTag.GetAllInChildren<Drawing>()) drawing.Color = Color.White;
        _price.Color = PriceInk;
    }

    /// <summary>In a narrow window the altar is a screen, and this one would be cut off.</summary>
    private async Task VisitScreen(List<ShopItem> items, Action? onReady, Action? onClosing)
    {
        var things = Node.Children.Where(thing => thing.Active).ToList();
        foreach (var thing in things) thing.Active = false;
        try { await MobileShopView.Run(this, _session, items, onReady, onClosing); }
        finally
        {
            foreach (var thing in things) thing.Active = true;
        }
    }

    private Task WalkTo(Node camera, Vector3 place) => Wait.For(camera.MoveTo(place, WalkSeconds, Ease.InOutCubic), Lifetime).AsTask();

    /// <summary>On without buying anything.</summary>
    public void TrySkip()
    {
        if (Answers) _done.SendSignal(this);
    }

    private void ActivateFocus()
    {
        if (_focus == null)
        {
            _focus = Node.Add(new Menu3DFocusController { autoActivate = false, cancelClosesMenu = false, navigationType = NavigationType.Spatial });
            _focus.SetCancelCallback(() =>
            {
                TrySkip();
                return true;
            });
        }
        _focus.defaultSelection = (IFocusable?)_offering.OrNull() ?? _skipButton;
        _focus.Activate();
    }

    /// <summary>The altar's things hear pads by themselves; this is for arrow keys and Enter.</summary>
    protected override void OnUpdate()
    {
        // It comes anew when a page over it closes.
        if (Interactions.uxLocked) _offered.Begin();
        if (!_acceptingInput || _purchasing || Interactions.uxLocked || Inputs.IsGamepadMode() || _focus?.Context is not { } things) return;
        var step = Inputs.GetNavigationDirection();
        if (step != (0, 0))
        {
            things.Navigate(step);
            _offering.OrNull()?.followsKeys = true;
        }
        if (Input.Take(Key.Enter)) things.Confirm();
    }
}
