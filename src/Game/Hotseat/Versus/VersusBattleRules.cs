using Engine;

namespace Game.Hotseat;

/// <summary>Two heroes against each other, each with a purse, a hand and a king that survives two blows.</summary>
public sealed class VersusBattleRules : EscapeBattleRules
{
    /// <summary>What is paid for a capture here, for each point of the campaign's.</summary>
    private const int CaptureFactor = 3;

    protected override bool RidesLift => false;

    public override bool IsHero(PlayerSide side) => side is PlayerSide.White or PlayerSide.Black;

    public override PlayerSide Owner => Game.Versus!.purse;

    /// <summary>Presents fall here, and no pieces are sold; how to win says how to lose.</summary>
    public override bool Knows(TutorialType type) => type == TutorialType.Presents
        || type is not (TutorialType.Losing or TutorialType.FiguresShop) && base.Knows(type);

    public override string? Explanation(TutorialType type) => type switch
    {
        TutorialType.Winning => "hotseat_versus_tutorial_body_5",
        TutorialType.Presents => "hotseat_versus_tutorial_body_2",
        TutorialType.CardShop => "hotseat_versus_tutorial_body_3",
        TutorialType.EnemyMovements => "tutorial_enemy_movements_versus",
        _ => null,
    };

    /// <summary>There is one battle, kings have hearts, and what helps one side may help the other.</summary>
    public override string? Explanation(CardType card) => card switch
    {
        CardType.Amulet => "card_amulet_versus",
        CardType.Garden => "card_garden_versus",
        CardType.ICBM => "card_icbm_versus",
        CardType.RollCall => "card_roll_call_versus",
        CardType.Wall => "card_wall_versus",
        _ => base.Explanation(card),
    };

    public override void Prepare()
    {
        base.Prepare();
        Game.InitVersusBattle();
    }

    public override void ResumeTurn()
    {
        if (Game.HasVerdict) return;
        if (Game.IsWhiteTurn()) Game.AnnounceVersusCheck();
        else Game.AiStepCancellable().Forget();
    }

    public override IEnumerable<Figure> Roster => Game.GetGameState()!.figuresAtTheStartOfTheRound;

    public override Figure? TreasurerOf(PlayerSide side) => Game.VersusKing(side);

    public override Task BeforePass() => Interactions.LockingUxAsync("Versus presents", Game.ResolveVersusPresents);

    public override void OpenTurn() => Game.SwapVersusPurse();

    public override bool HasDeck => false;

    public override bool HasEcho => CardTypes.InVersus(CardType.Echo);

    /// <summary>Nobody draws: cards are bought and found.</summary>
    public override Task DealHand()
    {
        Game.SetHandAway(false, immediate: false);
        Game.AnnounceVersusCheck();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Once before Black's turn, however often that goes on. After White has won somebody over they wait until Black has answered, or one
    /// card would mate.
    /// </summary>
    public override bool CorruptedMayMove =>
        Game.Versus!.purse == PlayerSide.White && Game.GetGameState()!.ascensionBattle is { } battle && battle.corruptionTurn != battle.turn;

    public override async Task EndEnemyTurn()
    {
        StoreAnswer();
        if (Game.GetGameState()!.continueCurrentTurn) return;
        await Interactions.LockingUxAsync(Game.ResolveVersusPresents);
        await base.EndEnemyTurn();
    }

    public override bool FallsForStanding(Figure berserker, Figure mover) => berserker.side == mover.side;

    public override bool Pays(Figure attacker, Figure victim, bool inPassing) => inPassing
        ? victim.side != attacker.side
        : attacker.side == PlayerSide.Black ? victim.side is PlayerSide.White or PlayerSide.Corrupted : base.Pays(attacker, victim, inPassing);

    public override int Pay(Figure attacker, int points)
    {
        Game.GrantManaTo(attacker.side, CaptureFactor * points);
        return CaptureFactor * points;
    }

    public override Task<bool> Deflects(Figure attacker, Figure victim, GameController.AttackStyle style) => Game.SpareStruckKing(attacker, victim, style);

    public override bool Spares(Figure figure, bool redraw, Figure? attacker = null) => Game.ShieldVersusKing(figure, redraw, attacker);

    /// <summary>A wall below a present would end that side's presents for the whole match.</summary>
    public override bool AllowsWall(BoardPosition cell) => !VersusRules.IsPresentSquare(cell);

    public override void OnFigureLost(Figure figure) => Game.NoteHotseatLoss(figure);

    public override void OnCardPlayed(Card card) => Game.NoteVersusCardPlayed();

    public override void Update() => Game.TickVersusClock();

    public override bool CheckEnd() => Game.CheckVersusEnd();

    public override bool VictoryMustWait => false;

    /// <summary>The same question for both: neither ice nor company saves Black here.</summary>
    public override bool CheckEnemyLoss() => CheckEnd();

    public override Resignation Resignation
    {
        get
        {
            var side = Game.SideAtTable;
            return new Resignation("resign_versus", () => Game.GiveUpVersus(side), Game.NamesFrom(side));
        }
    }

    public override void Save()
    {
        if (Game.VersusIsQuiet) Store();
    }

    protected override void Store()
    {
        Keep();
        Game.SaveVersus();
    }
}
