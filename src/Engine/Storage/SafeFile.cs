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
        using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        if (keepBackup && File.Exists(path)) File.Replace(temporary, path, path + BackupEnding);
        else File.Move(temporary, path, overwrite: true);
    }

    /// <summary>Puts an unreadable file out of the way, with the time in its name, so that nothing writes over it.</summary>
    public static string? SetAside(string path)
    {
        if (!File.Exists(path)) return null;
        var stamp = DateTime.Now.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture);
        var aside = $"{path}.unreadable-{stamp}";
        for (var i = 2; File.Exists(aside); i++) aside = $"{path}.unreadable-{stamp}-{i}";
        try
        {
            File.Move(path, aside);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{path}' cannot be read, nor set aside: {error.Message}");
            return null;
        }
        Log.Warning($"'{path}' cannot be read and was set aside as '{Path.GetFileName(aside)}'.");
        return aside;
    }
}
