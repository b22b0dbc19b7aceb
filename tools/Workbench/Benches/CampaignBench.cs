/*
 * Times the saving and loading of a very large campaign profile in slot 0. Saves points the static
 * data folder at a temporary directory, saves the profile once so that a slot file exists, and
 * fills the backup folder with copies of it before anything is timed. The measurements then run
 * through Milliseconds, which calls an untimed preparation before each timed action. The old
 * folder and log setting come back in the finally block, even when a save fails.
 */
using System.Diagnostics;
using Engine;
using Game;
using Game.Story;

namespace Workbench.Benches;

/// <summary>Saves are written between two rounds, while the player waits for the next one.</summary>
internal static class CampaignBench
{
    /// <summary>
    /// Counts on through the whole bench and is not reset, so each copy gets a name of its own.
    /// File.Copy without overwriting would throw on a name used twice.
    /// </summary>
    private static int _backups;

    [Bench("campaign")]
    public static void Saves()
    {
        var before = DataFolder.Path;
        var logs = Log.ToConsole;
        var folder = Directory.CreateTempSubdirectory("velmora-bench").FullName;
        (DataFolder.Path, Log.ToConsole) = (folder, false);
        try
        {
            var profile = LongCampaign();
            // This save has to come before FillBackups, which reads the length of the slot file
            // and copies it.
            ProfileSaver.SaveProfileState(profile, 0);
            FillBackups();
            Bench.Report("a long campaign saved, with its backup", Milliseconds(() => ProfileSaver.SaveProfileState(profile, 0), DropNewest), "ms", 10);
            Bench.Report("the same when old backups must go", Milliseconds(() => ProfileSaver.SaveProfileState(profile, 0), AddBackup), "ms", 20);
            Bench.Report("a long campaign loaded", Milliseconds(() => ProfileSaver.LoadProfileState(0)), "ms", 5);
        }
        finally
        {
            (DataFolder.Path, Log.ToConsole) = (before, logs);
            Directory.Delete(folder, recursive: true);
        }
    }

    private static ProfileState LongCampaign()
    {
        var profile = new ProfileState
        {
            currentRoundId = Rounds.finalRound,
            maxAchievedRoundId = Rounds.finalRound,
            deck = [.. Enumerable.Range(0, 3).SelectMany(_ => Card.allCards).Select(card => card.NewInstance())],
            purchasedFigures = ArmyNotation.Figures("PPPPPPPPNNBBRR"),
            unlockedPowerups = [.. Enum.GetValues<PowerupType>()],
            seenTutorials = [.. Enum.GetValues<TutorialType>()],
            unlockedAchievements = [.. Enum.GetValues<SteamAchievement>()],
            presents = [.. Enum.GetValues<PresentType>()],
        };
        // Set after the initializer, because an initializer cannot read back a property of the
        // object it is still building.
        profile.remainingFiguresThisRound = profile.purchasedFigures;
        profile.purchasedItems = [.. Card.allCards.Select(card => card.type.ToString())];
        foreach (var character in Enum.GetValues<Character>())
        {
            for (var i = 0; i < 12; i++) profile.storyState.booleans[$"{Characters.InternalName(character)}_Route_Memory_{i}"] = true;
            profile.storyState.SetAffectionLevel(Characters.InternalName(character), 10);
        }
        return profile;
    }

    /// <summary>As many backups as the limit of their size lets a player gather.</summary>
    private static void FillBackups()
    {
        var size = new FileInfo(SaveSlotManager.GetSlotFilePath(0)).Length;
        // Integer division gives the number of files that fit into 50 MiB, less two. A save of
        // 100,000 bytes gives 524 - 2 = 522 copies. The three that AddBackup later adds before
        // each save then outweigh the room that is left.
        for (var i = 0; i < (50 << 20) / size - 2; i++) CopyToBackups();
        // The copies were put into the folder directly, not through the manager, so its metadata
        // has to be built again from the files.
        SaveBackupManager.RebuildMetadata();
    }

    /// <summary>Saves of one second share a backup. Between two rounds each makes a new one, so here, too.</summary>
    private static void DropNewest() => File.Delete(Path.Combine(SaveBackupManager.GetBackupFolderPath(), SaveBackupManager.ListAvailableBackups(0)[0].fileName));

    private static void AddBackup()
    {
        for (var i = 0; i < 3; i++) CopyToBackups();
        SaveBackupManager.RebuildMetadata();
    }

    private static void CopyToBackups()
    {
        // One minute is added for each copy, so the first name ends in 000000 and the second in
        // 000100.
        var name = $"profile_state_slot_0_{new DateTime(2026, 1, 1).AddMinutes(_backups++):yyyyMMdd_HHmmss}.json";
        Directory.CreateDirectory(SaveBackupManager.GetBackupFolderPath());
        File.Copy(SaveSlotManager.GetSlotFilePath(0), Path.Combine(SaveBackupManager.GetBackupFolderPath(), name));
    }

    /// <summary>The lower quartile, since a flush also waits for whatever other programs are writing.</summary>
    private static double Milliseconds(Action action, Action? prepare = null)
    {
        const int WarmUp = 20;
        var times = new double[41];
        // Negative rounds run the same preparation and action but store nothing. Each measurement
        // therefore calls its action 61 times and keeps 41 times.
        for (var i = -WarmUp; i < times.Length; i++)
        {
            prepare?.Invoke();
            var watch = Stopwatch.StartNew();
            action();
            if (i >= 0) times[i] = watch.Elapsed.TotalMilliseconds;
        }
        Array.Sort(times);
        // 41 / 4 is 10, so ten of the sorted times are quicker than or equal to the one returned.
        return times[times.Length / 4];
    }
}
