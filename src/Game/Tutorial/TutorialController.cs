using Engine;

namespace Game.Tutorial;

/// <summary>Explains things when they first matter: one at a time, the most important first, and each only until the player has closed it.</summary>
public sealed partial class TutorialController : Component
{
    /// <summary>In the order of their importance, which is also that of the log.</summary>
    public static readonly IReadOnlyList<ITutorial> tutorials =
    [
        new WinningTutorial(), new AscensionTutorial(), new LosingTutorial(), new LosingFiguresTutorial(), new EnemyMovementsTutorial(), new NewRoundCarryOverTutorial(),
        new StormTutorial(), new RoyaltyTutorial(), new ArmorTutorial(), new PresentsTutorial(), new LinksTutorial(), new PowerupShopTutorial(),
        new FigureShopTutorial(), new CardShopTutorial(), new CorruptionTutorial(), new MelancholyTutorial(), new ExitTutorial(), new MineTutorial(),
        new MimicQueenFiguresTutorial(), new DanceTutorial(),
    ];

    /// <summary>Surprises: the log is silent about them until they have been met.</summary>
    private static readonly HashSet<TutorialType> conditionalTutorials =
        [TutorialType.Dance, TutorialType.Mine, TutorialType.MimicQueenFigures, TutorialType.ExitSquare, TutorialType.Storm];

    /// <summary>Of its canvas.</summary>
    public const int Order = 55;

    private static readonly Edges Around = new(14, 14, 14, 102);

    private readonly HashSet<TutorialType> _alreadyShownTutorials = [];
    private int _presentationVersion;
    private AnimatedVerticalLayout _stack = null!;

    /// <summary>Holds the open popup.</summary>
    public Node container { get; private set; } = null!;

    protected override void OnCreated()
    {
        var canvas = Widgets.AddCanvas("Tutorials Canvas", Order, Node);
        container = canvas.Node.AddRect("Tutorial Stack").Node;
        PlaceStack();
        _stack = container.Add(new AnimatedVerticalLayout());
    }

    /// <summary>The popup that is open; null also while a menu lies over it.</summary>
    private TutorialWindow? Top => container.Children is [.., var last] && last is { Active: true, IsGone: false } ? last.Get<TutorialWindow>() : null;

    public bool IsExplaining => Top is { IsInFront: true };

    /// <summary>Also while a menu lies over it.</summary>
    public bool HasExplanation => Top != null;

    /// <summary>The part of the table that an open explanation hides.</summary>
    public Area? Covered => Top?.Node.Rect is { } rect && Camera.Main is { } camera
        ? Area.Between(camera.ScreenToWorld(rect.ToScreen(rect.Area.Min)), camera.ScreenToWorld(rect.ToScreen(rect.Area.Max)))
        : null;

    /// <summary>For the moments at which something new may have come up.</summary>
    /// <param name="gameState">Not always the match's own: a shop may bring one of its own.</param>
    public void EvaluateTutorials(GameState? gameState)
    {
        // Two players against each other have rules, and pages about them, of their own.
        if (Cheats.underTest || gameState is null or { versusRules: true } || GameController.instance is not { BattleRules.MayExplain: true } game) return;
        if (game.characterInterjections is { IsBeingRead: true } opponent)
        {
            EvaluateOnceRead(opponent).Forget();
            return;
        }
        try
        {
            var context = new ITutorial.Context(gameState);
            bool Matters(ITutorial tutorial) => !HaveSeenThisTutorial(game.GetCurrentProfileState(), tutorial) && TutorialIsApplicable(tutorial, context);
            var next = tutorials.FirstOrDefault(tutorial => CannotWait(tutorial) && Matters(tutorial));
            if (Top == null) next ??= tutorials.FirstOrDefault(Matters);
            // One that is being closed has been read, and asks for the next itself.
            if (next == null || Top is { IsClosing: true }) return;
            if (Top != null) Clear();
            Show(next.Build());
        }
        catch (Exception error)
        {
            // The battle goes on unexplained.
            Logging.Error(error);
        }
    }

