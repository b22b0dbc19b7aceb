using Engine;
using Game.Hotseat;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>Whose match it is between two people, where a card, a clock or a menu meets the rules.</summary>
public class WhoWinsTests
{
    [Fact]
    public void A_guardian_steps_in_for_a_king_with_all_his_hearts_and_once()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/p7/8/8/8/8/8/K6Q");
        pair.Play("a1b1");
        pair.Cast(CardType.GuardianAngel, "a7");
        pair.Play("e8d8", "h1h8", "d8c8", "h8c8");
        Assert.Equal((3, "a7"), (pair.Game.Versus!.Hearts(PlayerSide.Black), pair.Game.VersusKing(PlayerSide.Black)!.position.ToFen()));
        pair.Play("a7a8", "c8a8");
        Assert.Equal((2, "a8"), (pair.Game.Versus.Hearts(PlayerSide.Black), pair.Game.VersusKing(PlayerSide.Black)!.position.ToFen()));
    }

    [Theory]
    [InlineData("Berserker", false)]
    [InlineData("Camouflage", false)]
    [InlineData("Armored", true)]
    public void No_card_captures_whom_nobody_can_capture(string gift, bool falls)
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/8/8/4p3/3P4/8/8/4K3", $"e5={gift}");
        Assert.Equal(falls, pair.Game.Offers(Card.highNoon));
        var drift = Cards.Drift.ApplyDrift(new CardHandler.Context { game = pair.Game }, new Move(pair.State.At("d4"), BoardPosition.FromFen("d5")));
        Assert.Equal(falls, drift.Exists(move => move.toPosition == BoardPosition.FromFen("e5")));
    }

    [Theory]
    [InlineData("d5=EnPassant", 2, "e5")]
    [InlineData("d5=EnPassant a7=Bodyguard", 3, "a7")]
    public void A_king_who_is_cut_down_in_passing_has_his_guards_and_hearts(string gifts, int hearts, string stands)
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "8/p7/8/3Pk3/8/8/8/K7", gifts);
        pair.Play("d5e6");
        Assert.Equal((hearts, stands), (pair.Game.Versus!.Hearts(PlayerSide.Black), pair.Game.VersusKing(PlayerSide.Black)?.position.ToFen()));
    }

    /// <summary>Right after a move the board still faces whoever has made it; once it turns, the next one is asked.</summary>
    [Theory]
    [InlineData(HotseatMode.Versus, false, "Player\u00A01 gives up", 1)]
    [InlineData(HotseatMode.Versus, true, "Player\u00A02 gives up", 0)]
    [InlineData(HotseatMode.Versus, true, "Player\u00A02 gives up", 0, false)]
    [InlineData(HotseatMode.Escape, false, "Player\u00A01 loses this battle", 1)]
    [InlineData(HotseatMode.Escape, true, "Player\u00A02 lets Player\u00A01 win", 0)]
    public void Whoever_the_question_names_has_resigned_though_the_turn_passes_meanwhile(HotseatMode mode, bool turning, string asked, int winner, bool spins = true)
    {
        using var pair = new TwoPeople(mode);
        pair.Match.settings.turnBoard = spins;
        pair.Begin("e2e4");
        pair.Visitor.WaitFor("The moment", () => turning ? pair.Game.BoardTurning : !pair.State.isWhiteTurn);
        pair.Game.menu!.Show();
        pair.Visitor.Click("Resign");
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.StartsWith(asked, StringComparison.Ordinal));
        pair.Visitor.WaitFor("The other side's turn", () => pair.Game.CommanderToMove);
        pair.Visitor.Click("Yes");
        pair.Visitor.WaitFor("The verdict", () => !pair.Game.IsRunningGame());
        if (mode == HotseatMode.Versus) Assert.Equal((winner, VersusEnding.Resigned), (pair.Match.versusWinner, pair.Match.versusEnding));
        else Assert.Equal(winner == 0 ? (1, 0) : (0, 1), (pair.Match.scores[0].roundsCleared, pair.Match.scores[1].stops));
    }

    /// <summary>The scores also wait for somebody who opens the menu meanwhile.</summary>
    [Fact]
    public void A_runaway_who_has_used_up_the_turns_is_told_so_before_the_scores_come()
    {
        using var pair = new TwoPeople(HotseatMode.Escape);
        pair.State.ascensionBattle!.turn = pair.State.ascensionBattle.turnLimit;
        pair.Begin("e2e4");
        pair.Visitor.WaitFor("The reason", () => Scenes.FindAll<Label>().Exists(label => label.Text == "YOUR TURNS HAVE RUN OUT."));
        Assert.Equal(0, Scenes.Find<DescentLiftView>()!.TurnsRemaining);
        pair.Game.menu!.Show();
        pair.Visitor.Host.StepUntil(() => false, 3);
        Assert.Null(Scenes.Find<HotseatScreen>());
        pair.Game.menu.Resume();
        pair.Visitor.WaitFor("The scores", () => Scenes.Find<HotseatScreen>() != null);
    }

    [Theory]
    [InlineData(CardType.Freeze, "Stuck", true)]
    [InlineData(CardType.Corruption, "Stuck", true)]
    [InlineData(CardType.Wall, "Cornered", false)]
    [InlineData(CardType.Wall, "Cornered", false, true)]
    public void Guards_who_will_thaw_or_fight_on_lose_a_turn_and_not_the_round(CardType type, string told, bool goesOn, bool inLastTurn = false)
    {
        using var pair = new TwoPeople(HotseatMode.Escape, "8/8/7p/8/8/8/PPP5/R3K3");
        pair.State.fullMoveNumber = 2;
        if (inLastTurn) pair.State.ascensionBattle!.turn = pair.State.ascensionBattle.turnLimit;
        pair.Cast(type, type == CardType.Wall ? "h5" : "h6");
        pair.Begin("a2a3");
        pair.Visitor.WaitFor("What they are told", () => Scenes.FindAll<Label>().Exists(label => label.Text.Equals(told, StringComparison.OrdinalIgnoreCase)));
        Assert.Equal(0, HotseatSave.Read()!.playerToMove);
        pair.Visitor.WaitFor("What comes of it", () => !pair.Game.IsRunningGame() || pair.Game.LeaderToMove && pair.State.fullMoveNumber == 3);
        Assert.Equal(goesOn, pair.Game.IsRunningGame());
        Assert.Equal(goesOn ? 0 : 1, pair.Match.halves[0].roundsCleared);
    }

    [Fact]
    public void A_disguise_ends_when_it_costs_a_king_a_heart_and_mates_nobody()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "k7/8/1K6/8/8/8/8/7R", "h1=Camouflage");
        pair.Play("h1h8");
        Assert.Contains(FigureQualifier.Camouflage, pair.State.At("h8").qualifiers);
        pair.Play("a8b8");
        pair.Play("h8b8");
        Assert.Equal(2, pair.Game.Versus!.Hearts(PlayerSide.Black));
        Assert.DoesNotContain(pair.State.figures, figure => figure.qualifiers.Contains(FigureQualifier.Camouflage));
    }

    [Fact]
    public void Nobody_builds_where_presents_fall()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        pair.State.hand.Add(Card.wall);
        pair.Game.OnCardSelectedCancellable(pair.State.hand[0]).Forget();
        pair.Visitor.WaitFor("The choice", () => pair.Game.OfferedCells.Count > 0);
        Assert.Equal(30, pair.Game.OfferedCells.Count);
        Assert.DoesNotContain(pair.Game.OfferedCells, cell => cell.ToFen() is "d4" or "e5");
    }

    /// <summary>Time ends the turn also when a further move was due, a card asks for its target, a piece is in somebody's hand, or its card is read.</summary>
    [Theory]
    [InlineData("move")]
    [InlineData("card")]
    [InlineData("menu")]
    [InlineData("piece")]
    [InlineData("page")]
    public void Time_ends_the_turn_in_the_middle_of_anything(string what)
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/8/8/3ppp2/4P3/8/8/4K3", "e4=RoadRoller", seconds: 30);
        foreach (var next in (PlayerSide[])[PlayerSide.Black, PlayerSide.White])
        {
            pair.Visitor.Host.StepUntil(() => false, 20);
            switch (what)
            {
                case "move" when next == PlayerSide.Black:
                    pair.Cast(CardType.HighNoon, "e4");
                    Assert.True(pair.State.continueCurrentTurn);
                    break;
                case "card" or "menu":
                    pair.State.hand = [Card.Of(CardType.Armor)];
                    pair.Game.OnCardSelectedCancellable(pair.State.hand[0]).Forget();
                    if (what == "card") break;
                    // Opened while the card goes back, and read for longer than anything else takes.
                    pair.Visitor.WaitFor("The end of the time", () => Scenes.FindAll<Label>().Exists(label => label.Text == "Time!"), 15);
                    pair.Game.menu!.Show();
                    pair.Visitor.Host.StepUntil(() => false, 5);
                    pair.Game.menu.Resume();
                    break;
                case "page":
                    HotseatCardDetail.Show(Card.Of(CardType.Armor), Scenes.Find<HotseatClock>()!.Node.Rect!, owner: null).Forget();
                    break;
                case "piece":
                    pair.Game.OnStartDragFigure(pair.State.figures.Find(figure => figure.type == FigureType.King && figure.side == pair.Game.ControlledSide)!);
                    break;
            }
            pair.WaitForTurn(next);
            Assert.False(pair.Game.HoldsPiece || pair.Game.CardInPlay || Scenes.Find<HotseatCardDetail>() != null);
        }
    }

    [Theory]
    [InlineData(PlayerSide.White, "a8c8 h2h3 c8c1")]
    [InlineData(PlayerSide.Black, "")]
    public void Whoever_comes_back_to_a_check_is_told_of_it(PlayerSide side, string moves)
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "r3k3/p7/8/8/8/8/P7/4K2R");
        pair.Play(["h1" + (side == PlayerSide.White ? "h2" : "h8"), .. moves.Split(' ', StringSplitOptions.RemoveEmptyEntries)]);
        pair.ComeBack();
        pair.Visitor.WaitFor("The warning", () => Scenes.FindAll<Label>().Exists(label => label.Text.Equals("Check", StringComparison.OrdinalIgnoreCase)));
        Assert.Equal(side == PlayerSide.White, pair.State.isWhiteTurn);
    }

    /// <summary>Black's turn is over long before the table has changed hands: first comes what was earned, then the board turns.</summary>
    [Theory]
    [InlineData(HotseatMode.Escape, PlayerSide.White, false)]
    [InlineData(HotseatMode.Versus, PlayerSide.White, false)]
    [InlineData(HotseatMode.Escape, PlayerSide.Black, false)]
    [InlineData(HotseatMode.Versus, PlayerSide.Black, false)]
    [InlineData(HotseatMode.Escape, PlayerSide.Black, true)]
    [InlineData(HotseatMode.Versus, PlayerSide.Black, true)]
    public void Whoever_leaves_after_their_move_or_their_time_does_not_get_the_turn_back(HotseatMode mode, PlayerSide side, bool takes)
    {
        using var pair = new TwoPeople(mode, "4k3/p7/8/3p4/4P3/8/P7/4K3", seconds: 30);
        var next = side.Opponent();
        if (side == PlayerSide.Black) pair.Play("a2a3");
        if (takes) pair.Begin("d5e4");
        pair.Visitor.WaitFor("The end of the turn", () => takes ? pair.State.figures.Count == 5 : Scenes.FindAll<Label>().Exists(label => label.Text == "Time!"), 40);
        pair.Visitor.Host.StepUntil(() => false, takes ? 1.6 : 0.1);
        Assert.Equal(next == PlayerSide.White ? 0 : 1, HotseatSave.Read()!.playerToMove);
        pair.ComeBack();
        pair.Visitor.WaitFor("The battle", () => GameController.instance?.IsRunningGame() == true);
        // The runaway's cards are not for the guards' side of the table.
        Assert.Equal((mode, side) == (HotseatMode.Escape, PlayerSide.Black), pair.Game.handRenderer.IsAway);
        pair.Visitor.WaitFor("The next turn", () => GameController.instance is { SideToAct: not null } && !Interactions.uxLocked);
        Assert.Equal((next, side == PlayerSide.White ? 1 : 2, takes ? 5 : 6), (pair.Game.SideToAct, pair.State.fullMoveNumber, pair.State.figures.Count));
        Assert.Equal(next == PlayerSide.Black, pair.Game.boardRenderer.flipped);
        if (mode == HotseatMode.Versus) Assert.Equal((next, takes ? 3 : 0), (pair.Game.Versus!.purse, pair.Game.Versus.waitingMana));
    }

    /// <summary>What the first one has found takes longer to be shown than the whole next turn to begin.</summary>
    [Fact]
    public void Whoever_leaves_between_two_moves_of_one_turn_has_made_the_first()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/8/4p3/8/8/8/P7/4K3");
        pair.Play("a2a3");
        var present = HotseatPresent.Announce(pair.Game, PlayerSide.Black, VersusRules.PresentSquare(PlayerSide.Black));
        present.LandAtRest();
        pair.Game.Versus!.presents.Add(present);
        pair.State.continueCurrentTurn = true;
        pair.Begin("e6e5");
        pair.Visitor.WaitFor("What was found", () => Scenes.Find<HotseatCardReveal>() != null);
        Assert.Equal(1, HotseatSave.Read()!.playerToMove);
        pair.ComeBack();
        pair.WaitForTurn(PlayerSide.Black);
        Assert.Equal((PlayerSide.Black, 1, false), (pair.State.At("e5").side, pair.State.hand.Count, pair.State.continueCurrentTurn));
    }

    /// <summary>The pawn would take a bishop, become a rook and mate before Black has moved at all.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Whoever_loses_a_piece_to_the_corrupted_may_answer_before_it_moves(bool leaves, bool movesTwice)
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        int Corrupted() => pair.State.figures.Count(figure => figure.side == PlayerSide.Corrupted);
        pair.Cast(CardType.Corruption, "g7");
        if (leaves)
        {
            pair.Game.SaveAscensionBoundary();
            pair.ComeBack();
            pair.WaitForTurn(PlayerSide.White);
        }
        if (movesTwice)
        {
            pair.State.continueCurrentTurn = true;
            pair.Begin("d2d4");
            pair.Visitor.WaitFor("The second move", () => !pair.State.continueCurrentTurn && pair.Game.SideToAct == PlayerSide.White);
        }
        pair.Play("e2e4");
        Assert.Equal(1, Corrupted());
        pair.Play("a7a6");
        pair.Begin("a2a3");
        pair.Visitor.WaitFor("What comes of it", () => Corrupted() > 1);
    }

    /// <summary>Between White and Black they win over one after another.</summary>
    [Fact]
    public void Whoever_leaves_a_versus_spares_nobody_the_corrupted()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/8/8/2pp2pp/8/8/P7/4K3", "c5=Corrupted c5=Overtaking h5=Corrupted h5=Overtaking");
        int Corrupted() => pair.State.figures.Count(figure => figure.side == PlayerSide.Corrupted);
        pair.Begin("a2a3");
        pair.Visitor.WaitFor("The first one", () => Corrupted() == 3);
        pair.Game.SaveAscensionBoundary();
        pair.ComeBack();
        pair.WaitForTurn(PlayerSide.Black);
        Assert.Equal(4, Corrupted());
    }

    [Fact]
    public void The_corrupted_move_once_however_often_a_turn_of_Black_goes_on()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/8/8/2p5/8/8/P7/4K3", "c5=Corrupted c5=Overtaking");
        BoardPosition Corrupted() => pair.State.figures.Single(figure => figure.side == PlayerSide.Corrupted).position;
        pair.Play("a2a3");
        var place = Corrupted();
        Assert.NotEqual(BoardPosition.FromFen("c5"), place);
        pair.ComeBack();
        pair.WaitForTurn(PlayerSide.Black);
        Assert.Equal(place, Corrupted());
        pair.State.continueCurrentTurn = true;
        pair.Begin("e8f8");
        pair.Visitor.WaitFor("The second move", () => !pair.State.continueCurrentTurn && pair.Game.CommanderToMove);
        Assert.Equal(place, Corrupted());
    }

    [Theory]
    [InlineData(HotseatMode.Escape)]
    [InlineData(HotseatMode.Versus)]
    public void A_saved_match_names_whoever_moves_when_it_goes_on(HotseatMode mode)
    {
        using var pair = new TwoPeople(mode);
        int Next() => HotseatSave.Read()!.playerToMove;
        pair.Begin("e2e4");
        pair.Visitor.WaitFor("The end of the move", () => pair.Game.BoardTurning);
        Assert.Equal(1, Next());
        pair.WaitForTurn(PlayerSide.Black);
        Assert.Equal(1, Next());
        pair.Play("b8c6");
        Assert.Equal(0, Next());
        if (mode == HotseatMode.Versus) return;

        Assert.Equal(1, HotseatSave.Read()!.round);
        // In the shop after the first round.
        pair.Match.profile.descent!.phase = DescentPhase.Cards;
        HotseatSave.Write(pair.Match);
        Assert.Equal((0, 2), (Next(), HotseatSave.Read()!.round));

        pair.Match.halves[0].finished = true;
        HotseatSave.Write(pair.Match);
        Assert.Equal((1, false), (Next(), HotseatSave.Read()!.IsOver));
        pair.Match.halves[1].finished = true;
        HotseatSave.Write(pair.Match);
        Assert.True(HotseatSave.Read()!.IsOver);
    }

    [Fact]
    public void A_card_that_is_left_halfway_was_not_played()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        pair.Play("e2e4");
        (pair.State.actionPoints, pair.State.hand) = (GameController.MAX_ACTION_POINTS, [Card.freeze]);
        pair.Game.SaveAscensionBoundary();
        string Saved()
        {
            DiskQueue.Settle();
            return File.ReadAllText(HotseatSave.MatchPath);
        }
        var before = Saved();
        pair.Game.OnCardSelectedCancellable(pair.State.hand[0], BoardPosition.FromFen("a2")).Forget();
        pair.Visitor.WaitFor("The ice", () => pair.State.At("a2").qualifiers.Contains(FigureQualifier.Frozen));
        Scenes.Load(GameScenes.First);
        pair.Visitor.WaitForScene(GameScenes.First);
        pair.Visitor.Host.StepUntil(() => false, 3);
        Assert.Equal(before, Saved());
    }

    [Theory]
    [InlineData(HotseatMode.Escape)]
    [InlineData(HotseatMode.Versus)]
    public void Any_key_goes_on_from_the_end_and_none_pauses_it(HotseatMode mode)
    {
        using var pair = new TwoPeople(mode, "7k/5K2/8/8/8/8/8/6Q1");
        if (mode == HotseatMode.Versus) pair.Begin("g1g7");
        else pair.Game.BattleRules.Resignation.Happens();
        pair.Visitor.WaitFor("What has come of it", () => Scenes.Find<HotseatScreen>() != null || Scenes.Find<HotseatVersusVerdict>() != null);
        pair.Visitor.Look();
        Input.InjectKey(Key.Escape);
        Assert.True(pair.Visitor.Host.StepUntil(() => Scenes.FindAll<MenuPage>().Count > 0, 1));
        Assert.False(pair.Game.MenuOpen);
    }
}
