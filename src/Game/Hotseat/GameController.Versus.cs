using Engine;

namespace Game;

/// <summary>A Versus from its first board to its file: what it adds to a battle, how it is stored, and how it goes on.</summary>
public sealed partial class GameController
{
    private VersusState? _versus;
    private HotseatKingHearts? _kingHearts;

    /// <summary>What happens once a full move is happening now; saved halfway, it would be lost.</summary>
    private bool _versusEventsRun;

    /// <summary>The Corrupted side has moved already in this full move.</summary>
    private bool _versusSkipCorruptedOnce;

    public VersusState? Versus => _versus;

    internal void InitVersusBattle()
    {
        var (state, match) = (_gameState!, HotseatMatch.Current!);
        state.versusRules = true;
        state.IsPresentCallback = cell => _versus?.presents.Exists(present => present.Landed && present.Square == cell) == true;
        state.ascensionBattle!.turnLimit = int.MaxValue;
        var saved = _ascensionResumed ? match.resumedVersus : null;
        match.resumedVersus = null;
        _versus = new VersusState();
        if (saved != null) RestoreVersus(_versus, saved);
        if (_versus.stock.Contains(null)) _versus.Restock();

        _kingHearts ??= HotseatKingHearts.Create(this);
        _versusShop ??= HotseatVersusShop.Create(this);
        AddOnPreFigureEatenHook(SpareStruckKing);
        AddOnFigureRemovedHook(NoteFallenKing);
    }

    private void RestoreVersus(VersusState versus, HotseatSave.VersusData saved)
    {
        versus.waitingHand = HotseatSave.Cards(saved.waitingHand);
        versus.waitingMana = saved.waitingMana;
        versus.seconds = saved.seconds;
        versus.purse = saved.purse;
        versus.eventsMove = saved.eventsMove;
        versus.bag = saved.bag ?? [];
        var (white, black) = (versus.Of(PlayerSide.White)!, versus.Of(PlayerSide.Black)!);
        (white.hearts, white.lost, white.cardsPlayed) = (saved.whiteHearts, saved.whiteLost, saved.whiteCards);
        (black.hearts, black.lost, black.cardsPlayed) = (saved.blackHearts, saved.blackLost, saved.blackCards);
        for (var slot = 0; slot < versus.stock.Length && saved.stock?.Count == versus.stock.Length; slot++) versus.stock[slot] = Card.Of(saved.stock[slot]);
        foreach (var present in saved.presents ?? [])
        {
            var restored = HotseatPresent.Announce(this, present.owner, new BoardPosition(present.x, present.y));
            if (present.landed) restored.LandAtRest();
            versus.presents.Add(restored);
        }
    }

    internal void SaveVersusBoundary()
    {
        if (_versus == null || !BattleGoesOn || PersistentBattleIsBusy || _ascensionPassing || _versusEventsRun || Sacrificing || _activeCard != null) return;
        var state = _gameState!;
        // White's finished move is stored with the pass that is due; Black's counts from the hand-over on.
        if (!state.isWhiteTurn && state.ascensionBattle!.pendingPassTurn) return;
        KeepBattle();
        var (white, black) = (_versus.Of(PlayerSide.White)!, _versus.Of(PlayerSide.Black)!);
        HotseatSave.Write(HotseatMatch.Current, new HotseatSave.VersusData
        {
            waitingHand = HotseatSave.Cards(_versus.waitingHand),
            waitingMana = _versus.waitingMana,
            eventsMove = _versus.eventsMove,
            whiteHearts = white.hearts,
            blackHearts = black.hearts,
            whiteLost = white.lost,
            blackLost = black.lost,
            whiteCards = white.cardsPlayed,
            blackCards = black.cardsPlayed,
            seconds = _versus.seconds,
            purse = _versus.purse,
            stock = [.. _versus.stock.Select(card => card!.type)],
            bag = _versus.bag,
            presents = _versus.presents.ConvertAll(present => new HotseatSave.PresentData
            {
                owner = present.Owner,
                x = present.Square.x,
                y = present.Square.y,
                landed = present.Landed,
            }),
        }, PlayerOf(ActingSide));
    }

    internal void ResumeVersusBlackTurn()
    {
        _versusSkipCorruptedOnce = true;
        AiStepCancellable().Forget();
    }

    private bool SkipCorruptedMoveOnce()
    {
        var skips = _versusSkipCorruptedOnce;
        _versusSkipCorruptedOnce = false;
        return skips;
    }

    internal void TickVersusClock()
    {
        if (_versus != null && BattleGoesOn) _versus.seconds += MathF.Min(HotseatMatch.FrameTime, 0.5f);
    }
}
