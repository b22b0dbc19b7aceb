using Engine;

namespace Game;

/// <summary>Whose turn it is in a match for two people on one device. In every other battle White is the player.</summary>
public sealed partial class GameController
{
    /// <summary>For reading why a turn or a half is over.</summary>
    private const float NoticeSeconds = 1.4f;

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

    /// <summary>Nobody loses time to an animation, a turning board, the menu or its pages; choosing a card's target is their own affair.</summary>
    public bool HotseatClockPaused => BoardTurning || Interactions.ScreenIsOpen || Interactions.uxLocked && _mode == Mode.Normal;

    public int LastBattleTurn => _gameState?.ascensionBattle?.turn ?? 0;

    /// <summary>Who was last called to the table. They sit there until the next one is, though the turn has passed after their move.</summary>
    internal PlayerSide SideAtTable { get; private set; } = PlayerSide.White;

    /// <summary>The names of whoever plays that side and of the other one, for a text with places for them.</summary>
    internal Func<object?[]> NamesFrom(PlayerSide side)
    {
        var (one, other) = (PlayerOf(side), PlayerOf(side.Opponent()));
        return () => [HotseatMatch.PlayerName(one), HotseatMatch.PlayerName(other)];
    }

    internal int PlayerOf(PlayerSide side) => side == PlayerSide.Black ? HotseatMatch.Current!.Commander : HotseatMatch.Current!.Hero;

    private bool SubmitCommanderMove(Figure figure, BoardPosition target)
    {
        if (figure.side != PlayerSide.Black || _battle.commander?.Submit(FindMatchingMoveSet(figure, target)) != true) return false;
        // Until the move is over, the battle counts as it was before it: nobody moves twice after a quit.
        _gameState!.ascensionBattle!.pendingPassTurn = true;
        return true;
    }

    /// <summary>Hands the table to Black. False when there is nothing left to decide.</summary>
    internal async Task<bool> BeginCommanderTurn()
    {
        if (IsVersus) await BeginVersusBlackTurn();
        else if (HasLegalMove(PlayerSide.Black)) await FaceHotseatSide(PlayerSide.Black);
        else
        {
            await TellStuckGuards();
            return false;
        }
        return BattleGoesOn;
    }

    /// <summary>Guards that cannot move have let the runaway slip past, unless somebody will thaw or the corrupted fight on: then they only wait.</summary>
    private async Task TellStuckGuards()
    {
        if (!BattleGoesOn) return;
        var (beaten, names) = (EnemyIsBeaten(), NamesFrom(PlayerSide.White));
        Logging.Lifecycle($"Hot-seat: the commander has no legal move and {(beaten ? "is beaten" : "waits")}");
        var key = beaten ? "hotseat_cornered" : "hotseat_stuck";
        var notice = _hotseatBanner!.Notice(
            () => Localization.GetString($"{key}_title"), () => string.Format(Localization.GetString($"{key}_detail"), names()),
            Assets.Figure(FigureType.Knight, PlayerSide.Black), from: -1);
        await WaitUnscaled(NoticeSeconds);
        _hotseatBanner.Settle(notice);
    }

    /// <summary>That the king has fallen can be seen; that turns or moves have run out has to be said before the scores come.</summary>
    internal async Task TellWhyRunawayIsCaught()
    {
        var (reason, hero) = (VerdictReason, HotseatMatch.Current!.Hero);
        if (reason is not (VerdictReason.TurnsOver or VerdictReason.NoMove)) return;
        // The plate still counts the last one, which has been played.
        if (reason == VerdictReason.TurnsOver) _descentLift!.Render(_profileState.descent!.round, turnsRemaining: 0, HotseatMatch.RoundsPerHalf);
        var notice = _hotseatBanner!.Notice(() => HotseatMatch.PlayerName(hero), () => VerdictTexts.Tell(reason), Assets.Figure(FigureType.King, PlayerSide.White), from: 1);
        await WaitUnscaled(NoticeSeconds);
        // The scores would close what somebody has opened meanwhile.
        await Wait.Until(() => !Interactions.ScreenIsOpen, Lifetime);
        _hotseatBanner.Settle(notice);
    }

    /// <summary>Ends the turn of whoever has used up their time, with every further move it had in store. What can't be called off is finished first.</summary>
    public async Task HotseatTimeUp()
    {
        if (_gameState is not { ascensionBattle: { } battle } state) return;
        var turn = TurnOnClock;
        // A move that has been made passes the turn by itself.
        while (StillIn(state) && turn == TurnOnClock && !battle.pendingPassTurn)
        {
            OnCancelFigureDrag();
            CancelVersusSacrifice();
            CancelActiveCard();
            if (HandsAreFree && !Sacrificing && SideToAct is { } side)
            {
                state.continueCurrentTurn = false;
                if (side == PlayerSide.Black)
                {
                    _battle.commander!.Skip();
                    return;
                }
                // Whoever leaves the game now has had this turn all the same.
                battle.pendingPassTurn = true;
                await LetOthersFall();
                SaveAscensionBoundary();
                PassTurn();
                return;
            }
            await Wait.NextFrame(Lifetime);
        }
    }

    /// <summary>An extra move belongs to the turn that it prolongs, and to its time.</summary>
    internal (bool White, int Turn) TurnOnClock => (_gameState!.isWhiteTurn, LastBattleTurn);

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
