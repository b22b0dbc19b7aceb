using System.Numerics;

namespace Engine;

/// <summary>
/// A control that pointer, keys and pads can use: on a canvas beside a <see cref="Graphic"/>, in the world beside a <see cref="BoxArea"/>.
/// Graphics below its node that take hits belong to it, too. Its neighbours are found by place unless they are set.
/// </summary>
public abstract class Selectable : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelect, IDeselect
{
    private static readonly List<Selectable> All = [];

    private bool _hovered;
    private bool _pressed;

    /// <summary>Its own switch; groups above count, too. See <see cref="CanBeUsed"/>.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) Offered();
            RefreshState();
        }
    } = true;

    /// <summary>Interactable, running, and in no group that is switched off.</summary>
    public bool CanBeUsed
    {
        get
        {
            if (!Interactable || !IsRunning || IsGone) return false;
            for (var node = Node; node != null; node = node.Parent)
            {
                if (node.Rect?.Group is { IsRunning: true, Interactable: false }) return false;
            }
            return true;
        }
    }

    /// <summary>What changes its look with the state; the graphic on its own node unless set.</summary>
    public Graphic? Target
    {
        get => field ?? Node?.Rect?.Graphic;
        set
        {
            if (Node != null && Target is { } old)
            {
                old.StateTint = Color.White;
                if (old is Image image) image.StateSprite = null;
            }
            field = value;
            Show();
        }
    }

    /// <summary>Null leaves the colour alone.</summary>
    public StateColors? Colors
    {
        get;
        set
        {
            field = value;
            if (Node != null) Show();
        }
    } = StateColors.Default;

    public StateSprites? Sprites
    {
        get;
        set
        {
            field = value;
            if (Node != null) Show();
        }
    }

    public ControlState State { get; private set; }

    public event Action<ControlState>? StateChanged;

    /// <summary>Off leaves it out when neighbours are looked for, and a click on it leaves the selection where it is.</summary>
    public bool Navigable { get; set; } = true;

    public Selectable? Left { get; set; }
    public Selectable? Right { get; set; }
    public Selectable? Up { get; set; }
    public Selectable? Down { get; set; }

    public void Select() => Focus.Select(Node);

    public bool IsSelected => Focus.Selected == Node;

    /// <summary>The one set for this direction, else the nearest one there that can be used: on the same canvas, or in the world like this one.</summary>
    public Selectable? Neighbour(Direction direction)
    {
        var set = direction switch { Direction.Left => Left, Direction.Right => Right, Direction.Up => Up, _ => Down };
        if (set != null) return set.CanBeUsed ? set : set == this ? null : set.Neighbour(direction);

        var canvas = Canvas.Of(Node);
        var own = Reach(this);
        var (best, least) = ((Selectable?)null, float.MaxValue);
        foreach (var other in All)
        {
            if (other == this || !other.Navigable || !other.CanBeUsed || Canvas.Of(other.Node) != canvas || !IsInSight(other, Node)) continue;
            var distance = Distance(own, Reach(other), direction);
            if (distance < least) (best, least) = (other, distance);
        }
        return best;
    }

    /// <summary>The one at the top left of the topmost canvas that has any, else of the world.</summary>
    internal static Selectable? First()
    {
        var canvases = Canvases.InOrder;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            if (First(canvases[i]) is { } first) return first;
        }
        return First(null);
    }

    private static Selectable? First(Canvas? canvas)
    {
        Selectable? first = null;
        foreach (var control in All)
        {
            if (!control.Navigable || !control.CanBeUsed || Canvas.Of(control.Node) != canvas || !IsInSight(control, null)) continue;
            if (first == null || Reading(control) < Reading(first)) first = control;
        }
        return first;
    }

    /// <summary>What a list has scrolled away can only be reached from within that list.</summary>
    private static bool IsInSight(Selectable control, Node? from)
    {
        for (var node = control.Node.Parent; node != null; node = node.Parent)
        {
            if (node.Rect is not { Mask.IsRunning: true } window) continue;
            for (var above = from; above != null; above = above.Parent)
            {
                if (above == node) return true;
            }
            if (!window.Area.Transform(node.World).Overlaps(Reach(control))) return false;
        }
        return true;
    }

    private static float Reading(Selectable control)
    {
        var place = Reach(control);
        return place.X - place.Max.Y * 10;
    }

    private static Area Reach(Selectable control) =>
        (control.Node.Get<BoxArea>()?.Area ?? control.Node.Rect!.Area).Transform(control.Node.World);

    /// <summary>How far it is in that direction. What lies off to the side only comes before what lies straight ahead where it is much nearer.</summary>
    private static float Distance(Area from, Area to, Direction direction)
    {
        var forward = direction switch { Direction.Left => -Vector2.UnitX, Direction.Right => Vector2.UnitX, Direction.Up => Vector2.UnitY, _ => -Vector2.UnitY };
        var step = to.Center - from.Center;
        var isAcross = direction is Direction.Left or Direction.Right;
        // One that lies over this one is no neighbour; measured by its size, since the world's units are much larger than a canvas's.
        if (Vector2.Dot(step, forward) <= 0.02f * (isAcross ? from.Width : from.Height)) return float.MaxValue;
        var ahead = isAcross ? MathF.Abs(step.X) - (from.Width + to.Width) / 2 : MathF.Abs(step.Y) - (from.Height + to.Height) / 2;
        var aside = isAcross ? MathF.Abs(step.Y) - (from.Height + to.Height) / 2 : MathF.Abs(step.X) - (from.Width + to.Width) / 2;
        // What is mostly beside it belongs to another direction.
        if (ahead < 0 && aside > 0) return float.MaxValue;
        return MathF.Max(ahead, 0) + (aside > 0 ? 2 : 0.1f) * (isAcross ? MathF.Abs(step.Y) : MathF.Abs(step.X));
    }

    /// <summary>Brings state and look in line with what happened.</summary>
    internal void RefreshState()
    {
        if (Node == null) return;
        var state = !CanBeUsed ? ControlState.Disabled
            : !Answers ? ControlState.Normal
            : _pressed ? ControlState.Pressed
            : _hovered ? ControlState.Hovered
            : IsSelected ? ControlState.Selected
            : ControlState.Normal;
        if (state == State) return;
        State = state;
        Show();
        StateChanged?.Invoke(state);
    }

    private void Show()
    {
        if (Node == null || Target is not { } target) return;
        target.StateTint = Colors?.Of(State) ?? Color.White;
        if (target is Image image) image.StateSprite = Sprites?.Of(State);
    }

    void IPointerEnter.OnPointerEnter(PointerEvent pointer)
    {
        _hovered = true;
        RefreshState();
    }

    void IPointerExit.OnPointerExit(PointerEvent pointer)
    {
        _hovered = false;
        RefreshState();
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left) return;
        _pressed = true;
        RefreshState();
        if (CanBeUsed) PressBegins(pointer);
    }

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left) return;
        _pressed = false;
        RefreshState();
    }

    void ISelect.OnSelect() => RefreshState();

    void IDeselect.OnDeselect() => RefreshState();

    /// <summary>The left button went down on it.</summary>
    private protected virtual void PressBegins(PointerEvent pointer) { }

    /// <summary>Whether a press would count now; otherwise nothing lights it.</summary>
    public virtual bool Answers => true;

    /// <summary>It has come, or come back, under the player's hand.</summary>
    private protected virtual void Offered() { }

    internal override void Attached() => Node.GetOrAdd<Rect>();

    internal override void Switched(bool running)
    {
        if (running)
        {
            All.Add(this);
            Offered();
        }
        else
        {
            All.Remove(this);
            (_hovered, _pressed) = (false, false);
            if (IsSelected) Focus.Select(null);
        }
        RefreshState();
    }

    internal static void ForgetAll() => All.Clear();
}
