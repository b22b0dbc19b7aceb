using System.Globalization;
using Engine;

namespace Game.Replay;

/// <summary>Where films lie until the player keeps them.</summary>
public static class ReelExport
{
    public static string Folder => DataFolder.Combine("Replays");

    /// <summary>A path that no file has yet.</summary>
    public static string NewPath(string extension)
    {
        Directory.CreateDirectory(Folder);
        var stem = "velmora-" + DateTime.Now.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture);
        var path = Path.Combine(Folder, stem + extension);
        for (var n = 2; File.Exists(path); n++) path = Path.Combine(Folder, $"{stem}-{n}{extension}");
        return path;
    }

    /// <summary>Removes what lies there; a file that is still in use stays.</summary>
    public static void Clear()
    {
        if (!Directory.Exists(Folder)) return;
        foreach (var file in Directory.GetFiles(Folder))
        {
            try { File.Delete(file); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        }
    }
}
