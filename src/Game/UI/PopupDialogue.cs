using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>A question with yes and no over everything else. Each showing gives one answer.</summary>
public sealed partial class PopupDialogue : Component, IOverTable
{
    private const float Width = 460;

    private readonly TaskCompletionSource<bool> _answer = new();

    /// <summary>False when the screen below goes away before the player has answered.</summary>
    public static async Task<bool> Confirmation(string title, string content, Node? container = null)
    {
        var canvas = Widgets.AddCanvas("Popup", 400, container == null ? null : Canvas.Of(container)?.Node.Parent);
        try
        {
            canvas.Node.AddImage("Scrim", color: CourtTheme.Ink.WithAlpha(0.7f));
            return await canvas.Node.AddRect("Popup Dialogue").Node.Add<PopupDialogue>().Ask(title, content);
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    public Task<bool> Ask(string title, string content)
    {
        var panel = Node.AddPanel("Panel");
        panel.Rect.Pin(Alignment.Center, size: new Vector2(Width, 0));
        panel.Node.Add(new Column { Padding = new Edges(28, 24), Spacing = 18, ExpandsWidth = true });
        panel.Node.Add(new Fitter { Height = Fit.Preferred });
        panel.Node.AddLabel("Title", "", 24, heading: true).Text = title;
        panel.Node.AddLabel("Content", "", 20).Text = content;

        var buttons = new Node("Buttons", panel.Node);
        buttons.Add(new Row { Spacing = CourtTheme.ButtonGap, ExpandsWidth = true });
        buttons.Add(new LayoutElement { PreferredHeight = 44 });
        var no = buttons.AddButton("No", "cta_no", NoClicked);
        var yes = buttons.AddButton("Yes", "cta_yes", YesClicked, CourtButtonRole.Primary);
        foreach (var button in (Button[])[no, yes]) button.Node.Add(new LayoutElement { PreferredHeight = 44, FlexibleWidth = 1 });
        Node.Add(new MenuPage { First = no, Left = NoClicked });
        return _answer.Task;
    }

    public void YesClicked() => _answer.TrySetResult(true);

    public void NoClicked() => _answer.TrySetResult(false);

    void IOverTable.Leave() => NoClicked();

    protected override void OnDestroyed() => _answer.TrySetResult(false);
}
