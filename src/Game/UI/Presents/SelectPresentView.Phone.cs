using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In a narrow window the presents lie in columns, as many on a page as there is room for. A finger asks before it gives one away.</summary>
public sealed partial class SelectPresentView : IPhoneLayout
{
    private const float PhoneMargin = 16, PhoneGap = 8, HeadHeight = 84, PhoneButton = 48, TellingHeight = 108, LeastCell = 104;

    private Button? _previous, _next;
    private int _page;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        var width = MathF.Min(safe.Width - 2 * PhoneMargin, 640);
        var left = safe.Center.X - width / 2;
        _content.Rect!.Fill();
        _receiver.Active = false;
        _title.MinimumSize = 20;
        _title.Rect.Place(new Area(left, safe.Max.Y - HeadHeight, width, HeadHeight - 16));

        var foot = safe.Y + PhoneMargin;
        _previous ??= _content.AddButton("Previous", "cta_previous", () => Turn(-1));
        _next ??= _content.AddButton("Next", "cta_next", () => Turn(1));
        var third = (width - 2 * PhoneGap) / 3;
        _previous.Rect.Place(new Area(left, foot, third, PhoneButton));
        _close?.Rect.Place(new Area(left + third + PhoneGap, foot, third, PhoneButton));
        _next.Rect.Place(new Area(left + 2 * (third + PhoneGap), foot, third, PhoneButton));
        foot += PhoneButton + PhoneGap;

        // A finger rests on nothing.
        var telling = _description.Node.Parent!;
        telling.Active = !MobilePlatform.Active;
        if (telling.Active)
        {
            telling.Rect!.Place(new Area(left, foot, width, TellingHeight));
            foot += TellingHeight + PhoneGap;
        }

        var columns = (int)((width + PhoneGap) / (LeastCell + PhoneGap));
        var cell = new Vector2((width - (columns - 1) * PhoneGap) / columns, 112);
        var room = safe.Max.Y - HeadHeight - foot;
        var rows = Math.Max(1, (int)((room + PhoneGap) / (cell.Y + PhoneGap)));
        var pages = Math.Max(1, (_items.Count + columns * rows - 1) / (columns * rows));
        _page = Math.Clamp(_page, 0, pages - 1);
        (_previous.Node.Active, _next.Node.Active) = (_page > 0, _page < pages - 1);
        var used = Math.Min(rows, (_items.Count + columns - 1) / columns);
        var top = safe.Max.Y - HeadHeight - MathF.Floor((room - used * (cell.Y + PhoneGap)) / 2);
        for (var i = 0; i < _items.Count; i++)
        {
            var (button, place) = (_items[i].Button, i - _page * columns * rows);
            button.Node.Active = place >= 0 && place < columns * rows;
            if (!button.Node.Active) continue;
            var (column, row) = (place % columns, place / columns);
            button.Rect.Place(new Area(left + column * (cell.X + PhoneGap), top - cell.Y - row * (cell.Y + PhoneGap), cell.X, cell.Y));
        }
    }

    void IPhoneLayout.LayOutWide()
    {
        _receiver.Active = true;
        _previous?.Node.Active = false;
        _next?.Node.Active = false;
    }

    private void Turn(int pages)
    {
        _page += pages;
        MobileSceneLayout.Refresh(this);
    }
}
