using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Cards that meet other cards, deaths and the edges of the rules.</summary>
public sealed class CardsMeetTests
{
    private const string Court = "r3k2r/pp4pp/2n5/8/1p6/2N5/PP4PP/R3K2R";

    [Fact]
    public void A_promotion_takes_the_link_along_ends_the_policy_and_is_no_loss()
    {
        var (garden, link, insurance, promotion) = (Card.garden, Card.link, Card.insurance, Card.promotion);
        using var table = new CardTable("4k2r/p6p/8/8/8/8/P6P/R3K2R", "", garden, link, insurance, promotion);
        table.Play(garden, "a3");
        table.Turn("a2a3");
        table.Play(link, "a3 a7");
        table.Play(insurance, "a3");
        var mana = table.State.mana;
        table.Play(promotion, "a3");
        var piece = table.State.At("a3");
        Assert.Equal((mana + 1, 0), (table.State.mana, table.State.hand.Count));
        Assert.NotEqual(FigureType.Pawn, piece.type);
        Assert.True(table.Game.AreLinked(piece, table.State.At("a7")));
        Assert.False(GameController.IsInsured(piece));

        table.Battle.Run(table.Game.RemoveFigureCancellable(piece, false, false, false));
        table.Battle.Host.StepUntil(() => !table.Board().ContainsKey("a7"), limit: 5);
        Assert.DoesNotContain("a7", table.Board().Keys);
        Assert.Equal(CardType.Memory, Assert.Single(table.State.hand).type);
        Assert.Empty(table.Battle.Errors);
    }

    [Fact]
    public void A_lost_collector_earns_nothing()
    {
        var card = Card.taxCollector;
        using var table = new CardTable(Court, "", card);
        table.Play(card, "c3");
        // Neither captured nor struck: a mine, a link or a rocket takes pieces like this.
        table.Battle.Run(table.Game.RemoveFigureCancellable(table.State.At("c3"), false, false, false));
        table.Turn("e1f1");
        Assert.Equal(0, table.State.mana);
    }

    [Fact]
    public void The_next_battle_has_one_figure_for_each_home()
    {
        var (rollCall, assemble) = (Card.rollCall, Card.assemble);
        var profile = new ProfileState { descent = new DescentState { phase = DescentPhase.Battle, rulesVersion = 3 } };
        using var table = new CardTable(profile, "r6r/pp6/8/8/8/8/4P3/R3K3", "", rollCall, assemble);
        table.Turn("e2e4", "a8b8");
        table.Play(rollCall, "e1");
        table.Play(assemble, "e2");
        Assert.NotEqual("White Pawn", table.Board()["e2"]);
        table.Game.SaveSurvivingFiguresForNextRound();
        Assert.Equal("a1 Rook, e1 King, e2 Pawn", string.Join(", ", profile.purchasedFigures.Select(figure => $"{figure.position.ToFen()} {figure.type}").Order()));
    }

    [Fact]
    public void An_echo_waits_while_its_card_has_nowhere_to_go()
    {
        var (echo, wall) = (Card.echo, Card.wall);
        using var table = new CardTable(Court, "", echo, wall);
        foreach (var cell in table.State.Cells().FindAll(cell => table.Game.GetFigure(cell) == null && cell.ToFen() != "e4")) table.State.figures.Add(Figure.Wall(cell));
        table.Play(echo);
        table.Play(wall, "e4");
        Assert.Equal((64, 0), (table.State.figures.Count, table.State.hand.Count));
        Assert.Single(table.State.ascensionBattle!.effects.echoes);
        Assert.Empty(table.Battle.Errors);
    }

    /// <summary>A mine, a link or a rocket may take the piece while everybody still looks at its change.</summary>
    [Theory]
    [InlineData(CardType.Promotion)]
    [InlineData(CardType.Armor)]
    [InlineData(CardType.Outstaff)]
    public void A_piece_that_dies_while_it_changes_fails_no_card(CardType type)
    {
        var card = Card.Of(type);
        using var table = new CardTable(Court, "", card);
        var before = table.Board()["a2"];
        var playing = table.Game.OnCardSelectedCancellable(card, BoardPosition.FromFen("a2"), null);
        Assert.True(table.Battle.Host.StepUntil(() => table.Board()["a2"] != before, limit: 10));
        table.Battle.Host.Step();
        var view = table.Game.GetFigureRenderer(table.State.At("a2"))!;
        Assert.False(playing.IsCompleted);
        view.Node.Destroy();
        table.Battle.Run(playing);
        Assert.Empty(table.State.hand);
        Assert.Empty(table.Battle.Errors);
    }

