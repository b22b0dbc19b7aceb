using System.Collections.Concurrent;
using Engine;
using Game.Ascension;

namespace Game;

/// <summary>
/// Writes and reads the profile of a slot. Whenever the program is killed, the next start finds the newest complete profile or the
/// one before it.
/// </summary>
public static partial class ProfileSaver
{
    /// <summary>What no disk would take, by file. The game goes on with it as long as it runs.</summary>
    private static readonly ConcurrentDictionary<string, string> Unsaved = [];

    public static bool SaveProfileState(ProfileState state) => SaveProfileState(state, SaveSlotManager.CurrentSlot);

    public static bool SaveProfileState(ProfileState state, int slotIndex)
    {
        DiskQueue.Settle();
        try
        {
            Keep(slotIndex, SaveSlotManager.GetSlotFilePath(slotIndex), state.ToJson());
            return true;
        }
        catch (Exception error)
        {
            Tell(slotIndex, error);
            return false;
        }
    }

    /// <summary>Saves the profile as it is now, while the game goes on.</summary>
    public static async Task SaveInPassing(ProfileState state)
    {
        var slot = SaveSlotManager.CurrentSlot;
        try
        {
            var (path, json) = (SaveSlotManager.GetSlotFilePath(slot), state.ToJson());
            await DiskQueue.Run(path, () => Keep(slot, path, json));
        }
        catch (Exception error)
        {
            Tell(slot, error);
        }
    }

    private static void Keep(int slotIndex, string path, string json)
    {
        Unsaved[path] = json;
        Put(slotIndex, path, json);
        Unsaved.TryRemove(path, out _);
        Log.Message($"Profile state saved successfully to slot {slotIndex}: {path}");
    }

    private static void Put(int slotIndex, string path, string json)
    {
        var backedUp = SaveBackupManager.CreateBackup(slotIndex, path);
        try
        {
            SaveBackupManager.MakingRoom(() => SafeFile.Write(path, json));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException && backedUp && File.Exists(path) && !SafeFile.LacksRoom(error))
        {
            Log.Warning($"Atomic save failed, attempting direct write: {error.Message}");
            SafeFile.WriteOver(path, json);
        }
    }

    /// <summary>Somebody may have made room since; at the program's end this is the last chance.</summary>
    internal static void SaveWhatWaits()
    {
        DiskQueue.Settle();
        foreach (var (path, json) in Unsaved)
        {
            if (DataFolder.Try(() => SafeFile.Write(path, json))) Unsaved.TryRemove(path, out _);
        }
    }

    internal static bool HoldsUnsaved(string path) => Unsaved.ContainsKey(path);

    internal static void Forget(string path) => Unsaved.TryRemove(path, out _);

    private static void Tell(int slotIndex, Exception error)
    {
        Log.Error($"Failed to save profile state to slot {slotIndex}: {error.Message}");
        Logging.ShowError(Localization.GetString("error_save_failed"));
    }

    /// <summary>The first profile and the first battle take several frames to write and to read, so that is done once for nobody.</summary>
    public static Task WarmUp() => Task.Run(() =>
    {
        _ = new ProfileState(new ProfileState { deck = [Card.wall], purchasedFigures = StandardArmy.Create(), descent = new DescentState() }.ToJson());
        _ = AscensionSave.Snapshot(new GameState { figures = StandardArmy.Create(), hand = [Card.wall], ascensionBattle = new BattleState() });
    });

    public static bool HasSaveFiles() => ProfileStateProviderFactory.CreateProvider().HasSaveFiles();

    public static bool HasSaveFiles(int slotIndex) => SaveSlotManager.HasSaveFile(slotIndex);

    public static void ClearSaveFiles() => ProfileStateProviderFactory.CreateProvider().ClearSaveFiles();
}
