using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>In a narrow window it lies below the board, over the hand that nobody plays any more.</summary>
public sealed partial class HotseatVersusVerdict : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var panel = Node.Find("Verdict")!;
        var hand = viewport.Hand;
        var width = MathF.Min(hand.Width, 360);
        var height = MathF.Min(Height, hand.Max.Y - viewport.Safe.Y - 8);
        var top = MathF.Min(hand.Max.Y, viewport.Safe.Y + height + 16);
        panel.Rect!.Place(new Area(MathF.Round(hand.Center.X - width / 2), top - height, width, height));
        // What is missing is taken from the room around the title.
        panel.Find("Title")!.Rect!.Top(16, 16 - (Height - height) / 2, width - 32, 64);
        panel.Find("Reason")!.Rect!.Top(16, 84 - (Height - height), width - 32, 76);
        panel.Find("Hint")!.Rect!.Top(16, height - 36, width - 32, 24);
    }
}
