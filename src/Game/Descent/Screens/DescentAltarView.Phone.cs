using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In a narrow window the altar stands above the deck (beside it in a phone that lies down), on most phones with the pixels of the cards in a hand.</summary>
public sealed partial class DescentAltarView : IPhoneLayout
{
    private const float StageTop = 144, HeadHeight = 96, PhoneButton = 48, TrayHead = 40, RoomyHeight = 720, SmallestTray = 380;

    /// <summary>Where the altar's foot belongs in the upright picture, above its middle.</summary>
    private const float UprightFloor = 2 * (180 - 72);

    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var safe = viewport.Safe;
        var beside = viewport.Lies;
        if (beside) safe = safe with { Width = MathF.Floor(safe.Width / 2) };
        var width = 2 * MathF.Floor(MathF.Min(safe.Width - 24, 640) / 2);
        var left = MathF.Round(safe.Center.X - width / 2);
        var title = Node.Find("Title")!.Get<Label>()!;
        title.MinimumSize = 20;
        title.Rect.Place(new Area(left, safe.Max.Y - 50, width, 40));
        _instruction.Rect.Place(new Area(left, safe.Max.Y - HeadHeight, width, 46));
        // Beside the deck the altar begins right below its first line.
        if (beside) _instruction.ShrinkBeforeWrapping(14);
        else (_instruction.MinimumSize, _instruction.Wraps) = (null, true);

        var foot = safe.Y + 12;
        var wide = 2 * MathF.Floor(width * 0.31f);
        _burn.Rect.Place(new Area(left + width - wide, foot, wide, PhoneButton));
        _leave.Rect.Place(new Area(left, foot, width - wide - 8, PhoneButton));
        foot += PhoneButton + 12;

        var room = safe.Max.Y - HeadHeight - foot;
        var scale = room - (StageTop - AltarFoot) >= SmallestTray ? 1 : 0.5f;
        var top = safe.Max.Y - HeadHeight - 4 - viewport.Size.Y / 2;
        LayOutAltar(scale, MathF.Round(safe.Center.X - viewport.Size.X / 2), MathF.Round(top - StageTop * scale), viewport.Expanded);
        if (beside)
        {
            LayOutTray(new Area(safe.Max.X, safe.Y + 12, viewport.Safe.Max.X - safe.Max.X - 12, safe.Height - 20), 0.5f);
            return;
        }
        LayOutTray(new Area(left, foot, width, room - (StageTop - AltarFoot) * scale - 8), safe.Height >= RoomyHeight ? 1 : 0.5f);
    }

    /// <param name="aside">How far right of the window's middle it stands.</param>
    /// <param name="rise">Of the whole stage.</param>
    private void LayOutAltar(float scale, float aside, float rise, bool wide)
    {
        void Put(Rect part, float x, float y)
        {
            part.Pin(Alignment.Center, new Vector2((x - AltarX) * scale + aside, MathF.Round(y * scale) + rise), part.Size);
            part.Node.LocalScale = new Vector2(scale);
        }

        Put(Node.Find("Carved altar")!.Rect!, AltarX, AltarFoot + 136);
        for (var i = 0; i < _slots.Length; i++) Put(_slots[i].Root, AltarX + (i == 0 ? -SlotAside : SlotAside), SlotFoot + _slots[i].Root.Height / 2);
        Put(_embers.Rect, 0, 0);
        // The altar stands in its light, as far as the picture reaches.
        ShowVault(wide ? WideVault : "DescentAltarRoom", default);
        var floor = MathF.Round(AltarFoot * scale) + rise - (wide ? AltarFoot : UprightFloor);
        _vault.Rect.AnchoredPosition = new Vector2((wide ? -AltarX : 0) + aside, Wallpaper.RiseOf(_vault, Node.Rect!.Height, floor));
    }

    private void LayOutTray(Area room, float cardScale)
    {
        var heading = Node.Find("Your deck")!.Rect!;
        heading.Place(new Area(room.X + 4, room.Max.Y - TrayHead + 4, room.Width - 150, 32));
        Node.Find("Mana balance")!.Rect!.Place(new Area(room.Max.X - 120, room.Max.Y - TrayHead, 120, 36));
        var tray = _scroll.Node.Parent!;
        var trayRect = tray.Rect!.Place(new Area(room.X, room.Y, room.Width, room.Height - TrayHead - 4));
        var rail = tray.Find("Deck scroll rail")!;
        rail.Rect!.Size = new Vector2(6, trayRect.Height - 28);
        // A finger moves the cards themselves.
        rail.Active = !MobilePlatform.Active;
        var edges = new Edges(12, 12, rail.Active ? 24 : 12, 12);
        _scroll.Node.Rect!.Fill(edges);
        tray.Find("Velvet scroll edges")!.Rect!.Fill(edges);
        _cardScale = cardScale;
        _columns = Math.Max(1, (int)((_scroll.Viewport.Width - 8 + Gap) / (CardWidth * cardScale + Gap)));
        ArrangeDeck();
    }

    void IPhoneLayout.LayOutWide()
    {
        ShowVault(WideVault, default);
        (_columns, _cardScale) = (Columns, 1);
        foreach (var slot in _slots) slot.Root.Node.LocalScale = Vector2.One;
        ArrangeDeck();
    }
}
