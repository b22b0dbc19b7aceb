using System.Collections.Concurrent;
using Engine;

namespace Game;

/// <summary>
/// The player's saves as the game finds them: on the disk, or in memory when no disk takes them. What is held there is written again
/// with the next save, and once more at the program's end.
/// </summary>
public static class SaveFiles
{
    private static readonly ConcurrentDictionary<string, Held> Unsaved = [];

    static SaveFiles() => Host.Ended += Unsaved.Clear;

    private sealed record Held(string Text, Action Write);

    /// <summary>The text that no disk has taken yet.</summary>
    public static string? Waiting(string path)
    {
        DiskQueue.Settle();
        return Unsaved.GetValueOrDefault(path)?.Text;
    }

    public static bool Exists(string path) => Waiting(path) != null || File.Exists(path);

    public static string Read(string path) => Waiting(path) ?? File.ReadAllText(path);

    /// <summary>Throws when the disk does not take the text, and holds it from then on.</summary>
    /// <param name="write">How it is written, now and later; <see cref="SafeFile.Write(string, string, bool)"/> if nothing else is said.</param>
    public static void Write(string path, string text, Action? write = null)
    {
        write ??= () => SafeFile.Write(path, text);
        try
        {
            write();
        }
        catch
        {
            Unsaved[path] = new Held(text, write);
            throw;
        }
        Unsaved.TryRemove(path, out _);
    }

    /// <summary>
    /// Saves while the game goes on. Trouble with the disk never stops it: the player hears of it, and the next save tries again.
    /// </summary>
    public static async Task WriteInPassing(string path, string text, string title, bool keepBackup = false)
    {
        try
        {
            await DiskQueue.Run(path, () => Write(path, text, () => SaveBackupManager.MakingRoom(() => SafeFile.Write(path, text, keepBackup))));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not save {title}: {error.Message}");
            Logging.ShowError(Localization.GetString("error_save_failed"));
        }
    }

    public static void Delete(string path)
    {
        DiskQueue.Settle();
        if (File.Exists(path)) File.Delete(path);
        Forget(path);
    }

    /// <summary>For whoever has put something else in the place of the file. False when nothing waited.</summary>
    internal static bool Forget(string path) => Unsaved.TryRemove(path, out _);

    /// <summary>Somebody may have made room since; at the program's end this is the last chance.</summary>
    internal static void WriteWhatWaits()
    {
        DiskQueue.Settle();
        foreach (var (path, held) in Unsaved)
        {
            try
            {
                Write(path, held.Text, held.Write);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"'{path}' found no room until the end: {error.Message}");
            }
        }
    }
}
