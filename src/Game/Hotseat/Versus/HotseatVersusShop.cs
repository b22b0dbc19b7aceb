using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>The shared shop, always open beside the board: two cards with their prices, and the button that turns a piece into mana.</summary>
public sealed partial class HotseatVersusShop : Component
{
    private const float CardWidth = 146, CardHeight = 192, Left = 22, Top = 44, CardGap = 20, PriceHeight = 36, FlipTime = 0.36f;
    private const float Width = 2 * CardWidth + CardGap;

    private readonly Slot[] _slots = new Slot[VersusRules.ShopSlots];
    private GameController _game = null!;
    private Node _root = null!, _hint = null!;
    private Button _sacrifice = null!;
    private LocalizedText _sacrificeText = null!;

    /// <summary>The second of two quick clicks would take back what the first one did.</summary>
    private FirstMoment _sacrificeTurned;
    private UIMenuFocusController _focus = null!;

    private sealed class Slot
    {
        public required Rect Root { get; init; }
        public required Button Button { get; init; }
        public required MobileManaLabel Price { get; init; }
        public Rect? Picture;
        public Card? Shown;

        /// <summary>1 at rest; the card changes while it stands on edge.</summary>
        public float Flip = 1;
    }

    public static HotseatVersusShop Create(GameController game) => Widgets.AddCanvas("Versus shop", 10).Node.Add(new HotseatVersusShop { _game = game });

    protected override void OnCreated()
    {
        _root = Node.AddRect("Shop").OnTable(Left, Top, Width, CardHeight).Node;
        for (var i = 0; i < _slots.Length; i++) _slots[i] = AddSlot(i);

        const float below = CardHeight + PriceHeight + 16;
        _sacrifice = _root.AddButton("Sacrifice", "hotseat_versus_sacrifice", OnSacrifice, CourtButtonRole.Quiet);
        _sacrifice.Rect.Top(0, below, Width, 40);
        _sacrificeText = _sacrifice.Node.GetInChildren<LocalizedText>(inactive: true)!;
        ControllerGlyph.AddTo(_sacrifice.Node, GamepadInputManager.ButtonType.Cancel).Answers = () => _game.Sacrificing;

        _hint = _root.AddPanel("Sacrifice hint").Node;
        _hint.Rect!.Top(0, 0, Width, below - 8);
        var title = _hint.AddLabel("Title", "hotseat_versus_sacrifice_title", 24, heading: true);
        title.Rect.Top(16, 20, Width - 32, 60);
        _hint.AddLabel("Text", "hotseat_versus_sacrifice_hint", 20).Rect.Top(16, 76, Width - 32, below - 100);

        _focus = _root.Add(new UIMenuFocusController { autoActivate = false, defaultSelection = _slots[0].Button });
        _focus.SetCancelCallback(() =>
        {
            _focus.Deactivate();
            return true;
        });
        ControllerGlyph.AddTo(_root, GamepadInputManager.ButtonType.LeftBumper, leftCorner: true).Answers = () => _game.CanUseVersusShop;
        Refresh();
    }

    /// <summary>The pad is here, and not on the board, in the hand, or on a page over them.</summary>
    private bool IsEntered => FocusManager.Instance?.IsContextActive(_focus.contextId) == true;

    /// <summary>A pad's cursor runs over the board; one button takes it into the shop and out again.</summary>
    protected override void OnUpdate()
    {
        if (_focus.Context != null && !_game.CanUseVersusShop) _focus.Deactivate();
        if (!Inputs.IsGamepadMode() || !_game.CanUseVersusShop || MenuPage.IsInUse || !Inputs.TabLeft()) return;
        var leaves = IsEntered;
        // Out of the hand, too.
        FocusManager.Instance?.ClearStack();
        _focus.Deactivate();
        if (!leaves) _focus.Activate();
        Refresh();
    }

    private Slot AddSlot(int index)
    {
        var root = _root.AddRect($"Offer {index}").Top(index * (CardWidth + CardGap), 0, CardWidth, CardHeight);
        root.Pivot = new Vector2(0.5f);
        root.AnchoredPosition = new Vector2(index * (CardWidth + CardGap) + CardWidth / 2, -CardHeight / 2);
        var area = root.Node.AddImage("Card", color: Color.Clear);
        var button = area.Node.Add<Button>();
        button.Colors = null;
        button.Clicked += () => HotseatVersusOffer.Show(_game, index, root).Forget();
        ControllerGlyph.AddTo(area.Node, GamepadInputManager.ButtonType.Confirm);

        var plate = _root.AddPanel($"Price {index}");
        plate.Rect.Top(index * (CardWidth + CardGap) + 28, CardHeight + 4, CardWidth - 56, PriceHeight);
        plate.TakesHits = false;
        return new Slot { Root = root, Button = button, Price = MobileManaLabel.Create(plate.Node) };
    }

    private void OnSacrifice()
    {
        if (!_sacrificeTurned.IsOver) return;
        _sacrificeTurned.Begin();
        if (_game.Sacrificing) _game.CancelVersusSacrifice();
        else _game.SacrificeForVersusShop().Forget();
    }

    protected override void OnLateUpdate() => Refresh();

    private void Refresh()
    {
        var visible = _game.HotseatHudVisible && _game.Versus != null && !_game.MenuOpen;
        _root.Active = visible;
        if (!visible) return;
        var (usable, sacrificing) = (_game.CanUseVersusShop, _game.Sacrificing);
        // While a pad's cursor is on the board, its steps must not choose anything here.
        _sacrifice.Navigable = IsEntered;
        _hint.Active = sacrificing;
        for (var i = 0; i < _slots.Length; i++)
        {
            var slot = _slots[i];
            Turn(slot, _game.Versus!.stock[i]!);
            slot.Button.Interactable = usable;
            slot.Button.Navigable = _sacrifice.Navigable;
            var price = CardTypes.ShopPrice(slot.Shown!.type);
            slot.Price.Set(price, enabled: _game.Mana >= price);
        }
        _sacrifice.Interactable = sacrificing || _game.CanSacrifice;
        _sacrificeText.SetKey(sacrificing ? "cta_back" : "hotseat_versus_sacrifice");
    }

    private void Turn(Slot slot, Card offered)
    {
        if (slot.Shown == null) Show(slot, offered);
        if (slot.Shown != offered && slot.Flip >= 0.5f) slot.Flip = 1 - slot.Flip;
        if (slot.Flip >= 1) return;
        slot.Flip = MathF.Min(1, slot.Flip + HotseatMatch.FrameTime / FlipTime);
        if (slot.Flip >= 0.5f && slot.Shown != offered) Show(slot, offered);
        var (sine, cosine) = MathF.SinCos(MathF.PI * slot.Flip);
        slot.Root.Node.LocalScale = _scale * new Vector2(MathF.Max(0.02f, MathF.Abs(cosine)), 1 + 0.05f * sine);
    }

    private static void Show(Slot slot, Card card)
    {
        if (slot.Picture.Exists()) slot.Picture.Node.Destroy();
        slot.Picture = CardPicture.Create(slot.Root.Node, card);
        // Below the sign that a pad has chosen it.
        slot.Picture.Node.SiblingIndex = 0;
        slot.Shown = card;
    }
}
