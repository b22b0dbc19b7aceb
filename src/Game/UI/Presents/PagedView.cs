using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>
/// Things that the player owns, in two rows, or in as many as a narrow window has room for. What is pointed at tells about itself below;
/// a finger taps it instead.
/// </summary>
public abstract partial class PagedView : PagesOverTable
{
    private const float Gap = 8, Head = 72, FootWithoutWords = 80, LeastWords = 72;
    private const int MostColumns = 6;

    /// <summary>Whether choosing does more than show a finger what it is. Things that are only looked at carry no sign of a pad's button.</summary>
    public Func<bool> canChoose = static () => false;

    private readonly List<Button> _visible = [];
    private Label _description = null!;
    private Node? _room;
    private Node? _nothing;
    private int _told = -1;
    private bool _toPad;
    private float _wordsHeight = LeastWords;

    protected abstract int Count { get; }

    /// <summary>Of one thing, in canvas units.</summary>
    protected abstract Vector2 Cell { get; }

    /// <summary>Columns and rows of one page under a finger.</summary>
    protected virtual (int Columns, int Rows) MostOnPhone => (MostColumns, int.MaxValue);

    protected abstract void Draw(Node cell, int index);

    /// <summary>How high an empty panel is at most in a narrow window.</summary>
    protected virtual int RowsOfNothing => 3;

    /// <summary>What stands there instead of nothing.</summary>
    protected virtual void DrawNothing(Node room) { }

    protected abstract (string Title, string Text) Explain(int index);

    /// <summary>Clicked or confirmed.</summary>
    protected virtual void Choose(int index) { }

    protected override Edges Frame => Narrow == null ? new(28, Head, 28, Foot) : new(12, Head, 12, MobilePlatform.Active ? FootWithoutWords : Foot);

    private float Foot => FootWithoutWords + Gap + _wordsHeight;

    /// <summary>An upright window breaks them into more lines, and has the room.</summary>
    private float MostWords => Narrow == null ? 148 : 200;

    private int Columns => Narrow == null ? MostColumns : Math.Clamp(Fitting(Narrow.Safe.Width - Frame.Width, Cell.X), 1, MobilePlatform.Active ? MostOnPhone.Columns : MostColumns);

    protected int Rows => Narrow == null ? 2 : Math.Clamp(Fitting(Narrow.Safe.Height - Frame.Height, Cell.Y), 1, MobilePlatform.Active ? MostOnPhone.Rows : int.MaxValue);

    public int ItemsPerPage => Rows * Columns;

    private static int Fitting(float room, float size) => (int)((room + Gap) / (size + Gap));

    public override int TotalPages => (Count + ItemsPerPage - 1) / ItemsPerPage;

    protected override void OnCreated()
    {
        base.OnCreated();
        _description = Panel.Node.AddLabel("Description", "", 20);
        _description.MinimumSize = 14;
    }

    protected override Selectable? DrawPage()
    {
        if (Narrow != null) _room ??= BuildRoom();
        _room?.Active = Narrow != null;
        var step = Cell + new Vector2(Gap);
        _wordsHeight = MeasureWords(step.X * Columns - Gap);
        var rows = Narrow == null ? Rows : Math.Clamp((Count + Columns - 1) / Columns, Count == 0 ? Math.Min(RowsOfNothing, Rows) : 1, Rows);
        var room = step * new Vector2(Columns, rows) - new Vector2(Gap);
        Panel.Pin(Alignment.Center, size: room + new Vector2(Frame.Width, Frame.Height));
        _description.Rect.Pin(Alignment.Bottom, new Vector2(0, ButtonFoot + ButtonHeight + 12), new Vector2(room.X, _wordsHeight));
        _description.Node.Active = !MobilePlatform.Active;
        _description.Says(() => "");
        _told = -1;
        foreach (var old in _visible) old.Node.Destroy();
        _visible.Clear();
        var first = CurrentPage * ItemsPerPage;
        var shown = Math.Min(ItemsPerPage, Count - first);
        for (var i = 0; i < shown; i++)
        {
            var index = first + i;
            // A phone's short last row stands in the middle.
            var missing = Narrow == null ? 0 : Math.Max(0, Columns - (shown - i / Columns * Columns));
            var button = container.Node.AddButton("Thing", "", () => Choose(index), CourtButtonRole.Quiet);
            button.Node.GetInChildren<ControllerGlyph>()!.Answers = () => MobilePlatform.Active || canChoose();
            button.Rect.Top(i % Columns * step.X + 2 * MathF.Floor(missing * step.X / 4), i / Columns * step.Y, Cell.X, Cell.Y);
            Draw(button.Node, index);
            _visible.Add(button);
        }
        if (_nothing.Exists()) _nothing.Destroy();
        if (Count == 0) DrawNothing(_nothing = container.Node.AddRect("Nothing").Node);
        return _visible.Count > 0 ? _visible[0] : null;
    }

    /// <summary>As high as the longest explanation, so that the panel keeps its size whatever is pointed at.</summary>
    private float MeasureWords(float width)
    {
        var height = LeastWords;
        for (var i = 0; i < Count && !MobilePlatform.Active; i++)
        {
            _description.ShowWithSigns(Tell(i));
            height = MathF.Max(height, 2 * MathF.Ceiling(_description.Block.Measure(width).Y / 2));
        }
        return MathF.Min(height, MostWords);
    }

    private string Tell(int index)
    {
        var (title, text) = Explain(index);
        return $"<b>{title}</b>\n{text}";
    }

    /// <summary>In a narrow window the table would look out above and below the panel.</summary>
    private Node BuildRoom()
    {
        var room = Node.AddRect("Room").Node;
        room.SiblingIndex = Panel.Node.SiblingIndex;
        Wallpaper.Lay(room, "Hall", "Scenes/Hall");
        room.AddImage("Shade", color: new Color(0, 0, 0, 0.5f));
        return room;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Each device is told its own way to choose.
        if (_toPad != Inputs.IsGamepadMode()) (_toPad, _told) = (!_toPad, -1);
        for (var i = 0; i < _visible.Count; i++)
        {
            if (_visible[i].State is not (ControlState.Hovered or ControlState.Selected) || _told == i) continue;
            _told = i;
            Describe(CurrentPage * ItemsPerPage + i);
            break;
        }
    }

    private void Describe(int index) => _description.Says(() => Tell(index), withSigns: true);
}
