using Engine;
using Game.Ascension;
using Game.Hotseat;
using Xunit;

namespace Game.Tests;

/// <summary>A disk that takes nothing, and what becomes of the player's saves meanwhile.</summary>
public sealed class FullDiskTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-room").FullName;

    public FullDiskTests() => Log.ToConsole = false;

    public void Dispose()
    {
        Log.ToConsole = true;
        Directory.Delete(_data, recursive: true);
    }

    private Host Start()
    {
        var host = new Host(new HostOptions { Data = _data });
        GameStart.Begin();
        return host;
    }

    private static string PathOf(string kind) => kind switch
    {
        "campaign" => SaveSlotManager.GetSlotFilePath(0),
        "descent" => DescentSave.RunPath,
        "ascension" => AscensionSave.RunPath,
        _ => HotseatSave.MatchPath,
    };

    private static void Save(string kind, int mana)
    {
        var profile = kind switch
        {
            "campaign" => new ProfileState(),
            "descent" => DescentSave.NewRun(),
            "ascension" => AscensionSave.NewRun(Tier.Baron),
            _ => HotseatMatch.Start().profile,
        };
        profile.storedMana = mana;
        if (kind == "campaign") ProfileSaver.SaveProfileState(profile, 0);
        else if (kind == "descent") DescentSave.Write(profile);
        else if (kind == "ascension") AscensionSave.Write(profile);
        else
        {
            HotseatMatch.Current!.ready = true;
            HotseatSave.Write(HotseatMatch.Current);
        }
    }

    private static int? Saved(string kind) => kind switch
    {
        "campaign" => SaveSlotManager.GetSlotInfo(0).state?.storedMana,
        "descent" => DescentSave.Load()?.storedMana,
        "ascension" => AscensionSave.Load()?.storedMana,
        _ => HotseatSave.Read()?.run?.storedMana,
    };

    private static void Erase(string kind)
    {
        if (kind == "campaign") Assert.True(SaveSlotManager.DeleteSlot(0));
        else if (kind == "descent") DescentSave.Clear();
        else if (kind == "ascension") AscensionSave.Clear();
        else HotseatSave.Clear();
    }

    /// <summary>A folder where the temporary file should be refuses every write.</summary>
    private static string Fill(string kind) => Directory.CreateDirectory(PathOf(kind) + SafeFile.TemporaryEnding).FullName;

    [Theory]
    [InlineData("campaign")]
    [InlineData("descent")]
    [InlineData("ascension")]
    [InlineData("match")]
    public void What_no_disk_takes_is_gone_on_with_and_saved_when_the_game_is_closed(string kind)
    {
        using (Start())
        {
            var blocked = Fill(kind);
            Save(kind, 7);
            Assert.Equal(7, Saved(kind));
            Directory.Delete(blocked);
        }
        using (Start()) Assert.Equal(7, Saved(kind));
    }

    [Theory]
    [InlineData("campaign")]
    [InlineData("descent")]
    [InlineData("ascension")]
    [InlineData("match")]
    public void Neither_an_erased_save_nor_an_older_one_comes_back_at_the_end(string kind)
    {
        using (Start())
        {
            var blocked = Fill(kind);
            Save(kind, 7);
            Directory.Delete(blocked);
            Erase(kind);
            Assert.Null(Saved(kind));
        }
        using (Start())
        {
            Assert.Null(Saved(kind));
            var blocked = Fill(kind);
            Save(kind, 7);
            Directory.Delete(blocked);
            Save(kind, 9);
        }
        using (Start()) Assert.Equal(9, Saved(kind));
    }

    [Theory]
    [InlineData("campaign")]
    [InlineData("descent")]
    [InlineData("match")]
    public void Old_logs_and_then_old_backups_make_room_for_whatever_is_played(string kind)
    {
        // A device that is always full. Other systems have none.
        if (!OperatingSystem.IsLinux()) return;
        using var host = Start();
        ProfileSaver.SaveProfileState(new ProfileState(), 1);
        ProfileSaver.SaveProfileState(new ProfileState(), 1);
        var folder = SaveBackupManager.GetBackupFolderPath();
        File.Copy(Path.Combine(folder, SaveBackupManager.ListAvailableBackups(1)[0].fileName), Path.Combine(folder, "profile_state_slot_1_20200101_000000.json"));
        SaveBackupManager.RebuildMetadata();
        File.WriteAllText(Path.Combine(LogFile.Folder, "log_1.txt"), "");
        // The last copy of another campaign stays.
        foreach (var (mana, backups) in new[] { (7, 2), (8, 1), (9, 1) })
        {
            File.CreateSymbolicLink(PathOf(kind) + SafeFile.TemporaryEnding, "/dev/full");
            Save(kind, mana);
            Assert.Empty(LogFile.Earlier);
            Assert.Equal(backups, SaveBackupManager.ListAvailableBackups(1).Count);
            Assert.True(File.Exists(PathOf(kind)));
            Assert.Equal(mana, Saved(kind));
        }
    }
}
