using Engine;
using Game.Replay;

namespace Game;

/// <summary>A step that is played again asks for something else than it did the first time.</summary>
public sealed class ReplayDivergedException(string message) : Exception(message);

/// <summary>
/// Plays recorded steps of the battle on the table again, with its own pieces. <see cref="EndReplay"/> puts everything back, whatever
/// was going on.
/// </summary>
public sealed partial class GameController
{
    private const string ReplayLock = "Replay";

    private Queue<object?>? _replayAnswers;
    private bool _replayWasRunning;
    private ReplayCheckpoint? _replayEnd;
    private HashSet<Figure> _replayEndViews = [];
    private CancellationTokenSource? _reenactment;
    private Task _replayEnding = Task.CompletedTask;

    /// <summary>Counts what the film has been asked for: who waits meanwhile sees whether it is still wanted.</summary>
    private int _replayOrders;

    /// <summary>A recorded round runs on the board; turns and verdicts stand still meanwhile.</summary>
    public bool IsReplaying { get; private set; }

    /// <summary>The re-enactment that whoever asks belongs to, also when the film has long gone on.</summary>
    private static readonly AsyncLocal<CancellationToken?> _ownReenactment = new();

    /// <summary>Ends with the scene; what a re-enacted step has begun ends already when the next one is shown.</summary>
    public new CancellationToken Lifetime => _ownReenactment.Value ?? _reenactment?.Token ?? base.Lifetime;

    /// <summary>Some effects end quietly when their pictures go. A step that was broken off changes nothing after that.</summary>
    private static void LeaveWithFilm() => _ownReenactment.Value?.ThrowIfCancellationRequested();

    /// <summary>The player's hands are tied from here on, and nobody comments on what happens.</summary>
    public void BeginReplaying()
    {
        if (IsReplaying) return;
        _replayEnd = TakeReplayCheckpoint();
        _replayEndViews = [.. _battle.views.Keys];
        (IsReplaying, _replayWasRunning, _runningGame) = (true, _runningGame, true);
        MuteForReplay(true);
        Interactions.Hold(ReplayLock);
    }

    private void MuteForReplay(bool muted)
    {
        if (characterInterjections.Exists()) characterInterjections.Muted = muted;
        if (activeEffectsManager.Exists()) activeEffectsManager.Muted = muted;
    }

    /// <summary>Shows the board of a recorded moment, some frames later. Cancelled when something else is asked for meanwhile.</summary>
    public async Task ShowReplayCheckpoint(ReplayCheckpoint checkpoint)
    {
        var order = ++_replayOrders;
        void StopIfOutdated()
        {
            if (order != _replayOrders) throw new OperationCanceledException();
        }

        await Wait.Until(() => _replayEnding.IsCompleted, base.Lifetime);
        if (!IsReplaying) await LetBattleEnd();
        StopIfOutdated();
        BeginReplaying();
        await BreakOffReenactment();
        StopIfOutdated();
        RestoreReplayCheckpoint(checkpoint);
    }

    /// <summary>An opponent who still thinks when the verdict falls would take the film for the battle, and move.</summary>
    private async Task LetBattleEnd()
    {
        var (battle, latest) = (_battle, Clocks.Unscaled.Seconds + 5);
        bool IsQuiet() => battle.aiStep.IsCompleted && battle.turnPass.IsCompleted && battle.handDraw.IsCompleted && battle is { removals: 0, movesUnderWay: 0 };
        await Wait.Until(() => IsQuiet() || Clocks.Unscaled.Seconds > latest, base.Lifetime);
    }

    /// <summary>Whoever still waits in the last step must have gone before the board changes under them.</summary>
    private async Task BreakOffReenactment()
    {
        var ending = _reenactment;
        ending?.Cancel();
        if (ending != null)
        {
            await Wait.NextFrame(base.Lifetime);
            await Wait.NextFrame(base.Lifetime);
        }
        // Somebody else may have begun the next one meanwhile.
        if (_reenactment == ending) _reenactment = IsReplaying ? CancellationTokenSource.CreateLinkedTokenSource(base.Lifetime) : null;
    }

