using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>In a narrow window the sand-glass is half as large, and in a Versus the plate also says whose time it is.</summary>
public sealed partial class HotseatClock : IPhoneLayout
{
    private const float PhoneGlass = 10, PhoneTrack = 6;

    private Vector2 _narrowPlace;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var place = _game.IsVersus ? VersusStrip.Clock(viewport) : EscapeStrip.Plate(viewport, 2);
        _plate.Place(place);
        _narrowPlace = _plate.AnchoredPosition;
        var glass = _glass.NativeSize / 2;
        _glass.Rect.Pin(Alignment.Left, new Vector2(PhoneGlass, 0), glass);
        var left = PhoneGlass + glass.X + 6;
        _track.Node.Parent!.Rect!.Top(left, place.Height - 14, place.Width - left - 12, PhoneTrack);
        _name.Node.Active = _game.IsVersus;
        _name.Rect.Top(left, 3, place.Width - left - 66, place.Height - 18);
        // It may have less room than before, or more.
        _mover = -1;
        _digits.Rect.Pin(Alignment.TopRight, new Vector2(-12, -5), new Vector2(_game.IsVersus ? 52 : place.Width - left - 12, place.Height - 20));
        _digits.MinimumSize = 14;
    }

    void IPhoneLayout.LayOutWide() => _mover = -1;
}
