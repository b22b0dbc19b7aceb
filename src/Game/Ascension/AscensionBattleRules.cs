namespace Game.Ascension;

/// <summary>An Ascension battle: it is won by a score before the turns run out, and lost with the army.</summary>
public sealed class AscensionBattleRules : RunBattleRules
{
    public override bool AllowsCheats => false;

    public override bool VictoryMustWait => Game.ScoreIsMissing;

    public override void Prepare() => Game.InitAscensionBattle();

    public override void OnPlayerMoved(Figure figure, bool captured) => Game.ScoreChessMove(figure, captured);

    public override bool CheckEnd() => Game.CheckAscensionEnd();

    /// <summary>The roster fights every battle as it was recruited.</summary>
    public override void KeepSurvivors() { }
}
