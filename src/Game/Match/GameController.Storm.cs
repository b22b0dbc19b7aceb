using System.Numerics;
using Engine;

namespace Game;

/// <summary>The storm that closes in ring by ring when a battle drags on, and takes whoever stands in it.</summary>
public sealed partial class GameController
{
    private const float ProgressPerLevel = 0.3f;
    private const float FullProgress = 1.2f;

    private sealed partial class Battle
    {
        /// <summary>Answers of Black's so far.</summary>
        public int fullTurns;
        public readonly HashSet<Figure> stormWalls = new(ReferenceEqualityComparer.Instance);
    }

    private bool HasStorm => boardStorm.Exists() && _boardSetupConfig is { useStorm: true };

    public void InitializeStorm()
    {
        if (!boardStorm.Exists())
        {
            if (_boardSetupConfig is { useStorm: true }) Log.Warning("Storm is enabled but BoardStorm component is not assigned in GameController!");
            return;
        }
        if (_boardSetupConfig == null) return;
        Logging.Info($"InitializeStorm: useStorm = {_boardSetupConfig.useStorm}");
        boardStorm.Node.Active = false;
        if (!_boardSetupConfig.useStorm) return;
        boardStorm.ResetStorm();
    }

    public void UpdateStormProgression()
    {
        if (!HasStorm) return;
        var (storm, start) = (boardStorm!, _boardSetupConfig!.stormStartTurn);
        if (start == _battle.fullTurns + 1 && !storm.Node.Active)
        {
            Logging.Lifecycle("Storm warning: Storm will begin next turn!");
            storm.Node.Active = true;
            storm.SetProgressImmediate(0);
            _gameState!.stormStarted = true;
            tutorialController?.EvaluateTutorials(_gameState);
        }
        if (_battle.fullTurns >= start)
        {
            storm.Node.Active = true;
            _gameState!.stormStarted = true;
            var progress = GetStormProgressForLevel(GetCurrentStormLevel());
            if (MathF.Abs(storm.targetProgress - progress) > 0.001f)
            {
                storm.HideAnticipation();
                storm.SetProgress(progress);
                UpdateStormWallsAfterAnimation(progress).Forget();
            }
        }
        UpdateStormAnticipation();
    }

    public void UpdateStormAnticipation()
    {
        if (!HasStorm) return;
        var (storm, setup) = (boardStorm!, _boardSetupConfig!);
        if (setup.stormStartTurn == _battle.fullTurns + 1)
        {
            Logging.Lifecycle("Storm anticipation: Storm will start next turn!");
            storm.ShowAnticipationAtProgress(ProgressPerLevel);
            return;
        }
        var passed = _battle.fullTurns - setup.stormStartTurn;
        if (passed < 0)
        {
            storm.HideAnticipation();
            return;
        }

        var perLevel = setup.turnsPerStormLevel;
        var inCycle = perLevel == 0 ? passed : passed % perLevel;
        var untilGrowth = perLevel - inCycle;
        Logging.Info($"Turns after start: {passed}, Turns in cycle: {inCycle}, Turns until expansion: {untilGrowth}");
        if (untilGrowth == 1)
        {
            var next = MathF.Min(ProgressPerLevel * (passed / perLevel + 2), FullProgress);
            if (next - storm.targetProgress > 0.001f)
            {
                Logging.Lifecycle($"Storm anticipation: Storm will expand next turn to level {passed / perLevel + 2}!");
                storm.ShowAnticipationAtProgress(next);
                return;
            }
        }
        storm.HideAnticipation();
    }

    public async Task UpdateStormWallsAfterAnimation(float targetProgress)
    {
        var (state, until) = (_gameState!, Clocks.Game.Seconds + boardStorm!.animationDuration);
        bool Sweeps() => ReferenceEquals(state, _gameState) && boardStorm.Exists() && boardStorm.Node.ActiveInTree;
        await Interactions.LockingUxAsync(async () =>
        {
            while (Clocks.Game.Seconds < until)
            {
                if (!Sweeps()) return;
                foreach (var figure in state.figures.ToList())
                {
                    if (figure.type == FigureType.Wall || !IsPositionInStormAtProgress(figure.position, targetProgress)) continue;
                    if (boardStorm.visualInset >= DistanceFromBorder(figure.position)) StartStormDeath(figure);
                }
                await Wait.NextFrame(Lifetime);
            }
            if (!Sweeps()) return;
            UpdateStormWallsAtProgress(targetProgress);
            CheckForGameEndAfterStorm();
        });
    }

    private static float DistanceFromBorder(BoardPosition cell) =>
        MathF.Min(MathF.Min(cell.x + 0.5f, 7.5f - cell.x), MathF.Min(cell.y + 0.5f, 7.5f - cell.y));

