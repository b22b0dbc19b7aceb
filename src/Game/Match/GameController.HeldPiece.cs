using Engine;

namespace Game;

/// <summary>
/// The piece in the player's hand, whatever device took it there. Only this file says which one it is; its view and the board ask.
/// Whatever ties the player's hands puts it back.
/// </summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        public Figure? draggedFigure;
    }

    public bool HoldsPiece => _battle.draggedFigure != null;

    public bool Holds(Figure? figure) => figure != null && figure == _battle.draggedFigure;

    public void OnStartDragFigure(Figure figure)
    {
        if (!MayPickUp(figure)) return;
        OnCancelFigureDrag();
        _battle.draggedFigure = figure;
        BattleRules.Inspect(figure);
        MarkWaysOf(figure);
        RenderState(false);
        if (GetFigureRenderer(figure).OrNull() is { } view) view.ShowHeld();
    }

    private void MarkWaysOf(Figure figure)
    {
        // Where several ways lead to a cell, the first one is taken.
        foreach (var set in (_legalMoveEvaluator.FindLegalMoves(figure, true) ?? []).DistinctBy(set => set.primaryMove.toPosition))
        {
            var move = set.primaryMove;
            var attacking = UsesFog ? IsVisible(move.toPosition) : GetFigure(move.toPosition) != null || move.eatAdditionalFigures != null;
            // A king that castles takes its rook over mines, too.
            boardRenderer.AddSpot(move.toPosition, attacking, selfHarming: set.moves.Exists(RunsOntoSeenMine), forceOverlay: IsPositionInStorm(move.toPosition));
        }
    }

    /// <summary>Puts the piece back where it stands.</summary>
    public void OnCancelFigureDrag()
    {
        if (_battle.draggedFigure == null) return;
        LetGo();
        RenderState(false);
    }

    /// <summary>Empties the hand; where the piece goes is up to the next redraw.</summary>
    private void LetGo()
    {
        if (_battle.draggedFigure is not { } figure) return;
        _battle.draggedFigure = null;
        BattleRules.PointAt(null);
        if (GetFigureRenderer(figure).OrNull() is { } view) view.EndDrag();
        boardRenderer.ClearAllSpots();
    }

    /// <summary>The turn has passed, a menu or a card has opened, the piece has fallen: nobody has to tell the hand.</summary>
    private void LetGoOfWhatMayNotBeHeld()
    {
        if (_battle.draggedFigure != null && !MayPickUp(_battle.draggedFigure)) OnCancelFigureDrag();
    }

    /// <summary>
    /// These empty the hand before anybody else hears of them: the piece under the pointer would have the right button for itself, and a
    /// window that loses its focus lets go of every button, which would play the move.
    /// </summary>
    private void WatchForLettingGo(InputEvent happened)
    {
        var takesBack = happened is { Kind: InputKind.PointerDown, Button: PointerButton.Right };
        if (takesBack || happened.Kind == InputKind.FocusLost) OnCancelFigureDrag();
        if (!takesBack || Interactions.ScreenIsOpen) return;
        handRenderer.ForgetNext();
        // What waits for a target is called off the same way: a card, or the sale of a piece.
        if (CanCancelCard) CancelActiveCard();
        CancelVersusSacrifice();
    }
}
