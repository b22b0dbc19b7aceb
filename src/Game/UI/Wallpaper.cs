using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>A painted scene that covers the window behind a page: where the window is larger, the picture's pixels grow.</summary>
public sealed class Wallpaper : TurningPicture
{
    public static Wallpaper Lay(Node page, string name, string picture) => page.AddImage(name).Node.Add(new Wallpaper { Picture = picture });

    protected override void OnCreated() => Show();

    protected override void Show()
    {
        var image = Node.Get<Image>()!;
        image.Sprite = Sprite;
        image.Rect.Pin(Alignment.Center, size: image.NativeSize);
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

    /// <summary>How far a room's picture can follow what stands in it. In the tallest windows it begins at the ceiling and ends behind what lies at the foot.</summary>
    public static float RiseOf(Image room, float height, float wanted)
    {
        var spare = (room.NativeSize.Y - height) / 2;
        return spare < 0 ? -spare : Math.Clamp(wanted, -spare, spare);
    }
}
