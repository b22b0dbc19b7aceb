using Engine;
using Xunit;

namespace Game.Tests;

public sealed class SaveTests : IDisposable
{
    private readonly string _before = DataFolder.Path;
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora").FullName;

    public SaveTests() => DataFolder.Path = _folder;

    public void Dispose()
    {
        DataFolder.Path = _before;
        Directory.Delete(_folder, recursive: true);
    }

    private static ProfileState Profile(int mana) => new()
    {
        storedMana = mana,
        currentRoundId = "Floor 103",
        deck = [Card.Of(CardType.Armor), Card.Of(CardType.Freeze)],
        purchasedFigures = ArmyNotation.Figures("PPN"),
        presents = [PresentType.Drone],
        storyState = { booleans = { ["Guard_Intro"] = true } },
    };

    [Fact]
    public void A_profile_comes_back_as_it_was()
    {
        Assert.True(ProfileSaver.SaveProfileState(Profile(7), 1));
        var read = ProfileSaver.LoadProfileState(1);
        Assert.Equal(7, read.storedMana);
        Assert.Equal(["Armor", "Freeze"], read.deck.Select(card => card.type.ToString()));
        Assert.NotNull(read.deck[0].handler);
        Assert.Equal(["d2", "e2", "b1"], read.purchasedFigures.Select(figure => figure.initialPosition.ToFen()));
        Assert.Contains(PresentType.Drone, read.presents);
        Assert.True(read.storyState.Contains("Guard_Intro"));
        Assert.Empty(SaveBackupManager.ListAvailableBackups(1));
    }

