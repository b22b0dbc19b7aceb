using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Menu;

public sealed partial class SaveSlotMenu : IPhoneLayout
{
    private const float PhoneSlotHeight = 120;

    public void LayOut(MobileViewport viewport)
    {
        var width = MathF.Min(Width + 48, viewport.Safe.Width - 24);
        var panel = Node.Find("Panel")!;
        panel.Rect!.Size = new Vector2(width, 80 + _slots.Count * (PhoneSlotHeight + CourtTheme.ButtonGap) + 70);
        panel.Find("Court heading")!.Rect!.Top(16, 22, width - 32, 40);
        panel.Find("Court heading")!.GetInChildren<Label>()!.FitHeading();
        for (var i = 0; i < _slots.Count; i++)
        {
            _slots[i].Node.Rect!.Top(16, 80 + i * (PhoneSlotHeight + CourtTheme.ButtonGap), width - 32, PhoneSlotHeight);
            _slots[i].PutDateBelow();
        }
    }
}
