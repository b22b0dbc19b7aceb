using Engine;
using Xunit;

namespace Game.Tests;

public sealed class DanceTests
{
    [Fact]
    public void The_player_can_move_while_the_opponents_piece_is_on_its_way()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K w - - 0 1");
        Assert.True(battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        battle.State.isDanceModeActive = true;
        var answer = battle.Game.ExecutePreparedAIMove();
        Assert.True(battle.Host.StepUntil(() => battle.State.figures.Exists(figure => figure.side == PlayerSide.Black && figure.position != figure.initialPosition), 5));
        Assert.False(answer.IsCompleted);
        Assert.False(Interactions.uxLocked);
        battle.Run(answer);
    }
}
