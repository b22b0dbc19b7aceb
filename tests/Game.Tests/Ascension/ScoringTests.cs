using Game.Ascension;
using Xunit;

namespace Game.Tests;

public class ScoringTests
{
    [Theory]
    [InlineData(1, Tier.Baron, 60, 16)]
    [InlineData(1, Tier.Viscount, 70, 16)]
    [InlineData(9, Tier.Duke, 395, 15)]
    [InlineData(24, Tier.Sovereign, 5405, 14)]
    public void The_score_to_reach_grows_with_round_and_rank_and_the_turns_for_it_grow_fewer(int round, Tier tier, int target, int turns) =>
        Assert.Equal((target, turns), (Rules.Target(round, tier), Rules.TurnLimit(tier)));

    /// <summary>A pawn on e4 takes what stands on d5; by default a pawn that nobody defends, and that a queen attacks, too.</summary>
    private static (RunState Run, GameState State, Figure Pawn, Figure Victim) Table(Flavour flavour, int training = 0, string board = "8/8/8/3p4/4P3/8/8/3QK3")
    {
        var run = AscensionSave.NewRun(Tier.Baron, 1).ascension!;
        run.roster.Add(new RosterProgress { slot = "e2", type = FigureType.Pawn, flavour = flavour, training = training });
        var state = new GameState { figures = FenUtils.ParseFen(board), ascensionBattle = new BattleState { target = 500 } };
        var pawn = state.GetFigureAtPosition(BoardPosition.FromFen("e4"))!;
        pawn.ascensionSlot = "e2";
        var victim = state.GetFigureAtPosition(BoardPosition.FromFen("d5"))!;
        (victim.ascensionEnemyId, victim.ascensionPrintedScore) = ("1:0", 10);
        return (run, state, pawn, victim);
    }

    [Fact]
    public void A_capture_adds_first_and_multiplies_then()
    {
        var (run, state, pawn, victim) = Table(Flavour.Gallant, training: 20);
        state.ascensionBattle!.bounties["1:0"] = 50;
        state.ascensionBattle.CaptureSlot(pawn).doubleDownUntil = 1;
        var order = state.figures.ToList();
        var score = Scoring.Preview(run, state, pawn, victim, relocates: true);
        Assert.Equal("10 enemy +50 Bounty +20 training +40 Gallant ×2 Double Down = 240", score.breakdown);
        Assert.Equal(240, score.points);
        Assert.Equal(order, state.figures);
    }

    [Theory]
    [InlineData(Flavour.Opportunist, "8/8/8/3p4/4P3/8/8/3QK3", 0, 10)]
    [InlineData(Flavour.Opportunist, "8/8/8/3p3R/4P3/8/8/3QK3", 0, 70)]
    [InlineData(Flavour.Duelist, "8/8/8/3p4/4P3/8/8/3QK3", 0, 20)]
    [InlineData(Flavour.Duelist, "8/8/2p5/3p4/4P3/8/8/3QK3", 0, 10)]
    [InlineData(Flavour.Sentinel, "8/8/8/3r4/4P3/8/8/4K3", 0, 10)]
    [InlineData(Flavour.Sentinel, "8/8/8/3r4/4P3/8/8/3K4", 0, 90)]
    [InlineData(Flavour.Miser, "8/8/8/3p4/4P3/8/8/3QK3", 29, 60)]
    [InlineData(Flavour.Miser, "8/8/8/3p4/4P3/8/8/3QK3", 99, 110)]
    public void A_perk_pays_only_for_its_own_occasion(Flavour flavour, string board, int mana, int points)
    {
        var (run, state, pawn, victim) = Table(flavour, board: board);
        state.mana = mana;
        Assert.Equal(points, Scoring.Preview(run, state, pawn, victim, relocates: true).points);
    }

    [Theory]
    [InlineData("e2", 30)]
    [InlineData("e4", 10)]
    public void A_castellan_is_paid_for_where_it_strikes_from(string from, int points)
    {
        var (run, state, pawn, victim) = Table(Flavour.Castellan);
        pawn.position = BoardPosition.FromFen(from);
        Assert.Equal(points, Scoring.Preview(run, state, pawn, victim, relocates: true).points);
    }

    [Theory]
    [InlineData("8/8/8/3p4/4P3/8/8/3QK3", 10)]
    [InlineData("8/8/8/3p3R/4P3/8/8/3QK3", 20)]
    public void A_formation_needs_two_who_defend_the_captor(string board, int points)
    {
        var (run, state, pawn, victim) = Table(Flavour.None, board: board);
        state.ascensionBattle!.CaptureSlot(pawn).formation = true;
        Assert.Equal(points, Scoring.Preview(run, state, pawn, victim, relocates: true).points);
    }

    [Theory]
    [InlineData(Flavour.Pathfinder, "e4 e5 e6", 30)]
    [InlineData(Flavour.Pathfinder, "e4 d5x", 30)]
    [InlineData(Flavour.Pilgrim, "e4 d5x", 0)]
    [InlineData(Flavour.Pilgrim, "d5x d6 d7", 15)]
    public void Travellers_learn_once_beyond_the_middle_of_the_board(Flavour flavour, string moves, int training)
    {
        var (run, state, pawn, _) = Table(flavour);
        foreach (var move in moves.Split(' '))
        {
            pawn.position = BoardPosition.FromFen(move[..2]);
            Scoring.ChessMove(run, state, pawn, captured: move.EndsWith('x'));
        }
        Assert.Equal(training, run.Progress(pawn)!.training);
    }

    [Fact]
    public void Each_enemy_pays_once_and_uses_up_the_marks()
    {
        var (run, state, pawn, victim) = Table(Flavour.Veteran);
        var battle = state.ascensionBattle!;
        (battle.reprisal, battle.coldBlood) = (true, true);
        Assert.Equal(30, Scoring.Award(run, state, Scoring.Preview(run, state, pawn, victim, true)));
        Assert.Equal(0, Scoring.Award(run, state, Scoring.Preview(run, state, pawn, victim, true)));
        Assert.Equal((30, false, true, 10), (battle.score, battle.reprisal, battle.coldBlood, run.Progress(pawn)!.veteranGrowth));
    }

    [Theory]
    [InlineData(PlayerSide.Black, true)]
    [InlineData(PlayerSide.Corrupted, true)]
    [InlineData(PlayerSide.White, false)]
    public void Whoever_is_won_over_wears_no_bounty(PlayerSide side, bool wears)
    {
        using var battle = new Battle("4k3/8/8/3p4/4P3/8/8/3QK3");
        var enemy = battle.State.At("d5");
        (enemy.ascensionEnemyId, enemy.side) = ("1:0", side);
        battle.State.ascensionBattle!.bounties["1:0"] = 50;
        Assert.Equal(wears, GameController.HasBounty(enemy));
    }

    [Fact]
    public void Losing_a_martyr_helps_the_next_turn_once()
    {
        var (run, state, pawn, victim) = Table(Flavour.Martyr);
        Scoring.EnemyCapture(run, state, victim, pawn);
        Scoring.EnemyCapture(run, state, victim, pawn);
        Assert.Equal((1, true), (state.ascensionBattle!.martyrPending, state.ascensionBattle.enemyTurnDeath));
    }
}
