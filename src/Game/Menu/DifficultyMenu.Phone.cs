using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Menu;

/// <summary>One card below the other; side by side in a phone that lies down.</summary>
public sealed partial class DifficultyMenu : IPhoneLayout
{
    private const float Heading = 72, Foot = 70;

    public void LayOut(MobileViewport viewport)
    {
        var columns = viewport.Lies ? 2 : 1;
        var width = MathF.Min(columns * CardWidth + 40, viewport.Safe.Width - 24);
        var each = MathF.Floor((width - 28 - (columns - 1) * CourtTheme.ButtonGap) / columns);
        var height = Math.Clamp((viewport.Safe.Height - 24 - Heading - Foot) * columns / 2 - CourtTheme.ButtonGap, 200, 220);
        var panel = Node.Find("Panel")!;
        panel.Rect!.Size = new Vector2(width, Heading + 2 / columns * (height + CourtTheme.ButtonGap) + Foot);
        panel.Find("Label")!.Rect!.Top(12, 22, width - 24, 40);
        panel.Find("Label")!.Get<Label>()!.FitHeading();
        var place = new Vector2(14, Heading);
        foreach (var name in (string[])["Royalty", "Nobility"])
        {
            var card = panel.Find(name)!;
            card.Rect!.Top(place.X, place.Y, each, height);
            card.Find("Title")!.Rect!.Width = each - 76;
            card.Find("Points")!.Rect!.Top(18, 60, each - 36, height - 72);
            card.Find("Select")!.Active = false;
            place += columns > 1 ? new Vector2(each + CourtTheme.ButtonGap, 0) : new Vector2(0, height + CourtTheme.ButtonGap);
        }
    }

    public void LayOutWide() => Node.Find("Panel/Label")!.Get<Label>()!.FitHeading();
}
