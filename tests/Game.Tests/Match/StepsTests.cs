using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The rules of a step run to their end, whatever happens to what is seen of it.</summary>
public sealed class StepsTests
{
    private static void Settle(Battle battle) =>
        Assert.True(battle.Host.StepUntil(() => battle.Result != null || battle.State.isWhiteTurn && !Interactions.uxLocked, 20));

    private static MoveSet Move(GameState state, string move) => MoveSet.FromMove(new Move(state.At(move), BoardPosition.FromFen(move[2..])));

    private static string Board(GameState state) => FenUtils.ToFen(state).Split(' ')[0];

    [Theory]
    [InlineData("r6k/8/8/3p4/8/8/PP6/R6K", "", "a1a8", "h8h7", "a1a8", "8/7k/8/3p4/8/8/PP6/7K")] // the attacker falls before it strikes
    [InlineData("r6k/8/8/8/8/8/PP6/6RK", "", "g1g8", "h8h7", "g1g8", "r7/7k/8/8/8/8/PP6/7K")] // or on its way
    [InlineData("r6k/8/8/3p4/8/8/PP6/6RK", "", "g1f1", "a8a2", "a8a2", "7k/8/8/3p4/8/8/1P6/5R1K")] // Black's attacker
    [InlineData("r6k/8/8/8/8/2n5/PPP5/6RK", "c3=Corrupted c3=Overtaking c3=Frozen", "g1f1", "a8a7", "b2", "7k/r7/8/8/8/2N5/P1P5/5R1K")] // who is being overtaken
    public void A_piece_that_falls_in_the_middle_of_a_step_holds_up_nobody(string fen, string changes, string white, string black, string falls, string after)
    {
        using var battle = new Battle(fen, changes);
        Settle(battle);
        var (state, game, replies) = (battle.State, battle.Game, 0);
        battle.BlackPlays = now =>
        {
            replies++;
            return Move(now, black);
        };
        var victim = state.At(falls);
        var turn = game.MakePlayerTurn(Move(state, white));
        bool Busy() => falls == black || falls == white ? victim.position.ToFen() == falls[2..] : victim.side != PlayerSide.White;
        Assert.True(battle.Host.StepUntil(Busy, 20));
        battle.Host.StepUntil(() => false, 0.05);
        game.RemoveFigureCancellable(victim, false, false, false).Forget();
        battle.Run(turn);
        Assert.True(battle.Host.StepUntil(() => state.fullMoveNumber == 2, 20));
        Settle(battle);
        battle.Host.StepUntil(() => false, 1);
        Assert.Equal((after, 1), (Board(state), replies));
        Assert.Equal(state.figures.Count, game.FigureRendererCount);
        Assert.Empty(battle.Errors);
    }

    [Theory]
    [InlineData("7k/P7/8/3p4/8/8/1P6/7K", "", "a7a8", "a8", FigureType.Queen)]
    [InlineData("1r5k/P7/8/3p4/8/8/1P6/7K", "", "a7b8", "b8", FigureType.Queen)]
    [InlineData("7k/P7/8/3p4/8/8/1P6/7K", "a7=Berserker", "a7a8", "a8", FigureType.Knight)]
    [InlineData("7k/P7/8/3p4/8/8/1P6/7K", "a7=RoadRoller", "a7a8", "a8", FigureType.Queen)]
    [InlineData("7k/P7/8/3p4/8/8/1P6/7K", "a7=Corrupted", "h1g1", "a8", FigureType.Rook)]
    [InlineData("7k/8/P7/3p4/8/8/1P6/7K", "", "a6a7", "a7", FigureType.Pawn)]
    public void A_pawn_on_its_last_row_is_promoted_by_the_step_that_took_it_there(string fen, string changes, string move, string cell, FigureType rank)
    {
        using var battle = new Battle(fen, changes);
        Settle(battle);
        battle.Run(battle.Game.MakePlayerTurn(Move(battle.State, move)));
        Assert.True(battle.Host.StepUntil(() => battle.State.fullMoveNumber == 2, 20));
        var promoted = battle.State.At(cell);
        Assert.Equal((rank, rank != FigureType.Pawn, false), (promoted.type, promoted.wasPromotedFromPawn, promoted.qualifiers.Contains(FigureQualifier.RoadRoller)));
    }

