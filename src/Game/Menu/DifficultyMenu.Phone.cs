using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Menu;

/// <summary>One card below the other.</summary>
public sealed partial class DifficultyMenu : IPhoneLayout
{
    private const float Heading = 72, Foot = 70;

    public void LayOut(MobileViewport viewport)
    {
        var width = MathF.Min(CardWidth + 40, viewport.Safe.Width - 24);
        var height = Math.Clamp((viewport.Safe.Height - 24 - Heading - Foot) / 2 - CourtTheme.ButtonGap, 200, 220);
        var panel = Node.Find("Panel")!;
        panel.Rect!.Size = new Vector2(width, Heading + 2 * (height + CourtTheme.ButtonGap) + Foot);
        panel.Find("Label")!.Rect!.Top(12, 22, width - 24, 40);
        panel.Find("Label")!.Get<Label>()!.FitHeading();
        var top = Heading;
        foreach (var name in (string[])["Royalty", "Nobility"])
        {
            var card = panel.Find(name)!;
            card.Rect!.Top(14, top, width - 28, height);
            card.Find("Title")!.Rect!.Width = width - 28 - 76;
            card.Find("Points")!.Rect!.Top(18, 60, width - 28 - 36, height - 72);
            card.Find("Select")!.Active = false;
            top += height + CourtTheme.ButtonGap;
        }
    }

    public void LayOutWide() => Node.Find("Panel/Label")!.Get<Label>()!.FitHeading();
}
