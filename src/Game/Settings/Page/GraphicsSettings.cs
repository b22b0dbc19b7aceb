using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Full screen and the window's size. They are saved at once and take effect when the settings are applied.</summary>
internal static class GraphicsSettings
{
    private const float WideScreen = 16 / 9f;

    private static readonly (int Width, int Height)[] CommonSizes =
    [
        (3840, 2160), (2560, 1440), (1920, 1080), (1600, 900), (1366, 768), (1280, 720), (1024, 576), (800, 450),
    ];

    public static void Build(Node panel, float x, float y, float width)
    {
        var store = SettingsManager.Instance!;
        var toggle = SettingsControls.AddToggle(panel, "Fullscreen", "settings_fullscreen", x, y, width);
        toggle.Changed += on => store.UpdateSetting(nameof(GameSettings.Fullscreen), on, autoSave: true);

        List<(int Width, int Height)> sizes = [];
        var resolutions = SettingsControls.AddDropDown(panel, "Resolution", x, y + 44, width);
        resolutions.Changed += index =>
        {
            var (chosenWidth, chosenHeight) = sizes[index];
            store.UpdateSetting(nameof(GameSettings.ResolutionWidth), chosenWidth, autoSave: true);
            store.UpdateSetting(nameof(GameSettings.ResolutionHeight), chosenHeight, autoSave: true);
        };

        SettingsManager.Follow(toggle, settings =>
        {
            toggle.SetSilently(settings.Fullscreen);
            // The whole screen has one size.
            resolutions.Interactable = !settings.Fullscreen;
            sizes = Sizes(PresentSize(settings), Display.Sizes);
            var chosen = store.WindowWaits ? sizes.IndexOf((settings.ResolutionWidth, settings.ResolutionHeight)) : 0;
            resolutions.SetOptions(sizes.Select(size => $"{size.Width} x {size.Height}"), Math.Max(0, chosen));
        });
    }

    /// <summary>What the window measures, or will when it leaves the full screen.</summary>
    private static Vector2 PresentSize(GameSettings settings) =>
        Display.FullScreen ? Vector2.Min(new Vector2(settings.ResolutionWidth, settings.ResolutionHeight), Display.Room) : Display.Size;

    /// <summary>The present size first, then the common ones that fit, then what else the screen offers in the same proportion.</summary>
    public static List<(int Width, int Height)> Sizes(Vector2 current, IReadOnlyList<Vector2> offered)
    {
        var largest = offered.Count > 0 ? offered[^1] : current;
        var sizes = new List<(int, int)> { ((int)current.X, (int)current.Y) };
        foreach (var size in CommonSizes)
        {
            if (size.Width <= largest.X && size.Height <= largest.Y && !sizes.Contains(size)) sizes.Add(size);
        }
        foreach (var size in offered)
        {
            var own = ((int)size.X, (int)size.Y);
            if (MathF.Abs(size.X / size.Y - WideScreen) < 0.01f && !sizes.Contains(own)) sizes.Add(own);
        }
        return sizes;
    }
}
