using System.Numerics;
using Game.Replay;

namespace Game;

/// <summary>From the player's gesture on the board to a turn.</summary>
public sealed partial class GameController
{
    public async Task OnDropFigure(Figure figure, Vector2 spacePosition)
    {
        if (!_runningGame) return;
        Logging.Test($"Dropping figure {figure} at {spacePosition}");
        LetGo();
        boardRenderer.ClearAllSpots();

        if (figure.side != ControlledSide)
        {
            RenderState(false);
            return;
        }
        var cell = boardRenderer.GetBoardPosition(spacePosition);
        if (CommanderToMove)
        {
            if (!SubmitCommanderMove(figure, cell)) RenderState(false);
            return;
        }
        if (!IsWhiteTurn())
        {
            Logging.Test("Can't drop figure - it is not white turn");
            RenderState(false);
            return;
        }

        var moveSet = BattleGoesOn && !_battle.settingUpSubround ? FindMatchingMoveSet(figure, cell) : null;
        if (moveSet == null)
        {
            Logging.Test($"Can't drop figure - there is no valid move set to position {cell}");
            RenderState(false);
            return;
        }
        await MakePlayerTurn(moveSet);
    }

    public async Task OnCellClicked(BoardPosition position)
    {
        if (_mode == Mode.Normal)
        {
            if (_battle.draggedFigure != null && _battle.draggedFigure.position != position) await OnDropFigure(_battle.draggedFigure, boardRenderer.GetCellCenter(position));
            else Logging.Test($"Can't drop dragged figure {_battle.draggedFigure} at {position}");
        }
        else if (_mode is Mode.SelectingCell or Mode.SelectingMove)
        {
            if (!TapOpenCellTargeting(position)) _cellSelectionSignal.SendSignal(position);
        }
    }

    /// <summary>The first legal set, in the evaluator's order, whose primary move takes this very figure to that cell.</summary>
    public MoveSet? FindMatchingMoveSet(Figure figure, BoardPosition position) =>
        _legalMoveEvaluator.FindLegalMoves(figure, true)?.Find(set => ReferenceEquals(set.primaryMove.figure, figure) && set.primaryMove.toPosition == position);

    public Task MakePlayerTurn(MoveSet moveSet)
    {
        // A turn in which nothing can be moved is not over.
        if (!moveSet.moves.Exists(move => IsLegalMove(move.figure, move.toPosition)))
        {
            RenderState(false);
            return Task.CompletedTask;
        }
        Logging.Lifecycle("Making player turn");
        return BattleRules.MakePlayerTurn(moveSet);
    }

    internal async Task MakePersistentPlayerTurn(MoveSet moveSet)
    {
        var state = _gameState!;
        _battle.actions++;
        if (state.ascensionBattle is { } battle) battle.pendingPassTurn = true;
        try
        {
            foreach (var move in moveSet.moves)
            {
                if (IsLegalMove(move.figure, move.toPosition)) await Watch(() => ExecuteMove(move, ordinaryPlayerMove: true));
            }
            await LetOthersFall();
        }
        finally
        {
            EndAscensionAction();
        }
        if (!ReferenceEquals(state, _gameState)) return;
        PassTurn();
        RenderState(false);
    }

    internal async Task MakeOrdinaryPlayerTurn(MoveSet moveSet)
    {
        var state = _gameState!;
        var legal = moveSet.moves.FindAll(move => IsLegalMove(move.figure, move.toPosition));
        var action = BeginReplayAction(ReplayActionKind.PlayerMoves, legal, null, null, null);

        // Started one after another without waiting: a castling rook is judged by the board after the king's step.
        var running = new List<Task>();
        foreach (var move in moveSet.moves)
        {
            if (!IsLegalMove(move.figure, move.toPosition)) continue;
            running.Add(ExecuteMove(move, ordinaryPlayerMove: false));
            if (state.isDanceModeActive && danceFloor?.ReportPlayerMove(boardRenderer.GetCellCenter(move.toPosition)) is { } quality)
            {
                // Whoever dances has read enough.
                tutorialController?.TryDismissTopTutorial();
                running.Add(ProcessTurnTimingQuality(quality));
            }
        }
        // Whatever went wrong with a move, it was made: the turn passes.
        await Watch(() => Task.WhenAll(running));
        EndReplayAction(action);
        await LetOthersFall();
        if (!ReferenceEquals(state, _gameState)) return;
        PassTurn();
        RenderState(false);
    }

    public bool IsLegalMove(Figure figure, BoardPosition newPosition)
    {
        if (!_runningGame || _battle.settingUpSubround || newPosition == figure.position) return false;
        if (newPosition.x < 0 || newPosition.x >= boardRenderer.width || newPosition.y < 0 || newPosition.y >= boardRenderer.height) return false;
        foreach (var other in _gameState!.figures)
        {
            if (other.side == figure.side && other.position == newPosition) return false;
        }
        return true;
    }

    public bool IsValidMove(MoveSet? moveSet) => moveSet != null && moveSet.moves.TrueForAll(IsValidMove);

    /// <summary>Somebody of the mover's side still stands where the move starts.</summary>
    public bool IsValidMove(Move? move) => move != null && _gameState!.GetFigureAtPosition(move.figure.position) is { } found && found.side == move.figure.side;
}
