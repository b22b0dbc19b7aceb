using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Menu;

/// <summary>Under the logo, one column within reach of a thumb.</summary>
public sealed partial class MainMenu : IPhoneLayout
{
    /// <summary>So far right of the picture's middle stands the castle, in world units.</summary>
    private const float Castle = 3.3f;

    /// <summary>How far the tower's cross reaches above the picture's middle, and the logo down from the window's upper edge, in points.</summary>
    private const float Tower = 212, LogoFoot = 146;

    private const float PhoneWidth = 300, PhoneHeight = 48, PhoneGap = 12, LogoRoom = 200, LowLogoRoom = 96;

    public void LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        // In a low window the tower would reach into the logo.
        var sinks = viewport.Expanded ? 0 : MathF.Max(0, Tower - (viewport.Size.Y / 2 - LogoFoot));
        if (Camera.Main is { } camera) camera.Node.Position2 = new Vector2(viewport.Expanded ? 0 : Castle, MathF.Ceiling(sinks / Image.UnitsPerTexel) / Sprite.ArtPixelsPerUnit);
        var logo = Logo.Get<Image>()!;
        // In a phone that lies down the castle stands beside them.
        var (middle, above, gap) = viewport.Lies ? (safe.X + 0.28f * safe.Width, LowLogoRoom, PhoneGap - 4) : (safe.Center.X, LogoRoom, PhoneGap);
        // At a point for each of its pixels it fits the smallest window.
        logo.Rect.Place(Area.Around(new Vector2(middle, safe.Max.Y - above / 2), logo.NativeSize / Image.UnitsPerTexel));
        // Whoever leaves a phone's game goes to its home screen.
        if (MobilePlatform.Active) _home.Find("Exit")!.Active = false;

        foreach (var page in (Node[])[_home, _modes])
        {
            var buttons = page.GetAllInChildren<Button>().Where(button => button.Node.Active).ToList();
            var heights = buttons.ConvertAll(button => MathF.Max(button.Rect.Height, PhoneHeight));
            var room = safe.Height - above;
            var top = safe.Y + MathF.Min(room - (viewport.Lies ? 8 : 16), room / 2 + (heights.Sum() + gap * (buttons.Count - 1)) / 2);
            for (var i = 0; i < buttons.Count; i++)
            {
                buttons[i].Rect.Place(new Area(MathF.Round(middle - PhoneWidth / 2), MathF.Round(top - heights[i]), PhoneWidth, heights[i]));
                top -= heights[i] + gap;
            }
        }
    }

    public void LayOutWide()
    {
        if (Camera.Main is { } camera) camera.Node.Position2 = Vector2.Zero;
    }
}
