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

    public bool Exists => SaveFiles.Exists(Path) || File.Exists(BackupPath);

    /// <summary>Saves the run as it is now, while the game goes on.</summary>
    public void Write(ProfileState profile) => SaveFiles.WriteInPassing(Path, JsonConvert.SerializeObject(profile), $"the {title} run", keepBackup: true).Forget();

    /// <summary>
    /// The run as it was last saved, or else as it was before that. When only its battle is lost in both, the battle begins anew. Null
    /// when there is no run that can be played.
    /// </summary>
    public ProfileState? Load()
    {
        ProfileState? withoutBattle = null;
        if ((TryRead(Path, ref withoutBattle) ?? TryRead(BackupPath, ref withoutBattle)) is { } run) return run;
        if (withoutBattle != null) Write(withoutBattle);
        return withoutBattle;
    }

    private ProfileState? TryRead(string path, ref ProfileState? withoutBattle)
    {
        if (!SaveFiles.Exists(path)) return null;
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
            if (run != null && withoutBattle == null) RunCheck.DropBattle(withoutBattle = run);
            // Behind what no disk has taken stands what one took before.
            if (SaveFiles.Forget(path)) return TryRead(path, ref withoutBattle);
            SafeFile.SetAside(path);
            return null;
        }
    }

    public void Clear()
    {
        SaveFiles.Delete(Path);
        SaveFiles.Delete(BackupPath);
    }
}