    [Theory]
    [InlineData("{ broken")]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("""{"storedMana":"much"}""")]
    public void An_unreadable_slot_comes_back_from_its_newest_readable_backup_for_good(string damage)
    {
        ProfileSaver.SaveProfileState(Profile(7), 0);
        ProfileSaver.SaveProfileState(Profile(8), 0);
        AddBackup(0, "99990101_000000", damage);
        AddBackup(1, "99990101_000001", """{"storedMana":50}""");
        File.WriteAllText(SaveSlotManager.GetSlotFilePath(0), damage);

        // The menu looks first, and the player may leave again without a save.
        Assert.Equal((true, 7), (SaveSlotManager.GetSlotInfo(0).exists, SaveSlotManager.GetSlotInfo(0).state?.storedMana));
        Assert.Equal(7, ProfileSaver.LoadProfileState(0).storedMana);
        Assert.Equal(damage, File.ReadAllText(Assert.Single(Directory.GetFiles(SaveSlotManager.Folder, "*.unreadable-*"))));
    }

    private static void AddBackup(int slot, string time, string content)
    {
        var name = $"profile_state_slot_{slot}_{time}.json";
        Directory.CreateDirectory(SaveBackupManager.GetBackupFolderPath());
        File.WriteAllText(Path.Combine(SaveBackupManager.GetBackupFolderPath(), name), content);
        SaveBackupManager.UpdateBackupMetadata(slot, name, content.Length);
    }

    [Fact]
    public void An_unreadable_slot_without_backups_is_kept_aside_and_starts_afresh()
    {
        Directory.CreateDirectory(SaveSlotManager.Folder);
        File.WriteAllText(SaveSlotManager.GetSlotFilePath(1), "{ broken");
        Assert.Equal((0, "Intro"), (ProfileSaver.LoadProfileState(1).deck.Count, ProfileSaver.LoadProfileState(1).currentRoundId));
        Assert.False(SaveSlotManager.GetSlotInfo(1).exists);
        ProfileSaver.SaveProfileState(Profile(3), 1);
        Assert.Equal("{ broken", File.ReadAllText(Assert.Single(Directory.GetFiles(SaveSlotManager.Folder, "*.unreadable-*"))));
    }

    [Fact]
    public void A_deleted_slot_stays_empty_though_its_backups_remain()
    {
        ProfileSaver.SaveProfileState(Profile(1), 2);
        ProfileSaver.SaveProfileState(Profile(2), 2);
        // A save was once broken off.
        File.Copy(SaveSlotManager.GetSlotFilePath(2), SaveSlotManager.GetSlotFilePath(2) + SafeFile.TemporaryEnding);
        Assert.True(SaveSlotManager.DeleteSlot(2));
        Assert.Single(SaveBackupManager.ListAvailableBackups(2));
        Assert.Equal(0, ProfileSaver.LoadProfileState(2).storedMana);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void The_menu_knows_how_far_a_campaign_has_come(bool completed, bool escaped)
    {
        ProfileSaver.SaveProfileState(new ProfileState { completedLoopOnce = completed, escaped = escaped }, 1);
        Assert.Equal(new SaveSlotManager.ProgressionStatus(completed, escaped), SaveSlotManager.GetSlotProgressionStatus(1));
    }

    /// <summary>What the player was told meanwhile.</summary>
    private static string Told(Action action)
    {
        var told = new List<string>();
        Logging.ShowToast = (text, _, _) => told.Add(text);
        try { action(); }
        finally { Logging.ShowToast = null; }
        return string.Join('\n', told);
    }

    private static string Text(string key, string file) => string.Format(Localization.GetString(key), Path.GetFileName(file));

    [Fact]
    public void Where_no_new_file_can_be_made_the_slot_is_written_over()
    {
        ProfileSaver.SaveProfileState(Profile(5), 0);
        Directory.CreateDirectory(SaveSlotManager.GetSlotFilePath(0) + SafeFile.TemporaryEnding);
        Assert.True(ProfileSaver.SaveProfileState(Profile(6), 0));
        Assert.Equal(6, ProfileSaver.LoadProfileState(0).storedMana);
        Assert.Contains("\"storedMana\": 5", File.ReadAllText(Path.Combine(SaveBackupManager.GetBackupFolderPath(), Assert.Single(SaveBackupManager.ListAvailableBackups(0)).fileName)));
    }

    [Fact]
    public void What_no_disk_takes_holds_until_the_game_is_closed()
    {
        File.WriteAllText(SaveSlotManager.Folder, "A file stands where the folder should be.");
        var choice = new ProfileState { difficulty = Difficulty.Nobility };
        Assert.Equal(Localization.GetString("error_save_failed"), Told(() => Assert.False(ProfileSaver.SaveProfileState(choice, 0))));
        Assert.Equal((true, Difficulty.Nobility), (SaveSlotManager.HasSaveFile(0), ProfileSaver.LoadProfileState(0).difficulty));
        Preferences.Set("language", "de");
        DataFolder.Path = Path.Combine(SaveSlotManager.Folder, "nowhere");
        Preferences.Set("language", "es");
        Preferences.Save();
        Assert.Equal("es", Preferences.Text("language"));
        DataFolder.Path = _folder;
    }

    [Theory]
    [InlineData("General", "General")]
    [InlineData("Floor 999", "Intro")]
    [InlineData(null, "Intro")]
    public void An_unknown_round_goes_on_at_the_furthest_known_one_and_keeps_the_old_file(string? furthest, string round)
    {
        var profile = Profile(4);
        (profile.currentRoundId, profile.maxAchievedRoundId) = ("Floor 812", furthest);
        ProfileSaver.SaveProfileState(profile, 0);
        var told = Told(() => Assert.Equal((round, 4), (ProfileSaver.LoadProfileState(0).currentRoundId, ProfileSaver.LoadProfileState(0).storedMana)));
        var old = Assert.Single(Directory.GetFiles(SaveSlotManager.Folder, "*.before-*"));
        Assert.Contains("Floor 812", File.ReadAllText(old));
        Assert.Equal(Text("save_round_unknown", old), told);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("""{ "backups": [ null, {} ] }""")]
    [InlineData("""{ "backups": [ { "fileName": "$", "fileSizeBytes": 9223372036854775807 }, { "fileName": "gone", "fileSizeBytes": 9223372036854775807 } ] }""")]
    public void Backups_are_found_whatever_has_become_of_their_index(string? written)
    {
        ProfileSaver.SaveProfileState(Profile(7), 0);
        ProfileSaver.SaveProfileState(Profile(8), 0);
        var index = Path.Combine(SaveBackupManager.GetBackupFolderPath(), "backup_metadata.json");
        var backup = Assert.Single(SaveBackupManager.ListAvailableBackups(0)).fileName;
        File.Delete(index);
        if (written != null) File.WriteAllText(index, written.Replace("$", backup));
        File.WriteAllText(SaveSlotManager.GetSlotFilePath(0), "{ broken");
        Assert.Equal(7, ProfileSaver.LoadProfileState(0).storedMana);

        var errors = new List<string>();
        void Hear(string text, string? stack, LogLevel level)
        {
            if (level >= LogLevel.Error) errors.Add(text);
        }
        Log.Written += Hear;
        ProfileSaver.SaveProfileState(Profile(9), 0);
        Log.Written -= Hear;
        Assert.Empty(errors);
        Assert.All(SaveBackupManager.LoadBackupMetadata().backups, entry => Assert.InRange(entry.fileSizeBytes, 1, 100_000));
    }

    [Fact]
    public void A_backup_is_newer_than_another_by_its_place_and_not_by_the_clock()
    {
        ProfileSaver.SaveProfileState(Profile(9), 0);
        AddBackup(0, "20990101_000000", """{"storedMana":1}""");
        AddBackup(0, "20260101_000000", """{"storedMana":2}""");
        var index = Path.Combine(SaveBackupManager.GetBackupFolderPath(), "backup_metadata.json");
        File.WriteAllText(index, File.ReadAllText(index).Replace("\"backups\": [", "\"backups\": [ null, { \"fileName\": null }, "));
        File.SetLastWriteTimeUtc(index, DateTime.UtcNow.AddHours(1));
        File.WriteAllText(SaveSlotManager.GetSlotFilePath(0), "{ broken");
        var told = Told(() => Assert.Equal(2, ProfileSaver.LoadProfileState(0).storedMana));
        Assert.Equal(Text("save_restored", Assert.Single(Directory.GetFiles(SaveSlotManager.Folder, "*.unreadable-*"))), told);
    }

    [Fact]
    public void Trouble_beside_the_frames_is_told_in_one_of_them()
    {
        using var host = new Host(new HostOptions { Data = _folder });
        Host.WaitsForFiles = false;
        File.WriteAllText(SaveSlotManager.Folder, "A file stands where the folder should be.");
        var told = "";
        Logging.ShowToast = (text, _, _) => told = text;
        // The disk is busy, so that the trouble comes when the frame has gone on.
        using var busy = new ManualResetEventSlim();
        DiskQueue.Run(busy.Wait).Forget();
        new DefaultProfileStateProvider().SaveProfileState(Profile(6));
        busy.Set();
        DiskQueue.Settle();
        Assert.Equal("", told);
        // The frames here take no time, the other thread does.
        for (var i = 0; i < 500 && told.Length == 0; i++)
        {
            host.Step();
            Thread.Sleep(10);
        }
        Assert.Equal(Localization.GetString("error_save_failed"), told);
    }

    [Fact]
    public void Whoever_reads_finds_what_is_still_on_its_way_to_the_disk()
    {
        Host.WaitsForFiles = false;
        try
        {
            var profile = Profile(0);
            for (profile.storedMana = 1; profile.storedMana <= 20; profile.storedMana++) new DefaultProfileStateProvider().SaveProfileState(profile);
            Assert.True(SaveSlotManager.HasSaveFile(0));
            Assert.Equal(20, ProfileSaver.LoadProfileState(0).storedMana);

            var run = DescentSave.NewRun();
            for (run.storedMana = 1; run.storedMana <= 20; run.storedMana++) DescentSave.Write(run);
            Assert.Equal(20, DescentSave.Load()!.storedMana);
            DescentSave.Write(run);
            DescentSave.Clear();
            Assert.False(DescentSave.Exists);
        }
        finally
        {
            Host.WaitsForFiles = true;
        }
    }

    [Fact]
    public void The_oldest_backups_make_room_when_they_grow_over_the_limit()
    {
        var big = new string(' ', 20 << 20);
        foreach (var time in new[] { "20260101_000000", "20260102_000000" }) AddBackup(0, time, big);
        ProfileSaver.SaveProfileState(Profile(1), 0);
        File.AppendAllText(SaveSlotManager.GetSlotFilePath(0), big);
        ProfileSaver.SaveProfileState(Profile(2), 0);
        Assert.DoesNotContain(SaveBackupManager.ListAvailableBackups(0), backup => backup.fileName.Contains("20260101"));
        Assert.StartsWith("Backups: 2, Size: 40.", SaveBackupManager.GetBackupInfo().ToString());

        AddBackup(0, "20990101_000000", big + big);
        Assert.Single(SaveBackupManager.LoadBackupMetadata().backups);
        Assert.Equal(1, SaveBackupManager.GetBackupInfo().backupsBySlot![0]);
    }

    [Fact]
    public void A_complete_temporary_file_stands_in_for_a_missing_slot()
    {
        ProfileSaver.SaveProfileState(Profile(5), 0);
        File.Move(SaveSlotManager.GetSlotFilePath(0), SaveSlotManager.GetSlotFilePath(0) + SafeFile.TemporaryEnding);
        Assert.Equal(5, ProfileSaver.LoadProfileState(0).storedMana);
        Assert.True(SaveSlotManager.HasSaveFile(0));
    }

    [Fact]
    public void Null_collections_count_as_empty()
    {
        Directory.CreateDirectory(SaveSlotManager.Folder);
        File.WriteAllText(SaveSlotManager.GetSlotFilePath(2), """{"currentRoundId":null,"deck":null,"presents":null,"storedMana":3,"purchasedFigures":[null,{"qualifiers":null}]}""");
        var read = ProfileSaver.LoadProfileState(2);
        Assert.Equal(("Intro", 3, 0), (read.currentRoundId, read.storedMana, read.deck.Count));
        Assert.Empty(Assert.Single(read.purchasedFigures).qualifiers);
    }

    [Fact]
    public void Clearing_a_save_spares_the_other_slots()
    {
        for (var slot = 0; slot < 3; slot++) ProfileSaver.SaveProfileState(Profile(slot), slot);
        SaveSlotManager.SetCurrentSlot(1);
        new DefaultProfileStateProvider().ClearSaveFiles();
        Assert.Equal([0, 2], SaveSlotManager.GetSlotsWithSaves());
        Assert.Equal(0, SaveSlotManager.CurrentSlot);
    }

    [Fact]
    public void A_mode_without_a_keeper_of_its_own_never_writes_over_the_campaign()
    {
        ProfileSaver.SaveProfileState(Profile(4), 0);
        var before = GameArguments.gameMode;
        GameArguments.gameMode = (GameArguments.Mode)99;
        try
        {
            var keeper = ProfileStateProviderFactory.CreateProvider();
            Assert.Equal(4, keeper.GetInitialProfileState().storedMana);
            Assert.Throws<InvalidOperationException>(() => keeper.SaveProfileState(Profile(5)));
            Assert.Throws<InvalidOperationException>(keeper.ClearSaveFiles);
        }
        finally
        {
            GameArguments.gameMode = before;
        }
        Assert.Equal(4, ProfileSaver.LoadProfileState(0).storedMana);
    }

    [Fact]
    public void Restoring_a_backup_keeps_what_it_replaces()
    {
        ProfileSaver.SaveProfileState(Profile(1), 0);
        ProfileSaver.SaveProfileState(Profile(2), 0);
        // The safety copy is made within the same second and takes the very file name that is restored.
        var backup = Assert.Single(SaveBackupManager.ListAvailableBackups(0));
        Assert.True(SaveBackupManager.RestoreFromBackup(backup.fileName, 0));
        Assert.Equal(1, ProfileSaver.LoadProfileState(0).storedMana);
        var kept = SaveBackupManager.ListAvailableBackups(0)[0].fileName;
        Assert.Equal(2, new ProfileState(File.ReadAllText(Path.Combine(SaveBackupManager.GetBackupFolderPath(), kept))).storedMana);
    }
}
