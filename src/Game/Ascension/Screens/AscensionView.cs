using Engine;

namespace Game.Ascension;

/// <summary>A notice of a run, on a panel over the court's wallpaper.</summary>
public sealed partial class AscensionView : Component
{
    private const int Order = 195;

    /// <summary>What surrounds a notice.</summary>
    private sealed record Stage(string Wallpaper, string Emblem)
    {
        public static readonly Stage Usual = new("Scenes/Duel", "Endings/Sovereign");
    }

    private const float PanelWidth = 560;

    private readonly TaskCompletionSource _done = new();
    private DuelHall _hall = null!;
    private Node _panel = null!;

    /// <param name="title">This and the answer are keys of texts.</param>
    public static Task Result(string title, Func<string> message, string answer) => Show(title, message, answer, Stage.Usual);

    /// <summary>The end of a run: the rank's crown on its cushion, or the cushion alone, between the two kings.</summary>
    public static Task Ending(string title, Func<string> message, string answer, Tier? won) =>
        Show(title, message, answer, won is { } tier ? new Stage("Scenes/DuelWhiteWon", $"Endings/{tier}") : new Stage("Scenes/DuelBlackWon", "Endings/Empty"));

    /// <summary>The page of ranks: a rank for a new run, or what else <see cref="AscensionTierPicker.Choice"/> names.</summary>
    public static Task<int> Tiers(Node? parent = null) => Widgets.AddCanvas("Ranks", 0, parent).Node.Add<AscensionTierPicker>().Choice;

    public static Task Shop(GameController game, AscensionShop shop) => AscensionShopPresentation.Run(game, shop);

    /// <summary>The plain piece; whatever is no chess piece is shown as a king.</summary>
    public static Sprite PieceSprite(Figure figure) =>
        Assets.Figure(figure.type <= FigureType.King ? figure.type : FigureType.King, figure.side == PlayerSide.White ? PlayerSide.White : PlayerSide.Black);

    /// <summary>Asked as everywhere in the game.</summary>
    public static Task<bool> Confirm(string question, Func<object?[]> values) => PopupDialogue.Confirmation(question, values: values);

    private static async Task Show(string title, Func<string> message, string answer, Stage stage)
    {
        var view = Create(null, title, stage);
        try
        {
            view.Tell(message, answer);
            await view._done.Task;
        }
        finally
        {
            if (view.Exists()) view.Node.Destroy();
        }
    }

    /// <summary>A notice that says nothing yet but its title.</summary>
    /// <param name="title">A text's key, or the words themselves.</param>
    public static AscensionView Create(Node? parent, string title, string? localizedTitle = null) => Create(parent, localizedTitle ?? title, Stage.Usual);

    private static AscensionView Create(Node? parent, string title, Stage stage)
    {
        var view = Widgets.AddCanvas($"Ascension {title}", Order, parent).Node.Add<AscensionView>();
        view.Build(title, stage);
        return view;
    }

    private void Build(string title, Stage stage)
    {
        Node.AddImage("Room", color: CourtTheme.Ink);
        _hall = Node.AddRect("Hall").Node.Add(new DuelHall { Picture = stage.Wallpaper });
        _panel = Node.AddNotice(PanelWidth);
        AddEmblem(_panel, AscensionArt.Load(stage.Emblem));
        _panel.AddLabel("Title", title, 32, heading: true);
    }

    private void Tell(Func<string> message, string answer)
    {
        _panel.AddLabel("Message", "", 20).Says(message);
        var done = _panel.AddAnswers().AddAnswer("Done", answer, () => _done.TrySetResult(), CourtButtonRole.Primary);
        Node.Add(new MenuPage { First = done, Left = done.Press, IsFinal = true });
    }

    private static void AddEmblem(Node panel, Sprite sprite)
    {
        var emblem = panel.AddImage("Emblem", sprite);
        (emblem.KeepsAspect, emblem.TakesHits) = (true, false);
        emblem.Node.Add(new LayoutElement { PreferredHeight = emblem.NativeSize.Y });
    }

    protected override void OnDestroyed() => _done.TrySetCanceled();
}
