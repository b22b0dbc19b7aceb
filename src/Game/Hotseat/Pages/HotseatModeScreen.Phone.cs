namespace Game.Hotseat;

public sealed partial class HotseatModeScreen
{
    protected override float Arrange(float width, float height)
    {
        var y = ArrangeTitle(width);
        foreach (var option in Sheet.Children)
        {
            if (option.Find("Detail") == null) continue;
            option.Find("Label")!.Rect!.Top(20, 14, width - 40, 28);
            var end = Write(option, "Detail", 20, 42, width - 40) + 12;
            option.Rect!.Top(0, y, width, end);
            y += end + Gap;
        }
        Sheet.Find("Back")!.Rect!.Top(0, y, width, PhoneButton);
        return y + PhoneButton;
    }
}
