using System.Globalization;
using System.Text;
using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>Keeps what each save replaces, the newest 50 MB of it.</summary>
public static class SaveBackupManager
{
    private const long MaxBackupSizeBytes = 52428800;
    private const string BackupFiles = "profile_state_slot_*.json";

    /// <summary>The index as it was last written, so that each save need not read it again.</summary>
    private static (string Path, DateTime Time, BackupMetadata Metadata)? _known;

    public static string GetBackupFolderPath() => Path.Combine(SaveSlotManager.Folder, "Backups");

    private static string MetadataPath => Path.Combine(GetBackupFolderPath(), "backup_metadata.json");

    /// <summary>Copies a slot's file before it is replaced. A failure never stops the save.</summary>
    public static bool CreateBackup(int slotIndex, string currentSaveFilePath)
    {
        if (!File.Exists(currentSaveFilePath))
        {
            Log.Message($"No existing save file to backup for slot {slotIndex}");
            return true;
        }
        try
        {
            var folder = GetBackupFolderPath();
            if (!Directory.Exists(folder))
            {
                Directory.CreateDirectory(folder);
                Log.Message($"Created backup folder at: {folder}");
            }
            var name = string.Format(CultureInfo.InvariantCulture, "profile_state_slot_{0}_{1:yyyyMMdd_HHmmss}.json", slotIndex, DateTime.Now);
            var path = Path.Combine(folder, name);
            File.Copy(currentSaveFilePath, path, overwrite: true);
            Log.Message($"Created backup: {name}");
            UpdateBackupMetadata(slotIndex, name, new FileInfo(path).Length);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"Failed to create backup for slot {slotIndex}: {error.Message}");
            return false;
        }
    }

    /// <summary>Adds a backup to the index, and makes room when the sum has grown over the limit.</summary>
    public static void UpdateBackupMetadata(int slotIndex, string fileName, long fileSize)
    {
        var metadata = LoadBackupMetadata();
        // Two saves within a second share one file, so they share its entry.
        metadata.backups.RemoveAll(entry => entry.fileName == fileName);
        metadata.AddBackup(new BackupEntry { slotIndex = slotIndex, fileName = fileName, timestamp = DateTime.Now, fileSizeBytes = fileSize });
        // Clearing up writes the index, too.
        if (metadata.GetTotalSize() <= MaxBackupSizeBytes || !CleanupOldBackups()) WriteMetadata(metadata);
    }

    /// <summary>
    /// Written over in place, since emptying or replacing a file makes the system wait for the disk, and with it the player. A broken
    /// index is built again from the files.
    /// </summary>
    private static void WriteMetadata(BackupMetadata metadata)
    {
        try
        {
            var text = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(metadata, Formatting.Indented));
            using (var file = new FileStream(MetadataPath, FileMode.OpenOrCreate, FileAccess.Write))
            {
                file.Write(text);
                file.SetLength(text.Length);
            }
            _known = (MetadataPath, File.GetLastWriteTimeUtc(MetadataPath), metadata);
        }
        catch (Exception error)
        {
            Log.Warning($"Failed to update backup metadata: {error.Message}");
        }
    }

    public static BackupMetadata LoadBackupMetadata()
    {
        if (!File.Exists(MetadataPath)) return new BackupMetadata();
        if (_known is var (path, time, known) && path == MetadataPath && time == File.GetLastWriteTimeUtc(path)) return known;
        try
        {
            return JsonConvert.DeserializeObject<BackupMetadata>(File.ReadAllText(MetadataPath)) is { backups: not null } metadata ? metadata : IndexOf(Files());
        }
        catch (Exception error)
        {
            Log.Warning($"Failed to load backup metadata: {error.Message}");
            return IndexOf(Files());
        }
    }

    private static List<FileInfo> Files() =>
        Directory.Exists(GetBackupFolderPath()) ? [.. new DirectoryInfo(GetBackupFolderPath()).GetFiles(BackupFiles).OrderBy(file => file.CreationTime)] : [];

    /// <summary>Whether anything had to go.</summary>
    public static bool CleanupOldBackups()
    {
        try
        {
            var files = Files();
            var total = files.Sum(file => file.Length);
            var deleted = 0;
            for (; total > MaxBackupSizeBytes && deleted < files.Count; deleted++)
            {
                // A deleted file no longer knows its length.
                total -= files[deleted].Length;
                files[deleted].Delete();
                Log.Message($"Deleted old backup: {files[deleted].Name}");
            }
            if (deleted == 0) return false;
            Log.Message($"Cleaned up {deleted} old backup(s) to stay under 50MB limit");
            WriteMetadata(IndexOf(files.Skip(deleted)));
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"Failed to cleanup old backups: {error.Message}");
            return false;
        }
    }

    public static void RebuildMetadata() => WriteMetadata(IndexOf(Files()));

    private static BackupMetadata IndexOf(IEnumerable<FileInfo> files)
    {
        var metadata = new BackupMetadata();
        foreach (var file in files)
        {
            if (SlotOf(file.Name) is not { } slot) continue;
            metadata.AddBackup(new BackupEntry { slotIndex = slot, fileName = file.Name, timestamp = file.CreationTime, fileSizeBytes = file.Length });
        }
        return metadata;
    }

    private static int? SlotOf(string fileName)
    {
        var rest = fileName.Split("slot_", 2);
        return rest.Length == 2 && int.TryParse(rest[1].Split('_')[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out var slot) ? slot : null;
    }

    /// <summary>The backups of a slot (or of all, below 0) that still exist, newest first.</summary>
    public static List<BackupEntry> ListAvailableBackups(int slotIndex) =>
    [
        .. LoadBackupMetadata().backups
            .Where(entry => (slotIndex < 0 || entry.slotIndex == slotIndex) && File.Exists(Path.Combine(GetBackupFolderPath(), entry.fileName)))
            .OrderByDescending(entry => entry.timestamp),
    ];

    public static BackupInfo GetBackupInfo()
    {
        var files = Files();
        if (files.Count == 0) return default;
        return new BackupInfo(files.Count, files.Sum(file => file.Length), files[0].CreationTime, files[^1].CreationTime,
            files.Select(file => SlotOf(file.Name)).OfType<int>().CountBy(slot => slot).ToDictionary());
    }

    public static bool RestoreFromBackup(string backupFileName, int targetSlotIndex)
    {
        DiskQueue.Settle();
        var source = Path.Combine(GetBackupFolderPath(), Path.GetFileName(backupFileName));
        if (!File.Exists(source))
        {
            Log.Error($"Backup file not found: {backupFileName}");
            return false;
        }
        try
        {
            // Read before anything is written: the safety copy of the present file may push this one out.
            var profile = File.ReadAllBytes(source);
            var target = SaveSlotManager.GetSlotFilePath(targetSlotIndex);
            CreateBackup(targetSlotIndex, target);
            SafeFile.Write(target, profile);
            Log.Message($"Successfully restored backup {backupFileName} to slot {targetSlotIndex}");
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"Failed to restore backup: {error.Message}");
            return false;
        }
    }
}
