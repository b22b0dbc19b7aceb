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
        // Whoever leaves a phone's game goes to its home screen.
        if (MobilePlatform.Active) _panel.Find("Main Menu")!.Active = false;
        var buttons = _panel.GetAllInChildren<Button>();
        const float row = PhoneButtonHeight + CourtTheme.ButtonGap;
        // In a phone that lies down there are two columns.
        var columns = TitleHeight + buttons.Count * row + Below > viewport.Safe.Height ? 2 : 1;
        var rows = (buttons.Count + columns - 1) / columns;
        var width = MathF.Min(PhoneWidth * columns, viewport.Safe.Width - 32);
        var each = (width - 40 - (columns - 1) * CourtTheme.ButtonGap) / columns;
        for (var i = 0; i < buttons.Count; i++)
        {
            buttons[i].Rect.Top(20 + i / rows * (each + CourtTheme.ButtonGap), TitleHeight + i % rows * row, each, PhoneButtonHeight);
        }
        _panel.Rect!.Place(Area.Around(viewport.Safe.Center, new Vector2(width, TitleHeight + rows * row - CourtTheme.ButtonGap + Below)));
        _panel.Find("Title")!.Rect!.Top(16, 16, width - 32, 36);
    }
}
