using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>A panel with pages to turn that lies over the table and over shops alike; meanwhile the table waits.</summary>
public abstract partial class PagesOverTable : Component, IOverTable
{
    protected const float ButtonHeight = 44, ButtonFoot = 20;

    private MenuPage _page = null!;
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

    /// <summary>The window is higher than wide.</summary>
    protected bool IsPortrait { get; private set; }

    private string LockId => GetType().Name;

    protected override void OnCreated()
    {
        Node.AddImage("Backdrop", color: new Color(0.015f, 0.02f, 0.03f, 0.86f));
        Panel = Node.AddPanel("Panel").Rect;
        Panel.Node.AddLabel("Title", TitleKey, 30, heading: true).Rect.Pin(Alignment.Top, new Vector2(0, -20), new Vector2(420, 36));
        container = Panel.Node.AddRect("Entries").Fill(Frame);
        prevButton = Add("Previous", "cta_previous", Alignment.BottomLeft, PrevPage);
        closeButton = Add("Close", "cta_close", Alignment.Bottom, Close, CourtButtonRole.Primary);
        nextButton = Add("Next", "cta_next", Alignment.BottomRight, NextPage);
        _page = Node.Add(new MenuPage { First = closeButton, Left = Close });
        // Before the match controller, which would open the pause menu with the same press.
        Input.Listen(this, pressed =>
        {
            if (!_page.IsOnTop || pressed is not ({ Kind: InputKind.KeyDown, Key: Key.Escape } or { Kind: InputKind.PadDown, PadButton: PadButton.Start })) return false;
            Close();
            return true;
        });
    }

    private Button Add(string name, string key, Alignment side, Action clicked, CourtButtonRole role = CourtButtonRole.Secondary)
    {
        var button = Panel.Node.AddButton(name, key, clicked, role);
        button.Rect.Pin(side, new Vector2(Frame.Left * (1 - 2 * side.Across), ButtonFoot), new Vector2(120, ButtonHeight));
        return button;
    }

    protected override void OnEnabled() => Interactions.Hold(LockId);

    protected override void OnDisabled() => Interactions.Release(LockId);

    protected override void OnUpdate()
    {
        if (_shown && IsPortrait != Graphics.WindowSize.X < Graphics.WindowSize.Y) RenderPage();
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
        CurrentPage += pages;
        RenderPage();
        // Whoever turns pages goes on turning, unless this was the last one.
        var pressed = pages > 0 ? nextButton : prevButton;
        if (pressed.Node.Active) _page.Choose(pressed);
    }

    protected void RenderPage()
    {
        (_shown, IsPortrait) = (true, Graphics.WindowSize.X < Graphics.WindowSize.Y);
        CurrentPage = Math.Clamp(CurrentPage, 0, Math.Max(0, TotalPages - 1));
        var first = DrawPage();
        nextButton.Node.Active = CurrentPage < TotalPages - 1;
        prevButton.Node.Active = CurrentPage > 0;
        _page.Choose(first ?? closeButton);
    }

    /// <summary>Fills the panel anew, and says what is to be chosen there.</summary>
    protected abstract Selectable? DrawPage();
}
