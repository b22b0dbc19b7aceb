using System.Diagnostics;
using Engine;

namespace Game;

/// <summary>The game's log by level. What the main thread logs also goes into the player's <see cref="LogFile"/>.</summary>
[StackTraceHidden]
public static class Logging
{
    static Logging() => Host.Ended += () => ShowToast = null;

    /// <summary>Shows a text on the screen for so many seconds (0: as short as possible), with an icon by name or none. The interface sets it.</summary>
    public static Action<string, float, string?>? ShowToast { get; set; }

    /// <summary>The milestones of a match and its screens.</summary>
    public static void Lifecycle(string message) => Log.Message($"[Lifecycle] {message}");

    /// <summary>Details, in development builds only.</summary>
    public static void Info(string message)
    {
        if (Config.buildType == Config.BuildType.Dev) Log.Message(message);
    }

    public static void Test(string message)
    {
        if (Cheats.underTest) Log.Message($"[TEST] {message}");
    }

    public static void Error(Exception error) => Log.Error(error);

    public static void Error(string message) => Log.Error(message);

    /// <summary>An error that the player must hear of. It never fails itself.</summary>
    public static void GameBreakingError(string message, Exception? error = null)
    {
        try
        {
            if (error != null) Log.Error(error);
            Log.Error(message);
            if (Host.OnMainThread) ShowError(message);
        }
        catch (Exception failure)
        {
            Log.Error(failure, "Showing an error failed");
        }
    }

    public static void ShowError(string message) => ShowToast?.Invoke(message, 3, "error");

    public static void Toast(string message) => ShowToast?.Invoke(message, 0, null);
}
