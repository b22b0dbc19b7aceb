using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>One column.</summary>
public sealed partial class SettingsUIManager : IPhoneLayout
{
    public void LayOut(MobileViewport viewport)
    {
        var panel = Node.Find("Panel")!;
        var width = MathF.Min(400, viewport.Safe.Width - 24);
        panel.Find("Settings heading")!.Rect!.Top(12, 18, width - 24, 30);
        var top = Place(_ => true, Margin, 60, width - 2 * Margin) + 12;
        foreach (var name in (string[])["Apply", "Cancel", "Reset"])
        {
            panel.Find(name)!.Rect!.Top(Margin, top, width - 2 * Margin, 44);
            top += 44 + CourtTheme.ButtonGap;
        }
        panel.Rect!.Size = new Vector2(width, top + 12);
    }
}
