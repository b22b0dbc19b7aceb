using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>A panel with pages to turn that lies over the table and over shops alike; meanwhile the table waits.</summary>
public abstract partial class PagesOverTable : Component, IOverTable
{
    protected const float ButtonHeight = 44, ButtonFoot = 20;
    private const float ButtonWidth = 120;

    private MenuPage _page = null!;
    private Label _title = null!;
    private bool _shown;

    /// <summary>What leaving means; unless set, the view goes away.</summary>
    public Action? onClose;

    public Rect container { get; private set; } = null!;

    public Button nextButton { get; private set; } = null!;

    public Button prevButton { get; private set; } = null!;

    public Button closeButton { get; private set; } = null!;

    public int CurrentPage { get; private set; }

    public abstract int TotalPages { get; }

    protected abstract string TitleKey { get; }

    /// <summary>Between the panel's edges and what is shown.</summary>
    protected abstract Edges Frame { get; }

    protected Rect Panel { get; private set; } = null!;

    /// <summary>What it has to fit into; null in a wide window, where it always does.</summary>
    protected MobileViewport? Narrow { get; private set; }

    private static MobileViewport? NarrowNow => MobileViewport.IsNarrow ? MobileViewport.Current : null;

    private string LockId => GetType().Name;

    protected override void OnCreated()
    {
        Node.AddImage("Backdrop", color: new Color(0.015f, 0.02f, 0.03f, 0.86f));
        Panel = Node.AddPanel("Panel").Rect;
        _title = Panel.Node.AddLabel("Title", TitleKey, 30, heading: true);
        (_title.Wraps, _title.MinimumSize) = (false, 20);
        container = Panel.Node.AddRect("Entries");
        prevButton = Panel.Node.AddButton("Previous", "cta_previous", PrevPage);
        closeButton = Panel.Node.AddButton("Close", "cta_close", Close, CourtButtonRole.Primary);
        nextButton = Panel.Node.AddButton("Next", "cta_next", NextPage);
        ControllerGlyph.AddTo(prevButton.Node, GamepadInputManager.ButtonType.LeftBumper, leftCorner: true).targetButton = prevButton;
        ControllerGlyph.AddTo(nextButton.Node, GamepadInputManager.ButtonType.RightBumper, leftCorner: true).targetButton = nextButton;
        _page = Node.Add(new MenuPage { First = closeButton, Left = Close });
        // A pad's menu button closes it like the pause menu that it was opened from.
        Input.Listen(this, pressed =>
        {
            if (!_page.IsOnTop || pressed is not { Kind: InputKind.PadDown, PadButton: PadButton.Start }) return false;
            Close();
            return true;
        });
    }

    protected override void OnEnabled() => Interactions.Hold(LockId);

    protected override void OnDisabled() => Interactions.Release(LockId);

    protected override void OnUpdate()
    {
        if (_shown && !ReferenceEquals(Narrow, NarrowNow)) RenderPage();
    }

    private void Close()
    {
        if (onClose != null) onClose();
        else Node.Destroy();
    }

    void IOverTable.Leave() => Close();

    public void NextPage() => Turn(1);

    public void PrevPage() => Turn(-1);

    private void Turn(int pages)
    {
        if (CurrentPage + pages < 0 || CurrentPage + pages >= TotalPages) return;
        var chosen = Focus.Selected?.Get<Selectable>();
        CurrentPage += pages;
        RenderPage();
        // Whoever is on a button stays there, and goes on turning with it, unless this was the last page.
        if (chosen is { CanBeUsed: true }) _page.Choose(chosen);
    }

    protected void RenderPage()
    {
        (_shown, Narrow) = (true, NarrowNow);
        CurrentPage = Math.Clamp(CurrentPage, 0, Math.Max(0, TotalPages - 1));
        var first = DrawPage();
        _title.Rect.Pin(Alignment.Top, new Vector2(0, -14), new Vector2(MathF.Min(420, Panel.Width - 24), 48));
        container.Fill(Frame);
        var width = MathF.Min(ButtonWidth, (Panel.Width - 2 * Frame.Left - 2 * CourtTheme.ButtonGap) / 3);
        foreach (var (button, side) in ((Button, Alignment)[])[(prevButton, Alignment.BottomLeft), (closeButton, Alignment.Bottom), (nextButton, Alignment.BottomRight)])
        {
            button.Rect.Pin(side, new Vector2(Frame.Left * (1 - 2 * side.Across), ButtonFoot), new Vector2(width, ButtonHeight));
            button.Node.GetInChildren<Label>(inactive: true)!.Margins = new Edges(width < ButtonWidth ? 4 : 12, 4);
        }
        nextButton.Node.Active = CurrentPage < TotalPages - 1;
        prevButton.Node.Active = CurrentPage > 0;
        _page.Choose(first ?? closeButton);
    }

    /// <summary>Fills the panel anew, and says what is to be chosen there.</summary>
    protected abstract Selectable? DrawPage();
}
