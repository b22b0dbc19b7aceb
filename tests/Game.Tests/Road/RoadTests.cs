using System.Numerics;
using Engine;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>The way that every player goes first, with the mouse alone.</summary>
public class RoadTests
{
    private static void ToTheMenu(Visitor visitor)
    {
        visitor.WaitForScene("Language Selection");
        visitor.Click("Deutsch");
        visitor.WaitForScene("Privacy");
        Assert.Equal("de", Localization.CurrentLanguage);
        visitor.Click("Decline");
        visitor.WaitForScene("Main Menu");
    }

    private static void ToTheFirstBattle(Visitor visitor)
    {
        visitor.Click("Play");
        visitor.Click("Campaign");
        visitor.Click("Slot");
        visitor.Click("Nobility");
        visitor.WaitForScene("Game");
    }

    [Fact]
    public void From_the_first_start_to_the_second_round()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        ToTheFirstBattle(visitor);
        Assert.Equal(Difficulty.Nobility, GameController.instance!.GetCurrentProfileState().difficulty);

        visitor.PlayBattle(turns: 12);
        visitor.Click("Continue");
        visitor.Click("Leave shop");
        visitor.WaitFor("The second round", () => GameController.instance!.GetCurrentProfileState().currentRoundId == "Floor 001" && GameController.instance.IsRunningGame());
        visitor.PlayBattle(turns: 3);
        Assert.True(visitor.Moves >= 4, $"Only {visitor.Moves} gestures moved a piece.");
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void Who_has_no_place_for_files_can_play_all_the_same()
    {
        var file = Path.GetTempFileName();
        try
        {
            using var visitor = new Visitor(Path.Combine(file, "folder"));
            ToTheMenu(visitor);
            ToTheFirstBattle(visitor);
            Assert.Equal(Difficulty.Nobility, GameController.instance!.GetCurrentProfileState().difficulty);
            visitor.PlayBattle(turns: 1);
            GameController.instance.ReturnToMainScreen().Forget();
            visitor.WaitForScene("Main Menu");
            visitor.Click("Play");
            visitor.Click("Campaign");
            visitor.Click("Slot");
            visitor.Click("Continue");
            visitor.Click("Leave shop");
            visitor.WaitFor("The second round", () => GameController.instance!.IsRunningGame() && GameController.instance.GetCurrentProfileState().currentRoundId == "Floor 001");
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Fact]
    public void A_quick_hand_sets_a_piece_down_where_it_lets_go()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        ToTheFirstBattle(visitor);
        visitor.WaitFor("The first turn", () => Visitor.MayMove);
        var queen = GameController.instance!.GetGameState()!.figures.First(figure => figure is { type: FigureType.Queen, side: PlayerSide.White });
        visitor.Flick(queen.position, new BoardPosition(7, 4));
        visitor.WaitFor("The move", () => queen.position != new BoardPosition(3, 0), 5);
        Assert.Equal(new BoardPosition(7, 4), queen.position);
    }

