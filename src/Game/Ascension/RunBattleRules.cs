namespace Game;

/// <summary>
/// Battles that outlive the program: at every quiet moment one is stored with its run, and it goes on from there. Their end is checked
/// when an action has closed, never in the middle of one.
/// </summary>
public abstract class RunBattleRules : BattleRules
{
    public override bool OpponentIsCharacter => false;

    public override bool ExtraTurnIsNew => false;

    public override bool EveryPoliticianTrades => true;

    public override Task MakePlayerTurn(MoveSet moves) => Game.MakePersistentPlayerTurn(moves);

    public override Task PassTurn() => Game.PassAscensionTurn();

    public override void BeginTurn(bool first, int extraPoints) => Game.StartPersistentTurn(first, extraPoints);

    public override Task DealHand() => Game.DrawAscensionHandAndSave();

    public override bool WaitsForThaw => false;

    public override bool CheckEnemyLoss() => CheckEnd();

    public override void OnActionEnded() => Game.SettleRunBattle();

    public override void OnFigureGone()
    {
        CheckEnd();
        Save();
    }

    public override void Save() => Game.SaveRunBattle();
}
