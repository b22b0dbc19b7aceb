using System.Numerics;
using Engine.Platform;

namespace Engine;

/// <summary>The picture that is drawn, and the window that shows all of it.</summary>
public static partial class Graphics
{
    /// <summary>What every window shows at least, in art pixels.</summary>
    private static readonly Vector2 Page = new(640, 360);

    /// <summary>Up to this much larger than a whole scale, a window shows more instead of a finer picture that is shown smaller.</summary>
    private const float Spare = 1.07f;

    private static RenderTexture? _whole;

    /// <summary>
    /// The picture's size in pixels, in which everything over the window is placed, the pointer too. The window itself
    /// (<see cref="Display.Size"/>) may have fewer: see <see cref="InWholePixels"/>.
    /// </summary>
    public static Vector2 WindowSize { get; private set; } = new(1280, 720);

    /// <summary>The window's own size in pixels.</summary>
    internal static Vector2 ShownSize { get; private set; } = new(1280, 720);

    /// <summary>The picture for windows in which the game has another layout; null where it leaves that to the usual rule.</summary>
    public static Func<Vector2, Vector2?>? Framing
    {
        get;
        set
        {
            field = value;
            Show(ShownSize);
        }
    }

    internal static void Show(Vector2 window)
    {
        ShownSize = window;
        WindowSize = Framing?.Invoke(window) ?? InWholePixels(window, ScaleOf(window));
    }

    /// <summary>How many pixels an art pixel would take if the page filled a picture of that size.</summary>
    private static float ScaleOf(Vector2 picture) => MathF.Min(picture.X / Page.X, picture.Y / Page.Y);

    /// <summary>The same as a whole number, for the world and for canvases.</summary>
    internal static int WholeScaleOf(Vector2 picture) => Math.Max(1, (int)(ScaleOf(picture) + 0.001f));

    /// <summary>
    /// The size of the picture for a window in which a layout would have a scale that is not whole: the next whole scale, which the window
    /// then shows a little smaller. Where the scale is hardly above a whole one, the window's own size.
    /// </summary>
    public static Vector2 InWholePixels(Vector2 window, float scale)
    {
        var whole = MathF.Floor(scale);
        if (whole > 0 && scale <= whole * Spare) return window;
        // An even number of art pixels, so that the middle lies between two; the longer side takes what is left over.
        var (pair, picture) = (2 * (whole + 1), window * (whole + 1) / scale);
        float More(float side) => MathF.Ceiling(side / pair - 0.01f) * pair;
        float Less(float side) => MathF.Floor(side / pair + 0.01f) * pair;
        return window.X < window.Y ? new Vector2(Less(picture.X), More(picture.Y)) : new Vector2(More(picture.X), Less(picture.Y));
    }

    private static void DrawPicture(Surface window)
    {
        if (PictureAngle == 0 && WindowSize == ShownSize)
        {
            DrawScreen(window);
            return;
        }
        var (width, height) = ((int)WindowSize.X, (int)WindowSize.Y);
        if (_whole?.Width != width || _whole.Height != height)
        {
            _whole?.Dispose();
            _whole = new RenderTexture(width, height, "picture");
        }
        var gpu = _window!.Gpu;
        DrawScreen(gpu.SurfaceOf(_whole));
        gpu.Reduce(_whole, window, Matrix3x2.CreateRotation(-PictureAngle * MathF.PI / 180, ShownSize / 2));
    }

    /// <summary>The place in the picture of a pixel that the player sees in the window; both from the top left.</summary>
    internal static Vector2 Unturn(Vector2 pixel)
    {
        var place = pixel * WindowSize / ShownSize;
        return PictureAngle == 0 ? place : Vector2.Transform(place, Matrix3x2.CreateRotation(-PictureAngle * MathF.PI / 180, WindowSize / 2));
    }
}
