using Engine;
using Game.Ascension;
using Game.Behaviors;
using Xunit;
using static Game.BoardPosition;

namespace Game.Tests;

/// <summary>Rules that are each right, on one board.</summary>
public sealed class RulesMeetTests
{
    private static CardTable Table(BoardSetupConfig setup, string round = Rounds.INTRO, string army = "8/8/8/8/8/8/8/R7") =>
        new(new Battle(new ProfileState { currentRoundId = round, purchasedFigures = BoardText.Parse(army).figures }, setup));

    private static List<Figure> Figures(string fen, string changes = "") => BoardText.Parse(fen, changes).figures;

    private static void Pass(CardTable table, double seconds)
    {
        var until = Clocks.Game.Seconds + seconds;
        table.Battle.Host.StepUntil(() => Clocks.Game.Seconds >= until, 60);
    }

    [Fact]
    public void An_army_does_not_die_for_a_crowned_pawn_that_it_has_won_over()
    {
        var card = Card.propaganda;
        using var table = Table(new() { figures = Figures("3rr3/8/8/3p4/3N4/8/PP6/RNBQK2R", "d5=Royal"), initialHand = [card] });
        table.Play(card, "d4");
        table.Turn("a2a3", "d8d5");
        Pass(table, 4);
        Assert.Null(table.Battle.Result);
    }

    [Fact]
    public void A_king_that_a_card_brings_to_the_exit_has_escaped()
    {
        var card = Card.dance;
        using var table = Table(new() { figures = Figures("7R/8/8/p2p4/8/8/P7/4K3"), exitSquares = [FromFen("h8")], initialHand = [card] });
        table.Play(card, "e1 h8");
        Pass(table, 3);
        Assert.Equal(VerdictReason.KingEscaped, table.Battle.Result?.reason);
    }