    [Theory]
    [InlineData("", "d1 d5")]
    [InlineData("Sniper", "d1 d5")]
    [InlineData("ICBM", "d5")]
    public void Whoever_falls_through_a_link_and_a_crown_falls_before_an_extra_turn_begins(string card, string cells)
    {
        List<Card> hand = CardTypes.Named(card) is { } type ? [Card.Of(type)] : [];
        using var battle = new Battle("r1r1r2k/7p/8/3r4/8/8/PP6/3Q3K", "e8=Royal", hand);
        Settle(battle);
        var (state, game, chosen) = (battle.State, battle.Game, cells.Split(' ').Select(cell => (BoardPosition?)BoardPosition.FromFen(cell)).ToList());
        foreach (var cell in (string[])["a8", "c8", "e8"]) game.AddLink(state.At("d5"), state.At(cell));
        state.continueCurrentTurn = true;
        (hand is [var played] ? game.OnCardSelectedCancellable(played, chosen[0], chosen.ElementAtOrDefault(1)) : game.MakePlayerTurn(Move(state, "d1d5"))).Forget();
        battle.Host.StepUntil(() => game.SomebodyCanAct || battle.Result != null, 20);
        Assert.Equal(GameResultStatus.Victory, battle.Result?.status);
    }

    [Theory]
    [InlineData("p", false, 1)]
    [InlineData("n", false, 2)]
    [InlineData("b", false, 2)]
    [InlineData("r", false, 3)]
    [InlineData("q", false, 5)]
    [InlineData("q", true, 1)]
    public void A_capture_pays_by_rank_and_a_risen_pawn_as_a_pawn(string victim, bool risen, int mana)
    {
        using var table = new CardTable($"4k2r/8/8/8/8/1{victim}6/7P/1R2K3");
        table.State.At("b3").wasPromotedFromPawn = risen;
        table.Turn("b1b3");
        Assert.Equal(mana, table.State.mana);
    }

    [Fact]
    public void A_pawn_taken_in_passing_pays_too()
    {
        using var table = new CardTable("4k2r/3p4/8/4P3/8/8/7P/4K3");
        table.Turn("h2h3", "d7d5");
        table.Turn("e5d6");
        Assert.Equal(1, table.State.mana);
    }

    [Fact]
    public void There_are_seven_points_at_most_and_two_in_every_new_turn()
    {
        using var table = new CardTable("4k2r/8/8/8/8/8/7P/4K2R");
        table.Game.GrantActionPoints(9);
        Assert.Equal(7, table.State.actionPoints);
        table.Turn("h2h3");
        Assert.Equal(2, table.State.actionPoints);
    }

    [Fact]
    public void A_side_crumbles_with_its_last_royal_figure_not_with_its_first()
    {
        using var battle = new Battle("r1r4k/pp6/8/8/8/8/8/R6K", "a8=Royal c8=Royal");
        Settle(battle);
        battle.Run(battle.Game.RemoveFigureCancellable(battle.State.At("a8"), false, false, false));
        battle.Host.StepUntil(() => false, 2);
        Assert.Equal("2r4k/pp6/8/8/8/8/8/R6K", Board(battle.State));
        battle.Run(battle.Game.RemoveFigureCancellable(battle.State.At("c8"), false, false, false));
        battle.Host.StepUntil(() => battle.Result != null, 5);
        Assert.Equal(GameResultStatus.Victory, battle.Result?.status);
    }

