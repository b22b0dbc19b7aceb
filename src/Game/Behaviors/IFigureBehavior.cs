using Game.Behaviors;

namespace Game;

/// <summary>A rule that acts by itself when something happens to a figure, when a turn ends or when a dance move is graded. It keeps no state.</summary>
public interface IFigureBehavior
{
    void OnFigureAdded(GameController gameController, Figure figure) { }
    void OnFigureRemoved(GameController gameController, Figure figure) { }
    void OnFigureEaten(GameController gameController, Figure figure, Figure? attacker) { }
    void OnPostFigureEaten(GameController gameController, Figure figure, Figure? attacker) { }
    Task OnTurnEnd(GameController gameController, Figure figure) => Task.CompletedTask;
    Task OnTimedMove(GameController gameController, DanceFloor.TimingQuality quality) => Task.CompletedTask;
    bool ShouldActivate(BehaviorContext context);
}
