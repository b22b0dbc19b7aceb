using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>One column.</summary>
public sealed partial class SettingsUIManager : IPhoneLayout
{
    /// <summary>Rows stand so much closer where a low window has to show those of a desktop, too.</summary>
    private const float Closer = 4;

    public void LayOut(MobileViewport viewport)
    {
        if (LayOut(viewport, closer: 0) > viewport.Safe.Height) LayOut(viewport, Closer);
    }

    /// <summary>Returns the panel's height.</summary>
    private float LayOut(MobileViewport viewport, float closer)
    {
        var panel = Node.Find("Panel")!;
        var width = MathF.Min(400, viewport.Safe.Width - 24);
        panel.Find("Settings heading")!.Rect!.Top(12, 18 - closer, width - 24, 30);
        var (inside, top) = (width - 2 * Margin, Place(_ => true, Margin, 60 - 2 * closer, width - 2 * Margin, closer) + 12);
        panel.Find("Apply")!.Rect!.Top(Margin, top, inside, 44);
        top += 44 + CourtTheme.ButtonGap;
        var half = (inside - CourtTheme.ButtonGap) / 2;
        panel.Find("Cancel")!.Rect!.Top(Margin, top, closer > 0 ? half : inside, 44);
        if (closer == 0) top += 44 + CourtTheme.ButtonGap;
        panel.Find("Reset")!.Rect!.Top(closer > 0 ? Margin + half + CourtTheme.ButtonGap : Margin, top, closer > 0 ? half : inside, 44);
        panel.Rect!.Size = new Vector2(width, top + 44 + CourtTheme.ButtonGap + 12 - 2 * closer);
        return panel.Rect.Height;
    }
}
