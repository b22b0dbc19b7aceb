using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>
/// A page of things that the player owns, with more behind it, to be looked at while the table waits. What is pointed at tells about
/// itself below.
/// </summary>
public abstract class PagedView : Component
{
    private const float Gap = 8, Margin = 28, Head = 72, Foot = 160, ButtonHeight = 44;

    private readonly List<Button> _visible = [];
    private Rect _panel = null!;
    private Rect _container = null!;
    private Label _description = null!;
    private MenuPage _page = null!;
    private Button _nextButton = null!, _prevButton = null!, _closeButton = null!;
    private int _currentPageIndex;
    private int _told = -1;
    private bool _lastPortrait;

    /// <summary>What leaving means; unless set, the view goes away.</summary>
    public Action? onClose;

    protected abstract string TitleKey { get; }

    protected abstract int Count { get; }

    /// <summary>Of one thing, in canvas units.</summary>
    protected abstract Vector2 Cell { get; }

    protected abstract void Draw(Node cell, int index);

    protected abstract (string Title, string Text) Explain(int index);

    private string LockId => GetType().Name;

    private static bool IsPortrait => Graphics.WindowSize.X < Graphics.WindowSize.Y;

    private int Columns => _lastPortrait ? 3 : 6;

    public int ItemsPerPage => 2 * Columns;

    public int TotalPages => (Count + ItemsPerPage - 1) / ItemsPerPage;

    public int CurrentPage => _currentPageIndex;

    protected override void OnCreated()
    {
        Node.AddImage("Backdrop", color: new Color(0.015f, 0.02f, 0.03f, 0.86f));
        _panel = Node.AddPanel("Panel").Rect;
        _panel.Node.AddLabel("Title", TitleKey, 30, heading: true).Rect.Pin(Alignment.Top, new Vector2(0, -20), new Vector2(420, 36));
        _container = _panel.Node.AddRect("Things").Fill(new Edges(Margin, Head, Margin, Foot));
        _description = _panel.Node.AddLabel("Description", "", 20);

        Button Add(string name, string key, Alignment side, Action clicked, CourtButtonRole role = CourtButtonRole.Secondary)
        {
            var button = _panel.Node.AddButton(name, key, clicked, role);
            button.Rect.Pin(side, new Vector2(Margin * (1 - 2 * side.Across), 20), new Vector2(130, ButtonHeight));
            return button;
        }

        _prevButton = Add("Previous", "cta_previous", Alignment.BottomLeft, PrevPage);
        _closeButton = Add("Close", "cta_close", Alignment.Bottom, Close, CourtButtonRole.Primary);
        _nextButton = Add("Next", "cta_next", Alignment.BottomRight, NextPage);
        _page = Node.Add(new MenuPage { First = _closeButton, Left = Close });
        // Before the match controller, which would open the pause menu with the same press.
        Input.Listen(this, pressed =>
        {
            if (pressed is not ({ Kind: InputKind.KeyDown, Key: Key.Escape } or { Kind: InputKind.PadDown, PadButton: PadButton.Start })) return false;
            Close();
            return true;
        });
    }

    protected override void OnEnabled() => Interactions.Hold(LockId);

    protected override void OnDisabled() => Interactions.Release(LockId);

    private void Close()
    {
        if (onClose != null) onClose();
        else Node.Destroy();
    }

    public void NextPage() => Turn(1);

    public void PrevPage() => Turn(-1);

    private void Turn(int pages)
    {
        if (_currentPageIndex + pages < 0 || _currentPageIndex + pages >= TotalPages) return;
        _currentPageIndex += pages;
        RenderPage();
    }

    protected void RenderPage()
    {
        _lastPortrait = IsPortrait;
        _currentPageIndex = Math.Clamp(_currentPageIndex, 0, Math.Max(0, TotalPages - 1));
        var step = Cell + new Vector2(Gap);
        var room = step * new Vector2(Columns, 2) - new Vector2(Gap);
        _panel.Pin(Alignment.Center, size: room + new Vector2(2 * Margin, Head + Foot));
        _description.Rect.Pin(Alignment.Bottom, new Vector2(0, 20 + ButtonHeight + 12), new Vector2(room.X, Foot - ButtonHeight - 44));
        (_description.Text, _told) = ("", -1);
        foreach (var old in _visible) old.Node.Destroy();
        _visible.Clear();
        var first = _currentPageIndex * ItemsPerPage;
        for (var i = 0; i < ItemsPerPage && first + i < Count; i++)
        {
            var button = _container.Node.AddButton("Thing", "", () => { }, CourtButtonRole.Quiet);
            button.Rect.Top(i % Columns * step.X, i / Columns * step.Y, Cell.X, Cell.Y);
            Draw(button.Node, first + i);
            _visible.Add(button);
        }
        _nextButton.Node.Active = _currentPageIndex < TotalPages - 1;
        _prevButton.Node.Active = _currentPageIndex > 0;
        _page.Choose(_visible.Count > 0 ? _visible[0] : _closeButton);
    }

    protected override void OnUpdate()
    {
        if (IsPortrait != _lastPortrait) RenderPage();
        for (var i = 0; i < _visible.Count; i++)
        {
            if (_visible[i].State is not (ControlState.Hovered or ControlState.Selected) || _told == i) continue;
            _told = i;
            var (title, text) = Explain(_currentPageIndex * ItemsPerPage + i);
            _description.Text = $"<b>{title}</b>\n{text}";
            break;
        }
    }
}