    [Fact]
    public void Whoever_loses_with_nothing_can_buy_a_pawn_for_the_next_run()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        ToTheFirstBattle(visitor);
        visitor.WaitFor("The first turn", () => Visitor.MayMove);
        InputSimulator.Press("Lose Battle", 60);
        visitor.Click("Continue");
        visitor.Click("Buy e2_pawn");
        visitor.Click("Leave shop");
        visitor.WaitFor("The new run", () => GameController.instance!.IsRunningGame());
        Assert.Equal(FigureType.Pawn, GameController.instance!.GetGameState()!.GetFigureAtPosition(new BoardPosition(4, 1))?.type);
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void Whoever_ends_without_the_scroll_reads_on_to_the_credits_and_back_to_the_menu()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        SceneChange.To(ScrollHintScene.Name);
        visitor.WaitForScene(ScrollHintScene.Name);
        visitor.WaitFor("The credits", () =>
        {
            Input.InjectClick(new Vector2(400, 300));
            return Scenes.Name == CreditsScene.Name;
        });
        visitor.WaitForScene(MainMenuScene.Name);
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void A_pad_alone_is_enough()
    {
        using var visitor = new Visitor();
        visitor.WaitForScene("Language Selection");
        visitor.Press(PadButton.Down);
        visitor.Press(PadButton.South);
        visitor.WaitForScene("Privacy");
        // Still meant for the language.
        visitor.Press(PadButton.South);
        Assert.False(ConsentManager.HasGivenConsent());
        visitor.Look();
        visitor.Press(PadButton.South);
        visitor.WaitForScene("Main Menu");
        visitor.Press(PadButton.South);
        visitor.Press(PadButton.South);
        visitor.Press(PadButton.South);
        visitor.Look();
        visitor.Press(PadButton.Right);
        visitor.Press(PadButton.South);
        visitor.WaitForScene("Game");
        visitor.WaitFor("The first move", () => Visitor.MayMove);
        visitor.WaitFor("The first explanation", () => Scenes.Find<TutorialWindow>() != null);
        visitor.Read(byPad: true);
        Assert.Equal([TutorialType.Winning, TutorialType.Losing], visitor.Explained);

        var queen = GameController.instance!.GetGameState()!.figures.First(figure => figure is { type: FigureType.Queen, side: PlayerSide.White });
        visitor.MoveByPad(queen.position, new BoardPosition(3, 3));
        visitor.WaitFor("The queen", () => queen.position == new BoardPosition(3, 3), 5);

        visitor.WaitFor("The next turn", () => Visitor.MayMove);
        var state = GameController.instance!.GetGameState()!;
        (state.actionPoints, state.hand) = (3, [Card.freeze]);
        GameController.instance.handRenderer.Render(state, null);
        visitor.Press(PadButton.North);
        Assert.Equal("HandCards", FocusManager.Instance!.GetActiveContext()?.Id);
        visitor.Press(PadButton.North);
        Assert.Null(FocusManager.Instance.GetActiveContext());

        visitor.Press(PadButton.Start);
        Assert.True(GameController.instance!.menu!.Node.Active);
        visitor.Press(PadButton.East);
        Assert.False(GameController.instance.menu.Node.Active);
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void One_press_of_escape_closes_an_explanation_or_their_log_and_opens_no_menu()
    {
        using var visitor = new Visitor();
        void Escape()
        {
            visitor.Look();
            Input.InjectKey(Key.Escape);
            visitor.Look();
        }

        ToTheMenu(visitor);
        ToTheFirstBattle(visitor);
        visitor.WaitFor("The first turn", () => Visitor.MayMove);
        visitor.WaitFor("The first explanation", () => Scenes.Find<TutorialWindow>() != null);
        var menu = GameController.instance!.menu!;
        foreach (var type in new[] { TutorialType.Winning, TutorialType.Losing })
        {
            Assert.Equal(type, Scenes.Find<TutorialWindow>()?.Type);
            Escape();
            Assert.False(menu.Node.Active);
        }
        Assert.Null(Scenes.Find<TutorialWindow>());

        Escape();
        visitor.Click("Rules");
        var log = Scenes.Find<TutorialLogView>()!;
        Assert.True(Interactions.uxLocked);
        Assert.False(log.prevButton.Node.Active);
        for (var page = 1; page < log.TotalPages; page++) visitor.Click("Next");
        Assert.False(log.nextButton.Node.Active);
        Escape();
        Assert.False(log.Exists());
        Assert.False(menu.Node.Active);
        Assert.False(Interactions.uxLocked);
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void One_press_closes_only_what_lies_on_top()
    {
        using var visitor = new Visitor();
        void Escape()
        {
            Input.InjectKey(Key.Escape);
            for (var i = 0; i < 5; i++) visitor.Host.Step();
        }

        ToTheMenu(visitor);
        ToTheFirstBattle(visitor);
        visitor.WaitFor("The first turn", () => Visitor.MayMove);
        visitor.Read();
        var game = GameController.instance!;
        var menu = game.menu!;
        game.GetCurrentProfileState().deck = [.. Enumerable.Repeat(Card.roadRoller, 13)];
        game.GetCurrentProfileState().presents = [PresentType.Keyring];
        // A clock that was set back makes no battle safe.
        var saved = Assert.Single(Directory.GetFiles(DataFolder.Path, SaveSlotManager.GetSlotFileName(0), SearchOption.AllDirectories));
        File.SetLastWriteTime(saved, DateTime.Now.AddHours(1));

        Escape();
        foreach (var (button, opens) in new (string, Func<Component?>)[]
        {
            ("Settings", () => Scenes.Find<SettingsUIManager>()),
            ("Resign", () => Scenes.Find<PopupDialogue>()),
            ("Main Menu", () => Scenes.Find<PopupDialogue>()),
        })
        {
            visitor.Click(button);
            Assert.NotNull(opens());
            menu.Toggle();
            Assert.True(menu.Node.Active);
            Escape();
            Assert.Null(opens());
            Assert.True(menu.Node.Active);
        }

        visitor.Click("Deck");
        Assert.NotNull(Scenes.Find<DeckView>());
        Escape();
        Assert.Null(Scenes.Find<DeckView>());
        Assert.False(menu.Node.Active);
        Assert.False(Interactions.uxLocked);
        Escape();
        visitor.Click("Items");
        Assert.NotNull(Scenes.Find<ItemsView>());
        visitor.Click("Close");
        Assert.False(Interactions.uxLocked);
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void An_error_between_battles_leads_back_to_the_menu()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        GameController.LoopOverride = _ => new BrokenLoop();
        ToTheFirstBattle(visitor);
        visitor.WaitForScene("Main Menu");
        Assert.Contains(visitor.Errors, error => error.Contains("out of order"));
    }

    private sealed class BrokenLoop : IGameLoop
    {
        public Task RunCancellable() => throw new InvalidOperationException("The ladder is out of order.");

        public IBoardSetupStrategy GetBoardSetupStrategy() => throw new NotSupportedException();
    }

    [Fact]
    public void A_second_press_on_a_verdict_answers_no_later_one()
    {
        using var visitor = new Visitor();
        visitor.WaitForScene("Language Selection");
        var overlay = GameOverOverlay.Create(won: false);
        Task<GameOverOverlay.Decision> Ask()
        {
            overlay.Node.Active = true;
            return overlay.AskForNextStep();
        }

        var first = Ask();
        visitor.Look();
        var button = Scenes.FindAll<Button>().Find(button => button.Name == "Continue")!.Rect;
        for (var press = 0; press < 2; press++) Input.InjectClick(button.ToScreen(button.Area.Center));
        visitor.WaitFor("The first answer", () => first.IsCompleted, 1);
        Assert.Equal(GameOverOverlay.Decision.Continue, first.Result);

        var second = Ask();
        for (var i = 0; i < 10; i++) visitor.Host.Step();
        Assert.False(second.IsCompleted);
        visitor.Click("Exit");
        visitor.WaitFor("The second answer", () => second.IsCompleted, 1);
        Assert.Equal(GameOverOverlay.Decision.Exit, second.Result);
    }

    [Fact]
    public void Keys_alone_lead_through_the_menus()
    {
        using var visitor = new Visitor();
        void Press(Key key)
        {
            Input.InjectKey(key);
            for (var i = 0; i < 4; i++) visitor.Host.Step();
        }

        visitor.WaitForScene("Language Selection");
        Press(Key.Enter);
        visitor.WaitForScene("Privacy");
        visitor.Look();
        Press(Key.Enter);
        visitor.WaitForScene("Main Menu");
        Press(Key.Down);
        Press(Key.Down);
        Press(Key.Enter);
        visitor.WaitFor("The settings", () => Scenes.Find<SettingsUIManager>() != null, 2);
        Press(Key.Escape);
        visitor.WaitFor("The menu", () => Scenes.Find<SettingsUIManager>() == null, 2);
        Press(Key.Up);
        Press(Key.Up);
        Press(Key.Enter);
        Press(Key.Enter);
        Press(Key.Enter);
        Press(Key.Escape);
        Press(Key.Escape);
        Press(Key.Enter);
        Press(Key.Enter);
        visitor.Look();
        Press(Key.Enter);
        visitor.WaitForScene("Game");
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void Whoever_leaves_finds_everything_as_it_was()
    {
        var data = Directory.CreateTempSubdirectory("velmora-leaver").FullName;
        try
        {
            using (var visitor = new Visitor(data)) visitor.WaitForScene("Language Selection");
            using (var visitor = new Visitor(data))
            {
                visitor.WaitForScene("Language Selection");
                visitor.Click("Español");
                visitor.WaitForScene("Privacy");
            }
            using (var visitor = new Visitor(data))
            {
                // The language is settled, the other question is not.
                visitor.WaitForScene("Privacy");
                Assert.Equal("es", Localization.CurrentLanguage);
                visitor.Click("Accept");
                visitor.WaitForScene("Main Menu");
            }
            using (var visitor = new Visitor(data))
            {
                visitor.WaitForScene("Main Menu");
                ToTheFirstBattle(visitor);
                visitor.PlayBattle(turns: 1);
                visitor.Click("Continue");
                visitor.Click("Leave shop");
                visitor.WaitFor("The second round", () => GameController.instance!.IsRunningGame() && GameController.instance.GetCurrentProfileState().currentRoundId == "Floor 001");
            }
            using (var visitor = new Visitor(data))
            {
                visitor.WaitForScene("Main Menu");
                visitor.Click("Play");
                visitor.Click("Campaign");
                visitor.Click("Slot");
                visitor.WaitForScene("Game");
                visitor.WaitFor("The same round", () => GameController.instance!.IsRunningGame());
                Assert.Equal("Floor 001", GameController.instance!.GetCurrentProfileState().currentRoundId);
                Assert.Empty(visitor.Errors);
            }
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }
}
