using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In a narrow window long names have smaller letters.</summary>
public sealed partial class CelebrationPopup : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        (_title.Wraps, _title.MinimumSize) = (false, 14);
        _title.Rect.Pin(Alignment.Center, new Vector2(0, -236), new Vector2(viewport.Safe.Width - 24, 60));
        _title.FitHeading();
    }
}
