using Engine;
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
        try
        {
            var json = state.ToJson();
            var path = SaveSlotManager.GetSlotFilePath(slotIndex);
            SaveBackupManager.CreateBackup(slotIndex, path);
            SafeFile.Write(path, json);
            Log.Message($"Profile state saved successfully to slot {slotIndex}: {path}");
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"Failed to save profile state to slot {slotIndex}: {error.Message}");
            Logging.ShowError(Localization.GetString("error_save_failed"));
            return false;
        }
    }

    public static ProfileState LoadProfileState() => LoadProfileState(SaveSlotManager.CurrentSlot);

    /// <summary>
    /// The slot's file; without it a complete temporary one; when that cannot be read either, the newest backup that can. Only then a
    /// fresh profile.
    /// </summary>
    public static ProfileState LoadProfileState(int slotIndex)
    {
        var path = SaveSlotManager.GetSlotFilePath(slotIndex);
        var temporary = path + SafeFile.TemporaryEnding;
        if (File.Exists(path))
        {
            if (TryRead(slotIndex, path) is { } state) return state;
            SafeFile.SetAside(path);
        }
        else if (!File.Exists(temporary))
        {
            Log.Message($"No saved profile state found in slot {slotIndex}, creating new profile state");
            return new ProfileState();
        }
        if (File.Exists(temporary) && TryRead(slotIndex, temporary) is { } unfinished) return unfinished;

        foreach (var backup in SaveBackupManager.ListAvailableBackups(slotIndex))
        {
            if (TryRead(slotIndex, Path.Combine(SaveBackupManager.GetBackupFolderPath(), backup.fileName)) is not { } older) continue;
            Log.Warning($"Slot {slotIndex} was restored from its backup {backup.fileName}");
            return older;
        }
        return new ProfileState();
    }

    private static ProfileState? TryRead(int slotIndex, string path)
    {
        try
        {
            var state = Read(path);
            Log.Message($"Profile state loaded successfully from slot {slotIndex}: {path} with {state.deck.Count} cards and {state.storedMana} mana");
            return state;
        }
        catch (Exception error) when (error is IOException or JsonException or InvalidDataException or UnauthorizedAccessException)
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
        state.presents ??= [];
        state.correctlyGiftedPresents ??= [];
        state.unlockedPowerups ??= [];
        state.seenTutorials ??= [];
        state.unlockedAchievements ??= [];
        state.deck = (state.deck ?? []).FindAll(card => card != null);
        state.purchasedFigures = (state.purchasedFigures ?? []).FindAll(figure => figure != null);
        state.purchasedItems ??= [];
        return state;
    }

    public static bool HasSaveFiles() => ProfileStateProviderFactory.CreateProvider().HasSaveFiles();

    public static bool HasSaveFiles(int slotIndex) => SaveSlotManager.HasSaveFile(slotIndex);

    public static void ClearSaveFiles() => ProfileStateProviderFactory.CreateProvider().ClearSaveFiles();
}
