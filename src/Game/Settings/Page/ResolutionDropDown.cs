using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>The window's size. It is saved at once, like the full screen, and takes effect when the settings are applied.</summary>
internal static class ResolutionDropDown
{
    private const float WideScreen = 16 / 9f;

    private static readonly (int Width, int Height)[] CommonSizes =
    [
        (3840, 2160), (2560, 1440), (1920, 1080), (1600, 900), (1366, 768), (1280, 720), (1024, 576), (800, 450),
    ];

    public static void Fill(DropDown dropDown)
    {
        var store = SettingsManager.Instance!;
        List<(int Width, int Height)> sizes = [];
        dropDown.Changed += index =>
        {
            var (width, height) = sizes[index];
            store.UpdateSetting(nameof(GameSettings.ResolutionWidth), width, autoSave: true);
            store.UpdateSetting(nameof(GameSettings.ResolutionHeight), height, autoSave: true);
        };
        SettingsManager.Follow(dropDown, Refresh);
        dropDown.Node.Add(new SizeWatch(() => Refresh(SettingsHelper.Current)));

        void Refresh(GameSettings settings)
        {
            // The whole screen has one size.
            dropDown.Interactable = !settings.Fullscreen;
            sizes = Sizes(PresentSize(settings), Display.Sizes);
            var chosen = store.WindowWaits ? sizes.IndexOf((settings.ResolutionWidth, settings.ResolutionHeight)) : 0;
            dropDown.SetOptions(sizes.Select(size => $"{size.Width} x {size.Height}"), Math.Max(0, chosen));
        }
    }

    /// <summary>The player may drag the window's edge while the page is open.</summary>
    private sealed class SizeWatch(Action changed) : Component
    {
        private Vector2 _size = Display.Size;

        protected override void OnUpdate()
        {
            if (_size == Display.Size) return;
            _size = Display.Size;
            changed();
        }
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
