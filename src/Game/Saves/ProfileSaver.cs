using Engine;
using Game.Ascension;

namespace Game;

/// <summary>
/// Writes and reads the profile of a slot. Whenever the program is killed, the next start finds the newest complete profile or the
/// one before it.
/// </summary>
public static partial class ProfileSaver
{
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
        SaveFiles.Write(path, json, () => Put(slotIndex, path, json));
        Log.Message($"Profile state saved successfully to slot {slotIndex}: {path}");
    }

    private static void Put(int slotIndex, string path, string json)
    {
        var backedUp = SaveBackupManager.CreateBackup(slotIndex, path);
        try
        {
            SaveBackupManager.MakingRoom(() => SafeFile.Write(path, json), slotIndex);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException && backedUp && File.Exists(path) && !SafeFile.LacksRoom(error))
        {
            Log.Warning($"Atomic save failed, attempting direct write: {error.Message}");
            SafeFile.WriteOver(path, json);
        }
    }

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
