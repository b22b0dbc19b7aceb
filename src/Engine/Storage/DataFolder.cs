namespace Engine;

/// <summary>The folder of the player's files: saves, settings, logs.</summary>
public static class DataFolder
{
    public static string Path { get; set; } = Usual;

    /// <summary>What VELMORA_DATA says, else the platform's place for such files.</summary>
    public static string Usual =>
        Environment.GetEnvironmentVariable("VELMORA_DATA") is { Length: > 0 } chosen
            ? chosen
            : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Velmora");

    public static string Combine(params string[] parts) => System.IO.Path.Combine([Path, .. parts]);
}
