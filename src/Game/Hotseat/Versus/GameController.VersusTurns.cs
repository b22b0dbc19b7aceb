using Engine;

namespace Game;

/// <summary>The two purses of a Versus, and what a turn begins with.</summary>
public sealed partial class GameController
{
    private const int BaseVersusActionPoints = 2;

    public int VersusHandLimit => GameState.MaxHandSize();

    public bool VersusHandFull => _gameState!.hand.Count >= VersusHandLimit;

    /// <summary>Puts the hand and mana of whoever moves now into the battle, and the others' aside.</summary>
    internal void SwapVersusPurse()
    {
        if (Versus == null || Versus.purse == ActingSide) return;
        var state = _gameState!;
        (state.hand, Versus.waitingHand) = (Versus.waitingHand, state.hand);
        (state.mana, Versus.waitingMana) = (Versus.waitingMana, state.mana);
        Versus.purse = ActingSide;
        manaCounter?.BeginAnew();
        handRenderer.Clear(false);
        RenderState(false);
        handRenderer.Get<DynamicCardLayout3D>()?.Snap();
    }

    private bool HoldsPurse(PlayerSide side) => Versus == null || Versus.purse == side;

    internal void GrantManaTo(PlayerSide side, int amount)
    {
        if (HoldsPurse(side)) GrantMana(amount);
        else if (Versus!.Of(side) != null) Versus.waitingMana += amount;
    }

    /// <summary>A card that does not fit becomes mana.</summary>
    internal Task GiveVersusCard(PlayerSide side, Card card)
    {
        if (Versus == null) return AddCardToHand(card);
        if (Versus.Of(side) == null) return Task.CompletedTask;
        var hand = HoldsPurse(side) ? _gameState!.hand : Versus.waitingHand;
        if (hand.Count >= VersusHandLimit) GrantManaTo(side, VersusRules.HandFullMana);
        else if (HoldsPurse(side)) return AddCardToHand(card);
        else hand.Add(card);
        return Task.CompletedTask;
    }

    internal void NoteHotseatLoss(Figure figure)
    {
        if (!figure.temporary && Versus?.Of(figure.side) is { } side) side.lost++;
    }

    internal void NoteVersusCardPlayed()
    {
        if (Versus?.Of(ActingSide) is { } side) side.cardsPlayed++;
    }

    private async Task BeginVersusBlackTurn()
    {
        await FaceHotseatSide(PlayerSide.Black);
        if (!BattleGoesOn) return;
        var state = _gameState!;
        // A battle that was left during Black's turn goes on in the middle of it.
        var begins = Versus!.purse == PlayerSide.White;
        SwapVersusPurse();
        if (begins)
        {
            state.actionPoints = BaseVersusActionPoints;
            actionPointCounter?.BeginTurn();
            state.selectedFiguresThisTurn.Clear();
            TickAscensionEffects();
            RenderState(false);
        }
        SetHandAway(false, immediate: false);
        await RunVersusEvents();
        AnnounceVersusCheck();
        CheckPersistentBattleEnd();
        SaveAscensionBoundary();
    }

    /// <summary>What happens once in each full move, before Black's answer.</summary>
    private async Task RunVersusEvents()
    {
        var move = _gameState!.fullMoveNumber;
        if (Versus!.eventsMove == move) return;
        _battle.versusEventsRun = true;
        try
        {
            Versus.eventsMove = move;
            if (VersusRules.RefreshesShop(move)) Versus.Restock();
            if (VersusRules.AnnouncesPresents(move)) AnnounceVersusPresents();
            if (VersusRules.DropsPresents(move)) await Interactions.LockingUxAsync("Versus presents", DropVersusPresents);
        }
        finally
        {
            _battle.versusEventsRun = false;
        }
    }

    /// <summary>A mate speaks for itself.</summary>
    internal void AnnounceVersusCheck()
    {
        if (!BattleGoesOn || !FilterVersusKingSafety.InCheck(_gameState!, ActingSide) || !CanAct(ActingSide)) return;
        var player = PlayerOf(ActingSide);
        var notice = _hotseatBanner!.Notice(
            () => Localization.GetString("hotseat_versus_check"), () => HotseatMatch.PlayerName(player), Assets.Figure(FigureType.King, ActingSide), from: 1);
        SettleSoon(notice).Forget();
    }

    private async Task SettleSoon(int notice)
    {
        await WaitUnscaled(1);
        _hotseatBanner!.Settle(notice);
    }
}
