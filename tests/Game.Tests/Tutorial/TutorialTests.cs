using System.Numerics;
using Engine;
using Game.Ascension;
using Game.Cards;
using Game.Fx;
using Game.Hotseat;
using Game.Tutorial;
using Xunit;

namespace Game.Tests;

public class TutorialTests
{
    private const string Position = "4k3/pppp4/8/8/8/8/PPPP4/4K3 w - - 0 1";

    private static ProfileState WhoKnowsAllBut(params TutorialType[] types) => new() { seenTutorials = [.. Enum.GetValues<TutorialType>().Except(types)] };

    private static TutorialType? Shown => Scenes.Find<TutorialWindow>()?.Type;

    private static void Read(Battle battle)
    {
        battle.Host.StepUntil(() => false, 0.6);
        Assert.True(battle.Game.tutorialController!.TryDismissTopTutorial());
    }

    private static Figure Enemy(GameState state) => state.figures.First(figure => figure.side == PlayerSide.Black);

    public static TheoryData<TutorialType, Action<GameController, GameState>> Occasions => new()
    {
        { TutorialType.Ascension, (game, _) => game.GetCurrentProfileState().ascension = new RunState() },
        { TutorialType.LosingFigures, (game, _) => game.GetCurrentProfileState().purchasedFigures.Add(new Figure(FigureType.Rook, PlayerSide.White, new BoardPosition(7, 0))) },
        { TutorialType.EnemyMovements, (_, state) => Enemy(state).qualifiers.Add(FigureQualifier.Politician) },
        { TutorialType.NewRoundCarryOver, (game, _) => game.GetCurrentProfileState().totalLostGames = 1 },
        { TutorialType.Storm, (_, state) => state.stormStarted = true },
        { TutorialType.Royalty, (_, state) => Enemy(state).qualifiers.Add(FigureQualifier.Royal) },
        { TutorialType.Armor, (_, state) => Enemy(state).qualifiers.Add(FigureQualifier.Armored) },
        { TutorialType.Presents, (_, state) => state.figures.Add(new Figure(FigureType.Present, PlayerSide.None, new BoardPosition(4, 4))) },
        { TutorialType.LinkedFigures, (game, state) => LinkVisualEffect.Create(game, state.figures[0], state.figures[1]) },
        { TutorialType.Corruption, (_, state) => Enemy(state).side = PlayerSide.Corrupted },
        { TutorialType.Melancholy, (_, state) => Enemy(state).qualifiers.Add(FigureQualifier.Overtaking) },
        { TutorialType.ExitSquare, (_, state) => state.exitSquares.Add(new BoardPosition(4, 4)) },
        { TutorialType.Mine, (_, state) => state.minePositions.Add(new BoardPosition(4, 4)) },
        { TutorialType.MimicQueenFigures, (_, state) => Enemy(state).wearsMimicMask = true },
        { TutorialType.Dance, (_, state) => state.isDanceModeActive = true },
    };

    [Theory]
    [MemberData(nameof(Occasions))]
    public void Each_thing_is_explained_when_it_appears(TutorialType type, Action<GameController, GameState> appears)
    {
        using var battle = new Battle(WhoKnowsAllBut(type), Position);
        var tutorials = battle.Game.tutorialController!;
        battle.Host.StepUntil(() => !battle.Game.characterInterjections!.IsBeingRead, 9);
        tutorials.EvaluateTutorials(battle.State);
        Assert.Null(Shown);
        appears(battle.Game, battle.State);
        battle.State.currentState = GameState.CurrentState.CardShop;
        tutorials.EvaluateTutorials(battle.State);
        Assert.Null(Shown);
        battle.State.currentState = GameState.CurrentState.Playing;
        tutorials.EvaluateTutorials(battle.State);
        Assert.Equal(type, Shown);
    }

