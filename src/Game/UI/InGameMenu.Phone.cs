using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The menu of a battle in a narrow window: the same column, with buttons for a thumb.</summary>
public sealed partial class InGameMenu : IPhoneLayout
{
    private const float PhoneWidth = 340, PhoneButtonHeight = 48;

    public void LayOut(MobileViewport viewport)
    {
        var width = MathF.Min(PhoneWidth, viewport.Safe.Width - 32);
        var top = TitleHeight;
        foreach (var button in _panel.GetAllInChildren<Button>())
        {
            button.Rect.Top(20, top, width - 40, PhoneButtonHeight);
            top += PhoneButtonHeight + CourtTheme.ButtonGap;
        }
        _panel.Rect!.Place(Area.Around(viewport.Safe.Center, new Vector2(width, top - CourtTheme.ButtonGap + Below)));
        _panel.Find("Title")!.Rect!.Top(16, 16, width - 32, 36);
    }
}
