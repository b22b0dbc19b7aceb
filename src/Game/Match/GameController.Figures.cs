using Engine;

namespace Game;

/// <summary>Who stands on the board: adding, removing, moving and finding figures outside an ordinary move.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        public readonly Dictionary<Figure, FigureRenderer> views = new(ReferenceEqualityComparer.Instance);
        public readonly FigureBehaviorManager behaviors = new();
        public readonly List<Figure> newFiguresToAnimate = [];
        public readonly List<(BoardPosition Position, Node Node)> displayables = [];

        /// <summary>Figures whose removal is under way; a second one asked for meanwhile changes nothing.</summary>
        public readonly HashSet<Figure> leaving = new(ReferenceEqualityComparer.Instance);
        public int removals;

        /// <summary>One removal commits at a time, so that the hooks and checks of two never mix.</summary>
        public bool commitsRemoval;
    }

    public void AddFigure(Figure figure, bool animate)
    {
        AddFigureInternal(figure, animate);
        UpdateFogOfWarAfterMove(figure);
        RenderState(false);
        TreadOn(figure.position, figure).Forget();
    }

    public void AddFigureInternal(Figure figure, bool animate)
    {
        _gameState?.figures.Add(figure);
        if (animate) _battle.newFiguresToAnimate.Add(figure);
        if (figure.qualifiers.Contains(FigureQualifier.Waldo))
        {
            figure.hasWaldoEffect = true;
            Logging.Info($"Applied Waldo effect to {figure.type} at {figure.position} from qualifier");
        }
        _battle.behaviors.OnFigureAdded(this, figure);
    }

    public void AddFiguresInternal(IEnumerable<Figure> figures, bool animate)
    {
        foreach (var figure in figures) AddFigureInternal(figure, animate);
    }

    /// <summary>
    /// Takes a figure off the board. The rules know it at once; its view, the hooks and the checks follow, one removal after another.
    /// </summary>
    public async Task RemoveFigureCancellable(Figure figure, bool animated, bool shatter, bool replaced)
    {
        LeaveWithFilm();
        if (_battle.leaving.Contains(figure) || BattleRules.Spares(figure, true)) return;
        if (!replaced) BattleRules.OnFigureLost(figure);
        BattleRules.OnFigureGoing(figure);
        PayAscensionInsurance(figure);
        if (!replaced && figure.successor == null) Remarks?.OnFigureFallen(figure);
        var state = _gameState!;
        state.figures.Remove(figure);
        KeepStormClosed(figure.position);
        _battle.behaviors.OnFigureRemoved(this, figure);
        if (!_battle.views.TryGetValue(figure, out var view)) return;

        var battle = _battle;
        battle.leaving.Add(figure);
        battle.removals++;
        try
        {
            if (animated && shatter)
            {
                await Task.WhenAll(Watch(() => view.Exists() ? view.PlayShatterFx() : Task.CompletedTask), CommitRemoval(figure, state, battle));
                return;
            }
            if (animated && view.Exists()) await Watch(() => view.FadeOut(0.3f));
            await CommitRemoval(figure, state, battle);
        }
        finally
        {
            battle.leaving.Remove(figure);
            // A time-out may have set the count to 0 in between.
            if (battle.removals > 0) battle.removals--;
            if (_battle.actions == 0 && this.Exists()) BattleRules.OnFigureGone();
        }
    }

    private async Task CommitRemoval(Figure figure, GameState state, Battle battle)
    {
        await Wait.Until(() => !battle.commitsRemoval, Lifetime);
        battle.commitsRemoval = true;
        try
        {
            if (_battle.views.Remove(figure, out var view) && view.Exists()) view.Node.Destroy();
            // Whoever fell in an earlier battle decides nothing in this one.
            if (!ReferenceEquals(state, _gameState)) return;
            await AscensionRemovalEffects(figure);
            Logging.Lifecycle($"Executing onFigureRemoved hooks: {_battle.figureRemovedHooks.Count}");
            foreach (var hook in _battle.figureRemovedHooks.ToList())
            {
                try { await hook(figure); }
                catch (Exception error) when (!EndsWithScene(error)) { LogFailure(error); }
            }
            if (!ReferenceEquals(state, _gameState)) return;
            CheckForRoyaltyRemoved(figure);
            CheckForMate();
            RenderState(false);
        }
        catch (Exception error) when (!EndsWithScene(error))
        {
            LogFailure(error);
            throw;
        }
        finally
        {
            battle.commitsRemoval = false;
        }
    }

    public async Task WaitForFigureMutationsToCompleteCancellable()
    {
        var until = Clocks.Unscaled.Seconds + 2;
        await Wait.Until(() => _battle.removals == 0 || Clocks.Unscaled.Seconds >= until, Lifetime);
        if (_battle.removals == 0) return;
        Logging.Error($"Timed out waiting for figure mutations to complete. Remaining mutations: {_battle.removals}");
        _battle.removals = 0;
    }

    /// <summary>
    /// Whoever falls with a victim, by a link or a crown, belongs to the turn: they have fallen before it is stored and before the next one
    /// begins, an extra one, too. Only the dance waits for nobody.
    /// </summary>
    private Task LetOthersFall() =>
        _gameState!.isDanceModeActive ? Task.CompletedTask : Interactions.LockingUxAsync(WaitForFigureMutationsToCompleteCancellable);

    /// <summary>Shows a figure going to the cell on which the rules have put it already. A figure without a view is simply there.</summary>
    public async Task MoveFigure(Figure figure, BoardPosition newPosition, float? duration = null)
    {
        var place = figure.position;
        if (GetFigureRenderer(figure) is { } view && view.Exists()) await Watch(() => view.PlayMoveAnimation(boardRenderer.GetCellCenter(newPosition), easeOut: true, duration));
        // Whoever has gone on meanwhile treads on nothing here.
        if (figure.position == place) await TreadOn(newPosition, figure);
    }

    /// <summary>Puts a figure on another cell, in the rules and on the table. <see cref="MoveFigure"/> shows a move that the rules have made.</summary>
    public async Task TeleportFigure(Figure figure, BoardPosition newPosition, TeleportStyle style)
    {
        figure.position = newPosition;
        if (GetFigureRenderer(figure) is { } view && view.Exists()) await Watch(() => view.PlaySpatialTeleport(boardRenderer.GetCellCenter(newPosition), style));
        await TreadOn(newPosition, figure);
    }

    public BoardPosition? FindRandomEmptySpot(int minX, int maxX, int minY, int maxY) =>
        EmptySpots(minX, maxX, minY, maxY) is { Count: > 0 } free ? Chance.Rules.Pick(free) : null;

    public List<BoardPosition> EmptySpots(int minX, int maxX, int minY, int maxY)
    {
        var free = new List<BoardPosition>();
        for (var x = minX; x <= maxX; x++)
        {
            for (var y = minY; y <= maxY; y++)
            {
                var cell = new BoardPosition(x, y);
                if (IsEmpty(cell)) free.Add(cell);
            }
        }
        return free;
    }

    /// <summary>The cells passed on the way, without start and end; none for a leaping piece.</summary>
    public List<BoardPosition> GetMovementPath(BoardPosition from, BoardPosition to, FigureType figureType)
    {
        var path = new List<BoardPosition>();
        if (FigureTypeUtils.IsLeapingPiece(figureType)) return path;
        var (x, y) = (from.x, from.y);
        while (true)
        {
            x += Math.Sign(to.x - x);
            y += Math.Sign(to.y - y);
            if (x == to.x && y == to.y) return path;
            path.Add(new BoardPosition(x, y));
        }
    }

    public Figure? GetFigure(BoardPosition position) => _gameState!.GetFigureAtPosition(position);

    public bool IsOccupiedByFigure(BoardPosition position) => _gameState!.GetFigureAtPosition(position) != null;

    /// <summary>Whether somebody could be put there and stay.</summary>
    public bool IsEmpty(BoardPosition position) => !IsOccupiedByFigure(position) && !HasMine(position) && !IsClaimedByStorm(position);

    public bool HasObjectAtPosition(BoardPosition position) => HasMine(position);

    /// <summary>Whether the mover's side could take this figure; spots show it.</summary>
    public bool IsCaptureTarget(Figure? target)
    {
        if (target == null) return false;
        var mover = _battle.draggedFigure?.side ?? MoverSide;
        if (mover == PlayerSide.Black) return target.side is PlayerSide.White or PlayerSide.Corrupted && target is { edible: true, eaten: false };
        return target.Attackable();
    }

    public static bool IsNotDestroyed(KeyValuePair<Figure, FigureRenderer> entry) => entry.Value.Exists();

    public void AddObject(BoardPosition position, Component placed)
    {
        placed.Node.Position2 = boardRenderer.GetCellCenter(position);
        _battle.displayables.Add((position, placed.Node));
        RegisterCleanupOnGameEnd(placed.Node);
    }
}
