/*
 * Lets a piece's travels and strikes run one after another in the order they were asked for. Each
 * Play method wraps its steps in a delegate for Queue, which chains it behind the previous task,
 * and most of them move the node through Travel. Callbacks for hits and landings run inside the
 * piece's turn, so an awaited hit holds back whatever is queued next.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>How a piece travels and strikes.</summary>
public sealed partial class FigureRenderer
{
    private const float MoveSeconds = 0.3f;

    private Task _lastAnimation = Task.CompletedTask;
    private Vector2? _heading;
    private int _queued;

    public bool IsAnimating => _queued > 0;

    public bool IsAtRestPosition(Vector2 target) => Vector2.Distance(Node.Position2, target) <= 0.001f;

    /// <summary>Sets the view down at once.</summary>
    public void PlaceAt(Vector2 target) => Node.Position2 = target;

    /// <summary>Runs an animation after those already asked for.</summary>
    private async Task Queue(Func<Task> animation)
    {
        // Taking the old tail and setting the new one happens before the first await, so calls
        // made in a row line up: a third waits for the second, not the first.
        var before = _lastAnimation;
        var done = new TaskCompletionSource();
        _lastAnimation = done.Task;
        _queued++;
        try
        {
            await before;
            // A piece destroyed while waiting skips its animation, callbacks included, but still
            // finishes its turn.
            if (this.Exists()) await animation();
        }
        finally
        {
            // Counted down first, because SetResult may resume the next waiter at once. Being in
            // the finally, it frees the queue even when an animation throws.
            _queued--;
            done.SetResult();
        }
    }

    private async Task Travel(Vector2 target, float seconds, Func<float, float> ease)
    {
        var tween = Node.MoveTo(new Vector3(target, Node.Position.Z), seconds, ease);
        await Wait.For(tween);
    }

    public async Task PlayMoveAnimation(Vector2 target, bool easeOut, float? duration = null, Action? onLanding = null, Vector2? trackStart = null)
    {
        if (isAttacking || isBeingDestroyed || _heading == target) return;
        _heading = target;
        await Queue(async () =>
        {
            await Travel(target, duration ?? MoveSeconds, easeOut ? Ease.OutCubic : Ease.Linear);
            onLanding?.Invoke();
        });
        // A later move may have replaced the heading: with A then B queued, the end of A must
        // leave B.
        if (_heading == target) _heading = null;
    }

    /// <summary>
    /// The start is read when its turn comes; from 0 towards 5 it stops at 3.
    /// </summary>
    public Task PlayApproachAnimation(Node attackTarget) => Queue(() => Travel(Vector2.Lerp(Node.Position2, attackTarget.Position2, 0.6f), 0.2f, Ease.InQuad));

    public Task PlayAttackAnimation(Node attackTarget, Func<Task> onHit) => Queue(async () =>
    {
        var target = attackTarget.Position2;
        await Travel(target, 0.1f, Ease.InCubic);
        await onHit();
    });

    public Task PlayBounceBackAnimation(Vector2 target, Func<Task> onHit) => Queue(async () =>
    {
        // The hit and the way back overlap, and the turn lasts until both have ended.
        await Task.WhenAll(onHit(), Travel(target, 0.3f, Ease.OutCubic));
    });

    public Task PlayRoadRollerAttackAnimation(Node victim, Vector2 boardStart, Func<Task> onHit, Vector2? recoilTo) => Queue(async () =>
    {
        var target = victim.Position2;
        await Travel(target, 0.5f, Ease.InQuad);
        await onHit();
        if (recoilTo is { } back) await Travel(back, 0.3f, Ease.OutCubic);
    });

    public Task PlaySamuraiDash(Vector2 target, Action landed) => Queue(async () =>
    {
        await Travel(target, 0.25f, Ease.InOutExpo);
        landed();
    });

    public Task PlaySpatialTeleport(Vector2 target, TeleportStyle style) => Queue(async () =>
    {
        await Wait.Seconds(0.3);
        PlaceAt(target);
        await Wait.Seconds(0.3);
    });

    /// <summary>Stands on the point while the trigger runs.</summary>
    public Task HoldMineTrigger(Vector2 at, Func<Task> trigger) => Queue(() =>
    {
        PlaceAt(at);
        return trigger();
    });

    public Task PlayHoleSpawnAnimation(FigureRenderer hole, float cell) => Queue(async () => await Wait.Seconds(0.9));
}
