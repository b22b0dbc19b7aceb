using Engine;

namespace Game;

/// <summary>A Versus from its first board to its file: what it adds to a battle, how it is stored, and how it goes on.</summary>
public sealed partial class GameController
{
    private sealed partial class Battle
    {
        public VersusState? versus;

        /// <summary>Where a king fell for good.</summary>
        public BoardPosition? fallenKing;

        /// <summary>What happens once a full move is happening now; saved halfway, it would be lost.</summary>
        public bool versusEventsRun;
    }

    private HotseatKingHearts? _kingHearts;

    public VersusState? Versus => _battle.versus;

    internal void InitVersusBattle()
    {
        var (state, match) = (_gameState!, HotseatMatch.Current!);
        state.versusRules = true;
        state.IsPresentCallback = cell => Versus?.presents.Exists(present => present.Landed && present.Square == cell) == true;
        state.ascensionBattle!.turnLimit = int.MaxValue;
        var saved = _battle.resumed ? match.resumedVersus : null;
        match.resumedVersus = null;
        var versus = _battle.versus = new VersusState();
        if (saved != null) RestoreVersus(versus, saved);
        if (versus.stock.Contains(null)) versus.Restock();

        _kingHearts ??= HotseatKingHearts.Create(this);
        _versusShop ??= HotseatVersusShop.Create(this);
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

    /// <summary>Before Black's turn has begun, the Corrupted may be halfway through theirs. How it ends is stored in its own moment.</summary>
    internal bool VersusIsQuiet =>
        Versus != null && BattleGoesOn && IsQuiet && !_battle.versusEventsRun && !Sacrificing && _battle.activeCard == null
        && (_gameState!.isWhiteTurn || Versus.purse == PlayerSide.Black && !_gameState.ascensionBattle!.pendingPassTurn);

    internal void SaveVersus()
    {
        var (white, black) = (Versus!.Of(PlayerSide.White)!, Versus.Of(PlayerSide.Black)!);
        HotseatSave.Write(HotseatMatch.Current, new HotseatSave.VersusData
        {
            waitingHand = HotseatSave.Cards(Versus.waitingHand),
            waitingMana = Versus.waitingMana,
            eventsMove = Versus.eventsMove,
            whiteHearts = white.hearts,
            blackHearts = black.hearts,
            whiteLost = white.lost,
            blackLost = black.lost,
            whiteCards = white.cardsPlayed,
            blackCards = black.cardsPlayed,
            seconds = Versus.seconds,
            purse = Versus.purse,
            stock = [.. Versus.stock.Select(card => card!.type)],
            bag = Versus.bag,
            presents = Versus.presents.ConvertAll(present => new HotseatSave.PresentData
            {
                owner = present.Owner,
                x = present.Square.x,
                y = present.Square.y,
                landed = present.Landed,
            }),
        }, PlayerOf(ActingSide));
    }

    internal void TickVersusClock()
    {
        if (Versus != null && BattleGoesOn) Versus.seconds += MathF.Min(HotseatMatch.FrameTime, 0.5f);
    }
}
