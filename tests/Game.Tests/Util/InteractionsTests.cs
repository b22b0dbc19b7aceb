using Engine;
using Xunit;

namespace Game.Tests;

public sealed class InteractionsTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_failing_block_gives_the_pointer_back()
    {
        var task = Interactions.LockingUxAsync("outer", async () =>
        {
            await Interactions.LockingUxAsync("inner", async () => await Wait.NextFrame());
            throw new InvalidDataException();
        });
        Assert.True(Interactions.uxLocked);
        _host.Step();
        _host.Step();
        Assert.IsType<InvalidDataException>(task.Exception!.InnerException);
        Assert.False(Interactions.uxLocked);
        Assert.Equal(Layers.All, Pointer.WorldMask);
    }

    [Fact]
    public void Locks_are_names_and_the_switch_is_one_of_them()
    {
        Interactions.uxLocked = true;
        Interactions.uxLocked = true;
        Assert.Equal(Layers.Mask(Layers.Menu), Pointer.WorldMask);
        var card = new TaskCompletionSource();
        var locked = card.Task.WithUxLock("OnCardSelected");
        Interactions.uxLocked = false;
        Assert.True(Interactions.uxLocked);
        card.SetResult();
        _host.Step();
        Assert.True(locked.IsCompletedSuccessfully);
        Assert.False(Interactions.uxLocked);
    }
}
