using System.Numerics;
using Engine;
using Game.Cards;
using Game.Hotseat;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>Two people at one screen, with nothing but the mouse.</summary>
public class PassAndPlayTests
{
    private static GameController Game => GameController.instance!;

    private static GameState State => Game.GetGameState()!;

    private static void ToTheMenu(Visitor visitor)
    {
        visitor.WaitForScene("Language Selection");
        visitor.Click("English");
        visitor.Click("Decline");
        visitor.WaitForScene("Main Menu");
    }

    private static void Begin(Visitor visitor, string mode)
    {
        visitor.Click("Play");
        visitor.Click("Pass and Play");
        visitor.Click(mode);
        visitor.Click("Skip");
        visitor.Click("Begin");
    }

    /// <summary>Drags a piece for whoever is to move, on the board as it lies before them.</summary>
    private static void Play(Visitor visitor, string move)
    {
        var (from, to) = (BoardPosition.FromFen(move[..2]), BoardPosition.FromFen(move[2..]));
        visitor.WaitFor($"The turn for {move}", () => (Game.LeaderToMove || Game.CommanderToMove) && !Interactions.uxLocked);
        var white = State.isWhiteTurn;
        Assert.Equal(!white, Game.boardRenderer.flipped);
        visitor.Drag(from, to);
        visitor.WaitFor($"The end of {move}", () => !Game.IsRunningGame() || State.isWhiteTurn != white, 20);
    }

