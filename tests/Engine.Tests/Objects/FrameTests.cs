/*
 * Pins down the order in which a frame runs hooks, tweens, waiting tasks and destruction, and what
 * happens at once as opposed to in the next step. A Probe writes each of its hooks to a list,
 * mostly the shared _seen, where routines and tweens add their own entries. Take returns the
 * entries since the last call and empties the list, so each comparison covers one stretch of time.
 * Routines are started without being awaited: they run up to their first unfinished wait, and the
 * host's steps carry them on.
 */
using Xunit;

namespace Engine.Tests;

public sealed class FrameTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());
    private readonly List<string> _seen = [];

    public void Dispose() => _host.Dispose();

    private sealed class Probe(List<string> seen, string name) : Component
    {
        /// <summary>
        /// Runs inside the update hook, after its entry is written, so a test can start work or
        /// throw at exactly that point of the frame.
        /// </summary>
        public Action? Updating;

        protected override void OnCreated() => seen.Add($"{name} created");
        protected override void OnEnabled() => seen.Add($"{name} enabled");
        protected override void OnStarted() => seen.Add($"{name} started");
        protected override void OnUpdate()
        {
            seen.Add($"{name} update");
            Updating?.Invoke();
        }
        protected override void OnLateUpdate() => seen.Add($"{name} late");
        protected override void OnDisabled() => seen.Add($"{name} disabled");
        protected override void OnDestroyed() => seen.Add($"{name} destroyed");
    }

    /// <summary>
    /// Copies before clearing, so the returned list isn't touched by later entries.
    /// </summary>
    private List<string> Take()
    {
        var taken = _seen.ToList();
        _seen.Clear();
        return taken;
    }

    [Fact]
    public void A_frame_goes_from_updates_over_tweens_and_tasks_to_late_updates_and_destruction()
    {
        var node = new Node("a");
        var probe = node.Add(new Probe(_seen, "a"));
        Tween.Run(0, _ => _seen.Add("tween"));
        async Task Routine()
        {
            await Wait.NextFrame();
            _seen.Add("task");
            // Made after the updates of this frame, so "b" is started and gets its late update but
            // no update.
            new Node("b").Add(new Probe(_seen, "b"));
            // Takes effect before the late updates, hence no "a late", while the hooks for
            // disabling and destruction wait until the end of the frame.
            node.Destroy();
        }
        _ = Routine();
        Assert.Equal(["a created", "a enabled"], Take());

        _host.Step();

        Assert.Equal(["a started", "a update", "tween", "task", "b created", "b enabled", "b started", "b late", "a disabled", "a destroyed"], Take());
        Assert.False(probe.Exists());
    }

    [Fact]
    public void Waiters_resume_in_the_order_of_waiting_and_finished_waits_cost_no_frame()
    {
        async Task Routine(string name)
        {
            // Both waits are over when they are made, so the routine gets to "begins" within the
            // call, before any step.
            await Wait.Seconds(0);
            await Wait.Until(() => true);
            _seen.Add($"{name} begins");
            await Wait.NextFrame();
            _seen.Add($"{name} 1");
            await Wait.NextFrame();
            _seen.Add($"{name} 2");
        }
        _ = Routine("a");
        _ = Routine("b");
        Assert.Equal(["a begins", "b begins"], Take());
        _host.Step();
        Assert.Equal(["a 1", "b 1"], Take());
        _host.Step();
        Assert.Equal(["a 2", "b 2"], Take());
    }

    [Fact]
    public void A_wait_begun_during_updates_ends_in_the_next_frame_not_in_this_one()
    {
        // This probe gets a list of its own, so that its hooks don't mix with the entry under
        // test.
        var probe = new Node("a").Add(new Probe([], "a"));
        async Task Routine()
        {
            await Wait.NextFrame();
            _seen.Add($"resumed in {Clocks.Frame}");
        }
        probe.Updating = () =>
        {
            // Without this, each further update would start another routine.
            probe.Updating = null;
            _ = Routine();
        };
        _host.Step();
        Assert.Empty(Take());
        _host.Step();
        // Begun in frame 1. If the wait had been served in the same frame, it would read 1.
        Assert.Equal(["resumed in 2"], Take());
    }

    [Fact]
    public void Cancelling_resumes_nothing_inside_the_call()
    {
        using var source = new CancellationTokenSource();
        async Task Routine()
        {
            // Ten seconds are far more than the steps below let pass, so only the token can end
            // this wait.
            try { await Wait.Seconds(10, source.Token); }
            catch (OperationCanceledException) { _seen.Add("cancelled"); }
        }
        _ = Routine();
        _host.Step();
        // The exception reaches the routine in the next step, not inside this call, so whoever
        // cancels never runs the waiter's code in the middle of its own.
        source.Cancel();
        Assert.Empty(Take());
        _host.Step();
        Assert.Equal(["cancelled"], Take());
    }

    [Fact]
    public void Destroyed_things_are_gone_at_once_for_kept_references()
    {
        var parent = new Node("parent");
        var child = new Node("child", parent);
        var probe = child.Add(new Probe(_seen, "child"));
        // Taken before the destruction, to show that the token is cancelled together with the
        // hooks and not when Destroy is called.
        var token = probe.Lifetime;
        _host.Step();
        Take();

        parent.Destroy();

        // To anyone holding a reference the child is gone at once, although only its parent was
        // destroyed and its hooks haven't run yet.
        Assert.False(child.Exists());
        Assert.Null(probe.OrNull());
        Assert.Null(Scenes.Find("child"));
        Assert.Empty(Take());
        Assert.False(token.IsCancellationRequested);
        _host.Step();
        Assert.Equal(["child disabled", "child destroyed"], Take());
        Assert.True(token.IsCancellationRequested);
    }

    [Fact]
    public void Hooks_follow_the_switches_of_all_parents()
    {
        var parent = new Node("parent") { Active = false };
        new Node("child", parent).Add(new Probe(_seen, "c"));
        _host.Step();
        // Under an inactive parent not even the creation hook runs; it is made up for when the
        // parent is switched on.
        Assert.Empty(Take());
        parent.Active = true;
        Assert.Equal(["c created", "c enabled"], Take());
        _host.Step();
        // Switching off and on again calls the disabled and enabled hooks right away, but creation
        // and start happen only once.
        parent.Active = false;
        parent.Active = true;
        _host.Step();
        Assert.Equal(["c started", "c update", "c late", "c disabled", "c enabled", "c update", "c late"], Take());
    }

    [Fact]
    public void A_failing_hook_stops_nobody_else_and_is_named_with_its_node()
    {
        var errors = new List<string>();
        Log.Written += (text, _, level) => { if (level == LogLevel.Error) errors.Add(text); };
        // Comes before the good node, so a failure that broke off the updates would show as a
        // missing "good update". The message has to carry the path from the root, "top/bad".
        new Node("bad", new Node("top")).Add(new Probe([], "bad")).Updating = () => throw new InvalidOperationException("broken");
        new Node("good").Add(new Probe(_seen, "good"));
        _host.Step();
        Assert.Contains("good update", _seen);
        Assert.Contains("top/bad", Assert.Single(errors));
    }

    [Fact]
    public void A_tween_ends_with_its_node_and_frees_who_waits_for_it()
    {
        var node = new Node("moving");
        var completed = false;
        var tween = node.MoveTo(new(5, 0, 0), 1).Then(() => completed = true);
        async Task Routine()
        {
            await Wait.For(tween);
            _seen.Add("over");
        }
        _ = Routine();
        _host.Step(0.1f);
        // A tenth of a second of a move of 5 in one second gives 0.5.
        Assert.Equal(0.5f, node.Position.X, 0.001f);
        node.Destroy();
        _host.Step();
        _host.Step();
        Assert.Equal(["over"], Take());
        // The waiter is released, but the callback of Then stays out because the move never
        // reached its end.
        Assert.False(completed);
    }

    [Fact]
    public void Places_in_the_world_survive_a_change_of_parent()
    {
        var parent = new Node("parent") { LocalPosition = new(3, 1, 0), LocalRotation = 90, LocalScale = new(2, 2) };
        var child = new Node("child") { LocalPosition = new(4, 5, 1) };
        // The child's local values are worked out anew so that it stays at (4, 5), despite the
        // parent's turn and doubled scale.
        child.SetParent(parent);
        Assert.Equal(4, child.Position.X, 0.0001f);
        Assert.Equal(5, child.Position.Y, 0.0001f);
        // The parent's own move isn't scaled, so the child moves by 1 as well.
        parent.LocalPosition = new(4, 1, 0);
        Assert.Equal(5, child.Position.X, 0.0001f);
    }

    [Fact]
    public void Work_of_another_thread_lets_the_clocks_stand_still()
    {
        async Task Routine()
        {
            var answer = await Wait.Worker(Task.Run(async () =>
            {
                // Makes sure that the work isn't finished yet when the wait begins.
                await Task.Delay(30);
                return 7;
            }));
            _seen.Add($"{answer} at {Clocks.Frame}");
        }
        _host.Step();
        _ = Routine();
        // No step lies between the call and this line: the answer is there when the call returns,
        // and the frame is still 1.
        Assert.Equal(["7 at 1"], Take());
    }
}
