using Xunit;

namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_half_written_file_never_replaces_the_old_one()
    {
        var path = Path.Combine(_folder, "save.json");
        SafeFile.Write(path, "old");
        File.WriteAllText(path + SafeFile.TemporaryEnding, "ha");
        Assert.Equal("old", File.ReadAllText(path));
        SafeFile.Write(path, "new", keepBackup: true);
        Assert.Equal("new", File.ReadAllText(path));
        Assert.Equal("old", File.ReadAllText(path + SafeFile.BackupEnding));
    }

    [Fact]
    public void A_shorter_text_leaves_nothing_of_the_one_it_is_written_over()
    {
        var path = Path.Combine(_folder, "save.json");
        SafeFile.Write(path, "a long text");
        SafeFile.WriteOver(path, "short");
        Assert.Equal("short", File.ReadAllText(path));
    }

    [Fact]
    public void Work_beside_the_frames_is_done_in_order_though_some_of_it_fails()
    {
        Host.WaitsForFiles = false;
        try
        {
            var done = "";
            using var busy = new ManualResetEventSlim();
            var first = DiskQueue.Run(() =>
            {
                busy.Wait();
                done += "1";
            });
            Assert.False(first.IsCompleted);
            var failing = DiskQueue.Run(() => throw new IOException("The disk is full."));
            DiskQueue.Run(() => done += "3").Forget();
            busy.Set();
            DiskQueue.Settle();
            Assert.Equal(("13", true), (done, failing.IsFaulted));
        }
        finally
        {
            Host.WaitsForFiles = true;
        }
    }

    [Fact]
    public void Unreadable_preferences_are_set_aside_and_not_written_over()
    {
        DataFolder.Path = _folder;
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), "{ broken");
        Assert.Equal(3, Preferences.Int("volume", 3));
        Preferences.Set("volume", 5);
        Preferences.Save();
        Assert.Equal("{ broken", File.ReadAllText(Assert.Single(Directory.GetFiles(_folder, "*.unreadable-*"))));
        DataFolder.Path = Path.Combine(_folder, "other");
        Assert.False(Preferences.Has("volume"));
        DataFolder.Path = _folder;
        Assert.Equal(5, Preferences.Int("volume"));
    }

    [Fact]
    public void Pictures_survive_a_file()
    {
        var bitmap = new Bitmap(3, 2) { [0, 0] = new(1, 2, 3, 4), [2, 1] = new(250, 200, 100) };
        var path = Path.Combine(_folder, "a.png");
        bitmap.Save(path);
        Assert.Equal(bitmap.Pixels, Bitmap.Load(path).Pixels);
    }

    [Fact]
    public async Task One_game_holds_a_folder_and_hears_of_the_next()
    {
        var called = new TaskCompletionSource();
        using (var first = FolderClaim.Take(_folder)!)
        {
            var answers = first.Answer(called.SetResult);
            Assert.Null(FolderClaim.Take(_folder));
            Assert.True(await Task.Run(() => FolderClaim.CallHolder(_folder)));
            await called.Task.WaitAsync(TimeSpan.FromSeconds(10));
        }
        using var second = FolderClaim.Take(_folder);
        Assert.NotNull(second);
        File.WriteAllText(Path.Combine(_folder, "file"), "");
        using var nowhere = FolderClaim.Take(Path.Combine(_folder, "file"));
        Assert.NotNull(nowhere);
    }
}
