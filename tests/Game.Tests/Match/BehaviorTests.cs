using Engine;
using Game.Behaviors;
using Xunit;

namespace Game.Tests;

/// <summary>What pieces and rounds do by themselves.</summary>
public sealed class BehaviorTests
{
    private static MoveSet Move(CardTable table, string move) => MoveSet.FromMove(new Move(table.State.At(move), BoardPosition.FromFen(move[2..])));

    [Theory]
    [InlineData("r3k3/8/8/8/8/1p6/1P6/4K3", "b2=RoadRoller", "b2b3", 1)]
    [InlineData("r3k3/8/8/8/8/2p5/1P6/4K3", "", "b2c3", 2)]
    [InlineData("rn2k3/1P6/8/8/8/8/1P6/4K3", "b7=RoadRoller", "b7b8", 1)] // a queen before the blow is over
    [InlineData("r3k3/3p4/8/2P5/8/8/1P6/4K3", "c5=RoadRoller", "c5d6", 1)] // in passing
    public void A_road_roller_that_has_flattened_something_moves_again(string fen, string changes, string move, int turn)
    {
        using var table = new CardTable(fen, changes);
        if (table.State.GetFigureAtPosition(BoardPosition.FromFen("d7")) != null) table.State.MakeMove(BoardPosition.FromFen("d7"), BoardPosition.FromFen("d5"));
        table.Battle.Run(table.Begin(move));
        table.Battle.Host.StepUntil(() => false, 3);
        Assert.Equal((true, turn), (table.State.isWhiteTurn, table.State.fullMoveNumber));
    }

    [Fact]
    public void Whoever_takes_a_poisonous_piece_dies_and_is_sent_reinforcements()
    {
        using var table = new CardTable("r3k3/8/8/8/8/1p6/7P/1R2K3", "b3=Poisonous");
        var before = table.Board();
        table.Turn("b1b3");
        Assert.Equal("b1 -, b3 -", table.Since(before));
        Assert.Equal([CardType.Reinforcements], table.State.hand.Select(card => card.type));
    }

    [Theory]
    [InlineData("Vampire", "a1 -, a8 White Rook, h7 Black Queen")]
    [InlineData("General", "a1 -, a8 White Rook")]
    public void The_blood_queens_own_queen_returns_in_the_place_of_a_lesser_piece(string round, string after)
    {
        using var table = new CardTable(new ProfileState { currentRoundId = round }, "q3k3/7p/8/8/8/8/8/R3K3");
        var before = table.Board();
        table.Turn("a1a8");
        Assert.Equal(after, table.Since(before));
    }

    [Fact]
    public void The_blood_queens_own_queen_leaves_lent_pieces_to_the_player()
    {
        var card = Card.outstaff;
        using var table = new CardTable(new ProfileState { currentRoundId = "Vampire" }, "q3k3/8/8/8/8/8/8/RN2K3", "", card);
        table.Play(card, "b1");
        table.Turn("a1a8");
        Assert.Equal("Black Knight", table.Board()["b1"]);
    }

    [Fact]
    public void A_hole_lets_an_enemy_out_beside_it_after_each_of_blacks_turns()
    {
        using var table = new CardTable("r3k3/8/8/8/8/8/8/4K2R");
        table.Game.AddFigure(Figure.Hole(BoardPosition.FromFen("c4")), animate: false);
        List<Figure> Born() => table.State.figures.FindAll(figure => figure is { side: PlayerSide.Black, temporary: true });
        var whileBlackThinks = new List<int>();
        table.Battle.BlackPlays = _ =>
        {
            whileBlackThinks.Add(Born().Count);
            return new MoveSet([]);
        };
        foreach (var move in new[] { "h1h2", "h2h1" })
        {
            var turn = table.State.fullMoveNumber;
            table.Battle.Run(table.Game.MakePlayerTurn(Move(table, move)));
            Assert.True(table.Battle.Host.StepUntil(() => table.State.fullMoveNumber > turn && !Interactions.uxLocked));
            Assert.Equal(turn, Born().Count);
        }
        Assert.Equal([0, 1], whileBlackThinks);
        Assert.All(Born(), figure => Assert.Contains(figure.position, BoardPosition.FromFen("c4").GetNeighbours()));
    }

    [Theory]
    [InlineData("b2=Waldo", "e5")]
    [InlineData("b2=Waldo b2=Frozen", "b2")]
    public void Waldo_is_somewhere_else_at_each_turn_unless_he_is_frozen(string changes, string cell)
    {
        using var table = new CardTable("r3k3/8/8/8/8/8/1P6/4K2R", changes);
        var waldo = table.State.At("b2");
        WaldoTeleportBehavior.TestPositionOverride = _ => BoardPosition.FromFen("e5");
        table.Turn("h1h2");
        Assert.Equal(cell, waldo.position.ToFen());
    }

