using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>A card's rules, large, with what can be done with it now. One at a time.</summary>
public sealed class MobileCardInspector : Component, IPhoneLayout, IOverTable
{
    private const string LockId = "CardDetails";
    private const float OpeningSeconds = 0.22f, SmallestScale = 0.94f;
    private const float Inset = 20, TitleTop = 16, PictureTop = 56, Gap = 12, ButtonHeight = 48, Foot = 12;
    private static readonly Vector2 Largest = new(320, 640);

    private Func<bool>? _enabled;
    private Button? _primary;
    private Button _back = null!;
    private Image _panel = null!;
    private Label _title = null!, _rules = null!;
    private Image _picture = null!;
    private ScrollView _scroll = null!;
    private Group _group = null!;
    private float _open;

    /// <summary>The one that is open.</summary>
    public static MobileCardInspector? Current
    {
        get => field.OrNull();
        private set;
    }

    /// <summary>Only to be read.</summary>
    public static MobileCardInspector Show(Card card) => Open(() => card.Title, CardTypes.CardSprite(card), () => CardTexts.Description(card, withCost: true), null, null, null);

    /// <summary>With a button of the caller's own; <paramref name="enabled"/> is asked in every frame.</summary>
    public static MobileCardInspector ShowAction(Card card, string labelKey, Action action, Func<bool> enabled) =>
        ShowAction(() => card.Title, CardTypes.CardSprite(card), () => CardTexts.Description(card, withCost: true), () => Localization.GetString(labelKey), action, enabled);

    /// <summary>For whatever else is read and taken like a card. A "&lt;sprite=0&gt;" in the label is the gem.</summary>
    public static MobileCardInspector ShowAction(Func<string> title, Sprite? picture, Func<string> rules, Func<string> label, Action action, Func<bool> enabled) =>
        Open(title, picture, rules, label, action, enabled);

    private static MobileCardInspector Open(Func<string> title, Sprite? picture, Func<string> rules, Func<string>? label, Action? action, Func<bool>? enabled)
    {
        Current?.Close();
        TooltipManager.instance.OrNull()?.Hide();
        var inspector = Widgets.AddCanvas("Card Details", 210).Node.Add<MobileCardInspector>();
        Current = inspector;
        inspector.Build(title, picture, rules, label, action, enabled);
        return inspector;
    }

    private void Build(Func<string> title, Sprite? picture, Func<string> rules, Func<string>? label, Action? action, Func<bool>? enabled)
    {
        _enabled = enabled;
        _group = Node.Add(new Group { Opacity = 0 });
        var veil = Node.AddImage("Dismiss", color: new Color(0.025f, 0.04f, 0.045f, 0.74f));
        veil.Node.Add(new Button { Navigable = false }).Clicked += Close;
        _panel = Node.AddPanel("Card");
        _title = _panel.Node.AddLabel("Title", "", 28, heading: true);
        (_title.Color, _title.Wraps, _title.MinimumSize) = (CourtTheme.Brass, false, 14);
        _title.Says(title);
        _picture = _panel.Node.AddImage("Illustration", picture);
        if (picture == null) _picture.Rect.Size = default;
        _picture.TakesHits = false;
        _scroll = _panel.Node.AddRect("Description").Node.Add<ScrollView>();
        _rules = _scroll.Content.Node.AddLabel("Rules", "", 20, alignment: Alignment.Top);
        _rules.Says(rules, withSigns: true);
        if (action != null)
        {
            _primary = _panel.Node.AddButton("Action", "", () => Act(action), CourtButtonRole.Primary);
            var says = _primary.Node.GetInChildren<Label>()!;
            says.Sprites = [MobileShopArt.mana];
            says.Says(label!);
        }
        _back = _panel.Node.AddButton("Back", "cta_back", Close);
        Node.Add(new MenuPage { First = _primary ?? _back, Left = Close });
    }

    private void Act(Action action)
    {
        if (_enabled?.Invoke() == false) return;
        Close();
        action();
    }

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var width = MathF.Min(viewport.Safe.Width - 16, Largest.X);
        var inner = width - 2 * Inset;
        var text = _rules.Block.Measure(inner).Y;
        var head = PictureTop + _picture.Rect.Height + Gap;
        var foot = Foot + ButtonHeight + (_primary != null ? ButtonHeight + CourtTheme.ButtonGap : 0) + Gap;
        var height = MathF.Min(MathF.Min(viewport.Safe.Height - 16, Largest.Y), head + text + foot);
        _panel.Rect.Place(Area.Around(viewport.Safe.Center, new Vector2(width, height)));
        _title.Rect.Top(Inset, TitleTop, inner, 34);
        _picture.Rect.Top((width - _picture.Rect.Width) / 2, PictureTop, _picture.Rect.Width, _picture.Rect.Height);
        _scroll.Node.Rect!.Top(Inset, head, inner, height - head - foot);
        _scroll.Content.SizeDelta = new Vector2(0, text);
        _back.Rect.Top(Inset, height - Foot - ButtonHeight, inner, ButtonHeight);
        _primary?.Rect.Top(Inset, height - Foot - 2 * ButtonHeight - CourtTheme.ButtonGap, inner, ButtonHeight);
    }

    protected override void OnEnabled() => Interactions.Hold(LockId);

    protected override void OnDisabled() => Interactions.Release(LockId);

    protected override void OnUpdate()
    {
        _primary?.Interactable = _enabled?.Invoke() != false;
        if (_open >= 1) return;
        _open = MathF.Min(1, _open + Clocks.Unscaled.Step / OpeningSeconds);
        var eased = Ease.OutCubic(_open);
        _group.Opacity = eased;
        _panel.Node.LocalScale = new Vector2(float.Lerp(SmallestScale, 1, eased));
    }

    void IOverTable.Leave() => Close();

    public void Close()
    {
        if (IsGone) return;
        if (Current == this) Current = null;
        Node.Active = false;
        Node.Destroy();
    }
}
