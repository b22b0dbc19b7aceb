/*
 * Shows twenty houses as rows that can be sorted, filtered, read about and struck off. OnCreated
 * builds the controls and one row per house, then calls Choose and Refresh to fill in the texts.
 * From then on a changed control leads to Refresh, which reorders and hides the existing rows, and
 * a clicked row leads to Choose. Ask puts a question about the chosen house on a canvas of its
 * own; a yes removes the row, chooses another house and refreshes. OnLateUpdate places the large
 * parts anew whenever the window turns from wide to upright or back.
 */
using Engine;

namespace Workbench;

/// <summary>A list that is sorted and filtered, and a question over it, made of the ground floor alone: a first page to read.</summary>
internal sealed class NewcomerPage : Component
{
    /// <summary>
    /// Being a record, it compares by value, and Ask finds the chosen row that way. Two entries
    /// alike in every field could not be told apart.
    /// </summary>
    private sealed record House(string Name, string Picture, int Knights, int Founded, bool Loyal);

    private static readonly House[] Houses =
    [
        new("Ashgrove", "Veteran-Knight", 42, 1104, true),
        new("Bellamont", "Gallant-Queen", 17, 1188, true),
        new("Corvane", "Executioner-Rook", 63, 1041, false),
        new("Dunmere", "Miser-Pawn", 4, 1262, true),
        new("Eastwater", "Pilgrim-Bishop", 11, 1215, true),
        new("Fenwick", "Opportunist-Pawn", 8, 1277, false),
        new("Garrowby", "Castellan-Rook", 55, 1012, true),
        new("Hartsong", "Cavalier-Knight", 38, 1120, true),
        new("Ivermoor", "Scholar-Queen", 6, 1173, false),
        new("Jessamy", "Heir-Queen", 21, 1240, true),
        new("Kestrel", "Duelist-Knight", 33, 1139, false),
        new("Lorrimer", "Broker-Bishop", 14, 1201, true),
        new("Montfall", "Sentinel-Rook", 71, 1003, true),
        new("Nightingale", "Composed-Queen", 19, 1156, true),
        new("Oakenshaw", "StandardBearer-Knight", 47, 1066, true),
        new("Pellinor", "Pathfinder-Knight", 29, 1090, false),
        new("Quillon", "Duelist-Bishop", 25, 1224, true),
        new("Ravenscar", "Vengeful-Knight", 58, 1027, false),
        new("Silverlake", "Martyr-Bishop", 9, 1250, true),
        new("Thornbury", "Gallant-Rook", 36, 1081, true),
    ];

    private static readonly Color Night = Color.Hex("1d1826");
    private static readonly Color Panel = Color.Hex("2d2538");
    private static readonly Color Raised = Color.Hex("4a3d59");
    private static readonly Color Gold = Color.Hex("e0b050");
    private static readonly Color Paper = Color.Hex("efe3cc");

    /// <summary>
    /// Stays in the order of Houses, less those banished; the order on screen lives only in the
    /// nodes' sibling indices. It keeps at least one row, because Ask refuses to question the last.
    /// </summary>
    private readonly List<(House House, Node Row)> _rows = [];
    private Slider _knights = null!;
    private Slider _founded = null!;
    private Toggle _loyal = null!;
    private DropDown _order = null!;
    private Label _count = null!;
    private Label _story = null!;
    private Rect _title = null!, _list = null!, _side = null!;
    /// <summary>
    /// Null until the first late update, so that the first comparison fails for either shape and
    /// the page is laid out.
    /// </summary>
    private bool? _upright;
    private House _chosen = Houses[0];

    [TestScene("newcomer-page")]
    public static void Build()
    {
        var page = new Node("Houses of the court");
        page.Add(new Canvas());
        page.Add<NewcomerPage>();
    }

