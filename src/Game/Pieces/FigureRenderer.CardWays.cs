/*
 * Replaces the ordinary travel of a piece for the length of one card's move. The With... methods
 * put a way or a turning point into _cardWay or _driftApproach, run the move, and restore the
 * former value afterwards. The travel inside that move asks TravelAsCardSays, which uses the
 * stored value up and starts the matching motion. Each motion ends in a finally block that rests
 * the piece on its end point, so a broken-off animation does not leave it between cells.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Cards that send a piece to a cell in a way of their own: it drifts, is recalled, or dances.</summary>
public sealed partial class FigureRenderer
{
    private static readonly Color RecallTint = new(0.57f, 0.91f, 1);

    /// <summary>Takes the place of the next ordinary travel, and of that one only.</summary>
    private Func<Vector2, Action?, Task>? _cardWay;

    /// <summary>Where the next travel turns, when it drifts.</summary>
    private Vector2? _driftApproach;

    /// <summary>
    /// Null means that no card has a say and the caller has to move the piece itself. A stored way
    /// goes before a drift.
    /// </summary>
    private Task? TravelAsCardSays(Vector2 target, Action? onLanding)
    {
        if (_cardWay is { } way)
        {
            // Cleared before the way runs, so that a second travel within the same move does not
            // repeat it.
            _cardWay = null;
            return way(target, onLanding);
        }
        return _driftApproach != null ? DriftTravel(target, onLanding, perch: null) : null;
    }

    private async Task WithCardWay(Func<Vector2, Action?, Task> way, Func<Task> move)
    {
        // The former way returns even when the move fails or never travels; an unused way would
        // otherwise catch some later, unrelated travel.
        var previous = _cardWay;
        _cardWay = way;
        try { await move(); }
        finally { _cardWay = previous; }
    }

    /// <param name="approach">The point in the world at which the piece turns.</param>
    public async Task WithDriftMotion(Vector2 approach, Func<Task> move)
    {
        var previous = _driftApproach;
        _driftApproach = approach;
        try { await move(); }
        finally { _driftApproach = previous; }
    }

    public Task WithRecallMotion(Func<Task> move) => WithCardWay(RecallTravel, move);

    /// <param name="dancer">Its number among the dancers; even and odd ones swing to different sides.</param>
    /// <param name="delay">Seconds until its cue.</param>
    public Task WithPartyMotion(int dancer, float delay, Func<Task> move) =>
        WithCardWay((target, landed) => RhythmTravel(target, dancer, delay, party: true, landed), move);

    /// <summary>One half of a waltz; both pieces go round each other.</summary>
    public Task PlayDanceAnimation(Vector2 target, bool partner) =>
        SequenceLocked(() => RhythmTravel(target, partner ? 1 : 0, 0, party: false, null));

    /// <param name="perch">Where the piece rises to instead of landing, above a victim on the target.</param>
    private async Task DriftTravel(Vector2 target, Action? onLanding, Vector2? perch)
    {
        var approach = _driftApproach ?? target;
        // Used up before the first await, so a travel that follows within the same move goes its
        // ordinary way.
        _driftApproach = null;
        var (start, final) = (Node.Position2, perch ?? target);
        if (ArrivesUnseen(final, onLanding)) return;

        var (cell, foot) = (MotionCell, Foot);
        var way = approach - start;
        // A turning point on the piece's own cell gives no direction, so the target gives it. If
        // that is the same place too, the direction stays zero, since normalizing a zero vector
        // would yield NaN.
        if (way.LengthSquared() < 0.001f) way = target - start;
        var direction = way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero;
        var side = new Vector2(-direction.Y, direction.X);
        // Tells on which side of the way the target lies. From (0,0) by way of (2,0) to (2,2),
        // side is (0,1) and the dot product 2, so hand is 1; with the target at (2,-2) it is -1.
        // Straight on counts as 1.
        var hand = Vector2.Dot(side, target - approach) < 0 ? -1 : 1;
        var leaving = start + way * 0.55f;
        // Within a fifth of a cell (0.04 is 0.2 squared) the turning point and the target are as
        // good as one, and the curve would have no bend. The control point then moves back along
        // the way and 0.42 of a cell aside.
        var turning = Vector2.DistanceSquared(target, approach) < cell * cell * 0.04f
            ? target - way * 0.1f - side * (cell * 0.42f * hand)
            : approach + way * 0.06f;
        if (_gameController?.boardRenderer is { } board) turning = Vector2.Clamp(turning, board.MinCellCenter, board.MaxCellCenter);
        // With a victim on the target the drift stops 0.3 of a cell short, and the last phase
        // rises from there to the perch.
        var end = perch == null ? target : target - Direction(turning, target) * cell * 0.3f;
        var skid = DriftSkidVfx.Create(MotionOwner, start + foot, cell);
        SetSortingOrderOffset(1000);
        try
        {
            await MotionPhase(0.065f, t => Lean(start - direction * (cell * 0.025f * MathF.Sin(MathF.PI * t)), hand * 9 * t, foot));
            // Longer ways take longer, within limits: three cells give 3 * 0.038 + 0.4 = 0.514
            // seconds, and from about 6.3 cells on it stays at 0.64.
            await MotionPhase(Math.Clamp(Vector2.Distance(start, target) / cell * 0.038f + 0.4f, 0.44f, 0.64f), t =>
            {
                var (s, r) = (Ease.SmoothStep(t), 1 - Ease.SmoothStep(t));
                // A cubic Bézier curve from start to end; leaving and turning only pull at it and
                // are not passed through.
                var point = r * r * r * start + 3 * s * r * r * leaving + 3 * s * s * r * turning + s * s * s * end;
                var swing = MathF.Sin(MathF.PI * t);
                // Begins at the 9 degrees the wind-up ended with, swings to about 23.5 degrees the
                // other way at half time, and is upright at the end.
                Lean(point, ((1 - t) * 9 - 28 * swing * swing) * hand, foot);
                skid.Drive(point + foot, t);
            });
            if (perch is { } above)
            {
                Node.Rotation = 0;
                await MotionPhase(0.13f, t => MotionPose(Vector2.Lerp(end, above, 1 - (1 - t) * (1 - t)), 0, (above.Y - target.Y) * t));
                // On a perch nothing has landed yet, so onLanding is not called; the finally block
                // still rests the piece at its height.
                return;
            }
            onLanding?.Invoke();
            await MotionPhase(0.11f, t => Lean(target, (1 - t) * MathF.Sin(MathF.PI * t) * hand * 5, foot));
        }
        finally
        {
            skid.Release();
            if (this.Exists()) Rest(final, perch is { } above ? above.Y - target.Y : 0);
        }
    }

    private async Task RecallTravel(Vector2 target, Action? onLanding)
    {
        var start = Node.Position2;
        if (!MotionVisible || _gameController is not { } game)
        {
            // Unseen or without a game there is nothing to draw, but the piece must still arrive
            // and the callback must still run.
            PlaceAt(target);
            onLanding?.Invoke();
            return;
        }

        var cell = MotionCell;
        var charge = BoardCeremony.Create(game, figureSprite.Bounds.Center, BoardCeremony.RecallCharge);
        var trail = RecallTrailVfx.Create(game, figureSprite, start, target, cell, BelowFog(PieceMotionVfx.EchoOrder));
        SetSortingOrderOffset(1000);
        try
        {
            await MotionPhase(0.22f, t =>
            {
                trail.Draw(0, t);
                var drawn = MathF.Sin(MathF.PI * t);
                figureSprite.Color = Color.Lerp(Color.White, RecallTint, 0.5f * drawn);
                Stretch(0.045f * drawn);
            });
            // Four cells take 4 * 0.035 + 0.44 = 0.58 seconds; the upper limit is reached at eight
            // cells.
            await MotionPhase(Math.Clamp(Vector2.Distance(start, target) / cell * 0.035f + 0.44f, 0.48f, 0.72f), t =>
            {
                var way = Ease.SmoothStep(t);
                MotionPose(RecallTrailVfx.Path(start, target, way, cell));
                trail.Draw(way, 1);
                figureSprite.Color = Color.Lerp(Color.White, RecallTint, 0.55f * MathF.Sin(MathF.PI * t));
            });
            // Placed and untinted before the callback, so that whatever onLanding does finds the
            // piece at its target.
            PlaceAt(target);
            figureSprite.Color = Color.White;
            onLanding?.Invoke();
            BoardCeremony.Create(game, figureSprite.Bounds.Center, BoardCeremony.RecallLand);
            await MotionPhase(0.32f, t => Stretch(-0.035f * MathF.Sin(MathF.PI * t)));
        }
        finally
        {
            charge.Node.Destroy();
            trail.Node.Destroy();
            if (this.Exists())
            {
                figureSprite.Color = Color.White;
                Rest(target);
            }
        }
    }

    /// <summary>A sway, a curve with hops, and a last nod.</summary>
    private async Task RhythmTravel(Vector2 target, int dancer, float delay, bool party, Action? onLanding)
    {
        var start = Node.Position2;
        if (ArrivesUnseen(target, onLanding)) return;

        var (cell, foot) = (MotionCell, Foot);
        var way = target - start;
        // A unit vector at right angles to the way. A dance on the spot has no way to divide by
        // and sways along the x axis.
        var across = way.LengthSquared() > 0.001f ? new Vector2(-way.Y, way.X) / way.Length() : Vector2.UnitX;
        // Waltzing partners need no change of sign: when two pieces swap cells their ways are
        // opposite, so across is (0,1) for one and (0,-1) for the other, and they pass on
        // different sides.
        var hand = party && dancer % 2 == 1 ? -1 : 1;
        // Short ways bend less: a waltz over one cell bends by 0.38 of a cell, not 0.57.
        var bend = Math.Min((party ? 0.25f : 0.57f) * cell, way.Length() * 0.38f);
        var wake = RhythmTrailVfx.Create(MotionOwner, cell, dancer % 2);
        // Neighbours in the dance get different orders, so they do not contend for the same one
        // where they cross.
        SetSortingOrderOffset(1000 + 10 * (dancer % 2));
        try
        {
            await MotionPhase(delay, _ => DancePose(start, 0, 0));
            if (!party) KeepInFog(RhythmVfx.Step(MotionOwner, start + foot, dancer).Node);
            await MotionPhase(party ? 0.16f : 0.12f, t =>
            {
                var sway = MathF.Sin(MathF.PI * t);
                DancePose(start - across * (hand * sway * cell * 0.055f), MathF.Sin(MathF.PI * t / 2) * hand * -10, sway * -0.025f);
            });
            await MotionPhase(party ? 0.64f : 0.6f, t =>
            {
                var s = Ease.SmoothStep(t);
                // Two hops for the party, as the absolute sine has two humps, and a single lower
                // one for the waltz.
                var hop = party ? MathF.Abs(MathF.Sin(2 * MathF.PI * t)) * 0.16f * cell : MathF.Sin(MathF.PI * t) * 0.13f * cell;
                var point = Vector2.Lerp(start, target, s) + across * (MathF.Sin(MathF.PI * s) * bend * hand) + Up * hop;
                wake.Trace(point + foot);
                DancePose(point, (13 * MathF.Sin(2 * MathF.PI * t) - 5 * (1 - t)) * hand, MathF.Sin(MathF.PI * t) * 0.025f, hop);
            });
            onLanding?.Invoke();
            // At a party only dancer 0 marks its landing, while both partners of a waltz do.
            if (!party || dancer == 0) KeepInFog(RhythmVfx.Step(MotionOwner, target + foot, dancer).Node);
            await MotionPhase(0.13f, t => DancePose(target, (1 - t) * MathF.Sin(MathF.PI * t) * hand * 5, MathF.Sin(MathF.PI * t) * -0.035f));
        }
        finally
        {
            wake.Release();
            if (this.Exists()) Rest(target);
        }

        void DancePose(Vector2 at, float lean, float stretch, float lift = 0)
        {
            // Nobody dances off the board.
            if (_gameController?.boardRenderer is { } board)
            {
                // The margin is widest upward, where the hops go.
                at = Vector2.Clamp(at, board.MinCellCenter - new Vector2(0.15f, 0.12f) * cell, board.MaxCellCenter + new Vector2(0.15f, 0.23f) * cell);
            }
            Lean(at, lean, foot, stretch, lift);
        }
    }

    /// <summary>Turned about the foot, two degrees at a time.</summary>
    private void Lean(Vector2 at, float degrees, Vector2 foot, float stretch = 0, float lift = 0)
    {
        // Halves round to the even number, so 9 degrees become 8 and 5 become 4.
        var angle = MathF.Round(degrees / 2) * 2;
        // The position shifts by as much as the turn moves the foot, which keeps the foot at the
        // point at + foot whatever the angle.
        var turned = Vector2.Transform(foot, Matrix3x2.CreateRotation(angle * MathF.PI / 180));
        MotionPose(at + foot - turned, stretch, lift);
        Node.Rotation = angle;
    }
}
