using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>One column; two in a phone that lies down, as in a wide window.</summary>
public sealed partial class SettingsUIManager : IPhoneLayout
{
    public void LayOut(MobileViewport viewport)
    {
        var panel = Node.Find("Panel")!;
        var columns = viewport.Lies ? 2 : 1;
        var width = MathF.Min(400 * columns, viewport.Safe.Width - 24);
        var each = MathF.Floor((width - (columns + 1) * Margin) / columns);
        panel.Find("Settings heading")!.Rect!.Top(12, 18, width - 24, 30);
        var top = Place(section => columns == 1 || !section.Right, Margin, 60, each) + 12;
        var end = columns == 1 ? 0 : Place(section => section.Right, each + 2 * Margin, 60, each);
        foreach (var name in (string[])["Apply", "Cancel", "Reset"])
        {
            panel.Find(name)!.Rect!.Top(Margin, top, each, 44);
            top += 44 + CourtTheme.ButtonGap;
        }
        panel.Rect!.Size = new Vector2(width, MathF.Max(top, end) + 12);
    }
}
