using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>How the shop is furnished.</summary>
public sealed partial class MobileShopView
{
    private const float CounterHeight = 100, ButtonHeight = 48, ButtonWidth = 276, TagOverlap = 24, Spacing = 246;
    private const int MostOffers = 3;

    /// <summary>One offer with its price tag.</summary>
    private sealed class Row
    {
        public required ShopItem Item { get; init; }
        public Rect Root = null!;
        public MobileShopObject Display = null!;
        public Button Details = null!;
        public Button Buy = null!;
        public MobileManaLabel Price = null!;
        public Group Reveal = null!;
        public ShopExplanationTarget ArtHint = null!;
        public ShopExplanationTarget PriceHint = null!;
        public Vector2 Resting;
        public bool Sold;

        public bool IsPointedAt => Details.Answers && (ArtHint.Hovered || PriceHint.Hovered);

        public bool IsSelected => Details.Answers && (Details.IsSelected || Buy.IsSelected);
    }

    private Node _root = null!;

    /// <summary>What the player points at is explained above what the game explains by itself.</summary>
    private Node _explanations = null!;
    private Image _room = null!;
    private string _picture = "";
    private Label _title = null!;
    private MobileManaLabel _funds = null!;
    private Rect _counter = null!;
    private Group _counterReveal = null!;
    private Button _leave = null!;
    private Button _restock = null!;
    private Button? _deck;
    private MobileManaLabel _restockCost = null!;
    private Group _input = null!;
    private UIMenuFocusController _focus = null!;
    private float _laidOutFor;

    private void Build(IShopSession session, List<ShopItem> items)
    {
        (_session, _fixed) = (session, session as IFixedStockShopSession);
        _autoRestock = session is GameShopSession { AutoRestockFigures: true };
        _shrine = session is PowerupShopSession or EscapeScrollShopSession;
        ReadRestockPrice();

        var canvas = Widgets.AddCanvas("Shop Canvas", 50, Node).Node;
        _explanations = Widgets.AddCanvas("Explanations", TutorialController.Order + 1, Node).Node;
        _input = canvas.Add(new Group { Interactable = false });
        _narrow = canvas.Add(new PhoneForm(LayOut) { LaysOutWide = LayOutWide });
        _root = canvas.AddRect("Desktop shop transition").Node;
        _root.AddImage("Shade", color: CourtTheme.Ink);
        _room = _root.AddImage("Shop room");
        _title = _root.AddLabel("Shop heading", "", 28, heading: true);
        _title.Shadow = CourtTheme.Ink;
        // Both keep their place below the room's curtain, of which a taller window shows more.
        _title.Rect.Pin(Alignment.Center, new Vector2(0, 316), new Vector2(600, 36));
        var funds = _root.AddPanel("Funds");
        funds.Rect.Pin(Alignment.Center, new Vector2(0, 274), new Vector2(130, 44));
        _funds = MobileManaLabel.Create(funds.Node);
        _funds.AnimateChanges = true;
        BuildCounter();
        Populate(items);
        SetDesktopTransition(0);

        _focus = Node.Add(new UIMenuFocusController { cancelClosesMenu = false, cancelButton = _leave, defaultSelection = FirstOffer() ?? _leave });
        _focus.SetCancelCallback(Cancel);
        Localization.Follow(this, () =>
        {
            // It opens again with the next frame, as large as it must be now.
            CloseExplanation();
            _laidOutFor = 0;
        });
    }

    private void BuildCounter()
    {
        _counter = _root.AddRect("Shop counter");
        (_counter.AnchorMin, _counter.AnchorMax, _counter.Pivot) = (Vector2.Zero, Vector2.UnitX, Vector2.Zero);
        (_counter.SizeDelta, _counter.AnchoredPosition) = (new Vector2(0, CounterHeight), Vector2.Zero);
        _counterReveal = _counter.Node.Add<Group>();
        new Node("Boards", _counter.Node).Add<ShopCounterArt>().Rect.Fill();

        _restock = _counter.Node.AddButton("Restock", "", Restock);
        _restockCost = MobileManaLabel.Create(_restock.Node);
        _restock.Node.Active = !OnlyLeaves;
        _leave = _counter.Node.AddButton("Leave shop", _fixed == null ? "cta_game_over_continue" : "", Finish, CourtButtonRole.Primary);
        if (_fixed != null) _leave.Node.GetInChildren<Label>()!.Says(() => _fixed.ContinueLabel);
        _restock.IsFinal = _leave.IsFinal = true;
        // What is explained beside an offer is closed first.
        ControllerGlyph.AddTo(_leave.Node, GamepadInputManager.ButtonType.Cancel, leftCorner: true).Answers = () => !_explanation.Exists();

        if (_fixed != null)
        {
            _deck = _counter.Node.AddButton("Deck", "cta_view_deck", () => _fixed.ShowDeck(UpdateControls), CourtButtonRole.Quiet);
            _deck.Rect.Pin(Alignment.Left, new Vector2(32, -8), new Vector2(ButtonWidth / 2, ButtonHeight));
            var progress = _counter.Node.AddLabel("Progress", "", 20, alignment: Alignment.Right);
            (progress.Color, progress.Wraps) = (CourtTheme.Aside, false);
            progress.Rect.Pin(Alignment.Right, new Vector2(-32, -8), new Vector2(ButtonWidth, ButtonHeight));
            progress.Says(() => _fixed.ProgressLabel);
            progress.Node.Add(new PhoneForm(_ => progress.Node.Active = false) { LaysOutWide = () => progress.Node.Active = true });
        }

        var aside = OnlyLeaves ? 0 : ButtonWidth / 2 + CourtTheme.ButtonGap / 2;
        _restock.Rect.Pin(Alignment.Center, new Vector2(-aside, -8), new Vector2(ButtonWidth, ButtonHeight));
        _leave.Rect.Pin(Alignment.Center, new Vector2(aside, -8), new Vector2(ButtonWidth, ButtonHeight));
    }

