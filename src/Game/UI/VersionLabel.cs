namespace Game.UI;

public static class VersionLabel
{
    public static string Text
    {
        get
        {
            var version = typeof(VersionLabel).Assembly.GetName().Version!;
            return $"v{version.Major}.{version.Minor}.{Math.Max(version.Build, 0)}" + (Config.buildType == Config.BuildType.Dev ? " (dev)" : "");
        }
    }
}
