using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>In a narrow window only the seconds are told, and in a Versus whose they are.</summary>
public sealed partial class HotseatClock : IPhoneLayout
{
    private Vector2 _narrowPlace;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var place = _game.IsVersus ? VersusStrip.Clock(viewport) : EscapeStrip.Plate(viewport, 2);
        _plate.Place(place);
        _narrowPlace = _plate.AnchoredPosition;
        _glass.Node.Active = _track.Node.Parent!.Active = false;
        _name.Node.Active = _game.IsVersus;
        _name.Rect.Top(10, 0, place.Width - 72, place.Height);
        _name.Wraps = true;
        _digits.Rect.Pin(Alignment.Right, new Vector2(-12, 0), new Vector2(56, place.Height));
        _digits.MinimumSize = 14;
    }
}
