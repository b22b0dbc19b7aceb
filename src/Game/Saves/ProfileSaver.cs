using Engine;
using Game.Ascension;
using Newtonsoft.Json;

namespace Game;

/// <summary>
/// Writes and reads the profile of a slot. Whenever the program is killed, the next start finds the newest complete profile or the
/// one before it.
/// </summary>
public static class ProfileSaver
{
    public static bool SaveProfileState(ProfileState state) => SaveProfileState(state, SaveSlotManager.CurrentSlot);

    public static bool SaveProfileState(ProfileState state, int slotIndex)
    {
        DiskQueue.Settle();
        try
        {
            Put(slotIndex, SaveSlotManager.GetSlotFilePath(slotIndex), state.ToJson());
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
            await DiskQueue.Run(() => Put(slot, path, json));
        }
        catch (Exception error)
        {
            Tell(slot, error);
        }
    }

    private static void Put(int slotIndex, string path, string json)
    {
        SaveBackupManager.CreateBackup(slotIndex, path);
        SafeFile.Write(path, json);
        Log.Message($"Profile state saved successfully to slot {slotIndex}: {path}");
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

    public static ProfileState LoadProfileState() => LoadProfileState(SaveSlotManager.CurrentSlot);

    public static ProfileState LoadProfileState(int slotIndex)
    {
        if (TryLoad(slotIndex) is { } state) return state;
        Log.Message($"No saved profile state found in slot {slotIndex}, creating new profile state");
        return new ProfileState();
    }

    /// <summary>
    /// The slot's file; when it is missing, a complete temporary one; when it cannot be read, the newest backup that can. None when the
    /// slot is empty or nothing in it can be saved.
    /// </summary>
    internal static ProfileState? TryLoad(int slotIndex)
    {
        DiskQueue.Settle();
        var path = SaveSlotManager.GetSlotFilePath(slotIndex);
        var temporary = path + SafeFile.TemporaryEnding;
        if (File.Exists(path))
        {
            if (TryRead(slotIndex, path) is { } state) return state;
        }
        else if (!File.Exists(temporary))
        {
            // Backups alone do not count: they outlive a slot that the player deleted.
            return null;
        }

        var backups = SaveBackupManager.ListAvailableBackups(slotIndex).Select(backup => Path.Combine(SaveBackupManager.GetBackupFolderPath(), backup.fileName));
        foreach (var file in backups.Prepend(temporary).Where(File.Exists))
        {
            if (TryRead(slotIndex, file) is not { } found) continue;
            PutInPlace(file, path);
            return found;
        }
        SafeFile.SetAside(path);
        return null;
    }

    /// <summary>
    /// What stands in for a lost file takes its place at once, so that leaving without a save loses nothing either. At every moment of
    /// this the slot has a file or a complete temporary one.
    /// </summary>
    private static void PutInPlace(string file, string path)
    {
        var temporary = path + SafeFile.TemporaryEnding;
        try
        {
            if (file != temporary) File.Copy(file, temporary, overwrite: true);
            SafeFile.SetAside(path);
            File.Move(temporary, path);
            Log.Warning($"{Path.GetFileName(path)} was restored from {Path.GetFileName(file)}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to restore {Path.GetFileName(path)}: {error.Message}");
        }
    }

    private static ProfileState? TryRead(int slotIndex, string path)
    {
        try
        {
            var state = Read(path);
            Log.Message($"Profile state loaded successfully from slot {slotIndex}: {path} with {state.deck.Count} cards and {state.storedMana} mana");
            return state;
        }
        catch (Exception error)
        {
            Log.Error($"Failed to load profile state from slot {slotIndex}: {error}");
            return null;
        }
    }

    /// <summary>Reads a profile and mends what an older or foreign writer may have left out.</summary>
    internal static ProfileState Read(string path)
    {
        var json = File.ReadAllText(path);
        if (string.IsNullOrWhiteSpace(json)) throw new InvalidDataException("The profile is empty.");
        var state = new ProfileState(json);
        state.currentRoundId ??= Rounds.firstRound;
        state.storyState ??= new StoryState();
        state.storyState.floats ??= [];
        state.storyState.strings ??= [];
        state.storyState.booleans ??= [];
        state.presents ??= [];
        state.correctlyGiftedPresents ??= [];
        state.unlockedPowerups ??= [];
        state.seenTutorials ??= [];
        state.unlockedAchievements ??= [];
        state.deck = (state.deck ?? []).FindAll(card => card != null);
        state.purchasedFigures = (state.purchasedFigures ?? []).FindAll(figure => figure != null);
        state.purchasedItems ??= [];
        state.remainingFiguresThisRound?.RemoveAll(figure => figure == null);
        foreach (var figure in state.purchasedFigures.Concat(state.remainingFiguresThisRound ?? [])) figure.qualifiers ??= [];
        return state;
    }

    public static bool HasSaveFiles() => ProfileStateProviderFactory.CreateProvider().HasSaveFiles();

    public static bool HasSaveFiles(int slotIndex) => SaveSlotManager.HasSaveFile(slotIndex);

    public static void ClearSaveFiles() => ProfileStateProviderFactory.CreateProvider().ClearSaveFiles();
}
