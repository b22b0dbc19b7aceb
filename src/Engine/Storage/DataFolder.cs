namespace Engine;

/// <summary>The folder of the player's files: saves, settings, logs.</summary>
public static class DataFolder
{
    private static string? _refused;

    public static string Path { get; set; } = Usual;

    /// <summary>What VELMORA_DATA says, else the platform's place for such files.</summary>
    public static string Usual =>
        Environment.GetEnvironmentVariable("VELMORA_DATA") is { Length: > 0 } chosen ? chosen : System.IO.Path.Combine(PlatformFolder, "Velmora");

    /// <summary>A home that does not exist, or takes no folder, is no reason not to play.</summary>
    private static string PlatformFolder =>
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } folder ? folder : System.IO.Path.GetTempPath();

    public static string Combine(params string[] parts) => System.IO.Path.Combine([Path, .. parts]);

    /// <summary>Whether the folder has refused a file of the game's own.</summary>
    public static bool Refuses => _refused == Path;

    /// <summary>Finds out before the player has anything to lose.</summary>
    public static bool TakesFiles() => Try(() =>
    {
        Directory.CreateDirectory(Path);
        var probe = Combine("probe");
        File.WriteAllBytes(probe, [1]);
        File.Delete(probe);
    });

    /// <summary>Reads or writes something that the game can do without. False when the folder or the disk refuses it; the log says why.</summary>
    public static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!Refuses) Log.Error($"Nothing can be kept in '{Path}': {error.Message}");
            _refused = Path;
            return false;
        }
    }
}
