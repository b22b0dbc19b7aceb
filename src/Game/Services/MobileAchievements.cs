namespace Game;

/// <summary>Hands achievements to the device's service of games. A desktop has none, and nothing is missed there.</summary>
public static class MobileAchievements
{
    static MobileAchievements() => Engine.Host.Ended += () => Service = null;

    /// <summary>Takes ids joined by commas; it may hear of the same ones again.</summary>
    public static Action<string>? Service { get; set; }

    public static void Report(IEnumerable<SteamAchievement>? achievements)
    {
        try
        {
            Service?.Invoke(Ids(achievements));
        }
        catch (Exception error)
        {
            // The profile keeps the achievement, and the next start of a game reports it again.
            Logging.Error(error);
        }
    }

    public static string Ids(IEnumerable<SteamAchievement>? achievements) =>
        string.Join(',', (achievements ?? []).Select(achievement => achievement.GetId()).OfType<string>().Distinct());
}
