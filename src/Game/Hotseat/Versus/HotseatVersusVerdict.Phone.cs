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
        var top = MathF.Min(hand.Max.Y, viewport.Safe.Y + Height + 16);
        panel.Rect!.Place(new Area(MathF.Round(hand.Center.X - width / 2), top - Height, width, Height));
        foreach (var line in panel.Children)
        {
            if (line.Get<Label>() is { } label) label.Rect.Size = label.Rect.Size with { X = width - 32 };
        }
    }
}
