using Engine;

namespace Game.Tutorial;

/// <summary>Explains things when they first matter.</summary>
public sealed partial class TutorialController : Component
{
    public void Clear() { }

    public Task EvaluateTutorials(GameState gameState) => Task.CompletedTask;

    public Task OnCardPlayed(Card card, GameState gameState) => Task.CompletedTask;

    public bool TryDismissTopTutorial() => false;
}
