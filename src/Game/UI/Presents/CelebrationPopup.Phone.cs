using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In a narrow window long names have smaller letters; in a phone that lies down they stand beside what was found.</summary>
public sealed partial class CelebrationPopup : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        (_title.Wraps, _title.MinimumSize) = (false, 14);
        var (width, lies) = (viewport.Safe.Width, viewport.Lies);
        var aside = lies ? width / 4 : 0;
        _rays.Rect.AnchoredPosition = _item.Rect.AnchoredPosition = new Vector2(-aside, 0);
        for (var i = 0; i < _sparkles.Count; i++) _sparkles[i].Rect.AnchoredPosition = SparklePlaces[i] - new Vector2(aside, 0);
        _title.Rect.Pin(Alignment.Center, lies ? new Vector2(aside, 0) : new Vector2(0, -236), new Vector2(width / (lies ? 2 : 1) - 24, 60));
        _title.FitHeading();
    }
}
