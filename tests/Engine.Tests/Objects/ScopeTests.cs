/*
 * Checks how long things tied to a component last. Whatever is bound to its Scope is disposed, and
 * its Lifetime cancelled, when the scope ends or the component is destroyed.
 */
using Xunit;

namespace Engine.Tests;

public sealed class ScopeTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    private sealed class Dancer : Component, IEnding
    {
        /// <summary>
        /// Never true, so a wait for a dancer can end only through its destruction.
        /// </summary>
        public bool Ended => false;

        public void Rest() => EndScope();
    }

    private sealed class Thing(Action end) : IDisposable
    {
        public void Dispose() => end();
    }

    [Fact]
    public void Ending_a_scope_ends_everything_and_lets_the_component_go_on()
    {
        var ended = new List<string>();
        var dancer = new Node("dancer").Add<Dancer>();
        // Bound first and throws, yet the next one must still be disposed.
        dancer.Scope.Bind(new Thing(() => throw new InvalidOperationException("stumbled")));
        dancer.Scope.Bind(new Thing(() => ended.Add("first")));
        var delay = Wait.Seconds(1, dancer.Lifetime).AsTask();
        dancer.Rest();
        _host.Step();
        Assert.True(delay.IsCanceled);
        Assert.Equal(["first"], ended);

        // Ending the scope brought a new lifetime, so this token isn't the cancelled one.
        Assert.False(dancer.Lifetime.IsCancellationRequested);
        dancer.Scope.Bind(new Thing(() => ended.Add("second")));
        dancer.Destroy();
        _host.Step();
        Assert.Equal(["first", "second"], ended);
        Assert.True(dancer.Lifetime.IsCancellationRequested);
        // After destruction there is nothing left to wait for, so a thing bound now is disposed at
        // once, without a step.
        dancer.Scope.Bind(new Thing(() => ended.Add("late")));
        Assert.Equal(3, ended.Count);
    }

    [Fact]
    public void Nobody_waits_for_what_has_been_destroyed()
    {
        var dancer = new Node("dancer").Add<Dancer>();
        var wait = Wait.For(dancer).AsTask();
        _host.Step();
        Assert.False(wait.IsCompleted);
        dancer.Node.Destroy();
        _host.Step();
        _host.Step();
        Assert.True(wait.IsCompletedSuccessfully);
    }
}
