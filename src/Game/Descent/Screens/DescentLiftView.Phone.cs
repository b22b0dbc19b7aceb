using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In a narrow window the plate lies above the board.</summary>
public sealed partial class DescentLiftView : IPhoneLayout
{
    /// <summary>For whoever has more to show there; else the middle of the header.</summary>
    public Func<MobileViewport, Area>? NarrowPlace { get; set; }

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        _ = _hud.Size;
        var place = NarrowPlace?.Invoke(viewport) ?? Area.Around(viewport.Header.Center, PlateSize);
        _plate.Node.Parent!.Rect!.Place(place);
        // Without room the words move closer.
        var closer = place.Height < PlateSize.Y ? 1 : 0;
        foreach (var group in (Rect[])[_roundGroup, _warningGroup])
        {
            var caption = group.Node.Find("Caption")!.Rect!;
            (caption.AnchoredPosition, caption.Height) = (new Vector2(0, 20 - 6 * closer), 24);
        }
        _roundNumber.Rect.AnchoredPosition = _turnsNumber.Rect.AnchoredPosition = new Vector2(0, -4 - closer);
    }
}
