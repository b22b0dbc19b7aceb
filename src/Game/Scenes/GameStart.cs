using Engine;
using Game.Mobile;
using Orrinvale;

namespace Game;

/// <summary>What stands for the whole run, whatever scene is open: the player's settings and devices, and messages.</summary>
public static class GameStart
{
    /// <param name="keepsWindow">Leaves the window as it was opened, whatever the settings say.</param>
    public static void Begin(bool keepsWindow = false)
    {
        LogFile.Start();
        Resources.Join("Pieces/White", "Pieces/Black", "Cards");
        GameScenes.Register();
        AnalyticsSinks.Reset();
        AnalyticsSinks.Warning = Log.Warning;
        AnalyticsSinks.Register(new EventFile());
        ConsentManager.ApplyStoredConsent();
        SettingsManager.ApplyDisplay = keepsWindow ? null : ApplyDisplay;
        var services = new Node("Services", Scenes.Persistent);
        services.Add<MobileSceneLayout>();
        services.Add<SettingsManager>();
        services.Add<GamepadInputManager>();
        services.Add<FocusManager>();
        services.Add<VirtualCursorManager>();
        services.Add<Toasts>();
        if (!DataFolder.TakesFiles()) Logging.ShowToast?.Invoke(Localization.GetString("error_nothing_kept"), 8, "error");
        Display.SetPointer(Resources.Texture("UI/Cursor").Source?.Enlarge(Math.Max(1, (int)Graphics.PixelScale)));
    }

    private static void ApplyDisplay(GameSettings settings)
    {
        Display.VSync = settings.VSync;
        if (Display.FullScreen != settings.Fullscreen) Display.FullScreen = settings.Fullscreen;
        if (!settings.Fullscreen) Display.Resize(settings.ResolutionWidth, settings.ResolutionHeight);
    }
}
