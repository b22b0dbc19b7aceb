using System.Numerics;
using Engine;

namespace Game;

/// <summary>A road roller neither hops nor glides. It rolls, leaves its track, and flattens what it takes.</summary>
public sealed partial class FigureRenderer
{
    /// <summary>Two rounds of the pictures; with more the wheels would seem to turn back on a long way.</summary>
    private const int WheelStepsPerCell = 12;

    private int _wheelTurn, _wheelsBefore, _wheelHand;

    private async Task RoadRollerTravel(Vector2 target, float? duration, Action? onLanding, Vector2 trackStart)
    {
        var start = Node.Position2;
        if (ArrivesUnseen(target, onLanding)) return;

        var cell = MotionCell;
        var foot = Foot;
        var way = target - trackStart;
        var direction = way.LengthSquared() > 0.0001f ? Vector2.Normalize(way) : Up;
        // A piece that was dragged there already only has its track to catch up.
        var dragged = Vector2.Distance(start, target) < cell * 0.18f;
        var drive = RoadRollerDriveVfx.Create(MotionOwner, trackStart + foot, direction, cell);
        StartWheels(direction);
        SetSortingOrderOffset(1000);
        try
        {
            if (!dragged) await MotionPhase(0.045f, _ => MotionPose(start));
            await MotionPhase(dragged ? 0.11f : Math.Max(0.1f, duration - 0.11f ?? 0.31f), t =>
            {
                var share = Ease.SmoothStep(t);
                RollPose(dragged ? target : Vector2.Lerp(start, target, share), share * way.Length());
                drive.Drive(Vector2.Lerp(trackStart, target, share) + foot);
            });
            onLanding?.Invoke();
            LandingDust(target, foot);
            if (!dragged) await MotionPhase(0.065f, _ => MotionPose(target));
        }
        finally
        {
            drive.Release();
            if (this.Exists()) Rest(target);
        }
    }

    /// <summary>Drum and wheels turn with the way.</summary>
    /// <param name="rolled">The way since it set off; below 0 it rolls back.</param>
    private void RollPose(Vector2 at, float rolled)
    {
        _wheelTurn = _wheelsBefore + _wheelHand * (int)MathF.Round(rolled / MotionCell * WheelStepsPerCell);
        figureSprite.Sprite = GetSprite();
        MotionPose(at);
    }

    /// <summary>Wheels go on from where they stopped, the other way round when it drives down the board.</summary>
    private void StartWheels(Vector2 direction) => (_wheelsBefore, _wheelHand) = (_wheelTurn, direction.Y < 0 ? -1 : 1);

    /// <param name="boardStart">Where the attack's track begins.</param>
    /// <param name="recoilTo">Where the roller rides back to when its victim held; null lets it stay on the victim's cell.</param>
    public Task PlayRoadRollerAttackAnimation(Node victim, Vector2 boardStart, Func<Task>? onHit, Vector2? recoilTo) => SequenceLocked(async () =>
    {
        var target = victim.Position2;
        if (_driftApproach is { } turn)
        {
            // A drifting roller comes out of its curve a little before the victim.
            var way = Direction(turn, target);
            if (way == Vector2.Zero) way = Direction(Node.Position2, target);
            boardStart = target - way * MotionCell * 0.4f;
            await DriftTravel(boardStart, null, perch: null);
        }
        var final = recoilTo ?? target;
        if (!MotionVisible)
        {
            PlaceAt(final);
            if (onHit != null) await onHit();
            return;
        }

        var (start, cell, foot, victimFoot) = (Node.Position2, MotionCell, Foot, FootOf(victim));
        var direction = Direction(boardStart, target);
        if (direction == Vector2.Zero) direction = Up;
        var drive = RoadRollerDriveVfx.Create(MotionOwner, boardStart + foot, direction, cell);
        var hit = Task.CompletedTask;
        var contacted = false;
        void Contact(bool shown)
        {
            contacted = true;
            if (shown) Crush(target + victimFoot);
            hit = onHit?.Invoke() ?? Task.CompletedTask;
        }

        StartWheels(direction);
        SetSortingOrderOffset(1000);
        try
        {
            if (Vector2.Distance(start, target) < cell * 0.35f)
            {
                var back = target - direction * cell * 0.35f;
                await MotionPhase(0.075f, t => RollPose(Vector2.Lerp(start, back, Ease.SmoothStep(t)), t * -0.08f * cell));
                start = back;
            }
            else
            {
                await MotionPhase(0.045f, _ => MotionPose(start));
            }

            var end = target + direction * cell * (recoilTo == null ? 0.08f : -0.24f);
            var distance = Vector2.Distance(start, end);
            await MotionPhase(recoilTo == null ? 0.4f : 0.32f, t =>
            {
                var point = Vector2.Lerp(start, end, Ease.SmoothStep(t));
                RollPose(point, Vector2.Distance(start, point));
                drive.Drive(point + foot);
                if (!contacted && Vector2.Distance(point, target) <= cell * 0.28f) Contact(shown: true);
            });
            if (!contacted) Contact(shown: false);

            if (recoilTo != null)
            {
                await MotionPhase(0.055f, _ => MotionPose(end));
                await MotionPhase(0.24f, t =>
                {
                    var point = Vector2.Lerp(end, final, Ease.SmoothStep(t));
                    RollPose(point, distance - Vector2.Distance(point, end));
                    drive.Drive(point + foot);
                });
            }
            else
            {
                await MotionPhase(0.08f, t => MotionPose(Vector2.Lerp(end, target, Ease.SmoothStep(t))));
            }
            await hit;
        }
        finally
        {
            drive.Release();
            if (this.Exists()) Rest(final);
        }
    });

    /// <summary>Ends when the piece is flat; what is left of it stays on the board for a moment.</summary>
    public async Task PlayRoadRollerDeath(float cell)
    {
        if (BeginDeath(() => RoadRollerFlattenVfx.Create(figureSprite, MotionOwner, cell)) is { } flat)
        {
            await Wait.Until(() => !flat.Exists() || flat.IsFlattened, Lifetime);
        }
    }
}
