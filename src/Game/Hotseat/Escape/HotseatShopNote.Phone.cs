using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>In a narrow window its first line takes the place of the shop's name.</summary>
public sealed partial class HotseatShopNote : IPhoneLayout
{
    /// <summary>Until what was placed for it has been put back.</summary>
    private bool _isNarrow;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        _isNarrow = true;
        var (safe, title) = (viewport.Safe, _plate.Node.Find("Title")!.Get<Label>()!);
        _plate.Node.Find("Detail")!.Active = false;
        var room = MathF.Min(safe.Width - 24, 760) - (safe.Height < MobileShopView.RoomyHeight ? 118 : 0);
        var width = MathF.Min(room, TextLeft + 2 * MathF.Ceiling(title.PreferredSize.X / 2) + 16);
        var left = safe.Height < MobileShopView.RoomyHeight ? safe.Center.X - (room + 118) / 2 : safe.Center.X - width / 2;
        _plate.Place(new Area(MathF.Round(left), safe.Max.Y - 54, width, 50));
        title.Rect.Top(TextLeft, 0, width - TextLeft - 8, 50);
        title.ShrinkBeforeWrapping(14);
    }

    void IPhoneLayout.LayOutWide() => (_isNarrow, _scale) = (false, 0);
}
