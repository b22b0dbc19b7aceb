using Xunit;

namespace Game.Tests;

public sealed class InputActionTests
{
    [Fact]
    public void The_highest_priority_is_asked_first_and_may_leave_while_it_answers()
    {
        var action = new InputAction();
        var asked = new List<string>();
        action.Register(0, () => Ask("board", takes: true));
        IDisposable? dialog = null;
        dialog = action.Register(10, () =>
        {
            dialog!.Dispose();
            return Ask("dialog", takes: true);
        });
        action.Register(10, () => Ask("hint", takes: false));

        Assert.True(action.Dispatch());
        Assert.Equal(["dialog"], asked);
        Assert.True(action.Dispatch());
        Assert.Equal(["dialog", "hint", "board"], asked);

        bool Ask(string who, bool takes)
        {
            asked.Add(who);
            return takes;
        }
    }
}
