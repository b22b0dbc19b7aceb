namespace Game.Behaviors;

/// <summary>A road roller that has flattened something keeps rolling: its side moves again.</summary>
public sealed class RoadrollerBehavior : IFigureBehavior
{
    public bool ShouldActivate(BehaviorContext context) => true;

    /// <summary>Asked as it flattens: on the last row it is a queen a moment later.</summary>
    public void OnFigureEaten(GameController gameController, Figure eatenFigure, Figure? attacker)
    {
        if (attacker?.qualifiers.Contains(FigureQualifier.RoadRoller) != true) return;
        if (!gameController.BattleRules.IsHero(attacker.side) || gameController.GetGameState() is not { } state) return;
        if (state.isDanceModeActive)
        {
            Logging.Lifecycle("Roadroller capture in dance mode - extra turn disabled");
            return;
        }
        state.continueCurrentTurn = true;
        Logging.Lifecycle("Roadroller captured a piece - extra turn granted!");
    }
}
