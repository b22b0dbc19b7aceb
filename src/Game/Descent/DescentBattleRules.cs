namespace Game;

/// <summary>A battle on the way down: it is won when no enemy is left or can move, and lost with the king or with the last turn.</summary>
public class DescentBattleRules : RunBattleRules
{
    public override void Prepare() => Game.InitDescentBattle();

    public override Task Arrive() => Game.ArriveAtDescentRound();

    public override void Render() => Game.RenderDescentHud();

    public override bool CheckEnd() => Game.CheckDescentEnd();

    public override bool CheckEnemyLoss()
    {
        if (CheckEnd()) return true;
        if (!Game.EnemyIsBeaten()) return false;
        Game.NoteDescentEnemyCannotMove();
        return CheckEnd();
    }

    public override bool VictoryMustWait => Game.DescentEnemyFightsOn;

    public override void KeepSurvivors() => Game.KeepDescentSurvivors();
}
