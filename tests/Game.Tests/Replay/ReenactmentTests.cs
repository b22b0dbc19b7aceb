using Engine;
using Game.Replay;
using Xunit;

namespace Game.Tests;

/// <summary>What a film shows is the battle itself, played again; when it is over, nothing has happened.</summary>
public sealed class ReenactmentTests
{
    public ReenactmentTests() => GameController.RecordsBattles = true;

    private static Battle Begin(string round, int seed)
    {
        GameController.RecordsBattles = true;
        Chance.Rules.Seed(seed);
        var profile = new ProfileState { currentRoundId = round, purchasedFigures = ArmyNotation.Figures("PPPPPPPPNNBBRR"), deck = RandomBoard.Cards(new Dice(seed), 15) };
        return new Battle(profile, new GameProgressionBoardSetupStrategy(profile).GetBoardSetup());
    }

    /// <summary>Half of them have their steps broken off.</summary>
    [Theory]
    [InlineData("General")]
    [InlineData("Vampire")]
    [InlineData("Melancholy")]
    [InlineData("Divire")]
    [InlineData("Mimic")]
    public void Every_step_of_a_battle_comes_out_the_same_again(string round)
    {
        for (var seed = 1; seed <= 4; seed++)
        {
            using var battle = Begin(round, seed);
            using var check = new ReplayCheck(battle.Game);
            new Node("Player").Add(new AutoPlayer { CardShare = 0.6f, Dice = new Dice(seed) });
            Assert.True(battle.Host.StepUntil(() => battle.Result != null, 3000, 1 / 30f), "The battle does not end.");
            var again = check.Run(seed % 2 == 0 ? new Dice(seed) : null);
            Assert.True(battle.Host.StepUntil(() => again.IsCompleted, 3000, seed % 2 == 0 ? 1 / 30f : 1 / 47f), "The film does not end.");
            again.GetAwaiter().GetResult();
            Assert.True(check.Steps > 3);
            Assert.Empty(check.Findings);
            Assert.Empty(battle.Errors);
        }
    }

    [Fact]
    public void A_film_that_is_closed_at_any_moment_leaves_the_battle_as_it_was()
    {
        using var battle = new Battle("4k3/p2p4/8/8/8/8/3R3P/4K3", "", Card.armor, Card.freeze);
        var (game, state) = (battle.Game, battle.State);
        Assert.True(battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        battle.Run(game.MakePlayerTurn(game.FindMatchingMoveSet(state.At("d2"), BoardPosition.FromFen("d7"))!));
        Assert.True(battle.Host.StepUntil(() => state.isWhiteTurn && !Interactions.uxLocked, 20));
        var step = game.VictoryReplay.Actions.First(action => action.kind == ReplayActionKind.PlayerMoves);
        string Everything() => $"{game.GetCurrentFen()} {state.mana} {string.Join(",", state.hand)} {Chance.Rules.State} {Clocks.Game.Scale} {game.FigureRendererCount} {game.IsRunningGame()}";
        var before = Everything();

        foreach (var frames in new[] { 0, 1, 2, 3, 10, 40, 400 })
        {
            var film = game.ReplayActionCancellable(step, rewind: true);
            for (var i = 0; i < frames; i++) battle.Host.Step();
            film.Forget();
            // Closed twice by an impatient hand.
            game.EndReplay().Forget();
            battle.Run(game.EndReplay());
            for (var i = 0; i < 30; i++) battle.Host.Step();
            Assert.Equal((before, false, false), (Everything(), game.IsReplaying, Interactions.uxLocked));
        }

        var turn = state.fullMoveNumber;
        battle.Run(game.MakePlayerTurn(game.FindMatchingMoveSet(state.At("e1"), BoardPosition.FromFen("e2"))!));
        Assert.True(battle.Host.StepUntil(() => state.fullMoveNumber > turn, 20), "The turn does not pass.");
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void The_log_keeps_the_latest_steps_and_the_heaviest()
    {
        var log = new ReplayLog();
        var king = new Figure(FigureType.King, PlayerSide.Black, BoardPosition.FromFen("e8"));
        ReplayAction Add(params FigureType[] taken)
        {
            var action = new ReplayAction { kind = ReplayActionKind.PlayerMoves, taken = [.. taken.Select(type => (king, king.position, type))] };
            log.Begin(action);
            log.End(action);
            return action;
        }

        var (quiet, two) = (Add(), Add(FigureType.Rook, FigureType.Pawn));
        Assert.Equal(7.5f, two.Weight);
        var pawns = Enumerable.Range(0, 7).Select(_ => Add(FigureType.Pawn)).ToList();
        var (last, final) = (Add(), Add(FigureType.Queen));
        // Of equal ones the earlier ones stay.
        Assert.Equal([two, .. pawns[..5], last, final], log.Actions);
        Assert.Equal(quiet, log.First);

        log.MarkWon();
        log.Discard(final);
        Add(FigureType.Queen);
        Assert.Equal((final, last, 8), (log.Finisher, log.LeadIn, log.Actions.Count));
    }
}
