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
        var sizes = Sizes(Graphics.WindowSize, Display.Sizes);
        var toggle = SettingsControls.AddToggle(panel, "Fullscreen", "settings_fullscreen", x, y, width);
        toggle.SetSilently(store.Settings.Fullscreen);
        toggle.Changed += on => store.UpdateSetting(nameof(GameSettings.Fullscreen), on, autoSave: true);
        void Follow(GameSettings settings) => toggle.SetSilently(settings.Fullscreen);
        SettingsManager.OnSettingsChanged += Follow;
        toggle.Scope.Token.Register(() => SettingsManager.OnSettingsChanged -= Follow);

        var resolutions = SettingsControls.AddDropDown(panel, "Resolution", x, y + 44, width);
        resolutions.SetOptions(sizes.Select(size => $"{size.Width} x {size.Height}"));
        resolutions.Changed += index =>
        {
            store.UpdateSetting(nameof(GameSettings.ResolutionWidth), sizes[index].Width, autoSave: true);
            store.UpdateSetting(nameof(GameSettings.ResolutionHeight), sizes[index].Height, autoSave: true);
        };
    }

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
