/*
 * Rearranges the campaign slots for a narrow window: side by side when the viewport lies,
 * otherwise in one column. LayOut moves what OnCreated has built and can run after every change of
 * size, while LayOutWide resets the state kept in the slots and their buttons.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Menu;

public sealed partial class SaveSlotMenu : IPhoneLayout
{
    private const float PhoneSlotHeight = 120;

    public void LayOut(MobileViewport viewport)
    {
        var columns = viewport.Lies ? _slots.Count : 1;
        var width = MathF.Min(viewport.Lies ? float.PositiveInfinity : Width + 48, viewport.Safe.Width - 24);
        // Upright, a safe width of 390 gives a panel of 366 and one column of 334. Lying, all
        // slots share one line.
        var (each, lines) = (MathF.Floor((width - 32 - (columns - 1) * 2 * CourtTheme.ButtonGap) / columns), _slots.Count / columns);
        var panel = Node.Find("Panel")!;
        panel.Rect!.Size = new Vector2(width, 80 + lines * (PhoneSlotHeight + CourtTheme.ButtonGap) + 70);
        panel.Find("Court heading")!.Rect!.Top(16, 22, width - 32, 40);
        panel.Find("Court heading")!.GetInChildren<Label>()!.FitHeading();
        for (var i = 0; i < _slots.Count; i++)
        {
            // The remainder picks the column, the quotient the line.
            _slots[i].Node.Rect!.Top(16 + i % columns * (each + 2 * CourtTheme.ButtonGap), 80 + i / columns * (PhoneSlotHeight + CourtTheme.ButtonGap), each, PhoneSlotHeight);
            _slots[i].PutDateBelow(tight: viewport.Lies);
            _slots[i].FitName();
            // They open under the finger that has chosen the campaign.
            _slots[i].Button.IsFinal = true;
        }
    }

    public void LayOutWide() => _slots.ForEach(slot =>
    {
        slot.LayOutWide();
        slot.Button.IsFinal = false;
    });
}
