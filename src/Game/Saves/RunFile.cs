using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>
/// The file of a run: a profile that holds it. The save before the last one is kept beside it, and what cannot be read is set aside
/// before anything is written over it.
/// </summary>
/// <param name="check">Brings an older run up to date, and throws for one that cannot be played.</param>
public sealed class RunFile(string name, string title, Action<ProfileState> check)
{
    public string Path => DataFolder.Combine(name);

    public string BackupPath => Path + SafeFile.BackupEnding;

    public bool Exists
    {
        get
        {
            DiskQueue.Settle();
            return File.Exists(Path) || File.Exists(BackupPath);
        }
    }

    /// <summary>
    /// Saves the run as it is now, while the game goes on. Trouble with the disk never stops it: the player hears of it, and the next
    /// save tries again.
    /// </summary>
    public void Write(ProfileState profile) => Store(Path, JsonConvert.SerializeObject(profile)).Forget();

    private async Task Store(string path, string text)
    {
        try
        {
            await DiskQueue.Run(() => SafeFile.Write(path, text, keepBackup: true));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not save the {title} run: {error.Message}");
            Logging.ShowError(Localization.GetString("error_save_failed"));
        }
    }

    /// <summary>The run as it was last saved, or else as it was before that. Null when there is none that can be played.</summary>
    public ProfileState? Load()
    {
        DiskQueue.Settle();
        return TryRead(Path) ?? TryRead(BackupPath);
    }

    private ProfileState? TryRead(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            var profile = ProfileSaver.Read(path);
            check(profile);
            return profile;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or InvalidDataException)
        {
            Log.Warning($"Could not read {title} run: {error.Message}");
            SafeFile.SetAside(path);
            return null;
        }
    }

    public void Clear()
    {
        DiskQueue.Settle();
        File.Delete(Path);
        File.Delete(BackupPath);
    }
}
