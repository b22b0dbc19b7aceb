using System.Numerics;
using Engine;

namespace Game;

/// <summary>Something in the world that the pad's cursor can press and drag.</summary>
public interface IVirtualCursorReceiver
{
    void OnVirtualCursorEnter() { }
    void OnVirtualCursorExit() { }
    void OnVirtualCursorDown() { }
    void OnVirtualCursorUp() { }

    /// <summary>The cursor went away with its button still down.</summary>
    void OnVirtualCursorLost() { }
    void OnVirtualCursorDrag(Vector2 worldPosition) { }
    bool CanReceiveVirtualCursor { get; }
}

/// <summary>
/// A pointer for pads. A short push moves it by one cell, a long one lets it glide. It takes pieces up and puts them down as the mouse
/// does.
/// </summary>
public sealed class VirtualCursorManager : Component
{
    private enum InputState
    {
        Idle,
        InputStarted,
        HoldActive,
    }

    private const float moveSpeed = 8;
    private const double tapThreshold = 0.25;
    private const double directionChangeWindow = 0.1;

    private SpriteDrawing _cursor = null!;
    private InputState _state;
    private double _startedAt;
    private (int X, int Y) _startedStep;
    private Vector2 _position;
    private Vector2 _camera;
    private IVirtualCursorReceiver? _hovered;
    private IVirtualCursorReceiver? _pressed;
    private bool _confirmPressed;
    private bool _ignoreUntilReleased;
    private FirstMoment _returned;

    public static VirtualCursorManager? Instance { get; private set; }

    public bool IsActive { get; private set; }

    public Vector2 GetCursorWorldPosition() => _position;

    public bool WasConfirmPressedThisFrame() => _confirmPressed;

    protected override void OnCreated()
    {
        Instance = this;
        var node = new Node("VirtualCursor", Node);
        _cursor = node.Add(new SpriteDrawing
        {
            Sprite = Resources.Sprite("UI/Cursor", new Vector2(0, 1)), SortingLayer = SortingLayer.Tooltips, Order = 9999, Enabled = false,
        });
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void OnUpdate()
    {
        _confirmPressed = false;
        var wanted = Inputs.IsGamepadMode() && Camera.Main != null && BoardIsPlayed && ContextAllows;
        if (wanted != IsActive) SetActive(wanted);
        if (!IsActive) return;
        Move();
        if (_pressed == null) Hover();
        Press();
    }

    /// <summary>What the player reads over the board, such as the name of a present, needs the press that closes it.</summary>
    private static bool BoardIsPlayed => GameController.instance?.IsRunningGame() == true && !Interactions.ScreenIsOpen;

    private static bool ContextAllows => FocusManager.Instance?.GetActiveContext() is not { AllowVirtualCursor: false };

    private void SetActive(bool active)
    {
        IsActive = active;
        _cursor.Enabled = active;
        if (active)
        {
            _ignoreUntilReleased = GamepadInputManager.Instance!.ConfirmHeld;
            _returned.Begin();
            _camera = Camera.Main!.Node.Position2;
            if (_position == Vector2.Zero) _position = _camera;
            _cursor.Node.Position2 = _position;
            return;
        }
        _hovered?.OnVirtualCursorExit();
        _pressed?.OnVirtualCursorLost();
        (_hovered, _pressed) = (null, null);
    }

    private void Move()
    {
        var camera = Camera.Main!;
        _position += camera.Node.Position2 - _camera;
        _camera = camera.Node.Position2;
        var input = GamepadInputManager.Instance!.GetNavigationInput();
        var step = GamepadInputManager.StepOf(input);
        var board = GameController.instance!.GetBoardRenderer();
        var cell = board.GetBoardPosition(_position);
        if (!board.Covers(cell))
        {
            _state = step == (0, 0) ? InputState.Idle : InputState.HoldActive;
            Glide(input);
        }
        else
        {
            MoveOverBoard(board, cell, step, input);
        }
        var half = camera.ViewSize / 2;
        _position = Vector2.Clamp(_position, _camera - half, _camera + half);
        _cursor.Node.Position2 = _position;
    }

    private void MoveOverBoard(BoardRenderer board, BoardPosition cell, (int X, int Y) step, Vector2 input)
    {
        var now = Clocks.Unscaled.Seconds;
        switch (_state)
        {
            case InputState.Idle when step != (0, 0):
                (_state, _startedStep, _startedAt) = (InputState.InputStarted, step, now);
                break;
            case InputState.InputStarted when step == (0, 0):
                Snap(board, cell);
                _state = InputState.Idle;
                break;
            case InputState.InputStarted when step != _startedStep && now - _startedAt <= directionChangeWindow:
                Snap(board, cell);
                (_startedStep, _startedAt) = (step, now);
                break;
            case InputState.InputStarted when now - _startedAt >= tapThreshold:
                _state = InputState.HoldActive;
                break;
            case InputState.HoldActive when step == (0, 0):
                _state = InputState.Idle;
                break;
            case InputState.HoldActive:
                Glide(input);
                break;
        }
    }

    private void Glide(Vector2 input) => _position += input * moveSpeed * Clocks.Unscaled.Step;

    private void Snap(BoardRenderer board, BoardPosition cell)
    {
        var turn = board.flipped ? -1 : 1;
        var next = new BoardPosition(cell.x + _startedStep.X * turn, cell.y + _startedStep.Y * turn);
        if (board.Covers(next)) _position = board.GetCellCenter(next);
    }

    private void Hover()
    {
        var receiver = BoxArea.At(Camera.Main!.WorldToScreen(_position))?.Node.GetInParents<IVirtualCursorReceiver>();
        if (receiver is { CanReceiveVirtualCursor: false }) receiver = null;
        if (receiver == _hovered) return;
        _hovered?.OnVirtualCursorExit();
        _hovered = receiver;
        receiver?.OnVirtualCursorEnter();
    }

    private void Press()
    {
        var devices = GamepadInputManager.Instance!;
        if (_ignoreUntilReleased)
        {
            _ignoreUntilReleased = devices.ConfirmHeld;
            return;
        }
        if (_pressed == null && devices.Confirm())
        {
            // The second of two quick presses on a card, or on "Sacrifice", was not aimed at whoever the cursor comes back to.
            if (!_returned.IsOver && GameController.instance!.CardInPlay) return;
            _confirmPressed = true;
            _pressed = _hovered;
            _pressed?.OnVirtualCursorDown();
            return;
        }
        if (_pressed == null) return;
        if (devices.ConfirmHeld)
        {
            _pressed.OnVirtualCursorDrag(_position);
            return;
        }
        _pressed.OnVirtualCursorUp();
        _pressed = null;
    }
}
