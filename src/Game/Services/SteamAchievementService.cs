namespace Game;

/// <summary>Records achievements in the profile that earned them, and reports them.</summary>
public static class SteamAchievementService
{
    public static void UnlockAchievement(SteamAchievement achievement)
    {
        if (Cheats.underTest) return;
        try
        {
            if (GameController.instance?.GetCurrentProfileState() is { } profile) profile.unlockedAchievements.Add(achievement);
            else RecordInSlot(achievement);
        }
        catch (Exception error)
        {
            Logging.Error(error);
        }
        MobileAchievements.Report([achievement]);
    }

    /// <summary>An ending plays in a scene of its own, when the campaign has been saved and left.</summary>
    private static void RecordInSlot(SteamAchievement achievement)
    {
        if (!ProfileSaver.HasSaveFiles(SaveSlotManager.CurrentSlot)) return;
        var profile = ProfileSaver.LoadProfileState();
        if (profile.unlockedAchievements.Add(achievement)) ProfileSaver.SaveProfileState(profile);
    }

    /// <summary>Reports everything again, for the times when the service did not listen.</summary>
    public static void SyncAchievements()
    {
        if (Cheats.underTest) return;
        MobileAchievements.Report(GameController.instance?.GetCurrentProfileState()?.unlockedAchievements);
        Logging.Lifecycle("[SteamAchievementService] Synchronized mobile achievements");
    }
}
