using Engine;

namespace Game;

/// <summary>One piece plays one queued animation at a time; different pieces play side by side.</summary>
public sealed partial class FigureRenderer
{
    private bool _animating;

    public bool IsAnimating => _animating;

    public async Task WaitForAnimationsToFinish() => await Wait.Until(() => !_animating, Lifetime);

    /// <summary>
    /// Runs a block once the ones before it have ended. A block must not queue another one of the same piece and wait for it: that
    /// would wait for itself.
    /// </summary>
    public async Task SequenceAnimation(Func<Task> block)
    {
        using var look = HoldLook();
        if (_animating) await WaitForAnimationsToFinish();
        Lifetime.ThrowIfCancellationRequested();
        StopIdleMotion();
        _animating = true;
        try { await block(); }
        finally { _animating = false; }
    }

    /// <summary>Queued, and the player's hands are tied meanwhile.</summary>
    private Task SequenceLocked(Func<Task> block) => SequenceAnimation(() => Interactions.LockingUxAsync(block));

    private void StopIdleMotion()
    {
        StopSelectableAnimation();
        StopFocusAnimation();
        StopAngryShakingAnimation();
    }
}
