/*
 * Turns touches into drags, taps and previews on the board. Each update first checks whether
 * anything calls the current touch off, then passes the touches on to Begin, Move and End, with
 * _finger naming the one that is followed. Begin picks up either an own piece or an enemy, and
 * what it found decides what Move and End do. Cancel undoes what is visible in the game, whereas
 * Forget only clears the fields.
 */
using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// One finger on the board: it drags a piece of the player's, taps cells and pieces, or asks an enemy what it threatens. A second finger
/// calls everything off until none is left.
/// </summary>
public sealed class MobileBoardTouch : Component
{
    private const long Nobody = -1;

    private GameController _game = null!;
    private FigureRenderer? _piece;
    private Figure? _enemy;
    private Vector2 _start;
    private Vector2 _window;
    private long _finger = Nobody;
    private bool _moved;
    private bool _dragging;
    private bool _several;

    protected override void OnCreated() => _game = Get<GameController>()!;

    protected override void OnEnabled() => Input.Happened += CancelWithoutFocus;

    protected override void OnDisabled()
    {
        Input.Happened -= CancelWithoutFocus;
        Cancel();
    }

    protected override void OnUpdate()
    {
        // Pixels kept from before a resize no longer match the same cells.
        if (_window != Graphics.WindowSize) Cancel();
        _window = Graphics.WindowSize;
        var down = FingersDown;
        // Once two fingers are down this stays true until none is: counts of 1, 2, 1, 0 give
        // false, true, true, false. The finger left over therefore starts nothing.
        _several = down > 1 || _several && down > 0;
        // A preview outlasts its touch, so it is also ended here, once figures can no longer be
        // dragged or the enemy has been eaten.
        if (_several || !TakesTouches || _enemy != null && (!_game.CanDragMobileFigure || _enemy.eaten)) Cancel();
        if (_several) return;
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var touch = Input.Touches[i];
            if (touch.Phase == TouchPhase.Began) Begin(touch);
            else if (touch.Finger != _finger) continue;
            else if (touch.Phase == TouchPhase.Ended) End(touch.Position);
            else Move(touch.Position);
        }
    }

    /// <summary>Calls off whatever one finger had begun.</summary>
    internal static bool SeveralFingers => FingersDown > 1;

    private static int FingersDown
    {
        get
        {
            var down = 0;
            // Touches that ended in this update are still listed but no longer count as down.
            for (var i = 0; i < Input.Touches.Count; i++) down += Input.Touches[i].Phase == TouchPhase.Ended ? 0 : 1;
            return down;
        }
    }

    private bool TakesTouches => _game.inGameContainer is { ActiveInTree: true } && _game.CanAcceptMobileBoardInput && MobileCardDrag.Current == null;

    private void Begin(in Touch touch)
    {
        // Also takes away the preview that the last touch left standing.
        Cancel();
        // Off the board _finger stays Nobody, so the rest of this touch is ignored.
        if (CellAt(touch.Position) is not { } cell) return;
        (_finger, _start) = (touch.Finger, touch.Position);
        // The finger is already noted, so an empty cell can still be tapped.
        if (_game.GetFigure(cell) is not { } figure) return;
        _game.BattleRules.Inspect(figure);
        if (!_game.CanDragMobileFigure) return;
        if (figure.side != _game.ControlledSide) _enemy = _game.PreviewMobileEnemy(figure, true) ? figure : null;
        else if (_game.GetFigureRenderer(figure) is { mode: FigureRenderer.Mode.Drag } view) _piece = view;
    }

    private void Move(Vector2 pixel)
    {
        // Stays true once the slip is exceeded: a finger that returns to its start is no tap.
        _moved |= Vector2.Distance(pixel, _start) > Pointer.FingerSlip;
        if (!_moved || _enemy != null || !_piece.Exists()) return;
        // From where the finger came down, so that the piece keeps its place under it.
        if (!_dragging) _piece.BeginMobileDrag(World(_start), _start);
        _dragging = true;
        _piece.MoveMobileDrag(World(pixel));
        _game.BattleRules.PointAt(CellAt(pixel));
    }

    private void End(Vector2 pixel)
    {
        // The last position may lie beyond the one before, and can even begin the drag.
        Move(pixel);
        var cell = CellAt(pixel);
        if (_dragging && _piece.Exists())
        {
            // Let go off the board, the piece is not played.
            if (cell == null) _piece.CancelMobileDrag();
            else _piece.EndMobileDrag(pixel);
        }
        else if (!_moved && _enemy == null && cell is { } tapped)
        {
            _game.HandleMobileBoardTap(tapped).Forget();
        }
        // What an enemy threatens stays to be seen until the next touch.
        Forget();
    }

    private void Cancel()
    {
        if (_enemy != null) _game.PreviewMobileEnemy(_enemy, false);
        _enemy = null;
        // Has to come before Forget, which drops the piece.
        if (_dragging && _piece.Exists()) _piece.CancelMobileDrag();
        Forget();
    }

    /// <summary>
    /// Leaves _enemy alone, so that End can keep the preview; only Cancel clears it.
    /// </summary>
    private void Forget() => (_finger, _piece, _moved, _dragging) = (Nobody, null, false, false);

    private void CancelWithoutFocus(InputEvent happened)
    {
        // Without focus the end of the touch may never be reported.
        if (happened.Kind == InputKind.FocusLost) Cancel();
    }

    /// <summary>None beside the board, under the interface, and while the board takes no touch.</summary>
    private BoardPosition? CellAt(Vector2 pixel)
    {
        if (!TakesTouches || Pointer.InterfaceAt(pixel) != null) return null;
        var cell = _game.boardRenderer.GetBoardPosition(World(pixel));
        // A point beside the board also yields a position, so it is checked before use.
        return _game.boardRenderer.Covers(cell) ? cell : null;
    }

    private static Vector2 World(Vector2 pixel) => Camera.Main!.ScreenToWorld(pixel);
}
