using Engine;
using Game.Mobile;
using Orrinvale;

namespace Game;

/// <summary>What stands for the whole run, whatever scene is open: the player's settings and devices, and messages.</summary>
public static class GameStart
{
    /// <param name="keepsWindow">Leaves the window as it was opened until the player chooses another one.</param>
    public static void Begin(bool keepsWindow = false)
    {
        LogFile.Start();
        Log.Message($"Velmora {VersionLabel.Text}");
        Resources.Join("Pieces/White", "Pieces/Black", "Cards");
        GameScenes.Register();
        Host.Quitting += SaveFiles.WriteWhatWaits;
        AnalyticsSinks.Reset();
        AnalyticsSinks.Warning = Log.Warning;
        AnalyticsSinks.Register(new EventFile());
        ConsentManager.ApplyStoredConsent();
        MobileVersionHint.CountLaunch();
        SettingsManager.ApplyWindow = keepsWindow ? null : ApplyWindow;
        var services = new Node("Services", Scenes.Persistent);
        services.Add<MobileSceneLayout>();
        services.Add<SettingsManager>();
        SettingsManager.ApplyWindow = ApplyWindow;
        services.Add<GamepadInputManager>();
        services.Add<FocusManager>();
        services.Add<VirtualCursorManager>();
        services.Add<Toasts>();
        services.Add<FeedbackEmailer>();
        if (!DataFolder.TakesFiles()) Logging.ShowToast?.Invoke(Localization.GetString("error_nothing_kept"), 8, "error");
        Pointer.Cursor = Resources.Sprite("UI/Cursor");
    }

    private static void ApplyWindow(GameSettings settings)
    {
        if (MobilePlatform.Active) return;
        Display.FullScreen = settings.Fullscreen;
        if (!settings.Fullscreen) Display.Resize(settings.ResolutionWidth, settings.ResolutionHeight);
    }
}
