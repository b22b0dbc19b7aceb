using System.Reflection;

namespace Game.UI;

public static class VersionLabel
{
    public static string Text
    {
        get
        {
            var version = Assembly.GetEntryAssembly()?.GetName().Version ?? new Version(1, 0);
            return $"v{version.Major}.{version.Minor}.{Math.Max(version.Build, 0)}" + (Config.buildType == Config.BuildType.Dev ? " (dev)" : "");
        }
    }
}
