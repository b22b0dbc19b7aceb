using Engine;

namespace Game.Ascension;

/// <summary>A notice of a run, on a panel over the court's wallpaper.</summary>
public sealed partial class AscensionView : Component
{
    private const int Order = 195;

    /// <summary>What surrounds a notice.</summary>
    private sealed record Stage(string Wallpaper, string Emblem);

    private const float PanelWidth = 560;

    private readonly TaskCompletionSource _done = new();
    private DuelHall _hall = null!;

    /// <param name="title">This and the answer are keys of texts.</param>
    public static Task Result(string title, Func<string> message, string answer) => Show(title, message, answer, new Stage("Scenes/Duel", "Endings/Sovereign"));

    /// <summary>The end of a run: the rank's crown on its cushion, or the cushion alone, between the two kings.</summary>
    public static Task Ending(string title, Func<string> message, string answer, Tier? won) =>
        Show(title, message, answer, won is { } tier ? new Stage("Scenes/DuelWhiteWon", $"Endings/{tier}") : new Stage("Scenes/DuelBlackWon", "Endings/Empty"));

    /// <summary>Asked as everywhere in the game.</summary>
    public static Task<bool> Confirm(string question, Func<object?[]> values) => PopupDialogue.Confirmation(question, values: values);

    private static async Task Show(string title, Func<string> message, string answer, Stage stage)
    {
        var canvas = Widgets.AddCanvas($"Ascension {title}", Order);
        try
        {
            var view = canvas.Node.Add<AscensionView>();
            view.Build(title, message, answer, stage);
            await view._done.Task;
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    private void Build(string title, Func<string> message, string answer, Stage stage)
    {
        Node.AddImage("Room", color: CourtTheme.Ink);
        _hall = Node.AddRect("Hall").Node.Add(new DuelHall { Picture = stage.Wallpaper });
        var panel = Node.AddNotice(PanelWidth);
        AddEmblem(panel, AscensionArt.Load(stage.Emblem));
        panel.AddLabel("Title", title, 32, heading: true);
        panel.AddLabel("Message", "", 20).Says(message);
        var done = panel.AddAnswers().AddAnswer("Done", answer, () => _done.TrySetResult(), CourtButtonRole.Primary);
        Node.Add(new MenuPage { First = done, Left = done.Click });
    }

    private static void AddEmblem(Node panel, Sprite sprite)
    {
        var emblem = panel.AddImage("Emblem", sprite);
        (emblem.KeepsAspect, emblem.TakesHits) = (true, false);
        emblem.Node.Add(new LayoutElement { PreferredHeight = emblem.NativeSize.Y });
    }

    protected override void OnDestroyed() => _done.TrySetCanceled();
}
