/*
 * Plays a capture in close combat as two sequences: the approach lifts the piece to a perch above
 * the victim, and the bounce drops it from there, crushes, and throws it on to its resting place.
 * _crushApproach carries the victim's place and foot from the first to the second, so the approach
 * has to run before the bounce for the fall to be shown. A bounce without it strikes from where
 * the piece stands.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Close combat: up onto a perch above the victim, down on it, and back again when it held.</summary>
public sealed partial class FigureRenderer
{
    /// <summary>The victim below the perch: its place and its foot. Whatever the piece does next forgets it.</summary>
    private (Vector2 At, Vector2 Foot)? _crushApproach;

    public Task PlayApproachAnimation(Node attackTarget) => SequenceLocked(async () =>
    {
        var target = attackTarget.Position2;
        var cell = MotionCell;
        if (IsRoadRoller)
        {
            // A road roller takes no perch: it stops 0.28 of a cell short of the victim and leaves
            // _crushApproach unset.
            var from = Node.Position2;
            await RoadRollerTravel(target - Direction(from, target) * cell * 0.28f, 0.3f, null, from);
            return;
        }

        _crushApproach = (target, FootOf(attackTarget));
        var height = cell * (Has(FigureQualifier.Berserker) ? 0.68f : 0.55f);
        var above = target + Up * height;
        if (_driftApproach != null)
        {
            await DriftTravel(target, null, above);
            return;
        }
        var start = Node.Position2;
        SetSortingOrderOffset(1000);
        AttackCharge = Has(FigureQualifier.Berserker) ? 1 : 0;
        try
        {
            await MotionPhase(0.29f, t => MotionPose(Vector2.Lerp(start, above, Ease.OutCubic(t)), MathF.Sin(MathF.PI * t) * 0.025f, height * Ease.OutCubic(t)));
        }
        finally
        {
            AttackCharge = 0;
            // An interrupted rise still ends on the perch, because the bounce takes its start and
            // its height from the position left here.
            if (this.Exists()) Rest(above, height);
        }
    });

    /// <summary>Strikes from the perch and is thrown to <paramref name="target"/>.</summary>
    public Task PlayBounceBackAnimation(Vector2 target, Func<Task>? onHit) => SequenceLocked(async () =>
    {
        var start = Node.Position2;
        var foot = new Vector2(0, Foot.Y);
        var (contact, contactFoot) = _crushApproach ?? (start, foot);
        var cell = MotionCell;
        SetSortingOrderOffset(1000);
        try
        {
            if (_crushApproach != null)
            {
                // The height comes back out of the two positions. The power of 2.5 makes the fall
                // start slowly: at half time only about 18% of it is done.
                var height = start.Y - contact.Y;
                await MotionPhase(0.125f, t =>
                {
                    var fall = MathF.Pow(t, 2.5f);
                    MotionPose(Vector2.Lerp(start, contact, fall), 0, height * (1 - fall));
                });
            }
            Crush(contact + contactFoot);
            // Started here but awaited only after the landing, so the hit's own work runs
            // alongside the recoil and the sequence ends when both are over.
            var hit = onHit?.Invoke() ?? Task.CompletedTask;
            await MotionPhase(0.045f, _ => MotionPose(contact, -0.075f));
            await MotionPhase(0.24f, t =>
            {
                var arc = MathF.Sin(MathF.PI * t);
                var height = cell * 0.12f * arc;
                MotionPose(Vector2.Lerp(contact, target, Ease.OutCubic(t)) + Up * height, arc * 0.025f, height);
            });
            LandingDust(target, foot);
            await MotionPhase(0.08f, t => MotionPose(target, -0.075f * MathF.Sin(MathF.PI * t)));
            await hit;
        }
        finally
        {
            _crushApproach = null;
            if (this.Exists()) Rest(target);
        }
    });

    /// <summary>Ends when the last chip has gone.</summary>
    public Task PlayMeleeDeath(Vector2 direction, float cell) => Die(() => MeleeCrushVfx.Create(figureSprite, Node, cell));
}
