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
            MakingRoom(() => Copy(currentSaveFilePath, path), slotIndex);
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

    private static void Copy(string from, string to)
    {
        try
        {
            File.Copy(from, to, overwrite: true);
        }
        catch (IOException)
        {
            SafeFile.Remove(to);
            throw;
        }
    }

    /// <summary>Writes a file. When the disk is full, old logs go, then the oldest backups, one after the other: what is played now comes first.</summary>
    /// <param name="slot">The campaign that is written; below 0 it is none. Of every other one the newest backup stays: it may be all that is left of it.</param>
    internal static void MakingRoom(Action write, int slot = -1)
    {
        Queue<FileInfo>? dispensable = null;
        while (true)
        {
            try
            {
                write();
                return;
            }
            catch (IOException error) when (SafeFile.LacksRoom(error) && (dispensable ??= new(LogFile.Earlier.Concat(Dispensable(slot)))).TryDequeue(out var oldest))
            {
                Log.Warning($"The disk is full; the old file {oldest.Name} makes room.");
                SafeFile.Remove(oldest.FullName);
            }
        }
    }

    private static IEnumerable<FileInfo> Dispensable(int slot)
    {
        var files = Files();
        return files.Except(files.GroupBy(file => SlotOf(file.Name)).Where(owner => owner.Key != slot).Select(owner => owner.Last()));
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

    /// <summary>
    /// The files are the truth; the index only knows in which order they were made, whatever the clock said then. What it has missed was
    /// made last, when a full disk took the copy but not the index.
    /// </summary>
    public static BackupMetadata LoadBackupMetadata()
    {
        if (_known is var (path, time, known) && path == MetadataPath && time == File.GetLastWriteTimeUtc(path)) return known;
        var files = FilesByAge();
        var metadata = new BackupMetadata();
        foreach (var entry in ReadIndex())
        {
            var place = files.FindIndex(file => file.Name == entry?.fileName);
            if (place < 0) continue;
            entry.fileSizeBytes = files[place].Length;
            metadata.AddBackup(entry);
            files.RemoveAt(place);
        }
        metadata.backups.AddRange(IndexOf(files).backups);
        return metadata;
    }

    private static List<BackupEntry> ReadIndex()
    {
        try
        {
            return File.Exists(MetadataPath) ? JsonConvert.DeserializeObject<BackupMetadata>(File.ReadAllText(MetadataPath))?.backups ?? [] : [];
        }
        catch (Exception error)
        {
            Log.Warning($"Failed to load backup metadata: {error.Message}");
            return [];
        }
    }

    private static List<FileInfo> FilesByAge() =>
        Directory.Exists(GetBackupFolderPath()) ? [.. new DirectoryInfo(GetBackupFolderPath()).GetFiles(BackupFiles).OrderBy(file => file.CreationTime)] : [];

    /// <summary>Oldest first.</summary>
    private static List<FileInfo> Files()
    {
        var places = new Dictionary<string, int>();
        foreach (var entry in LoadBackupMetadata().backups) places[entry.fileName] = places.Count;
        return [.. FilesByAge().OrderBy(file => places.GetValueOrDefault(file.Name, int.MaxValue))];
    }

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
            .Reverse(),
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
            SaveFiles.Forget(target);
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