    [Fact]
    public void A_king_who_wanders_onto_the_exit_has_escaped()
    {
        var card = Card.waldo;
        using var table = Table(new() { figures = Figures("7p/8/8/8/8/8/P7/R3K3"), exitSquares = [FromFen("d7")], initialHand = [card] });
        table.Play(card, "e1");
        WaldoTeleportBehavior.TestPositionOverride = _ => FromFen("d7");
        table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("a2"), FromFen("a3")))).Forget();
        Pass(table, 4);
        Assert.Equal(VerdictReason.KingEscaped, table.Battle.Result?.reason);
    }

    [Fact]
    public void Nobody_is_called_back_into_the_storm()
    {
        var card = Card.reinforcements;
        using var table = Table(new() { figures = Figures("8/8/8/3p4/3P4/3K4/8/R7"), stormStartTurn = 1, turnsPerStormLevel = 4, initialHand = [card] });
        table.Turn("d3e3");
        Pass(table, 4);
        table.Turn("e3d3");
        Pass(table, 4);
        Assert.True(table.Game.IsPositionInStorm(FromFen("a1")));
        Assert.False(table.Game.Offers(card));
    }

    [Fact]
    public void No_rocket_opens_a_cell_of_the_storm()
    {
        var (wall, icbm) = (Card.wall, Card.icbm);
        using var table = Table(new() { figures = Figures("8/8/8/8/3R4/2p5/1p6/4K3"), stormStartTurn = 1, turnsPerStormLevel = 4, initialHand = [wall, icbm] });
        table.Play(wall, "a2");
        table.Turn("e1e2");
        Pass(table, 4);
        Assert.True(table.State.At("a2").visible);
        table.Play(icbm, "b2");
        Pass(table, 3);
        Assert.False(table.State.At("a2").visible);
    }

    [Fact]
    public void The_war_machine_leaves_no_gap_in_the_storm_but_the_way_out()
    {
        var card = Card.treat;
        var setup = new BoardSetupConfig { figures = Figures("8/8/8/8/8/3Q4/3K4/8"), stormStartTurn = 1, turnsPerStormLevel = 9, initialHand = [card], initialMegapieceHealth = 3 };
        using var table = Table(setup, Rounds.ZEZU);
        table.Turn("d3e3");
        Pass(table, 4);
        table.Play(card);
        Assert.Equal("c8 e8 f8", string.Join(' ', MegapieceAi.GetMegapieceBlockedPositions().Where(table.Game.IsOccupiedByFigure).Select(cell => cell.ToFen())));
    }

    [Fact]
    public void A_bone_opens_the_way_out_also_in_the_storm_but_to_the_king_alone()
    {
        var (card, recruits) = (Card.treat, Card.rollCall);
        var setup = new BoardSetupConfig { figures = Figures("8/8/2K5/8/8/3Q4/8/8"), stormStartTurn = 1, turnsPerStormLevel = 9, initialHand = [card, recruits], initialMegapieceHealth = 3 };
        using var table = Table(setup, Rounds.ZEZU);
        table.Turn("d3d4");
        Pass(table, 4);
        table.Play(card);
        Assert.DoesNotContain("d8", table.State.Moves("d4"));
        table.Turn("c6d7");
        table.Play(recruits, "d7");
        Assert.True(!CellFilters.unoccupied(FromFen("d8"), table.State) && !table.Game.IsOccupiedByFigure(FromFen("d8")));
        table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("d7"), FromFen("d8")))).Forget();
        Pass(table, 3);
        Assert.Equal(VerdictReason.KingEscaped, table.Battle.Result?.reason);
    }

    /// <summary>One walks over flowers.</summary>
    [Theory]
    [InlineData(CardType.Wall, false)]
    [InlineData(CardType.Garden, true)]
    public void No_wall_bars_a_way_out(CardType type, bool offered)
    {
        var card = Card.Of(type);
        using var table = Table(new() { figures = Figures("7r/8/8/8/8/8/P7/R3K3"), exitSquares = [FromFen("d8")], initialHand = [card] });
        table.Start(card).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.Game.OfferedCells.Count > 0, 5));
        Assert.Equal(offered, table.Game.OfferedCells.Contains(FromFen("d8")));
    }

    [Fact]
    public void The_war_machine_pushes_nobody_into_the_storm()
    {
        var card = Card.treat;
        var setup = new BoardSetupConfig { figures = Figures("8/8/2K5/8/8/3Q4/8/8"), stormStartTurn = 3, turnsPerStormLevel = 9, initialHand = [card], initialMegapieceHealth = 3 };
        using var table = Table(setup, Rounds.ZEZU);
        table.Play(card);
        table.Turn("c6c7");
        table.Turn("c7c8");
        table.Turn("d3d4");
        Pass(table, 4);
        Assert.NotNull(table.State.GetKing(PlayerSide.White));
    }

    [Fact]
    public void The_war_machine_calls_nobody_into_the_storm()
    {
        using var table = Table(new() { figures = Figures("8/8/8/8/8/3Q4/3K4/8"), stormStartTurn = 1, turnsPerStormLevel = 3, initialMegapieceHealth = 3 }, Rounds.ZEZU);
        for (var turn = 0; turn < 4; turn++)
        {
            table.Turn(turn % 2 == 0 ? "d2e2" : "e2d2");
            Pass(table, 4);
            Assert.All(table.State.announcedSpawnPositions, cell => Assert.True(table.Game.IsEmpty(cell), $"{cell.ToFen()} in turn {turn}"));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_rocket_opens_the_ground_below_the_war_machine(bool card)
    {
        var icbm = Card.icbm;
        using var table = Table(new() { figures = Figures("8/8/2p5/8/8/8/PP4PP/R2QK2R"), initialHand = [icbm], initialMegapieceHealth = 3 }, Rounds.ZEZU);
        if (card) table.Play(icbm, "c6");
        else table.State.announcedBoardHits.Add(FromFen("d6"));
        if (!card) table.Turn("a2a3");
        Pass(table, 6);
        Assert.All(MegapieceAi.GetMegapieceBlockedPositions(), cell => Assert.NotNull(table.Game.GetFigure(cell)));
    }

    [Fact]
    public void No_present_lies_on_a_mine()
    {
        var setup = new BoardSetupConfig { figures = Figures("7p/8/8/8/8/8/P7/R3K3") };
        setup.initialMinePositions.AddRange(Square(0, 7, 2, 6));
        using var table = Table(setup, Rounds.FLOOR_602);
        for (var i = 0; i < 40; i++) table.Game.InitPresents();
        Assert.Contains(table.State.figures, figure => figure.type == FigureType.Present);
        Assert.DoesNotContain(table.State.figures, figure => figure.type == FigureType.Present && table.Game.HasMine(figure.position));
    }

    [Fact]
    public void Nobody_turns_up_where_the_storm_comes_next()
    {
        var card = Card.waldo;
        using var table = Table(new() { figures = Figures("8/1pppppp1/1pppppp1/1p1PKpp1/1pp2pp1/1pppppp1/1pppppp1/8"), stormStartTurn = 2, turnsPerStormLevel = 4, initialHand = [card] });
        table.Play(card, "d5");
        table.Turn("e5e4");
        table.Turn("e4e5");
        Pass(table, 4);
        Assert.Contains(table.State.figures, figure => figure is { side: PlayerSide.White, type: FigureType.Pawn });
    }

    [Theory]
    [InlineData(CardType.Nope)]
    [InlineData(CardType.Waldo)]
    public void Nobody_turns_up_on_a_mine(CardType type)
    {
        var card = Card.Of(type);
        var setup = new BoardSetupConfig { figures = Figures("7p/8/8/8/8/8/P7/R3K3"), initialHand = [card] };
        setup.initialMinePositions.AddRange(Square(0, 7, 0, 7).FindAll(cell => cell.ToFen() is not ("h8" or "a2" or "a1" or "e1" or "e2" or "g5")));
        using var table = Table(setup);
        table.Play(card, "a1");
        if (type == CardType.Waldo) table.Turn("e1e2");
        Assert.Contains(table.State.figures, figure => figure.type == FigureType.Rook && !table.Game.HasMine(figure.position) && figure.position != FromFen("a1"));
    }

    [Theory]
    [InlineData("d4=Ghost", false)]
    [InlineData("d4=Ghost a1=Ghost", true)]
    public void Whoever_takes_a_ghost_s_place_on_a_mine_sets_it_off_unless_it_is_one_too(string ghosts, bool stands)
    {
        var card = Card.dance;
        using var table = Table(new() { figures = Figures("7k/p7/8/8/3N4/8/P7/R3K3", ghosts), initialHand = [card], initialMinePositions = [FromFen("d4")] });
        table.Play(card, "d4 a1");
        Assert.Equal("White Knight Ghost", table.Board()["a1"]);
        Assert.Equal((stands, stands), (table.Board().ContainsKey("d4"), table.Game.HasMine(FromFen("d4"))));
    }

    [Fact]
    public void Whoever_bounces_onto_a_mine_sets_it_off()
    {
        using var table = Table(new() { figures = Figures("7k/8/4p3/8/3N4/8/P7/R3K3", "e6=Armored"), initialMinePositions = [FromFen("d5")] });
        table.Turn("d4e6");
        Assert.DoesNotContain(table.Board().Values, who => who == "White Knight");
        Assert.False(table.Game.HasMine(FromFen("d5")));
    }

    [Fact]
    public void A_ghost_that_is_turned_has_weight_again()
    {
        using var table = Table(new() { figures = Figures("7k/8/8/2r5/3N4/8/P7/R3K3", "c5=Corrupted c5=Overtaking d4=Ghost"), initialMinePositions = [FromFen("d4")] });
        table.Battle.Run(table.Game.ApplyOvertakingEffect(table.State.At("c5")));
        Assert.False(table.Board().ContainsKey("d4") || table.Game.HasMine(FromFen("d4")));
    }

    [Fact]
    public void Whoever_is_frozen_in_passes_also_while_a_mine_still_burns()
    {
        using var table = Table(new() { figures = Figures("7k/p7/8/8/8/8/P7/K6R"), initialMinePositions = [FromFen("h3")] });
        foreach (var cell in new[] { "a1", "a2" })
        {
            table.State.At(cell).qualifiers.Add(FigureQualifier.Frozen);
            table.Game.AscensionSchedule(table.State.At(cell), TimedEffect.Qualifier, 2, FigureQualifier.Frozen);
        }
        table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("h1"), FromFen("h3")))).Forget();
        Pass(table, 8);
        Assert.Equal((3, "White King"), (table.State.fullMoveNumber, table.Board()["a1"]));
    }

    [Fact]
    public void A_hostage_is_recalled_to_where_he_was_held()
    {
        var card = Card.recall;
        var profile = new ProfileState { currentRoundId = Rounds.FLOOR_701 };
        using var table = new CardTable(new Battle(profile, new GameProgressionBoardSetupStrategy(profile).GetBoardSetup()));
        table.State.hand.Add(card);
        table.Turn("a8b8");
        table.Turn("d1d2");
        table.Play(card);
        Assert.Equal(("White King", "White Queen"), (table.Board()["a8"], table.Board()["d1"]));
    }

    [Fact]
    public void Nobody_poisons_a_wall()
    {
        using var table = new CardTable("7k/8/8/8/8/8/8/K7", "d4=Wall", Card.poison);
        Assert.False(table.Game.Offers(table.State.hand[0]));
    }

    [Fact]
    public void A_queen_that_returns_in_a_frozen_piece_thaws_with_it()
    {
        var card = Card.freeze;
        using var table = Table(new() { figures = Figures("3q4/p7/8/8/8/8/P7/3RK2R"), initialHand = [card] }, Rounds.VAMPIRE);
        table.Play(card, "a7");
        table.Turn("d1d8");
        Pass(table, 1);
        table.Turn("e1e2");
        Assert.Equal("Black Queen", table.Board()["a7"]);
    }

    [Fact]
    public void A_queen_that_returns_in_a_linked_piece_takes_over_its_link()
    {
        using var table = Table(new() { figures = Figures("3q4/pp6/8/8/8/8/P7/3RK2R"), initialLinkedPositions = [new(FromFen("a7"), FromFen("b7"))] }, Rounds.VAMPIRE);
        Pass(table, 1);
        table.Turn("d1d8");
        Pass(table, 2);
        Assert.Equal(["Black Pawn", "Black Queen"], new[] { table.Board()["a7"], table.Board()["b7"] }.Order());
        Assert.True(table.Game.AreLinked(table.State.At("a7"), table.State.At("b7")));
    }

    [Fact]
    public void A_queen_that_returns_in_a_shape_shifter_goes_on_changing()
    {
        using var table = Table(new() { figures = Figures("3q4/p7/8/8/8/8/P7/3RK2R", "a7=ShapeShifter") }, Rounds.VAMPIRE);
        table.State.At("a7").shapeShifterNextType = FigureType.Bishop;
        table.Turn("d1d8");
        Pass(table, 1);
        Assert.Equal("Black Bishop ShapeShifter", table.Board()["a7"]);
        table.Turn("e1e2");
        Assert.NotEqual("Black Bishop ShapeShifter", table.Board()["a7"]);
    }

    [Theory]
    [InlineData("a3", false)]
    [InlineData("b3", true)]
    public void Whoever_drifts_sets_off_the_mines_on_its_way_and_no_others(string mine, bool arrives)
    {
        var card = Card.drift;
        using var table = Table(new() { figures = Figures("7k/p7/8/8/8/8/8/R3K2R"), initialHand = [card], initialMinePositions = [FromFen(mine)] });
        table.Play(card, "a1 b5");
        Assert.Equal(arrives, table.Board().ContainsKey("b5"));
    }

    [Fact]
    public void Nobody_aims_where_there_is_nobody_to_shoot()
    {
        using var table = Table(new() { figures = Figures("7p/8/8/8/8/8/8/R3K3", "a5=Hole"), initialHand = [Card.sniper] });
        Assert.False(table.Game.Offers(table.State.hand[0]));
    }

    [Fact]
    public void Guardians_step_in_in_the_same_order_after_a_return()
    {
        const string fen = "2r4r/pp6/8/8/8/8/7P/RNB1K3";
        ProfileState Run(string? battle, string? dice) => new()
        {
            descent = new DescentState { phase = DescentPhase.Battle, rulesVersion = 3, round = 3, battleSnapshot = battle, randomState = dice },
        };
        var (first, second, left) = (Card.guardianAngel, Card.guardianAngel, Run(null, null));
        using (var table = new CardTable(left, fen, "", first, second))
        {
            table.Play(first, "b1");
            table.Play(second, "a1");
            table.Game.SaveAscensionBoundary();
        }
        using var again = new CardTable(Run(left.descent!.battleSnapshot, left.descent.randomState), fen);
        again.Turn("h2h3", "c8c1");
        Pass(again, 2);
        Assert.Equal("White Knight", again.Board()["a1"]);
    }
}
