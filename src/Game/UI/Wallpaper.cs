using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>
/// A painted scene behind a page. Upright windows have a picture of their own, named "…Tall". In windows that are larger than it, its pixels
/// grow until it covers them.
/// </summary>
public sealed class Wallpaper : Component, IPhoneLayout
{
    private bool _upright;

    public required string Picture
    {
        get;
        set
        {
            field = value;
            if (Node.Exists()) Show();
        }
    }

    public static Wallpaper Lay(Node page, string name, string picture) => page.AddImage(name).Node.Add(new Wallpaper { Picture = picture });

    protected override void OnCreated() => Show();

    public void LayOut(MobileViewport viewport) => Turn(upright: !viewport.Expanded);

    public void LayOutWide() => Turn(upright: false);

    private void Turn(bool upright)
    {
        _upright = upright;
        Show();
    }

    private void Show()
    {
        var image = Node.Get<Image>()!;
        image.Sprite = Resources.Sprite(_upright ? Picture + "Tall" : Picture);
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
}