    [Fact]
    public void The_storm_announces_each_ring_a_turn_ahead_begins_in_its_turn_and_grows_every_other_one()
    {
        var setup = new BoardSetupConfig { figures = BoardText.Parse("8/8/2p5/3k4/8/3RK3/8/8").figures, stormStartTurn = 3, turnsPerStormLevel = 2 };
        using var battle = new Battle(new ProfileState(), setup);
        Settle(battle);
        var (seen, announced, covered) = (new List<bool>(), new List<bool>(), new List<int>());
        for (var turn = 1; turn <= 5; turn++)
        {
            var back = turn % 2 == 0;
            battle.BlackPlays = state => Move(state, back ? "e5d5" : "d5e5");
            battle.Run(battle.Game.MakePlayerTurn(Move(battle.State, back ? "d4d3" : "d3d4")));
            Settle(battle);
            battle.Host.StepUntil(() => false, 2);
            seen.Add(battle.Game.boardStorm!.Node.Active);
            announced.Add(battle.Game.boardStorm.IsAnticipationVisible());
            covered.Add(battle.State.figures.Count(figure => figure.type == FigureType.Wall));
        }
        Assert.Equal([false, true, true, true, true], seen);
        Assert.Equal([false, true, false, true, false], announced);
        Assert.Equal([0, 0, 28, 28, 48], covered);
    }

    [Fact]
    public void Nobody_moves_while_a_further_board_is_laid_out()
    {
        var setup = new BoardSetupConfig
        {
            figures = BoardText.Parse("r7/8/8/8/8/8/4P3/R3K2R").figures,
            extraRounds = [BoardText.Parse("r3k2r/8/8/8/8/8/8/8").figures],
        };
        using var battle = new Battle(new ProfileState(), setup);
        Settle(battle);
        var (state, game) = (battle.State, battle.Game);
        state.isDanceModeActive = true;
        var capture = game.MakePlayerTurn(Move(state, "a1a8"));
        Assert.True(battle.Host.StepUntil(() => state.figures.Count == 4, 10));
        battle.Run(Task.WhenAll(capture, game.ExecuteMove(new Move(state.At("h1"), new BoardPosition(7, 6)), false)));
        Assert.DoesNotContain(state.figures, figure => figure.side == PlayerSide.Black);
        battle.Run(game.MakePlayerTurn(Move(state, "e2e4")));
        Assert.True(battle.Host.StepUntil(() => state.figures.Exists(figure => figure.side == PlayerSide.Black), 10));
        battle.Host.StepUntil(() => false, 2);
        Assert.Equal("r3k2r/8/8/8/8/8/4P3/R3K2R", Board(state));
        Assert.Equal((7, 7), (state.figures.Count, game.FigureRendererCount));
        Assert.Null(battle.Result);
    }

    /// <summary>Cards make pieces that have somebody else's home, or one among the enemies.</summary>
    [Fact]
    public void On_a_further_board_everybody_has_a_cell_and_cards_wait_until_it_lies()
    {
        var setup = new BoardSetupConfig
        {
            figures = BoardText.Parse("r7/8/8/8/8/8/4P3/R3K2R").figures,
            extraRounds = [BoardText.Parse("r3k2r/4p3/8/8/8/8/8/8").figures],
        };
        using var battle = new Battle(new ProfileState(), setup);
        Settle(battle);
        var (state, game) = (battle.State, battle.Game);
        state.isDanceModeActive = true;
        foreach (var (cell, home) in new[] { ("d4", "e2"), ("f5", "e7") })
        {
            game.AddFigure(new Figure(FigureType.Knight, PlayerSide.White, BoardPosition.FromFen(cell), BoardPosition.FromFen(home)), animate: false);
        }
        // It waits for whoever fetches it, also on the next board.
        game.AddFigure(new Figure(FigureType.Present, PlayerSide.None, BoardPosition.FromFen("c4")), animate: false);
        var capture = game.MakePlayerTurn(Move(state, "a1a8"));
        Assert.True(battle.Host.StepUntil(() => game.LaysBoard, 10));
        Assert.False(game.CanPlayCards);
        battle.Run(capture);
        Assert.True(battle.Host.StepUntil(() => !game.LaysBoard && !Interactions.uxLocked, 10));
        Assert.Equal(11, state.figures.Count);
        Assert.Equal(11, state.figures.Select(figure => figure.position).Distinct().Count());
        Assert.All(state.figures.FindAll(figure => figure.side == PlayerSide.White), figure => Assert.InRange(figure.position.y, 0, 2));
    }

