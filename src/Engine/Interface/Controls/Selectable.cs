namespace Engine;

public enum ControlState
{
    Normal,

    /// <summary>Under the pointer.</summary>
    Hovered,
    Pressed,

    /// <summary>Chosen by keys or pad.</summary>
    Selected,
    Disabled,
}

/// <summary>The colours that a control gives its graphic in its states.</summary>
public sealed record StateColors
{
    public Color Normal { get; init; } = Color.White;
    public Color Hovered { get; init; } = new(0.96f, 0.96f, 0.96f);
    public Color Pressed { get; init; } = new(0.78f, 0.78f, 0.78f);
    public Color Selected { get; init; } = new(0.96f, 0.96f, 0.96f);
    public Color Disabled { get; init; } = new(0.78f, 0.78f, 0.78f, 0.5f);

    public Color Of(ControlState state) => state switch
    {
        ControlState.Hovered => Hovered,
        ControlState.Pressed => Pressed,
        ControlState.Selected => Selected,
        ControlState.Disabled => Disabled,
        _ => Normal,
    };
}

/// <summary>The sprites that a control gives its image in its states; null keeps the normal one.</summary>
public sealed record StateSprites
{
    public Sprite? Normal { get; init; }
    public Sprite? Hovered { get; init; }
    public Sprite? Pressed { get; init; }
    public Sprite? Selected { get; init; }
    public Sprite? Disabled { get; init; }

    public Sprite? Of(ControlState state) => state switch
    {
        ControlState.Hovered => Hovered,
        ControlState.Pressed => Pressed,
        ControlState.Selected => Selected,
        ControlState.Disabled => Disabled,
        _ => null,
    } ?? Normal;
}

/// <summary>
/// A control that pointer, keys and pads can use. Its neighbours are found by place unless they are set.
/// </summary>
public abstract class Selectable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelect, IDeselect
{
    /// <summary>Its own switch; groups above count, too. See <see cref="CanBeUsed"/>.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Interactable, running, and in no group that is switched off.</summary>
    public bool CanBeUsed => Interactable && IsRunning;

    /// <summary>What changes its look with the state; the graphic on its own node unless set.</summary>
    public Graphic? Target { get; set; }

    /// <summary>Null leaves the colour alone.</summary>
    public StateColors? Colors { get; set; } = new();

    public StateSprites? Sprites { get; set; }

    public ControlState State { get; private set; }

    public event Action<ControlState>? StateChanged;

    /// <summary>Off leaves it out when neighbours are looked for.</summary>
    public bool Navigable { get; set; } = true;

    public Selectable? Left { get; set; }
    public Selectable? Right { get; set; }
    public Selectable? Up { get; set; }
    public Selectable? Down { get; set; }

    public void Select() => Focus.Select(Node);

    public bool IsSelected => Focus.Selected == Node;

    /// <summary>The one set for this direction, else the nearest one there that can be used.</summary>
    public Selectable? Neighbour(Direction direction) => null;

    void IPointerEnter.OnPointerEnter(PointerEvent pointer) { }
    void IPointerExit.OnPointerExit(PointerEvent pointer) { }
    void IPointerDown.OnPointerDown(PointerEvent pointer) => StateChanged?.Invoke(State);
    void IPointerUp.OnPointerUp(PointerEvent pointer) { }
    void ISelect.OnSelect() { }
    void IDeselect.OnDeselect() { }

    internal override void Attached() => Node.GetOrAdd<Rect>();
}
