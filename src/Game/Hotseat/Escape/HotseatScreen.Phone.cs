using Engine;

namespace Game.Hotseat;

public sealed partial class HotseatScreen
{
    private const float PhoneColumn = 96, NameHeight = 50, OneName = 26, SecondLine = 8;

    private (float Width, float Column) _form = (SheetWidth, Column);

    protected override float Arrange(float width, float height)
    {
        // A phone that lies down has little height, but room for names in one line.
        var lies = Lies(width);
        _form = (width, lies ? Column : PhoneColumn);
        var (nameHeight, lineHeight) = lies ? (OneName, Line) : (NameHeight, Line + 6);
        var y = ArrangeTitle(width);
        if (IsDraw)
        {
            _title.Rect.Height += SecondLine;
            y += SecondLine;
        }
        for (var player = 0; player < 2; player++)
        {
            Align(_names[player], player, y, nameHeight);
            (_names[player].Wraps, _names[player].Alignment) = (true, Alignment.BottomRight);
        }
        y += nameHeight + 6;
        foreach (var row in _rows)
        {
            var total = row == _rows[^1];
            if (total) y += 10;
            var line = row.Group.Node.Rect!;
            line.Top(0, y, width, total ? TotalLine : lineHeight);
            line.Node.Find("Label")!.Rect!.Top(0, 0, width - 2 * _form.Column, line.Height);
            line.Node.Find("Label")!.Get<Label>()!.MinimumSize = 14;
            for (var player = 0; player < 2; player++) Align(row.Values[player], player, 0, line.Height);
            if (total) Sheet.Find("Total rule")!.Rect!.Top(0, y - 5, width, 2);
            y += line.Height;
        }
        y += lies ? 8 : 24;
        Sheet.Find("Match actions")!.Rect!.Top(0, y, width, PhoneButton);
        Pair(Sheet.Find("Match actions")!, "Continue", "Main Menu", 0, width);
        PlaceCrown();
        return y + PhoneButton;
    }

    protected override void ArrangeWide()
    {
        _form = (SheetWidth, Column);
        PlaceCrown();
    }

    private void Align(Label value, int player, float y, float height) =>
        value.Rect.Top(_form.Width - (2 - player) * _form.Column, y, _form.Column - 4, height);

    /// <summary>Over the winner's name.</summary>
    private void PlaceCrown()
    {
        if (_crown.Color.A == 0 || _match.Winner is not { } winner) return;
        var name = _names[winner].Rect;
        _crown.Rect.Top(_form.Width - (1 - winner) * _form.Column - 4 - _crown.NativeSize.X, -name.AnchoredPosition.Y + name.Height - 24 - _crown.NativeSize.Y, _crown.NativeSize.X, _crown.NativeSize.Y);
    }
}
