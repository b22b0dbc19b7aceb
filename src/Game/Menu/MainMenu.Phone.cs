using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Menu;

/// <summary>Under the logo, one column within reach of a thumb.</summary>
public sealed partial class MainMenu : IPhoneLayout
{
    /// <summary>So far right of the picture's middle stands the castle, in world units.</summary>
    private const float Castle = 3.3f;

    private const float PhoneWidth = 300, PhoneHeight = 48, PhoneGap = 12, LogoRoom = 200;

    public void LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        if (Camera.Main is { } camera) camera.Node.Position2 = new Vector2(viewport.Expanded ? 0 : Castle, 0);
        var logo = Logo.Get<Image>()!;
        // At a point for each of its pixels it fits the smallest window.
        logo.Rect.Place(Area.Around(new Vector2(safe.Center.X, safe.Max.Y - LogoRoom / 2), logo.NativeSize / Image.UnitsPerTexel));
        // Whoever leaves a phone's game goes to its home screen.
        if (MobilePlatform.Active) _home.Find("Exit")!.Active = false;

        foreach (var page in (Node[])[_home, _modes])
        {
            var buttons = page.GetAllInChildren<Button>().Where(button => button.Node.Active).ToList();
            var heights = buttons.ConvertAll(button => MathF.Max(button.Rect.Height, PhoneHeight));
            var room = safe.Height - LogoRoom;
            var top = safe.Y + MathF.Min(room - 16, room / 2 + (heights.Sum() + PhoneGap * (buttons.Count - 1)) / 2);
            for (var i = 0; i < buttons.Count; i++)
            {
                buttons[i].Rect.Place(new Area(MathF.Round(safe.Center.X - PhoneWidth / 2), MathF.Round(top - heights[i]), PhoneWidth, heights[i]));
                top -= heights[i] + PhoneGap;
            }
        }
    }

    public void LayOutWide()
    {
        if (Camera.Main is { } camera) camera.Node.Position2 = Vector2.Zero;
    }
}
