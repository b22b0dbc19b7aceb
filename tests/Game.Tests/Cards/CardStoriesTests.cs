using Xunit;

namespace Game.Tests;

/// <summary>Cards whose effect shows only over some turns, or in what others do.</summary>
public sealed class CardStoriesTests
{
    private const string Court = "r3k2r/pp4pp/2n5/8/8/2N5/PP4PP/R3K2R";

    /// <summary>On the dance floor the enemy moves while the card flies.</summary>
    [Theory]
    [InlineData(CardType.Armor, "h2", "h2 falls")]
    [InlineData(CardType.Promotion, "h2", "h2 deserts")]
    [InlineData(CardType.Dance, "a1 h2", "a1 deserts")]
    [InlineData(CardType.Wall, "d4", "d4 is entered")]
    [InlineData(CardType.Reinforcements, "", "d1 is entered")]
    [InlineData(CardType.Drift, "a1 a5", "a4 is entered")]
    public void A_card_that_fits_no_more_when_it_arrives_comes_back_unpaid(CardType type, string targets, string meanwhile)
    {
        var card = Card.Of(type);
        using var table = new CardTable("4k2r/p7/8/8/8/8/7P/R3K3", "", card);
        var play = table.Start(card, targets);
        var (cell, points) = (BoardPosition.FromFen(meanwhile[..2]), table.State.actionPoints);
        Assert.True(table.Battle.Host.StepUntil(() => table.Game.handRenderer.GetCardRenderer(card)!.IsBeingCast));
        if (meanwhile.EndsWith("falls")) _ = table.Game.RemoveFigureCancellable(table.State.At(meanwhile), false, false, false);
        else if (meanwhile.EndsWith("deserts")) table.State.At(meanwhile).side = PlayerSide.Black;
        else table.Game.AddFigure(new Figure(FigureType.Pawn, PlayerSide.Black, cell), animate: false);
        var before = table.Board();
        table.Battle.Run(play);
        Assert.Equal("", table.Since(before));
        Assert.Equal([card], table.State.hand);
        Assert.Equal(points, table.State.actionPoints);
        Assert.Empty(table.Battle.Errors);
    }

    [Fact]
    public void Linked_figures_fall_one_after_another()
    {
        var (first, second) = (Card.link, Card.link);
        using var table = new CardTable("4k2r/p6p/8/8/8/8/P6P/R3K2R", "", first, second);
        table.Play(first, "a2 a7");
        table.Play(second, "a7 h2");
        Assert.Empty(table.Battle.Errors);
        table.Turn("e1f1", "h8g8");
        var before = table.Board();
        table.Battle.Run(table.Game.RemoveFigureCancellable(table.State.At("a2"), false, false, false));
        table.Battle.Host.StepUntil(() => table.State.figures.Count == before.Count - 3, limit: 5);
        Assert.Equal("a2 -, a7 -, h2 -", table.Since(before));
    }

