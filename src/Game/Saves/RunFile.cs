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
            await DiskQueue.Run(path, () => SafeFile.Write(path, text, keepBackup: true));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not save the {title} run: {error.Message}");
            Logging.ShowError(Localization.GetString("error_save_failed"));
        }
    }

    /// <summary>
    /// The run as it was last saved, or else as it was before that. When only its battle is lost in both, the battle begins anew. Null
    /// when there is no run that can be played.
    /// </summary>
    public ProfileState? Load()
    {
        DiskQueue.Settle();
        ProfileState? withoutBattle = null;
        if ((TryRead(Path, ref withoutBattle) ?? TryRead(BackupPath, ref withoutBattle)) is { } run) return run;
        if (withoutBattle != null) Write(withoutBattle);
        return withoutBattle;
    }

    private ProfileState? TryRead(string path, ref ProfileState? withoutBattle)
    {
        if (!File.Exists(path)) return null;
        ProfileState? run = null;
        try
        {
            var profile = ProfileSaver.Read(path);
            check(profile);
            RunCheck.Run(profile);
            run = profile;
            RunCheck.Battle(profile);
            return profile;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or InvalidDataException or ArgumentException)
        {
            Log.Warning($"Could not read {title} run: {error.Message}");
            SafeFile.SetAside(path);
            if (run != null && withoutBattle == null) RunCheck.DropBattle(withoutBattle = run);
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