    private void RestoreReplayCheckpoint(ReplayCheckpoint checkpoint)
    {
        checkpoint.Restore();
        var battle = _battle;
        foreach (var view in battle.views.Values)
        {
            if (view.Exists()) view.Node.Destroy();
        }
        battle.views.Clear();
        battle.newFiguresToAnimate.Clear();
        battle.leaving.Clear();
        (battle.activeCard, battle.draggedFigure, battle.hoveredFigure, battle.commitsRemoval) = (null, null, null, false);
        (battle.removals, battle.movesUnderWay, battle.actions, battle.royalFinaleUntil, battle.hazardFinaleUntil) = (0, 0, 0, 0, 0);
        (_mode, _selectedFigure, _selectedFilter, _cellFilter, _forcedSelection) = (Mode.Normal, null, null, null, false);

        foreach (var node in battle.nodes) node.Destroy();
        battle.nodes.Clear();
        battle.displayables.Clear();
        boardRenderer.ClearAllSpots();
        RenderState(true);
        foreach (var effect in ILastingEffect.All) effect.ShowOnBoard(this);
    }

    /// <summary>Plays one step again. Fails with <see cref="ReplayDivergedException"/> where it leaves its record.</summary>
    /// <param name="rewind">False when the board shows the step's beginning already.</param>
    public async Task ReplayActionCancellable(ReplayAction? action, bool rewind)
    {
        if (action == null) return;
        if (rewind || !IsReplaying) await ShowReplayCheckpoint(action.before);
        else Chance.Rules.State = action.before.random;
        _replayAnswers = new Queue<object?>(action.answers);
        _ownReenactment.Value = _reenactment!.Token;
        switch (action.kind)
        {
            case ReplayActionKind.EnemyMoves:
                foreach (var move in action.moves!) await Watch(() => ExecuteMove(move, ordinaryPlayerMove: false));
                await WaitForFigureMutationsToCompleteCancellable();
                break;
            case ReplayActionKind.PlayerMoves:
                await Watch(() => Task.WhenAll(action.moves!.ConvertAll(move => ExecuteMove(move, ordinaryPlayerMove: false))));
                break;
            default:
                await ReplayCardCancellable(action);
                break;
        }
        ReplayActionEnded?.Invoke(action);
        await Wait.Until(() => _battle.removals == 0 && _battle.movesUnderWay == 0 && !_battle.commitsRemoval, Lifetime);
    }

    private async Task ReplayCardCancellable(ReplayAction action)
    {
        var card = action.card!;
        _battle.activeCard = card;
        var context = new CardHandler.Context
        {
            game = this,
            target = action.target,
            secondTarget = action.secondTarget,
            beforeEffect = _ =>
            {
                PayActionPointCost(card);
                return Task.CompletedTask;
            },
        };
        await card.handler!.HandleCardCancellable(context, card);
        LeaveWithFilm();
        await context.BeginEffect(null);
        RenderState(false);
        _gameState!.hand.Remove(card);
        await RunPostCardPlayedHooksCancellable(card);
        _battle.activeCard = null;
    }

    /// <summary>Gives the battle back as it was before the film, at whatever moment that was left.</summary>
    public Task EndReplay()
    {
        _replayOrders++;
        return !IsReplaying || !_replayEnding.IsCompleted ? _replayEnding : _replayEnding = PutBattleBack();
    }

    private async Task PutBattleBack()
    {
        try
        {
            await BreakOffReenactment();
            RestoreReplayCheckpoint(_replayEnd!);
            // Whoever came back only for the next round was not on the table.
            foreach (var (figure, view) in _battle.views.ToList())
            {
                if (_replayEndViews.Contains(figure)) continue;
                view.Node.Destroy();
                _battle.views.Remove(figure);
            }
        }
        finally
        {
            (_replayAnswers, _replayEnd, _reenactment) = (null, null, null);
            (IsReplaying, _runningGame) = (false, _replayWasRunning);
            MuteForReplay(false);
            Interactions.Release(ReplayLock);
        }
    }

    private bool TryReplayAnswer<T>(out T answer)
    {
        answer = default!;
        if (!IsReplaying || _replayAnswers == null || _forcedSelection) return false;
        if (!_replayAnswers.TryDequeue(out var next)) throw new ReplayDivergedException("The replay asked for more targets than were chosen");
        if (next is FigureAnswer chosen) next = chosen.figure;
        if (next is not T fitting) throw new ReplayDivergedException($"The replay expected {typeof(T).Name} but the log has {next?.GetType().Name}");
        answer = fitting;
        return true;
    }
}
