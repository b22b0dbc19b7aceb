using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>In a narrow window a plate holds the name, or the player's number, and the points below it.</summary>
public sealed partial class HotseatScoreboard : IPhoneLayout
{
    private const float PhoneLeft = 40, NameHeight = 14;

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        (_gainPlace, _rise) = (new Vector2(PhoneLeft, 4), 2);
        for (var player = 0; player < _sides.Length; player++)
        {
            var (side, place) = (_sides[player], EscapeStrip.Plate(viewport, player));
            var room = place.Width - PhoneLeft - 6;
            side.Plate.Rect.Place(place);
            side.Role.Rect.Top(8, 4, 28, place.Height - 8);
            side.Name.Rect.Top(PhoneLeft, 6, room, NameHeight);
            side.Gain.Rect.Top(PhoneLeft, 6, room, NameHeight);
            side.Score.Rect.Pin(Alignment.BottomLeft, new Vector2(PhoneLeft, 6), new Vector2(room, place.Height - NameHeight - 12));
            (side.Score.Alignment, side.Score.MinimumSize) = (Alignment.Left, 14);
            (side.Name.FontSize, side.Name.Wraps, side.Gain.FontSize, side.Gain.Font) = (14, false, 14, Font.Body);
        }
        WriteNames();
    }

    void IPhoneLayout.LayOutWide()
    {
        (_gainPlace, _rise) = (new Vector2(GainLeft, 0), RiseHeight);
        WriteNames();
    }
}
