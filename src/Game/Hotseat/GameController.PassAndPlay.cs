using Engine;

namespace Game;

/// <summary>Whose turn it is in a match for two people on one device. In every other battle White is the player.</summary>
public sealed partial class GameController
{
    public bool IsHotseat => GameArguments.gameMode == GameArguments.Mode.Hotseat && _profileState?.descent != null && HotseatMatch.Owns(_profileState);

    public bool IsVersus => IsHotseat && HotseatMatch.Current!.mode == HotseatMode.Versus;

    /// <summary>The second person is choosing a move.</summary>
    public bool CommanderToMove => _runningGame && _battle.commander is { Waiting: true } && !BoardTurning;

    /// <summary>The first person is choosing a move.</summary>
    public bool LeaderToMove => IsHotseat && SideToAct == PlayerSide.White;

    public PlayerSide ControlledSide => CommanderToMove ? PlayerSide.Black : PlayerSide.White;

    public bool MenuOpen => menu.Exists() && menu.Node.Active;

    /// <summary>What belongs to the match is shown only while a battle is played.</summary>
    public bool HotseatHudVisible => IsHotseat && _runningGame;

    /// <summary>Nobody loses time to an animation, a turning board or the menu; choosing a card's target is their own affair.</summary>
    public bool HotseatClockPaused => BoardTurning || MenuOpen || Interactions.uxLocked && _mode == Mode.Normal;

    public int LastBattleTurn => _gameState?.ascensionBattle?.turn ?? 0;

    private int PlayerOf(PlayerSide side) => side == PlayerSide.Black ? HotseatMatch.Current!.Commander : HotseatMatch.Current!.Hero;

    private bool SubmitCommanderMove(Figure figure, BoardPosition target)
    {
        if (figure.side != PlayerSide.Black || _battle.commander?.Submit(FindMatchingMoveSet(figure, target)) != true) return false;
        // Until the turn has passed, the battle counts as it was before this move: nobody moves twice after a quit.
        _gameState!.ascensionBattle!.pendingPassTurn = true;
        return true;
    }

    /// <summary>Hands the table to Black. False when there is nothing left to decide.</summary>
    internal async Task<bool> BeginCommanderTurn()
    {
        if (IsVersus) await BeginVersusBlackTurn();
        else if (HasLegalMove(PlayerSide.Black)) await FaceHotseatSide(PlayerSide.Black);
        else if (EnemyIsBeaten()) await CornerCommander();
        // Somebody will thaw, or the corrupted fight on: the guards only lose their turn.
        else return false;
        return BattleGoesOn;
    }

    /// <summary>Guards that cannot move have let the runaway slip past.</summary>
    private async Task CornerCommander()
    {
        if (!BattleGoesOn) return;
        Logging.Lifecycle("Hot-seat: the commander has no legal move");
        var hero = HotseatMatch.Current!.Hero;
        var notice = _hotseatBanner!.Notice(
            () => Localization.GetString("hotseat_cornered_title"), () => string.Format(Localization.GetString("hotseat_cornered_detail"), HotseatMatch.PlayerName(hero)),
            Assets.Figure(FigureType.Knight, PlayerSide.Black), from: -1);
        await WaitUnscaled(1.4f);
        _hotseatBanner.Settle(notice);
        if (!BattleGoesOn) return;
        _gameResult.SendSignal(GameResultStatus.Victory);
        audioFx?.OnVictory();
    }

    /// <summary>Ends the turn of whoever has used up their time, once what they have begun is over.</summary>
    public async Task HotseatTimeUp()
    {
        if (!BattleGoesOn) return;
        OnCancelFigureDrag();
        CancelVersusSacrifice();
        CancelActiveCard();
        var (commander, until) = (CommanderToMove, Clocks.Real.Seconds + LongestWait);
        await Wait.Until(() => _battle.activeCard == null && !Sacrificing && !Interactions.uxLocked || Clocks.Real.Seconds >= until, Lifetime);
        OnCancelFigureDrag();
        if (_battle.activeCard != null || Interactions.uxLocked) return;
        _gameState!.continueCurrentTurn = false;
        if (commander && CommanderToMove) _battle.commander!.Skip();
        else if (!commander && LeaderToMove) PassTurn();
    }

    internal void UpdateHotseatScore()
    {
        (HotseatMatch.Current!.liveLeader, HotseatMatch.Current.liveCommander) = HotseatScoring.Battle(_gameState);
    }

    public void RecordHotseatBattle(bool cleared)
    {
        if (!IsHotseat) return;
        var (leader, commander) = HotseatScoring.Battle(_gameState);
        HotseatMatch.Current!.Record(cleared, LastBattleTurn, leader, commander);
    }

    /// <summary>Whoever moves knows their own pieces; it is the others' that need explaining.</summary>
    public bool CanExplainPiece(Figure figure) =>
        IsHotseat && BattleGoesOn && !BoardTurning && !CardInPlay && !MenuOpen
        && figure.side != ControlledSide && StandsOnBoard(figure) && IsVisible(figure.position);

    internal void InspectPiece(Figure figure)
    {
        (_pieceInfo ??= HotseatPieceInfo.Create(this)).Inspect(figure);
    }

    private void EndInspection(Figure figure) => _pieceInfo?.HoverEnded(figure);
}
