using Engine;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class FeedbackTests
{
    [Fact]
    public void A_draft_needs_an_address_and_survives_the_way_to_the_mail_program()
    {
        Assert.Null(FeedbackEmailer.Mail("", "/home/a & b"));
        var mail = new Uri(FeedbackEmailer.Mail("court@example.org", "/home/a & b")!);
        Assert.Equal(("mailto", "court", "example.org"), (mail.Scheme, mail.UserInfo, mail.Host));
        var parts = mail.AbsoluteUri.Split('?', '&');
        Assert.Equal(3, parts.Length);
        Assert.Contains("from:\n/home/a & b\n", Uri.UnescapeDataString(parts[2]));
    }

    [Fact]
    public void Without_a_desktop_the_logs_go_to_the_players_own_folder()
    {
        var home = Path.GetTempPath();
        Assert.Equal(home, Path.GetDirectoryName(FeedbackEmailer.LogsFolder("", home)) + Path.DirectorySeparatorChar);
    }

    [Fact]
    public void The_three_newest_logs_are_gathered()
    {
        var data = Directory.CreateTempSubdirectory("velmora-feedback").FullName;
        using (new Host(new HostOptions { Data = data }))
        {
            Assert.Null(FeedbackEmailer.CopyLogs(Path.Combine(data, "none")));
            Directory.CreateDirectory(LogFile.Folder);
            for (var i = 1; i <= 5; i++)
            {
                var log = Path.Combine(LogFile.Folder, $"log_{i}.txt");
                File.WriteAllText(log, "");
                // The names' order is not the age's.
                File.SetLastWriteTimeUtc(log, new DateTime(2026, 1, 10 - i, 0, 0, 0, DateTimeKind.Utc));
            }
            var folder = FeedbackEmailer.CopyLogs(Path.Combine(data, "Desktop", "Logs"))!;
            Assert.Equal(["README.txt", "log_1.txt", "log_2.txt", "log_3.txt"], Directory.GetFiles(folder).Select(Path.GetFileName).Order(StringComparer.Ordinal));
            Assert.Null(FeedbackEmailer.CopyLogs(Path.Combine(LogFile.Folder, "log_1.txt", "below a file")));
        }
        Directory.Delete(data, recursive: true);
    }
}
