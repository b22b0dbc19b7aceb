using Game.Ascension;

namespace Game;

/// <summary>
/// Battles that outlive the program: at every quiet moment one is stored with its run, and it goes on from there. Their end is checked
/// when an action has closed, never in the middle of one.
/// </summary>
public abstract class RunBattleRules : BattleRules
{
    protected ProfileState Profile => Game.GetCurrentProfileState();

    /// <summary>Between its battles a run is in a shop or over.</summary>
    protected abstract bool RunIsInBattle { get; }

    /// <summary>Where the run holds its battle, and the dice as they lay then.</summary>
    protected abstract (string? State, string? Dice) Kept { get; set; }

    public override bool OpponentIsCharacter => false;

    public override bool ExtraTurnIsNew => false;

    public override bool PromotesInPlace => true;

    public override bool OneShotAtATime => true;

    public override IEnumerable<Figure> Roster => Profile.purchasedFigures.Select(figure => figure.CloneForNextRound(false));

    public override bool EveryPoliticianTrades => true;

    public override bool HasBelongings => false;

    /// <summary>A run begins with its own army and ends with its defeat, without shrines and presents. What its boards have, cards have put there.</summary>
    public override bool Knows(TutorialType type) => base.Knows(type) && type is TutorialType.Winning or TutorialType.Losing or TutorialType.EnemyMovements
        or TutorialType.Armor or TutorialType.LinkedFigures or TutorialType.Corruption or TutorialType.CardShop or TutorialType.FiguresShop;

    /// <summary>There are no mines, and a politician's expenses are replaced.</summary>
    public override string? Explanation(CardType card) => card switch
    {
        CardType.Ghost => "card_ghost_run",
        CardType.Politician => "card_politician_run",
        _ => base.Explanation(card),
    };

    public override Resignation Resignation => base.Resignation with { Question = "resign_run" };

    public override Task MakePlayerTurn(MoveSet moves) => Game.MakePersistentPlayerTurn(moves);

    public override Task PassTurn() => Game.PassAscensionTurn();

    public override void BeginTurn(bool first, int extraPoints) => Game.StartPersistentTurn(first, extraPoints);

    public override Task DealHand() => Game.DrawAscensionHandAndSave();

    public override bool WaitsForThaw => false;

    public override bool CheckEnemyLoss() => CheckEnd();

    /// <summary>A card is an action, and its end is judged with it.</summary>
    public override void OnCardPlayed(Card card) { }

    public override void OnActionEnded() => Game.SettleRunBattle();

    public override void OnFigureGone()
    {
        CheckEnd();
        Save();
    }

    public override void Save()
    {
        // Whatever still falls on the table, a purchase after the battle is stored at once.
        if (RunIsInBattle && !Game.IsQuiet) return;
        if (Game.IsRunningGame() && RunIsInBattle)
        {
            if (!Game.GetGameState()!.isWhiteTurn || Game.HasVerdict) return;
            // Several steps of a turn end in the same quiet moment; the disk hears of it once.
            if (!Keep()) return;
        }
        Game.SaveProfile();
    }

    /// <summary>Puts the battle as it stands into its run. False when the run already holds this very moment.</summary>
    protected bool Keep()
    {
        var state = Game.GetGameState()!;
        Profile.storedMana = state.mana;
        var now = (AscensionSave.Snapshot(state), AscensionSave.WriteChance(Engine.Chance.Rules.State));
        if (now == Kept) return false;
        Kept = now;
        return true;
    }
}
