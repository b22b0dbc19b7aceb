using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Tutorial;

/// <summary>
/// One explanation: a picture, a title, a few words, and how to close it. A single press does that and nothing else. It stands where
/// the opponent sits, beside what it speaks of; in a shop it lies on the counter.
/// </summary>
public sealed partial class TutorialWindow : Component, IPointerDown, IPointerClick
{
    private const float FadeSeconds = 0.2f, SlideDistance = 50, Padding = 14, PictureHeight = 116;

    public const float PictureWidth = 300;

    private static readonly Vector2 Standing = new(PictureWidth + 2 * Padding, 372), Lying = new(940, PictureHeight + 2 * 8);

    private Group _group = null!;
    private Label _wayOn = null!;
    private Action _onDismiss = null!;
    private FirstMoment _first;

    /// <summary>The player has read it, and it fades.</summary>
    public bool IsClosing { get; private set; }

    public TutorialType Type { get; private set; }

    /// <summary>A click in its middle would reach it: no menu has been opened over it.</summary>
    public bool IsInFront => Pointer.InterfaceAt(Node.Rect!.ToScreen(Node.Rect.Area.Center))?.Node == Node;

    public static bool Lies(TutorialType type) => type is TutorialType.CardShop or TutorialType.FiguresShop;

    /// <param name="taken">Room above it that belongs to the mode; then its picture stays away, so that it covers no card.</param>
    public static TutorialWindow Show(Node container, ITutorial.TutorialDescriptor descriptor, Action onDismiss, float taken = 0)
    {
        var window = container.AddPanel("Tutorial").Node.Add<TutorialWindow>();
        (window.Type, window._onDismiss) = (descriptor.type, onDismiss);
        window.Fill(descriptor, taken);
        return window;
    }

    private void Fill(ITutorial.TutorialDescriptor descriptor, float taken)
    {
        if (Lies(Type))
        {
            Node.Rect!.Pin(Alignment.Bottom, new Vector2(0, -SlideDistance), Lying);
            Node.Add(new Row { Padding = new Edges(Padding, 8), Spacing = Padding, ExpandsHeight = true });
        }
        else
        {
            Node.Rect!.Pin(Alignment.TopLeft, new Vector2(-SlideDistance, -taken), taken > 0 ? Standing - new Vector2(0, PictureHeight + 10) : Standing);
            Node.Add(new Column { Padding = new Edges(Padding), Spacing = 10, ExpandsWidth = true });
        }

        if (taken == 0) AddPicture(Node, descriptor.picture);
        var words = new Node("Words", Node);
        words.Add(new Column { Spacing = 6, ExpandsWidth = true });
        words.Add(new LayoutElement { FlexibleWidth = 1, FlexibleHeight = 1 });
        words.AddLabel("Title", descriptor.titleKey, 20, heading: true, Alignment.Left).Color = CourtTheme.Brass;
        var content = words.AddLabel("Content", descriptor.descriptionKey, 20, alignment: Alignment.TopLeft);
        content.Node.Add(new LayoutElement { FlexibleHeight = 1 });
        content.Node.Get<LocalizedText>()!.HasSigns = true;

        _wayOn = words.AddLabel("Way on", "", 20, alignment: Alignment.Right);
        _wayOn.Color = CourtTheme.Aside;
        _wayOn.Node.Add(new WayOnHint { Key = MobilePlatform.Active ? "cta_close" : "tutorial_dismiss" });

        _group = Node.Add(new Group { Opacity = 0 });
        Tween.Run(FadeSeconds, t => _group.Opacity = t, Ease.OutQuad, Node).On(Clocks.Unscaled);
        Input.Listen(this, WantsPress, order: 1);
        _first.Begin();
    }

    public static void AddPicture(Node parent, TutorialType type)
    {
        var picture = parent.AddImage("Picture", Resources.Sprite($"UI/Tutorials/{type}"));
        (picture.KeepsAspect, picture.TakesHits) = (true, false);
        picture.Node.Add(new LayoutElement { MinimumWidth = PictureWidth, MinimumHeight = PictureHeight });
    }

    protected override void OnUpdate()
    {
        StepAside();
        // It comes anew when a menu over it closes, or a thumb lets go of a card.
        if (!IsInFront) _first.Begin();
    }

    /// <summary>Before anything below hears of it. Escape has more claimants and is handed out by the match controller.</summary>
    private bool WantsPress(InputEvent pressed)
    {
        var closes = pressed is { Kind: InputKind.PadDown, PadButton: PadButton.South or PadButton.East or PadButton.RightTrigger } or { Kind: InputKind.KeyDown, Key: Key.Enter or Key.Space };
        if (!closes || !IsInFront) return false;
        if (pressed.Kind == InputKind.PadDown) GamepadInputManager.ClaimButtonsThisFrame();
        Press();
        return true;
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (!_first.IsOver) pointer.VoidClick();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Press();
    }

    /// <summary>By whatever device. Whoever was about to do something else has not read it yet.</summary>
    public void Press()
    {
        if (_first.IsOver) Dismiss().Forget();
    }

    /// <summary>While it fades, and for as long again, it still takes presses, so that an impatient second one moves no piece and plays no card.</summary>
    public async Task Dismiss()
    {
        if (IsClosing) return;
        IsClosing = true;
        Tween.CancelAll(Node);
        await Wait.For(Tween.Value(_group.Opacity, 0, FadeSeconds, opacity => _group.Opacity = opacity, Ease.SmoothStep, Node).On(Clocks.Unscaled), Lifetime);
        await Wait.Seconds(FadeSeconds, Lifetime, Clocks.Unscaled);
        if (!this.Exists()) return;
        _onDismiss();
        Node.Active = false;
        Node.Destroy();
    }
}