    public void UpdateStormWallsAtProgress(float stormProgress)
    {
        if (!boardStorm.Exists() || _gameState == null) return;
        foreach (var wall in _battle.stormWalls)
        {
            _gameState.figures.Remove(wall);
            if (_battle.views.Remove(wall, out var view) && view.Exists()) view.Node.Destroy();
        }
        _battle.stormWalls.Clear();

        for (var x = 0; x < 8; x++)
        {
            for (var y = 0; y < 8; y++)
            {
                var cell = new BoardPosition(x, y);
                if (!IsPositionInStormAtProgress(cell, stormProgress)) continue;
                if (_gameState.GetFigureAtPosition(cell) is { type: not FigureType.Wall } figure && !BattleRules.Spares(figure, false))
                {
                    Logging.Info($"Storm consumed {figure.type} at {cell}");
                    StartStormDeath(figure);
                    RemoveFigureCancellable(figure, animated: false, shatter: false, replaced: false).Forget();
                }
                CloseToStorm(cell);
            }
        }
        RenderState(false);
    }

    /// <summary>A cell in the storm opens to nobody, whoever or whatever has just left it.</summary>
    internal void KeepStormClosed(BoardPosition cell)
    {
        if (IsPositionInStorm(cell)) CloseToStorm(cell);
    }

    /// <summary>Only a way out stays open: at Zezu's there is no other victory.</summary>
    private void CloseToStorm(BoardPosition cell)
    {
        if (IsOccupiedByFigure(cell) || _gameState!.exitSquares.Contains(cell)) return;
        var wall = new Figure(FigureType.Wall, PlayerSide.None, cell) { edible = false, visible = false };
        _gameState.figures.Add(wall);
        _battle.stormWalls.Add(wall);
    }

    public void UpdateStormWalls() => UpdateStormWallsAtProgress(boardStorm.OrNull()?.stormProgress ?? 0);

    public void StartStormDeath(Figure figure)
    {
        if (GetFigureRenderer(figure) is not { } view || !view.Exists() || !figure.visible || view.isBeingDestroyed) return;
        var (x, y) = (figure.position.x, figure.position.y);
        var nearest = Math.Min(Math.Min(x, 7 - x), Math.Min(y, 7 - y));
        var wind = x == nearest ? -Vector2.UnitX : 7 - x == nearest ? Vector2.UnitX : y == nearest ? -Vector2.UnitY : Vector2.UnitY;
        view.PlayHazardDeath(HazardPieceKind.Storm, wind);
        _battle.hazardFinaleUntil = Math.Max(_battle.hazardFinaleUntil, Clocks.Game.Seconds + 1.4);
    }

    /// <summary>A film goes back to before it began, though it still stands over the table.</summary>
    public bool IsPositionInStorm(BoardPosition position) => HasStorm && _gameState is { stormStarted: true } && IsPositionInStormAtProgress(position, boardStorm!.stormProgress);

    public bool IsPositionInStormAtProgress(BoardPosition position, float stormProgress) => BoardStorm.ContainsCell(position, stormProgress);

    public bool WillPositionBeInStorm(BoardPosition position) => HasStorm && IsPositionInStormAtProgress(position, boardStorm!.targetProgress);

    public bool WillPositionBeInStormAfterProgression(BoardPosition position)
    {
        if (!HasStorm) return false;
        if (!ShouldStormAdvance()) return WillPositionBeInStorm(position);
        return IsPositionInStormAtProgress(position, MathF.Min(ProgressPerLevel * (GetCurrentStormLevel() + 2), FullProgress));
    }

    /// <summary>Whoever stands there when Black has answered is taken, as the storm has announced.</summary>
    public bool IsClaimedByStorm(BoardPosition position) =>
        ShouldStormAdvance() && IsPositionInStormAtProgress(position, GetStormProgressForLevel(StormLevelAfter(_battle.fullTurns + 1)));

    public bool ShouldStormAdvance() => HasStorm && _battle.fullTurns >= _boardSetupConfig!.stormStartTurn - 1;

    public int GetCurrentStormLevel() => HasStorm ? StormLevelAfter(_battle.fullTurns) : 0;

    private int StormLevelAfter(int fullTurns)
    {
        var (start, perLevel) = (_boardSetupConfig!.stormStartTurn, _boardSetupConfig.turnsPerStormLevel);
        return fullTurns < start || perLevel == 0 ? 0 : (fullTurns - start) / perLevel;
    }

    public static float GetStormProgressForLevel(int level) => MathF.Min(ProgressPerLevel * (level + 1), FullProgress);
}
