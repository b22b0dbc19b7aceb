using Engine;
using Game.Hotseat;
using Xunit;

namespace Game.Tests;

/// <summary>A match that two people leave, and take up again.</summary>
public class LeftMatchTests
{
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
}
