using Engine;

namespace Game.Behaviors;

/// <summary>Whoever takes a poisonous figure dies of it; the court sends reinforcements.</summary>
public sealed class PoisonousBehaviour : IFigureBehavior
{
    public bool ShouldActivate(BehaviorContext context) => context.Figure?.qualifiers.Contains(FigureQualifier.Poisonous) == true;

    public void OnPostFigureEaten(GameController gameController, Figure figure, Figure? attacker)
    {
        if (attacker == null || gameController.GetGameState()?.figures.Contains(attacker) != true) return;
        Logging.Info($"{attacker} was poisoned by {figure}");
        gameController.GetFigureRenderer(attacker).OrNull()?.PlayPoisonDeath();
        gameController.RemoveFigureCancellable(attacker, animated: false, shatter: false, replaced: false).Forget();
        gameController.AddCardToHand(Card.reinforcements).Forget();
    }
}