    [Fact]
    public void A_treat_that_is_picked_up_comes_into_the_hand()
    {
        using var table = new CardTable("r3k3/8/8/8/8/8/8/4K2R");
        table.Game.AddFigure(new Figure(FigureType.DogTreat, PlayerSide.None, BoardPosition.FromFen("h4")), animate: false);
        table.Turn("h1h4");
        Assert.Equal([CardType.Treat], table.State.hand.Select(card => card.type));
    }

    [Theory]
    [InlineData(DanceFloor.TimingQuality.Perfect, 1, 2)]
    [InlineData(DanceFloor.TimingQuality.Good, 1, 3)]
    [InlineData(DanceFloor.TimingQuality.OffBeat, 0, 4)]
    public void A_step_on_the_beat_pays_a_perfect_one_strikes_and_a_wrong_one_brings_a_pawn(DanceFloor.TimingQuality quality, int mana, int enemies)
    {
        using var table = new CardTable("r3k2r/8/8/8/8/8/8/4K3");
        table.Battle.Run(new DanceMoveBehaviour().OnTimedMove(table.Game, quality));
        Assert.Equal((mana, enemies), (table.State.mana, table.State.figures.Count(figure => figure is { side: PlayerSide.Black, eaten: false })));
    }

    [Theory]
    [InlineData(FigureType.Present)]
    [InlineData(FigureType.DogTreat)]
    public void What_a_pawn_cuts_down_in_passing_is_the_players(FigureType thing)
    {
        var profile = new ProfileState();
        using var table = new CardTable(profile, "r3k3/8/8/8/4P3/8/8/R3K3", "e4=EnPassant");
        Cheats.skipCelebrationPopups = true;
        table.Game.AddFigure(new Figure(thing, PlayerSide.None, BoardPosition.FromFen("d4")) { presentType = thing == FigureType.Present ? PresentType.Fan : null }, animate: false);
        table.Battle.Run(table.Begin("e4d5"));
        Assert.Null(table.State.At("d4"));
        Assert.True(thing == FigureType.Present ? profile.presents.Contains(PresentType.Fan) : table.State.hand.Exists(card => card.type == CardType.Treat));
    }

    [Fact]
    public void A_perfect_step_strikes_no_present()
    {
        using var table = new CardTable("r3k3/8/8/8/8/8/8/4K3");
        foreach (var enemy in table.State.figures.FindAll(figure => figure.side == PlayerSide.Black)) enemy.edible = false;
        table.Game.AddFigure(new Figure(FigureType.Present, PlayerSide.None, BoardPosition.FromFen("d4")), animate: false);
        table.Battle.Run(new DanceMoveBehaviour().OnTimedMove(table.Game, DanceFloor.TimingQuality.Perfect));
        Assert.NotNull(table.State.At("d4"));
    }

    [Fact]
    public void A_present_pleases_once_and_zezu_must_be_understood_before_he_wants_more()
    {
        var profile = new ProfileState();
        Assert.True(PresentTypeExtensions.IsFittingPresent(PresentType.Keyring, Character.Knight, profile));
        Assert.False(PresentTypeExtensions.IsFittingPresent(PresentType.Keyring, Character.General, profile));
        profile.correctlyGiftedPresents.Add(PresentType.Keyring);
        Assert.False(PresentTypeExtensions.IsFittingPresent(PresentType.Keyring, Character.Knight, profile));
        Assert.False(PresentTypeExtensions.IsZezuPresentAllowed(PresentType.Drone, profile));
        profile.giftedZezuTheTranslator = true;
        Assert.True(PresentTypeExtensions.IsZezuPresentAllowed(PresentType.Drone, profile));
    }

    /// <summary>The queen steps in once in a while; these dice make her.</summary>
    [Theory]
    [InlineData(GameController.AttackStyle.Melee, true)]
    [InlineData(GameController.AttackStyle.Shoot, false)]
    public void The_queen_saves_a_piece_from_a_blow_but_not_from_a_shot(GameController.AttackStyle style, bool saved)
    {
        using var table = new CardTable(new ProfileState { totalLostGames = 200 }, "3rk3/8/8/8/3P4/8/8/4K3");
        var victim = table.State.At("d4");
        var seed = 0;
        do
        {
            Chance.Rules.Seed(++seed);
            for (var cell = 0; cell < 8; cell++) Chance.Rules.Float();
        }
        while (Chance.Rules.Float() > 0.05f);
        Chance.Rules.Seed(seed);
        table.Battle.Run(table.Game.AttackFigureAtPosition(table.State.At("d8"), victim.position, style));
        Assert.Equal(saved, table.State.figures.Contains(victim));
    }
}
