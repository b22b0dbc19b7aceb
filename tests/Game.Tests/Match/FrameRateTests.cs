using Engine;
using Xunit;

namespace Game.Tests;

public sealed class FrameRateTests
{
    private static List<string> Play(string round, int framesPerSecond)
    {
        var profile = new ProfileState { currentRoundId = round, deck = [.. Enumerable.Range(0, 12).Select(i => i % 2 == 0 ? Card.armor : Card.sage)] };
        var setup = new BoardSetupConfig { figures = BoardText.Parse("r6r/8/8/8/8/8/PPPPPPPP/RNBQKBNR").figures, initialMegapieceHealth = round == Rounds.ZEZU ? 3 : -1 };
        using var battle = new Battle(profile, setup);
        var turns = new List<string>();
        battle.Game.onNewTurn += () => turns.Add($"{battle.Game.GetCurrentFen()} {Chance.Rules.State}");
        new Node("Player").Add(new AutoPlayer { Steady = true });
        battle.Host.StepUntil(() => turns.Count == 20 || battle.Result != null, 600, 1f / framesPerSecond);
        Assert.Empty(battle.Errors);
        return turns;
    }

    [Theory]
    [InlineData("Zezu")]
    [InlineData("Floor 101")]
    public void A_round_is_played_the_same_at_ten_and_at_sixty_frames_a_second(string round)
    {
        var turns = Play(round, 60);
        Assert.InRange(turns.Count, 5, 20);
        Assert.Equal(turns, Play(round, 10));
    }
}
