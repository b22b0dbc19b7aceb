using System.Numerics;
using Engine;
using Game.UI;

namespace Game.Tutorial;

/// <summary>Explanations to read again, two on a page: side by side, or one above the other in an upright window. Meanwhile the table waits.</summary>
public sealed class TutorialLogView : Component
{
    private const string LockId = "TutorialLog";
    private const int EntriesPerPage = 2;
    private const float Margin = 38, Head = 76, Foot = 84, ButtonHeight = 44;

    /// <summary>From one entry to the next.</summary>
    private static readonly Vector2 BlockOffset = new(376, 224);

    private Rect _panel = null!;
    private MenuPage _page = null!;
    private List<ITutorial> _tutorials = [];
    private int _currentPageIndex;
    private bool _started;
    private bool _lastPortrait;

    /// <summary>What leaving means; unless set, the view goes away.</summary>
    public Action? onClose;

    public Rect container { get; private set; } = null!;

    public Button nextButton { get; private set; } = null!;

    public Button prevButton { get; private set; } = null!;

    public Button closeButton { get; private set; } = null!;

    public int TotalPages => (_tutorials.Count + EntriesPerPage - 1) / EntriesPerPage;

    /// <summary>Lies over the table and over shops alike.</summary>
    public static TutorialLogView Create() => Widgets.AddCanvas("Tutorial Log", 190).Node.Add<TutorialLogView>();

    protected override void OnCreated()
    {
        Node.AddImage("Backdrop", color: new Color(0.015f, 0.02f, 0.03f, 0.86f));
        _panel = Node.AddPanel("Panel").Rect;
        _panel.Node.AddLabel("Title", "cta_view_tutorials", 30, heading: true).Rect.Pin(Alignment.Top, new Vector2(0, -20), new Vector2(340, 36));
        container = _panel.Node.AddRect("Entries").Fill(new Edges(Margin, Head, Margin, Foot));

        Button Add(string name, string key, Alignment side, Action clicked, CourtButtonRole role = CourtButtonRole.Secondary)
        {
            var button = _panel.Node.AddButton(name, key, clicked, role);
            button.Rect.Pin(side, new Vector2(Margin * (1 - 2 * side.Across), 20), new Vector2(112, ButtonHeight));
            return button;
        }

        prevButton = Add("Previous", "cta_previous", Alignment.BottomLeft, PrevPage);
        closeButton = Add("Close", "cta_close", Alignment.Bottom, Close, CourtButtonRole.Primary);
        nextButton = Add("Next", "cta_next", Alignment.BottomRight, NextPage);
        _page = Node.Add(new MenuPage { First = closeButton, Left = Close });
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

    protected override void OnUpdate()
    {
        if (_started && AnimatedVerticalLayout.IsPortrait != _lastPortrait) RenderCurrentPage();
    }

    private void Close()
    {
        if (onClose != null) onClose();
        else Node.Destroy();
    }

    public void ShowTutorials(List<ITutorial> tutorials)
    {
        if (_started)
        {
            Logging.Error("Tutorial Log View instance shown twice");
            return;
        }
        (_tutorials, _started) = (tutorials, true);
        RenderCurrentPage();
    }

    public void NextPage() => Turn(1);

    public void PrevPage() => Turn(-1);

    private void Turn(int pages)
    {
        if (_currentPageIndex + pages < 0 || _currentPageIndex + pages >= TotalPages) return;
        _currentPageIndex += pages;
        RenderCurrentPage();
        // The button that was pressed may be gone on this page.
        var pressed = pages > 0 ? nextButton : prevButton;
        _page.Choose(pressed.Node.Active ? pressed : closeButton);
    }

    private void RenderCurrentPage()
    {
        _lastPortrait = AnimatedVerticalLayout.IsPortrait;
        var step = _lastPortrait ? BlockOffset with { X = 0 } : BlockOffset with { Y = 0 };
        var entry = new Vector2(TutorialWindow.PictureWidth, _lastPortrait ? BlockOffset.Y - Margin : 320);
        _panel.Pin(Alignment.Center, size: entry + step + new Vector2(2 * Margin, Head + Foot));
        foreach (var old in container.Node.Children) old.Destroy();
        for (var i = 0; i < EntriesPerPage && _currentPageIndex * EntriesPerPage + i < _tutorials.Count; i++)
        {
            var shown = container.Node.AddRect("Entry").Top(step.X * i, step.Y * i, entry.X, entry.Y).Node.Add<TutorialLogEntry>();
            shown.Show(_tutorials[_currentPageIndex * EntriesPerPage + i], withPicture: !_lastPortrait);
        }
        nextButton.Node.Active = _currentPageIndex < TotalPages - 1;
        prevButton.Node.Active = _currentPageIndex > 0;
    }
}

/// <summary>One explanation in the log.</summary>
public sealed class TutorialLogEntry : Component
{
    public void Show(ITutorial tutorial, bool withPicture)
    {
        var descriptor = tutorial.Build();
        Node.Add(new Column { Spacing = 8, ExpandsWidth = true });
        if (withPicture) TutorialWindow.AddPicture(Node, descriptor.type);
        Node.AddLabel("Title", descriptor.titleKey, 20, heading: true, Alignment.Left).Color = CourtTheme.Brass;
        Node.AddLabel("Description", descriptor.descriptionKey, 20, alignment: Alignment.TopLeft);
    }
}
