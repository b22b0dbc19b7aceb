namespace Game;

/// <summary>A battle on the way down: it is won when no enemy is left or can move, and lost with the king or with the last turn.</summary>
public class DescentBattleRules : RunBattleRules
{
    /// <summary>Each battle lies a floor below the last one.</summary>
    protected virtual bool RidesLift => true;

    /// <summary>Told from the first turn on, and not only when they run out.</summary>
    protected virtual bool AlwaysCountsTurns => false;

    /// <summary>The key of what stands on the lift's dial.</summary>
    protected virtual string ModeName => "descent_mode_title";

    protected virtual int Rounds => DescentRules.RoundCount;

    protected override bool RunIsInBattle => Run.phase == DescentPhase.Battle;

    protected override (string? State, string? Dice) Kept
    {
        get => (Run.battleSnapshot, Run.randomState);
        set => (Run.battleSnapshot, Run.randomState) = value;
    }

    private DescentState Run => Profile.descent!;

    public override void Prepare()
    {
        Game.InitDescentBattle();
        Game.PrepareLift(ModeName, RidesLift, AlwaysCountsTurns);
    }

    public override Task Arrive() => Game.ArriveAtDescentRound();

    public override void Render() => Game.RenderDescentHud(Rounds);

    public override bool CheckEnd() => Game.CheckDescentEnd();

    public override bool CheckEnemyLoss()
    {
        if (CheckEnd()) return true;
        if (!Game.EnemyIsBeaten()) return false;
        Game.NoteDescentEnemyCannotMove();
        return CheckEnd();
    }

    /// <summary>An enemy that this very turn has left without a move is beaten as soon as it should make one.</summary>
    public override bool LosesWithLastTurn => !Game.EnemyIsStuck;

    public override bool VictoryMustWait => Game.DescentEnemyFightsOn();

    public override float CornerTaken => 78;

    /// <summary>A king alone fights on here, and nothing is kept beyond the run.</summary>
    public override string? Explanation(TutorialType type) => type switch
    {
        TutorialType.Winning => "tutorial_winning_descent",
        TutorialType.Losing => "tutorial_losing_descent",
        TutorialType.FiguresShop => "tutorial_figure_shop_descent",
        TutorialType.CardShop => "tutorial_card_shop_descent",
        _ => base.Explanation(type),
    };

    public override void KeepSurvivors() => Game.KeepDescentSurvivors();
}