    [Fact]
    public void The_rules_pages_keep_a_surprise_until_it_has_been_met()
    {
        using var battle = new Battle(new ProfileState(), Position);
        bool TellOfMines() => battle.Game.tutorialController!.TutorialsInLog().Exists(tutorial => tutorial.type == TutorialType.Mine);
        Assert.False(TellOfMines());
        battle.Game.GetCurrentProfileState().seenTutorials.Add(TutorialType.Mine);
        Assert.True(TellOfMines());
    }

    [Fact]
    public void The_rules_pages_tell_what_holds_in_the_mode()
    {
        foreach (var rules in new BattleRules[] { new(), new AscensionBattleRules(), new DescentBattleRules(), new EscapeBattleRules(), new VersusBattleRules() })
        {
            Assert.True(rules.Knows(TutorialType.Winning) != rules.Knows(TutorialType.Ascension), $"{rules.GetType().Name} has another number of ways to win than one.");
            Assert.Equal(rules is not RunBattleRules, rules.Knows(TutorialType.PermanentPowerUps));
        }
    }

    [Fact]
    public void What_was_closed_stays_away_and_what_was_cleared_comes_back()
    {
        using var battle = new Battle(WhoKnowsAllBut(TutorialType.Winning, TutorialType.Losing), Position);
        var tutorials = battle.Game.tutorialController!;
        Assert.True(battle.Host.StepUntil(() => battle.Game.characterInterjections!.IsBeingRead, 1));
        battle.Host.StepUntil(() => Shown != null, 9);
        Assert.False(battle.Game.characterInterjections!.IsBeingRead, "The explanation covers the greeting.");
        tutorials.Clear();
        battle.Host.Step();
        Assert.Null(Shown);
        tutorials.EvaluateTutorials(battle.State);
        Assert.Equal(TutorialType.Winning, Shown);

        Read(battle);
        battle.Host.StepUntil(() => Shown == TutorialType.Losing, 2);
        var known = Enum.GetValues<TutorialType>().Where(type => type != TutorialType.Losing).Select(type => (int)type);
        Assert.Equal($"[{string.Join(',', known)}]", File.ReadAllText(TutorialProgress.SavePath));

        // Taken away while it fades, it has not been read either.
        Read(battle);
        battle.Host.Step();
        tutorials.Clear();
        for (var i = 0; i < 30; i++) battle.Host.Step();
        Assert.Null(Shown);
        Assert.False(TutorialProgress.HasSeen(TutorialType.Losing));
        Assert.Empty(battle.Errors);
    }

    public static TheoryData<string, Action<Vector2>> Presses => new()
    {
        { "Enter", _ => Input.InjectKey(Key.Enter) },
        { "Space", _ => Input.InjectKey(Key.Space) },
        { "Escape", _ => Input.InjectKey(Key.Escape) },
        { "a finger", pixel => Input.InjectTap(pixel) },
        { "the mouse", pixel => Input.InjectClick(pixel) },
        { "a slow mouse", pixel => Input.InjectDown(pixel) },
    };