    [Theory]
    [InlineData(CardType.Recall, "")]
    [InlineData(CardType.Party, "a3")]
    [InlineData(CardType.Drift, "a3 a4")]
    public void A_piece_that_dies_on_its_way_fails_no_card(CardType type, string targets)
    {
        var card = Card.Of(type);
        using var table = new CardTable(Court, "", card);
        table.Turn("a2a3");
        var view = table.Game.GetFigureRenderer(table.State.At("a3"))!;
        var start = view.Node.Position2;
        var playing = table.Start(card, targets);
        Assert.True(table.Battle.Host.StepUntil(() => Vector2.Distance(view.Node.Position2, start) > 0.1f, limit: 10));
        Assert.False(playing.IsCompleted);
        view.Node.Destroy();
        table.Battle.Run(playing);
        Assert.Empty(table.State.hand);
        Assert.Empty(table.Battle.Errors);
    }

    /// <summary>The dance goes on while the pawns gather.</summary>
    [Fact]
    public void Pawns_of_whom_one_is_taken_meanwhile_are_put_together_without_it()
    {
        var card = Card.assemble;
        using var table = new CardTable("4k3/8/8/8/8/8/PPPP4/4K3", "", card);
        var playing = table.Start(card, "b2");
        var core = table.State.At("b2");
        Assert.True(table.Battle.Host.StepUntil(() => table.Game.GetFigureRenderer(core)!.IsAnimating, limit: 10));
        table.Game.RemoveFigureCancellable(core, false, false, false).Forget();
        table.Game.AddFigure(new Figure(FigureType.Rook, PlayerSide.Black, core.position), animate: false);
        table.Battle.Run(playing);
        Assert.Equal("Black Rook", table.Board()["b2"]);
        Assert.Equal(4, table.State.figures.Count);
        Assert.Empty(table.Battle.Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(0.4)]
    public void A_card_whose_target_vanishes_comes_back(double after)
    {
        var card = Card.guardianAngel;
        using var table = new CardTable(Court, "", card);
        var target = table.State.At("a2");
        var play = table.Game.OnCardSelectedCancellable(card, target.position);
        var until = Engine.Clocks.Game.Seconds + after;
        table.Battle.Host.StepUntil(() => Engine.Clocks.Game.Seconds >= until);
        table.Battle.Run(table.Game.RemoveFigureCancellable(target, false, false, false));
        table.Battle.Run(play);
        table.Battle.Host.StepUntil(() => false, limit: 2);
        Assert.Same(card, Assert.Single(table.State.hand));
        // And it can be played again.
        table.Play(card, "b2");
        Assert.Contains("Bodyguard", table.Board()["b2"]);
        Assert.Empty(table.Battle.Errors);
    }

    [Fact]
    public void The_war_machine_comes_back_once_after_the_last_treat()
    {
        var (first, second) = (Card.treat, Card.treat);
        using var table = new CardTable(new Battle(new ProfileState { currentRoundId = Rounds.ZEZU }, new BoardSetupConfig
        {
            figures = BoardText.Parse("8/8/8/8/8/8/PP4PP/R3K2R").figures, initialHand = [first, second], initialMegapieceHealth = 3,
        }));
        Assert.Equal(10, HiddenWalls());
        table.Play(first);
        List<int> walls = [HiddenWalls()];
        for (var turn = 0; turn < 6; turn++)
        {
            if (turn == 2) table.Play(second);
            table.Turn(turn % 2 == 0 ? "e1f1" : "f1e1");
            walls.Add(HiddenWalls());
        }
        Assert.Equal([0, 0, 0, 0, 0, 10, 10], walls);

        int HiddenWalls() => table.State.figures.Count(figure => figure is { type: FigureType.Wall, visible: false });
    }

    [Fact]
    public void Where_the_war_machine_lands_each_cell_holds_one_wall()
    {
        var (treat, wall) = (Card.treat, Card.wall);
        using var table = new CardTable(new Battle(new ProfileState { currentRoundId = Rounds.ZEZU }, new BoardSetupConfig
        {
            figures = BoardText.Parse("8/8/8/8/8/2PKP3/8/8").figures, initialHand = [treat, wall], initialMegapieceHealth = 3, useStorm = true, stormStartTurn = 50,
        }));
        table.Play(treat);
        table.Play(wall, "d6");
        table.Game.UpdateStormWallsAtProgress(GameController.GetStormProgressForLevel(0));
        for (var turn = 0; turn < 4; turn++) table.Turn(turn % 2 == 0 ? $"c{3 + turn / 2}c{4 + turn / 2}" : $"e{3 + turn / 2}e{4 + turn / 2}");
        var cells = MegapieceAi.GetMegapieceBlockedPositions();
        var walls = table.State.figures.FindAll(figure => cells.Contains(figure.position));
        Assert.Equal(10, walls.Count);
        Assert.All(walls, figure => Assert.Equal((FigureType.Wall, false), (figure.type, figure.visible)));
    }

    [Fact]
    public void No_present_lies_under_the_war_machine()
    {
        var machine = MegapieceAi.GetMegapieceBlockedPositions();
        var setup = new BoardSetupConfig { figures = BoardText.Parse("8/8/8/8/8/8/PP4PP/R3K2R").figures, initialMegapieceHealth = 3 };
        // Beside the machine only the last file is free.
        setup.figures.AddRange(BoardPosition.Square(0, 6, 2, 7).Except(machine).Select(Figure.Wall));
        using var battle = new Battle(new ProfileState { currentRoundId = Rounds.ZEZU }, setup);
        for (var (seed, presents) = (1, 0); presents < 3; seed++)
        {
            var before = battle.State;
            battle.Game.PlayerResign();
            Assert.True(battle.Host.StepUntil(() => !battle.Game.IsRunningGame(), 5));
            Engine.Chance.Rules.Seed(seed);
            _ = battle.Game.RunGameCancellable(1, presentsEnabled: true);
            Assert.True(battle.Host.StepUntil(() => battle.State != before && battle.Game.IsRunningGame(), 20));
            if (battle.State.figures.Find(figure => figure.type == FigureType.Present) is not { } present) continue;
            presents++;
            Assert.DoesNotContain(present.position, machine);
        }
    }

    [Theory]
    [InlineData("", 1)]
    [InlineData("b1=Sage", 3)]
    public void A_sage_earns_three_times_as_much(string changes, int mana)
    {
        using var table = new CardTable("4k2r/8/8/8/8/1p6/7P/1R2K3", changes);
        table.Turn("b1b3");
        Assert.Equal(mana, table.State.mana);
    }

    [Fact]
    public void A_card_that_puts_a_pawn_on_the_last_row_promotes_it()
    {
        using var table = new CardTable("1R5k/1P6/8/3p4/8/8/8/7K", "", Card.dance);
        table.Play(table.State.hand[0], "b7 b8");
        Assert.Equal(FigureType.Queen, table.State.At("b8").type);
    }

    /// <summary>A second sacrifice in one turn would pay nothing.</summary>
    [Fact]
    public void An_echo_waits_for_a_card_that_does_something_twice()
    {
        using var table = new CardTable(Court, "", Card.echo, Card.sacrifice, Card.wall);
        foreach (var card in table.State.hand.ToList())
        {
            Assert.Equal(card.type == CardType.Echo ? 0 : 1, table.State.ascensionBattle!.effects.echoes.Count);
            table.Play(card, card.type == CardType.Wall ? "e4" : "");
        }
        Assert.Equal(2, table.State.figures.Count(figure => figure.type == FigureType.Wall));
    }

    /// <summary>Whoever is cut down in passing has been captured like anybody else.</summary>
    [Theory]
    [InlineData("e5=EnPassant d5=Poisonous", "", "Reinforcements")]
    [InlineData("e5=EnPassant e5=Camouflage", "White Pawn EnPassant", "")]
    public void A_cut_in_passing_is_a_capture(string changes, string captor, string hand)
    {
        using var table = new CardTable("r6k/p7/8/3nP3/8/8/7P/R6K", changes);
        table.Begin("e5d6").Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.State is { fullMoveNumber: 2, isWhiteTurn: true } && !Interactions.uxLocked, 20));
        Assert.Equal((captor, hand), (table.Board().GetValueOrDefault("d6", ""), string.Join(' ', table.State.hand)));
    }

    [Fact]
    public void A_lent_piece_is_not_missing_and_no_amulet_ends_its_contract()
    {
        var (outstaff, reinforcements) = (Card.outstaff, Card.reinforcements);
        var profile = new ProfileState { purchasedFigures = BoardText.Parse("8/8/8/8/8/8/7P/R7").figures };
        using var table = new CardTable(profile, "r6k/p7/8/8/8/8/7P/RN1Q3K", "b1=Amulet", outstaff, reinforcements);
        table.Turn("a1a2");
        table.Play(outstaff, "a2");
        Assert.False(table.Game.Offers(reinforcements));
        List<string> sides = [];
        foreach (var move in "h2h3 h3h4 h4h5".Split(' '))
        {
            table.Turn(move);
            sides.Add(table.Board()["a2"]);
        }
        Assert.Equal(["Black Rook", "Black Rook", "White Rook"], sides);
    }
}
