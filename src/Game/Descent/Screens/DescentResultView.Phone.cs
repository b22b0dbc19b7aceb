using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In a narrow window the record stands below the stone.</summary>
public sealed partial class DescentResultView : IPhoneLayout
{
    private const float PhoneTop = 180, PhoneFoot = -336, PhoneButton = 48;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        var width = MathF.Min(safe.Width - 24, Column);
        var stacks = safe.Height >= PhoneTop - PhoneFoot + 2 * PhoneButton;
        var foot = PhoneFoot - (stacks ? PhoneButton + 8 : 0);
        var middle = MathF.Round(safe.Center.Y - viewport.Size.Y / 2 - (PhoneTop + foot) / 2);

        void Put(string name, float x, float y, float wide, float high) => Node.Find(name)?.Rect!.Pin(Alignment.Center, new Vector2(x, y + middle), new Vector2(wide, high));

        Put("Eyebrow", 0, 168, width, 24);
        Put("Royal emblem", 0, 80, 112, 112);
        Put("Title", 0, -50, width, 78);
        var title = Node.Find("Title")!.Get<Label>()!;
        (title.MinimumSize, title.Wraps) = (20, true);
        Put("Reason", 0, -92, width, 24);
        Put("Description", 0, -140, width, 84);
        Node.Find("Brass rule")!.Active = false;
        var third = 2 * MathF.Floor(width / 6);
        foreach (var (place, stat) in ((int, string)[])[(-1, "descent_result_rounds"), (0, "descent_result_survivors"), (1, "label_mana")])
        {
            Put(stat, place * third, -222, third, 44);
            Put(stat + " caption", place * third, -262, third - 4, 40);
            var caption = Node.Find(stat + " caption")!.Get<Label>()!;
            (caption.Wraps, caption.Alignment, caption.Margins) = (true, Alignment.Top, new Edges(0, 4, 0, 0));
        }
        var first = stacks ? width : 2 * MathF.Floor(width * 0.3f);
        Put("Replay", (first - width) / 2, PhoneFoot + PhoneButton / 2, first, PhoneButton);
        var second = stacks ? width : width - first - 8;
        Put("Main Menu", (width - second) / 2, foot + PhoneButton / 2, second, PhoneButton);
    }
}