    /// <summary>A turn later the storm may have the king: what is still open makes room, and comes back.</summary>
    private static bool CannotWait(ITutorial tutorial) => tutorial.type == TutorialType.Storm;

    /// <summary>An explanation stands where the opponent sits, and must not cover what was just said.</summary>
    private async Task EvaluateOnceRead(CharacterInterjections opponent)
    {
        var version = _presentationVersion;
        await Wait.Until(() => !opponent.IsBeingRead, Lifetime);
        if (version == _presentationVersion && GameController.instance is { } game && game.IsWhiteTurn()) EvaluateTutorials(game.GetGameState());
    }

    public void OnCardPlayed(Card card, GameState gameState) => EvaluateTutorials(gameState);

    private static bool TutorialIsApplicable(ITutorial tutorial, ITutorial.Context context)
    {
        var game = context.game;
        var (state, place) = tutorial.type switch
        {
            TutorialType.PermanentPowerUps => (GameState.CurrentState.PowerupShop, game.powerupShopContainer),
            TutorialType.CardShop => (GameState.CurrentState.CardShop, game.crossGameShopContainer),
            TutorialType.FiguresShop => (GameState.CurrentState.FigureShop, game.crossGameShopContainer),
            _ => (GameState.CurrentState.Playing, game.inGameContainer),
        };
        return context.gameState.currentState == state && place is { ActiveInTree: true } && tutorial.Applicable(context);
    }

    private bool HaveSeenThisTutorial(ProfileState profile, ITutorial tutorial) =>
        _alreadyShownTutorials.Contains(tutorial.type)
        || !Cheats.alwaysShowTutorials && (TutorialProgress.HasSeen(tutorial.type) || profile.seenTutorials.Contains(tutorial.type));

    public void Explain(TutorialType type) => Show(tutorials.First(tutorial => tutorial.type == type).Build());

    private void PlaceStack() => container.Rect!.OnTable(Around.Left, Around.Top, 1280 - Around.Width, 720 - Around.Height);

    private void Show(ITutorial.TutorialDescriptor descriptor)
    {
        Logging.Lifecycle($"Showing tutorial {descriptor.type}");
        var lies = TutorialWindow.Lies(descriptor.type);
        var taken = lies ? 0 : GameController.instance!.BattleRules.CornerTaken;
        _stack.bottomPadding = -taken;
        PlaceStack();
        TutorialWindow.Show(container, descriptor, () => OnTutorialCompleted(descriptor.type).Forget(), taken);
        _alreadyShownTutorials.Add(descriptor.type);
    }

    /// <summary>Remembers it for good, and goes on with the next one that waits.</summary>
    private async Task OnTutorialCompleted(TutorialType type)
    {
        if (GameController.instance is not { } game) return;
        Logging.Lifecycle($"Completed tutorial {type}");
        TutorialProgress.Complete(type, game.GetCurrentProfileState());
        var version = _presentationVersion;
        await Wait.NextFrame(Lifetime);
        if (version == _presentationVersion) EvaluateTutorials(game.GetGameState());
    }

    /// <summary>For the player's cancel; false when nothing was open.</summary>
    public bool TryDismissTopTutorial()
    {
        if (Top is not { } window) return false;
        window.Press();
        return true;
    }

    /// <summary>Takes the popup away unread: it will come back.</summary>
    public void Clear()
    {
        _presentationVersion++;
        foreach (var child in container.Children)
        {
            if (child.Get<TutorialWindow>() is { } window) _alreadyShownTutorials.Remove(window.Type);
            child.Active = false;
            child.Destroy();
        }
    }

    /// <summary>What holds in the running battle.</summary>
    public List<ITutorial> TutorialsInLog() =>
    [
        .. tutorials.Where(tutorial => GameController.instance!.BattleRules.Knows(tutorial.type)
            && (!conditionalTutorials.Contains(tutorial.type) || HaveSeenThisTutorial(GameController.instance!.GetCurrentProfileState(), tutorial))),
    ];
}