    /// <summary>It was meant for something else, and so is one that follows the closing of a menu over it.</summary>
    [Theory]
    [MemberData(nameof(Presses))]
    public void A_press_that_meets_an_explanation_as_it_comes_leaves_it_to_be_read(string by, Action<Vector2> press)
    {
        using var battle = new Battle(WhoKnowsAllBut(), Position);
        void Wait(double seconds) => battle.Host.StepUntil(() => false, seconds);
        bool StaysAfterPress()
        {
            var window = Scenes.Find<TutorialWindow>()!.Node.Rect!;
            var pixel = window.ToScreen(window.Area.Center);
            press(pixel);
            Wait(0.6);
            Input.InjectUp(pixel);
            Wait(0.6);
            Assert.False(battle.Game.MenuOpen, by);
            return Shown != null;
        }
        battle.Game.tutorialController!.Explain(TutorialType.Presents);
        Wait(0.1);
        Assert.True(StaysAfterPress(), by);
        battle.Game.menu!.Show();
        Wait(0.1);
        battle.Game.menu.Resume();
        Wait(0.1);
        Assert.True(StaysAfterPress(), by);
        Assert.False(StaysAfterPress(), by);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_storm_is_explained_in_place_of_what_was_left_open(bool isBeingClosed)
    {
        using var battle = new Battle(WhoKnowsAllBut(TutorialType.Winning, TutorialType.Storm), Position);
        var tutorials = battle.Game.tutorialController!;
        battle.Host.StepUntil(() => Shown != null, 9);
        Assert.Equal(TutorialType.Winning, Shown);
        if (isBeingClosed) Read(battle);
        battle.State.stormStarted = true;
        tutorials.EvaluateTutorials(battle.State);
        Assert.True(battle.Host.StepUntil(() => Shown == TutorialType.Storm, 1));
        // Once it is open, it stays the same one.
        var storm = Scenes.Find<TutorialWindow>();
        tutorials.EvaluateTutorials(battle.State);
        battle.Host.Step();
        Assert.Same(storm, Scenes.Find<TutorialWindow>());
        Read(battle);
        battle.Host.StepUntil(() => Shown == TutorialType.Winning, 2);
        Assert.Equal(isBeingClosed ? null : TutorialType.Winning, Shown);
    }

    [Fact]
    public void A_raised_card_that_is_pointed_at_does_not_slide_under_an_explanation()
    {
        using var battle = new Battle(WhoKnowsAllBut(), Position, "", Card.Of(CardType.Armor), Card.Of(CardType.Freeze));
        battle.Host.StepUntil(() => battle.Game.handRenderer.HandSize() == 2 && !Interactions.uxLocked, 9);
        var card = battle.Game.handRenderer.Node.Children[1].Get<CardRenderer3D>()!;
        float HeightAfter(Action change)
        {
            change();
            for (var i = 0; i < 30; i++) battle.Host.Step();
            return card.Node.LocalPosition.Y;
        }

        var atRest = HeightAfter(() => { });
        var lifted = HeightAfter(() => card.OnPointerEnter(null!));
        Assert.True(lifted > atRest);
        Assert.Equal(atRest, HeightAfter(() => battle.Game.tutorialController!.Explain(TutorialType.Losing)), 3);
        Assert.Equal(lifted, HeightAfter(() => battle.Game.tutorialController!.Clear()), 3);
    }

    private static ITutorial.TutorialDescriptor Told(ITutorial tutorial, BattleRules rules)
    {
        var usual = tutorial.Build();
        return usual with { descriptionKey = rules.Explanation(tutorial.type) ?? usual.descriptionKey };
    }

    /// <summary>Longer words must be answered by shorter sentences.</summary>
    [Theory]
    [InlineData(typeof(BattleRules))]
    [InlineData(typeof(DescentBattleRules))]
    [InlineData(typeof(EscapeBattleRules))]
    public void Every_text_has_room_in_every_language(Type mode)
    {
        using var battle = new Battle(WhoKnowsAllBut(), Position);
        var rules = (BattleRules)Activator.CreateInstance(mode)!;
        var container = battle.Game.tutorialController!.container;
        var cramped = new List<string>();
        foreach (var language in Languages.Codes)
        {
            Localization.LoadLanguage(language);
            foreach (var tutorial in TutorialController.tutorials)
            {
                var window = TutorialWindow.Show(container, Told(tutorial, rules), () => { });
                window.Node.Rect!.LayOutNow();
                foreach (var label in window.Node.GetAllInChildren<Label>())
                {
                    var needed = label.Block.Measure(label.Rect.Width);
                    if (needed.X > label.Rect.Width + 1 || needed.Y > label.Rect.Height + 1) cramped.Add($"{language}, {tutorial.type}: {label.Text} {needed} {label.Rect.Size}");
                }
                window.Node.DestroyNow();
            }
        }
        Assert.True(cramped.Count == 0, string.Join("\n", cramped));
    }
}
