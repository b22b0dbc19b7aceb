using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Engine;

namespace Game.UI;

/// <summary>
/// Shift+Ctrl+E, or Shift+Cmd+E on a Mac, in any scene: gathers the newest logs in a folder on the desktop, and begins a mail about them.
/// </summary>
public sealed class FeedbackEmailer : Component
{
    /// <summary>Where players write to, for the makers to fill in. While it is empty, the folder with the logs opens and no mail begins.</summary>
    public const string EMAIL_ADDRESS = "";

    private const string EMAIL_SUBJECT = "Velmora - Feedback";
    private const int MAX_LOG_FILES_TO_ATTACH = 3;
    private const float MessageSeconds = 10;

    private bool _gathers;

    protected override void OnEnabled() => Input.Happened += Notice;

    protected override void OnDisabled() => Input.Happened -= Notice;

    private void Notice(InputEvent happened)
    {
        if (happened is not { Kind: InputKind.KeyDown, Key: Key.E, Repeat: false } || _gathers) return;
        if (Input.IsHeld(Key.Shift) && Input.IsHeld(OperatingSystem.IsMacOS() ? Key.Command : Key.Control)) OpenEmailWithLogs().Forget();
    }

    private async Task OpenEmailWithLogs()
    {
        _gathers = true;
        try
        {
            Log.Message($"=== Feedback: {Place()} ===");
            var folder = await Task.Run(() => CopyLogs(DesktopFolder) ?? LogFile.Folder);
            Display.OpenFolder(folder);
            if (Mail(EMAIL_ADDRESS, folder) is { } mail) Display.OpenAddress(mail);
            // Nobody can tell whether the system has found a program for either.
            Logging.ShowToast?.Invoke(string.Format(Localization.GetString(EMAIL_ADDRESS.Length > 0 ? "feedback_logs_mail" : "feedback_logs"), folder, EMAIL_ADDRESS), MessageSeconds, null);
        }
        finally
        {
            _gathers = false;
        }
    }

    /// <summary>What opens the player's mail program with a draft; null without an address.</summary>
    public static string? Mail(string address, string folder) =>
        address.Length == 0 ? null : $"mailto:{address}?subject={Uri.EscapeDataString(EMAIL_SUBJECT)}&body={Uri.EscapeDataString(Body(folder))}";

    /// <summary>On the desktop, or in the player's own folder where there is none.</summary>
    public static string LogsFolder(string desktop, string home) => Path.Combine(
        Directory.Exists(desktop) ? desktop : home, string.Format(CultureInfo.InvariantCulture, "Velmora_Logs_{0:yyyyMMdd_HHmmss}", DateTime.Now));

    private static string DesktopFolder => LogsFolder(
        Environment.GetFolderPath(Environment.SpecialFolder.DesktopDirectory), Environment.GetFolderPath(Environment.SpecialFolder.UserProfile));

    /// <summary>Copies the newest logs into a new folder with a word of explanation. Null when there are none, or the folder takes none.</summary>
    public static string? CopyLogs(string folder)
    {
        try
        {
            LogFile.Flush();
            var logs = new DirectoryInfo(LogFile.Folder).GetFiles("log_*.txt").OrderByDescending(file => file.LastWriteTimeUtc).Take(MAX_LOG_FILES_TO_ATTACH).ToList();
            if (logs.Count == 0 || !Path.IsPathRooted(folder)) return null;
            Directory.CreateDirectory(folder);
            foreach (var log in logs) log.CopyTo(Path.Combine(folder, log.Name), overwrite: true);
            File.WriteAllText(Path.Combine(folder, "README.txt"), string.Format(CultureInfo.InvariantCulture, """
                Velmora - Log Files
                Generated: {0:yyyy-MM-dd HH:mm:ss}

                These log files tell what the game did, and what went wrong.
                Please attach this entire folder when you report a problem{1}.

                """, DateTime.Now, EMAIL_ADDRESS.Length > 0 ? " to " + EMAIL_ADDRESS : ""));
            return folder;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The logs cannot be copied: {error.Message}");
            return null;
        }
    }

    private static string Body(string folder)
    {
        var body = new StringBuilder("Hello,\n\nI'm experiencing an issue with Velmora:\n\n[Please describe your issue here]\n\n---System Information---\n");
        body.Append(CultureInfo.InvariantCulture, $"System: {RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}\n");
        body.Append(CultureInfo.InvariantCulture, $"Device: {Machine.Model}\nGraphics: {Graphics.CardName}\n");
        body.Append(CultureInfo.InvariantCulture, $"Memory: {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1_000_000} MB\n");
        body.Append(CultureInfo.InvariantCulture, $"Game Version: {VersionLabel.Text}\nCurrent Time: {DateTime.Now:yyyy-MM-dd HH:mm:ss}\n{Place()}\n");
        return body.Append(CultureInfo.InvariantCulture, $"\nIMPORTANT: Please attach the log files from:\n{folder}\n\nThank you!").ToString();
    }

    private static string Place()
    {
        if (GameController.instance.OrNull()?.GetCurrentProfileState() is not { } profile) return "Outside a game";
        return string.Create(CultureInfo.InvariantCulture, $"Current Round: {profile.currentRoundId}, Cards in Deck: {profile.deck.Count}, Stored Mana: {profile.storedMana}");
    }
}
