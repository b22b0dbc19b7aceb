using Engine;

namespace Game;

/// <summary>Stories and changes of scene between the battles. Steps whose rooms are not built yet return at once.</summary>
public sealed partial class GameController
{
    public Task PlayPreRoundStory()
    {
        HideAllContainers();
        return Task.CompletedTask;
    }

    public Task PlayPostRoundStory()
    {
        HideAllContainers();
        Logging.Lifecycle($"No post-round story for round {_profileState.currentRoundId}");
        return Task.CompletedTask;
    }

    public Task ShowFinalStory() => Task.CompletedTask;

    /// <summary>The battle that follows ends at once without being played.</summary>
    public void OnRoundSkipped()
    {
        Logging.Lifecycle("Round skipped");
        _gameResult.SendSignal(GameResultStatus.Skip);
    }

    public Task ReturnToMainScreen()
    {
        SaveAscensionBoundary();
        return GoTo("Main Menu");
    }

    public Task ShowCredits() => GoTo("Credits");

    public Task ShowScrollHint() => GoTo("Scroll Hint");

    public Task StartNewEndlessRound()
    {
        GameArguments.gameMode = GameArguments.Mode.Endless;
        return GoTo("Loading");
    }

    private static Task GoTo(string scene)
    {
        Scenes.Load(Scenes.Knows(scene) ? scene : "Main Menu");
        return Task.CompletedTask;
    }

    public Task PrepareSoundtrackForNextRound(string nextRoundId)
    {
        if (soundtrackController?.ShouldContinuePlayingForRound(nextRoundId) == false) soundtrackController.ForceStop();
        return Task.CompletedTask;
    }
}
