using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>The three profiles that a player can keep, as files.</summary>
public static class SaveSlotManager
{
    public const int SlotCount = 3;

    static SaveSlotManager() => Host.Ended += () => CurrentSlot = 0;

    /// <summary>What loading and saving mean when they name no slot. Chosen in the menu, never stored.</summary>
    public static int CurrentSlot { get; private set; }

    public static string Folder => DataFolder.Combine("ProfileSaves");

    /// <summary>One slot as the menus show it.</summary>
    public sealed class SlotInfo
    {
        public int slotIndex;
        public bool exists;
        public DateTime lastModified;
        public ProfileState? state;
    }

    public sealed record ProgressionStatus(bool completedLoopOnce, bool escaped);

    private static bool IsSlot(int slotIndex) => slotIndex is >= 0 and < SlotCount;

    public static string GetSlotFileName(int slotIndex) => slotIndex == 0 ? "profile_state.json" : $"profile_state_slot_{slotIndex}.json";

    public static string GetSlotFilePath(int slotIndex) => Path.Combine(Folder, GetSlotFileName(slotIndex));

    public static bool HasSaveFile(int slotIndex) => SaveFiles.Exists(GetSlotFilePath(slotIndex));

    public static List<int> GetSlotsWithSaves() => [.. Enumerable.Range(0, SlotCount).Where(HasSaveFile)];

    public static void SetCurrentSlot(int slotIndex)
    {
        if (!IsSlot(slotIndex))
        {
            Log.Error($"Invalid slot index: {slotIndex}. Must be between 0 and {SlotCount - 1}");
            return;
        }
        CurrentSlot = slotIndex;
        Log.Message($"Current save slot set to: {slotIndex}");
    }

    public static SlotInfo GetSlotInfo(int slotIndex)
    {
        var info = new SlotInfo { slotIndex = slotIndex };
        if (!IsSlot(slotIndex)) return info;
        // Loading may first have to bring the file back from a backup.
        info.state = ProfileSaver.TryLoad(slotIndex);
        info.exists = HasSaveFile(slotIndex);
        if (info.exists) info.lastModified = SaveFiles.Waiting(GetSlotFilePath(slotIndex)) == null ? File.GetLastWriteTime(GetSlotFilePath(slotIndex)) : DateTime.Now;
        return info;
    }

    public static List<SlotInfo> GetAllSlotInfo() => [.. Enumerable.Range(0, SlotCount).Select(GetSlotInfo)];

    /// <summary>Two flags, read without building the profile.</summary>
    public static ProgressionStatus? GetSlotProgressionStatus(int slotIndex)
    {
        if (!IsSlot(slotIndex) || !HasSaveFile(slotIndex)) return null;
        try
        {
            bool? completed = null, escaped = null;
            using var reader = new JsonTextReader(new StringReader(SaveFiles.Read(GetSlotFilePath(slotIndex))));
            while ((completed == null || escaped == null) && reader.Read())
            {
                if (reader.TokenType != JsonToken.PropertyName) continue;
                if ((string?)reader.Value == "completedLoopOnce") completed = reader.Read() && reader.Value is true;
                else if ((string?)reader.Value == "escaped") escaped = reader.Read() && reader.Value is true;
            }
            return new ProgressionStatus(completed == true, escaped == true);
        }
        catch (Exception error) when (error is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Warning($"Could not read progression status for slot {slotIndex}: {error.Message}");
            return null;
        }
    }

    public static bool DeleteSlot(int slotIndex)
    {
        if (slotIndex < 0) return false;
        if (slotIndex >= SlotCount)
        {
            Log.Error($"Invalid slot index: {slotIndex}");
            return false;
        }
        if (!HasSaveFile(slotIndex))
        {
            Log.Message($"Slot {slotIndex} does not exist, nothing to delete");
            return true;
        }
        try
        {
            // A leftover temporary file would otherwise bring the profile back.
            SaveFiles.Delete(GetSlotFilePath(slotIndex) + SafeFile.TemporaryEnding);
            SaveFiles.Delete(GetSlotFilePath(slotIndex));
            Log.Message($"Deleted save slot {slotIndex}");
            if (slotIndex == CurrentSlot) SetCurrentSlot(0);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to delete slot {slotIndex}: {error.Message}");
            return false;
        }
    }
}
