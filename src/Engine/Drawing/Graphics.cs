using System.Diagnostics;
using System.Numerics;
using Engine.Platform;

namespace Engine;

/// <summary>The renderer: keeps what is to be drawn and draws it once a frame, in a window, into memory or not at all.</summary>
public static partial class Graphics
{
    private static readonly DrawingOrder Order = new();
    private static readonly List<Camera> Cameras = [];
    private static readonly Batch Batch = new();
    private static readonly Painter Painter = new(Batch);
    private static Window? _window;
    private static RenderTexture? _screen;

    /// <summary>How many pixels of the picture one art pixel of the world takes: 2 at 1280×720. Setting 0 leaves it to the picture's size again.</summary>
    public static int PixelScale
    {
        get => field > 0 ? field : WholeScaleOf(WindowSize);
        set
        {
            if (field == value) return;
            field = value;
            Pointer.ShowCursor();
        }
    }

    /// <summary>Turns the finished picture clockwise about the middle of the window, for players who sit opposite each other. The pointer follows.</summary>
    public static float PictureAngle { get; set; }

    /// <summary>How much of the world fits into the window.</summary>
    public static Vector2 WorldViewSize => WindowSize / PixelScale / Sprite.ArtPixelsPerUnit;

    /// <summary>0: only the full-screen passes that a rule needs, and half the particles. 1: all passes. 2: everything.</summary>
    public static int Quality { get; set; } = 2;

    /// <summary>Leaves frames undrawn while time goes on, for whoever only wants the last one.</summary>
    public static bool Skipped { get; set; }

    /// <summary>False where the game runs without any picture.</summary>
    public static bool Draws => _window != null;

    /// <summary>What the graphics card calls itself.</summary>
    public static string CardName => _window?.Gpu.Name ?? "none";

    /// <summary>How many calls to the graphics card the last frame took.</summary>
    public static int Calls { get; private set; }

    /// <summary>How long the last frame's drawing spent in the driver; with software rendering that is nearly all of it.</summary>
    public static double CardMilliseconds => _window == null ? 0 : _window.Gpu.Busy * 1000.0 / Stopwatch.Frequency;

    internal static Window? Window => _window;

    internal static void Open(HostOptions options)
    {
        Close();
        Show(new Vector2(options.Width, options.Height));
        if (options.View == View.None) return;
        _window = Window.Open(options);
        if (_window.IsVisible) Show(_window.Size);
    }

    internal static void Close()
    {
        foreach (var picture in (ReadOnlySpan<RenderTexture?>)[_screen, _world, _passed, _whole]) picture?.Dispose();
        (_screen, _world, _passed, _whole) = (null, null, null, null);
        _window?.Dispose();
        _window = null;
    }

    internal static void Reset()
    {
        Order.Clear();
        Cameras.Clear();
        (Quality, Skipped, PictureAngle, PixelScale, Framing) = (2, false, 0, 0, null);
    }

    internal static void Add(Drawing drawing)
    {
        if (Draws) Order.Add(drawing);
    }

    internal static void Add(Camera camera)
    {
        var at = Cameras.Count;
        while (at > 0 && Cameras[at - 1].Order > camera.Order) at--;
        Cameras.Insert(at, camera);
    }

    internal static void Remove(Camera camera) => Cameras.Remove(camera);

    internal static Vector2 ScreenToWorld(Camera camera, Vector2 pixel)
    {
        var view = FrameOf(camera, Vector2.Zero, out var pixels);
        var place = new Vector2(pixel.X / WindowSize.X, 1 - pixel.Y / WindowSize.Y) * pixels;
        return Matrix3x2.Invert(view.ToPixels, out var inverse) ? Vector2.Transform(place, inverse) : Vector2.Zero;
    }

    internal static Vector2 WorldToScreen(Camera camera, Vector2 point)
    {
        var view = FrameOf(camera, Vector2.Zero, out var pixels);
        var share = Vector2.Transform(point, view.ToPixels) / pixels;
        return new Vector2(share.X * WindowSize.X, (1 - share.Y) * WindowSize.Y);
    }

    /// <summary>What the window shows, as a picture; an empty one where nothing is drawn.</summary>
    public static Bitmap Screenshot()
    {
        var (width, height) = ((int)ShownSize.X, (int)ShownSize.Y);
        if (_window == null) return new Bitmap(width, height);
        DrawPicture(Screen(_window.Gpu));
        return ReadBack(_screen!);
    }

    /// <summary>What stands for the window where there is none, or where its picture is asked for.</summary>
    private static Surface Screen(Gpu gpu)
    {
        var (width, height) = ((int)ShownSize.X, (int)ShownSize.Y);
        if (_screen?.Width != width || _screen.Height != height)
        {
            _screen?.Dispose();
            _screen = new RenderTexture(width, height, "screen");
        }
        return gpu.SurfaceOf(_screen);
    }

    internal static Bitmap ReadBack(RenderTexture texture)
    {
        var bitmap = new Bitmap(texture.Width, texture.Height);
        if (_window != null) _window.Gpu.Read(_window.Gpu.SurfaceOf(texture), bitmap);
        return bitmap;
    }

    internal static PictureRequest ReadBackLater(RenderTexture texture, Bitmap into) =>
        new(into, _window?.Gpu.ReadLater(_window.Gpu.SurfaceOf(texture)));

    internal static void Forget(RenderTexture texture) => _window?.Gpu.Forget(texture);

    /// <summary>Paints into a picture as canvases do into the window, for what is shown as a texture later.</summary>
    public static void Paint(RenderTexture target, Action<Painter> paint, Color? clear = null)
    {
        if (_window == null) return;
        var batch = new Batch();
        paint(new Painter(batch) { Size = new Vector2(target.Width, target.Height) });
        var surface = _window.Gpu.SurfaceOf(target);
        _window.Gpu.Begin(surface, clear ?? Color.Clear);
        _window.Gpu.Draw(batch, surface, Matrix3x2.Identity);
        _window.Gpu.Straighten(target);
    }

    /// <summary>Cameras, passes, then the canvases above them.</summary>
    internal static void DrawFrame()
    {
        if (_window == null || Skipped) return;
        _window.Gpu.Busy = 0;
        if (_window.IsVisible)
        {
            DrawPicture(new Surface(0, (int)ShownSize.X, (int)ShownSize.Y));
            _window.Present();
        }
        else
        {
            DrawPicture(Screen(_window.Gpu));
        }
        _window.Gpu.Finish();
    }
}
