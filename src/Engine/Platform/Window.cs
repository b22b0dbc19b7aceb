using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Platform;

/// <summary>The machine lacks something that the game cannot do without; the message is for the player.</summary>
public sealed class PlatformException(string message) : Exception(message);

/// <summary>The window with its graphics card; offscreen it is a hidden one that only lends the card.</summary>
public sealed unsafe class Window : IDisposable
{
    private const string NoOpenGl =
        "Velmora needs a graphics driver with OpenGL 3.3, and this machine offers none. Update the graphics driver; on Debian and Ubuntu: apt install libegl1 libgl1 libgl1-mesa-dri.";

    // Made once and lent to every run after the other: a new one costs as much as a hundred frames.
    private static Window? _offscreen;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;

    private Window(HostOptions options, int width, int height, bool visible)
    {
        if (!visible) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)) throw new PlatformException($"No window can be opened: {SDL_GetError()}.");
        X11Errors.Survive();
        // A window that was closed before has left its farewell.
        SDL_FlushEvent((uint)SDL_EventType.SDL_EVENT_QUIT);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | (visible ? SDL_WindowFlags.SDL_WINDOW_RESIZABLE : SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        _window = SDL_CreateWindow(options.Title, width, height, flags);
        if (_window != null) _context = SDL_GL_CreateContext(_window);
        if (_context == null)
        {
            Log.Warning($"OpenGL 3.3: {SDL_GetError()}");
            if (_window != null) SDL_DestroyWindow(_window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            throw new PlatformException(NoOpenGl);
        }
        Gpu = new Gpu();
        IsVisible = visible;
        if (!visible) return;
        SDL_SetWindowMinimumSize(_window, options.Smallest.Width, options.Smallest.Height);
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
        VSync = true;
        Resize(width, height);
    }

    internal static Window Open(HostOptions options)
    {
        if (options.View == View.Window) return new Window(options, options.Width, options.Height, visible: true);
        if (_offscreen == null) return _offscreen = new Window(options, 64, 64, visible: false);
        if (!SDL_GL_MakeCurrent(_offscreen._window, _offscreen._context)) throw new PlatformException($"The graphics card cannot be used from this thread: {SDL_GetError()}");
        return _offscreen;
    }

    internal Gpu Gpu { get; }

    public bool IsVisible { get; }

    /// <summary>In pixels, which may be finer than the window system's points.</summary>
    public Vector2 Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(_window, &width, &height);
            return new Vector2(Math.Max(width, 1), Math.Max(height, 1));
        }
    }

    public float Density => SDL_GetWindowPixelDensity(_window) is > 0 and var density ? density : 1;

    public bool IsMinimized => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Pictures a second that the screen shows.</summary>
    public double RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
            return mode != null && mode->refresh_rate >= 30 ? mode->refresh_rate : 60;
        }
    }

    public bool VSync
    {
        get;
        set => field = SDL_GL_SetSwapInterval(value ? 1 : 0) && value;
    }

    public bool FullScreen
    {
        get => (SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            if (FullScreen == value) return;
            SDL_SetWindowFullscreen(_window, value);
            // A window that is still on its way takes no other size.
            SDL_SyncWindow(_window);
        }
    }

    /// <summary>Takes that size in pixels, or as much of it as the screen has room for, and the middle of the screen.</summary>
    public void Resize(int width, int height)
    {
        if ((SDL_GetWindowFlags(_window) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0) SDL_RestoreWindow(_window);
        var free = FreeArea;
        var (wide, high) = (Math.Min((int)(width / Density), free.w), Math.Min((int)(height / Density), free.h));
        SDL_SetWindowSize(_window, wide, high);
        SDL_SetWindowPosition(_window, free.x + (free.w - wide) / 2, free.y + (free.h - high) / 2);
        SDL_SyncWindow(_window);
    }

    /// <summary>The largest size in pixels whose frame still lies on the screen.</summary>
    public Vector2 Room => new Vector2(FreeArea.w, FreeArea.h) * Density;

    /// <summary>What the system's own bars, and this window's frame, leave free; in the window system's points.</summary>
    private SDL_Rect FreeArea
    {
        get
        {
            SDL_Rect free;
            int top, left, bottom, right;
            if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(_window), &free)) return new SDL_Rect { w = (int)(Size.X / Density), h = (int)(Size.Y / Density) };
            if (!SDL_GetWindowBordersSize(_window, &top, &left, &bottom, &right)) top = left = bottom = right = 0;
            return new SDL_Rect { x = free.x + left, y = free.y + top, w = free.w - left - right, h = free.h - top - bottom };
        }
    }

    /// <summary>Sizes in pixels that the screen can show as a whole, small to large.</summary>
    public IReadOnlyList<Vector2> ScreenSizes
    {
        get
        {
            var sizes = new SortedSet<(int Width, int Height)>();
            int count;
            var modes = SDL_GetFullscreenDisplayModes(SDL_GetDisplayForWindow(_window), &count);
            if (modes == null) return [];
            for (var i = 0; i < count; i++) sizes.Add(((int)(modes[i]->w * modes[i]->pixel_density), (int)(modes[i]->h * modes[i]->pixel_density)));
            SDL_free(modes);
            return [.. sizes.Select(size => new Vector2(size.Width, size.Height))];
        }
    }

    /// <summary>Whether keys write text, as in a field that takes a name.</summary>
    public bool TakesText
    {
        set
        {
            if (value) SDL_StartTextInput(_window);
            else SDL_StopTextInput(_window);
        }
    }

    /// <summary>Brings the window before all others, also out of the task bar.</summary>
    public void Raise()
    {
        if (IsMinimized) SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    /// <summary>A message box, for when the game's own interface cannot be shown.</summary>
    public static void Tell(string title, string message) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);

    public void Pump() => Events.Pump(Size, Density);

    public void Present() => SDL_GL_SwapWindow(_window);

    public void Dispose()
    {
        SDL_GL_MakeCurrent(_window, null);
        if (!IsVisible) return;
        SDL_GL_MakeCurrent(_window, _context);
        Gpu.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD | SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
