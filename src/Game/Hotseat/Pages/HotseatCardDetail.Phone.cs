using Engine;

namespace Game.Hotseat;

public partial class HotseatCardDetail
{
    /// <summary>Name and price beside the picture, what it does below both.</summary>
    protected override float Arrange(float width, float height)
    {
        const float beside = 162;
        Sheet.Find("Place")!.Rect!.Top(0, 0, 146, 192);
        Title.Rect.Width = width - beside;
        Title.FitHeading();
        var name = Write(Sheet, "Name", beside, 4, width - beside);
        Sheet.Find("Mana amount")?.Rect!.Top(beside, name + 16, 80, 32);
        var asks = Sheet.Find("Reason") != null;
        if (Lies(width))
        {
            Sheet.Find("Mana amount")?.Rect!.Top(0, 200, 80, 32);
            Sheet.Find("Description")!.Get<Label>()!.MinimumSize = 14;
            var end = MathF.Max(200, Write(Sheet, "Description", beside, name + 8, width - beside, height - name - PhoneButton - 60));
            if (asks) Sheet.Find("Reason")!.Rect!.Top(beside, end, width - beside, 28);
            end += 36;
            var half = MathF.Floor((width - beside - Gap) / 2);
            Sheet.Find("Buy")?.Rect!.Top(beside, end, half, PhoneButton);
            Sheet.Find("Back")!.Rect!.Top(width - half, end, half, PhoneButton);
            return end + PhoneButton;
        }
        Sheet.Find("Description")!.Get<Label>()!.MinimumSize = 14;
        var y = Write(Sheet, "Description", 0, 204, width, height - 208 - PhoneButton - 24 - (asks ? 36 : 0)) + 8;
        if (asks)
        {
            Sheet.Find("Reason")!.Rect!.Top(0, y, width, 28);
            y += 36;
            return Pair(Sheet, "Buy", "Back", y + 8, width);
        }
        Sheet.Find("Back")!.Rect!.Top(0, y + 8, width, PhoneButton);
        return y + 8 + PhoneButton;
    }

    protected override void ArrangeWide() => Title.FitHeading();

    private Label Title => Sheet.Find("Name")!.Get<Label>()!;
}