    protected override void OnCreated()
    {
        var page = Box(Node, "Page", Night).Rect.Fill();
        var title = Text(page, "Houses of the court", 32, Font.Heading);
        (title.Wraps, title.MinimumSize) = (false, 16);
        _title = title.Rect;
        _count = Text(page, "");
        _count.Alignment = Alignment.TopRight;

        var list = new Node("List", page.Node).Add<ScrollView>();
        _list = list.Rect;
        // Keeps 16 free on the right, where the track, 8 wide, has its place.
        list.Viewport.Fill(new Edges(0, 0, 16, 0));
        var track = Box(list.Node, "Track", Panel);
        track.Rect.Along(Alignment.Right, 8);
        list.Bar = track.Add(new ScrollBar { Handle = Box(track.Node, "Handle", Gold).Rect });
        list.Content.Node.Add(new Column { Spacing = 8, ExpandsWidth = true });
        list.Content.Node.Add(new Fitter { Height = Fit.Preferred });
        foreach (var house in Houses) _rows.Add((house, Row(list.Content, house)));

        var side = _side = Box(page.Node, "Side", Panel).Rect;

        Text(side, "Order").Rect.Top(20, 20, 100, 24);
        _order = Box(side.Node, "Order", Raised).Add(new DropDown());
        _order.Rect.Top(140, 12, 220, 40);
        _order.Caption = Text(_order.Rect, "");
        _order.Caption.Rect.Fill(new Edges(12, 8));
        // Refresh switches on the index of these options, so their order must match its cases: 0
        // is the name, 1 the knights, and anything else the year of founding.
        _order.SetOptions(["By name", "By knights", "By age"]);
        // Refresh reads the sliders and the toggle, which are only made below. The order must not
        // change before they exist, which is why the options are set ahead of this line.
        _order.Changed += _ => Refresh();

        // The starting values of both sliders let every house through: none has fewer than 0
        // knights, and the youngest, of 1277, lies before 1300.
        _knights = Slider(side, 72, "At least {0} knights", 0, 70, 0);
        _founded = Slider(side, 136, "Founded before {0}", 1000, 1300, 1300);

        // The clear image makes the words beside the box part of the toggle.
        var loyal = Box(side.Node, "Loyal", Color.Clear);
        loyal.Rect.Top(20, 208, 340, 32);
        var box = Box(loyal.Node, "Box", Raised);
        box.Rect.Pin(Alignment.Left, size: new(32));
        var mark = Box(box.Node, "Mark", Gold);
        mark.Rect.Fill(new Edges(8));
        _loyal = loyal.Add(new Toggle { Target = box, Mark = mark });
        _loyal.Changed += _ => Refresh();
        Text(loyal.Rect, "Only houses loyal to the crown").Rect.Fill(new Edges(44, 6, 0, 0));

        _story = Text(side, "");
        _story.Rect.Fill(new Edges(20, 264, 20, 80));

        var banish = Button(side, "Banish this house", Ask);
        banish.Rect.Pin(Alignment.Bottom, new(0, 20), new(340, 44));

        Choose(_chosen);
        // Must follow the building of all controls and rows, since it reads every control and
        // writes the count.
        Refresh();
        _order.Select();
    }

    /// <summary>In a window that is taller than wide, the list stands above the rest.</summary>
    protected override void OnLateUpdate()
    {
        // A square window counts as wide: 800 by 800 is not upright. The layout is only touched
        // when this answer changes, not on each frame.
        var upright = Graphics.WindowSize.X < Graphics.WindowSize.Y;
        if (_upright == upright) return;
        _upright = upright;
        _title.Along(Alignment.Top, 40, upright ? new Edges(8, 24, 8, 0) : new Edges(40, 24, 340, 0));
        // The margins leave room for the side panel. Upright, 448 below is its height of 440 and a
        // gap of 8; wide, 440 on the right is its width of 380, its margin of 40 and a gap of 20.
        _list.Fill(upright ? new Edges(5, 88, 5, 448) : new Edges(40, 80, 440, 40));
        if (upright) _side.Along(Alignment.Bottom, 440, new Edges(5, 0, 5, 0));
        else _side.Along(Alignment.Right, 380, new Edges(40, 80, 40, 40));
        _count.Rect.Pin(Alignment.TopRight, upright ? new(-5, -62) : new(-40, -36), new(300, 24));
    }

    private Node Row(Rect list, House house)
    {
        var row = Box(list.Node, house.Name, Panel);
        row.Rect.Height = 96;
        // Each button holds on to its own house, so a click chooses the right one however the rows
        // are sorted.
        row.Add(new Button()).Clicked += () => Choose(house);
        var picture = new Node("Picture", row.Node).Add(new Image { Sprite = Resources.Sprite("Ascension/Figures/" + house.Picture) });
        picture.SetNativeSize().Rect.Pin(Alignment.Left, new(12, 0));
        Text(row.Rect, house.Name, font: Font.Heading).Rect.Top(112, 20, 300, 28);
        Text(row.Rect, $"{house.Knights} knights, since {house.Founded}").Rect.Top(112, 52, 300, 24);
        return row.Node;
    }

    /// <summary>
    /// Builds a caption with a track beneath it. The text is a format with a place for the value,
    /// and it also names the track's node. With top = 72 the caption runs from 72 to 96 and the
    /// track from 106 to 118, which leaves the next slider free to start at 136.
    /// </summary>
    private Slider Slider(Rect parent, float top, string text, int from, int to, int value)
    {
        var caption = Text(parent, "");
        caption.Rect.Top(20, top, 340, 24);
        var track = Box(parent.Node, text, Raised);
        track.Rect.Top(20, top + 34, 340, 12);
        var slider = track.Add(new Slider { Minimum = from, Maximum = to, Value = value, WholeNumbers = true });
        slider.Filling = Box(track.Node, "Filling", Gold).Rect;
        slider.Handle = Box(track.Node, "Handle", Paper).Rect;
        slider.Handle.Size = new(16, 24);
        // Written by hand because the handler is attached only afterwards. Attaching it earlier
        // would risk a Refresh while the page is half built.
        caption.Text = string.Format(text, value);
        slider.Changed += now =>
        {
            caption.Text = string.Format(text, now);
            Refresh();
        };
        return slider;
    }

