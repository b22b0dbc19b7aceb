using Game.Mobile;
using Game.Replay;

namespace Game;

/// <summary>Writes a battle down, step by step, so that its best moments can be played again.</summary>
public sealed partial class GameController
{
    /// <summary>Films belong to the layout for touch; tools and tests write battles down anywhere.</summary>
    public static bool RecordsBattles { get => _recordsBattles ?? MobilePlatform.Active; set => _recordsBattles = value; }

    private static bool? _recordsBattles;

    private readonly ReplayLog _replay = new();

    public ReplayLog VictoryReplay => _replay;

    public string? CurrentRoundId => _profileState?.currentRoundId;

    public bool ReplayRecording =>
        RecordsBattles && !IsReplaying && _runningGame && _gameState != null && !HasPersistentBattle
        && GameArguments.gameMode is GameArguments.Mode.Story or GameArguments.Mode.Test;

    public bool CanReplayVictory => _replay is { Supported: true, Finisher.ByPlayer: true } && _gameState != null;

    /// <summary>The last blow has fallen, and the board is still as it left it.</summary>
    partial void OnReplayVictory();

    partial void OnReplayReset();

    private void ResetReplayForRound()
    {
        _replay.Clear();
        OnReplayReset();
        _replay.Supported = !HasPersistentBattle
            && _boardSetupConfig is { useFogOfWar: false, useDanceMode: false, initialMegapieceHealth: <= 0, initialMinePositions: null or { Count: 0 } };
    }

    public ReplayCheckpoint TakeReplayCheckpoint()
    {
        var (state, battle) = (_gameState!, _battle);
        var (newTurn, turnEnd, fullTurns, behaviors) = (battle.newTurn, battle.turnEnd, battle.fullTurns, battle.behaviors.Snapshot());
        return new ReplayCheckpoint(
            state,
            [.. state.figures, .. state.capturedFigures, .. battle.views.Keys, .. state.movedFigures, .. state.selectedFiguresThisTurn, state.enPassantTargetFigure, .. AscensionEffects.Figures()],
            [battle.preFigureEatenHooks, battle.postCardPlayedHooks, battle.figureRemovedHooks, battle.manaMultipliers, battle.scheduledTasks, battle.newFiguresToAnimate],
            () =>
            {
                (battle.newTurn, battle.turnEnd, battle.fullTurns) = (newTurn, turnEnd, fullTurns);
                battle.behaviors.Restore(behaviors);
            });
    }

    private ReplayAction? BeginReplayAction(ReplayActionKind kind, List<Move>? moves, Card? card, BoardPosition? target, BoardPosition? secondTarget)
    {
        if (!ReplayRecording || !_replay.Supported || _replay.Finisher != null) return null;
        var state = _gameState!;
        if (state.stormStarted || state.minePositions.Count > 0)
        {
            _replay.Supported = false;
            return null;
        }
        try
        {
            var standing = state.figures.FindAll(figure => !figure.eaten);
            var action = new ReplayAction
            {
                kind = kind,
                moves = moves?.ToList(),
                card = card,
                target = target,
                secondTarget = secondTarget,
                before = TakeReplayCheckpoint(),
                enemiesBefore = standing.FindAll(Opponents.Is).ConvertAll(figure => (figure, figure.position)),
                from = moves?.FindAll(move => move.figure != null).ConvertAll(move => move.figure.position) ?? [],
                turn = state.fullMoveNumber,
                ownBefore = standing.FindAll(figure => figure.side == PlayerSide.White).ConvertAll(figure => (figure, figure.position, figure.type)),
            };
            _replay.Begin(action);
            return action;
        }
        catch (Exception error)
        {
            // A battle that cannot be told goes on.
            Logging.Error(error);
            _replay.Supported = false;
            return null;
        }
    }

    private void EndReplayAction(ReplayAction? action)
    {
        if (action != null && _gameState is { } state)
        {
            action.enemiesLeftAfter = state.figures.Count(figure => !figure.eaten && Opponents.Is(figure));
            action.taken = action.Captured(state).ConvertAll(entry => (entry.Figure, entry.Square, entry.Figure.type));
            action.lost = action.ownBefore!.FindAll(entry => ReplayAction.HasGone(entry.Figure, state));
            action.promoted = action.ownBefore.Count(entry =>
                entry.Type == FigureType.Pawn && entry.Figure.type != FigureType.Pawn && !ReplayAction.HasGone(entry.Figure, state));
            action.summoned = state.figures.Count(figure =>
                figure is { eaten: false, side: PlayerSide.White } && !action.ownBefore.Exists(entry => entry.Figure == figure));
        }
        _replay.End(action);
        if (action != null) ReplayActionEnded?.Invoke(action);
    }

    /// <summary>Tells whoever compares a step with its repetition.</summary>
    public event Action<ReplayAction>? ReplayActionEnded;

    private void DiscardReplayAction(ReplayAction? action) => _replay.Discard(action);

    private void MarkReplayVictory()
    {
        if (IsReplaying) return;
        _replay.MarkWon();
        if (CanReplayVictory) OnReplayVictory();
    }

    /// <summary>What a repeated card aims at is drawn by chance, then and in the repetition: writing it down would spare the draw.</summary>
    private T RecordReplayAnswer<T>(T answer)
    {
        if (!IsReplaying && !_forcedSelection && _replay.Current is { kind: ReplayActionKind.Card } step)
        {
            step.answers.Add(answer is Figure figure ? new FigureAnswer(figure, figure.position) : answer);
        }
        return answer;
    }
}
