using Engine;

namespace Game.Replay;

/// <summary>Hands a film to the player: into the folder where the system keeps videos, which is opened for sharing.</summary>
public static class ReelShare
{
    /// <summary>Whether a film can be made here at all.</summary>
    public static bool CanSave => ReelEncoder.Factory != null || FfmpegEncoder.Available;

    public static string VideosFolder =>
        Environment.GetFolderPath(Environment.SpecialFolder.MyVideos, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } folder
            ? folder
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), "Videos");

    /// <summary>False when the film is gone or the folder takes nothing.</summary>
    public static async Task<bool> Save(string? path)
    {
        if (!File.Exists(path)) return false;
        var (folder, part) = (VideosFolder, Path.Combine(VideosFolder, Path.GetFileName(path) + ".part"));
        try
        {
            return await Wait.Worker(Task.Run(() =>
            {
                Directory.CreateDirectory(folder);
                File.Copy(path, part, overwrite: true);
                File.Move(part, Path.Combine(folder, Path.GetFileName(path)), overwrite: true);
                return true;
            }));
        }
        catch (Exception error)
        {
            Log.Error(error, "Saving a film");
            return false;
        }
    }

    /// <summary>From there a person sends a film on. False where the system opens no folders.</summary>
    public static bool ShowFolder() => Display.OpenFolder(VideosFolder);
}
