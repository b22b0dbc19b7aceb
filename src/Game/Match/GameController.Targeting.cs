using Engine;

namespace Game;

/// <summary>
/// Asks the player for one target: a figure, a cell, or where a figure shall move. During a replay the recorded answer is given, and
/// a repeated card chooses by chance.
/// </summary>
public sealed partial class GameController
{
    public enum Mode
    {
        Normal = 0,
        Selecting = 1,
        SelectingCell = 2,
        SelectingMove = 3,
    }

    private Mode _mode;
    private Figure? _selectedFigure;
    private FigureFilter? _selectedFilter;
    private CellFilter? _cellFilter;
    private readonly AsyncSignal<BoardPosition?> _cellSelectionSignal = new(null);
    private bool _forcedSelection;
    private FocusContext? _selectionFocus;

    /// <summary>What a card lets the player choose from now.</summary>
    public List<Figure> OfferedFigures => _mode == Mode.Selecting ? GetVisibleFigures().FindAll(figure => _selectedFilter!(figure)) : [];

    public List<BoardPosition> OfferedCells => _cellFilter is { } filter ? _gameState!.Cells().FindAll(cell => filter(cell, _gameState)) : [];

    public async Task<Figure?> SelectFigure(FigureFilter predicate, bool applyEffect)
    {
        if (!TryReplayAnswer(out Figure? answer)) return RecordReplayAnswer(await SelectFigureLive(predicate, applyEffect));
        _gameState!.selectedFiguresThisTurn.Add(answer!);
        return answer;
    }

    public async Task<BoardPosition> SelectCell(CellFilter predicate) =>
        TryReplayAnswer(out BoardPosition answer) ? answer : RecordReplayAnswer(await SelectCellLive(predicate));

    public async Task<BoardPosition> SelectMove(Figure figure, CellFilter endCellFilter, List<MoveSet>? extraMoveSets) =>
        TryReplayAnswer(out BoardPosition answer) ? answer : RecordReplayAnswer(await SelectMoveLive(figure, endCellFilter, extraMoveSets));

    public async Task<Figure?> SelectFigureLive(FigureFilter predicate, bool applyEffect)
    {
        var state = _gameState!;
        if (_forcedSelection)
        {
            var forced = await ForceFigureSelection(predicate, applyEffect);
            if (forced != null) state.selectedFiguresThisTurn.Add(forced);
            Logging.Info($"Forced figure selection - {forced}");
            return forced;
        }

        await TakeAim(square: false);
        _selectedFigure = null;
        _selectedFilter = predicate;
        EnterMode(Mode.Selecting, "figure-selection");
        try
        {
            while (_selectedFigure == null)
            {
                if (_cancelCardSelectionRequested || Inputs.Cancel() || Lifetime.IsCancellationRequested || !StillIn(state))
                {
                    _mode = Mode.Normal;
                    RenderState(false);
                    throw new UserInterruptedException();
                }
                await Wait.NextFrame();
            }
        }
        finally
        {
            LeaveMode();
            ClearFiguresSelectableStatus();
            boardRenderer.ClearAllSpots();
        }

        var figure = _selectedFigure;
        _selectedFigure = null;
        if (applyEffect) PlayApplyEffectCancellable(figure).Forget();
        state.selectedFiguresThisTurn.Add(figure);
        return figure;
    }

    public async Task<BoardPosition> SelectCellLive(CellFilter predicate)
    {
        if (_forcedSelection) return await ForceCellSelection(predicate) ?? throw new UserInterruptedException();
        await TakeAim(square: true);
        CellFilter offered = (cell, state) => IsVisible(cell) && predicate(cell, state);
        _cellFilter = offered;
        EnterMode(Mode.SelectingCell, "cell-selection");
        try
        {
            return UsesTouchTargeting ? await SelectCellByTouch(offered) : await AwaitCell();
        }
        finally
        {
            LeaveMode();
            RenderState(false);
        }
    }

