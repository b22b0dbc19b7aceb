using Engine;
using Xunit;

namespace Workbench.Tests;

public sealed class SettingsTourTests
{
    public static IEnumerable<object[]> Tours =>
        from size in ((int Width, int Height)[])[(1366, 768), (1920, 1080), (3840, 2160)]
        from device in Enum.GetNames<SettingsVisitor.Device>()
        select new object[] { size.Width, size.Height, device };

    /// <summary>Also across restarts, by each device alone.</summary>
    [Theory]
    [MemberData(nameof(Tours))]
    public void Every_setting_is_changed_applied_cancelled_and_reset(int width, int height, string device)
    {
        var data = Directory.CreateTempSubdirectory("velmora-settings").FullName;
        var tour = new SettingsTour(new HostOptions { Width = width, Height = height, Data = data }, Enum.Parse<SettingsVisitor.Device>(device));
        tour.Run();
        Directory.Delete(data, recursive: true);
        Assert.True(tour.Faults.Count == 0, string.Join("\n", tour.Faults));
    }
}
