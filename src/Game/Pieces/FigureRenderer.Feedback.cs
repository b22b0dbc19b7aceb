/*
 * Answers these calls without doing anything: they change no state, need no order, and the mana
 * animation returns a finished task, so awaiting it adds no delay.
 */
namespace Game;

/// <summary>Small answers to the player: selectable, focused, angry, paid.</summary>
public sealed partial class FigureRenderer
{
    public void StartAngryShakingAnimation() { }

    public void StopAngryShakingAnimation() { }

    public void StartSelectableAnimation() { }

    public void StopSelectableAnimation() { }

    public void StopFocusAnimation() { }

    public void SetGuardianProtecting(bool value) { }

    public void PulseHole() { }

    public Task PlayManaEarnedAnimation(int amount) => Task.CompletedTask;
}
