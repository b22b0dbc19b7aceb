using System.Numerics;
using Engine;

namespace Game;

/// <summary>Elements that belong together, and how a pad goes from one to the next. Only the topmost context hears the pad.</summary>
public abstract class FocusContext(string id, NavigationType navigationType)
{
    private List<IFocusable> _elements = [];
    private IFocusable? _focused;

    public string Id { get; } = id;
    public NavigationType NavigationType { get; } = navigationType;
    public bool WrapNavigation { get; init; }

    /// <summary>The pad's cursor may run while this context is on top.</summary>
    public bool AllowVirtualCursor { get; init; }

    /// <summary>Of the canvas on which it is drawn; none for what lies on the table.</summary>
    public int? Order { get; protected init; }

    /// <summary>Hears the pad even while the board is locked.</summary>
    public bool AllowWhenUxLocked { get; init; }

    /// <summary>What whoever comes here for the first time begins with; the first element unless set.</summary>
    protected IFocusable? First { get; init; }

    public event Action? OnContextActivated;
    public event Action? OnContextDeactivated;
    public event Action<IFocusable>? OnFocusChanged;

    public int ElementCount => _elements.Count;

    public IFocusable? GetFocusedElement() => _focused;

    public int GetFocusIndex() => _focused == null ? -1 : _elements.IndexOf(_focused);

    public void RegisterElement(IFocusable element)
    {
        if (!_elements.Contains(element)) _elements.Add(element);
    }

    public void UnregisterElement(IFocusable element)
    {
        var place = GetFocusIndex();
        if (_elements.Remove(element) && element == _focused) SetFocusIndex(place);
    }

    public void ClearElements()
    {
        ClearFocus();
        _elements = [];
    }

    public void ClearFocus()
    {
        _focused?.OnFocusExit();
        _focused = null;
    }

    public void SetFocusIndex(int index)
    {
        ClearFocus();
        if (_elements.Count == 0) return;
        _focused = _elements[Math.Clamp(index, 0, _elements.Count - 1)];
        if (!_focused.CanReceiveFocus) return;
        _focused.OnFocusEnter();
        OnFocusChanged?.Invoke(_focused);
    }

    public void SetFocus(IFocusable element)
    {
        var index = _elements.IndexOf(element);
        if (index >= 0) SetFocusIndex(index);
    }

    public void FocusFirst() => SetFocusIndex(Math.Max(0, _elements.IndexOf(First!)));

    public void FocusLast() => SetFocusIndex(_elements.Count - 1);

    /// <summary>From the top down, then from the left.</summary>
    public void SortByScreenPosition() => _elements = Sorted(_elements);

    protected static List<IFocusable> Sorted(List<IFocusable> elements) =>
        [.. elements.OrderByDescending(element => MathF.Round(element.FocusPoint.Y, 2)).ThenBy(element => element.FocusPoint.X)];

    public virtual void OnActivate()
    {
        RefreshElements();
        if (_focused == null) FocusFirst();
        else _focused.OnFocusEnter();
        OnContextActivated?.Invoke();
    }

    public virtual void OnDeactivate()
    {
        _focused?.OnFocusExit();
        OnContextDeactivated?.Invoke();
    }

    /// <summary>What there is now and can be focused. Whoever stood on something that has gone goes on beside it.</summary>
    public void RefreshElements()
    {
        var place = GetFocusIndex();
        _elements = Find().FindAll(element => (element is not Component component || component.Exists()) && element.CanReceiveFocus);
        if (place >= 0 && !_elements.Contains(_focused!)) SetFocusIndex(place);
    }

    /// <summary>In the order in which a linear context goes through them. Unless a context knows where to look, what was registered.</summary>
    protected virtual List<IFocusable> Find() => _elements;

    public virtual bool Navigate((int X, int Y) direction) => _elements.Count > 0 && NavigationType switch
    {
        NavigationType.LinearVertical => HandleLinearNavigation(-direction.Y),
        NavigationType.LinearHorizontal => HandleLinearNavigation(direction.X),
        _ => HandleSpatialNavigation(direction),
    };

    /// <summary>False when nobody used the press; the context is then left.</summary>
    public virtual bool HandleCancel() => _focused?.OnFocusCancel() == true;

    /// <summary>The pad's south button.</summary>
    public virtual void Confirm() => _focused?.OnFocusConfirm();

    protected virtual bool HandleLinearNavigation(int direction)
    {
        var count = _elements.Count;
        if (direction == 0 || count == 0) return false;
        var index = GetFocusIndex();
        var candidate = index + direction;
        for (var tries = 0; tries < count; tries++, candidate += Math.Sign(direction))
        {
            if (WrapNavigation) candidate = (candidate % count + count) % count;
            else if (candidate < 0 || candidate >= count) return false;
            if (!_elements[candidate].CanReceiveFocus) continue;
            if (candidate == index) return false;
            SetFocusIndex(candidate);
            return true;
        }
        return false;
    }

    /// <summary>Goes to what lies most nearly ahead; direction counts more than distance.</summary>
    protected virtual bool HandleSpatialNavigation((int X, int Y) direction)
    {
        if (direction == (0, 0) || _elements.Count == 0) return false;
        if (_focused is not { } focused)
        {
            FocusFirst();
            return true;
        }
        var ahead = Vector2.Normalize(new Vector2(direction.X, direction.Y));
        IFocusable? best = null;
        var bestScore = float.MaxValue;
        foreach (var element in _elements)
        {
            if (element == focused || !element.CanReceiveFocus) continue;
            var way = element.FocusPoint - focused.FocusPoint;
            if (way == Vector2.Zero) continue;
            var agreement = Vector2.Dot(ahead, Vector2.Normalize(way));
            if (agreement < 0.3f) continue;
            var score = (1 - agreement) * 100 + way.Length();
            if (score >= bestScore) continue;
            (best, bestScore) = (element, score);
        }
        if (best == null) return false;
        SetFocus(best);
        return true;
    }
}

/// <summary>The cards in the hand, from the left. They come and go with every turn.</summary>
public sealed class CardsFocusContext(string id, Node hand) : FocusContext(id, NavigationType.LinearHorizontal)
{
    protected override List<IFocusable> Find() => hand.GetAllInChildren<IFocusable>();
}

/// <summary>Pieces and cells during a selection; leaving it is the selection's own business.</summary>
public sealed class BoardFocusContext : FocusContext
{
    public BoardFocusContext(string id) : base(id, NavigationType.Spatial) => AllowVirtualCursor = true;

    public override bool HandleCancel() => true;
}

/// <summary>Buttons in the world below one node, gathered anew each time the menu comes to the top.</summary>
public class MenuFocusContext : FocusContext
{
    private readonly Node? _container;

    public MenuFocusContext(string id, Node? container, NavigationType navigation = NavigationType.LinearVertical) : base(id, navigation)
    {
        _container = container;
        AllowWhenUxLocked = true;
    }

    protected override List<IFocusable> Find() => _container.Exists() ? Sorted(_container.GetAllInChildren<IFocusable>()) : base.Find();
}
