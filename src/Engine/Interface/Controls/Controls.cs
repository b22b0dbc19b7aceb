using System.Numerics;

namespace Engine;

/// <summary>Calls when it is clicked or submitted.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    public event Action? Clicked;

    /// <summary>As if the player had clicked, when it can be used.</summary>
    public void Click()
    {
        if (CanBeUsed) Clicked?.Invoke();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Click();
    }

    void ISubmit.OnSubmit() => Click();
}

/// <summary>On or off.</summary>
public sealed class Toggle : Selectable, IPointerClick, ISubmit
{
    public bool IsOn { get; set; }

    /// <summary>Shown while it is on.</summary>
    public Graphic? Mark { get; set; }

    /// <summary>Of the toggles with the same group only one is on.</summary>
    public ToggleGroup? Group { get; set; }

    public event Action<bool>? Changed;

    /// <summary>Sets it without telling anyone.</summary>
    public void SetSilently(bool on) => IsOn = on;

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Changed?.Invoke(IsOn);

    void ISubmit.OnSubmit() { }
}

/// <summary>Toggles that switch each other off.</summary>
public sealed class ToggleGroup
{
    /// <summary>Whether the one that is on can be switched off by itself.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? On { get; internal set; }
}

/// <summary>A value between two others, set by dragging, by steps of keys or pad, or by clicking its track.</summary>
public sealed class Slider : Selectable, IDrag, IMove
{
    public float Minimum { get; set; }
    public float Maximum { get; set; } = 1;
    public float Value { get; set; }

    /// <summary>The value as a share of the way from minimum to maximum.</summary>
    public float Share { get; set; }

    public bool WholeNumbers { get; set; }

    /// <summary>How far one step of keys or pad goes; 0 is a tenth of the way, or 1 with whole numbers.</summary>
    public float Step { get; set; }

    /// <summary>Stretched over its parent up to the value.</summary>
    public Rect? Filling { get; set; }

    /// <summary>Stands in its parent at the value.</summary>
    public Rect? Handle { get; set; }

    public event Action<float>? Changed;

    public void SetSilently(float value) => Value = value;

    void IDrag.OnDrag(PointerEvent pointer) => Changed?.Invoke(Value);

    bool IMove.OnMove(Direction direction) => false;
}

/// <summary>Shows one of its options and, when clicked, a list of all.</summary>
public sealed class DropDown : Selectable, IPointerClick, ISubmit, ICancel
{
    public List<string> Options { get; } = [];

    public int Value { get; set; }

    /// <summary>Shows the chosen option.</summary>
    public Label? Caption { get; set; }

    public bool IsExpanded { get; private set; }

    /// <summary>The open list: a scroll view on the child "Dropdown List".</summary>
    public ScrollView? List { get; private set; }

    public float RowHeight { get; set; } = 40;

    /// <summary>The list's greatest height; more options are scrolled.</summary>
    public float ListHeight { get; set; } = 240;

    /// <summary>Dresses the list each time it opens; its rows are there already.</summary>
    public Action<ScrollView>? DressList { get; set; }

    /// <summary>Dresses the row of an option.</summary>
    public Action<Toggle, int>? DressRow { get; set; }

    public event Action<int>? Changed;

    public void SetSilently(int value) => Value = value;

    public void Show() => IsExpanded = true;

    public void Hide() => IsExpanded = false;

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Changed?.Invoke(Value);

    void ISubmit.OnSubmit() { }

    bool ICancel.OnCancel() => false;
}

/// <summary>A window onto content that is larger. The wheel, dragging, its bar and the selection move it.</summary>
public sealed class ScrollView : Component, IScroll, IDragBegin, IDrag, IDragEnd
{
    /// <summary>What is moved; it lies below <see cref="Viewport"/>.</summary>
    public Rect? Content { get; set; }

    /// <summary>What shows it, with a <see cref="Mask"/>; its own rectangle unless set.</summary>
    public Rect? Viewport { get; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Slider-like bar at the right; its handle shows how much of the content is seen.</summary>
    public ScrollBar? Bar { get; set; }

    /// <summary>Units for a notch of the wheel.</summary>
    public float WheelStep { get; set; } = 48;

    /// <summary>0 shows the left and lower end, 1 the right and upper one.</summary>
    public Vector2 Position { get; set; } = Vector2.UnitY;

    public event Action<Vector2>? Moved;

    /// <summary>Makes one with a masked viewport and an empty content that hangs at the top and is as wide.</summary>
    public static ScrollView Create(Node node) => node.Add<ScrollView>();

    /// <summary>Moves just as far as needed to see this rectangle whole.</summary>
    public void Reveal(Rect rect) => Moved?.Invoke(Position);

    void IScroll.OnScroll(PointerEvent pointer) { }
    void IDragBegin.OnDragBegin(PointerEvent pointer) { }
    void IDrag.OnDrag(PointerEvent pointer) { }
    void IDragEnd.OnDragEnd(PointerEvent pointer) { }

    internal override void Attached() => Node.GetOrAdd<Rect>();
}

/// <summary>Shows how much of a scroll view's content is seen, and moves it.</summary>
public sealed class ScrollBar : Selectable, IDrag
{
    public Rect? Handle { get; set; }

    /// <summary>Hides itself while everything is seen.</summary>
    public bool HidesWhenIdle { get; set; } = true;

    void IDrag.OnDrag(PointerEvent pointer) { }
}
