using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>A painted scene behind a page. In windows that are larger than it, its pixels grow until it covers them.</summary>
public sealed class Wallpaper : Component
{
    public static Image Lay(Node page, string name, string picture)
    {
        var image = page.AddImage(name, Resources.Sprite(picture));
        image.Rect.Pin(Alignment.Center, size: image.NativeSize);
        image.Node.Add<Wallpaper>();
        return image;
    }

    protected override void OnUpdate()
    {
        if (Canvas.Of(Node) is not { } canvas) return;
        var share = canvas.Node.Rect!.Size / Node.Rect!.Size;
        Enlarge(Node, MathF.Max(share.X, share.Y));
    }

    /// <summary>Enlarges a picture at least so much, each art pixel by a whole number of the window's, and never makes it smaller.</summary>
    public static void Enlarge(Node picture, float atLeast)
    {
        var pixel = Image.UnitsPerTexel * (Canvas.Of(picture)?.PixelsPerUnit ?? 1);
        var scale = new Vector2(MathF.Max(1, MathF.Ceiling(atLeast * pixel - 0.05f) / pixel));
        if (picture.LocalScale != scale) picture.LocalScale = scale;
    }
}
