using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Who has won, who has lost, and when a battle just goes on.</summary>
public sealed class EndsOfBattlesTests
{
    private static void Settle(Battle battle) =>
        Assert.True(battle.Host.StepUntil(() => battle.Result != null || battle.State.isWhiteTurn && !Interactions.uxLocked, 20));

    private static MoveSet Move(GameState state, string move) => MoveSet.FromMove(new Move(state.At(move), BoardPosition.FromFen(move[2..])));

    [Theory]
    [InlineData("1r6/8/8/8/1P6/8/1P6/R6K", "b8=Corrupted", "h1g1 g1h1", "")] // only the Corrupted fight on, and take a piece in each turn
    [InlineData("7r/8/8/8/8/8/8/K6R", "h8=Corrupted", "h1h8", "Victory EnemyGone")]
    [InlineData("7k/8/7P/8/8/8/8/K7", "h8=Frozen a2=Wall b1=Wall b2=Wall", "h6h7", "Loss NoMove")] // the last enemy is frozen and White stands still
    [InlineData("7k/8/8/8/8/8/8/R6K", "h8=Frozen", "a1a2", "")]
    [InlineData("r6k/8/8/8/8/8/8/R6K", "", "a1a8", "Victory EnemyKingAlone")]
    [InlineData("8/8/8/8/7P/1p5p/1P6/R3K3", "h3=Corrupted", "e1e2 e2e1", "Victory EnemyCannotMove")] // the Corrupted, too, once they have had a turn
    public void A_verdict_is_true_of_the_board(string fen, string changes, string moves, string result)
    {
        using var battle = new Battle(fen, changes);
        Settle(battle);
        foreach (var move in moves.Split(' '))
        {
            Assert.Null(battle.Result);
            battle.Run(battle.Game.MakePlayerTurn(Move(battle.State, move)));
            Settle(battle);
        }
        battle.Host.StepUntil(() => battle.Result != null, 3);
        Assert.Equal(result, battle.Result is { } ended ? $"{ended.status} {ended.reason}" : "");
        Assert.Empty(battle.Errors);
    }

