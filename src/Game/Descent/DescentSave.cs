namespace Game;

/// <summary>The Descent run and its file.</summary>
public static partial class DescentSave
{
    private static readonly RunFile Save = new("descent-run.json", "Descent", Migrate);

    public static string RunPath => Save.Path;

    public static string BackupPath => Save.BackupPath;

    public static ProfileState NewRun()
    {
        var profile = new ProfileState
        {
            currentRoundId = Rounds.ENDLESS,
            storedMana = 10,
            descent = new DescentState { rulesVersion = RulesVersion },
        };
        TutorialProgress.MergeInto(profile);
        DescentRules.KeepSurvivors(profile, DescentRules.StartingArmy());
        return profile;
    }

    public static void Write(ProfileState profile)
    {
        if (profile?.descent == null) throw new ArgumentException("A Descent profile is required.");
        // A match for two is shaped like a run, but has a file of its own.
        if (HotseatMatch.Owns(profile)) HotseatSave.Write(HotseatMatch.Current);
        else Save.Write(profile);
    }

    public static ProfileState? Load() => Save.Load();

    public static bool Exists => Save.Exists;

    public static void Clear() => Save.Clear();
}
