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

    private const float PhoneWidth = 300, PhoneGap = 8, LogoRoom = 200, LowLogoRoom = 96, LowDetail = 8;

    private MeshGraphic? _veil;

    public void LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        LayVeil(fromLeft: viewport.Lies);
        // In a low window the tower would reach into the logo.
        var sinks = viewport.Expanded ? 0 : MathF.Max(0, Tower - (viewport.Size.Y / 2 - LogoFoot));
        if (Camera.Main is { } camera) camera.Node.Position2 = new Vector2(viewport.Expanded ? 0 : Castle, MathF.Ceiling(sinks / Image.UnitsPerTexel) / Sprite.ArtPixelsPerUnit);
        var logo = Logo.Get<Image>()!;
        // In a phone that lies down the castle stands beside them.
        var (middle, above) = viewport.Lies ? (safe.X + 0.28f * safe.Width, LowLogoRoom) : (safe.Center.X, LogoRoom);
        // At a point for each of its pixels it fits the smallest window.
        logo.Rect.Place(Area.Around(new Vector2(middle, safe.Max.Y - above / 2), logo.NativeSize / Image.UnitsPerTexel));
        // Whoever leaves a phone's game goes to its home screen.
        if (MobilePlatform.Active) _home.Find("Exit")!.Active = false;

        foreach (var page in (Node[])[_home, _modes])
        {
            var buttons = page.GetAllInChildren<Button>().Where(button => button.Node.Active).ToList();
            var heights = buttons.ConvertAll(button => HeightOf(button, first: button == buttons[0], viewport.Lies));
            var room = safe.Height - above;
            var margin = viewport.Lies ? 8 : 16;
            // The smallest phones have no room for it all when they lie down.
            var gap = Math.Clamp(MathF.Floor((room - margin - 4 - heights.Sum()) / (buttons.Count - 1)), 2, PhoneGap);
            var top = safe.Y + MathF.Min(room - margin, room / 2 + (heights.Sum() + gap * (buttons.Count - 1)) / 2);
            for (var i = 0; i < buttons.Count; i++)
            {
                buttons[i].Rect.Place(new Area(MathF.Round(middle - PhoneWidth / 2), MathF.Round(top - heights[i]), PhoneWidth, heights[i]));
                top -= heights[i] + gap;
            }
        }
    }

    private static float HeightOf(Button button, bool first, bool low)
    {
        var height = first ? PrimaryHeight : Height;
        if (button.Node.Find("Detail")?.Get<Label>() is not { Enabled: true } detail) return height;
        // In a low window the second line moves up to the first.
        var (foot, more) = low ? (4, LowDetail) : (8, DetailHeight);
        detail.Rect.AnchoredPosition = new Vector2(0, foot);
        button.Node.GetInChildren<Label>(inactive: true)!.Margins = low ? new Edges(12, 0, 12, DetailHeight) : new Edges(12, 4, 12, 4 + DetailHeight);
        return height + more;
    }

    public void LayOutWide()
    {
        if (Camera.Main is { } camera) camera.Node.Position2 = Vector2.Zero;
        _veil?.Node.Active = false;
    }

    /// <summary>A little dusk, so that the moon and the castle stand back behind the buttons.</summary>
    private void LayVeil(bool fromLeft)
    {
        if (_veil == null)
        {
            // The logo shines before it.
            _veil = Logo.Parent!.AddRect("Castle light veil").Node.Add(new MeshGraphic { Color = Color.Hex("130F1A"), TakesHits = false });
            _veil.Node.SiblingIndex = 0;
        }
        _veil.Node.Active = true;
        _veil.Filling = fromLeft ? FillFromLeft : FillFromEdges;
        _veil.MarkDirty();
    }

    private static void FillFromEdges(Mesh mesh, Area area) =>
        FillVeil(mesh, area, (_, up) => 0.08f + 0.38f * MathF.Pow(2 * MathF.Abs(up - 0.5f), 1.5f));

    private static void FillFromLeft(Mesh mesh, Area area) =>
        FillVeil(mesh, area, (across, _) => 0.72f * (1 - Ease.SmoothStep(MathF.Min(across / 0.64f, 1))));

    private static void FillVeil(Mesh mesh, Area area, Func<float, float, float> strength)
    {
        const int cells = 12;
        for (var i = 0; i <= cells; i++)
        {
            for (var j = 0; j <= cells; j++)
            {
                var (across, up) = (j / (float)cells, i / (float)cells);
                var corner = mesh.Add(area.Min + area.Size * new Vector2(across, up), default, new Color32(255, 255, 255, (byte)(255 * strength(across, up))));
                if (i == 0 || j == 0) continue;
                mesh.Triangle(corner - cells - 2, corner - 1, corner - cells - 1);
                mesh.Triangle(corner - cells - 1, corner - 1, corner);
            }
        }
    }
}
