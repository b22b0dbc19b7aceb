using Engine;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

/// <summary>Somebody in a shop of the real game scene, with mouse, keys and pad at hand.</summary>
internal sealed class Customer : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-customer").FullName;

    /// <param name="knowsShops">Has nothing explained to them.</param>
    public Customer(ProfileState profile, Func<GameController, Task> visit, bool knowsShops = true)
    {
        Profile = profile;
        if (knowsShops) profile.seenTutorials.UnionWith(Enum.GetValues<TutorialType>());
        Log.ToConsole = false;
        Host = new Host(new HostOptions { Data = _data });
        Log.Written += (text, _, level) =>
        {
            if (level == LogLevel.Error) Errors.Add(text);
        };
        GameStart.Begin();
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        GameController.LoopOverride = game => new OneVisit(() => Visit = visit(game));
        Scenes.Load(GameScene.Name);
        WaitFor("The scene", () => Visit != null);
    }

    public Host Host { get; }

    public ProfileState Profile { get; }

    public Task? Visit { get; private set; }

    public List<string> Errors { get; } = [];

    public static MobileShopView? Shop => Scenes.Find<MobileShopView>();

    public void WaitFor(string what, Func<bool> condition)
    {
        if (!Host.StepUntil(condition, 20)) throw new TimeoutException($"{what} never came.\n{string.Join('\n', Errors)}");
    }

    /// <summary>Until the smoke is gone and presses count, those of keys and pad as well.</summary>
    public void WaitForShop()
    {
        WaitFor("The shop", () => Shop is { IsTransitioning: false } && Buttons("Leave shop")[0] is { CanBeUsed: true, Answers: true });
        Steps(30);
    }

    public static Task CardShop(GameController game) => game.InterGameShopFlow(true);

    public static Task FigureShop(GameController game) => game.CrossGameShopFlow();

    public static List<Button> Buttons(string start) => Scenes.FindAll<Button>().FindAll(button => button.Name.StartsWith(start));

    public void Click(Button button)
    {
        Input.InjectClick(button.Rect.ToScreen(button.Rect.Area.Center));
        Steps(2);
    }

    public void Press(Key key)
    {
        Input.InjectKey(key);
        Steps(3);
    }

    public void Press(PadButton button)
    {
        Input.Inject(new InputEvent(InputKind.PadDown) { PadButton = button });
        Steps(2);
        Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = button });
        Steps(2);
    }

    public void Steps(int count)
    {
        for (var i = 0; i < count; i++) Host.Step();
    }

    public void AssertGone()
    {
        WaitFor("The way out", () => Visit!.IsCompleted);
        WaitFor("Clear air", () => !Interactions.uxLocked);
        Assert.Null(Shop);
        Assert.True(Visit!.IsCompletedSuccessfully);
        Assert.Empty(Errors);
    }

    public void Dispose()
    {
        Host.Dispose();
        Log.ToConsole = true;
        Directory.Delete(_data, recursive: true);
    }

    private sealed class OneVisit(Func<Task> visit) : IGameLoop
    {
        public IBoardSetupStrategy GetBoardSetupStrategy() => throw new InvalidOperationException("There is no battle here.");

        public Task RunCancellable() => visit();
    }
}