    [Fact]
    public void A_combo_gives_another_turn_and_two_give_two()
    {
        var (first, second, tax) = (Card.combo, Card.combo, Card.taxCollector);
        using var table = new CardTable("4k2r/8/8/3pN3/8/8/P7/4K3", "", first, second, tax);
        var blackMoves = 0;
        table.Play(tax, "e5");
        table.Play(first);
        table.Play(second);
        foreach (var move in new[] { "a2a3", "a3a4", "a4a5" })
        {
            table.Battle.BlackPlays = _ =>
            {
                blackMoves++;
                return new MoveSet([]);
            };
            var turn = table.State.fullMoveNumber;
            table.Battle.Run(table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At(move), BoardPosition.FromFen(move[2..])))));
            table.Battle.Host.StepUntil(() => table.State.fullMoveNumber > turn && table.State.isWhiteTurn, limit: 5);
            Assert.Equal(turn + 1, table.State.fullMoveNumber);
        }
        Assert.Equal(1, blackMoves);
        // A turn that begins once is taxed once.
        Assert.Equal(3, table.State.mana);
        Assert.Empty(table.Battle.Errors);
    }

    [Fact]
    public void An_echo_repeats_the_next_light_card_on_somebody_else()
    {
        var (echo, heavy, light) = (Card.echo, Card.energyDrink, Card.guardianAngel);
        using var table = new CardTable(Court, "", echo, heavy, light);
        table.Play(echo);
        table.State.actionPoints = 0;
        table.Battle.Run(table.Game.OnCardSelectedCancellable(heavy));
        Assert.Equal(2, table.State.actionPoints);
        table.Play(light, "c3");
        Assert.Equal(2, table.State.figures.Count(figure => figure.qualifiers.Contains(FigureQualifier.Bodyguard)));
        Assert.Equal(6, table.State.actionPoints);
    }

    [Fact]
    public void An_echo_that_fails_leaves_the_choice_to_the_player_again()
    {
        var (echo, broken) = (Card.echo, Card.wall);
        using var table = new CardTable(Court, "", echo, broken);
        table.Play(echo);
        broken.handler = new FailsTheSecondTime();
        table.Play(broken);
        var choice = table.Game.SelectFigure(FigureFilters.any, false);
        table.Battle.Host.Step();
        Assert.False(choice.IsCompleted);
        Assert.Single(table.Battle.Errors);
        table.Game.OnFigureClicked(table.State.At("a1"));
        table.Battle.Run(choice);
    }

    private sealed class FailsTheSecondTime : CardHandler
    {
        private int _plays;

        public Task HandleCardCancellable(CardHandler.Context context, Card card) => _plays++ == 0 ? Task.CompletedTask : throw new InvalidOperationException("Once is enough.");
    }

    [Fact]
    public void Memory_gives_the_next_card_back_and_sacrifice_takes_cards_out_of_the_deck_for_a_turn()
    {
        var (memory, sacrifice, wall, late) = (Card.memory, Card.sacrifice, Card.wall, Card.wall);
        using var table = new CardTable(Court, "", memory, sacrifice, wall, late);
        table.Game.GetCurrentProfileState().deck.AddRange([memory, sacrifice, wall, late]);
        var context = new CardHandler.Context { game = table.Game };
        table.Play(memory);
        Assert.False(memory.handler!.Applicable(context));
        table.Play(sacrifice);
        Assert.Equal(CardType.Sacrifice, table.State.hand[^1].type);
        Assert.NotSame(sacrifice, table.State.hand[^1]);
        Assert.True(memory.handler.Applicable(context));

        var mana = table.State.mana;
        table.Play(wall, "e4");
        Assert.Equal(mana + 3, table.State.mana);
        table.Turn("a2a3");
        table.Play(late, "e5");
        Assert.Equal([memory, late], table.Game.GetCurrentProfileState().deck);
        Assert.Equal(mana + 3, table.State.mana);
    }

    [Fact]
    public void What_a_card_has_begun_ends_with_its_battle()
    {
        var (sacrifice, later) = (Card.sacrifice, Card.wall);
        using var table = new CardTable(Court, "", sacrifice);
        table.Game.GetCurrentProfileState().deck.Add(later);
        table.Play(sacrifice);
        table.Game.PlayerResign();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 10));
        _ = table.Game.RunGameCancellable(1, presentsEnabled: false);
        Assert.True(table.Battle.Host.StepUntil(table.Game.IsRunningGame, 20));
        table.Battle.Run(table.Game.RunPostCardPlayedHooksCancellable(later));
        Assert.Same(later, Assert.Single(table.Game.GetCurrentProfileState().deck));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 3)]
    public void An_insurance_pays_more_the_longer_the_piece_has_lasted(int turns, int payout)
    {
        var card = Card.insurance;
        using var table = new CardTable(Court, "", card);
        table.Play(card, "a1");
        for (var i = 0; i < turns; i++) table.Turn(i % 2 == 0 ? "e1f1" : "f1e1");
        Assert.Equal(1, table.State.At("a1").insurancePolicies);
        var mana = table.State.mana;
        table.Battle.Run(table.Game.RemoveFigureCancellable(table.State.At("a1"), false, false, false));
        Assert.Equal(mana + payout, table.State.mana);
    }

    [Fact]
    public void An_investment_doubles_captures_until_the_fourth_turn_after_it()
    {
        var card = Card.investment;
        using var table = new CardTable("4k2r/8/1p6/1p6/1p6/1p6/8/1R2K3", "", card);
        table.State.mana = 12;
        table.Play(card);
        Assert.Equal(2, table.State.mana);
        int[] mana = [4, 6, 8, 10];
        for (var i = 0; i < 4; i++)
        {
            table.Turn(i == 0 ? "b1b3" : $"b{i + 2}b{i + 3}");
            Assert.Equal(mana[i], table.State.mana);
        }
        table.Turn("b6b7");
        table.State.figures.Add(new Figure(FigureType.Pawn, PlayerSide.Black, BoardPosition.FromFen("b8")));
        table.Game.RenderState(false);
        table.Turn("b7b8");
        Assert.Equal(11, table.State.mana);
    }

    [Fact]
    public void A_garden_yields_every_second_turn_heals_and_remembers()
    {
        var card = Card.garden;
        using var table = new CardTable(Court, "", card);
        table.Play(card, "d4");
        Assert.Equal(1, table.State.mana);
        int[] mana = [1, 2, 2, 3];
        for (var i = 0; i < 4; i++)
        {
            table.Turn(i % 2 == 0 ? "e1f1" : "f1e1");
            Assert.Equal(mana[i], table.State.mana);
        }
        var patient = table.State.At("c6");
        (patient.side, patient.position) = (PlayerSide.Corrupted, BoardPosition.FromFen("d4"));
        patient.qualifiers.Add(FigureQualifier.Overtaking);
        table.Turn("e1f1");
        Assert.Equal("White Knight", table.Board()["d4"]);
        table.Battle.Run(table.Game.RemoveFigureCancellable(patient, false, false, false));
        Assert.Equal(CardType.Memory, Assert.Single(table.State.hand).type);
    }

    [Fact]
    public void A_blizzard_holds_through_blacks_reply_and_a_disguise_until_its_wearer_strikes()
    {
        var (blizzard, chameleon) = (Card.blizzard, Card.chameleon);
        using var table = new CardTable("4k2r/pp6/2n5/8/8/8/8/R3K2R", "", blizzard, chameleon);
        table.Play(chameleon, "a1");
        table.Play(blizzard, "b7");
        table.Battle.BlackPlays = state =>
        {
            Assert.Contains(FigureQualifier.Frozen, state.At("c6").qualifiers);
            return new MoveSet([]);
        };
        table.Battle.Run(table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("e1"), BoardPosition.FromFen("f1")))));
        table.Battle.Host.StepUntil(() => table.State.isWhiteTurn && table.State.fullMoveNumber == 2);
        Assert.DoesNotContain(table.State.figures, figure => figure.qualifiers.Contains(FigureQualifier.Frozen));
        Assert.Equal("White Rook Camouflage", table.Board()["a1"]);
        table.Turn("a1a7");
        Assert.Equal("White Rook", table.Board()["a7"]);
    }

    [Fact]
    public void A_recall_never_puts_two_figures_on_one_cell()
    {
        var card = Card.recall;
        using var table = new CardTable("4k2r/8/8/8/8/8/PP6/R3K3", "", card);
        // The rook stands frozen on the pawn's home; that pawn stays on another's, who then has to stay, too.
        Place("a1", "a2");
        Place("a2", "b2", first: true);
        Place("b2", "b5", first: true);
        Place("h8", "h4");
        table.State.At("a2").qualifiers.Add(FigureQualifier.Frozen);
        table.State.fullMoveNumber = 2;
        var before = table.Board();
        table.Play(card);
        Assert.Equal("h4 -, h8 Black Rook", table.Since(before));

        void Place(string home, string to, bool first = false) =>
            table.State.figures.Find(figure => figure.initialPosition == BoardPosition.FromFen(home))!.position = BoardPosition.FromFen(to);
    }

    [Fact]
    public void The_last_two_pawns_can_be_put_together()
    {
        var card = Card.assemble;
        using var table = new CardTable("4k2r/8/8/8/8/4P3/4P3/4K3", "", card);
        table.Play(card, "e2");
        Assert.True(table.Game.IsRunningGame());
        Assert.Contains(table.Board()["e2"], new[] { "White Knight", "White Bishop" });
    }

    [Fact]
    public void Reinforcements_bring_a_lost_queen_back_but_nobody_onto_another()
    {
        var card = Card.reinforcements;
        using var table = new CardTable("4k2r/8/8/8/8/8/P7/4K3", "a2=Ghost", card);
        var profile = table.Game.GetCurrentProfileState();
        profile.purchasedFigures.AddRange([new(FigureType.Pawn, PlayerSide.White, new(0, 1)), new(FigureType.Rook, PlayerSide.White, new(4, 0))]);
        Assert.Equal("d1", Assert.Single(Game.Cards.Reinforcements.GetMissingFigures(new CardHandler.Context { game = table.Game })).position.ToFen());
        table.Play(card);
        Assert.Equal("White Queen", table.Board()["d1"]);
    }

    [Fact]
    public void A_shape_shifter_changes_every_turn_and_a_politician_costs_a_card_for_each_step()
    {
        var (shifter, politician, held) = (Card.shapeShifter, Card.politician, Card.wall);
        using var table = new CardTable(Court, "", shifter, politician, held, Card.wall);
        table.Play(shifter, "c6");
        table.Play(politician, "g2");
        var knight = table.State.At("c6");
        for (var i = 0; i < 3; i++)
        {
            var next = knight.shapeShifterNextType;
            Assert.NotEqual(knight.type, next);
            table.Turn(i == 1 ? "g2f2" : i == 0 ? "e1f1" : "f1e1");
            Assert.Equal(next, knight.type);
        }
        table.Battle.Host.StepUntil(() => table.State.hand.Count < 2, limit: 5);
        Assert.NotSame(held, Assert.Single(table.State.hand));
    }

    [Fact]
    public void A_cancelled_second_choice_costs_nothing()
    {
        var card = Card.link;
        using var table = new CardTable(Court, "", card);
        var play = table.Game.OnCardSelectedCancellable(card, BoardPosition.FromFen("a2"));
        table.Battle.Host.StepUntil(() => table.Game.CanCancelCard && table.Game.OfferedFigures.Count > 0);
        Assert.Equal(7, table.Game.OfferedFigures.Count);
        table.Game.CancelActiveCard();
        table.Battle.Run(play);
        Assert.Equal((card, 2), (Assert.Single(table.State.hand), table.State.actionPoints));
        Assert.False(table.Game.AreLinked(table.State.At("a2"), table.State.At("b2")));
    }
}
