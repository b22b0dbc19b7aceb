using Engine;

namespace Game.Hotseat;

public partial class HotseatCardDetail
{
    /// <summary>Name and price beside the picture, what it does below both.</summary>
    protected override float Arrange(float width, float height)
    {
        const float beside = 162;
        Sheet.Find("Physical card")!.Rect!.Top(0, 0, 146, 192);
        var name = Write(Sheet, "Name", beside, 4, width - beside);
        Sheet.Find("Mana amount")?.Rect!.Top(beside, name + 16, 80, 32);
        var asks = Sheet.Find("Reason") != null;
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
}
