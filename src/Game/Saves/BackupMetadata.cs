using System.Globalization;

namespace Game;

/// <summary>The index of the backups, as it is stored beside them.</summary>
public sealed class BackupMetadata
{
    public List<BackupEntry> backups = [];

    public void AddBackup(BackupEntry entry) => backups.Add(entry);

    public void RemoveNonExistentBackups(ICollection<string> existingFileNames) => backups.RemoveAll(entry => !existingFileNames.Contains(entry.fileName));

    public long GetTotalSize() => backups.Sum(entry => entry.fileSizeBytes);

    public List<BackupEntry> GetBackupsForSlot(int slotIndex) => backups.FindAll(entry => entry.slotIndex == slotIndex);
}

/// <summary>One backup of a slot.</summary>
public sealed class BackupEntry
{
    private const string Format = "yyyy-MM-dd HH:mm:ss";

    public int slotIndex;
    public string fileName = "";
    public string timestampString = "";
    public long fileSizeBytes;

    [Newtonsoft.Json.JsonIgnore]
    public DateTime timestamp
    {
        get => DateTime.TryParse(timestampString, CultureInfo.InvariantCulture, out var time) ? time : DateTime.MinValue;
        set => timestampString = value.ToString(Format, CultureInfo.InvariantCulture);
    }

    public string GetSizeString() => fileSizeBytes switch
    {
        < 1024 => $"{fileSizeBytes} B",
        < 1048576 => string.Format(CultureInfo.InvariantCulture, "{0:F1} KB", fileSizeBytes / 1024f),
        _ => string.Format(CultureInfo.InvariantCulture, "{0:F2} MB", fileSizeBytes / 1048576f),
    };

    public TimeSpan GetAge() => DateTime.Now - timestamp;

    public string GetAgeString() => GetAge() switch
    {
        { TotalDays: >= 1 } age => $"{(int)age.TotalDays} day(s) ago",
        { TotalHours: >= 1 } age => $"{(int)age.TotalHours} hour(s) ago",
        { TotalMinutes: >= 1 } age => $"{(int)age.TotalMinutes} minute(s) ago",
        _ => "Just now",
    };

    public override string ToString() => $"Slot {slotIndex}: {fileName} ({GetSizeString()}, {GetAgeString()})";
}

/// <summary>All backups at a glance.</summary>
public readonly record struct BackupInfo(int totalBackups, long totalSizeBytes, DateTime oldestBackup, DateTime newestBackup, Dictionary<int, int>? backupsBySlot)
{
    public string GetSizeInMB() => string.Format(CultureInfo.InvariantCulture, "{0:F2} MB", totalSizeBytes / 1048576f);

    public override string ToString() => string.Format(CultureInfo.InvariantCulture,
        "Backups: {0}, Size: {1}, Oldest: {2:yyyy-MM-dd HH:mm}, Newest: {3:yyyy-MM-dd HH:mm}", totalBackups, GetSizeInMB(), oldestBackup, newestBackup);
}
