using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Ascension;

/// <summary>In a narrow window the throne hall stands above the ranks (beside them in a phone that lies down), on phones with the board's pixels.</summary>
public sealed partial class AscensionTierPicker : IPhoneLayout
{
    private const float PhoneButton = 48, PhoneGap = 8;
    private static readonly Vector2 Hall = new(692, 594);

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        _page.Rect!.Place(safe);
        // Without the hall's half.
        var aside = viewport.Lies ? MathF.Floor(safe.Width / 2) : 0;
        var column = safe.Width - aside;
        var width = 2 * MathF.Floor(MathF.Min(column - 24, 440) / 2);
        var left = aside + MathF.Round((column - width) / 2);

        // From the lower edge upwards.
        var y = safe.Height - 12 - PhoneButton;
        var half = (width - PhoneGap) / 2;
        _page.Find("Back")!.Rect!.Top(left, y, half, PhoneButton);
        _page.Find("How to play")!.Rect!.Top(left + half + PhoneGap, y, half, PhoneButton);
        y -= PhoneButton + PhoneGap;
        _secondary.Rect.Top(left, y, width, PhoneButton);
        if (_run != null) y -= PhoneButton + PhoneGap;
        _primary.Rect.Top(left, y, width, PhoneButton);
        y -= 34;
        _metrics.Rect.Top(aside, y, column, 26);
        _metrics.MinimumSize = 14;
        y -= 24;
        _best.Rect.Top(left, y, width, 22);
        y -= 36;
        _rank.Rect.Top(left, y, width, 36);
        y -= 66;
        var rail = MathF.Min(RailWidth, column - 20);
        for (var i = 0; i < _seals.Length; i++) _seals[i].Rect.Top(aside + MathF.Round((column - rail) / 2) + 2 * MathF.Round((rail - 44) * i / 5 / 2), y, 44, 58);

        if (aside > 0) (y, left) = (safe.Height - 8, MathF.Round((aside - width) / 2));
        _title.Rect.Top(left, 10, width, 44);
        _title.MinimumSize = 20;
        var tall = y - 70 >= Hall.Y / 2;
        var road = _page.Find("Road")!;
        road.Active = tall;
        road.Rect!.Top(left, 54, width, 22);
        _creed.Node.Active = false;

        var (from, dais) = (tall ? 76 : 40, _page.Find("Royal dais")!);
        var scale = safe.Width >= Hall.X && y - from >= Hall.Y ? 1 : 0.5f;
        dais.Rect!.Top(MathF.Round(((aside > 0 ? aside : safe.Width) - Hall.X * scale) / 2), MathF.Round(from + (y - from - Hall.Y * scale) / 2), Hall.X, Hall.Y);
        dais.LocalScale = new Vector2(scale);
    }
}
