using Engine;

namespace Game.Ascension;

/// <summary>A notice or a question of a run, on a panel over the court's wallpaper. Each showing gives one answer.</summary>
public sealed partial class AscensionView : Component
{
    /// <summary>Over the deck, from which it can be asked.</summary>
    private const int Order = 195;

    /// <summary>What surrounds a notice that has the window to itself.</summary>
    private sealed record Stage(string Wallpaper, string Emblem);

    private const float PanelWidth = 560;

    private readonly TaskCompletionSource<bool> _done = new();
    private DuelHall? _hall;

    public static Task Result(string title, string message, string actionLabel) =>
        Ask(title, message, new Stage("Scenes/Duel", "Endings/Sovereign"), (actionLabel, CourtButtonRole.Primary, true));

    /// <summary>The end of a run: the rank's crown on its cushion, or the cushion alone, between the two kings.</summary>
    public static Task Ending(string title, string message, string actionLabel, Tier? won) =>
        Ask(title, message, won is { } tier ? new Stage("Scenes/DuelWhiteWon", $"Endings/{tier}") : new Stage("Scenes/DuelBlackWon", "Endings/Empty"), (actionLabel, CourtButtonRole.Primary, true));

    public static Task<bool> Confirm(string title, string message, string accept, bool destructive) =>
        Ask(title, message, null, (accept, destructive ? CourtButtonRole.Destructive : CourtButtonRole.Secondary, true), ("Cancel", CourtButtonRole.Primary, false));

    private static async Task<bool> Ask(string title, string message, Stage? stage, params (string Text, CourtButtonRole Role, bool Answer)[] choices)
    {
        var canvas = Widgets.AddCanvas($"Ascension {title}", Order);
        try
        {
            var view = canvas.Node.Add<AscensionView>();
            view.Build(title, message, stage, choices);
            return await view._done.Task;
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    private void Build(string title, string message, Stage? stage, (string Text, CourtButtonRole Role, bool Answer)[] choices)
    {
        Node.AddImage("Room", color: CourtTheme.Ink.WithAlpha(stage != null ? 1 : 0.7f));
        if (stage != null) _hall = Node.AddRect("Hall").Node.Add(new DuelHall { Picture = stage.Wallpaper });
        var panel = Node.AddNotice(PanelWidth);
        if (stage != null) AddEmblem(panel, AscensionArt.Load(stage.Emblem));
        panel.AddLabel("Title", "", 32, heading: true).Text = title;
        panel.AddLabel("Message", "", 20).Text = message;

        var answers = panel.AddAnswers();
        Button last = null!;
        foreach (var (text, role, answer) in choices)
        {
            last = answers.AddAnswer(text, "", () => _done.TrySetResult(answer), role);
            last.Node.GetInChildren<Label>()!.Text = text;
        }
        // The last one is the harmless one.
        Node.Add(new MenuPage { First = last, Left = last.Click });
    }

    private static void AddEmblem(Node panel, Sprite sprite)
    {
        var emblem = panel.AddImage("Emblem", sprite);
        (emblem.KeepsAspect, emblem.TakesHits) = (true, false);
        emblem.Node.Add(new LayoutElement { PreferredHeight = emblem.NativeSize.Y });
    }

    protected override void OnDestroyed() => _done.TrySetCanceled();
}