    [Theory]
    [InlineData("a4")]
    [InlineData("a8")]
    public void A_slide_ends_on_the_mine_it_runs_over(string mine)
    {
        using var table = new CardTable("7k/8/8/3p4/8/8/1P6/R6K");
        table.Game.AddMine(BoardPosition.FromFen(mine));
        var before = table.Board();
        table.Turn("a1a8");
        Assert.Equal(("a1 -", 0), (table.Since(before), table.State.minePositions.Count));
    }

    [Fact]
    public void A_pawn_taken_in_passing_is_seen_to_fall()
    {
        using var table = new CardTable("4k3/3p4/8/4P3/8/8/P7/R3K3");
        table.Turn("a2a3", "d7d5");
        table.Begin("e5d6").Forget();
        Assert.True(table.Battle.Host.StepUntil(() => Scenes.Find<Fx.ShatterVfx>() != null, 3));
    }

    [Fact]
    public void A_guardian_is_seen_with_its_wings_until_the_blow_has_fallen()
    {
        using var table = new CardTable("r6k/8/8/8/8/8/P7/4K1N1", "g1=Bodyguard");
        var guardian = table.State.At("g1");
        var wings = table.Game.GetFigureRenderer(guardian)!.Node.FindDeep("GuardianSign")!;
        table.Battle.BlackPlays = state => Move(state, "a8a2");
        table.Game.MakePlayerTurn(Move(table.State, "e1f1")).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => guardian.eaten, 10));
        table.Battle.Host.StepUntil(() => false, 0.1);
        Assert.True(wings.Exists());
    }

    [Fact]
    public void What_a_queen_earns_on_the_last_row_is_told_inside_the_picture()
    {
        using var table = new CardTable("rn2k3/8/8/8/8/8/1Q6/4K3");
        table.Game.MakePlayerTurn(Move(table.State, "b2b8")).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => Scenes.Find<ManaGrant>() != null, 5));
        var (camera, number) = (Camera.Main!, Scenes.Find<ManaGrant>()!);
        Assert.InRange(camera.Node.Position2.Y + camera.ViewSize.Y / 2 - number.Node.Position2.Y, 0.4f, 1);
    }

    [Fact]
    public void A_king_who_leaves_through_the_storm_is_seen_above_it()
    {
        var exit = BoardPosition.FromFen("e8");
        using var table = new CardTable(new Battle(new ProfileState(), new BoardSetupConfig
        {
            figures = BoardText.Parse("8/4K3/8/2r5/4R3/8/8/8").figures, exitSquares = [exit], stormStartTurn = 1, turnsPerStormLevel = 9,
        }));
        table.Turn("e4e3");
        table.Turn("e3e4");
        Assert.True(table.Game.IsPositionInStorm(exit));
        var king = table.Game.GetFigureRenderer(table.State.At("e7"))!.Node;
        table.Game.MakePlayerTurn(Move(table.State, "e7e8")).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 10));
        Assert.Contains(king.GetAllInChildren<SortingGroup>(), body => body.SortingLayer == SortingLayer.BoardOverlay && body.Order > BoardStorm.Order);
    }

    /// <summary>A Sniper ends the turn. Black then sits still.</summary>
    [Theory]
    [InlineData(CardType.HighNoon, "g3", "e6 d6(xd5)")]
    [InlineData(CardType.Sniper, "h1 h4", "e6")]
    public void The_right_to_take_in_passing_outlives_a_shot_but_not_the_turn(CardType type, string targets, string moves)
    {
        var card = Card.Of(type);
        using var table = new CardTable("r3k3/3p4/8/4P3/7p/6P1/P7/R3K2R", "", card);
        table.Turn("a2a3", "d7d5");
        table.Battle.BlackPlays = _ => new MoveSet([]);
        table.Play(card, targets);
        Assert.True(table.Battle.Host.StepUntil(() => table.State.isWhiteTurn && !Interactions.uxLocked, 20));
        Assert.Equal((moves, false), (table.State.Moves("e5"), table.Board().ContainsKey("h4")));
    }

    /// <summary>Whoever castles takes a rook along.</summary>
    [Theory]
    [InlineData("a1", "a4", "", "a4 a5 a6 a7 a8")]
    [InlineData("a1", "a4", "a1=Ghost", "")]
    [InlineData("e1", "b1", "", "c1")]
    public void Whoever_would_run_onto_a_mine_is_warned(string piece, string mine, string changes, string warned)
    {
        using var table = new CardTable("r6k/8/8/8/8/8/8/R3K3", changes);
        table.Game.AddMine(BoardPosition.FromFen(mine));
        table.Game.OnStartDragFigure(table.State.At(piece));
        var spots = table.Game.boardRenderer.GetAllSpots();
        Assert.NotEmpty(spots);
        Assert.Equal(warned, string.Join(' ', spots.Where(spot => spot.selfHarming).Select(spot => spot.position.ToFen()).Order()));
    }

    /// <summary>A shot passes over them, and whoever drifts turns aside only at the end.</summary>
    [Theory]
    [InlineData(CardType.Sniper, "a4", "")]
    [InlineData(CardType.Drift, "a4", "a4 a5 a6 a7 a8 b4 b5 b6 b7 b8")]
    [InlineData(CardType.Drift, "b4", "b4")]
    public void A_card_warns_of_the_mines_on_its_own_way(CardType type, string mine, string warned)
    {
        var card = Card.Of(type);
        using var table = new CardTable("r6k/8/8/8/8/8/8/R6K", "", card);
        table.Game.AddMine(BoardPosition.FromFen(mine));
        table.Start(card).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.Game.OfferedFigures.Count > 0, 5));
        table.Game.OnFigureClicked(table.State.At("a1"));
        Assert.True(table.Battle.Host.StepUntil(() => table.Game.OfferedCells.Count > 0, 5));
        Assert.Equal(warned, string.Join(' ', table.Game.boardRenderer.GetAllSpots().Where(spot => spot.selfHarming).Select(spot => spot.position.ToFen()).Order()));
    }

    [Theory]
    [InlineData("7k/8/8/4p3/8/8/P7/K3R3", "e1e5", "e1 -, e4 White Rook, e5 Black Pawn")]
    [InlineData("7k/8/8/4p3/4R3/8/P7/K7", "e4e5", "e5 Black Pawn")]
    public void Whoever_strikes_armour_comes_to_stand_before_it(string fen, string move, string after)
    {
        using var table = new CardTable(fen, "e5=Armored");
        var before = table.Board();
        table.Turn(move);
        Assert.Equal(after, table.Since(before));
    }

    [Theory]
    [InlineData("g1=Bodyguard", "a2 Black Rook, a8 -, b2 -, b3 White Pawn, g1 White Pawn")]
    [InlineData("g1=Bodyguard g1=Frozen", "a2 Black Rook, a8 -, b2 -, b3 White Pawn")]
    public void A_guardian_changes_places_with_the_victim_unless_it_is_frozen(string changes, string after)
    {
        using var table = new CardTable("r6k/8/8/8/8/8/PP6/6NK", changes);
        var before = table.Board();
        table.Turn("b2b3", "a8a2");
        Assert.Equal(after, table.Since(before));
    }
}
