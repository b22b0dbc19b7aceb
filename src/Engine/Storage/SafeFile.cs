using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// The one way in which files are written: into a temporary file, flushed to the disk, then put in place in one step. Whoever is
/// killed on the way leaves the old file or the new one, never half of either.
/// </summary>
public static class SafeFile
{
    public const string TemporaryEnding = ".tmp";
    public const string BackupEnding = ".bak";

    public static void Write(string path, string text, bool keepBackup = false) => Write(path, new UTF8Encoding(false).GetBytes(text), keepBackup);

    public static void Write(string path, ReadOnlySpan<byte> bytes, bool keepBackup = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var temporary = path + TemporaryEnding;
        try
        {
            Fill(temporary, FileMode.Create, bytes);
        }
        catch (IOException)
        {
            // Half a file helps nobody, and a full disk needs the room.
            Remove(temporary);
            throw;
        }
        if (keepBackup && File.Exists(path)) File.Replace(temporary, path, path + BackupEnding);
        else File.Move(temporary, path, overwrite: true);
    }

    /// <summary>Straight into the file, for a folder that takes no new ones. Whoever is killed here needs a copy of what stood there.</summary>
    public static void WriteOver(string path, string text) => Fill(path, FileMode.Open, new UTF8Encoding(false).GetBytes(text));

    private static void Fill(string path, FileMode mode, ReadOnlySpan<byte> bytes)
    {
        using var file = new FileStream(path, mode, FileAccess.Write, FileShare.None, bufferSize: 0);
        file.Write(bytes);
        file.SetLength(bytes.Length);
        file.Flush(flushToDisk: true);
    }

    /// <summary>Whether a write failed for want of room, on the disk or in what a user may fill of it.</summary>
    public static bool LacksRoom(Exception error) => error is IOException && (error.HResult & 0xFFFF) is 28 or 122 or 0x27 or 0x70;

    /// <summary>Deletes a file that nobody needs, if that is possible.</summary>
    public static void Remove(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"'{path}' cannot be deleted: {error.Message}");
        }
    }

    /// <summary>Puts an unreadable file out of the way, with the time in its name, so that nothing writes over it.</summary>
    public static string? SetAside(string path) => Aside(path, "unreadable", File.Move);

    /// <summary>Keeps a copy of a file that is about to be changed in a way that may not please everybody.</summary>
    public static string? CopyAside(string path) => Aside(path, "before", File.Copy);

    private static string? Aside(string path, string why, Action<string, string> put)
    {
        if (!File.Exists(path)) return null;
        var stamp = DateTime.Now.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture);
        var aside = $"{path}.{why}-{stamp}";
        for (var i = 2; File.Exists(aside); i++) aside = $"{path}.{why}-{stamp}-{i}";
        try
        {
            put(path, aside);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{path}' cannot be put aside: {error.Message}");
            return null;
        }
        Log.Warning($"'{path}' was put aside as '{Path.GetFileName(aside)}'.");
        return aside;
    }
}
