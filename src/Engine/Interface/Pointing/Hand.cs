using System.Numerics;

namespace Engine;

/// <summary>One pointer at work: what it is over, holds and drags.</summary>
internal sealed class Hand(int number)
{
    /// <summary>Window pixels at 1280×720 that a pressed pointer moves before it drags.</summary>
    private const float DragDistance = 8;

    /// <summary>In the same pixels. A desk that trembles moves a mouse by one or two; only a hand takes it further.</summary>
    private const float Tremor = 5;

    private readonly Grip[] _presses = [new(), new(), new()];
    private List<Component> _hovered = [];
    private List<Component> _hoveredNext = [];
    private bool _isPlaced;

    /// <summary>Null is wherever it turns up next.</summary>
    private Vector2? _restsAt;

    private static readonly Vector2 Nowhere = new(-1e6f);

    private static float Scale => Graphics.PixelScale / 2f;

    /// <summary>What one button has hold of.</summary>
    private sealed class Grip
    {
        public bool IsHeld;
        public Node? Down;
        public Node? Click;
        public Node? Drag;
        public Vector2 At;
        public bool IsDragging;
        public bool ClickIsVoid;
    }

    public PointerEvent Event { get; } = new() { Pointer = number, Position = new Vector2(-1) };

    public Vector2 LastPosition { get; private set; }

    public bool IsOverInterface { get; private set; }

    public bool Holds => Array.Exists(_presses, static press => press.IsHeld);

    /// <summary>Nobody holds it: it is over nothing until it moves or presses.</summary>
    public bool Rests { get; private set; }

    /// <summary>The finger that it stands for.</summary>
    public long Device { get; set; }

    public bool IsFree { get; set; }

    public void Move(Vector2 pixel)
    {
        Event.Delta = _isPlaced ? pixel - Event.Position : Vector2.Zero;
        Event.Position = LastPosition = pixel;
        _restsAt ??= pixel;
        Rests = Rests && Vector2.Distance(pixel, _restsAt.Value) <= Tremor * Scale;
        _isPlaced = true;
        Look(everyFrame: false);
        if (Event.Delta == Vector2.Zero) return;
        for (var i = 0; i < _presses.Length; i++)
        {
            if (_presses[i] is { IsHeld: true, Drag: not null } press) Drag(press, (PointerButton)i);
        }
    }

    private void Drag(Grip press, PointerButton button)
    {
        if (!press.IsDragging)
        {
            if (Vector2.Distance(Event.Position, press.At) < (number < 0 ? DragDistance * Scale : Pointer.FingerSlip)) return;
            press.IsDragging = true;
            Fill(press, button);
            if (press.Drag != press.Click)
            {
                // Whoever is dragged took over: a button in a list that is scrolled is not clicked.
                press.ClickIsVoid = true;
                if (press.Down != press.Drag) Tell<IPointerUp>(press.Down, static (told, pointer) => told.OnPointerUp(pointer), all: true);
            }
            Tell<IDragBegin>(press.Drag, static (told, pointer) => told.OnDragBegin(pointer));
        }
        Fill(press, button);
        Tell<IDrag>(press.Drag, static (told, pointer) => told.OnDrag(pointer));
        press.ClickIsVoid |= Event.ClickIsVoid;
    }

    public bool Press(PointerButton button)
    {
        var press = _presses[(int)button];
        if (press.IsHeld) return true;
        (press.IsHeld, press.IsDragging, press.ClickIsVoid, press.At) = (true, false, false, Event.Position);
        press.Down = Above<IPointerDown>(Event.Over) ?? Above<IPointerUp>(Event.Over);
        press.Click = Above<IPointerClick>(Event.Over);
        press.Drag = Above<IDrag>(Event.Over) ?? Above<IDragBegin>(Event.Over);
        Fill(press, button);
        if (button == PointerButton.Left && Above<ISelect>(Event.Over) is var chosen && chosen?.Get<Selectable>() is not { Navigable: false }) Focus.Select(chosen);
        Tell<IPointerDown>(press.Down, static (told, pointer) => told.OnPointerDown(pointer));
        press.ClickIsVoid = Event.ClickIsVoid;
        return IsOverInterface || (press.Down ?? press.Click ?? press.Drag) != null;
    }

