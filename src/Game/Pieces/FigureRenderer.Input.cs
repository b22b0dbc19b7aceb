using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>
/// Mouse, touch, pad and virtual cursor on a piece. A press drags it; a click, however calm, picks it up, and a second one elsewhere sets
/// it down.
/// </summary>
public sealed partial class FigureRenderer : IPointerDown, IDrag, IPointerUp, IPointerOver, IPointerExit, IPointerClick, IFocusable, IVirtualCursorReceiver
{
    private const float ClickPixels = 10;
    private const float ClickUnits = 0.5f;
    private const float NeverAClick = -1;

    private static readonly Color HighlightColor = new(0.62f, 1.25f, 1.25f);

    public Action? onClick;
    public Action<Figure>? onHover;
    public Action<Figure>? onHoverEnd;
    public Action<Figure>? onModeAgnosticHover;
    public Action<Figure>? onModeAgnosticHoverEnd;

    /// <summary>The button that took it up is still down, so it follows the pointer.</summary>
    private bool _pressed;

    /// <summary>The pointer has taken it out of its cell since. Whoever brings it back there puts it down.</summary>
    private bool _strayed;
    private bool _hovered;
    private bool _gamepadFocused;
    private Vector2 _offset;
    private Vector2 _pressedAt;

    private bool IsHeld => _gameController.Exists() && _gameController.Holds(_figure);

    /// <summary>A piece that is in the player's hand already stays there.</summary>
    private bool PickUp()
    {
        if (mode == Mode.Drag && _figure != null && !IsHeld) _gameController?.OnStartDragFigure(_figure);
        return IsHeld;
    }

    /// <summary>The controller has given the piece into the player's hand, which is seen at once.</summary>
    public void ShowHeld()
    {
        SetSortingOrderOffset(1000);
        StartFocusAnimation();
    }

    private void HandlePointerDown(Vector2 world, Vector2 at)
    {
        if (!PickUp()) return;
        _offset = Ground - world;
        (_pressed, _strayed, _pressedAt) = (true, false, at);
    }

    private void HandlePointerDrag(Vector2 world)
    {
        if (!_pressed || !IsHeld) return;
        PlaceAt(world + _offset);
        _strayed |= _gameController!.boardRenderer.GetBoardPosition(Ground) != _figure.position;
    }

    /// <param name="clickDistance">How near to its press a release counts as a click.</param>
    private void HandlePointerUp(Vector2 at, float clickDistance)
    {
        if (!_pressed) return;
        _pressed = false;
        if (!IsHeld) return;
        if (!_strayed && Vector2.Distance(at, _pressedAt) < clickDistance) PlaceAt(_gameController!.boardRenderer.GetCellCenter(_figure.position));
        else _gameController!.OnDropFigure(_figure, Ground).Forget();
    }

    /// <summary>The controller has taken the piece out of the player's hand: it was set down, or called off.</summary>
    public void EndDrag()
    {
        _pressed = false;
        SetSortingOrderOffset(0);
        StopFocusAnimation();
    }

    private void HandlePointerEnter()
    {
        if (_destroying || _figure == null) return;
        if (!_hovered) onModeAgnosticHover?.Invoke(_figure);
        _hovered = true;
        if (mode == Mode.Highlight) Highlight();
    }

    private void HandlePointerExit()
    {
        _hovered = false;
        if (_figure == null) return;
        onModeAgnosticHoverEnd?.Invoke(_figure);
        if (mode == Mode.Highlight) EndHighlight();
    }

    private void Highlight()
    {
        figureSprite.Color = HighlightColor;
        onHover?.Invoke(_figure);
    }

    private void EndHighlight()
    {
        figureSprite.Color = Color.White;
        onHoverEnd?.Invoke(_figure);
    }

    // The mouse. Touch play finds the piece under the finger itself and calls the four below.

    private static bool IsMouse(PointerEvent pointer) => !MobilePlatform.Active && pointer.Button == PointerButton.Left;

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (IsMouse(pointer)) HandlePointerDown(pointer.WorldPosition, pointer.Position);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (IsMouse(pointer)) HandlePointerDrag(pointer.WorldPosition);
    }

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        if (IsMouse(pointer)) HandlePointerUp(pointer.Position, ClickPixels);
    }

    void IPointerOver.OnPointerOver(PointerEvent pointer)
    {
        if (!MobilePlatform.Active) HandlePointerEnter();
    }

    void IPointerExit.OnPointerExit(PointerEvent pointer)
    {
        if (!MobilePlatform.Active) HandlePointerExit();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (IsMouse(pointer) && mode == Mode.Highlight) onClick?.Invoke();
    }

    public void BeginMobileDrag(Vector2 world, Vector2 screen) => HandlePointerDown(world, screen);

    public void MoveMobileDrag(Vector2 world) => HandlePointerDrag(world);

    public void EndMobileDrag(Vector2 screen) => HandlePointerUp(screen, NeverAClick);

    public void CancelMobileDrag()
    {
        if (IsHeld) _gameController!.OnCancelFigureDrag();
    }

    // Focus by keys and pads.

    public bool CanReceiveFocus => mode != Mode.None && IsRunning && !_destroying && _figure != null;

    public Vector2 FocusPoint => Node.Position2;

    public void OnFocusEnter()
    {
        if (_gamepadFocused || _destroying) return;
        _gamepadFocused = true;
        if (mode == Mode.Drag) StartFocusAnimation();
        else if (mode == Mode.Highlight) Highlight();
        onModeAgnosticHover?.Invoke(_figure);
    }

    public void OnFocusExit()
    {
        if (!_gamepadFocused) return;
        _gamepadFocused = false;
        if (mode == Mode.Drag && !IsHeld) StopFocusAnimation();
        else if (mode == Mode.Highlight) EndHighlight();
        onModeAgnosticHoverEnd?.Invoke(_figure);
    }

    public void OnFocusConfirm()
    {
        if (Interactions.uxLocked || _figure == null) return;
        if (mode == Mode.Highlight) onClick?.Invoke();
        else PickUp();
    }

    /// <summary>False when there is nothing to call off here.</summary>
    public bool OnFocusCancel()
    {
        if (!IsHeld) return false;
        _gameController!.OnCancelFigureDrag();
        return true;
    }

    // The pad's virtual cursor, whose place is a point of the world.

    public bool CanReceiveVirtualCursor => IsRunning && !_destroying && _figure != null;

    public void OnVirtualCursorEnter() => HandlePointerEnter();

    public void OnVirtualCursorExit() => HandlePointerExit();

    private static Vector2 CursorPosition => VirtualCursorManager.Instance?.GetCursorWorldPosition() ?? Vector2.Zero;

    public void OnVirtualCursorDown() => HandlePointerDown(CursorPosition, CursorPosition);

    public void OnVirtualCursorDrag(Vector2 worldPosition) => HandlePointerDrag(worldPosition);

    public void OnVirtualCursorUp()
    {
        if (mode == Mode.Highlight) onClick?.Invoke();
        else HandlePointerUp(CursorPosition, ClickUnits);
    }

    public void OnVirtualCursorLost() => CancelMobileDrag();
}
