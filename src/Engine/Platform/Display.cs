using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The player's screen and window. Without a window every wish is kept and nothing happens.</summary>
public static unsafe class Display
{
    private static bool _fullScreen;
    private static bool _vsync = true;
    private static SDL_Cursor* _cursor;

    /// <summary>Frames a second; 0 leaves the pace to the screen.</summary>
    public static int TargetRate { get; set; }

    public static bool FullScreen
    {
        get => Window?.FullScreen ?? _fullScreen;
        set
        {
            _fullScreen = value;
            if (Window is { } window) window.FullScreen = value;
        }
    }

    /// <summary>Waits for the screen's own pace, so that pictures don't tear.</summary>
    public static bool VSync
    {
        get => Window?.VSync ?? _vsync;
        set
        {
            _vsync = value;
            if (Window is { } window && window.VSync != value) window.VSync = value;
        }
    }

    /// <summary>What the screen offers, small to large; nothing when it does not tell.</summary>
    public static IReadOnlyList<Vector2> Sizes => Window?.ScreenSizes ?? [];

    public static void Raise() => Window?.Raise();

    /// <summary>What the window measures, in pixels, also when no frame has been drawn since it changed.</summary>
    public static Vector2 Size => Window?.Size ?? Graphics.ShownSize;

    /// <summary>A window that would not fit the screen becomes as large as it can.</summary>
    public static void Resize(int width, int height)
    {
        if (Window is { } window) window.Resize(width, height);
        else Graphics.Show(new Vector2(width, height));
    }

    /// <summary>How large a window can be on this screen, in pixels. Without one, as large as the run was opened.</summary>
    public static Vector2 Room => Window?.Room ?? (Host.Current is { Options: var opened } ? new Vector2(opened.Width, opened.Height) : Graphics.ShownSize);

    /// <summary>Dots an inch, as far as the system knows.</summary>
    public static float Density => 96 * (Window == null ? 1 : SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()) is > 0 and var scale ? scale : 1);

    public static bool ShowsPointer
    {
        get;
        set
        {
            field = value;
            if (Window == null) return;
            if (value) SDL_ShowCursor();
            else SDL_HideCursor();
        }
    } = true;

    /// <summary>A picture for the pointer, already at the size in which it shall be seen; null brings back the system's.</summary>
    public static void SetPointer(Bitmap? picture, int hotX = 0, int hotY = 0)
    {
        if (Window == null) return;
        var old = _cursor;
        _cursor = null;
        if (picture != null)
        {
            fixed (Color32* pixels = picture.Pixels)
            {
                var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)pixels, picture.Width * 4);
                _cursor = SDL_CreateColorCursor(surface, hotX, hotY);
                SDL_DestroySurface(surface);
            }
        }
        SDL_SetCursor(_cursor != null ? _cursor : SDL_GetDefaultCursor());
        if (old != null) SDL_DestroyCursor(old);
    }

    /// <summary>Whether keys write text now; a field that takes a name switches it on while it has the focus.</summary>
    public static bool TakesText
    {
        set
        {
            if (Window is { } window) window.TakesText = value;
        }
    }

    /// <summary>Opens a web address outside the game. False when the system knows no way.</summary>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto")) return false;
        return Window != null && SDL_OpenURL(uri.AbsoluteUri);
    }

    /// <summary>Opens a folder of the player's in the system's file viewer.</summary>
    public static bool OpenFolder(string folder) => Window != null && Directory.Exists(folder) && SDL_OpenURL(new Uri(Path.GetFullPath(folder)).AbsoluteUri);

    private static Platform.Window? Window => Graphics.Window is { IsVisible: true } window ? window : null;
}
