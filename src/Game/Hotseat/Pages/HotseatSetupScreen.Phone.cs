using Engine;

namespace Game.Hotseat;

public sealed partial class HotseatSetupScreen
{
    protected override float Arrange(float width, float height)
    {
        var y = ArrangeTitle(width);
        foreach (var (label, options) in _choices)
        {
            label.Rect.Top(0, y - 4, width, 28);
            y += 26;
            // In twos, so that every word fits.
            var each = 2 * MathF.Floor((width - CourtTheme.ButtonGap) / 4);
            for (var i = 0; i < options.Length; i++)
            {
                options[i].Rect.Top(i % 2 * (width - each), y + i / 2 * (PhoneButton + CourtTheme.ButtonGap), each, PhoneButton);
            }
            y += (options.Length + 1) / 2 * (PhoneButton + CourtTheme.ButtonGap) + 8;
        }
        y += Gap / 2;
        Sheet.Find("Begin")!.Rect!.Top(0, y, width, PhoneButton);
        y += PhoneButton + Gap;
        var half = 2 * MathF.Floor((width - Gap) / 4);
        Sheet.Find("How to play")!.Rect!.Top(0, y, half, PhoneButton);
        Sheet.Find("Back")!.Rect!.Top(width - half, y, half, PhoneButton);
        return y + PhoneButton;
    }
}