    /// <summary>A rocket takes them one after another, and the board may stand either way up.</summary>
    [Theory]
    [InlineData("8/8/8/8/4p3/4K3/P7/8", "", "Loss KingLost")]
    [InlineData("8/8/8/4p3/4p3/4R3/8/4K3", "", "Victory EnemyGone")]
    [InlineData("8/8/8/4R3/4p3/4p3/8/4K3", "", "Victory EnemyGone")]
    [InlineData("8/8/8/8/4p3/4R3/8/4K3", "e4=Royal", "Victory EnemyGone")] // whose fall is shown first
    public void A_rocket_is_judged_by_all_whom_it_takes(string fen, string changes, string result)
    {
        var card = Card.icbm;
        using var table = new CardTable(fen, changes, card);
        table.Start(card, "e4").Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 20));
        Assert.Equal(result, $"{table.Battle.Result?.status} {table.Battle.Result?.reason}");
    }

    /// <summary>Whichever of the two it reaches first.</summary>
    [Theory]
    [InlineData("r7/8/8/8/3R4/8/8/4K3")]
    [InlineData("7r/8/8/8/3R4/8/8/4K3")]
    public void Nobody_has_won_whom_the_storm_takes_together_with_the_last_enemy(string fen)
    {
        var setup = new BoardSetupConfig { figures = BoardText.Parse(fen).figures, stormStartTurn = 1, turnsPerStormLevel = 9 };
        using var battle = new Battle(new ProfileState(), setup);
        Settle(battle);
        battle.BlackPlays = _ => new MoveSet([]);
        battle.Run(battle.Game.MakePlayerTurn(Move(battle.State, "d4d5")));
        Assert.True(battle.Host.StepUntil(() => battle.Result != null, 20));
        Assert.Equal(VerdictReason.KingLost, battle.Result?.reason);
    }

    [Theory]
    [InlineData("8/8/8/8/8/8/P3p3/R3K3", "e2=Poisonous", null)]
    [InlineData("7k/8/8/8/8/8/P3p3/R3K3", "e2=Poisonous e2=Corrupted", null)] // who has fought on without the king
    [InlineData("r7/8/8/8/8/8/P3p3/R3K3", "e2=Poisonous", "e2")]
    public void A_king_who_dies_of_what_he_takes_has_neither_won_nor_escaped(string fen, string changes, string? exit)
    {
        using var table = new CardTable(fen, changes);
        if (exit != null) table.Game.AddExitSquare(BoardPosition.FromFen(exit));
        table.State.figures.RemoveAll(figure => figure is { type: FigureType.King, side: PlayerSide.Black });
        table.Game.MakePlayerTurn(Move(table.State, "e1e2")).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 20));
        Assert.Equal(VerdictReason.KingLost, table.Battle.Result?.reason);
    }

    [Fact]
    public void Corrupted_enemies_who_have_had_no_turn_yet_fight_on()
    {
        using var table = new CardTable("1r5r/8/8/8/8/8/P3P3/K6R", "b8=Corrupted", Card.combo);
        table.Play(table.State.hand[0]);
        table.Turn("a2a3");
        table.Battle.Run(table.Game.MakePlayerTurn(Move(table.State, "h1h8")));
        table.Battle.Host.StepUntil(() => table.Battle.Result != null, 3);
        Assert.Null(table.Battle.Result);
    }

    /// <summary>A pawn on the last row can't move, a rook can.</summary>
    [Theory]
    [InlineData("3q4/8/2P5/8/8/8/P7/R3K3")]
    [InlineData("8/3q4/2P5/8/8/8/P7/R3K3")]
    public void A_corrupted_pawn_that_takes_the_last_enemy_fights_on_from_every_row(string fen)
    {
        using var table = new CardTable(fen, "c6=Corrupted c6=Overtaking");
        table.Turn("a2a3");
        table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("a3"), BoardPosition.FromFen("a4")))).Forget();
        table.Battle.Host.StepUntil(() => table.Battle.Result != null, 8);
        Assert.Equal("Corrupted Rook Overtaking", table.Board().GetValueOrDefault("d8"));
        Assert.Null(table.Battle.Result);
    }

    /// <summary>Whichever way an enemy changes sides: it counts at once, on the side on which it can move now.</summary>
    [Theory]
    [InlineData(CardType.Corruption, "b8", null)]
    [InlineData(CardType.Propaganda, "a7", VerdictReason.EnemyGone)]
    public void Whoever_joins_another_side_counts_there_from_then_on(CardType type, string target, VerdictReason? verdict)
    {
        using var table = new CardTable("1r6/R7/8/8/8/7P/P7/4K2R", "", Card.Of(type));
        table.Turn("a2a3");
        table.Play(table.State.hand[0], target);
        table.Battle.Host.StepUntil(() => table.Battle.Result != null, 5);
        Assert.Equal(verdict, table.Battle.Result?.reason);
        if (verdict != null) return;
        table.Turn("h3h4");
        table.Battle.Host.StepUntil(() => table.Battle.Result != null, 3);
        Assert.Null(table.Battle.Result);
    }

    [Fact]
    public void Whoever_is_frozen_in_passes_and_goes_on_after_the_thaw()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/P7/K7", "b1=Wall b2=Wall", Card.freeze);
        Settle(battle);
        battle.BlackPlays = state => Move(state, "h8h7");
        battle.Run(battle.Game.OnCardSelectedCancellable(battle.State.hand[0], new BoardPosition(0, 1)));
        Assert.True(battle.Host.StepUntil(() => battle.State.fullMoveNumber == 2, 20));
        Settle(battle);
        Assert.Null(battle.Result);
        Assert.Empty(battle.State.At("a2").qualifiers);
        Assert.Equal("h7", battle.State.GetKing(PlayerSide.Black)!.position.ToFen());
    }

    [Fact]
    public void Whoever_begins_a_battle_frozen_in_passes()
    {
        using var battle = new Battle("7k/7p/8/8/8/8/P7/K7", "a1=Frozen a2=Frozen");
        Assert.True(battle.Host.StepUntil(() => battle.State.fullMoveNumber == 2, 20));
        Assert.Null(battle.Result);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_victory_that_waits_for_a_blast_is_checked_again(bool reinforced)
    {
        using var battle = new Battle("r7/8/8/8/8/8/8/RR5K");
        Settle(battle);
        var cell = new BoardPosition(0, 7);
        battle.Game.AddMine(cell);
        var blast = battle.Game.DetonateMine(cell, battle.State.At("a8"));
        Assert.True(battle.Host.StepUntil(() => battle.State.figures.Count == 3, 10));
        battle.Host.StepUntil(() => false, 0.3);
        if (reinforced) battle.Game.AddFigure(new Figure(FigureType.Rook, PlayerSide.Black, new BoardPosition(5, 5)), animate: false);
        battle.Run(blast);
        battle.Host.StepUntil(() => battle.Result != null, 3);
        Assert.Equal(reinforced ? null : GameResultStatus.Victory, battle.Result?.status);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_defeat_that_waits_for_a_blast_is_checked_again(bool comesHome)
    {
        using var battle = new Battle("r6k/8/8/4r3/8/8/8/R6K");
        Settle(battle);
        var cell = new BoardPosition(0, 0);
        battle.Game.AddMine(cell);
        var blast = battle.Game.DetonateMine(cell, battle.State.At("a1"));
        Assert.True(battle.Host.StepUntil(() => battle.State.figures.Count == 4, 10));
        battle.Host.StepUntil(() => false, 0.3);
        if (comesHome) battle.State.At("e5").side = PlayerSide.White;
        battle.Run(blast);
        battle.Host.StepUntil(() => battle.Result != null, 3);
        Assert.Equal(comesHome ? null : GameResultStatus.Loss, battle.Result?.status);
    }

    /// <summary>A wall in front of one's own last way out ends the battle at once, instead of leaving nobody to move.</summary>
    [Fact]
    public void Whoever_walls_themselves_in_is_beaten()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/PP6/K7", "a3=Wall b3=Wall", Card.Of(CardType.Wall));
        Settle(battle);
        battle.Run(battle.Game.OnCardSelectedCancellable(battle.State.hand[0], new BoardPosition(1, 0)));
        Assert.True(battle.Host.StepUntil(() => battle.Result != null, 5));
        Assert.Equal(VerdictReason.NoMove, battle.Game.VerdictReason);
    }

    /// <summary>A card is a way out only when there is something that it can be aimed at.</summary>
    [Theory]
    [InlineData(CardType.Sniper, true)]
    [InlineData(CardType.Nope, false)]
    public void Whoever_can_neither_move_nor_play_loses_the_run(CardType type, bool lost)
    {
        var profile = new ProfileState { descent = new DescentState { phase = DescentPhase.Battle, rulesVersion = 3 } };
        using var battle = new Battle(profile, "7r/7p/8/8/8/8/8/K7", "a2=Wall b2=Wall", Card.wall, Card.Of(type));
        Settle(battle);
        battle.Run(battle.Game.OnCardSelectedCancellable(battle.State.hand[0], BoardPosition.FromFen("b1")));
        battle.Host.StepUntil(() => battle.Result != null, 5);
        Assert.Equal(lost ? VerdictReason.NoMove : null, battle.Result?.reason);
    }

    /// <summary>What wins in any other turn of a run wins in the last one, too, and no card gives another turn after it.</summary>
    [Theory]
    [InlineData("a1a7", "", VerdictReason.EnemyGone)]
    [InlineData("a1a6", "", VerdictReason.EnemyCannotMove)]
    [InlineData("a1a6", "", VerdictReason.EnemyCannotMove, true)]
    [InlineData("a1a5", "", VerdictReason.TurnsOver)]
    [InlineData("a1a5", "", VerdictReason.TurnsOver, true)]
    [InlineData("a1a5", "a7=Frozen", VerdictReason.TurnsOver)]
    public void The_last_turn_decides_a_descent(string move, string changes, VerdictReason reason, bool again = false)
    {
        var profile = new ProfileState { descent = new DescentState { phase = DescentPhase.Battle, rulesVersion = 3 } };
        using var battle = new Battle(profile, "8/p7/8/8/8/8/7P/R3K3", changes, Card.Of(CardType.Combo));
        Settle(battle);
        battle.State.actionPoints = GameController.MAX_ACTION_POINTS;
        if (again) battle.Run(battle.Game.OnCardSelectedCancellable(battle.State.hand[0]));
        battle.State.ascensionBattle!.turn = battle.State.ascensionBattle.turnLimit;
        battle.Run(battle.Game.MakePlayerTurn(Move(battle.State, move)));
        battle.Host.StepUntil(() => battle.Result != null, 5);
        Assert.Equal((reason, battle.State.ascensionBattle.turnLimit), (battle.Result?.reason, battle.State.ascensionBattle.turn));
    }

    [Fact]
    public void A_card_that_outlives_its_battle_leaves_the_next_one_alone()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/PPP5/4K3", "", Card.assemble);
        Settle(battle);
        var before = battle.State;
        var play = battle.Game.OnCardSelectedCancellable(before.hand[0], BoardPosition.FromFen("a2"));
        Assert.True(battle.Host.StepUntil(() => before.actionPoints < 2, 5));
        battle.Game.PlayerResign();
        Assert.True(battle.Host.StepUntil(() => battle.Result != null, 5));
        Assert.False(play.IsCompleted);
        _ = battle.Game.RunGameCancellable(1, presentsEnabled: false);
        Assert.True(battle.Host.StepUntil(() => battle.State != before && battle.Game.IsRunningGame() && play.IsCompleted, 20));
        battle.Host.StepUntil(() => false, 2);
        Assert.Equal((2, 1, 5), (battle.State.actionPoints, battle.State.hand.Count, battle.State.figures.Count));
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void A_king_on_the_exit_has_won()
    {
        using var table = new CardTable("r3k3/8/8/8/8/8/8/R3K3");
        table.Game.AddExitSquare(BoardPosition.FromFen("e2"));
        table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("e1"), BoardPosition.FromFen("e2")))).Forget();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 10));
        Assert.Equal((GameResultStatus.Victory, VerdictReason.KingEscaped), (table.Battle.Result!.Value.status, table.Battle.Result.Value.reason));
    }
}
