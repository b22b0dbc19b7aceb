using Engine;

namespace Game;

/// <summary>The game's log by level. What reaches the engine's log on the main thread also goes into the player's log file.</summary>
public static class Logging
{
    /// <summary>Shows a short message on the screen; the interface sets it.</summary>
    public static Action<string>? ShowToast { get; set; }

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
            ShowError(message);
        }
        catch (Exception failure)
        {
            Log.Error(failure, "Showing an error failed");
        }
    }

    public static void ShowError(string message) => ShowToast?.Invoke(message);
}
