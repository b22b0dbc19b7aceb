using Engine;

namespace Game;

/// <summary>Every move of a figure, whoever makes it, and what follows from it.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        /// <summary>A board is laid out only when all have arrived.</summary>
        public int movesUnderWay;
    }

    public async Task ExecuteMove(Move move, bool ordinaryPlayerMove)
    {
        Logging.Lifecycle($"Executing move: {move}");
        if (move.figure == null)
        {
            Logging.Error("Invalid move - no figure");
            return;
        }
        if (!IsValidMove(move))
        {
            var found = _gameState!.GetFigureAtPosition(move.figure.position);
            Logging.Error($"Invalid figure at position {move.figure.position}: {found} (expected {move.figure})");
            return;
        }
        var battle = _battle;
        battle.movesUnderWay++;
        try { await Interactions.LockingUxAsync(() => CarryOutMove(move, ordinaryPlayerMove)); }
        // A film counts from 0 again, also while the last blow's present is still being looked at.
        finally { battle.movesUnderWay = Math.Max(0, battle.movesUnderWay - 1); }
    }

    private async Task CarryOutMove(Move move, bool ordinaryPlayerMove)
    {
        var (state, figure, target) = (_gameState!, move.figure, move.toPosition);
        _battle.actions++;
        if (state.isWhiteTurn && _battle.activeCard == null && state.ascensionBattle is { } battle) battle.pendingPassTurn = true;

        try
        {
            var captures = IsOccupiedByFigure(target) || move.eatAdditionalFigures is { Count: > 0 };
            var start = figure.position;
            if (await CheckForMines(move, start)) return;

            if (IsOccupiedByFigure(target)) await AttackFigureAtPosition(figure, target, AttackStyle.Melee).WithUxLock("AttackFigureAtPosition");
            else await StepTo(move, start);

            PromotePawns();
            RevealPathForSlidingPiece(figure, start, target);
            UpdateFogOfWarAfterMove(figure);
            RenderState(false);
            await ExecutePostMoveEffects(move);
            if (ordinaryPlayerMove && figure.position == target && start != target) BattleRules.OnPlayerMoved(figure, captures);
            if (figure is { side: PlayerSide.White, type: FigureType.King }) CheckExitSquareVictory();
        }
        finally
        {
            RenderState(false);
            EndAscensionAction();
        }
    }

    private async Task StepTo(Move move, BoardPosition start)
    {
        // The rules move at once; whoever moves next already sees the figure on its new cell.
        _gameState!.MakeMove(start, move.toPosition);
        var view = GetFigureRenderer(move.figure);
        if (!view.Exists())
        {
            audioFx?.OnPieceMove();
            return;
        }
        var center = boardRenderer.GetCellCenter(move.toPosition);
        await Watch(() => move.tags?.Contains(MoveTag.Slice) == true
            ? view.PlaySamuraiDash(center, () => audioFx?.OnPieceMove())
            : view.PlayMoveAnimation(center, easeOut: true, onLanding: () => audioFx?.OnPieceMove(), trackStart: boardRenderer.GetCellCenter(start)));
    }

    public async Task ExecutePostMoveEffects(Move move)
    {
        var mover = move.figure;
        var sliced = move.tags?.Contains(MoveTag.Slice) == true;
        if (move.eatAdditionalFigures is { } victims)
        {
            for (var i = 0; sliced && i < victims.Count; i++)
            {
                if (await GuardSlice(mover, victims[i], victims) is { } guardian) victims[i] = guardian;
            }
            victims.RemoveAll(victim => BattleRules.Spares(victim, redraw: false, mover));
            if (sliced)
            {
                await Watch(() => Task.WhenAll(victims.Select(victim => GetFigureRenderer(victim)?.PlayKatanaSliceAnimation() ?? Task.CompletedTask).ToList()));
            }
            foreach (var victim in victims.FindAll(StandsOnBoard)) await Take(mover, victim, relocates: false, inPassing: true, () => Task.FromResult(sliced));
        }

        if (move.promotion is { } rank && mover.position.y is 0 or 7) PromoteFigure(mover, rank);
        DestroyBerserkersThatDidNotMove(move);
    }

    public void DestroyBerserkersThatDidNotMove(Move move)
    {
        foreach (var figure in _gameState!.figures.ToList())
        {
            if (figure.eaten || figure == move.figure || !figure.qualifiers.Contains(FigureQualifier.Berserker)) continue;
            if (!BattleRules.FallsForStanding(figure, move.figure)) continue;
            RemoveFigureCancellable(figure, animated: true, shatter: true, replaced: false).Forget();
        }
    }

    public void PromoteFigure(Figure figure, FigureType newRank)
    {
        figure.Promote(newRank);
        figure.qualifiers.Remove(FigureQualifier.Politician);
        figure.qualifiers.Remove(FigureQualifier.RoadRoller);
    }

    /// <summary>Pawns that stand on their last row, however they got there.</summary>
    public void PromotePawns()
    {
        foreach (var figure in _gameState!.figures)
        {
            if (figure.type != FigureType.Pawn) continue;
            var arrived = BattleRules.IsHero(figure.side) && figure.position.Forward(figure.side) == null;
            if (arrived) PromoteFigure(figure, figure.qualifiers.Contains(FigureQualifier.Berserker) ? FigureType.Knight : FigureType.Queen);
        }
    }

    public async Task ApplyQualifierEffects(PlayerSide side)
    {
        foreach (var figure in _gameState!.figures.FindAll(figure => !figure.eaten && figure.side == side))
        {
            foreach (var qualifier in figure.qualifiers.ToList())
            {
                if (qualifier == FigureQualifier.Overtaking) await ApplyOvertakingEffect(figure);
            }
        }
    }

    public async Task ApplyOvertakingEffect(Figure figure)
    {
        var converted = new List<Figure>();
        foreach (var cell in figure.position.GetNeighbours())
        {
            if (_gameState!.GetFigureAtPosition(cell) is { } neighbour && neighbour.side != figure.side && neighbour.IsOvertakable()) converted.Add(neighbour);
        }
        if (converted.Count == 0) return;

        var origin = GetFigureRenderer(figure);
        var changes = new List<Task>();
        foreach (var neighbour in converted)
        {
            BattleRules.OnFigureLost(neighbour);
            neighbour.side = figure.side;
            changes.Add(GetFigureRenderer(neighbour)?.PlayTransitionAnimation(figure.side, origin) ?? Task.CompletedTask);
            neighbour.qualifiers.Clear();
            (neighbour.hasWaldoEffect, neighbour.shapeShifterNextType) = (false, null);
            neighbour.qualifiers.Add(FigureQualifier.Overtaking);
        }
        await Watch(() => Task.WhenAll(changes));
        RenderState(false);
        // A ghost that has lost its gift weighs something again.
        foreach (var neighbour in converted) await TreadOn(neighbour.position, neighbour);
    }
}
