using Engine;

namespace Game.Behaviors;

/// <summary>On the dance floor a move on the beat pays, a perfect one takes an enemy along, and one off the beat brings a pawn.</summary>
public sealed class DanceMoveBehaviour : IFigureBehavior
{
    public bool ShouldActivate(BehaviorContext context) => context.GameState.isDanceModeActive;

    public async Task OnTimedMove(GameController gameController, DanceFloor.TimingQuality quality)
    {
        if (quality == DanceFloor.TimingQuality.OffBeat)
        {
            SpawnEnemyPawn(gameController);
            return;
        }
        gameController.GrantMana((Figure?)null, 1);
        if (quality != DanceFloor.TimingQuality.Perfect) return;
        var target = gameController.GetGameState()!.figures.FindAll(figure => figure.Attackable() && figure.type != FigureType.Present).MinBy(_ => Chance.Rules.Float());
        if (target == null) return;
        await gameController.RemoveFigureCancellable(target, animated: true, shatter: true, replaced: false);
        gameController.characterInterjections?.OnFigureEaten(target);
    }

    public static void SpawnEnemyPawn(GameController gameController)
    {
        Logging.Info("Spawning figure as off-beat penalty");
        if (gameController.FindRandomEmptySpot(0, 7, 6, 7) is not { } cell)
        {
            Logging.Info("No free positions remaining, skipping spawn");
            return;
        }
        gameController.AddFigure(new Figure(FigureType.Pawn, PlayerSide.Black, cell), animate: true);
    }
}
