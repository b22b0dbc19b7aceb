using System.Numerics;

namespace Engine;

/// <summary>The renderer: keeps what is to be drawn and draws it once a frame, in a window, into memory or not at all.</summary>
public static class Graphics
{
    /// <summary>The window's size in pixels.</summary>
    public static Vector2 WindowSize { get; internal set; } = new(1280, 720);

    /// <summary>How many window pixels one art pixel takes: 2 at 1280×720.</summary>
    public static int PixelScale => Math.Max(1, (int)Math.Min(WindowSize.X / 640, WindowSize.Y / 360));

    public static Vector2 WorldViewSize => WindowSize / PixelScale / Sprite.ArtPixelsPerUnit;

    internal static Vector2 ScreenToWorld(Camera camera, Vector2 pixel)
    {
        var share = new Vector2(pixel.X / WindowSize.X - 0.5f, 0.5f - pixel.Y / WindowSize.Y);
        return camera.Node.Position2 + share * camera.ViewSize;
    }

    internal static Vector2 WorldToScreen(Camera camera, Vector2 point)
    {
        var share = (point - camera.Node.Position2) / camera.ViewSize;
        return new Vector2((share.X + 0.5f) * WindowSize.X, (0.5f - share.Y) * WindowSize.Y);
    }

    /// <summary>What the window shows, as a picture.</summary>
    public static Bitmap Screenshot() => new((int)WindowSize.X, (int)WindowSize.Y);

    internal static void Add(Drawing drawing) { }
    internal static void Remove(Drawing drawing) { }
    internal static void Add(Camera camera) { }
    internal static void Remove(Camera camera) { }
    internal static void DrawNow(Camera camera) { }
    internal static Bitmap ReadBack(RenderTexture texture) => new(texture.Width, texture.Height);
    internal static void Forget(RenderTexture texture) { }

    /// <summary>Cameras, passes, then the canvases above them.</summary>
    internal static void DrawFrame() { }

    internal static void Reset() { }
}
