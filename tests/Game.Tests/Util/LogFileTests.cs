using System.Text.RegularExpressions;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-log").FullName;
    private readonly Host _host;

    public LogFileTests() => _host = new Host(new HostOptions { Data = _data });

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    [Fact]
    public void The_file_holds_what_the_main_thread_logged_in_order()
    {
        LogFile.Start();
        Logging.Lifecycle("The middle game starts");
        Logging.Error("A chair broke");
        var other = new Thread(() => Logging.Lifecycle("whispered"));
        other.Start();
        other.Join();
        _host.Step();
        _host.Dispose();

        var text = File.ReadAllText(Assert.Single(Directory.GetFiles(LogFile.Folder, "log_*.txt")));
        Assert.Matches(new Regex(
            $@"^\S+Z \[Log\] Logging initialized\..*\n\S+Z \[Log\] \[Lifecycle\] The middle game starts\n\S+Z \[Error\] A chair broke\n +at .*{nameof(The_file_holds_what_the_main_thread_logged_in_order)}", RegexOptions.None), text);
        Assert.DoesNotContain("whispered", text);
    }

    [Fact]
    public void The_oldest_files_go_until_the_folder_fits()
    {
        var folder = Directory.CreateDirectory(LogFile.Folder).FullName;
        foreach (var (name, age) in new[] { ("log_a.txt", 3), ("log_b.txt", 1), ("log_c.txt", 2), ("notes.txt", 9) })
        {
            var path = Path.Combine(folder, name);
            File.WriteAllText(path, new string('x', 100));
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow.AddHours(-age));
        }
        LogFile.PruneOldLogs(folder, 150);
        Assert.Equal(["log_b.txt", "notes.txt"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
    }
}
