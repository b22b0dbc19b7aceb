namespace Game;

/// <summary>Keeps a profile's achievements, and reports them where the platform has a place for them.</summary>
public static partial class SteamAchievementService
{
    public static void UnlockAchievement(SteamAchievement achievement, ProfileState profile)
    {
        if (!Cheats.underTest) profile.unlockedAchievements.Add(achievement);
    }

    public static void SyncAchievements(ProfileState profile) { }
}
