using Engine;

namespace Game.Story;

/// <summary>Chooses the conversation before and after a round, plays it, and remembers it in the profile.</summary>
public sealed class StoryController : Component
{
    public required DialogueRunner dialogueRunner { get; init; }

    public SoundtrackController? soundtrackController { get; init; }

    /// <summary>Whose finale is being played.</summary>
    public static Character? companion { get; private set; }

    public static bool playingFinale => companion != null;

    public static bool isDialogueActive { get; private set; }

    protected override void OnStarted() => dialogueRunner.onNodeComplete = OnNodeComplete;

    protected override void OnDestroyed() => (companion, isDialogueActive) = (null, false);

    protected override void OnUpdate()
    {
        if (!dialogueRunner.IsDialogueRunning || !Inputs.ForcedDialogueSkip() && !Cheats.skipStory) return;
        Logging.Lifecycle("Skipping dialogue");
        dialogueRunner.Stop();
    }

    // Which one

    public static bool HasPreRoundStory(ProfileState profile) => Cheats.trailerMode || PickPreRoundStoryNode(profile) != null;

    public static string? PickPreRoundStoryNode(ProfileState profile)
    {
        if (Cheats.showPlaygroundStory) return "Playground";
        if (Cheats.trailerMode) return "Trailer";
        if (CharacterConversations.Of(Characters.CharacterForRound(profile.currentRoundId)) is not { Character: var character } conversations) return null;
        if (!profile.storyState.Contains(conversations.FirstMeeting)) return conversations.FirstMeeting;
        // The Blood Queen has something to tell first, one victory after another.
        if (character == Character.BloodQueen && !profile.storyState.SeenBloodQueenMinorStories()) return null;
        if (HasMorePresentsToGive(character, profile) && HasGiftablePresents(profile)) return conversations.Offer;
        return StoryFunctions.NextArcFor(Characters.InternalName(character));
    }

    public static bool HasPostRoundStory(ProfileState profile) => PickPostRoundStoryNode(profile) != null;

    public static string? PickPostRoundStoryNode(ProfileState profile) =>
        CharacterConversations.Of(Characters.CharacterForRound(profile.currentRoundId))?.Victories.FirstOrDefault(node => !profile.storyState.Contains(node));

    public static bool HasMorePresentsToGive(Character character, ProfileState profile) =>
        !PresentTypeExtensions.FittingPresentsFor(character).IsSubsetOf(profile.correctlyGiftedPresents);

    public static bool HasGiftablePresents(ProfileState profile) => profile.presents.Count > 0;

    // Playing it

    public Task PlayPreRoundStory(ProfileState profile) => Play(PickPreRoundStoryNode(profile), profile);

    /// <summary>The words with which the character of this round lets the player pass.</summary>
    public Task PlayPassage(ProfileState profile) =>
        Play(Characters.CharacterForRound(profile.currentRoundId) is { } character ? StoryFunctions.SkipNode(character) : null, profile);

    public Task PlayPostRoundStory(ProfileState profile) => Play(PickPostRoundStoryNode(profile), profile);

    public Task PlayCorrectPresentStory(Character character, ProfileState profile) => Play(CharacterConversations.Of(character)?.Present, profile);

    public Task PlayWrongPresentStory(Character character, ProfileState profile) => Play(CharacterConversations.Of(character)?.WrongPresent, profile);

    public async Task PlayCharacterFinale(Character character)
    {
        companion = character;
        try
        {
            await Play(StoryFunctions.FinaleFor(character), GameController.instance!.GetCurrentProfileState());
        }
        finally
        {
            companion = null;
        }
    }

    private async Task Play(string? node, ProfileState profile)
    {
        if (node == null) return;
        await RunNode(node);
        // Also when the player has cut it short.
        OnNodeComplete(node, profile);
    }

    public async Task RunNode(string name)
    {
        isDialogueActive = true;
        try
        {
            name = LocalizeIfNeeded(name);
            Logging.Lifecycle($"Dialogue node started {name}");
            soundtrackController?.ForceStop();
            if (name.EndsWith("_Final", StringComparison.Ordinal)) soundtrackController?.OnStoryFinale();
            dialogueRunner.StartDialogue(name);
            var dialogue = dialogueRunner.DialogueTask;
            while (!dialogue.IsCompleted) await Wait.NextFrame(Lifetime);
            await dialogue;
            Logging.Lifecycle($"Dialogue node completed {name}");
        }
        finally
        {
            isDialogueActive = false;
        }
    }

    public static void Hide() => Scenes.Find<FullscreenDialogueSystem>()?.HideImmediate();

    // Remembering it

    private static void OnNodeComplete(string node)
    {
        if (GameController.instance is { } game) OnNodeComplete(node, game.GetCurrentProfileState());
    }

    public static void OnNodeComplete(string node, ProfileState profile)
    {
        var name = Unlocalize(node);
        profile.storyState.booleans[name == "Intro" ? "Intro_First" : name] = true;
        if (StoryFunctions.AchievementForNode(name) is { } achievement) SteamAchievementService.UnlockAchievement(achievement);
    }

    public static string LocalizeIfNeeded(string node) =>
        Localization.CurrentLanguage == "en" || node.Length > 3 && node[2] == '_' ? node : $"{Localization.CurrentLanguage}_{node}";

    public static string Unlocalize(string node) => SplitLanguage(node).Name;

    public static (string Language, string Name) SplitLanguage(string node)
    {
        var code = Array.Find(Languages.Codes, code => node.StartsWith(code + "_", StringComparison.Ordinal));
        return code == null ? ("en", node) : (code, node[3..]);
    }
}
