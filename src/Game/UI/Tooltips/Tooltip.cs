using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The panel that explains one thing: title and price, what it does, its properties.</summary>
public sealed partial class Tooltip : Component
{
    private const float Width = 308, WidthInLowWindows = 420, Inside = 16;

    /// <summary>Canvas units are half art pixels, also in the world.</summary>
    private const float WorldScale = 1 / (Image.UnitsPerTexel * Sprite.ArtPixelsPerUnit);

    /// <summary>Its reach in the world.</summary>
    public Area WorldArea => _panel.Rect!.Area.Transform(_panel.World);

    private Node _panel = null!;

    public static Tooltip Create(Node? container, TooltipText text)
    {
        // In a narrow window it is as large as the rest of the interface, which measures in points.
        var scale = MobileViewport.IsNarrow ? MobileViewport.Current.WorldUnitsPerPoint : WorldScale;
        var canvas = new Node("Tooltip", container) { LocalScale = new Vector2(scale), Layer = Layers.Menu }.Add(new Canvas { Kind = CanvasKind.World, Order = 100 });
        var tooltip = canvas.Node.Add<Tooltip>();
        tooltip.Fill(text);
        return tooltip;
    }

    /// <summary>On a screen instead of the table; whoever shows it places its <see cref="Panel"/>.</summary>
    public static Tooltip CreateOnScreen(Node screen, TooltipText text)
    {
        var tooltip = screen.AddRect("Tooltip").Node.Add<Tooltip>();
        tooltip.Fill(text);
        return tooltip;
    }

    public Rect Panel => _panel.Rect!;

    private void Fill(TooltipText text)
    {
        var panel = Node.AddPanel("Panel");
        panel.TakesHits = false;
        _panel = panel.Node;
        panel.Rect.Pin(Alignment.Center, size: new Vector2(MobileViewport.IsNarrow && MobileViewport.Current.Lies ? WidthInLowWindows : Width, 0));
        _panel.Add(new Column { Padding = new Edges(Inside, 14), Spacing = 8, ExpandsWidth = true });
        _panel.Add(new Fitter { Height = Fit.Preferred });

        var head = new Node("Head", _panel);
        head.Add(new Row { Spacing = 2, Alignment = Alignment.Left });
        var title = head.AddLabel("Title", "", 20, heading: true, Alignment.Left);
        title.Text = text.Title;
        title.Color = CourtTheme.Brass;
        // The last letter keeps off the candles.
        title.Margins = new Edges(0, 0, 8, 0);
        title.Node.Add(new LayoutElement { FlexibleWidth = 1, PreferredWidth = 120 });
        SetPrice(head, text.Cost, text.SpendsTurn);

        Paragraph("Text", text.Text, CourtTheme.Paper);
        if (text.Additional is { Length: > 0 } more) Paragraph("Additional", more, CourtTheme.Brass);
        foreach (var (picture, key) in text.Badges) Badge(picture, key);
        if (text.Interactable) Hint("Play", GamepadInputManager.ButtonType.Confirm, "hint_play", static () => GameController.instance is not { CanPlayCards: false });
        if (text.Purchasable) Hint("Buy", GamepadInputManager.ButtonType.Confirm, "cta_buy");
        panel.Rect.LayOutNow();
        if (WidestWord(title) <= title.Rect.Width) return;
        // German names of cards are single words, whose last letter would stand on a line of its own.
        title.Font = Font.Body;
        panel.Rect.LayOutNow();
    }

    private static float WidestWord(Label label)
    {
        var (text, widest) = (label.Text, 0f);
        foreach (var word in text.Split(' ', '-'))
        {
            label.Text = word;
            widest = MathF.Max(widest, label.PreferredSize.X);
        }
        label.Text = text;
        return widest;
    }

    private static void SetPrice(Node head, int cost, bool spendsTurn)
    {
        if (cost > 3) Log.Error("Price can't be more than 3");
        for (var i = 0; i < Math.Min(cost, 3); i++) head.AddImage("Action point", Resources.Sprite("UI/Tooltip/ActionPoint"));
        if (spendsTurn) head.AddImage("Turn End", Resources.Sprite("UI/Tooltip/TurnEnd"));
    }

    private void Paragraph(string name, string text, Color color)
    {
        var label = _panel.AddLabel(name, "", 20, alignment: Alignment.TopLeft);
        label.ShowWithSigns(text);
        (label.Color, label.LineSpacing) = (color, 2);
    }

    private void Badge(string picture, string key)
    {
        var row = new Node(picture, _panel);
        row.Add(new Row { Spacing = 8, Alignment = Alignment.TopLeft });
        row.AddImage("Badge", Resources.Sprite("UI/Tooltip/" + picture));
        var words = row.AddLabel("Words", "", 20, alignment: Alignment.TopLeft);
        words.Says(() => $"{Localization.GetString(key)}\n{Localization.GetString(key + "_description")}");
        (words.Color, words.LineSpacing) = (CourtTheme.Aside, 2);
        words.Node.Add(new LayoutElement { FlexibleWidth = 1, PreferredWidth = 120 });
    }

    private void Hint(string name, GamepadInputManager.ButtonType button, string key, Func<bool>? answers = null)
    {
        if (!Inputs.PadActs) return;
        var row = new Node(name, _panel);
        row.Add(new Row { Spacing = 8, Alignment = Alignment.Left });
        var sign = row.AddImage("Button", GamepadInputManager.Instance!.GetButtonSprite(button));
        sign.TakesHits = false;
        var word = row.AddLabel("Word", key, 20, alignment: Alignment.Left);
        word.Color = CourtTheme.Brass;
        // The sign looks for itself only from the next frame on.
        sign.Enabled = word.Enabled = answers?.Invoke() != false;
        sign.Node.Add(new ControllerGlyph { buttonType = button, ShowUnfocused = true, Answers = answers, Word = word });
    }
}
