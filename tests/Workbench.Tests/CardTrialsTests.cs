using Xunit;

namespace Workbench.Tests;

/// <summary>Whatever card there is, it may be played on every board. <c>./dev cards</c> tries many more battles.</summary>
public sealed class CardTrialsTests
{
    public static TheoryData<string> Boards => [.. TrialBoards.All];

    [Theory]
    [MemberData(nameof(Boards))]
    public void Every_card_gets_on_with_every_board(string board)
    {
        var trials = new CardTrials(board, seed: 1);
        trials.Run();
        Assert.NotEmpty(trials.Played);
        Assert.True(trials.Findings.Count == 0, $"{trials.Again}\n{string.Join('\n', trials.Findings)}");
    }
}
