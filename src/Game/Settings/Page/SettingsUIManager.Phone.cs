using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>One column: the language, the window where there is one to change, what is heard.</summary>
public sealed partial class SettingsUIManager : IPhoneLayout
{
    private const float Row = 44, Heading = 30;

    public void LayOut(MobileViewport viewport)
    {
        var panel = Node.Find("Panel")!;
        var width = MathF.Min(400, viewport.Safe.Width - 24);
        var (inner, top) = (width - 2 * Margin, 60f);
        void Put(string name, float height, float after = 0)
        {
            if (panel.Find(name) is not { Active: true, Rect: { } rect }) return;
            rect.Top(Margin, top, inner, height);
            top += height + after;
        }

        panel.Find("Settings heading")!.Rect!.Top(12, 18, width - 24, 30);
        // A phone's game fills its screen.
        if (MobilePlatform.Active)
        {
            foreach (var name in (string[])["settings_graphics", "Fullscreen", "Resolution"]) panel.Find(name)?.Active = false;
        }
        Put("settings_language", Heading);
        Put("Language Dropdown", Row, 12);
        Put("settings_graphics", Heading);
        Put("Fullscreen", Row);
        Put("Resolution", Row, 12);
        Put("settings_audio", Heading);
        foreach (var slider in panel.GetAllInChildren<VolumeSlider>()) Put(slider.Node.Name, 60);

        top += 12;
        foreach (var name in (string[])["Apply", "Cancel", "Reset"]) Put(name, Row, CourtTheme.ButtonGap);
        panel.Rect!.Size = new Vector2(width, top + 12);
    }
}
