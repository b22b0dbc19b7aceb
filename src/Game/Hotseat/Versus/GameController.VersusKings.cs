using Engine;

namespace Game;

/// <summary>The kings of a Versus: each survives two blows. A Versus ends when one falls for good, or when somebody can do nothing.</summary>
public sealed partial class GameController
{
    public Figure? VersusKing(PlayerSide side)
    {
        if (_gameState == null) return null;
        foreach (var figure in _gameState.figures)
        {
            if (figure.type == FigureType.King && figure.side == side && !figure.eaten) return figure;
        }
        return null;
    }

    /// <summary>A king that would lose a heart instead of falling.</summary>
    public bool SparesVersusKing(Figure figure) =>
        figure.type == FigureType.King && BattleGoesOn && Versus?.Hearts(figure.side) > 1 && _gameState!.figures.Contains(figure);

    /// <summary>True when a king with hearts left loses one instead of falling. Whoever destroys figures asks this first.</summary>
    internal bool ShieldVersusKing(Figure figure, bool redraw, Figure? attacker = null)
    {
        if (!SparesVersusKing(figure)) return false;
        TakeHeart(figure, attacker);
        if (redraw && _battle.views.Remove(figure, out var view) && view.Exists()) view.Node.Destroy();
        RenderState(false);
        _kingHearts?.Hit(figure.side, boardRenderer.GetCellCenter(figure.position), GetFigureRenderer(figure)).Forget();
        return true;
    }

    /// <summary>A blow that costs a heart throws the attacker back.</summary>
    internal async Task<bool> SpareStruckKing(Figure attacker, Figure target, AttackStyle style)
    {
        if (!SparesVersusKing(target) || GetFigureRenderer(attacker) == null) return false;
        TakeHeart(target, attacker);
        await DeflectAttack(attacker, target, style, () =>
        {
            var view = GetFigureRenderer(target).OrNull();
            _kingHearts?.Hit(target.side, view?.Node.Position2 ?? boardRenderer.GetCellCenter(target.position), view).Forget();
            return Task.CompletedTask;
        });
        RenderState(false);
        return true;
    }

    /// <summary>Whoever has cost a king a heart has been seen.</summary>
    private void TakeHeart(Figure king, Figure? attacker)
    {
        Versus!.LoseHeart(king.side);
        attacker?.qualifiers.Remove(FigureQualifier.Camouflage);
    }

    private Task NoteFallenKing(Figure figure)
    {
        if (figure.type != FigureType.King) return Task.CompletedTask;
        _battle.fallenKing = figure.position;
        if (Versus?.Hearts(figure.side) != 1) return Task.CompletedTask;
        Versus.LoseHeart(figure.side);
        _kingHearts?.Hit(figure.side, boardRenderer.GetCellCenter(figure.position), null).Forget();
        return Task.CompletedTask;
    }

    internal bool CheckVersusEnd()
    {
        if (!BattleGoesOn || PersistentBattleIsBusy) return _gameResult.HasSignal();
        var (white, black) = (VersusKing(PlayerSide.White) != null, VersusKing(PlayerSide.Black) != null);
        if (!white || !black)
        {
            EndVersus(white ? PlayerSide.White : black ? PlayerSide.Black : ActingSide, VersusEnding.KingDestroyed);
            return true;
        }
        // Whoever has just moved is judged only after the answer, and nobody before their own cards are there.
        if (Versus!.purse != ActingSide || _gameState!.ascensionBattle!.pendingPassTurn || CanAct(ActingSide)) return false;
        EndVersus(ActingSide.Opponent(), FilterVersusKingSafety.InCheck(_gameState, ActingSide) ? VersusEnding.Checkmate : VersusEnding.NoMoves);
        return true;
    }

    private void EndVersus(PlayerSide winner, VersusEnding ending)
    {
        var match = HotseatMatch.Current!;
        (match.versusEnding, match.versusWinner) = (ending, PlayerOf(winner));
        Logging.Lifecycle($"Versus ended: {winner} wins by {ending}");
        _gameResult.SendSignal(GameResultStatus.Victory);
        audioFx?.OnVictory();
    }

    internal void GiveUpVersus(PlayerSide side) => EndVersus(side.Opponent(), VersusEnding.Resigned);

    /// <summary>The battle has ended without its own verdict, by a developer's key for one: whoever sits at the table gives it up.</summary>
    internal void ConcludeVersus()
    {
        var match = HotseatMatch.Current!;
        if (match.versusWinner == null) (match.versusEnding, match.versusWinner) = (VersusEnding.Resigned, PlayerOf(SideAtTable.Opponent()));
    }

    private VersusSummary SummariseVersus()
    {
        var (match, state) = (HotseatMatch.Current!, _gameState!);
        // Black's last move has already advanced the number, unless it ended the battle itself.
        var unplayed = state.isWhiteTurn && match.versusEnding != VersusEnding.KingDestroyed ? 1 : 0;
        var winner = match.versusWinner == match.Commander ? PlayerSide.Black : PlayerSide.White;
        return new VersusSummary(winner, match.versusEnding, Math.Max(1, state.fullMoveNumber - unplayed), Versus!,
            match.versusWinner!.Value);
    }

    /// <summary>True for a rematch.</summary>
    public async Task<bool> ShowVersusResult()
    {
        var (match, summary) = (HotseatMatch.Current!, SummariseVersus());
        if (!match.endCounted)
        {
            match.endCounted = true;
            FunnelEvents.PassAndPlayEnded(match.ModeName, summary.Ending switch
            {
                VersusEnding.Checkmate => "checkmate",
                VersusEnding.KingDestroyed => "king_destroyed",
                VersusEnding.NoMoves => "no_moves",
                _ => "resigned",
            }, summary.Turns);
        }
        try
        {
            if (summary.Ending != VersusEnding.Resigned) await ExplainVersusEnding(summary);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Logging.Error(error);
        }
        HideAllContainers();
        return await HotseatVersusResult.Ask(summary);
    }

    private async Task ExplainVersusEnding(VersusSummary summary)
    {
        _hotseatBanner!.Settle();
        await SettleBeforeTurning();
        SetHandAway(true, immediate: false);
        var king = VersusKing(summary.Loser);
        if ((king?.position ?? _battle.fallenKing) is { } spot) boardRenderer.AddSpot(spot, attacking: king != null, selfHarming: king == null, forceOverlay: false);
        var title = summary.Ending switch
        {
            VersusEnding.Checkmate => "hotseat_versus_win_checkmate",
            VersusEnding.KingDestroyed => "hotseat_versus_win_king",
            _ => "hotseat_cornered_title",
        };
        // It takes every key, also those of a menu that lies over it.
        IOverTable.LeaveAll();
        await HotseatVersusVerdict.Show(() => Localization.GetString(title), () => summary.Reason);
    }
}