    /// <summary>Gives the destination that the player picks among the figure's moves, not the move itself.</summary>
    public async Task<BoardPosition> SelectMoveLive(Figure figure, CellFilter endCellFilter, List<MoveSet>? extraMoveSets)
    {
        await TakeAim(square: true);
        _mode = Mode.SelectingMove;
        var state = _gameState!;
        var moves = (_legalMoveEvaluator.FindLegalMoves(figure, true) ?? []).Concat(extraMoveSets ?? []).SelectMany(set => set.moves).ToList();
        // Whoever shoots sets off no mine on the way.
        var goes = _battle.activeCard is not { } card || !CardTypes.Shoots(card.type);
        // Where several ways lead to a cell, the first one is taken.
        foreach (var move in moves.Where(move => move.figure == figure).DistinctBy(move => move.toPosition))
        {
            if (!endCellFilter(move.toPosition, state)) continue;
            var attacking = GetFigure(move.toPosition) != null && IsVisible(move.toPosition);
            boardRenderer.AddSpot(move.toPosition, attacking, selfHarming: goes && RunsOntoSeenMine(move), forceOverlay: IsPositionInStorm(move.toPosition));
        }
        _cellFilter = (cell, current) => moves.Exists(move => move.toPosition == cell) && endCellFilter(cell, current);
        EnterMode(Mode.SelectingMove, "move-selection");
        try
        {
            return await AwaitCell();
        }
        finally
        {
            LeaveMode();
            boardRenderer.ClearAllSpots();
            RenderState(false);
        }
    }

    /// <summary>The card may have been called off while it rose: by a clock that ran out, for one.</summary>
    private async Task TakeAim(bool square)
    {
        await handRenderer.AwaitMobileCardTarget(square);
        if (_cancelCardSelectionRequested) throw new UserInterruptedException();
    }

    private async Task<BoardPosition> AwaitCell()
    {
        var cell = await _cellSelectionSignal.WaitForSignal(Lifetime);
        return _cancelCardSelectionRequested ? throw new UserInterruptedException() : cell!.Value;
    }

    private void EnterMode(Mode mode, string focus)
    {
        _mode = mode;
        FocusManager.Instance?.PushContext(_selectionFocus = new BoardFocusContext(focus));
        RenderState(false);
    }

    private void LeaveMode()
    {
        _mode = Mode.Normal;
        _cellFilter = null;
        // By now a menu or a verdict may lie over it.
        if (_selectionFocus != null) FocusManager.Instance?.LeaveContext(_selectionFocus);
        _selectionFocus = null;
    }

    /// <summary>Whoever has been chosen in this turn already is not chosen again.</summary>
    internal List<Figure> LeftToChance(FigureFilter predicate) =>
        _gameState!.figures.FindAll(figure => !_gameState.selectedFiguresThisTurn.Contains(figure) && !figure.eaten && predicate(figure));

    public Task<Figure?> ForceFigureSelection(FigureFilter predicate, bool applyEffect)
    {
        var chosen = LeftToChance(predicate).MinBy(_ => Chance.Rules.Float());
        if (chosen == null)
        {
            Logging.Info("No forced random figure found");
            return Task.FromResult<Figure?>(null);
        }
        if (applyEffect) PlayApplyEffectCancellable(chosen).Forget();
        RenderState(false);
        return Task.FromResult<Figure?>(chosen);
    }

    public Task<BoardPosition?> ForceCellSelection(CellFilter predicate)
    {
        var candidates = _gameState?.Cells().FindAll(cell => predicate(cell, _gameState));
        if (candidates is not { Count: > 0 }) return Task.FromResult<BoardPosition?>(null);
        var chosen = candidates.MinBy(_ => Chance.Rules.Float());
        RenderState(false);
        return Task.FromResult<BoardPosition?>(chosen);
    }

    public void SetForceSelection() => _forcedSelection = true;

    public void ClearForcedSelection() => _forcedSelection = false;

    public void ClearFiguresSelectableStatus()
    {
        foreach (var view in _battle.views.Values)
        {
            if (view.Exists()) view.StopSelectableAnimation();
        }
    }

    public void OnFigureClicked(Figure figure)
    {
        if (_mode == Mode.Selecting) _selectedFigure = figure;
        RenderState(false);
    }
}
