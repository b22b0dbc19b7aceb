using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>In a narrow window the piece that somebody leads stands for their name.</summary>
public sealed partial class HotseatScoreboard : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        for (var player = 0; player < _sides.Length; player++)
        {
            var (side, place) = (_sides[player], EscapeStrip.Plate(viewport, player));
            side.Plate.Rect.Place(place);
            side.Role.Rect.Top(10, 4, 28, place.Height - 8);
            side.Plate.Node.Find("Name")!.Active = side.Gain.Node.Active = false;
            side.Score.Rect.Top(40, 0, place.Width - 56, place.Height);
            side.Score.MinimumSize = 14;
        }
    }
}
