using Engine;

namespace Game.Hotseat;

public sealed partial class HotseatModeScreen
{
    protected override float Arrange(float width, float most)
    {
        var y = ArrangeTitle(width);
        var options = Options;
        var columns = Lies(width) ? options.Count : 1;
        var each = MathF.Floor((width - (columns - 1) * Gap) / columns);
        var heights = options.ConvertAll(option =>
        {
            option.Find("Label")!.Rect!.Top(20, 14, each - 40, 28);
            option.Find("Label")!.Get<Label>()!.FitHeading();
            return Write(option, "Detail", 20, 42, each - 40) + 12;
        });
        for (var i = 0; i < options.Count; i++)
        {
            var height = columns > 1 ? heights.Max() : heights[i];
            options[i].Rect!.Top(i % columns * (each + Gap), y, each, height);
            if (i % columns == columns - 1) y += height + Gap;
        }
        Sheet.Find("Back")!.Rect!.Top(0, y, width, PhoneButton);
        return y + PhoneButton;
    }

    protected override void ArrangeWide() => Options.ForEach(option => option.Find("Label")!.Get<Label>()!.FitHeading());

    private List<Node> Options => [.. Sheet.Children.Where(option => option.Find("Detail") != null)];
}
