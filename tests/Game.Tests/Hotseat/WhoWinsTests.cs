using Engine;
using Game.Hotseat;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>Whose match it is between two people, where a card or a menu meets the rules.</summary>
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
