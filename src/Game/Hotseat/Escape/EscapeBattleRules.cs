namespace Game.Hotseat;

/// <summary>A battle of a run in which the second person on the device commands the enemy.</summary>
public class EscapeBattleRules : DescentBattleRules
{
    protected override int Rounds => HotseatMatch.RoundsPerHalf;

    /// <summary>One of the two plays for them.</summary>
    protected override bool AlwaysCountsTurns => true;

    public override float CornerTaken => 216;

    public override bool QueenRescues => false;

    public override Ai CreateOpponent(float difficulty) => new HumanCommander(Game);

    public override void Prepare()
    {
        base.Prepare();
        Game.InitHotseatBattle();
    }

    public override Task Announce() => Game.AnnounceHotseatHalf();

    public override Task EndEnemyTurn() => Game.FaceHotseatSide(PlayerSide.White);

    public override void Inspect(Figure figure) => Game.InspectPiece(figure);

    public override void Render()
    {
        Game.UpdateHotseatScore();
        base.Render();
    }

    /// <summary>Guards without a move are the commander's own affair.</summary>
    public override bool CheckEnemyLoss() => CheckEnd();

    /// <summary>The second person gives up the guards, not the runaway.</summary>
    public override void Resign()
    {
        if (Game.CommanderToMove) Game.EndBattleWith(GameResultStatus.Victory);
        else base.Resign();
    }
}
