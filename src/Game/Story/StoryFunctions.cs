using Engine;

namespace Game.Story;

/// <summary>What conversations can ask of the game and tell it, under the names that their scripts use.</summary>
public static partial class StoryFunctions
{
    /// <summary>Chapters wait for affection alone: scripts ask as if the player had often won.</summary>
    private const int AssumedVictories = 20;

    /// <summary>Commands have no result; whatever they start goes on beside the conversation.</summary>
    public static IReadOnlyDictionary<string, Delegate> Bindings { get; } = new Dictionary<string, Delegate>
    {
        ["ChangeSoundtrack"] = ChangeSoundtrack,
        ["Affection"] = Affection,
        ["IncreaseAffection"] = IncreaseAffection,
        ["OnCorrectPresent"] = OnCorrectPresent,
        ["DecreaseAffection"] = DecreaseAffection,
        ["Pass"] = Pass,
        ["pass"] = Pass,
        ["Glitch"] = Pass,
        ["SkipRound"] = SkipRound,
        ["HasPresent"] = HasPresent,
        ["HasArcFor"] = HasArcFor,
        ["NextArcFor"] = NextArcFor,
        ["BlockRoute"] = BlockRoute,
        ["ChangeEmote"] = ChangeEmote,
        ["ChoosePresent"] = ChoosePresent,
        ["MimicLooksLike"] = MimicLooksLike,
    };

    private static StoryState? State => GameController.instance?.GetCurrentProfileState()?.storyState;

    public static void ChangeSoundtrack(string soundtrackName)
    {
        try
        {
            if (GameController.instance?.soundtrackController is not { } music) return;
            if (soundtrackName == "Chill_Finale") music.OnStoryFinale();
            else if (soundtrackName == "Dance_Monarch_Finale") music.OnDanceMonarchFinale();
            else music.ForceStop();
        }
        catch (Exception error)
        {
            // A conversation goes on without its music.
            Logging.Error(error);
        }
    }

    public static float Affection(string character)
    {
        if (State is not { } story)
        {
            Log.Error("State is null");
            return 0;
        }
        var affection = story.AffectionLevel(character);
        Logging.Info($"{character} affection: {affection}");
        return affection;
    }

    public static void IncreaseAffection(string character)
    {
        Logging.Lifecycle($"IncreaseAffection: {character}");
        if (AddAffection(character, 1)) AffectionGainVisualizer.AffectionGained().Forget();
    }

    public static void OnCorrectPresent(string character)
    {
        Logging.Info($"OnCorrectPresent: {character}");
        AddAffection(character, 3);
    }

    public static void DecreaseAffection(string character)
    {
        Log.Message($"DecreaseAffection: {character}");
        AddAffection(character, -1);
    }

    private static bool AddAffection(string character, float change)
    {
        if (State is not { } story)
        {
            Log.Error("State is null");
            return false;
        }
        story.SetAffectionLevel(character, story.AffectionLevel(character) + change);
        return true;
    }

    /// <summary>For branches of a script in which nothing happens.</summary>
    public static void Pass() { }

    /// <summary>Scripts announce the end of a route here; what blocks it is the story's memory.</summary>
    public static void BlockRoute(string characterName) { }

    public static void SkipRound() => GameController.instance?.OnRoundSkipped();

    /// <summary>Always: without a present the choice offers none, and the character has an answer to that.</summary>
    public static bool HasPresent() => true;

    public static bool HasArcFor(string characterName) => NextNode(characterName) != null;

    /// <summary>The node in the player's language.</summary>
    public static string? NextArcFor(string characterName) => NextNode(characterName) is { } node ? Localized(node) : null;

    private static string Localized(string node) => Localization.CurrentLanguage == "en" ? node : $"{Localization.CurrentLanguage}_{node}";

    private static string? NextNode(string characterName)
    {
        if (State is { } story) return UnlocalizedGetNextArcFor(characterName, story, Affection(characterName), AssumedVictories);
        Log.Error("Story state is null");
        return null;
    }

    public static string? UnlocalizedGetNextArcFor(string characterName, StoryState story, float affection, int victories)
    {
        // Exactly the internal name, without the blanks that a look-up of characters would forgive.
        if (story.IsRouteBlocked(characterName) || Characters.FromInternalName(characterName) is not { } character) return null;
        return Characters.InternalName(character) == characterName ? CharacterRoute.Of(character)?.Next(story, affection, victories) : null;
    }

    public static void ChangeEmote(string characterName, string emotion) => Scenes.Find<AvatarDialoguePresenter>()?.ChangeEmote(characterName, emotion).Forget();

    public static void ChoosePresent(string characterName)
    {
        Logging.Info($"ChoosePresent: {characterName}");
        if (Characters.FromName(characterName) is { } character) GameController.instance?.ShowPresentSelectionCancellable(character).Forget();
        else Logging.Error($"Character {characterName} not found");
    }

    /// <summary>The Mimic Queen borrows her phrases from whom she looks like.</summary>
    public static bool MimicLooksLike(string characterName) => Characters.InternalName(Characters.CurrentMimicQueenForm()) == characterName;

    public static string? FinaleFor(Character character) => CharacterRoute.Of(character)?.Finale;

    /// <summary>The conversation after which a character would leave with the player.</summary>
    public static string? FinalePrerequisiteNode(Character character) => CharacterRoute.Of(character)?.Chapters[^1];

    /// <summary>The conversation after which a character lets the player pass without a battle.</summary>
    public static string? SkipNode(Character character) => CharacterRoute.Of(character)?.Skip;

    public static SteamAchievement? AchievementForNode(string nodeName) => CharacterRoute.WithFinale(nodeName)?.Achievement;
}
