namespace Game.Story;

/// <summary>Plays the conversations between the battles. Until they are written, each is over at once.</summary>
public static partial class StoryController
{
    /// <summary>Whether a character's finale is being played.</summary>
    public static bool playingFinale { get; set; }

    public static Task PlayCorrectPresentStory(Character character, ProfileState profileState) => Task.CompletedTask;

    public static Task PlayWrongPresentStory(Character character, ProfileState profileState) => Task.CompletedTask;
}
