using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>A card's rules, large, with what can be done with it now. One at a time.</summary>
public sealed class MobileCardInspector : Component, IPhoneLayout, IOverTable
{
    private const string LockId = "CardDetails";
    private const float OpeningSeconds = 0.22f, SmallestScale = 0.94f;
    private const float Inset = 20, TitleTop = 16, PictureTop = 56, Gap = 12, ButtonHeight = 48, Foot = 12, LyingExtra = 220;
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
        // Whoever taps a card twice wants to read it, too, whatever has come under the finger.
        Node.Add(new MenuPage { First = _primary ?? _back, Left = _back.Press, IsFinal = true });
    }

    private void Act(Action action)
    {
        if (_enabled?.Invoke() == false) return;
        Close();
        action();
    }

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        // Lying down, a phone has no room for the rules below the picture: they stand beside it.
        var aside = viewport.Lies && _picture.Rect.Width > 0 ? _picture.Rect.Width + Inset : 0;
        var width = MathF.Min(viewport.Safe.Width - 16, Largest.X + (aside > 0 ? LyingExtra : 0));
        var (inner, column) = (width - 2 * Inset, width - 2 * Inset - aside);
        var text = _rules.Block.Measure(column).Y;
        var head = aside > 0 ? PictureTop : PictureTop + _picture.Rect.Height + Gap;
        var rows = _primary != null && aside == 0 ? 2 : 1;
        var foot = Foot + rows * ButtonHeight + (rows - 1) * CourtTheme.ButtonGap + Gap;
        var height = MathF.Min(MathF.Min(viewport.Safe.Height - 16, Largest.Y), head + MathF.Max(text, aside > 0 ? _picture.Rect.Height : 0) + foot);
        _panel.Rect.Place(Area.Around(viewport.Safe.Center, new Vector2(width, height)));
        _title.Rect.Top(Inset, TitleTop, inner, 34);
        _title.FitHeading();
        _picture.Rect.Top(aside > 0 ? Inset : (width - _picture.Rect.Width) / 2, PictureTop, _picture.Rect.Width, _picture.Rect.Height);
        _scroll.Node.Rect!.Top(Inset + aside, head, column, height - head - foot);
        _scroll.Content.SizeDelta = new Vector2(0, text);
        var last = height - Foot - ButtonHeight;
        if (_primary != null && aside > 0)
        {
            var half = (inner - CourtTheme.ButtonGap) / 2;
            _primary.Rect.Top(Inset, last, half, ButtonHeight);
            _back.Rect.Top(Inset + half + CourtTheme.ButtonGap, last, half, ButtonHeight);
            return;
        }
        _back.Rect.Top(Inset, last, inner, ButtonHeight);
        _primary?.Rect.Top(Inset, last - ButtonHeight - CourtTheme.ButtonGap, inner, ButtonHeight);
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
