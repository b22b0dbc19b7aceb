using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>How the table goes from one person to the other: the board comes to rest, the hand leaves, a ribbon calls the next one, the board turns.</summary>
public sealed partial class GameController
{
    private const float QuietSeconds = 0.35f, LongestWait = 3, HandSlide = 0.3f;

    /// <summary>Out of sight in every window: some show much more of the table than others.</summary>
    private static readonly Vector3 AwayBelow = new(0, -10, 0);

    private BoardSpin? _boardSpin;
    private HotseatBanner? _hotseatBanner;
    private HotseatScoreboard? _hotseatScoreboard;
    private HotseatTurnPlate? _turnPlate;
    private HotseatClock? _hotseatClock;
    private HotseatPieceInfo? _pieceInfo;
    private Vector3? _handHome;
    private bool _handAway;
    private int _handMotion;

    /// <summary>The board flips without a spin.</summary>
    private bool _hotseatTurning;

    /// <summary>The board is being turned towards the other player.</summary>
    public bool BoardTurning => _hotseatTurning || _boardSpin is { Spinning: true };

    /// <summary>A match may go on in a shop, which belongs to one of the two as well.</summary>
    internal void TakeSeats()
    {
        _boardSpin = boardRenderer.Add(new BoardSpin { Game = this });
        if (MobilePlatform.Active) HotseatFacing.Create(this, _boardSpin);
    }

    internal void InitHotseatBattle()
    {
        var match = HotseatMatch.Current!;
        _hotseatBanner ??= HotseatBanner.Create(boardRenderer);
        if (!IsVersus) _hotseatScoreboard ??= HotseatScoreboard.Create(this);
        if (match.settings.turnSeconds > 0) _hotseatClock ??= HotseatClock.Create(this, match.settings.turnSeconds);
        else if (IsVersus) _turnPlate ??= HotseatTurnPlate.Create(this);
        _hotseatClock?.Restart();
        (match.liveLeader, match.liveCommander) = (0, 0);
        SideAtTable = _battle.resumed && !_gameState!.isWhiteTurn ? PlayerSide.Black : PlayerSide.White;
        // A second half begins as the first one ended, and turns when its hero is announced.
        _boardSpin!.SetImmediate(SideAtTable == PlayerSide.Black || !_battle.resumed && match is { mode: HotseatMode.Escape, half: 1, halfAnnounced: false });
        // The guards' commander has no cards.
        SetHandAway(!IsVersus && SideAtTable == PlayerSide.Black, immediate: true);
    }

    internal async Task AnnounceHotseatHalf()
    {
        if (HotseatMatch.Current is not { halfAnnounced: false } match) return;
        match.halfAnnounced = true;
        var notice = _hotseatBanner!.Announce(match.Hero, hero: true);
        await WaitUnscaled(0.6f);
        await TurnBoard(false);
        await WaitUnscaled(0.7f);
        _hotseatBanner.Settle(notice);
    }

    /// <summary>Turns the board to whoever plays that side, and says so.</summary>
    internal async Task FaceHotseatSide(PlayerSide side)
    {
        _pieceInfo?.Inspect(null);
        var black = side == PlayerSide.Black;
        var turns = boardRenderer.flipped != black;
        if (turns) await SettleBeforeTurning();
        if (!BattleRules.MayExplain) tutorialController?.Clear();
        // In Versus the hand belongs to whoever moves: it leaves with every turn, and the next one's comes back.
        if (!IsVersus) SetHandAway(black, immediate: false);
        else if (turns) SetHandAway(true, immediate: false);
        if (!turns) return;

        SideAtTable = side;
        var notice = _hotseatBanner!.Announce(PlayerOf(side), hero: !black);
        await TurnBoard(black);
        await WaitUnscaled(0.3f);
        _hotseatBanner.Settle(notice);
    }

    /// <summary>Waits until nothing has happened on the board for a moment; a board that never rests holds nobody up for long.</summary>
    private async Task SettleBeforeTurning()
    {
        var (now, quietSince) = (Clocks.Unscaled.Seconds, Clocks.Unscaled.Seconds);
        var deadline = now + LongestWait;
        while (now < deadline && now - quietSince < QuietSeconds)
        {
            await Wait.NextFrame(Lifetime);
            now = Clocks.Unscaled.Seconds;
            if (BoardIsBusy) quietSince = now;
        }
    }

    private bool BoardIsBusy
    {
        get
        {
            if (_battle.removals > 0 || _kingHearts is { Breaking: true }) return true;
            foreach (var view in _battle.views.Values)
            {
                if (view.Exists() && view.isBeingDestroyed) return true;
            }
            return Scenes.Find<ManaGrant>() != null;
        }
    }

    private async Task TurnBoard(bool flipped)
    {
        if (HotseatMatch.Current!.settings.turnBoard)
        {
            await _boardSpin!.Turn(flipped);
            return;
        }
        if (boardRenderer.flipped == flipped) return;
        _hotseatTurning = true;
        try
        {
            await WaitUnscaled(0.18f);
            _boardSpin!.TurnInstantly(flipped);
            await WaitUnscaled(0.12f);
        }
        finally
        {
            _hotseatTurning = false;
        }
        RenderState(false);
    }

    internal void SetHandAway(bool away, bool immediate)
    {
        var hand = handRenderer.Node;
        var home = _handHome ??= hand.LocalPosition;
        if (away == _handAway && !immediate) return;
        _handAway = handRenderer.IsAway = away;
        var target = away ? home + AwayBelow : home;
        _handMotion++;
        if (immediate) hand.LocalPosition = target;
        else SlideHand(hand, target, _handMotion).Forget();
    }

    /// <summary>After the table has been laid out anew, with the hand in its place.</summary>
    internal void KeepHandAway()
    {
        if (_handHome == null) return;
        _handMotion++;
        _handHome = handRenderer.Node.LocalPosition;
        if (_handAway) handRenderer.Node.LocalPosition += AwayBelow;
    }

    private async Task SlideHand(Node hand, Vector3 target, int motion)
    {
        var start = hand.LocalPosition;
        for (var t = 0f; t < 1; t = MathF.Min(1, t + HotseatMatch.FrameTime / HandSlide))
        {
            hand.LocalPosition = Vector3.Lerp(start, target, Ease.SmoothStep(t));
            await Wait.NextFrame(Lifetime);
            // A newer slide has taken over.
            if (motion != _handMotion || !hand.Exists()) return;
        }
        hand.LocalPosition = target;
    }

    private async Task WaitUnscaled(float seconds) => await Wait.Seconds(seconds, Lifetime, Clocks.Unscaled);
}
