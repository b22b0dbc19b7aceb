/*
 * Rearranges the finished result page for a phone by finding its nodes by name and pinning them
 * anew, so it can run only after OnCreated has made them, and the names must match. It goes from
 * emblem and title through the words of a defeat to the figures and buttons. Upright, all of it
 * shares one column; lying down, the verdict takes the left half and the record the right.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In a narrow window the record stands below the stone; beside it in a phone that lies down.</summary>
public sealed partial class DescentResultView : IPhoneLayout
{
    private const float PhoneTop = 180, PhoneFoot = -336, PhoneButton = 48, WordsTop = -12, WordsGap = 6, TitleHeight = 48;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        var lies = viewport.Lies;
        var width = MathF.Min(safe.Width / (lies ? 2 : 1) - 24, Column);
        // Upright, stacked buttons need 180 + 336 + 2 * 48 = 612 units of height; with less they
        // share a row.
        var stacks = lies || safe.Height >= PhoneTop - PhoneFoot + 2 * PhoneButton;
        // A victory needs no words below its title.
        var record = lies ? 230 : Won ? 90 : 0;
        var foot = PhoneFoot + record - (stacks ? PhoneButton + 8 : 0);
        // Centres the block between PhoneTop and foot in the safe area; lying down, its span
        // counts as 180 to -180.
        var middle = MathF.Round(safe.Center.Y - viewport.Size.Y / 2 - (PhoneTop + (lies ? -PhoneTop : foot)) / 2);
        var aside = lies ? -MathF.Round(safe.Width / 4) : 0;

        // Reads aside at each call, so flipping its sign further down sends all later nodes to the
        // other half.
        void Put(string name, float x, float y, float wide, float high) => Node.Find(name)?.Rect!.Pin(Alignment.Center, new Vector2(x + aside, y + middle), new Vector2(wide, high));

        Put("Eyebrow", 0, 168, width, 24);
        Put("Royal emblem", 0, 80, 112, 112);
        Put("Title", 0, WordsTop - TitleHeight / 2, width, TitleHeight);
        var title = Node.Find("Title")!.Get<Label>()!;
        title.ShrinkBeforeWrapping();
        var below = WordsTop - TitleHeight + middle;
        foreach (var name in (string[])["Reason", "Description"])
        {
            // A victory has neither label.
            if (Node.Find(name)?.Get<Label>() is not { } words) continue;
            (words.Wraps, words.FontSize) = (true, 20);
            var top = below;
            below = words.StandBelow(top, width, aside) - WordsGap;
            // Only lying down can the words run past the safe area's lower edge; they are then set
            // again from the same top at size 14.
            if (!lies || below > safe.Y - viewport.Size.Y / 2) continue;
            words.FontSize = 14;
            below = words.StandBelow(top, width, aside) - WordsGap;
        }
        Node.Find("Brass rule")!.Active = false;
        aside = -aside;
        var third = 2 * MathF.Floor(width / 6);
        foreach (var (place, stat) in ((int, string)[])[(-1, "descent_result_rounds"), (0, "descent_result_survivors"), (1, "label_mana")])
        {
            Put(stat, place * third, record - 222, third, 44);
            Put(stat + " caption", place * third, record - 262, third - 4, 40);
            var caption = Node.Find(stat + " caption")!.Get<Label>()!;
            (caption.Wraps, caption.Alignment, caption.Margins) = (true, Alignment.Top, new Edges(0, 4, 0, 0));
        }
        var first = stacks ? width : 2 * MathF.Floor(width * 0.3f);
        Put("Replay", (first - width) / 2, PhoneFoot + record + PhoneButton / 2, first, PhoneButton);
        // In one row, a width of 360 gives 216 and 136 with a gap of 8.
        var second = stacks ? width : width - first - 8;
        Put("Main Menu", (width - second) / 2, foot + PhoneButton / 2, second, PhoneButton);
    }
}
