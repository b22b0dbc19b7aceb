using Engine;

namespace Game;

/// <summary>What pointing at the board shows, and what a touch of it does.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        /// <summary>The figure whose threats are shown, or soon will be.</summary>
        public Figure? hoveredFigure;
    }

    /// <summary>Also between two turns, when a board that has just been turned lies before them already.</summary>
    public PlayerSide MoverSide => SideAtTable;

    public void OnFigureHover(Figure figure)
    {
        BattleRules.PointAt(figure.position);
        if (_battle.activeCard?.handler?.GetImpact(new CardHandler.Context { game = this }, figure.position) is not { } impact) return;
        foreach (var cell in impact.affectedPositions)
        {
            var there = impact.attackingPositions.Contains(cell) ? GetVisibleFigure(cell) : null;
            boardRenderer.AddSpot(cell, attacking: IsCaptureTarget(there), selfHarming: there?.side == ActingSide, forceOverlay: true);
        }
    }

    public void OnFigureHoverEnd(Figure figure)
    {
        BattleRules.PointAt(null);
        boardRenderer.ClearAllSpots();
    }

    public void OnFigureModeAgnosticHover(Figure figure) => OnFigureModeAgnosticHoverCancellable(figure).Forget();

    public async Task OnFigureModeAgnosticHoverCancellable(Figure figure)
    {
        BattleRules.Inspect(figure);
        if (!CanPreviewEnemy(figure)) return;
        _battle.hoveredFigure = figure;
        await Wait.Seconds(0.25, Lifetime);
        if (_battle.hoveredFigure == figure) ShowEnemyDangerSpots(figure);
    }

    public void OnFigureModeAgnosticHoverEnd(Figure figure)
    {
        _battle.hoveredFigure = null;
        if (figure != _battle.draggedFigure) EndInspection(figure);
        if (GetFigureRenderer(figure) is { } view && view.Exists()) view.StopAngryShakingAnimation();
        boardRenderer.ClearEnemyDangerSpots();
    }

    public bool CanPreviewEnemy(Figure? figure) =>
        figure is { eaten: false } && figure.side != MoverSide && _mode == Mode.Normal && _battle.draggedFigure == null && IsVisible(figure.position);

    public bool CanAcceptMobileBoardInput => SideToAct != null && (HandsAreFree || _mode != Mode.Normal);

    public bool CanDragMobileFigure => SideToAct != null && HandsAreFree;

    public bool PreviewMobileEnemy(Figure figure, bool show)
    {
        if (show) return CanDragMobileFigure && ShowEnemyDangerSpots(figure);
        OnFigureModeAgnosticHoverEnd(figure);
        return false;
    }

    public async Task HandleMobileBoardTap(BoardPosition position)
    {
        if (!CanAcceptMobileBoardInput) return;
        var figure = GetFigure(position);
        switch (_mode)
        {
            case Mode.Normal when figure != null && GetFigureRenderer(figure) is { mode: FigureRenderer.Mode.Drag }:
                if (figure == _battle.draggedFigure) OnCancelFigureDrag();
                else OnStartDragFigure(figure);
                break;
            case Mode.Normal:
                await OnCellClicked(position);
                break;
            case Mode.Selecting when figure != null && GetFigureRenderer(figure) is { mode: FigureRenderer.Mode.Highlight }:
                OnFigureClicked(figure);
                break;
            case Mode.SelectingCell or Mode.SelectingMove when boardRenderer.IsValidPosition(position):
                await OnCellClicked(position);
                break;
        }
    }

    /// <summary>Clicks on a cell as if the player had: picks up an own figure there, or clicks the cell.</summary>
    public async Task ClickOnSquare(BoardPosition position)
    {
        if (GetFigure(position) is { eaten: false } figure && figure.side == ControlledSide)
        {
            Logging.Info($"Clicking on {figure}");
            OnStartDragFigure(figure);
            return;
        }
        Logging.Info($"Clicking on cell {position.ToFen()}");
        await OnCellClicked(position);
    }
}
