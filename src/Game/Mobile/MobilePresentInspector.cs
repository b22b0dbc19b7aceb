/*
 * Shows one present in a popup over a veil, with a button to give it when the caller passes an
 * action. Show closes the earlier popup, creates a canvas and builds the parts; their places come
 * later, when MobileSceneLayout finds the component and calls LayOut. While enabled, the popup
 * holds an interaction lock. The veil, both buttons and the loss of the underlying view all end in
 * Close.
 */
using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>What a present is and does, with a button that gives it away where that is possible. One at a time.</summary>
public sealed class MobilePresentInspector : Component, IPhoneLayout
{
    private const string LockId = "PresentDetails";
    private const float Widest = 340, Inset = 20, ButtonHeight = 48;

    private static MobilePresentInspector? _current;

    private Node _view = null!;
    private Image _panel = null!;
    private Image _picture = null!;
    private Label _title = null!;
    private Label _description = null!;
    private Button? _give;
    private Button _back = null!;

    /// <param name="view">The screen that it was tapped on; the popup goes with it.</param>
    /// <param name="give">Null where it cannot be given now.</param>
    public static void Show(Node view, PresentType present, Action? give)
    {
        _current.OrNull()?.Close();
        TooltipManager.instance.OrNull()?.Hide();
        _current = Widgets.AddCanvas("Gift details", 200).Node.Add<MobilePresentInspector>();
        _current.Build(view, present, give);
    }

    private void Build(Node view, PresentType present, Action? give)
    {
        _view = view;
        var veil = Node.AddImage("Dismiss gift", color: new Color(0.015f, 0.015f, 0.025f, 0.8f));
        veil.Node.Add(new Button { Colors = null, Navigable = false }).Clicked += Close;
        _panel = Node.AddPanel("Gift");
        _title = _panel.Node.AddLabel("Title", PresentTypeExtensions.PresentTypeKey(present), 20, heading: true);
        _title.Color = CourtTheme.Brass;
        _picture = _panel.Node.AddImage("Illustration", Assets.Present(present));
        _picture.TakesHits = false;
        _description = _panel.Node.AddLabel("Description", PresentTypeExtensions.PresentDescriptionKey(present), 20);
        if (give != null)
        {
            // Closes first, so that the lock is released and the static reference cleared before
            // the caller's action runs, which may then open something else.
            _give = _panel.Node.AddButton("Give gift", "mobile_give_gift", () =>
            {
                Close();
                give();
            }, CourtButtonRole.Primary);
        }
        _back = _panel.Node.AddButton("Back", "cta_back", Close);
        // Whoever taps a present twice wants to read about it, too, whatever has come under the finger.
        Node.Add(new MenuPage { First = _give ?? _back, Left = _back.Press, IsFinal = true });
    }

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var width = MathF.Min(viewport.Safe.Width - 24, Widest);
        var inner = width - 2 * Inset;
        var y = Inset;
        // Here y runs down from the panel's top. A title that measures 24 gets a height of 28 and
        // leaves y at 20 + 28 + 12 = 60, where the picture goes; the description follows below it.
        foreach (var text in (Label[])[_title, _description])
        {
            var height = text.Block.Measure(inner).Y + 4;
            text.Rect.Top(Inset, y, inner, height);
            y += height + 12;
            if (text != _title) continue;
            _picture.Rect.Top((width - _picture.Rect.Width) / 2, y, _picture.Rect.Width, _picture.Rect.Height);
            y += _picture.Rect.Height + 12;
        }
        y += 8;
        foreach (var button in (Button?[])[_give, _back])
        {
            if (button == null) continue;
            button.Rect.Top(Inset, y, inner, ButtonHeight);
            y += ButtonHeight + CourtTheme.ButtonGap;
        }
        // The loop adds a gap after the last button too, so it is taken off again and the bottom
        // inset stays at 20.
        _panel.Rect.Place(Area.Around(viewport.Safe.Center, new Vector2(width, y + Inset - CourtTheme.ButtonGap)));
    }

    protected override void OnEnabled() => Interactions.Hold(LockId);

    protected override void OnDisabled() => Interactions.Release(LockId);

    protected override void OnUpdate()
    {
        // Checked each frame, since the popup has a canvas of its own and does not vanish with the
        // view it was opened from.
        if (_view is { IsGone: false, ActiveInTree: true }) return;
        Close();
    }

    public void Close()
    {
        if (IsGone) return;
        // Only the popup that is still current clears the reference; a second call on one already
        // gone returns above.
        if (_current == this) _current = null;
        // Switching the node off before destroying it runs OnDisabled, which gives the lock back.
        Node.Active = false;
        Node.Destroy();
    }
}
