using Engine;
using Xunit;

namespace Game.Tests;

public sealed class AsyncSignalTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_value_wins_over_a_cancel_which_wins_over_an_interrupt()
    {
        var signal = new AsyncSignal<string>();
        var cancelled = new CancellationToken(canceled: true);
        signal.SendSignal("first");
        signal.SendSignal("second");
        signal.Interrupt();

        Assert.Equal("second", signal.WaitForSignal(cancelled).Result);
        Assert.False(signal.HasSignal());
        Assert.True(signal.WaitForSignal(cancelled).IsCanceled);
        Assert.IsType<UserInterruptedException>(signal.WaitForSignal().Exception!.InnerException);

        var waiting = signal.WaitForSignal();
        _host.Step();
        Assert.False(waiting.IsCompleted);
        signal.SendSignal("third");
        _host.Step();
        Assert.Equal("third", waiting.Result);
    }

    [Fact]
    public void Clearing_forgets_the_interrupt_and_a_plain_value_never_waits()
    {
        var cell = new AsyncSignal<BoardPosition?>();
        cell.Interrupt();
        cell.SendSignal(new BoardPosition(0, 0));
        cell.Clear();
        Assert.False(cell.WaitForSignal().IsCompleted);

        var plain = new AsyncSignal<bool>();
        Assert.True(plain.HasSignal());
        plain.SendSignal(true);
        Assert.True(plain.WaitForSignal().Result);
        Assert.False(plain.WaitForSignal().Result);
    }

    [Fact]
    public void Another_threads_value_arrives()
    {
        var signal = new AsyncSignal<string>();
        var waiting = signal.WaitForSignal();
        new Thread(() => signal.SendSignal("e2e4")).Start();
        Assert.True(SpinWait.SpinUntil(() => { _host.Step(); return waiting.IsCompleted; }, 5000));
        Assert.Equal("e2e4", waiting.Result);
    }
}
