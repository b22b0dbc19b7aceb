using System.Numerics;
using Engine;
using Game.Tutorial;

namespace Game;

/// <summary>The sign of a pad's button beside what it does. It shows only while a pad is used; that of Confirm only on the chosen control.</summary>
public sealed class ControllerGlyph : Component
{
    private IFocusable? _parentFocusable;
    private Selectable? _control;
    private ControllerType? _pad;

    public GamepadInputManager.ButtonType buttonType;

    /// <summary>Pressed by a bumper's glyph, wherever the pad is on the page.</summary>
    public Button? targetButton;

    /// <summary>Shows Confirm although nothing has the focus.</summary>
    public bool ShowUnfocused { get; set; }

    /// <summary>For what its control cannot tell: whether the button would do something now.</summary>
    public Func<bool>? Answers { get; set; }

    /// <summary>What is said beside it, and makes no sense without it.</summary>
    public Label? Word { get; set; }

    public bool IsShowing => Inputs.IsGamepadMode();

    /// <summary>Hangs one over a control's lower corner.</summary>
    public static ControllerGlyph AddTo(Node control, GamepadInputManager.ButtonType type, float size = 18, bool leftCorner = false)
    {
        var node = new Node("Controller Glyph", control);
        var image = node.Add(new Image { KeepsAspect = true, TakesHits = false, Enabled = false });
        var side = leftCorner ? 0 : 1;
        var rect = image.Rect;
        (rect.Anchor, rect.Pivot) = (new Vector2(side, 0), new Vector2(side, 0));
        rect.Size = new Vector2(size);
        rect.AnchoredPosition = new Vector2(leftCorner ? -5 : 5, -5.5f) * size / 18;
        node.Add(new LayoutElement { Ignored = true });
        return node.Add(new ControllerGlyph { buttonType = type });
    }

    /// <summary>One on the table.</summary>
    public static ControllerGlyph CreateInWorld(Node? parent, GamepadInputManager.ButtonType type, Vector2 at)
    {
        var node = new Node("Controller Glyph", parent) { Position2 = at };
        node.Add(new SpriteDrawing { SortingLayer = SortingLayer.Menu, Enabled = false });
        return node.Add(new ControllerGlyph { buttonType = type, ShowUnfocused = true });
    }

    protected override void OnStarted() => (_parentFocusable, _control) = (Node.GetInParents<IFocusable>(), Node.GetInParents<Selectable>());

    private bool IsFocused
    {
        get
        {
            if (_parentFocusable != null) return FocusManager.Instance?.GetActiveContext()?.GetFocusedElement() == _parentFocusable;
            for (var node = Node; node != null; node = node.Parent)
            {
                if (node == Focus.Selected) return true;
            }
            return false;
        }
    }

    /// <summary>Whether a press would do something here.</summary>
    private bool IsHeard => _control is not ({ CanBeUsed: false } or { Answers: false }) && Answers?.Invoke() != false && !IsCovered && !IsTaken;

    /// <summary>An explanation has to be closed first, wherever it lies.</summary>
    private bool IsTaken => buttonType is GamepadInputManager.ButtonType.Confirm or GamepadInputManager.ButtonType.Cancel && !Inputs.PadActs && Node.GetInParents<TutorialWindow>() == null;

    /// <summary>A page that lies over it hears the buttons instead.</summary>
    private bool IsCovered
    {
        get
        {
            var place = Node.Rect is { } rect ? rect.ToScreen(rect.Area.Center) : Camera.Main!.WorldToScreen(Node.Position2);
            return Pointer.InterfaceAt(place) is { } above && Canvas.Of(above.Node)!.LiesOver(Canvas.Of(Node));
        }
    }

    protected override void OnUpdate()
    {
        var visible = IsShowing && (buttonType != GamepadInputManager.ButtonType.Confirm || ShowUnfocused || IsFocused) && IsHeard;
        if (visible && GamepadInputManager.Instance is { } pads && pads.CurrentControllerType != _pad)
        {
            _pad = pads.CurrentControllerType;
            Picture = pads.GetButtonSprite(buttonType);
        }
        Word?.Enabled = visible;
        if (Get<Image>() is { } image) image.Enabled = visible;
        else if (Get<SpriteDrawing>() is { } drawing) drawing.Enabled = visible;
        if (!visible || !targetButton.Exists()) return;
        var pressed = buttonType == GamepadInputManager.ButtonType.RightBumper && Inputs.TabRight()
            || buttonType == GamepadInputManager.ButtonType.LeftBumper && Inputs.TabLeft();
        if (pressed) targetButton.Press();
    }

    private Sprite Picture
    {
        set
        {
            if (Get<Image>() is { } image) image.Sprite = value;
            else if (Get<SpriteDrawing>() is { } drawing) drawing.Sprite = value;
        }
    }
}
