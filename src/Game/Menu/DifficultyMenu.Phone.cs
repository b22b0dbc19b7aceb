using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Menu;

/// <summary>One card below the other.</summary>
public sealed partial class DifficultyMenu : IPhoneLayout
{
    private const float PhoneCardHeight = 200;

    public void LayOut(MobileViewport viewport)
    {
        var width = MathF.Min(CardWidth + 40, viewport.Safe.Width - 24);
        var panel = Node.Find("Panel")!;
        panel.Rect!.Size = new Vector2(width, 2 * PhoneCardHeight + CourtTheme.ButtonGap + 150);
        panel.Find("Label")!.Rect!.Top(12, 22, width - 24, 40);
        panel.Find("Label")!.Get<Label>()!.FitHeading();
        var top = 72f;
        foreach (var name in (string[])["Royalty", "Nobility"])
        {
            var card = panel.Find(name)!;
            card.Rect!.Top(14, top, width - 28, PhoneCardHeight);
            card.Find("Title")!.Rect!.Width = width - 28 - 76;
            card.Find("Points")!.Rect!.Top(18, 60, width - 28 - 36, PhoneCardHeight - 72);
            card.Find("Select")!.Active = false;
            top += PhoneCardHeight + CourtTheme.ButtonGap;
        }
    }

    public void LayOutWide() => Node.Find("Panel/Label")!.Get<Label>()!.FitHeading();
}