    /// <summary>
    /// Filters do not touch the choice: a house whose row is hidden stays chosen, and Ask still
    /// speaks of it.
    /// </summary>
    private void Choose(House house)
    {
        _chosen = house;
        _story.Text = $"<color=#e0b050>House {house.Name}</color> has sat at the court since {house.Founded}. It leads {house.Knights} knights into the field, "
            + (house.Loyal ? "and nobody has ever had cause to doubt its word." : "and it is wise to count them again in the evening.");
    }

    private void Refresh()
    {
        var order = 0;
        // Sorting yields a new sequence and leaves the list as it is. Houses that tie keep the
        // list's order, as these sorts are stable. By age means the earliest founding first.
        IEnumerable<(House House, Node Row)> rows = _order.Value switch
        {
            0 => _rows.OrderBy(row => row.House.Name),
            1 => _rows.OrderByDescending(row => row.House.Knights),
            _ => _rows.OrderBy(row => row.House.Founded),
        };
        foreach (var (house, row) in rows)
        {
            // Hidden rows are numbered as well, so every row already has its right place when a
            // filter lets it back in.
            row.SiblingIndex = order++;
            // The knights' bound is inclusive and the year's is not: Ashgrove, with 42 knights and
            // founded in 1104, shows at 42 knights but not at the year 1104. With the toggle off,
            // loyalty plays no part.
            row.Active = house.Knights >= _knights.Value && house.Founded < _founded.Value && (house.Loyal || !_loyal.IsOn);
        }
        // Reads the flags the loop has just set, so it has to come after it. The second number
        // falls with each banishment, while filters change only the first.
        _count.Text = $"{_rows.Count(row => row.Row.Active)} of {_rows.Count}";
    }

    private void Ask()
    {
        // The last house is the king's own.
        if (_rows.Count == 1) return;
        // Remembered so that keys and pad go on from the same control once the question is closed.
        var before = Focus.Selected;
        var over = new Node("Question", Node);
        over.Add(new Canvas { Order = 10 });
        // Cancelling and both buttons all end in Close, so there is one place that tidies up.
        over.Add(new Question { Cancelled = () => Close(false) });
        Box(over, "Shade", Color.Black.WithAlpha(0.6f)).Rect.Fill();
        var panel = Box(over, "Panel", Panel).Rect.Pin(Alignment.Center, default, new(480, 200));
        var text = Text(panel, $"Shall House {_chosen.Name} leave the court for ever? Its {_chosen.Knights} knights will not come back.");
        text.Rect.Fill(new Edges(24, 24, 24, 84));
        var yes = Button(panel, "Banish", () => Close(true));
        yes.Rect.Pin(Alignment.BottomLeft, new(24, 24), new(200, 44));
        var no = Button(panel, "Let them stay", () => Close(false));
        no.Rect.Pin(Alignment.BottomRight, new(-24, 24), new(200, 44));
        // The harmless answer is selected first, so that a hasty press of the confirming key
        // banishes nobody.
        no.Select();

        void Close(bool banished)
        {
            over.Destroy();
            Focus.Select(before);
            if (!banished) return;
            // First would throw if the chosen house had no row. Choose is only given houses from
            // the rows, and a banished one is replaced just below.
            var row = _rows.First(row => row.House == _chosen);
            _rows.Remove(row);
            row.Row.Destroy();
            // The first in the list's own order, not the one on top of the screen: after Ashgrove
            // is banished, Bellamont is chosen even when sorted by knights.
            Choose(_rows[0].House);
            Refresh();
        }
    }

    /// <summary>Escape and the pad's cancel answer with no.</summary>
    private sealed class Question : Component, ICancel
    {
        public required Action Cancelled { get; init; }

        public bool OnCancel()
        {
            Cancelled();
            return true;
        }
    }

    private static Button Button(Rect parent, string text, Action clicked)
    {
        var button = Box(parent.Node, text, Raised).Add(new Button());
        button.Clicked += clicked;
        var label = Text(button.Rect, text);
        label.Alignment = Alignment.Center;
        label.Rect.Fill();
        return button;
    }

    private static Image Box(Node parent, string name, Color color) => new Node(name, parent).Add(new Image { Color = color });

    /// <summary>
    /// A default value must be a constant, which a font is not, so null stands for the body font.
    /// </summary>
    private static Label Text(Rect parent, string text, float size = 20, Font? font = null) =>
        new Node("Text", parent.Node).Add(new Label { Text = text, FontSize = size, Font = font ?? Font.Body, Color = Paper });
}
