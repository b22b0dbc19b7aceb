using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>In a narrow window the shrine is a visit to this screen, too: the altar, the one thing that floats above it, and what it does.</summary>
public sealed partial class MobileShopView
{
    private const float TellingInset = 16, TagHeight = 52, WidestTelling = 420, LowestRoom = 300;

    /// <summary>The middle of the altar's window, above that of the picture.</summary>
    private const float ShrineWindow = 106;

    private bool _shrine;
    private Image _telling = null!;

    private bool OnlyLeaves => _autoRestock || _shrine;

    private void Tell(Row row)
    {
        _telling = row.Root.Node.AddPanel("Telling");
        _telling.Node.SiblingIndex = 0;
        var title = _telling.Node.AddLabel("Title", "", 20, heading: true);
        title.Color = CourtTheme.Brass;
        title.Says(() => row.Item.DisplayTitle);
        _telling.Node.AddLabel("Text", "", 20, alignment: Alignment.Top).Says(() => Describe(row).Text, withSigns: true);
    }

    /// <param name="room">Between heading and counter, from the middle of the window.</param>
    private void LayOutShrine(Area room)
    {
        if (_rows is not [var row]) return;
        // Too low a room has the altar at the left and its words at the right.
        var beside = room.Height < LowestRoom;
        var width = MathF.Min(beside ? room.Width / 2 : room.Width, WidestTelling);
        var aside = beside ? MathF.Round(room.Width / 4) : 0;
        float Write(string part, float y)
        {
            var label = _telling.Node.Find(part)!.Get<Label>()!;
            // Some languages stack signs above their capitals.
            label.Margins = new Edges(0, 4, 0, 0);
            var high = 2 * MathF.Ceiling(label.Block.Measure(width - 2 * TellingInset).Y / 2) + 4;
            label.Rect.Top(TellingInset, y, width - 2 * TellingInset, high);
            return y + high;
        }

        var height = Write("Text", Write("Title", 10)) + 12 + TagHeight / 2;
        row.Root.Pin(Alignment.Center, room.Center, room.Size);
        // The heading then stands above the words, beside the mana.
        if (beside)
        {
            _title.Rect.Pin(Alignment.Top, new Vector2(aside - 60, -4), new Vector2(width - 124, 52));
            _title.ShrinkBeforeWrapping();
        }
        _telling.Rect.Pin(Alignment.Bottom, new Vector2(aside, 8 + TagHeight / 2), new Vector2(width, height));
        row.Buy.Rect.Pin(Alignment.Bottom, new Vector2(aside, 8), row.Buy.Rect.Size);

        var free = beside ? room.Height : room.Height - height - TagHeight / 2 - 8;
        var side = MathF.Min(free, MobileShopObject.Size.X);
        var middle = room.Max.Y - free / 2;
        var chapel = Wallpaper.RiseOf(_room, _root.Rect!.Height, MathF.Round(middle - ShrineWindow));
        _room.Rect.AnchoredPosition = new Vector2(-aside, chapel);
        row.Details.Rect.Pin(Alignment.Center, new Vector2(-aside, chapel + ShrineWindow - MathF.Round(room.Center.Y)), new Vector2(side));
        row.Resting = row.Root.AnchoredPosition;
    }
}