    public void Release(PointerButton button)
    {
        var press = _presses[(int)button];
        if (!press.IsHeld) return;
        press.IsHeld = false;
        Fill(press, button);
        Tell<IPointerUp>(press.Down, static (told, pointer) => told.OnPointerUp(pointer), all: true);
        if (!press.ClickIsVoid && press.Click != null && Above<IPointerClick>(Event.Over) == press.Click)
        {
            Tell<IPointerClick>(press.Click, static (told, pointer) => told.OnPointerClick(pointer));
        }
        if (press.IsDragging) Tell<IDragEnd>(press.Drag, static (told, pointer) => told.OnDragEnd(pointer), all: true);
        (press.Down, press.Click, press.Drag, press.IsDragging) = (null, null, null, false);
        Event.IsDragging = false;
    }

    public bool Scroll(Vector2 notches)
    {
        Event.Scroll = notches;
        if (Above<IScroll>(Event.Over) is not { } node) return IsOverInterface;
        Tell<IScroll>(node, static (told, pointer) => told.OnScroll(pointer));
        return true;
    }

    public void LetGo()
    {
        for (var i = 0; i < _presses.Length; i++)
        {
            _presses[i].ClickIsVoid = true;
            Release((PointerButton)i);
        }
    }

    public void Rest()
    {
        if (Holds) return;
        _restsAt = _isPlaced ? Event.Position : null;
        if (Rests) return;
        Rests = true;
        Look(everyFrame: false);
    }

    public void Wake() => Rests = false;

    /// <summary>Finds what is under the pointer now, and tells those that it left and those that it came to.</summary>
    public void Look(bool everyFrame)
    {
        if (!_isPlaced) return;
        var graphic = Rests ? null : Hits.At(Event.Position);
        IsOverInterface = graphic != null;
        Event.Over = Rests ? null : graphic?.Node ?? BoxArea.At(Event.Position)?.Node;

        _hoveredNext.Clear();
        for (var node = Event.Over; node != null; node = node.Parent)
        {
            foreach (var component in node.ComponentList)
            {
                if (component is IPointerEnter or IPointerExit or IPointerOver && component.IsRunning && !component.IsGone) _hoveredNext.Add(component);
            }
        }
        (_hovered, _hoveredNext) = (_hoveredNext, _hovered);
        // Also told when hidden or destroyed, so that nothing stays lit.
        foreach (var component in _hoveredNext)
        {
            if (component is IPointerExit left && !_hovered.Contains(component)) Call(component, left, static (told, pointer) => told.OnPointerExit(pointer));
        }
        for (var i = 0; i < _hovered.Count; i++)
        {
            var component = _hovered[i];
            if (component is IPointerEnter entered && !_hoveredNext.Contains(component)) Call(component, entered, static (told, pointer) => told.OnPointerEnter(pointer));
            if (everyFrame && component is IPointerOver over) Call(component, over, static (told, pointer) => told.OnPointerOver(pointer));
        }
    }

    /// <summary>Goes off the screen, as a finger does. What it holds it takes along.</summary>
    public void Leave()
    {
        if (!_isPlaced || Holds) return;
        Event.Position = Nowhere;
        Look(everyFrame: false);
        (_isPlaced, _restsAt) = (false, null);
    }

    public void Reset()
    {
        _hovered.Clear();
        (_isPlaced, Rests, IsOverInterface, Event.Over, Event.Position, LastPosition) = (false, false, false, null, new Vector2(-1), default);
        foreach (var press in _presses) (press.IsHeld, press.IsDragging, press.Down, press.Click, press.Drag) = (false, false, null, null, null);
    }

    private void Fill(Grip press, PointerButton button)
    {
        (Event.Button, Event.PressedAt, Event.IsDragging, Event.ClickIsVoid) = (button, press.At, press.IsDragging, press.ClickIsVoid);
    }

    /// <summary>The nearest node, from this one up, on which something running wants to hear of it.</summary>
    private static Node? Above<T>(Node? node) where T : class
    {
        for (; node != null; node = node.Parent)
        {
            foreach (var component in node.ComponentList)
            {
                if (component is T && component.IsRunning && !component.IsGone) return node;
            }
        }
        return null;
    }

    /// <param name="all">Also those that were switched off meanwhile: what has begun must end.</param>
    private void Tell<T>(Node? node, Action<T, PointerEvent> call, bool all = false) where T : class
    {
        if (node == null) return;
        for (var i = 0; i < node.ComponentList.Count; i++)
        {
            if (node.ComponentList[i] is T told && (all || node.ComponentList[i] is { IsRunning: true, IsGone: false })) Call(node.ComponentList[i], told, call);
        }
    }

    private void Call<T>(Component component, T told, Action<T, PointerEvent> call)
    {
        try { call(told, Event); }
        catch (Exception error) { Log.Error(error, $"{component} failed on the pointer"); }
    }
}