    /// <summary>Puts a new stock on the stands.</summary>
    private void Populate(List<ShopItem> items)
    {
        CloseExplanation();
        foreach (var row in _rows) Remove(row);
        _rows.Clear();

        var shown = (_fixed != null || _shrine ? items : Shop3D.SelectStock(items)).Take(MostOffers).ToList();
        var sellsFigures = _fixed?.Figures ?? shown is [_, ..] && shown.TrueForAll(item => item.data is Figure);
        _title.Says(() => Localization.GetString(_shrine ? "mobile_rune_store" : sellsFigures ? "tutorial_figure_shop_title" : "tutorial_card_shop_title"));
        _picture = _shrine ? "Scenes/Altar" : sellsFigures ? "UI/MobileArt/FigureShopWide" : "UI/MobileArt/CardShopWide";
        ShowRoom(_picture);

        foreach (var item in shown) _rows.Add(CreateRow(item));
        _laidOutFor = 0;
        LayOut();
        UpdateControls();
        if (_focus != null) ChooseFirstOffer();
    }

    private void ShowRoom(string picture)
    {
        _room.Sprite = Resources.Sprite(picture);
        _room.Rect.Pin(Alignment.Center, default, _room.NativeSize);
    }

    private static void Remove(Row row)
    {
        row.Root.Node.Active = false;
        row.Root.Node.Destroy();
    }

    private Row CreateRow(ShopItem item)
    {
        var row = new Row { Item = item };
        row.Root = _root.AddRect(item.id);
        row.Root.Size = MobileShopObject.Size + new Vector2(0, TagOverlap);
        row.Reveal = row.Root.Node.Add<Group>();

        var art = row.Root.Node.AddImage("Details " + item.id, color: Color.Clear);
        art.Rect.Pin(Alignment.Top, default, MobileShopObject.Size);
        // A finger first sees what it is.
        row.Details = art.Node.Add(new Button { Colors = null, IsFinal = !MobilePlatform.Active });
        row.Details.Clicked += () => Take(row);
        row.ArtHint = art.Node.Add<ShopExplanationTarget>();
        row.Display = art.Node.Add(new MobileShopObject
        {
            IsChosen = () => row.IsPointedAt || row.IsSelected,
            IsChosenByPad = () => row.IsSelected && Inputs.IsGamepadMode(),
        });
        row.Display.Initialize(item);
        ControllerGlyph.AddTo(art.Node, GamepadInputManager.ButtonType.Confirm);

        (row.Buy, row.Price) = PriceTag(row.Root.Node, "Buy " + item.id, () => Purchase(row));
        row.PriceHint = row.Buy.Node.Add<ShopExplanationTarget>();
        if (_shrine) Tell(row);
        // What is carried away passes behind the counter.
        _counter.Node.SiblingIndex = int.MaxValue;
        if (!_session.IsSold(item)) return row;
        row.Sold = true;
        row.Display.Sold(immediate: true);
        return row;
    }

    private static (Button Tag, MobileManaLabel Amount) PriceTag(Node parent, string name, Action clicked)
    {
        var picture = parent.AddImage(name, MobileShopArt.priceTag);
        picture.Rect.Pin(Alignment.Bottom, default, picture.NativeSize);
        var tag = picture.Node.Add(new Button { IsFinal = true });
        tag.Clicked += clicked;
        var amount = MobileManaLabel.Create(picture.Node, gold: true);
        ControllerGlyph.AddTo(picture.Node, GamepadInputManager.ButtonType.Confirm);
        return (tag, amount);
    }

    /// <summary>Side by side in the middle of the room; closer where the window is narrow.</summary>
    private void LayOut()
    {
        if (MobileViewport.IsNarrow)
        {
            if (_laidOutFor == 0) MobileSceneLayout.Refresh(_narrow);
            _laidOutFor = -1;
            return;
        }
        var width = _root.Rect!.Width;
        if (width == _laidOutFor) return;
        _laidOutFor = width;
        if (_shrine)
        {
            LayOutShrine(new Area(-width / 2, CounterHeight - _root.Rect.Height / 2, width, _root.Rect.Height - 2 * CounterHeight));
            return;
        }
        var spacing = MathF.Min(Spacing, MathF.Floor((width - 24) / MostOffers / 2) * 2);
        for (var i = 0; i < _rows.Count; i++)
        {
            var row = _rows[i];
            row.Resting = new Vector2((i - (_rows.Count - 1) / 2f) * spacing, 6);
            row.Root.Pin(Alignment.Center, row.Resting, row.Root.Size);
        }
        SetDesktopTransition(TransitionProgress);
    }
}
