using Engine;
using Game.Mobile;

namespace Game;

/// <summary>Stories and changes of scene between the battles.</summary>
public sealed partial class GameController
{
    /// <summary>The smoke of touch play is pause enough.</summary>
    private static double PauseAfterStory => MobilePlatform.Active ? 0 : 0.5;

    public async Task PlayPreRoundStory()
    {
        await LeaveTable();
        if (storyController == null || !StoryController.HasPreRoundStory(_profileState))
        {
            StoryController.Hide();
            return;
        }
        await ClearTheStage();
        var agreedBefore = ShouldSkipRound(_profileState);
        await storyController.PlayPreRoundStory(_profileState);
        // The conversation has ended before the gift is chosen, and what comes of it belongs to the stop that is stored next.
        await Wait.Until(() => !_selectingPresent, Lifetime);
        await Wait.Seconds(PauseAfterStory, Lifetime);
        if (!ShouldSkipRound(_profileState)) return;
        // Who let the player pass on another climb says so again; the battle would be missing without a word.
        if (agreedBefore) await storyController.PlayPassage(_profileState);
        OnRoundSkipped();
    }

    public async Task PlayPostRoundStory()
    {
        await LeaveTable();
        if (storyController == null || !StoryController.HasPostRoundStory(_profileState))
        {
            Logging.Lifecycle($"No post-round story for round {_profileState.currentRoundId}");
            StoryController.Hide();
            return;
        }
        await ClearTheStage();
        await storyController.PlayPostRoundStory(_profileState);
        await Wait.Seconds(PauseAfterStory, Lifetime);
    }

    /// <summary>The fog lies on the board only; the smoke of touch play hides how everything else goes, too.</summary>
    private async Task LeaveTable()
    {
        if (MobilePlatform.Active && boardFog != null) await boardFog.Cover();
        Lifetime.ThrowIfCancellationRequested();
        HideAllContainers();
    }

    private async Task ClearTheStage()
    {
        if (boardFog != null) await boardFog.Cover();
        HideAllContainers();
        Cleanup();
    }

    public Task ShowFinalStory() => PlayFinale();

    /// <summary>The player leaves the court with somebody who would come along, if anybody would.</summary>
    public async Task PlayFinale()
    {
        if (boardFog != null) await boardFog.Cover();
        HideAllContainers();
        var story = _profileState.storyState;
        if (finaleCharacterSelectionContainer == null || !story.UnlockedAnyFinale())
        {
            FunnelEvents.FinaleChosen(null, 0);
            return;
        }
        Show(finaleCharacterSelectionContainer, true);
        var choice = finaleCharacterSelectionContainer.Get<FinaleCharacterSelection>()!.SelectCharacter();
        await MobileCourtTransition.Open();
        var companion = await choice;
        FunnelEvents.FinaleChosen(companion, FunnelEvents.UnlockedFinales(story));
        await PlayFinaleStory(companion);
    }

    public async Task PlayFinaleStory(Character character)
    {
        await ClearTheStage();
        if (storyController != null) await storyController.PlayCharacterFinale(character);
        await Wait.Seconds(PauseAfterStory, Lifetime);
    }

    /// <summary>Whether the character of this round has agreed to let the player pass.</summary>
    public static bool ShouldSkipRound(ProfileState profile) =>
        Characters.CharacterForRound(profile.currentRoundId) is { } character && StoryFunctions.SkipNode(character) is { } node
        && profile.storyState.booleans.GetValueOrDefault(node);

    public bool SkipsBattle => !_runningGame && _gameResult.HasSignal();

    /// <summary>The battle that follows ends at once without being played.</summary>
    public void OnRoundSkipped()
    {
        Logging.Lifecycle("Round skipped");
        _gameResult.SendSignal(GameResultStatus.Skip);
    }

    /// <summary>An Ascension is left to its ranks, where it can be taken up again.</summary>
    public Task ReturnToMainScreen()
    {
        SaveAscensionBoundary();
        return GoTo(IsAscension ? AscensionScene.Name : "Main Menu");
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
