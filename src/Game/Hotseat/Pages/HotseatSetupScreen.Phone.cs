using Engine;

namespace Game.Hotseat;

public sealed partial class HotseatSetupScreen
{
    protected override float Arrange(float width, float height)
    {
        var top = ArrangeTitle(width);
        var (y, left, column) = (top, 0f, Lies(width) ? width / 2 - Gap : width);
        var lowest = 0f;
        foreach (var (label, options) in _choices)
        {
            label.Rect.Top(left, y - 4, column, 28);
            y += 26;
            // In twos, so that every word fits.
            var each = 2 * MathF.Floor((column - CourtTheme.ButtonGap) / 4);
            for (var i = 0; i < options.Length; i++)
            {
                options[i].Rect.Top(left + i % 2 * (column - each), y + i / 2 * (PhoneButton + CourtTheme.ButtonGap), each, PhoneButton);
            }
            y += (options.Length + 1) / 2 * (PhoneButton + CourtTheme.ButtonGap) + 8;
            lowest = MathF.Max(lowest, y);
            // The first choice has most answers.
            if (Lies(width) && left == 0) (left, y) = (width - column, top);
        }
        y = lowest + Gap / 2;
        if (Lies(width))
        {
            var third = MathF.Floor((width - 2 * Gap) / 3);
            foreach (var (name, place) in (ReadOnlySpan<(string, int)>)[("Begin", 0), ("How to play", 1), ("Back", 2)]) Sheet.Find(name)!.Rect!.Top(place * (third + Gap), y, third, PhoneButton);
            return y + PhoneButton;
        }
        Sheet.Find("Begin")!.Rect!.Top(0, y, width, PhoneButton);
        y += PhoneButton + Gap;
        var half = 2 * MathF.Floor((width - Gap) / 4);
        Sheet.Find("How to play")!.Rect!.Top(0, y, half, PhoneButton);
        Sheet.Find("Back")!.Rect!.Top(width - half, y, half, PhoneButton);
        return y + PhoneButton;
    }
}
