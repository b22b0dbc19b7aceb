namespace Game.Tutorial;

/// <summary>Which explanations this player has seen, across all profiles.</summary>
public static partial class TutorialProgress
{
    public static void MergeInto(ProfileState profile) { }
}
