using System.Numerics;
using Engine;

namespace Game;

/// <summary>The hop from cell to cell and the plain strike.</summary>
public sealed partial class FigureRenderer
{
    private static readonly Vector2 Up = Vector2.UnitY;

    /// <summary>Where the move that is queued or running goes; a second one to the same point is dropped.</summary>
    private Vector2? _animationTarget;

    /// <summary>Whether the piece stands there but for the small motions of idleness.</summary>
    public bool IsAtRestPosition(Vector2 target) => Vector2.DistanceSquared(_idleOrigin ?? Node.Position2, target) < 1e-6f;

    /// <param name="duration">Left out, the distance decides.</param>
    /// <param name="onLanding">Called when the piece touches down.</param>
    /// <param name="trackStart">Where the marks of a road roller begin, if not here.</param>
    public async Task PlayMoveAnimation(Vector2 target, bool easeOut, float? duration = null, Action? onLanding = null, Vector2? trackStart = null)
    {
        if (isAttacking || _destroying || IsHeadingFor(target)) return;
        _animationTarget = target;
        try
        {
            await SequenceLocked(() =>
            {
                _crushApproach = null;
                if (TravelAsCardSays(target, onLanding) is { } travel) return travel;
                return IsRoadRoller
                    ? RoadRollerTravel(target, duration, onLanding, trackStart ?? Node.Position2)
                    : Travel(target, easeOut, duration, onLanding);
            });
        }
        finally
        {
            if (IsHeadingFor(target)) _animationTarget = null;
        }
    }

    private bool IsHeadingFor(Vector2 target) => _animationTarget is { } point && Vector2.DistanceSquared(point, target) < 1e-10f;

    /// <summary>Where nobody sees a piece move, it is simply there.</summary>
    private bool ArrivesUnseen(Vector2 target, Action? onLanding)
    {
        if (MotionVisible) return false;
        PlaceAt(target);
        onLanding?.Invoke();
        return true;
    }

    /// <summary>Crouch, hop, landing. However it ends, the piece stands on its target afterwards.</summary>
    private async Task Travel(Vector2 target, bool easeOut, float? duration, Action? onLanding)
    {
        var start = Node.Position2;
        if (ArrivesUnseen(target, onLanding)) return;

        var cell = MotionCell;
        var distance = Vector2.Distance(target, start) / cell;
        var leaps = FigureTypeUtils.IsLeapingPiece(_looks.Type);
        var seconds = duration ?? (leaps ? 0.4f : Math.Clamp(0.29f + 0.022f * distance, 0.31f, 0.4f));
        var settle = Math.Min(0.28f * seconds, 0.09f);
        var push = Math.Min(0.15f * seconds, 0.045f);
        var flight = Math.Max(seconds - push - settle, 0.08f);
        var hop = cell * (leaps ? 0.27f : _looks.Type is FigureType.Rook or FigureType.King ? 0.015f : 0.025f);
        var spring = leaps ? 0.05f : 0.025f;
        var foot = Foot;
        SetSortingOrderOffset(1000);
        try
        {
            if (distance > 0.18f)
            {
                var back = start - Direction(start, target) * cell * spring;
                await MotionPhase(push, t => MotionPose(Vector2.Lerp(start, back, t), -0.06f * t));
                LandingDust(start, foot);
                // A ghost leaves some of itself behind on every way, which its sign sees to.
                var echoes = distance > 1.5f && !Has(FigureQualifier.Ghost) ? 0 : 2;
                await MotionPhase(flight, t =>
                {
                    var arc = MathF.Sin(MathF.PI * t);
                    MotionPose(Vector2.Lerp(back, target, easeOut ? Ease.SmoothStep(t) : t) + Up * (arc * hop), arc * spring, arc * hop);
                    if (echoes > 1 || t <= 0.22f + 0.25f * echoes) return;
                    LeaveEcho();
                    echoes++;
                });
            }
            onLanding?.Invoke();
            LandingDust(target, foot);
            await MotionPhase(settle, t => MotionPose(target, -0.075f * Settling(t)));
        }
        finally
        {
            if (this.Exists()) Rest(target);
        }
    }

    /// <summary>Down at once, up again slowly.</summary>
    private static float Settling(float t) =>
        t < 0.3f ? MathF.Sin(t / 0.3f * MathF.PI / 2) : MathF.Cos((t - 0.3f) / 0.7f * MathF.PI / 2);

    private static Vector2 Direction(Vector2 from, Vector2 to)
    {
        var way = to - from;
        return way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;
    }

    /// <param name="onHit">Called at the moment of contact; the attack ends only when what it returns has ended.</param>
    public Task PlayAttackAnimation(Node attackTarget, Func<Task>? onHit) => SequenceLocked(async () =>
    {
        await Strike(attackTarget, onHit);
        if (Has(FigureQualifier.Politician)) await PlayPoliticianSpeech();
    });

    private async Task Strike(Node attackTarget, Func<Task>? onHit)
    {
        var (start, target) = (Node.Position2, attackTarget.Position2);
        var foot = FootOf(attackTarget);
        var cell = MotionCell;
        var raging = Has(FigureQualifier.Berserker);
        var squash = raging ? -0.12f : -0.075f;
        SetSortingOrderOffset(1000);
        AttackCharge = raging ? 1 : 0;
        try
        {
            var raised = start + Up * cell * (raging ? 0.06f : 0.025f);
            var height = Math.Max(0, start.Y - target.Y);
            await MotionPhase(raging ? 0.065f : 0.045f, t =>
            {
                MotionPose(Vector2.Lerp(start, raised, t), 0, height);
            });
            await MotionPhase(raging ? 0.1f : 0.125f, t =>
            {
                var fall = MathF.Pow(t, 2.5f);
                MotionPose(Vector2.Lerp(raised, target, fall), 0.025f * t, height * (1 - fall));
            });
            PlaceAt(target);
            Crush(target + foot);
            if (MotionVisible && raging)
            {
                PulseSign(FigureQualifier.Berserker);
                LeaveBurst(target + foot + Up * cell * 0.3f, PieceBurst.RageImpact);
            }
            var hit = onHit?.Invoke() ?? Task.CompletedTask;
            await MotionPhase(raging ? 0.065f : 0.05f, _ => MotionPose(target, squash));
            await MotionPhase(0.12f, t =>
            {
                MotionPose(target, squash * (1 - Ease.SmoothStep(t)));
            });
            await hit;
        }
        finally
        {
            _crushApproach = null;
            AttackCharge = 0;
            if (this.Exists())
            {
                Rest(target);
            }
        }
    }
}