    [Fact]
    public void A_second_click_on_the_mode_begins_no_match_in_place_of_the_one_that_was_left()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        visitor.Click("Play");
        visitor.Click("Pass and Play");
        visitor.Click("Escape");
        visitor.Click("Skip");
        Button? Begin() => Scenes.FindAll<Button>().Find(button => button.Node.Name == "Begin");
        visitor.WaitFor("The rules", () => Begin() != null);
        Input.InjectClick(Begin()!.Rect.ToScreen(Begin()!.Rect.Area.Center));
        visitor.Look();
        Assert.NotNull(Begin());
        visitor.Click("Begin");
        visitor.WaitFor("The match", () => Begin() == null);
    }

    [Fact]
    public void Two_people_without_a_place_for_files_are_not_thrown_out()
    {
        var file = Path.GetTempFileName();
        try
        {
            using var visitor = new Visitor(Path.Combine(file, "folder"));
            ToTheMenu(visitor);
            Begin(visitor, "Versus");
            visitor.WaitFor("The battle", () => GameController.instance is { } game && game.IsRunningGame());
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Fact]
    public void A_versus_is_played_by_both_until_a_king_has_lost_three_hearts_and_then_again()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Versus");
        Play(visitor, "e2e4");
        Play(visitor, "d7d6");
        var offered = Game.Versus!.stock[0];
        Play(visitor, "f1b5");
        Play(visitor, "a7a6");
        // Every second turn brings new goods.
        Assert.NotSame(offered, Game.Versus.stock[0]);
        // A king with hearts left throws whoever strikes it back beside it.
        Play(visitor, "b5e8");
        Assert.Equal(2, Game.Versus.Hearts(PlayerSide.Black));
        Play(visitor, "a6a5");
        Play(visitor, "d7e8");
        Assert.Equal(1, Game.Versus.Hearts(PlayerSide.Black));
        Play(visitor, "a5a4");
        Play(visitor, "d7e8");
        Assert.Null(Game.VersusKing(PlayerSide.Black));
        visitor.Click("Rematch");
        visitor.WaitFor("The second match", () => GameController.instance is { LeaderToMove: true } && HotseatMatch.Current!.half == 1);
        Assert.Equal(32, State.figures.Count);
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void What_a_card_leaves_behind_waits_for_the_turn_of_whoever_played_it()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Versus");
        void Cast(CardType type, string cell)
        {
            visitor.WaitFor($"The turn for {type}", () => (Game.LeaderToMove || Game.CommanderToMove) && !Interactions.uxLocked);
            (State.actionPoints, State.hand) = (GameController.MAX_ACTION_POINTS, [Card.Of(type)]);
            var play = Game.OnCardSelectedCancellable(State.hand[0], BoardPosition.FromFen(cell));
            visitor.WaitFor($"{type} on {cell}", () => play.IsCompleted);
            Assert.Empty(State.hand);
        }
        bool Frozen(string cell) => State.At(cell).qualifiers.Contains(FigureQualifier.Frozen);

        Cast(CardType.Freeze, "a7");
        Cast(CardType.Garden, "h4");
        Assert.Equal(1, Game.Mana);
        Play(visitor, "e2e4");
        visitor.WaitFor("Black's turn", () => Game.CommanderToMove && !Interactions.uxLocked);
        Assert.Equal(2, State.actionPoints);
        // Black may choose whom White has chosen.
        Assert.Empty(State.selectedFiguresThisTurn);
        Cast(CardType.Freeze, "a2");
        Cast(CardType.Insurance, "h7");
        Assert.True(Frozen("a7"));
        Play(visitor, "e7e5");
        Assert.Equal((false, true), (Frozen("a7"), Frozen("a2")));
        // The policy is Black's, and so is the money.
        var (mine, theirs) = (Game.Mana, Game.Versus!.waitingMana);
        var loss = Game.RemoveFigureCancellable(State.At("h7"), false, false, false);
        visitor.WaitFor("The loss", () => loss.IsCompleted);
        Assert.Equal((mine, theirs + 2), (Game.Mana, Game.Versus.waitingMana));
        Play(visitor, "d2d3");
        visitor.WaitFor("Black's turn", () => Game.CommanderToMove && !Interactions.uxLocked);
        Assert.False(Frozen("a2"));
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void Nobody_plays_cards_while_a_piece_is_given_up()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Versus");
        visitor.WaitFor("White's turn", () => Game.LeaderToMove && !Interactions.uxLocked);
        var card = Card.wall;
        (State.actionPoints, State.hand) = (GameController.MAX_ACTION_POINTS, [card]);
        Game.RenderState(false);
        var sacrifice = Game.SacrificeForVersusShop();
        var play = Game.OnCardSelectedCancellable(card, BoardPosition.FromFen("e4"));
        visitor.WaitFor("The refusal", () => play.IsCompleted);
        Assert.Same(card, Assert.Single(State.hand));
        Input.Inject(new InputEvent(InputKind.PointerDown) { Button = PointerButton.Right });
        visitor.WaitFor("The shop", () => sacrifice.IsCompleted && Game.CanUseVersusShop);
    }

    [Fact]
    public void An_escape_goes_through_shop_battle_and_halftime_to_the_other_player()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Escape");
        visitor.Click("Leave shop");
        visitor.WaitFor("White's turn", () => Game.LeaderToMove && !Interactions.uxLocked);
        State.hand.Add(Card.wall);
        Game.RenderState(false);
        var card = Scenes.Find<CardRenderer3D>()!;
        Assert.True(card.CanReceiveFocus);
        while (State.hand.Count < 5) Game.AddCardToHand(Card.Of(CardType.Armor)).Forget();
        Play(visitor, "e2e4");
        visitor.WaitFor("Black's turn", () => Game.CommanderToMove && !Interactions.uxLocked);
        card.OnFocusEnter();
        Assert.False(card.CanReceiveFocus || TooltipManager.instance!.IsShowingFor(card.Node));
        Assert.Equal(4, State.figures.Count(figure => figure is { side: PlayerSide.Black, type: FigureType.Pawn }));
        AssertNobodyReadsTheHand(visitor);
        Play(visitor, "b8c6");

        visitor.WaitFor("White's turn", () => Game.LeaderToMove && !Interactions.uxLocked);
        Resign(visitor);
        visitor.Click("Continue");
        var match = HotseatMatch.Current!;
        Assert.Equal((1, 200), (match.halves[0].lostInRound, match.scores[1].Total));
        visitor.Click("Leave shop");
        visitor.WaitFor("The second half", () => GameController.instance is { LeaderToMove: true });
        Assert.Equal(1, match.Hero);
        Assert.False(Game.boardRenderer.flipped);
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void The_fifth_room_ends_a_runaways_half()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Escape");
        var match = HotseatMatch.Current!;
        match.profile.descent!.round = 3;
        foreach (var round in (int[])[4, 5])
        {
            visitor.Click("Leave shop");
            visitor.WaitFor($"Room {round}", () => Game.LeaderToMove && match.profile.descent.round == round && !Interactions.uxLocked);
            Assert.False(match.halves[0].finished);
            State.figures.RemoveAll(figure => figure.side != PlayerSide.White);
            State.mana = 10 * round;
            Game.CheckForMate();
            visitor.WaitFor("The way out", () => !Game.IsRunningGame());
            Assert.Equal(10 * round, match.profile.storedMana);
        }
        visitor.WaitFor("The end of the half", () => match.halves[0].finished);
        Assert.Equal(2, match.halves[0].roundsCleared);
        Assert.Empty(visitor.Errors);
    }

    /// <summary>The runaway's cards have slid off the table, but not far.</summary>
    private static void AssertNobodyReadsTheHand(Visitor visitor)
    {
        for (var x = 0; x < 1280; x += 20)
        {
            foreach (var y in (int[])[640, 719])
            {
                Input.InjectMove(new Vector2(x, y));
                visitor.Host.Step();
                Assert.Null(Pointer.Over?.GetInParents<CardRenderer3D>());
            }
        }
        visitor.Press(PadButton.Up);
        visitor.Press(PadButton.North);
        Assert.False(FocusManager.Instance!.IsContextActive("HandCards"));
        Assert.False(Game.handRenderer.controllerGlyph!.Get<SpriteDrawing>()!.Enabled);
    }

    [Fact]
    public void A_king_who_is_left_alone_is_not_asked_who_has_to_go()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/p7/8/8/8/8/8/4K3");
        bool IsOffered() => Scenes.FindAll<Button>().Exists(button => button is { Name: "Sacrifice", CanBeUsed: true });
        Assert.False(IsOffered());
        pair.Play("e1e2");
        Assert.True(IsOffered());
    }

    [Fact]
    public void A_card_waits_until_a_sacrifice_is_over()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Versus");
        visitor.WaitFor("White's turn", () => GameController.instance is { CanUseVersusShop: true });
        var card = Card.Of(CardType.Armor);
        Game.AddCardToHand(card).Forget();
        for (var i = 0; i < 60; i++) visitor.Host.Step();
        var place = Camera.Main!.WorldToScreen(Game.handRenderer.GetCardRenderer(card)!.Node.Position2);
        var offered = Game.Versus!.stock[0];

        var sacrifice = Game.SacrificeForVersusShop();
        visitor.Host.Step();
        Input.InjectClick(place);
        for (var i = 0; i < 30; i++) visitor.Host.Step();
        Assert.True(Game.Sacrificing);
        Input.InjectClick(Camera.Main.WorldToScreen(Game.boardRenderer.GetCellCenter(0, 1)));
        visitor.WaitFor("The end of the sacrifice", () => sacrifice.IsCompleted, 10);
        Assert.Equal((2, 15), (Game.Mana, State.figures.Count(figure => figure.side == PlayerSide.White)));
        Assert.NotSame(offered, Game.Versus.stock[0]);
        visitor.WaitFor("The shop", () => Game.CanUseVersusShop, 5);

        // Escape gives a sacrifice up; it does not open the menu over it.
        sacrifice = Game.SacrificeForVersusShop();
        visitor.Host.Step();
        Input.InjectKey(Key.Escape);
        visitor.WaitFor("The end of the second sacrifice", () => sacrifice.IsCompleted, 5);
        Assert.False(Game.MenuOpen);
        visitor.WaitFor("The shop again", () => Game.CanUseVersusShop, 5);
        Assert.Equal([card], State.hand);
        Assert.Empty(visitor.Errors);
    }

    private static void Resign(Visitor visitor)
    {
        Game.menu!.Show();
        visitor.Click("Resign");
        visitor.Click("Yes");
    }

    [Fact]
    public void A_match_left_on_blacks_turn_goes_on_there_with_both_purses()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Versus");
        Play(visitor, "e2e4");
        Play(visitor, "d7d5");
        Game.AscensionMemory(Card.memory);
        Play(visitor, "e4d5");
        visitor.WaitFor("Black's turn", () => Game.CommanderToMove && !Interactions.uxLocked);
        var offers = Array.ConvertAll(Game.Versus!.stock, card => card!.type);
        Assert.Equal((0, 3), (Game.Mana, Game.Versus.waitingMana));

        Game.menu!.Show();
        visitor.Click("Main Menu");
        visitor.WaitForScene("Main Menu");
        visitor.Click("Play");
        visitor.Click("Pass and Play");
        visitor.Click("Continue");
        visitor.WaitFor("Black's turn again", () => GameController.instance is { CommanderToMove: true });
        Assert.Equal((0, 3), (Game.Mana, Game.Versus!.waitingMana));
        Assert.Equal(offers, Array.ConvertAll(Game.Versus.stock, card => card!.type));
        Assert.True(Game.boardRenderer.flipped);
        Assert.Null(Scenes.Find<CardPillRenderer>());
        Play(visitor, "d8d5");
        visitor.WaitFor("White's turn", () => Game.LeaderToMove);
        Assert.Equal((3, 3), (Game.Mana, Game.Versus.waitingMana));
        Assert.NotNull(Scenes.Find<CardPillRenderer>());
        Assert.Empty(visitor.Errors);
    }

    [Theory]
    [InlineData("e2e4 f7f5 d1h5", false)]
    [InlineData("f2f3 e7e5 g2g4 d8h4", true)]
    public void A_check_is_announced_and_a_mate_speaks_for_itself(string moves, bool mate)
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        Begin(visitor, "Versus");
        foreach (var move in moves.Split(' ')) Play(visitor, move);
        visitor.WaitFor("What comes of it", () => mate ? Scenes.Find<HotseatVersusVerdict>() != null : Game.CommanderToMove);
        Assert.Equal(!mate, Scenes.Find<HotseatBanner>()!.Node.Find("Turn ribbon/Turn content/Title")!.Get<Label>()!.Text == "CHECK");
        Assert.Empty(visitor.Errors);
    }

    [Fact]
    public void An_escapes_explanation_leaves_the_clock_in_sight_and_its_guards_have_no_king_to_lay_down()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        BeginTimed(visitor, "Escape");
        visitor.Click("Leave shop");
        visitor.WaitFor("White's turn", () => Game.LeaderToMove && !Interactions.uxLocked);
        TutorialWindow? Explanation() => Scenes.Find<TutorialWindow>();
        visitor.WaitFor("How to win", () => Explanation() is { Type: TutorialType.Winning });
        visitor.Look();
        Game.tutorialController!.TryDismissTopTutorial();
        visitor.WaitFor("How to lose", () => Explanation() is { Type: TutorialType.Losing });
        Area OnScreen(Node node) => Area.Around(node.Rect!.ToScreen(node.Rect.Area.Center), Vector2.Abs(node.Rect.ToScreen(node.Rect.Area.Max) - node.Rect.ToScreen(node.Rect.Area.Min)));
        var (window, clock) = (OnScreen(Explanation()!.Node), OnScreen(Scenes.Find<HotseatClock>()!.Node.Find("Turn clock")!));
        Assert.False(window.Overlaps(clock), $"{window} lies over {clock}");
        Assert.Contains("your half is over", Explanation()!.Node.Find("Words/Content")!.Get<Label>()!.Text);
        visitor.Look();
        Game.tutorialController.TryDismissTopTutorial();

        Play(visitor, "e2e4");
        visitor.WaitFor("Black's turn", () => Game.CommanderToMove && !Interactions.uxLocked);
        Game.menu!.Show();
        visitor.Click("Resign");
        Assert.NotNull(Scenes.FindAll<Label>().Find(label => label.Text == "Call off the guards?"));
        visitor.Click("Yes");
        visitor.WaitFor("The runaway's victory", () => HotseatMatch.Current!.halves[0].roundsCleared == 1);
        Assert.Empty(visitor.Errors);
    }

    private static void BeginTimed(Visitor visitor, string mode)
    {
        visitor.Click("Play");
        visitor.Click("Pass and Play");
        visitor.Click(mode);
        visitor.Click("Skip");
        visitor.Click("30 s");
        visitor.Click("Begin");
    }

    [Fact]
    public void Whoever_uses_up_the_time_passes_the_turn()
    {
        using var visitor = new Visitor();
        ToTheMenu(visitor);
        BeginTimed(visitor, "Versus");
        visitor.WaitFor("Black's turn", () => GameController.instance is { CommanderToMove: true }, 45);
        var begun = Clocks.Unscaled.Seconds;
        Game.SacrificeForVersusShop().Forget();
        Game.menu!.Show();
        Assert.False(visitor.Host.StepUntil(() => State.isWhiteTurn, 20), "The clock runs while somebody reads the menu.");
        visitor.Click("Rules");
        Assert.False(visitor.Host.StepUntil(() => State.isWhiteTurn, 20), "The clock runs while somebody reads the rules.");
        visitor.Click("Close");
        visitor.WaitFor("White's next turn", () => Game.LeaderToMove && State.fullMoveNumber == 2, 45);
        Assert.InRange(Clocks.Unscaled.Seconds - begun, 70, 80);
        Assert.Empty(State.movedFigures);
        Assert.Empty(visitor.Errors);
    }
}
