using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>The file of the Descent run: a profile that holds the run. The save before the last one is kept beside it.</summary>
public static partial class DescentSave
{
    public static string RunPath => DataFolder.Combine("descent-run.json");

    public static string BackupPath => RunPath + SafeFile.BackupEnding;

    public static ProfileState NewRun()
    {
        var profile = new ProfileState
        {
            currentRoundId = "Endless",
            storedMana = 10,
            descent = new DescentState { rulesVersion = RulesVersion },
        };
        TutorialProgress.MergeInto(profile);
        DescentRules.KeepSurvivors(profile, DescentRules.StartingArmy());
        return profile;
    }

    /// <summary>Trouble with the disk never stops the run: the player hears of it, and the next save tries again.</summary>
    public static void Write(ProfileState profile)
    {
        // A match for two is shaped like a run, but has a file of its own.
        if (HotseatMatch.Owns(profile)) return;
        if (profile?.descent == null) throw new ArgumentException("A Descent profile is required.");
        Store(RunPath, JsonConvert.SerializeObject(profile)).Forget();
    }

    private static async Task Store(string path, string text)
    {
        try
        {
            await DiskQueue.Run(() => SafeFile.Write(path, text, keepBackup: true));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not save the Descent run: {error.Message}");
            Logging.ShowError(Localization.GetString("error_save_failed"));
        }
    }

    /// <summary>The run as it was last saved, or else as it was before that. Null when there is none that can be played.</summary>
    public static ProfileState? Load()
    {
        DiskQueue.Settle();
        return TryRead(RunPath) ?? TryRead(BackupPath);
    }

    /// <summary>What cannot be read is set aside, so that a new run is not written over it.</summary>
    private static ProfileState? TryRead(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            var profile = ProfileSaver.Read(path);
            Migrate(profile);
            return profile;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or InvalidDataException)
        {
            Log.Warning($"Could not read Descent run: {error.Message}");
            SafeFile.SetAside(path);
            return null;
        }
    }

    public static bool Exists
    {
        get
        {
            DiskQueue.Settle();
            return File.Exists(RunPath) || File.Exists(BackupPath);
        }
    }

    public static void Clear()
    {
        DiskQueue.Settle();
        File.Delete(RunPath);
        File.Delete(BackupPath);
    }
}
